/*
 * Holds one number per nation and keeps it within 0 to 100, whether it is set, added to or loaded.
 * An unknown nation reads as 0, and writing to it does nothing.
 */
#include "state/nations/Reputation.h"

#include "state/saves/SaveFields.h"

namespace game {

void Reputation::Init() {
  reputation.fill(1);
  reputation[size_t(eNation::player)] = 100;
}

int Reputation::Get(eNation n) {
  return size_t(n) < reputation.size() ? reputation[size_t(n)] : 0;
}
void Reputation::Add(eNation n, int val) {
  // The sum is made in 64 bits, so a huge val cannot overflow before it is clamped.
  Set(n, int(std::clamp<int64_t>(int64_t(Get(n)) + val, 0, 100)));
}
void Reputation::Set(eNation n, int val) {
  if (size_t(n) < reputation.size()) reputation[size_t(n)] = std::clamp(val, 0, 100);
}

void Reputation::SetIfOver(eNation n, int val) {
  if (Get(n) > val) Set(n, val);
}
void Reputation::SetIfBelow(eNation n, int val) {
  if (Get(n) < val) Set(n, val);
}

std::string Reputation::GetSaveString() {
  std::string saved;
  for (const int value : reputation) saved += fmt::format("{}|", value);
  return saved;
}

bool Reputation::LoadFromString(std::string_view s) {
  // Starting from the defaults gives nations that the text does not mention their usual value.
  Init();
  const SaveFields fields(s, '|');
  if (fields.Count() < 2) return false;
  // Saved text ends with '|', which leaves an empty last field that must not be read as a
  // reputation.
  const int count = fields.Count() - (s.ends_with('|') ? 1 : 0);
  for (int i = 0; i < count && i < int(reputation.size()); ++i) reputation[size_t(i)] = fields.Int(i, 0, 100);
  return true;
}

}  // namespace game
