// Sounds last as long as they should, with and without a sound device.
#include <gmock/gmock.h>

#include <thread>

#include "app/App.h"
#include "audio/Audio.h"
#include "audio/AudioSource.h"
#include "scene/SceneObject.h"
#include "scene/Time.h"

namespace engine {
namespace {

void Step(float seconds) {
  // Runs whole frames of 0.1 s. The slack of 0.01 keeps rounding from adding one: 0.1 gives one
  // frame, 0.25 gives three.
  for (float passed = 0; passed < seconds - 0.01f; passed += 0.1f) App::Frame(0.1);
}

AudioSource& Source() {
  AudioSource& source = SceneObject::Create("source").Add<AudioSource>();
  source.clip = AudioClip::Load("Sound/fx/GUN_hit_1");
  return source;
}

TEST(Audio, SilentSoundsLastTheirLengthAlsoWhileTheGameIsPaused) {
  AudioSource& source = Source();
  ASSERT_TRUE(source.clip);
  // Letter case does not matter, and the same clip is shared rather than loaded twice.
  EXPECT_EQ(source.clip, AudioClip::Load("sound/fx/gun_hit_1"));
  EXPECT_EQ(nullptr, AudioClip::Load("sound/fx/none"));
  EXPECT_TRUE(source.clip->IsDone());
  const float length = source.clip->Length();
  EXPECT_GT(length, 0.2f);
  Time::SetScale(0);
  // Half the pitch doubles the duration, hence length * 2 below. The steps stop just short of that
  // and then pass it.
  source.pitch = 0.5f;
  // A flat sound ignores the stopped clock; one at a place does not, as the next test shows.
  source.isFlat = true;
  source.Play();
  Step(length * 2 - 0.15f);
  EXPECT_TRUE(source.IsPlaying());
  Step(0.25f);
  EXPECT_FALSE(source.IsPlaying());

  source.Play(1000);
  Step(0.1f);
  EXPECT_FALSE(source.IsPlaying());

  source.loops = true;
  source.Play();
  // At half pitch this is two and a half rounds, and the position has to wrap each time.
  Step(length * 5);
  EXPECT_TRUE(source.IsPlaying());
  EXPECT_LT(source.Position(), length);
  source.Object().SetActive(false);
  EXPECT_FALSE(source.IsPlaying());
  // Play has no effect on an inactive object.
  source.Play();
  EXPECT_FALSE(source.IsPlaying());
  source.playsAtOnce = true;
  source.Object().SetActive(true);
  EXPECT_TRUE(source.IsPlaying());
}

TEST(Audio, WhatSoundsAtAPlaceStandsStillWithTheClock) {
  AudioSource& engine = Source();
  engine.loops = true;
  engine.Play();
  Step(0.1f);
  const float before = engine.Position();
  EXPECT_GT(before, 0);
  Time::SetScale(0);
  Step(0.1f);
  // Taken after a frame with the clock stopped, so that the pause has surely taken hold.
  const float held = engine.Position();
  Step(1);
  EXPECT_EQ(engine.Position(), held);
  EXPECT_TRUE(engine.IsPlaying());
  Time::SetScale(1);
  Step(0.1f);
  EXPECT_NEAR(engine.Position(), held + 0.1f, 0.01f);
}

TEST(Audio, WithASoundDeviceClipsAreDecodedBesideTheGame) {
  // OpenAL reads this when the device is opened, so it must be set first.
  setenv("ALSOFT_DRIVERS", "null", 1);  // a device that nobody hears
  Audio::Open();
  AudioSource& source = Source();
  SceneObject& listener = SceneObject::Create("listener");
  Audio::SetListener(&listener);
  source.Play();
  while (!source.clip->IsDone()) std::this_thread::yield();
  // No frame has run since Play, only the decoding.
  EXPECT_EQ(0, source.Position());  // it waited for its clip
  Step(0.1f);
  EXPECT_GT(source.Position(), 0);
  // The sound must still come to its end without a listener.
  SceneObject::DestroyNow(&listener);
  Step(source.clip->Length() + 0.1f);
  EXPECT_FALSE(source.IsPlaying());
  // Left playing on purpose, so that shutting down and closing meet a live sound.
  source.Play();
  App::Shutdown();
  Audio::Close();
}

}  // namespace
}  // namespace engine
