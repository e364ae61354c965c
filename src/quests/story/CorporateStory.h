// The stories of the three corporations, told around ordinary jobs. When the player docks without a job, this component
// lets one of them write to the inbox; its boss speaks with the offer, and again when the job is over.
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "quests/story/Corporation.h"
#include "scene/Behaviour.h"
#include "state/player/Handles.h"

namespace game {

class CorporateStory : public engine::Behaviour {
  BEHAVIOUR(CorporateStory, Behaviour)

 public:
  static void EnableSyndicate() { enabledMask |= 1; }
  static void DisableSyndicate() { enabledMask &= ~1; }
  static void EnableSecurity() { enabledMask |= 2; }
  static void DisableSecurity() { enabledMask &= ~2; }
  static void EnableTransport() { enabledMask |= 4; }
  static void DisableTransport() { enabledMask &= ~4; }
  static void EnableAll() { enabledMask = 7; }
  static void DisableAll() { enabledMask = 0; }
  static void SetLastBoss(int i);  // the stage of all three

  static bool HasActiveQuest() { return activeCorporation >= 0; }  // offered or running
  static std::string GetCharacterName();
  static void Call();  // the player answers the letter
  void ShowStart();

  // Every job tells its end through these, with its own words.
  static void QuestEnd(const std::string& s, bool failed);
  static void QuestFailed(const std::string& s) { QuestEnd(s, true); }
  static void ForgetQuest();  // it has ended without a word from the boss

  static void Init();
  static void Reset();
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

  void OnCreate() override;

  static inline int lastFavour = -1;  // the game hour in which the syndicate last helped; -1: it never did

 private:
  using Corporations = std::array<Corporation, 3>;

  static Corporations AtTheStart();
  static Corporation& Active() { return corporation[size_t(activeCorporation)]; }
  static int FixEnableMask();  // without those at war with the player
  static int GenerateActiveCorporationBasedOnEnableMask();
  static std::string GetStartDialogue();
  static std::string GetEpilogue(const std::string& jobsWords, bool failed);
  engine::Routine ShowStartDialogue();

  static inline int enabledMask = 0;  // a bit for each corporation
  static inline Corporations corporation = AtTheStart();
  static inline int activeCorporation = -1;
  static inline bool isQuestActive = false;  // its job was accepted
  static inline IQuestPtr quest;             // on offer; not saved
  static inline engine::Ref<CorporateStory> instance;
};

}  // namespace game
