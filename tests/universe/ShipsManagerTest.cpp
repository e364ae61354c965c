/*
 * Checks the catalogue of ships: that each id leads to a complete prefab and back, that ranges of
 * numbers sort ids into groups, and that random fighters vary. Prefabs are looked up by id and
 * their names turned back into ids, so the enum, the prefabs, the models and the translated names
 * have to agree. The log is part of the result, as missing ships are reported there.
 */
#include "base/Log.h"
#include "base/Random.h"
#include "combat/hulls/Hull.h"
#include "combat/weapons/Weapons.h"
#include "core/services/Trl.h"
#include "flight/ship/PlaneBody.h"
#include "scene/SceneObject.h"
#include "scenery/models/ModelStore.h"
#include "universe/ships/FuelTank.h"
#include "universe/ships/ShipModel.h"
#include "universe/ships/ShipShopParams.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

TEST(ShipsManager, EveryShipHasItsModelAndValues) {
  for (const eShip ship : engine::ValuesOf<eShip>()) {
    if (ship == eShip::num) continue;
    SCOPED_TRACE(engine::NameOf(ship));
    const engine::SceneObject* prefab = ShipsManager::GetPrefab(ship, true);
    ASSERT_NE(prefab, nullptr);
    EXPECT_EQ(ShipsManager::GetShipID(prefab->GetName()), ship);
    // Builders need a prefab and a matching name but no model, hull or translation, so the rest is
    // skipped for them.
    if (engine::NameOf(ship).ends_with("_builder")) continue;  // these only hold stations together
    const ShipModel* model = prefab->GetBelow<ShipModel>(engine::Search::all);
    ASSERT_NE(model, nullptr);
    EXPECT_NE(ModelStore::Get().Recipes().Find(model->model), nullptr);
    EXPECT_EQ(prefab->Child("Dock") != nullptr, ShipsManager::HasHangar(ship));
    ASSERT_NE(prefab->Get<Hull>(), nullptr);
    EXPECT_GT(prefab->Get<Hull>()->maxHP, 0);
    EXPECT_TRUE(Trl::Has(prefab->Get<PlaneBody>()->myName)) << "has no name";
    // The two enums share their numbers: a ship is the player's exactly when ePlayerShip has a
    // value with the same number.
    EXPECT_EQ(engine::EnumByNumber<ePlayerShip>(int(ship)).has_value(), ShipsManager::IsPlayerShip(ship));
    if (!ShipsManager::IsPlayerShip(ship)) continue;
    EXPECT_NE(prefab->Get<FuelTank>(), nullptr);
    EXPECT_NE(prefab->Get<ShipShopParams>(), nullptr);
    EXPECT_NE(prefab->Get<Weapons>(), nullptr);
  }
  // GetPrefab was told to report what it can't find, so an empty log confirms the whole walk.
  EXPECT_EQ(engine::Log::Lines().size(), 0u);
}

TEST(ShipsManager, UnknownShipsAreTold) {
  // The second argument decides whether a missing ship is logged; the answer is null either way.
  EXPECT_EQ(ShipsManager::GetPrefab(eShip(2), false), nullptr);
  EXPECT_TRUE(engine::Log::Lines().empty());
  EXPECT_EQ(ShipsManager::GetPrefab(eShip(2), true), nullptr);
  EXPECT_TRUE(engine::Log::Contains("Ship not fund in ship manager: 2"));
  // An unknown name gives an ordinary ship id and no error value, so a caller can't tell the two
  // apart.
  EXPECT_EQ(ShipsManager::GetShipID("Rowing boat"), eShip::P_interceptor_A);
}

TEST(ShipsManager, RangesOfIdsSayWhatAShipIs) {
  using Group = ShipsManager::Group;
  struct Case {
    Group group;
    int start, end;
  };
  for (const Case& c : {Case{Group::None, 0, 0},
                        {Group::SpaceStation, 20, 40},
                        {Group::GroundStation, 100, 112},
                        {Group::Carrier, 200, 202},
                        {Group::Capital, 300, 306},
                        {Group::Minor, 400, 400}}) {
    const ShipsManager::GroupKey key = ShipsManager::GetGroupData(c.group);
    EXPECT_EQ(int(key.start), c.start);
    EXPECT_EQ(int(key.end), c.end) << engine::NameOf(c.group);
  }
  // Groups go by number and not by name, hence an outpost among the carriers and a depot among the
  // capital ships. The same holds for the two builders below, of which only one counts as a
  // station.
  EXPECT_EQ(ShipsManager::GetGroup(eShip::outpost), Group::Carrier);
  EXPECT_EQ(ShipsManager::GetGroup(eShip::depot), Group::Capital);
  EXPECT_FALSE(ShipsManager::IsStation(eShip::station_A_builder));
  EXPECT_TRUE(ShipsManager::IsStation(eShip::station_B_builder));
}

TEST(ShipsManager, RandomFightersNeverComeTwiceInARow) {
  // The class, then the kind, of each.
  engine::Random::Script({0, 1, 0, 1, 0, 4, 0, 4});
  std::vector<int> ids;
  for (int i = 0; i < 4; ++i) ids.push_back(int(ShipsManager::GetRandomFighter()));
  EXPECT_EQ(ids, (std::vector{731, 732, 734, 732}));
}

}  // namespace
}  // namespace game
