// Stand-in: the storylines of the three corporations: which of them run, and how far they are.
#pragma once

#include <string>
#include <string_view>

namespace game {

class CorporateStory {
 public:
  static void EnableSyndicate() { enabledMask |= 1; }
  static void DisableSyndicate() { enabledMask &= ~1; }
  static void EnableSecurity() { enabledMask |= 2; }
  static void DisableSecurity() { enabledMask &= ~2; }
  static void EnableTransport() { enabledMask |= 4; }
  static void DisableTransport() { enabledMask &= ~4; }

  static void Reset();
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static constexpr const char* kBeginning = "CRM@8@-1|SEC@9@-1|TRN@10@-1|-1|0";
  static inline int enabledMask = 0;
  static inline std::string progress = kBeginning;  // as it was read: no storyline runs yet
};

}  // namespace game
