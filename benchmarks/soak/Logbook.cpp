/*
 * Keeps three records: the last deeds, counts under headings, and faults. TakeErrorLines sorts the
 * error lines of the game's log into excused mistakes, which are only counted, and faults. It then
 * clears the log, so that no line is taken twice.
 */
#include "soak/Logbook.h"

#include <utility>

#include "base/Log.h"
#include "logic/campaigns/Campaign.h"
#include "scene/Scenes.h"
#include "scene/Time.h"

namespace soak {
namespace {

constexpr size_t kKeptDeeds = 12;

// What the game tells an author about a story that makes no sense, as those of this player do.
constexpr std::array kAuthorsMistakes = {"cannot find loop entry point",
                                         "parameter not set on condition",
                                         "A_createFleet location not found",
                                         "The place  of the gate",
                                         "gate already addd",
                                         "Station fleet ordered to fly",
                                         "Infinite loop in logic execution"};

std::string WithoutDigits(std::string text) {
  std::erase_if(text, [](char c) { return c >= '0' && c <= '9'; });
  return text;
}

}  // namespace

void Logbook::Did(std::string deed) {
  const int seconds = int(engine::Time::Unscaled());
  // 3725 seconds become 1:02:05.
  deed = fmt::format("{}:{:02}:{:02} {}: {}", seconds / 3600, seconds / 60 % 60, seconds % 60,
                     engine::Scenes::Current(), deed);
  if (tellsDeeds_) fmt::print("{}\n", deed);
  deeds_.push_back(std::move(deed));
  if (deeds_.size() > kKeptDeeds) deeds_.pop_front();
}

void Logbook::Fault(const std::string& what) {
  // Faults that differ only in digits are one kind: "slot 3 is empty" and "slot 14 is empty" share
  // a count, and only the first is printed here, with its digits.
  if (++faults_[WithoutDigits(what)] > 1) return;
  fmt::print("FAULT {}\n", what);
  PrintLastDeeds();
}

void Logbook::TakeErrorLines() {
  // The lines may be older than a change of campaign, as when a download takes the place of an own one.
  const bool isOwnCampaign = !game::Campaign::IsCurrentBuiltIn();
  // Exchange stores the present state and returns that of the last reading, so mistakes are
  // excused if either was an own campaign. It must stand first: after a true left side, || would
  // skip it and leave the old state.
  const bool isAuthorAtWork = std::exchange(wasOwnCampaign_, isOwnCampaign) || isOwnCampaign;
  for (const engine::Log::Line& line : engine::Log::Lines()) {
    if (line.level != engine::LogLevel::error) continue;
    const auto mistake = std::ranges::find_if(kAuthorsMistakes,
                                              [&](const char* part) { return line.text.find(part) != line.text.npos; });
    const bool isExcused = mistake != kAuthorsMistakes.end() && isAuthorAtWork;
    isExcused ? Count("mistakes as an author", *mistake) : Fault("error line: " + line.text);
  }
  engine::Log::Clear();
}

std::string Logbook::LastDeeds() const {
  return fmt::format("    {}\n", fmt::join(deeds_, "\n    "));
}

void Logbook::PrintLastDeeds() const {
  fmt::print("{}", LastDeeds());
}

void Logbook::PrintReached() const {
  for (const auto& [heading, counts] : reached_) {
    // The number in brackets is how many different things were reached, not how often.
    fmt::print("{} ({}):", heading, counts.size());
    for (const auto& [what, count] : counts) fmt::print(" {} {},", what, count);
    fmt::print("\n");
  }
}

void Logbook::PrintFaults() const {
  // The texts are the keys of the map, so they appear without digits.
  for (const auto& [what, count] : faults_) fmt::print("{} times: {}\n", count, what);
}

}  // namespace soak
