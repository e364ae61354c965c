// A new player who earns credits in one way only, through the real scenes: with a fighter and a transporter of the
// first tier, among the three stations with which the open campaign begins. The test pilot flies the fights. The clock
// counts what the game takes and what a practised player takes for reading and tapping.
#pragma once

#include "economy/trade/eWare.h"
#include "mission/Battlefield.h"
#include "quests/jobs/QuestFactory.h"

namespace game {

class Earner {
 public:
  enum Way { trade, jobs, fights };  // fights: the jobs that are about one

  explicit Earner(int seed);
  void Work(Way way);  // one trip or job, from a hangar to a hangar
  double Seconds() const;

  int done = 0;  // trips that paid
  int shipsLost = 0;

 private:
  void Trade();
  void DoJob(bool isFight);
  IQuestPtr BestOffer(bool isFight);
  void LoadForJob(const IQuest& job);
  // Unit by unit, while `goesOn` says so of the next one, which it gets by its number.
  void Deal(eWare ware, bool buys, const std::function<bool(int unit)>& goesOn);

  void Visit(const std::string& fleetID);  // docks where it can
  void Undock();
  void Jump(const FleetPtr& target);
  void Arrive();
  void Tap(std::string_view control);
  void Read();

  Battlefield field_;
  engine::GameDriver& game_ = field_.game;
  uint32_t firstFrame_ = 0;
  double thinking_ = 0;  // seconds
};

}  // namespace game
