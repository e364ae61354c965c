// The player hears of it, once, when saves are in trouble.
#include <sys/resource.h>

#include <csignal>

#include "app/GameDriver.h"
#include "base/Log.h"
#include "core/screens/Scenes.h"
#include "data/Files.h"
#include "data/Folders.h"
#include "mission/dialogue/Dialogue.h"
#include "state/GameSaves.h"

namespace game {
namespace {

class SaveTroubleTest : public testing::Test {
 protected:
  SaveTroubleTest() {
    engine::Log::SetPrinting(false);
    RegisterScenes();
  }
  // Waits for the message, closes it, lets the same trouble happen again and expects that no
  // dialogue comes up this time.
  void ExpectOnce(const char* text, const std::function<void()>& again) {
    EXPECT_TRUE(game.StepUntil([&] { return game.Shows(text); }, 1));
    game.Tap("OK");
    again();
    game.StepSeconds(0.5);
    EXPECT_FALSE(Dialogue::IsVisible());
  }

  engine::GameDriver game;
};

TEST_F(SaveTroubleTest, SavingFailed) {
  game.Start("menu");
  // Writing beyond the size limit raises this signal, which would end the process. When it is
  // ignored, the write fails with an error instead.
  std::signal(SIGXFSZ, SIG_IGN);
  const auto saveOnFullDisk = [] {
    // Only the soft limit drops to 0. The hard one stays unlimited, or the limit couldn't be
    // raised again afterwards.
    rlimit limit{0, RLIM_INFINITY};
    setrlimit(RLIMIT_FSIZE, &limit);
    Player::AddScore(1);
    Player::Save();
    limit.rlim_cur = RLIM_INFINITY;
    setrlimit(RLIMIT_FSIZE, &limit);
  };
  saveOnFullDisk();
  // The message has to name the folder that couldn't be written to.
  ExpectOnce(engine::Folders::Data().c_str(), saveOnFullDisk);
}

TEST_F(SaveTroubleTest, ASaveCannotBeRead) {
  SaveWrapper::SetString("SaveLogic_2", "6;cut");
  game.Start("menu");
  ExpectOnce("could not be read", [&] { game.Start("menu"); });
}

TEST_F(SaveTroubleTest, TheStoreIsEmpty) {
  // The store's file exists but has no content, which must be told apart from a first start.
  engine::Files::WriteTo(engine::Folders::Data() / "store" / "store.db", "");
  game.Start("menu");
  ExpectOnce("no earlier copy", [&] { game.Start("menu"); });
}

}  // namespace
}  // namespace game
