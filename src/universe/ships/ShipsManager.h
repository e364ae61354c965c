// The catalogue of ships: the template behind each id, and what the ranges of ids mean.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "scene/Ref.h"
#include "universe/ships/eShip.h"

namespace engine {
class SceneObject;
}

namespace game {

class ShipPair;

// All state is static, so the process has one catalogue. The lookups by id or name load it
// themselves.
class ShipsManager {
 public:
  // GetGroupBounds uses these as indexes into its table, so the order must match it.
  NAMED_ENUM_IN(ShipsManager, Group, None, SpaceStation, GroundStation, Carrier, Capital, Minor, Num)
  struct GroupKey {
    eShip start;
    // Inclusive in GetGroupBounds; GetGroupData may move it to the first number without a ship.
    eShip end;
  };

  static void Init();
  static void AddPair(ShipPair& sp);
  static engine::SceneObject* GetPrefab(eShip s, bool showError);  // a template: it lives as long as the process
  static eShip GetShipID(std::string_view prefabID);
  static std::string GetShipName(eShip ship);
  static const std::vector<engine::Ref<ShipPair>>& GetPrefabList();
  // Does not load the catalogue, unlike GetPrefabList: empty until something else has.
  static const std::vector<engine::Ref<ShipPair>>& GetPairs() { return pairs; }

  static Group GetGroup(eShip ship);
  static GroupKey GetGroupBounds(Group group);
  static GroupKey GetGroupData(Group group);
  // 612 is P_space_trasporter_C, the highest id of a player's ship; unused numbers in between pass
  // too.
  static bool IsPlayerShip(eShip ship) { return ship >= eShip::P_interceptor_A && int(ship) <= 612; }
  static bool IsPlayerTransporter(eShip ship) { return ship >= eShip::P_trasporter_A && int(ship) <= 612; }
  static bool IsStation(eShip ship) { return int(ship) >= 21 && int(ship) <= 39; }
  static bool UseCount(eShip ship) { return int(ship) >= 460; }
  static bool UseModel(eShip ship) { return int(ship) >= 200 && int(ship) <= 399; }
  static bool HasHangar(eShip ship);

  // The tops of the number ranges, whether a ship has the number or not: 19 has none, 29 is
  // station_A_landing_hangar.
  static int GetLastJumpGateID() { return 19; }
  static int GetLastStation_A_ID() { return 29; }
  static int GetLastStation_B_ID() { return 99; }
  static int GetLastGroundStationID() { return 199; }
  static int GetLastCarrierID() { return 299; }
  static int GetLastBigShipID() { return 399; }
  static eShip GetFuelShipID() { return eShip::fuelShip; }
  static eShip GetTransporterID() { return eShip::transporter; }
  static eShip GetPassengerShipID() { return eShip::passengerShip; }
  static eShip GetCarrierID() { return eShip::lightCarrier; }
  static eShip GetLightMilitaryShipID();
  static int GetBaseClass();
  static eShip GetRandomFighter();  // never the same one twice in a row

 private:
  static inline std::vector<engine::Ref<ShipPair>> pairs;
  // Starts as a real fighter, so the first random pick is never CI_interceptor.
  static inline eShip lastRandomFighter = eShip::CI_interceptor;
};

}  // namespace game
