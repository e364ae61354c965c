// Builds ground stations: modules round a row of up to three hubs, on the terrain or else on a rock.
#pragma once

#include "economy/stations/JointedStationBuilder.h"

namespace game {

class StationBuilder_G : public JointedStationBuilder {
  BEHAVIOUR(StationBuilder_G, JointedStationBuilder)

 public:
  static bool Exist() { return bool(instance); }
  static void AddSector(engine::SceneObject& sector);
  void AddSectorI(engine::SceneObject& t);
  void Build() override;

  void OnCreate() override { BecomeInstance(*this); }
  void OnFrame() override;

  static inline engine::Ref<StationBuilder_G> instance;
  static inline bool rebuild = false;  // a sector has arrived since the last build
  Pieces hubs;                         // the first of a row, a middle one, the last, one that stands alone

 private:
  engine::Routine AdjustHeight();
  void ClearLand() const;
  void ThrowShadows() const;
  void BuildHubRow();
  void WidenRock();
};

}  // namespace game
