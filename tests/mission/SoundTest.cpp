/*
 * Checks sound effects, radio calls and their subtitles. The tests of the fixture use a bare scene
 * with a camera and one ship; the RadioLines tests start a real battle, because they need its
 * squadron or its subtitle label. Radio messages reach the labels after a step or two, so tests
 * step before they read the text. Many calls have several wordings, and VersionsOf supplies the
 * list to compare with.
 */
#include "app/GameDriver.h"
#include "combat/hulls/Hull.h"
#include "core/services/GameConfig.h"
#include "core/services/MUI_data.h"
#include "core/services/Trl.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/Text3D.h"
#include "mission/Battlefield.h"
#include "mission/sound/Radio.h"
#include "mission/sound/RadioHelper.h"
#include "mission/sound/SoundManager.h"
#include "mission/sound/Subtitles.h"

namespace game {
namespace {

// Collects the wordings under numbered keys, such as t_Target_Destroyed_01 and _02, in the current
// language. The first missing number ends the search, so numbers must not have gaps; a message
// without texts gives an empty list.
std::vector<std::string> VersionsOf(const std::string& message) {
  std::vector<std::string> texts;
  for (int number = 1; Trl::Has(fmt::format("t_{}_{:02}", message, number)); ++number)
    texts.push_back(Trl::Get(fmt::format("t_{}_{:02}", message, number)));
  return texts;
}

class Sounds : public testing::Test {
 protected:
  Sounds() {
    MUI_data::Init();
    // The camera stays at the origin, so the ship's x is also its distance from the camera.
    PlaneCamera::t = SceneObject::Create("Camera");
  }
  static Text3D& AddSubtitles() {
    auto& text = SceneObject::Create("Line").Add<Text3D>();
    // The component sits on the same object as its label; destroying that object therefore removes
    // both.
    text.Object().Add<Subtitles>().subtitles[0] = text;
    return text;
  }

  engine::GameDriver game;
  SceneObject& ship = SceneObject::Create("Ship");
};

TEST_F(Sounds, AreThereForEveryKind) {
  for (const eSoundFX kind : engine::ValuesOf<eSoundFX>())
    EXPECT_EQ(SoundManager::Play(kind, ship) != nullptr, kind != eSoundFX::none) << engine::NameOf(kind);
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

TEST_F(Sounds, NeedReachAndVolume) {
  // Both limits are tested from each side: a distance of 500 is still heard and 500.1 is not, a
  // volume of 0.1 plays and 0.05 does not.
  const struct {
    float distance, volume;
    bool plays;
  } kCases[] = {{500, 1, true}, {500.1f, 1, false}, {0, 0.1f, true}, {0, 0.05f, false}};
  for (const auto& c : kCases) {
    ship.Place().SetPosition({c.distance, 0, 0});
    MUI_data::SetFloat(eSlider::volumeBattle, c.volume);
    EXPECT_EQ(SoundManager::Play(eSoundFX::gun_hit, ship) != nullptr, c.plays) << c.distance << " " << c.volume;
  }
}

TEST_F(Sounds, TakeOverTheQuietestSource) {
  std::vector<engine::AudioSource*> sources;
  // Sixteen loops occupy the sources, so the next sound has to take one over.
  for (int i = 0; i < 16; ++i) sources.push_back(SoundManager::PlayLooped(eSoundFX::boost_loop, ship));
  // Two equally quiet sources: the first of them is taken. Further down, a stopped source is
  // preferred even to a quiet one.
  sources[5]->volume = sources[9]->volume = 0.2f;
  EXPECT_EQ(SoundManager::Play(eSoundFX::gun_hit, ship), sources[5]);
  sources[12]->Stop();
  EXPECT_EQ(SoundManager::Play(eSoundFX::gun_hit, ship), sources[12]);
  ship.Place().SetPosition({70, 0, 0});
  // Now the ship has moved. The loop in source 9 follows it, while the hit in source 5 stays at
  // its place.
  game.Step();
  EXPECT_EQ(sources[5]->Place().Position().x, 0) << "a hit sounds where it happened";
  EXPECT_EQ(sources[9]->Place().Position().x, 70);
}

TEST_F(Sounds, FollowTheirObjectUntilTheyHaveFaded) {
  engine::AudioSource& loop = *SoundManager::PlayLooped(eSoundFX::boost_loop, ship);
  ship.Place().SetPosition({70, 0, 0});
  loop.volume = 0.5f;
  // The loop keeps its volume for 2 seconds and then fades for 1. After 2.5 seconds half of 0.5 is
  // left, hence 0.25; after 3.1 it has stopped and no longer follows the ship.
  SoundManager::FadeOutDelayed(loop, 1, 2);
  game.StepSeconds(2.5);
  EXPECT_EQ(loop.Place().Position().x, 70);
  EXPECT_NEAR(loop.volume, 0.25f, 0.03f);
  game.StepSeconds(0.6);
  EXPECT_FALSE(loop.IsPlaying());
  ship.Place().SetPosition({0, 0, 0});
  game.Step();
  EXPECT_EQ(loop.Place().Position().x, 70);
}

TEST_F(Sounds, AnUrgentCallHoldsBackThePlainOne) {
  const Text3D& line = AddSubtitles();
  RadioHelper::HitPlayerCritical();
  game.Step(2);
  EXPECT_THAT(VersionsOf("Computer_Low_HP"), testing::Contains(line.text));
  // Repeats the plain call at each check, so the test finds the moment when it gets through: not
  // within 4.9 seconds of the urgent one, but within 2 more. The wordings are looked up once, when
  // the lambda is made.
  const auto isHitTold = [&line, told = VersionsOf("Player_Ship_Attacked")] {
    RadioHelper::HitPlayer();
    return std::ranges::find(told, line.text) != told.end();
  };
  EXPECT_FALSE(game.StepUntil(isHitTold, 4.9));
  EXPECT_TRUE(game.StepUntil(isHitTold, 2));
}

TEST_F(Sounds, WithoutRecordingsEachTextOfALineIsHeardSomeTime) {
  const Text3D& line = AddSubtitles();
  std::set<std::string> heard;
  for (int i = 0; i < 60; ++i) {
    // Without the reset, the delay between equal messages would swallow the repetitions. Sixty
    // rounds give each wording ample chance to be chosen.
    Radio::ResetDelay(eRadio::Target_Destroyed);
    Radio::Message(eRadio::Target_Destroyed);
    game.Step(2);
    heard.insert(line.text);
    Radio::Stop();
  }
  EXPECT_THAT(heard, testing::UnorderedElementsAreArray(VersionsOf("Target_Destroyed")));
}

TEST_F(Sounds, TheRadioNamesWhoSpeaks) {
  AddSubtitles();
  auto& name = SceneObject::Create("Name").Add<Text3D>();
  SceneObject::FindFirst<Subtitles>()->name = name;
  const auto speakerOf = [&](eRadio message) {
    // Cuts off the previous speaker, so that the new message is not held back by it.
    Radio::Stop();
    Radio::Message(message);
    game.Step(2);
    return name.text;
  };
  EXPECT_EQ(speakerOf(eRadio::Computer_Low_HP), "Ship computer");
  EXPECT_EQ(speakerOf(eRadio::NPC_Docking_Possible), "Flight control");
  EXPECT_EQ(speakerOf(eRadio::Player_Takeoff), "You");
  EXPECT_EQ(speakerOf(eRadio::Target_Destroyed), "You") << "who flies alone";
  // Has to come after the checks for a lone pilot: once a friendly small ship exists, it is the
  // one who speaks, under its object's name.
  auto& wingman = SceneObject::Create("Wingman").Add<Hull>();
  wingman.party = eParty::friend_;
  wingman.type = eHull::smallShip;
  EXPECT_EQ(speakerOf(eRadio::Fighter_Destroyed), "Wingman");
}

TEST(RadioLines, TellOfTheShipThatTheyAreAbout) {
  Battlefield field({eShip::P_fighter_A, eShip::P_fighter_B});
  field.Start();
  field.game.StepSeconds(5);
  const Text3D& name = *SceneObject::FindFirst<Subtitles>()->name;
  PlaneBody& wingman = *PlayerSquadron::GetNextShip();
  const std::string itsName = wingman.GetPlaneNameShort();
  // Sets the hull to a percentage first and then hits it for 1 point, so the reaction belongs to
  // that level of damage. An empty result means that no line is visible.
  const auto hit = [&](PlaneBody& ship, int percent) {
    Radio::Stop();
    ship.hull->SetHP(ship.hull->maxHP * percent / 100);
    ship.hull->Hit(1);
    field.game.Step(2);
    return Subtitles::AreVisible() ? name.text : "";
  };
  EXPECT_EQ(hit(wingman, 90), "") << "no word of the ship that is flown";
  EXPECT_EQ(hit(wingman, 18), "");
  EXPECT_EQ(hit(*PlayerSquadron::GetPlaneBody(), 90), "You");
  EXPECT_EQ(hit(*PlayerSquadron::GetPlaneBody(), 18), "Ship computer");
  // At 18 percent the wingman was still silent; at 10 he announces his retreat. After that the
  // player is alone, so the next message has to come from the player.
  EXPECT_EQ(hit(wingman, 10), itsName) << "it flies home";
  Radio::Stop();
  Radio::Message(eRadio::Squadron_New_Ships_Approaching);
  field.game.Step(2);
  EXPECT_EQ(name.text, "You") << "nobody else is left";
}

TEST_F(Sounds, ALineThatWasCutOffDoesNotBlockTheRadio) {
  Text3D& line = AddSubtitles();
  Radio::Message(eRadio::Player_Intro);
  game.Step(2);
  Radio::Stop();
  EXPECT_EQ(line.text, "");
  Radio::Message(eRadio::Player_Takeoff);
  game.Step(2);
  EXPECT_TRUE(Subtitles::AreVisible());
  // Takes the label away in the middle of a line; the question whether subtitles are visible must
  // still have an answer.
  SceneObject::DestroyNow(&line.Object());
  EXPECT_FALSE(Subtitles::AreVisible());
}

TEST(RadioLines, LookTheSameWhenTheyWereWrappedBeforehand) {
  Battlefield field;
  field.Start();
  const Text3D& label = *SceneObject::FindFirst<Subtitles>()->subtitles[0];
  // Gives the text as it was wrapped together with its scale, the two things that preparing lines
  // in advance must not change.
  const auto lookOf = [&](const std::string& line) {
    Subtitles::Show(line, 9);
    field.game.Step(2);
    return std::pair(label.text, label.Place().LocalScale().x);
  };
  std::string longLine;
  for (int i = 0; i < 60; ++i) longLine += "Mayday! ";
  // The order counts: the short line is shown last and is therefore the one that has to stay while
  // others are prepared.
  const auto ofLong = lookOf(longLine), ofShort = lookOf("Roger.");
  EXPECT_LT(ofLong.second, ofShort.second);

  Subtitles::Prepare({"Roger.", longLine});
  EXPECT_EQ(label.text, "Roger.") << "the line that is shown stays";
  EXPECT_EQ(lookOf(longLine), ofLong);
  EXPECT_EQ(lookOf("Roger."), ofShort);
}

TEST(RadioLines, HaveRoomInEveryLanguage) {
  Battlefield field;
  field.Start();
  const Text3D& label = *SceneObject::FindFirst<Subtitles>()->subtitles[0];
  for (const LocalizationInfo& language : GameConfig::GetLocalizationsInfo(false)) {
    // The language is set before the wordings are fetched, so each one is measured in its own
    // translation. Long lines are shrunk to fit, and less than 0.8 of full size is too small.
    Trl::SetLanguage(language.languageCode);
    for (const eRadio message : engine::ValuesOf<eRadio>()) {
      for (const std::string& line : VersionsOf(engine::NameOf(message))) {
        Subtitles::Show(line, 1);
        field.game.Step();
        EXPECT_GE(label.Place().LocalScale().x, 0.8f) << line;
      }
    }
  }
}

}  // namespace
}  // namespace game
