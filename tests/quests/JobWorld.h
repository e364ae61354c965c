// A star system with three stations and enemies, in which a test takes jobs and travels through the real scenes.
//
//   JobWorld world;
//   world.Dock("Home");
//   world.Take(QType::rescue);
//   world.JumpToObjective();
//   world.DestroyEnemies();
#pragma once

#include "economy/trade/eWare.h"
#include "mission/Battlefield.h"
#include "quests/jobs/Quest.h"

namespace game {

using QType = QuestFactory::QType;

class JobWorld {
 public:
  // Fills the campaign that is being played; for tests that have their own GameDriver.
  static void Furnish(const std::vector<eShip>& ships);

  explicit JobWorld(const std::vector<eShip>& ships = {eShip::P_fighter_A, eShip::P_trasporter_A});

  // Each of these saves, loads a scene, and waits until the job was asked in it. Nothing is tapped away.
  void Dock(const std::string& stationID);  // from anywhere, in no time
  void Undock();
  void Jump(const std::string& fleetID, int hours = 1);
  void JumpToObjective(int hours = 1);  // along the job's path on the map
  void Restart();                       // from what was saved

  // An offer of that kind whose record contains the text, accepted.
  IQuestPtr Take(QType type, const std::string& recordPart = "");
  void DestroyEnemies();  // wave after wave
  void Wait();            // until the job was asked again
  std::string Read();     // the open dialogue's pages up to its end or its question, which stays open
  static void Load(eWare ware, int amount);
  static std::vector<std::string> JobFleets();  // all but the stations

  engine::GameDriver game;

 private:
  void Arrive();
};

}  // namespace game
