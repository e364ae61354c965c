// The first fight of the first campaign must be won by a player who does what the tutorial says, and by no other.
#include "OwnProcess.h"
#include "audio/AudioSource.h"
#include "base/Random.h"
#include "core/ErrorsOf.h"
#include "core/screens/Scenes.h"
#include "core/services/MUI_data.h"
#include "core/services/SceneName.h"
#include "flight/hud/Tutorial.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/TestPilot.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "ui/common/MUI_Sound.h"

namespace game {
namespace {

// Lets a simulated pilot fly the first mission and tells whether it is won within this many
// seconds. Each run has its own process with a fresh save and a fixed seed, and hands its result
// back through a pipe. The tests count the wins over ten seeds, or keep one seed and change the
// controls or forbid the pilot to fire.
constexpr double kThreeMinutes = 180;

bool IsVictoryHeard() {
  // Needs the sound object that the run creates before the mission starts. The clip is looked at
  // only while something is playing.
  const auto* const sound = SceneObject::FindFirst<MUI_Sound>()->Object().Get<engine::AudioSource>();
  return sound->IsPlaying() && sound->clip->Path().find("mission_end") != std::string::npos;
}

// In a process of its own, whose answer comes back as a byte.
bool WinsFirstFight(int seed, TestPilot::Manner manner, bool tilts = false) {
  // The first end is for reading, the second for writing.
  int answer[2];
  if (pipe(answer) != 0) return false;
  InOwnProcess([&] {
    RegisterScenes();
    engine::GameDriver game;
    Player::DeleteAllSaves(false);
    MUI_data::Init();
    // Tilting is tried by switching the virtual joystick off.
    MUI_data::Set(int(eCheck::useVirtualJoystick), !tilts);
    MUI_Sound::Create();
    // Seeded before the mission starts, so that what is drawn at random during its start depends
    // on the seed too.
    engine::Random::Seed(seed);
    game.Start(SceneName::mission);
    const bool isWon = TestPilot(game, manner).Fight(kThreeMinutes);
    std::printf("seed %d: %s after %.0f s, damage %d %%\n", seed, isWon ? "won" : "not won", engine::Time::Now(),
                PlayerSquadron::GetMaxDamagePercent());
    if (isWon) {
      EXPECT_TRUE(game.StepUntil(IsVictoryHeard, 3)) << "the story speaks after it";
      EXPECT_TRUE(game.StepUntil(Tutorial::IsFinished));
    }
    EXPECT_THAT(ErrorsOf(game), testing::IsEmpty());
    EXPECT_EQ(write(answer[1], &isWon, 1), 1);
  });
  // The reader's own copy of the writing end must be closed first. Otherwise a run that died
  // without an answer would leave read waiting for ever; now it returns 0 and the run counts as
  // not won.
  close(answer[1]);
  bool isWon = false;
  const bool hasAnswered = read(answer[0], &isWon, 1) == 1;
  close(answer[0]);
  return hasAnswered && isWon;
}

TEST(FirstFight, IsWonNineTimesOutOfTen) {
  int won = 0;
  // A win adds 1 and a loss 0, so one lost seed of the ten is forgiven.
  for (int seed = 1; seed <= 10; ++seed) won += WinsFirstFight(seed, {});
  EXPECT_GE(won, 9);
}

TEST(FirstFight, IsWonWithAPad) {
  EXPECT_TRUE(WinsFirstFight(1, {.hands = TestPilot::Hands::pad}));
}

TEST(FirstFight, IsWonByTilting) {
  EXPECT_TRUE(WinsFirstFight(1, {}, true));
}

TEST(FirstFight, IsNotWonWithoutAShot) {
  EXPECT_FALSE(WinsFirstFight(1, {.fires = false}));
}

}  // namespace
}  // namespace game
