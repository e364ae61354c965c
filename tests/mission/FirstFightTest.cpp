// The first fight of the first campaign must be won by a player who does what the tutorial says, and by no other.
#include "OwnProcess.h"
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

namespace game {
namespace {

constexpr double kThreeMinutes = 180;

// In a process of its own, whose answer comes back as a byte.
bool WinsFirstFight(int seed, TestPilot::Manner manner, bool tilts = false) {
  int answer[2];
  if (pipe(answer) != 0) return false;
  InOwnProcess([&] {
    RegisterScenes();
    engine::GameDriver game;
    Player::DeleteAllSaves(false);
    MUI_data::Init();
    MUI_data::Set(int(eCheck::useVirtualJoystick), !tilts);
    engine::Random::Seed(seed);
    game.Start(SceneName::mission);
    const bool isWon = TestPilot(game, manner).Fight(kThreeMinutes);
    std::printf("seed %d: %s after %.0f s, damage %d %%\n", seed, isWon ? "won" : "not won", engine::Time::Now(),
                PlayerSquadron::GetMaxDamagePercent());
    if (isWon) {
      EXPECT_TRUE(game.StepUntil(Tutorial::IsFinished));
    }
    EXPECT_THAT(ErrorsOf(game), testing::IsEmpty());
    EXPECT_EQ(write(answer[1], &isWon, 1), 1);
  });
  close(answer[1]);
  bool isWon = false;
  const bool hasAnswered = read(answer[0], &isWon, 1) == 1;
  close(answer[0]);
  return hasAnswered && isWon;
}

TEST(FirstFight, IsWonNineTimesOutOfTen) {
  int won = 0;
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
