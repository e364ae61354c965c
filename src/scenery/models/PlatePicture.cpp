/*
 * Paints the hull plates and windows listed in a JSON file into a square picture with four
 * channels. The constructor lays an ungrooved ground, then the plates, then the windows, all
 * through Fill, which clips one rectangle and blends it into one channel. Places in the file are
 * in grid units and become pixels by scale_, while groove widths are in pixels already. A fault in
 * the fields is thrown on with the file's name in front.
 */
#include "scenery/models/PlatePicture.h"

#include <nlohmann/json.hpp>

#include "data/Files.h"
#include "scenery/models/DataFields.h"

namespace game {
namespace {

using engine::Vec2;

constexpr float kGrooveWidth = 1.5f;  // pixels
constexpr float kGrooveDark = 60;
constexpr std::array<float, 3> kWindowLight = {0, 110, 255};  // a third of the windows each

}  // namespace

PlatePicture::PlatePicture(const std::string& file) {
  const DataFields::Json data = DataFields::Json::parse(engine::Files::ReadFrom(file).value_or(""), nullptr, false);
  if (data.is_discarded()) throw std::runtime_error(file + ": no valid JSON");
  try {
    DataFields fields(data);
    // A grid of 128 gives 4 pixels a unit.
    scale_ = float(kSize) / float(fields.Count("grid", 1, kSize));
    pixels_.assign(size_t(kSize) * kSize * 4, 0);
    Fill({0, 0}, Vec2(kSize), kGroove, 255);
    for (const auto& row : fields.Rows("plates", 7, 7)) {
      DrawPlate(Vec2(row[0], row[1]) * scale_, Vec2(row[2], row[3]) * scale_, row[4], row[5], Kind(int(row[6])));
    }
    for (const auto& row : fields.Rows("windows", 6, 6)) DrawWindows(row);
    fields.ExpectNoMore();
  } catch (const std::exception& fault) {
    throw std::runtime_error(fmt::format("{}: {}", file, fault.what()));
  }
}

// Edges between pixels are mixed by how much of the pixel is covered. Rows count from the top here.
void PlatePicture::Fill(Vec2 from, Vec2 size, Channel channel, float value) {
  const Vec2 to = glm::min(from + size, Vec2(kSize));
  from = glm::max(from, Vec2(0));
  for (int y = int(from.y); float(y) < to.y; ++y) {
    for (int x = int(from.x); float(x) < to.x; ++x) {
      // A groove from x = 8 to 9.5 covers pixel 8 wholly and pixel 9 by half, so 255 becomes 60 in
      // the one and 158 in the other.
      const Vec2 covered = glm::min(to, Vec2(x + 1, y + 1)) - glm::max(from, Vec2(x, y));
      uint8_t& pixel = pixels_[(size_t(kSize - 1 - y) * kSize + size_t(x)) * 4 + channel];
      pixel = uint8_t(std::lround(engine::Lerp(float(pixel), value, covered.x * covered.y)));
    }
  }
}

void PlatePicture::DrawPlate(Vec2 from, Vec2 size, float tone, float gloss, Kind kind) {
  Fill(from, size, kTone, tone);
  Fill(from, size, kGloss, gloss);
  const auto groove = [&](Vec2 at, Vec2 extent) { Fill(at, extent, kGroove, kGrooveDark); };
  // Only the top and left edges: plates below and to the right bring the other two.
  groove(from, {size.x, kGrooveWidth});
  groove(from, {kGrooveWidth, size.y});
  if (kind == kVents) {
    // Five slits, at 0.3 to 0.7 of the height. The bound lies between two steps, so rounding
    // cannot add a sixth.
    for (float y = 0.3f; y < 0.75f; y += 0.1f) {
      groove(from + size * Vec2(0.25f, y), {size.x * 0.5f, kGrooveWidth});
    }
  } else if (kind == kHatch) {
    const Vec2 corner = from + size * 0.25f, inner = size * 0.5f;
    Fill(corner, inner, kTone, tone * 0.75f);
    groove(corner, {inner.x, kGrooveWidth});
    groove(corner, {kGrooveWidth, inner.y});
    groove(corner + Vec2(0, inner.y), {inner.x, kGrooveWidth});
    // Longer by one groove width, to close the lower right corner.
    groove(corner + Vec2(inner.x, 0), {kGrooveWidth, inner.y + kGrooveWidth});
  } else if (kind == kRivets) {
    const float inset = 2 * scale_;
    for (const float x : {inset, size.x - inset}) {
      for (const float y : {inset, size.y - inset}) groove(from + Vec2(x, y), Vec2(2));
    }
  }
}

// x, y, count, step, width, height
void PlatePicture::DrawWindows(const std::vector<float>& row) {
  for (int i = 0; i < int(row[2]); ++i) {
    const Vec2 at(row[0] + row[3] * float(i), row[1]);
    // Hashed from the place in steps of half a unit, so a window gets the same light each time the
    // file is read.
    const uint32_t random = (uint32_t(at.x * 2) * 2654435761u ^ uint32_t(at.y * 2) * 2246822519u) >> 13;
    Fill(at * scale_, Vec2(row[4], row[5]) * scale_, kWindow, kWindowLight[random % 3]);
  }
}

}  // namespace game
