// The state of the game that is being played: clock, score, chapters, place and ships. Each scene with this component
// rebuilds it from the store when it starts, so whoever switches scenes saves first.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/Callbacks.h"
#include "base/Math.h"
#include "scene/Behaviour.h"
#include "state/player/PlayerFleet.h"
#include "state/saves/CampaignSave.h"
#include "state/saves/CloudExchange.h"
#include "state/saves/CommonData.h"
#include "state/saves/CommonSave.h"

namespace game {

class ServerWWW;
enum class ServerWWWErrorCode : int;

class Player : public engine::Behaviour,
               public PlayerFleet,
               public CampaignSave,
               public CommonSave,
               public CloudExchange {
  BEHAVIOUR(Player, Behaviour)

 public:
  static constexpr int commonSaveVer = 6;
  static constexpr int campaignSaveVer = 6;

  static void Init();
  static void ResetValues();
  static bool Load();
  static bool IsInitialized() { return initialized; }

  static int GetTime() { return time; }
  static void PassTime(int _time);  // in hours
  static int GetScore() { return score; }
  static void AddScore(int i);
  static float GetProgress(int time);
  static void StartChapter(int chapterNumber);
  static void FinishChapter(int chapterNumber);
  static void SetPlayerPosition(const std::string& fleetID);

  // Finishes the campaign, and queues its result for the leaderboard when it has one.
  static void SetFinished();
  static std::optional<int64_t> GetCampaignCloudGuid(const std::string& id);
  static std::optional<int64_t> GetCurrentCampaignCloudGuid();
  static bool IsTypeDownloadedSocialCampaignId(const std::string& id) { return id.starts_with("Social__"); }

  static bool MaySave();  // not while the application quits

  void SaveGame() { Save(); }  // for buttons
  void StepSendResults();
  void SendResultCallbakack(bool ret);
  void SendResultErrorCallback(ServerWWWErrorCode e);

  void OnCreate() override;
  void OnFrame() override;
  void OnQuit() override { quitting = true; }

  static inline bool initialized = false;
  static inline int defaultPlane = -1;         // index of the ship last chosen to fly
  static inline uint32_t campaignSaveUID = 0;  // tells playthroughs apart; 0 until the first save
  static inline std::string startCampaignSaveAppVersion;
  static inline std::string startCampaignSaveDate;
  static inline int campaignChangesCounter = 0;
  static inline int score = 0;
  static inline bool finished = false;
  static inline int FinishedChapter = 0;
  static inline int CurrentChapter = 0;
  static inline std::vector<PlayerShipPtr> planes;
  static inline engine::Vec3 spacePosition{2900, -1600, 0};
  static inline std::string dockFleetID;  // "" in flight
  static inline std::string currentStarSystemID;
  static inline int time = 0;  // whole hours
  static inline bool commonDataInitialized = false;
  static inline bool isInitializingCommon = false;
  static inline CommonData cdata;
  static inline engine::Callbacks<int> timePassed;  // with the new total time
  static inline engine::Ref<Player> instance;
  static inline bool quitting = false;  // nothing is saved any more

 private:
  void PutOffResult();

  engine::Ref<ServerWWW> sendResult;
  double lastSendCheckTime = 0;
  int64_t sendingCampaignResultGuid = 0;
  int sendingScore = 0;
};

}  // namespace game
