// Plays the game at random for hours, headless and as fast as frames run, and fails on a crash, an error line, a dead
// end or growing memory. A seed plays the same game again, up to the ids that the system and the server draw.
//
// One process plays all the hours, so that whatever leaks adds up. Every quarter of an hour it is halted, and a second
// one is launched on a copy of its files, as if the first had been killed at that moment.
#include <execinfo.h>
#include <malloc.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>

#include "ScratchFolder.h"
#include "app/App.h"
#include "base/Clock.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Random.h"
#include "core/screens/Scenes.h"
#include "core/services/Trl.h"
#include "data/Folders.h"
#include "logic/screens/CampaignList.h"
#include "online/TestServer.h"
#include "scene/Behaviour.h"
#include "scene/Scenes.h"
#include "scene/Time.h"
#include "scenery/ground/Location.h"
#include "scenery/models/ModelStore.h"
#include "soak/RandomPlayer.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "universe/ships/ShipsManager.h"

namespace soak {
namespace {

namespace fs = std::filesystem;

constexpr double kHour = 3600, kRestartEvery = 900, kPlayAfterRestart = 40;  // simulated seconds
constexpr double kMostGrowth = 0.05;
constexpr unsigned kLongestFrame = 120;  // real seconds

constexpr const char* kUsage =
    "game_soak [--hours N] [--seed N] [--deeds]\n"
    "  --hours N   simulated hours to play (24)\n"
    "  --seed N    of the player and the game (1)\n"
    "  --deeds     prints all that the player does\n";

struct Options {
  int hours = 24, seed = 1;
  bool tellsDeeds = false;
};

std::optional<Options> ReadOptions(std::span<char* const> words) {
  Options options;
  for (size_t i = 0; i < words.size(); ++i) {
    const std::string_view word = words[i];
    const int number = i + 1 < words.size() ? engine::IntOr(words[i + 1], 0) : 0;
    if (word == "--deeds") {
      options.tellsDeeds = true;
    } else if (number > 0 && (word == "--hours" || word == "--seed")) {
      (word == "--hours" ? options.hours : options.seed) = number;
      ++i;
    } else {
      return {};
    }
  }
  return options;
}

// Real time, as the game meets it: the calendar follows the frames, and the server answers within one.
class Surroundings : public engine::Behaviour {
  BEHAVIOUR(Surroundings, engine::Behaviour)

 public:
  void OnFrame() override {
    constexpr double kDaysAnHour = 1;
    engine::Clock::Set(engine::DateTime({.year = 2031}).PlusHours(engine::Time::Unscaled() / kHour * 24 * kDaysAnHour));
    game::AwaitAnswers();
    if (engine::Time::Frame() % 50 == 0) alarm(kLongestFrame);
  }
};

BEHAVIOUR_TABLE(Surroundings) {}

const Logbook* logbookOfThisProcess = nullptr;

void TellCrash(int signal) {
  std::signal(signal, SIG_DFL);
  fmt::print("FAULT {}\n", signal == SIGALRM ? "a frame does not end" : strsignal(signal));
  logbookOfThisProcess->PrintLastDeeds();
  std::array<void*, 40> calls;
  backtrace_symbols_fd(calls.data(), backtrace(calls.data(), calls.size()), STDOUT_FILENO);  // for addr2line
  std::raise(signal);
}

void Launch(engine::GameDriver& game, const fs::path& folder, int seed, const Logbook& logbook) {
  logbookOfThisProcess = &logbook;
  for (const int signal : {SIGSEGV, SIGABRT, SIGFPE, SIGBUS, SIGALRM}) std::signal(signal, TellCrash);
  engine::Log::SetPrinting(false);
  engine::Folders::MoveTo(folder);
  engine::Random::Seed(seed);
  game::CampaignList::showSocial = true;
  game::RegisterScenes();
  engine::SceneObject::Create("Surroundings").Add<Surroundings>().Object().KeepAcrossScenes();
  game.Start(game::kFirstScene);
}

struct Memory {  // megabytes
  double resident = 0, allocated = 0;
};

Memory MeasureMemory() {
  malloc_trim(0);
  double pages = 0, resident = 0, ofFiles = 0;  // the program and its fonts, which the system pages in and out
  std::ifstream("/proc/self/statm") >> pages >> resident >> ofFiles;
  const struct mallinfo2 heap = mallinfo2();
  return {(resident - ofFiles) * getpagesize() / 1e6, double(heap.uordblks + heap.hblkhd) / 1e6};
}

// The game builds each of these at its first use and keeps it. No hour meets them all, and what the later ones add
// would hide a leak.
void BuildCatalogues() {
  for (const auto& [name, recipe] : game::ModelStore::Get().Recipes().All()) game::ModelStore::Get().Find(name);
  for (const game::eShip ship : engine::ValuesOf<game::eShip>())
    if (engine::SceneObject* const prefab = game::ShipsManager::GetPrefab(ship, false)) prefab->Broadcast("Prepare");
  for (const game::eLocation place : engine::ValuesOf<game::eLocation>()) game::Location::GetLocationPrefab(place);
}

// In the long game only: sooner or later a blind touch or key would meet it.
void HideExitButton() {
  for (const auto* button : engine::SceneObject::FindAll<game::MUI_click_Effect>(engine::Search::all))
    if (button->Object().GetName() == "tUI_Exit") button->Object().SetActive(false);
}

bool PlayAllHours(const Options& options, const fs::path& folder) {
  Logbook logbook(options.tellsDeeds);
  engine::GameDriver game;
  engine::Scenes::OnLoaded(HideExitButton);
  Launch(game, folder, options.seed, logbook);
  RandomPlayer player(game, uint32_t(options.seed), logbook);
  BuildCatalogues();
  std::vector<Memory> memory;
  for (int hour = 0; hour < options.hours; ++hour) {
    for (double played = kRestartEvery; played <= kHour; played += kRestartEvery) {
      player.PlayUntil(hour * kHour + played);
      if (engine::App::IsQuitting()) return logbook.Fault("the game has quit before its last hour"), false;
      alarm(0);
      std::raise(SIGSTOP);
    }
    // Always in the same scene and language: the Chinese and Japanese fonts alone take 3 MB.
    player.GoToMenu();
    game::Trl::SetLanguage(game::Trl::defaultLang);
    game.Step(5);
    memory.push_back(MeasureMemory());
    fmt::print("hour {}: {:.1f} MB resident, {:.1f} MB allocated, {:.0f} s of processor time\n", hour + 1,
               memory.back().resident, memory.back().allocated, double(std::clock()) / CLOCKS_PER_SEC);
  }
  const double growth = memory.back().resident / memory.front().resident - 1;
  fmt::print("memory has grown by {:.1f} %\n", growth * 100);
  const bool isSanitized = memory.back().allocated == 0;  // freed memory is kept for a while, to find who still uses it
  if (growth > kMostGrowth && !isSanitized) logbook.Fault("memory grows");
  logbook.PrintReached();
  logbook.PrintFaults();
  return !logbook.HasFaults();
}

bool PlayAfterRestart(const Options& options, const fs::path& folder, int restart) {
  Logbook logbook(options.tellsDeeds);
  engine::GameDriver game;
  const int seed = options.seed + 1000 * restart;
  Launch(game, folder, seed, logbook);
  RandomPlayer player(game, uint32_t(seed), logbook);
  player.PlayUntil(kPlayAfterRestart);
  return !logbook.HasFaults();
}

// It ends as a program does, so that the sanitizer looks for leaks.
pid_t StartProcess(const std::function<bool()>& play) {
  const pid_t process = fork();
  if (process == 0) std::exit(play() ? 0 : 1);
  return process;
}

bool EndedWell(int status) {
  return WIFEXITED(status) && WEXITSTATUS(status) == 0;
}

bool Supervise(const Options& options, const fs::path& root) {
  const game::TestServer server;
  server.PointGameHere();
  const fs::path first = root / "first", second = root / "second";
  const pid_t longGame = StartProcess([&] { return PlayAllHours(options, first); });
  int status = -1, restarts = 0, failed = 0;
  while (waitpid(longGame, &status, WUNTRACED) == longGame && WIFSTOPPED(status)) {
    ++restarts;
    fs::remove_all(second);
    fs::copy(first, second, fs::copy_options::recursive);
    int end = -1;
    waitpid(StartProcess([&] { return PlayAfterRestart(options, second, restarts); }), &end, 0);
    if (!EndedWell(end)) fmt::print("that was after restart {}\n", restarts), ++failed;
    kill(longGame, SIGCONT);
  }
  fmt::print("{} restarts, {} with a fault\n", restarts, failed);
  return EndedWell(status) && failed == 0;
}

}  // namespace
}  // namespace soak

int main(int count, char** arguments) {
  const std::optional<soak::Options> options = soak::ReadOptions({arguments + 1, size_t(count - 1)});
  if (!options) return std::fputs(soak::kUsage, stderr), 2;
  std::setvbuf(stdout, nullptr, _IOLBF, 0);
  game::ScratchFolder root("game_soak");
  if (soak::Supervise(*options, root.Path())) return fmt::print("passed\n"), 0;
  root.Keep();
  fmt::print("FAILED; its files stay in {}\n", root.Path().string());
  return 1;
}
