// Ships leave every kind of hangar unharmed and can fly back into it, in the real flight.
#include "combat/hulls/Hull.h"
#include "mission/Battlefield.h"
#include "mission/control/Mission.h"
#include "universe/docking/DockingTrigger.h"

namespace game {
namespace {

struct Port {
  eShip hangar;
  int modules;  // beside it, of the kinds whose ids come before its own
  const char* place;
};

class Undocking : public testing::TestWithParam<Port> {};

// The squadron must come out whole without help, and then its leader, set down before the mouth,
// must be taken in again.
TEST_P(Undocking, ASquadronFliesOffUnharmedAndBackIn) {
  const Port port = GetParam();
  Battlefield field(std::vector(3, eShip::P_fighter_A), port.place);
  std::vector<std::pair<eShip, int>> ships = {{port.hangar, 1}};
  // The kinds repeat after eight: of 57 modules the id just below the hangar's comes eight times
  // and the other seven kinds seven times each.
  for (int i = 0; i < port.modules; ++i) ships.emplace_back(eShip(int(port.hangar) - 1 - i % 8), 1);
  field.AddFleet("Port", eNation::concordia, ships);
  // Avoidance is off on the way out, so the launch path itself must be clear of the modules. It is
  // on again for the return.
  MUI_data::Set(int(eCheck::autoAvoidObstacles), false);
  Mission::startFromHangar = true;
  field.Start();

  ASSERT_TRUE(DockingTrigger::instance && PlayerSquadron::GetPlaneBody());
  const engine::Transform& mouth = DockingTrigger::instance->Place();
  // In the mouth's own axes z points out of the hangar, so the ship must start in front of the
  // mouth and not inside the wall.
  const engine::Vec3 start = mouth.PointFromWorld(PlayerSquadron::GetPlaneBody()->Place().Position());
  EXPECT_LT(glm::length(start), 130);
  EXPECT_GT(start.z, 30);
  field.game.StepSeconds(4);
  ASSERT_EQ(PlayerSquadron::GetShipsCount(), 3);
  for (const auto& ship : PlayerSquadron::GetPlanes()) EXPECT_EQ(ship->Object().Get<Hull>()->GetDamage(), 0);
  EXPECT_GT(mouth.PointFromWorld(PlayerSquadron::GetPlaneBody()->Place().Position()).z, 200);

  ASSERT_TRUE(field.game.StepUntil(DockingTrigger::IsDockingAllowed));
  MUI_data::Set(int(eCheck::autoAvoidObstacles), true);
  PlaneBody& ship = *PlayerSquadron::GetPlaneBody();
  ship.Place().SetPosition(mouth.PointToWorld({0, 0, 300}));
  // The mouth looks outwards, so half a turn makes the ship face it.
  ship.SetHeading(mouth.Euler().y + 180);
  EXPECT_TRUE(field.game.StepUntil(Player::IsDockedToBase, 4));
  EXPECT_THAT(field.game.Errors(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(All, Undocking,
                         testing::Values(Port{eShip::station_A_landing_hangar, 57, "P3_o"},
                                         Port{eShip::station_B_landing_hangar, 57, "P3_o"},
                                         Port{eShip::station_G_landing_hangar, 57, "P4_surface"},
                                         Port{eShip::station_G_landing_hangar, 0, "P3_o"},
                                         Port{eShip::carrier, 0, "P3_o"}, Port{eShip::lightCarrier, 0, "P3_o"},
                                         Port{eShip::outpost, 0, "P3_o"}),
                         [](const auto& info) {
                           // Test names must be unique, and the station_G hangar comes twice: the
                           // number of modules, 57 or 0, tells the two apart.
                           return fmt::format("{}_{}", engine::NameOf(info.param.hangar), info.param.modules);
                         });

}  // namespace
}  // namespace game
