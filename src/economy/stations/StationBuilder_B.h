// Builds branching stations: arms of modules round a middle piece, each closed by an end piece.
#pragma once

#include "economy/stations/JointedStationBuilder.h"

namespace game {

class StationBuilder_B : public JointedStationBuilder {
  BEHAVIOUR(StationBuilder_B, JointedStationBuilder)

 public:
  static void AddSector(engine::SceneObject& sector);
  void AddSectorI(engine::SceneObject& t);
  void Build() override;

  void OnCreate() override { BecomeInstance(*this); }
  void OnFrame() override;

  static inline engine::Ref<StationBuilder_B> instance;
  static inline bool rebuild = false;  // a sector has arrived since the last build
  Pieces ends, starts;

 private:
  void CloseJoint(const engine::Transform& joint);
};

}  // namespace game
