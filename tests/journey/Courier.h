// Plays "The Late Post" as a plain player would: goes where something blinks, does what the objectives say, repairs
// between fights, and earns with jobs when the story or the next ship asks for more credits than there are. It buys
// one ship for each tier and a weapon for each hard point, but no upgrades and no skills. All that it decides follows
// from the state of the game, so it can go on from any save.
#pragma once

#include <array>
#include <optional>

#include "journey/Customer.h"

namespace game {

class Courier {
 public:
  static constexpr int kChapters = 6;
  struct Choices {
    bool deltaWatch = true;    // or the syndicate
    bool readsLetter = true;   // or brings it sealed
    bool fetchesPods = false;  // which one may leave alone
    bool isThrifty = false;    // where a chapter is made for two tiers, it flies the lower one
  };
  struct Chapter {
    std::string ship;                        // in its last fight
    int wins = 0, tries = 0, jobs = 0;       // fights of the story; jobs that were done
    double seconds = 0, earningSeconds = 0;  // all of it, and the share that went into jobs
    int credits = 0;                         // at its end
  };

  Courier(engine::GameDriver& game, Choices choices);

  void Start() { traveller_.StartCampaign("The Late Post"); }
  void PlayUntil(const std::function<bool()>& isDone);
  static bool HasObjective(std::string_view words);  // the story asks for something that has them in its text
  Traveller& GetTraveller() { return traveller_; }
  const std::array<Chapter, kChapters>& Chapters() const { return chapters_; }

  std::function<void(const std::string&)> tell = [](const std::string&) {};  // what it does, line by line

 private:
  void Move();
  bool RunErrand();
  void Follow(const std::string& fleetID);
  void Fetch(eWare ware, const std::string& shopID, const std::string& receiverID);
  void BuildHabitat();
  void Earn();
  void Visit(const std::string& stationID);
  void Refit();
  void Count(const Traveller::Battle& battle);
  std::optional<std::string> NextGoal() const;
  Chapter& Present();

  Traveller traveller_;
  Customer customer_{traveller_};
  Choices choices_;
  std::array<Chapter, kChapters> chapters_;
  bool isEarning_ = false;
};

}  // namespace game
