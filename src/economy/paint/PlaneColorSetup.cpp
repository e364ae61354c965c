/*
 * Turns a ship's paint into one line of text and back. The line holds the number of decals, the
 * decals, the number of colours and the colours as eight hex digits each, with a comma after every
 * field. GetSaveString and LoadFromString must keep the same order, as the fields carry no names.
 */
#include "economy/paint/PlaneColorSetup.h"

#include "base/Numbers.h"
#include "economy/paint/ApplyColors.h"
#include "state/saves/SaveFields.h"

namespace game {
namespace {

constexpr size_t kColors = 4;
constexpr std::string_view kDigits = "0123456789ABCDEF";

void AddChannel(std::string& hex, float channel) {
  // 0.5 becomes 127 and is written as "7F"; reading gives 127 / 255, about 0.498.
  const int value = std::clamp(engine::ToInt(channel * 255), 0, 255);  // the rest is cut off
  hex += PlaneColorSetup::GetHex(value / 16);
  hex += PlaneColorSetup::GetHex(value % 16);
}

float ReadChannel(std::string_view hex, size_t at) {
  return float(16 * PlaneColorSetup::HexToInt(hex[at]) + PlaneColorSetup::HexToInt(hex[at + 1])) / 255;
}

}  // namespace

PlaneColorSetup::PlaneColorSetup(const ApplyColors* ac) : colors(kColors, engine::Color{0, 0, 0, 0}) {
  for (int i = 0; ac && i < ApplyColors::kColors; ++i) colors[size_t(i)] = ac->GetMaterialColor(i);
}

char PlaneColorSetup::GetHex(int n) {
  return kDigits[size_t(n) % kDigits.size()];
}

int PlaneColorSetup::HexToInt(char digit) {
  const size_t found = kDigits.find(digit);
  return found == std::string_view::npos ? 0 : int(found);
}

std::string PlaneColorSetup::RGBA2Hex(engine::Color color) {
  std::string hex;
  for (const float channel : {color.r, color.g, color.b, color.a}) AddChannel(hex, channel);
  return hex;
}

engine::Color PlaneColorSetup::Hex2RGBA(std::string_view hex) {
  // Only the length is checked; a character that is no hex digit counts as 0.
  if (hex.size() < 8) throw DamagedSave("a colour is too short");
  return {ReadChannel(hex, 0), ReadChannel(hex, 2), ReadChannel(hex, 4), ReadChannel(hex, 6)};
}

std::string PlaneColorSetup::GetSaveString() const {
  std::string saved = fmt::format("{},", decals.size());
  for (const int decal : decals) saved += fmt::format("{},", decal);
  saved += fmt::format("{},", colors.size());
  for (const engine::Color& color : colors) saved += RGBA2Hex(color) + ",";
  return saved;
}

void PlaneColorSetup::LoadFromString(std::string_view s) {
  const SaveFields fields(s, ',');
  int next = 0;
  // A count of 0 leaves the present decals as they are; the same holds for colours below.
  if (const int count = fields.Size(next++); count > 0) {
    decals.clear();
    for (int i = 0; i < count; ++i) decals.push_back(fields.Int(next++));
  }
  if (const int count = fields.Size(next++); count > 0) {
    colors.clear();
    for (int i = 0; i < count; ++i) colors.push_back(Hex2RGBA(fields.View(next++)));
  }
  // Shorter lists are filled up, so indices 0 to 3 stay valid; longer ones keep their extra
  // entries.
  decals.resize(std::max(decals.size(), kColors));
  colors.resize(std::max(colors.size(), kColors), engine::Color{0, 0, 0, 0});
}

}  // namespace game
