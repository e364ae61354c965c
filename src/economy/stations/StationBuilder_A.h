// Builds ring stations: up to eight modules make one ring, more make several above each other round a hub.
#pragma once

#include <vector>

#include "economy/stations/StationBuilder.h"

namespace game {

class StationBuilder_A : public StationBuilder {
  BEHAVIOUR(StationBuilder_A, StationBuilder)

 public:
  static void AddSector(engine::SceneObject& sector);
  void AddSectorI(engine::SceneObject& t);
  void Build() override;

  void OnCreate() override { BecomeInstance(*this); }
  void OnFrame() override;

  static inline engine::Ref<StationBuilder_A> instance;
  static inline bool rebuild = false;  // a sector has arrived since the last build
  float disksSeparation = 150;
  Pieces separator;  // opens a ring that is not full, stands between two sectors, closes a ring that is not full
  Pieces centers;    // of the top disk, of the middle ones; the last is that of the lowest
  Pieces corridors;

 private:
  void BuildStack();
  void BuildDisk(int num, float offsetY, float startAngle);
  void BuildCorridors(int num, float offsetY, float startAngle, int kind);

  std::vector<engine::Ref<engine::SceneObject>> sectors;
  size_t currentSector = 0;
};

}  // namespace game
