// Plays "The Late Post" from the main menu to its end, headless and by real flights, and says what each chapter took.
// It fails when the story is not finished, an error is logged, or a chapter needs too much earning.
//
//   game_campaign [--seed N] [--syndicate] [--sealed] [--pods] [--thrifty] [--saves FOLDER] [--until CHAPTER]
//
// With --saves the game stays in that folder, and the next run goes on from there.
#include "ScratchFolder.h"
#include "base/Random.h"
#include "base/Text.h"
#include "core/ErrorsOf.h"
#include "core/screens/Scenes.h"
#include "data/Folders.h"
#include "journey/Courier.h"
#include "state/player/Player.h"

namespace {

using game::Courier;

constexpr double kMostEarningMinutes = 20;

struct Options {
  int seed = 1;
  int until = Courier::kChapters + 1;  // the chapter at whose beginning it stops
  Courier::Choices choices;
  std::string saves;
};

std::optional<Options> ReadOptions(std::span<char* const> words) {
  Options options;
  for (size_t i = 0; i < words.size(); ++i) {
    const std::string_view word = words[i];
    const bool hasValue = i + 1 < words.size();
    if (word == "--syndicate") {
      options.choices.deltaWatch = false;
    } else if (word == "--sealed") {
      options.choices.readsLetter = false;
    } else if (word == "--pods") {
      options.choices.fetchesPods = true;
    } else if (word == "--thrifty") {
      options.choices.isThrifty = true;
    } else if (word == "--seed" && hasValue) {
      options.seed = std::atoi(words[++i]);
    } else if (word == "--until" && hasValue) {
      options.until = std::atoi(words[++i]);
    } else if (word == "--saves" && hasValue) {
      options.saves = words[++i];
    } else {
      return std::nullopt;
    }
  }
  return options;
}

void Say(const std::string& line) {
  std::puts(line.c_str());
  std::fflush(stdout);
}

// False when a chapter needed too much earning.
bool Report(const Courier& courier) {
  bool isWithinLimit = true;
  Say("chapter  ship               wins/tries  minutes  earning  jobs  credits");
  for (int number = 1; const Courier::Chapter& chapter : courier.Chapters()) {
    Say(fmt::format("{:7}  {:18} {:5}/{:<4} {:8.1f} {:8.1f} {:5} {:8}", number++, chapter.ship, chapter.wins,
                    chapter.tries, chapter.seconds / 60, chapter.earningSeconds / 60, chapter.jobs, chapter.credits));
    isWithinLimit &= chapter.earningSeconds / 60 <= kMostEarningMinutes;
  }
  return isWithinLimit;
}

bool Play(const Options& options) {
  game::RegisterScenes();
  engine::Random::Seed(options.seed);
  engine::GameDriver driver;
  driver.Start("menu");
  Courier courier(driver, options.choices);
  courier.tell = Say;
  bool isGood = true;
  try {
    courier.Start();
    courier.PlayUntil([&] { return game::Player::finished || game::Player::CurrentChapter >= options.until; });
    if (game::Player::finished) Say(fmt::format("finished with a score of {}", game::Player::GetScore()));
  } catch (const game::Traveller::Stuck& stuck) {
    Say(std::string("STUCK: ") + stuck.what());
    isGood = false;
  }
  const std::vector<std::string> errors = game::ErrorsOf(driver);
  for (const std::string& error : errors) Say("ERROR: " + error);
  return Report(courier) && isGood && errors.empty();
}

}  // namespace

int main(int count, char** arguments) {
  const std::optional<Options> options = ReadOptions({arguments + 1, size_t(count - 1)});
  if (!options) {
    Say("game_campaign [--seed N] [--syndicate] [--sealed] [--pods] [--thrifty] [--saves FOLDER] [--until CHAPTER]");
    return 2;
  }
  const game::ScratchFolder scratch("game_campaign");
  if (!options->saves.empty()) engine::Folders::MoveTo(options->saves);
  engine::Log::SetPrinting(false);
  return Play(*options) ? 0 : 1;
}
