/*
 * Checks how the music follows the wishes of scenes and battles. The fixture starts the menu
 * music; each test then asks for a mood with PlayFade or Create, lets time pass and reads the clip
 * and volume of the manager's source. Changes take seconds, so the waiting times are part of what
 * is checked.
 */
#include "app/GameDriver.h"
#include "audio/AudioSource.h"
#include "core/services/MUI_data.h"
#include "mission/sound/MusicManager2.h"
#include "scene/Time.h"
#include "ui/common/Common.h"

namespace game {
namespace {

class Music : public testing::Test {
 protected:
  Music() {
    MUI_data::Init();
    MusicManager2::Create(eMusic::menu);
    game.Step();
  }
  // Goes through the instance at each call, because Create may have been called since the last
  // one.
  const engine::AudioSource& Source() { return *MusicManager2::instance->Object().Get<engine::AudioSource>(); }
  // Moods are told apart by the path of the clip, so a song's path has to contain the name of its
  // mood.
  bool Plays(const char* mood) { return Source().clip->Path().find(mood) != std::string::npos; }

  engine::GameDriver game;
};

TEST_F(Music, FadesFromMoodToMood) {
  EXPECT_TRUE(Source().IsPlaying() && (Plays("menu") || Plays("base")));
  EXPECT_LT(Source().volume, 0.1f);
  game.StepSeconds(3);
  EXPECT_FLOAT_EQ(0.8f, Source().volume);
  MusicManager2::PlayFade(eMusic::ambient);
  // Replaces the wish made just before. After one second the old song is still fading; after three
  // the battle music plays.
  MusicManager2::PlayFade(eMusic::battle);
  game.StepSeconds(1);
  EXPECT_FALSE(Plays("battle"));
  game.StepSeconds(2);
  EXPECT_TRUE(Plays("battle"));
  MusicManager2::Create(eMusic::intro);  // the next scene
  game.StepSeconds(4);
  EXPECT_TRUE(Plays("intro"));
  EXPECT_EQ(1u, SceneObject::FindAll<MusicManager2>().size());
}

TEST_F(Music, FollowsTheLastWishWhileTheOldSongStillFades) {
  MusicManager2::PlayFade(eMusic::battle);
  game.StepSeconds(6);
  ASSERT_TRUE(Plays("battle"));
  MusicManager2::Create(eMusic::ambient);  // the next flight begins calmly, and then its enemies are there
  game.StepSeconds(1);
  MusicManager2::PlayFade(eMusic::battle);
  game.StepSeconds(5);
  EXPECT_TRUE(Plays("battle"));
  EXPECT_FLOAT_EQ(0.8f, Source().volume);

  MusicManager2::PlayFade(eMusic::ambient);
  game.StepSeconds(1);
  MusicManager2::Create(eMusic::battle);
  game.StepSeconds(5);
  EXPECT_TRUE(Plays("battle")) << "a scene's wish counts as much";
}

TEST_F(Music, GoesOnWhileTheGameIsPaused) {
  game.StepSeconds(3);
  engine::Time::SetScale(0);
  MUI_data::SetFloat(eSlider::volumeMusic, 0.5f);
  // With time scaled to 0, both the volume and the change to the next song must go on.
  game.StepSeconds(0.2);
  EXPECT_FLOAT_EQ(0.5f, Source().volume);
  const std::shared_ptr<engine::AudioClip> first = Source().clip;
  EXPECT_TRUE(game.StepUntil([&] { return Source().clip != first; }, 300)) << "the next song";
  EXPECT_TRUE(Source().IsPlaying());
}

TEST_F(Music, IsSilentWhenThePlayerWantsIt) {
  // A setting of 0.05 counts as off: the source has to stop, not just play softly.
  MUI_data::SetFloat(eSlider::volumeMusic, 0.05f);
  game.StepSeconds(0.2);
  EXPECT_FALSE(Source().IsPlaying());
  MUI_data::SetFloat(eSlider::volumeMusic, 0.5f);
  game.StepSeconds(3);
  EXPECT_TRUE(Source().IsPlaying());
  EXPECT_FLOAT_EQ(0.5f, Source().volume);
}

}  // namespace
}  // namespace game
