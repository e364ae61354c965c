// A station and a carrier at one place, in the real flight.
#include "OwnProcess.h"
#include "combat/squadrons/Squadron.h"
#include "mission/Battlefield.h"
#include "mission/control/Mission.h"
#include "mission/control/MissionGenerator.h"
#include "universe/docking/DockingPermission.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/fleets/FleetID.h"

namespace game {
namespace {

// Puts ports into a real flight and checks where they stand and which of them offers the player to
// dock. Most tests use a station and a carrier together, then lose one, close one or let the
// player start from one, and compare the port offered by name. Each case runs in a process of its
// own, since tasks, fleets and the player are static state that would carry over to the next.
constexpr const char *kStation = "Station", *kCarrier = "Carrier";

// No zone gives an empty name, which equals neither port and so fails a comparison instead of
// crashing.
std::string PortOf(const DockingTrigger* zone) {
  return zone ? FleetID::GetFleetID(zone->Object()) : "";
}

// Adds both fleets when constructed but does not start. A test can so close a port or set the
// player's last one before it calls Start.
class Hangars : public Battlefield {
 public:
  Hangars() {
    AddFleet(kStation, eNation::concordia, {{eShip::station_A_landing_hangar, 1}});
    AddFleet(kCarrier, eNation::concordia, {{eShip::carrier, 1}});
  }
  // The port that the button "Dock" leads to, "" without that button.
  std::string WaitForDock() {
    // May return at once if docking is already allowed, so after a change the game has to be
    // stepped before asking again.
    return game.StepUntil(DockingTrigger::IsDockingAllowed, 14) ? PortOf(DockingTrigger::instance.Get()) : "";
  }
};

TEST(Hangars, OfACarrierAndAnythingElseStandApart) {
  for (const eShip other : {eShip::station_A_landing_hangar, eShip::outpost, eShip::depot})
    InOwnProcess([other] {
      Battlefield place;
      place.AddFleet(kCarrier, eNation::concordia, {{eShip::carrier, 1}});
      place.AddFleet("Other", eNation::concordia, {{other, 1}});
      place.Start();
      const std::vector<Task>& tasks = MissionGenerator::tasks;
      // The distance is the same both ways, so it does not matter which of the two tasks is the
      // carrier.
      const auto at = [&tasks](size_t ship) { return tasks[ship].squadron->planes[0]->Place().Position(); };
      EXPECT_GT(glm::distance(at(0), at(1)), 500) << engine::NameOf(other);
    });
}

TEST(Hangars, StandInForOneThatIsLost) {
  for (const char* lost : {kStation, kCarrier})
    InOwnProcess([lost] {
      Hangars place;
      place.Start();
      // Only the waiting counts here, not the answer: the port is lost after docking has been
      // possible, whichever of the two was offered.
      place.WaitForDock();
      place.game.StepSeconds(2);
      FleetManager::GetFleetByID(lost)->DestroyShips();
      place.game.StepSeconds(1);
      EXPECT_EQ(place.WaitForDock(), lost == kStation ? kCarrier : kStation);
    });
}

TEST(Hangars, ThatAreClosedAreNotDockedAt) {
  for (const char* closed : {kStation, kCarrier})
    InOwnProcess([closed] {
      Hangars place;
      // What is added here is a port that is closed: the test expects the other one to be offered.
      DockingPermission::Add(closed);
      place.Start();
      EXPECT_EQ(place.WaitForDock(), closed == kStation ? kCarrier : kStation);
    });
}

TEST(Hangars, AreLeftByTheOneThatThePlayerWasIn) {
  for (const char* port : {kStation, kCarrier})
    InOwnProcess([port] {
      Hangars place;
      Player::DockToFleetID(port);
      // Docking and leaving again before the start makes this port the one the player comes from.
      Player::Undock();
      Mission::startFromHangar = true;
      place.Start();
      for (const DockingTrigger* zone : SceneObject::FindAll<DockingTrigger>())
        EXPECT_EQ(glm::distance(zone->Place().Position(), PlayerSquadron::Pos()) < 150, PortOf(zone) == port);
      EXPECT_EQ(place.WaitForDock(), port);
    });
}

}  // namespace
}  // namespace game
