/*
 * Carries out single actions of a player on the game of the calling process: flying, deleting,
 * downloading, editing and trying out campaigns. The actions work on the game's static state, and
 * those that are given an OnlineGame also start a scene or let it play on. Taking off and deleting
 * first make the campaign the current one, and Finish counts for whichever is current. Write and
 * TryOut need a project that OpenWorkshop has opened before.
 */
#include "online/Deeds.h"

#include "core/services/SceneName.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/projects/Project.h"
#include "logic/campaigns/Campaign.h"
#include "online/cloud/CloudSave_Controller.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "state/saves/ChosenCampaign.h"

namespace game {
namespace {

// A campaign that can't be played changes nothing and gives false. Otherwise the choice is stored
// before the player's state is set up anew for it.
bool Choose(const std::string& campaign) {
  if (!Campaign::CanPlay(campaign)) return false;
  Campaign::SetCurrent(campaign);
  ChosenCampaign::Save();
  Player::Init();
  return true;
}

}  // namespace

void Deeds::GoToMenu(OnlineGame& game) {
  game.Start(SceneName::menu);
  game.Play();
}

void Deeds::Upload(OnlineGame& game) {
  CloudSave_Controller::TrySendChangedLocalSave(true);
  game.Play();
}

void Deeds::TakeOff(OnlineGame& game, const std::string& campaign) {
  GoToMenu(game);
  if (!Choose(campaign)) return;
  game.Start(SceneName::mission);
  game.Play();
}

void Deeds::Finish(int score) {
  Player::AddScore(score);
  Player::SetFinished();
}

void Deeds::Delete(const std::string& campaign) {
  if (Choose(campaign)) Player::DeleteSave(campaign);
}

void Deeds::Download(int guid, int version) {
  const std::string project = R"({"ld":{"u":"12345678","r":true,"l":true,"s":{"nodes":[)"
                              R"({"t":0,"n":[2],"x":-2,"y":1,"i":13,"l":0,"s":"0;1;0;P3_o;301;1;F0;Alfa;1"},)"
                              R"({"t":0,"n":[],"x":2,"y":1,"i":34,"s":"|460;"},)"
                              R"({"t":0,"n":[1],"x":0,"y":1,"i":25,"s":"F0;S0"}],"dialogs":"",)"
                              R"("nations":"OOOOOOOOOOOOOO"},"ib":0,"ip":2,"n":"Night Ferry","tl":")";
  // The project above ends within its tagline, and the version completes it: 3 gives "tl":"3", so
  // versions can be told apart. Doubled braces stand for single ones in fmt; those of the project
  // are an argument and stay.
  EXPECT_TRUE(Player::AddDownloadedSocialCampaign(
      guid, fmt::format(R"({}{}","i":[],"ch":""}},"ng":"","v":2}})", project, version)));
}

void Deeds::Remove(const std::string& downloaded) {
  Player::RemoveDownloadedSocialCampaignId(downloaded);
  Player::DeleteSave(downloaded);
}

void Deeds::OpenWorkshop(OnlineGame& game, const std::string& project) {
  game.Start(SceneName::editor);
  if (!Project::Load(project)) Project::CreateBase(project, "Tale " + project);
  game.Play();
}

void Deeds::Write(const std::string& word) {
  std::string& text = Project::Current->campaignData->tagline;
  text += (text.empty() ? "" : " ") + word;
  EXPECT_TRUE(Project::Current->Save());
}

void Deeds::TryOut(OnlineGame& game) {
  // Without the save of an earlier try the flight begins anew.
  Player::DeleteSave();
  LogicEditorManager::instance->Play();
  EXPECT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == SceneName::mission; }));
  game.Play();
}

}  // namespace game
