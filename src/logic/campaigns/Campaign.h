// All campaigns that can be played, and the one that is.
#pragma once

#include <string>
#include <vector>

#include "logic/campaigns/CampaignData.h"

namespace engine {
class SceneObject;
}

namespace game {

class Project;

class Campaign {
 public:
  using Type = eCampaignType;
  using IntroType = eIntroType;

  static void SetCurrent(const std::string& id);  // the player plays it from now on
  // A project that is open in the workshop is the current campaign, too. The played one takes its place again in the
  // main menu, and is the one that a save remembers.
  static void OpenInWorkshop(const std::string& id);
  static const std::string& GetPlayedId();
  static CampaignDataPtr Find(const std::string& id);
  static Type GetType(const std::string& id) { return id.size() > 7 ? Type::Social : Type::Standard; }
  static bool IsOwnProject(const std::string& id);  // neither built-in nor downloaded
  static bool HasLeaderboard();
  static void ReloadSocial();
  static void InjectWorkingProject(const Project& project);  // the open one stands for its stored form
  static std::string GetDialogueText(const std::string& textID);
  static std::string GetText(const std::string& textID);
  static std::vector<std::string> GetActiveCampaigns(Type type);

  static CampaignDataPtr GetCurrent();  // none when the current id has no data
  static const std::string& GetCurrentId();
  static bool IsCurrentBuiltIn();
  static bool CanPlay(const std::string& id);  // its story is there and can be read

  struct Factory {
    // The object on which the campaign runs, with its LogicManager; it survives scene loads.
    static engine::SceneObject& Create(const std::string& id);
  };
};

}  // namespace game
