#include "quests/story/CorporateStory.h"

#include "state/saves/SaveFields.h"

namespace game {

void CorporateStory::Reset() {
  enabledMask = 0;
  progress = kBeginning;
}

std::string CorporateStory::GetSaveString() {
  return fmt::format("{}|{}", progress, enabledMask);
}

void CorporateStory::LoadFromString(std::string_view s) {
  Reset();
  if (s.empty()) return;
  enabledMask = SaveFields(s, '|').Int(5);
  progress = s.substr(0, s.rfind('|'));
}

}  // namespace game
