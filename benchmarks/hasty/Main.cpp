// Plays hastily at random, headless, and fails when anything changes that no deed asked for.
#include "ScratchFolder.h"
#include "base/Clock.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Random.h"
#include "data/Folders.h"
#include "flight/pad/ControllerInput.h"
#include "hasty/HastyPerson.h"
#include "hasty/Stages.h"
#include "hasty/WhatIf.h"
#include "input/Pads.h"
#include "net/Http.h"

namespace hasty {
namespace {

constexpr int kDeedsInLife = 20;

constexpr const char* kUsage =
    "game_hasty [--lives N] [--seed N] [--stage NAME] [--rate N] [--thumbs] [--deeds]\n"
    "  --lives N     how often it begins anew in each stage (50)\n"
    "  --seed N      of the first life (1)\n"
    "  --stage NAME  only this one: menu, base, flight, projects, logic or map\n"
    "  --rate N      frames a second; otherwise 8, 12, 20, 30 or 60\n"
    "  --thumbs      the other thumb taps at once, too: the game takes it for meant, whatever has just opened there\n"
    "  --deeds       prints all that is done\n";

// A rate of 0 leaves the choice to the seed of each life.
struct Options {
  int lives = 50, seed = 1, rate = 0;
  std::string stage;
  bool hasTwoThumbs = false, tellsDeeds = false;
};

// Returns nothing for an unknown word, a missing value or a number below 1, and main then prints
// the usage.
std::optional<Options> ReadOptions(std::span<char* const> words) {
  Options options;
  for (size_t i = 0; i < words.size(); ++i) {
    const std::string_view word = words[i];
    if (word == "--deeds" || word == "--thumbs") {
      (word == "--deeds" ? options.tellsDeeds : options.hasTwoThumbs) = true;
      continue;
    }
    // Words other than the two switches take a value, so i moves on to it here, and word still
    // holds the option's name.
    if (++i == words.size()) return {};
    const int number = engine::IntOr(words[i], 0);
    if (word == "--stage") {
      options.stage = words[i];
    } else if (number > 0 && (word == "--lives" || word == "--seed" || word == "--rate")) {
      (word == "--lives" ? options.lives : word == "--seed" ? options.seed : options.rate) = number;
    } else {
      return {};
    }
  }
  return options;
}

// The life runs in a copy, so the next one finds the stage as it was set up. Its faults are
// written only at the end: a life that breaks off brings none of them back.
std::map<std::string, std::string> Live(engine::GameDriver& game, int seed, int rate, const Options& options) {
  const std::string told = WhatIf([&] {
    soak::Logbook logbook(options.tellsDeeds);
    engine::Random::Seed(seed);
    Belongings faults = HastyPerson(game, uint32_t(seed), 1.0 / rate, options.hasTwoThumbs, logbook).Live(kDeedsInLife);
    // Proof that the life came to its end; no kind of fault has an empty name. If it is missing
    // outside, the life is counted as a crash.
    faults[""] = "lived";
    return Written(faults);
  });
  Belongings faults = Read(told);
  if (faults.erase("") == 0) faults["a crash"] = "";
  return faults;
}

bool PlayStage(const Stage& stage, const Options& options, const std::filesystem::path& folder) {
  engine::Log::SetPrinting(false);
  // Folder, seed, clock and network are settled before the driver exists, so that the game starts
  // on scratch data, at the same date and offline each time.
  engine::Folders::MoveTo(folder);
  engine::Random::Seed(1);
  engine::Clock::Set(engine::DateTime({.year = 2031}));
  engine::Http::AnswerWith(
      [](const engine::HttpRequest&) { return engine::HttpReply{.status = 0, .error = "offline"}; });
  engine::GameDriver game;
  engine::Pads::SetKeyboardIsPad(true);
  stage.set(game);
  game::ControllerInput::ForceCreate();
  game.StepSeconds(0.5);
  std::map<std::string, int> kinds;
  for (int life = 0; life < options.lives; ++life) {
    constexpr std::array kRates = {60, 30, 20, 12, 8};
    // The first life has the seed itself, so the printed command with that seed and one life plays
    // the same one again.
    const int seed = options.seed + life;
    // Seed 1 plays at 30 frames a second and seed 5 at 60; lives in a row go through all five
    // rates.
    const int rate = options.rate > 0 ? options.rate : kRates[size_t(seed) % kRates.size()];
    for (const auto& [kind, story] : Live(game, seed, rate, options)) {
      // Told in full only once, but counted on. A life brings each kind at most once, so the
      // number below is that of lives, not of deeds.
      if (++kinds[kind] > 1) continue;
      fmt::print("FAULT {}\n  --stage {} --seed {} --lives 1 --rate {}\n{}", kind, stage.name, seed, rate, story);
    }
  }
  for (const auto& [kind, count] : kinds) fmt::print("{} times: {}\n", count, kind);
  return kinds.empty();
}

bool PlayAll(const Options& options) {
  bool isFine = true;
  for (const Stage& stage : Stages()) {
    if (!options.stage.empty() && options.stage != stage.name) continue;
    game::ScratchFolder folder("game_hasty");
    // Each stage has a copy and a folder of its own, so one that crashes does not stop the others.
    // A crash shows as an empty text, so both answers must have letters in them.
    const std::string end =
        WhatIf([&] { return std::string(PlayStage(stage, options, folder.Path()) ? "fine" : "faults"); });
    fmt::print("stage {}: {}\n", stage.name, end.empty() ? "crashed" : end);
    isFine &= end == "fine";
  }
  return isFine;
}

}  // namespace
}  // namespace hasty

int main(int count, char** arguments) {
  const std::optional<hasty::Options> options = hasty::ReadOptions({arguments + 1, size_t(count - 1)});
  // 2 stands for words that were not understood, 1 for faults or a crash, 0 for neither.
  if (!options) return std::fputs(hasty::kUsage, stderr), 2;
  // By lines even into a file or a pipe, so that what was printed before a crash is not lost in
  // the buffer.
  std::setvbuf(stdout, nullptr, _IOLBF, 0);
  return hasty::PlayAll(*options) ? 0 : 1;
}
