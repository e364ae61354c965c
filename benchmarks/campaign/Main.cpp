// Plays the campaigns from the main menu to their ends, headless and by real flights.
//
//   game_campaign [--seed N] [--syndicate] [--sealed] [--pods] [--thrifty] [--saves FOLDER] [--until CHAPTER]
//
// plays "The Late Post" once and says what each chapter took. It fails when the story is not finished, an error is
// logged, or a chapter needs too much earning. With --saves the game stays in that folder, and the next run goes on
// from there.
//
//   game_campaign table [--seeds N] [--from SEED] [--short]
//
// plays "First Watch" and both variants of "The Late Post" with many seeds, for the table in assets/balance/README.md.
// That takes hours; with --short it is "First Watch" alone, and minutes.
#include <numeric>

#include "ScratchFolder.h"
#include "Trials.h"
#include "base/Random.h"
#include "base/Text.h"
#include "core/ErrorsOf.h"
#include "core/screens/Scenes.h"
#include "data/Folders.h"
#include "journey/Courier.h"
#include "state/player/Player.h"

namespace {

using game::Courier;
using game::Trials;

// PrintRows writes this limit out as text in its table, so the two must be changed together.
constexpr double kMostEarningMinutes = 20;

struct Options {
  int seed = 1;
  // One past the last chapter, so by default the chapter number does not end the game early.
  int until = Courier::kChapters + 1;  // the chapter at whose beginning it stops
  Courier::Choices choices;
  std::string saves;
  bool isTable = false, isShort = false;
  Trials trials{.count = 32};
};

// Returns nothing for an unknown word, upon which main prints the usage. When an option is
// repeated, the later value wins. Numbers go through atoi, which turns a word that is no number
// into 0.
std::optional<Options> ReadOptions(std::span<char* const> words) {
  Options options;
  for (size_t i = 0; i < words.size(); ++i) {
    const std::string_view word = words[i];
    // An option that lacks its value as the last word matches no branch and ends in the refusal
    // below.
    const bool hasValue = i + 1 < words.size();
    if (word == "--syndicate") {
      options.choices.deltaWatch = false;
    } else if (word == "--sealed") {
      options.choices.readsLetter = false;
    } else if (word == "--pods") {
      options.choices.fetchesPods = true;
    } else if (word == "--thrifty") {
      options.choices.isThrifty = true;
    } else if (word == "table") {
      options.isTable = true;
    } else if (word == "--short") {
      options.isShort = true;
    } else if (word == "--seed" && hasValue) {
      options.seed = std::atoi(words[++i]);
    } else if (word == "--seeds" && hasValue) {
      options.trials.count = std::atoi(words[++i]);
    } else if (word == "--from" && hasValue) {
      options.trials.firstSeed = std::atoi(words[++i]);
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
  // Flushed line by line, so that progress shows at once in a pipe or a file, even when a run
  // takes hours.
  std::fflush(stdout);
}

// False when a chapter needed too much earning.
bool Report(const Courier& courier) {
  bool isWithinLimit = true;
  Say("chapter  ship               wins/tries  minutes  earning  jobs  credits");
  for (int number = 1; const Courier::Chapter& chapter : courier.Chapters()) {
    Say(fmt::format("{:7}  {:18} {:5}/{:<4} {:8.1f} {:8.1f} {:5} {:8}", number++, chapter.ship, chapter.wins,
                    chapter.tries, chapter.seconds / 60, chapter.earningSeconds / 60, chapter.jobs, chapter.credits));
    // One chapter over the limit settles the result, but the loop goes on and prints the others.
    // Exactly 1,200 seconds is still within it.
    isWithinLimit &= chapter.earningSeconds / 60 <= kMostEarningMinutes;
  }
  return isWithinLimit;
}

// False when it is not finished, or an error was logged.
bool PlayToTheEnd(int seed, const std::function<void(engine::GameDriver&)>& play) {
  game::RegisterScenes();
  // Seeded before the driver starts, so that the menu and all that follows draw from the chosen
  // seed.
  engine::Random::Seed(seed);
  engine::GameDriver driver;
  driver.Start("menu");
  bool isGood = true;
  try {
    play(driver);
  } catch (const game::Traveller::Stuck& stuck) {
    Say(fmt::format("seed {}: STUCK: {}", seed, stuck.what()));
    isGood = false;
  }
  // Asked for after a stuck game too, since logged errors may tell why it stopped.
  const std::vector<std::string> errors = game::ErrorsOf(driver);
  for (const std::string& error : errors) Say(fmt::format("seed {}: ERROR: {}", seed, error));
  return isGood && errors.empty();
}

bool PlayOnce(const Options& options) {
  bool isWithinLimit = true;
  const bool isGood = PlayToTheEnd(options.seed, [&](engine::GameDriver& driver) {
    Courier courier(driver, options.choices);
    courier.tell = Say;
    // With --until 3 the game stops as soon as chapter 3 has begun.
    const auto isOver = [&] { return game::Player::finished || game::Player::CurrentChapter >= options.until; };
    try {
      courier.Start();
      courier.PlayUntil(isOver);
    } catch (const game::Traveller::Stuck&) {
      Report(courier);
      throw;
    }
    if (game::Player::finished) Say(fmt::format("finished with a score of {}", game::Player::GetScore()));
    isWithinLimit = Report(courier);
  });
  return isGood && isWithinLimit;
}

// --- The table.

struct Journey {
  // Journeys come back from other processes as raw memory, and Trials demands that they be
  // trivially copyable. So numbers and fixed arrays will do, strings and vectors will not. The
  // defaults are what remains of a journey whose process crashed: not finished, and zeros.
  struct Fight {
    bool isWon = false, wasShieldEmpty = false;
    int hullLost = 0;  // percent
    double seconds = 0;
  };
  bool isFinished = false;
  int wins = 0, tries = 0;
  std::array<double, Courier::kChapters> earningMinutes{};
  std::array<int, Courier::kChapters> credits{};
  Fight ambush;  // of "First Watch", beside a station that must not take all the danger from the player; the first try
};
using Journeys = std::vector<Journey>;

Journey PlayFirstWatch(int seed) {
  Journey journey;
  const bool isGood = PlayToTheEnd(seed, [&journey](engine::GameDriver& driver) {
    game::Traveller traveller(driver);
    // Called after each battle, lost ones included, so tries counts the repeated attempts as well.
    traveller.afterBattle = [&journey](const game::Traveller::Battle& battle) {
      const bool isWon = battle.loss.empty();
      ++journey.tries;
      journey.wins += isWon;
      // Zero seconds means that nothing is recorded yet, so a second try against F1 does not
      // replace the first. The hull lost is the damage of this fight alone: 10 before and 35 after
      // give 25.
      if (battle.fleet == "F1" && journey.ambush.seconds == 0)
        journey.ambush = {isWon, battle.wasShieldEmpty, battle.damageAfter - battle.damageBefore, battle.seconds};
    };
    traveller.StartCampaign("First Watch");
    traveller.FightIfAttacked();
    traveller.DockAt("SS0");
    game::Customer(traveller).Service();
    traveller.JumpTo("SS1");
    traveller.Await([] { return game::Player::finished; }, "the end");
  });
  journey.isFinished = isGood;
  return journey;
}

Journey PlayLatePost(int seed, Courier::Choices choices) {
  Journey journey;
  const bool isGood = PlayToTheEnd(seed, [&](engine::GameDriver& driver) {
    Courier courier(driver, choices);
    courier.Start();
    courier.PlayUntil([] { return game::Player::finished; });
    // Reached when the story has ended. A stuck game leaves by exception, so its sums stay at zero
    // and isFinished stays false.
    for (size_t i = 0; i < Courier::kChapters; ++i) {
      const Courier::Chapter& chapter = courier.Chapters()[i];
      journey.wins += chapter.wins;
      journey.tries += chapter.tries;
      journey.earningMinutes[i] = chapter.earningSeconds / 60;
      journey.credits[i] = chapter.credits;
    }
  });
  journey.isFinished = isGood;
  return journey;
}

// Takes its own copy because it drops the unfinished journeys, while PrintTable still needs the
// full list for the ambush. Their number is noted first, for a line such as 30 of 32.
void PrintRows(const std::string& campaign, Journeys journeys) {
  const size_t played = journeys.size();
  std::erase_if(journeys, [](const Journey& journey) { return !journey.isFinished; });
  // The start value is an int, so this is for whole numbers; a fraction would be cut off at each
  // step.
  const auto sum = [&journeys](auto member) {
    return std::transform_reduce(journeys.begin(), journeys.end(), 0, std::plus(), member);
  };
  Say(fmt::format("| {}: finished | all | {} of {}, {} of {} fights won at once |", campaign, journeys.size(), played,
                  sum([](const Journey& j) { return j.wins; }), sum([](const Journey& j) { return j.tries; })));
  double mostEarning = 0;
  std::vector<std::string> credits;
  // The check for an empty list prevents a division by zero where no journey was finished. The
  // mean is a whole number: 100 and 101 credits give 100.
  for (size_t i = 0; i < Courier::kChapters && !journeys.empty(); ++i) {
    for (const Journey& journey : journeys) mostEarning = std::max(mostEarning, journey.earningMinutes[i]);
    credits.push_back(std::to_string(sum([i](const Journey& j) { return j.credits[i]; }) / int(journeys.size())));
  }
  // PlayFirstWatch leaves the chapters at zero, so its campaign ends here after one row, as does
  // one that nobody finished.
  if (sum([](const Journey& j) { return j.credits.back(); }) == 0) return;
  Say(fmt::format("| ... most earning in a chapter | 20 min | {:.0f} min |", mostEarning));
  Say(fmt::format("| ... credits at the ends of the chapters | | {} |", engine::Join(credits, ", ")));
}

// Averages over every journey, finished or not. Trials plays at least one, so the divisor is never
// zero.
void PrintAmbush(const Journeys& journeys) {
  const auto mean = [&journeys](auto member) {
    // Turned into a double so that a yes or no can be averaged too: 24 wins in 32 journeys give
    // 0.75, printed as 75 %. The hull is already in percent and is not multiplied.
    const auto value = [member](const Journey& journey) { return double(std::invoke(member, journey.ambush)); };
    return std::transform_reduce(journeys.begin(), journeys.end(), 0.0, std::plus(), value) / double(journeys.size());
  };
  using Fight = Journey::Fight;
  Say(fmt::format(
      "| ... its last fight: shield emptied | most | {:.0f} %; won {:.0f} %, hull lost {:.0f} %, {:.0f} s |",
      100 * mean(&Fight::wasShieldEmpty), 100 * mean(&Fight::isWon), mean(&Fight::hullLost), mean(&Fight::seconds)));
}

void PrintTable(const Trials& trials, bool isShort) {
  // Kept in a variable because two functions print from it. The ambush row continues the row above
  // it, so their order matters.
  const Journeys watches = trials.Play<Journey>(PlayFirstWatch);
  PrintRows("First Watch", watches);
  PrintAmbush(watches);
  if (isShort) return;
  PrintRows("The Late Post, Delta Watch, letter read out",
            trials.Play<Journey>([](int seed) { return PlayLatePost(seed, {}); }));
  PrintRows("The Late Post, syndicate, letter sealed", trials.Play<Journey>([](int seed) {
    return PlayLatePost(seed, {.deltaWatch = false, .readsLetter = false});
  }));
}

}  // namespace

int main(int count, char** arguments) {
  // The program's own name is left out, so each word that remains must be an option or its value.
  const std::optional<Options> options = ReadOptions({arguments + 1, size_t(count - 1)});
  if (!options) {
    Say("game_campaign [--seed N] [--syndicate] [--sealed] [--pods] [--thrifty] [--saves FOLDER] [--until CHAPTER]\n"
        "game_campaign table [--seeds N] [--from SEED] [--short]");
    return 2;
  }
  // Errors are still collected, and PlayToTheEnd prints them with their seed.
  engine::Log::SetPrinting(false);
  // Comes before the scratch folder, since each trial makes one in its own process. The table
  // returns 0 whatever its numbers say.
  if (options->isTable) return PrintTable(options->trials, options->isShort), 0;
  const game::ScratchFolder scratch("game_campaign");
  // Follows the scratch folder, so that the chosen folder is the one in force when the game
  // starts.
  if (!options->saves.empty()) engine::Folders::MoveTo(options->saves);
  return PlayOnce(*options) ? 0 : 1;
}
