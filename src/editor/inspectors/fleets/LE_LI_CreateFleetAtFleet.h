// The panel of a new fleet that appears where another fleet or a station is.
#pragma once

#include "editor/inspectors/fleets/LE_LI_Fleet.h"

namespace game {

class LE_LI_CreateFleetAtFleet : public LE_LI_Fleet {
  BEHAVIOUR(LE_LI_CreateFleetAtFleet, LE_LI_Fleet)

 public:
  const LogicKind* InspectingType() const override;
  void ChangeLocation() override;

 private:
  std::string GetLocationName() const override;
  void SetUnit(const std::string& id);
};

}  // namespace game
