// Some places show one text out of many, and most of those are rarely seen. Here each is tried in its place.
#include "ScreenLook.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "mission/sound/Subtitles.h"
#include "online/cloud/CloudSave_StatusLine.h"
#include "state/player/Player.h"
#include "ui/game/Message.h"

namespace game {
namespace {

// Adds to ScreenLook a way to put one text after another into the same place. A Show takes a text
// key and brings its text to the screen in the way the game does, so the place is tested with its
// real layout.
class PassingTexts : public ScreenLook {
 protected:
  using Show = std::function<void(const std::string&)>;

  void Enter(const char* scene) {
    game->Start(scene);
    game->StepSeconds(TakesPictures() ? 4 : 1);  // the fade
  }

  // A first text makes the place visible and lets it take its measures, then LookInTurn goes
  // through each family of keys with the same callback. Without that first text the place would be
  // judged before it knows its size.
  void Try(const Ref<Text3D>& place, const std::vector<const char*>& families, const Show& show) {
    show("tVoiceLanguage_EN");
    game->Step(2);  // a place takes its measures once it is seen
    for (const char* family : families) LookInTurn(place, family, show);
  }
};

TEST_P(PassingTexts, FitTheirPlaces) {
  // The hint has to be suggested before the fade out that shows it.
  const Show suggest = [](const std::string& key) {
    Fade::Suggest(Trl::Get(key));
    Fade::Out(1);
  };
  const Show hint = [](const std::string& key) { Message::Show(Trl::Get(key)); };
  const Show speak = [](const std::string& key) { Subtitles::Show(key, 1, "tChar_FLIGHT_CONTROL"); };
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    Player::DeleteAllSaves(false);
    // Each round starts the scenes anew, so the objects are looked up again after every Enter and
    // not kept from one language to the next.
    Enter("menu");
    auto& account = *SceneObject::FindFirst<CloudSave_StatusLine>();
    Try(*account.Object().Get<Text3D>(), {"tCloudError"}, [&](const std::string& key) { account.Say(key, ""); });
    Look("menu with a message");
    Try(SceneObject::FindFirst<Fade>()->textM, {"tHint"}, suggest);
    Enter("mission");
    // The dialogue that opens the mission would otherwise stand in the way of the messages.
    Dialogue::Close();
    Try(Message::inst->text, {"tTutorial_", "tPower"}, hint);
    Try(SceneObject::FindFirst<Subtitles>()->subtitles[0], {"t_Player", "t_Squadron", "t_Computer", "t_NPC"}, speak);
    Look("flight with messages");
  }
}

// Runs the test once for each window size that ScreenLook lists, with the size in the test's name.
INSTANTIATE_TEST_SUITE_P(Sizes, PassingTexts, ScreenLook::Sizes(), ScreenLook::NameOfSize);

}  // namespace
}  // namespace game
