// An empty scene for tests of weapons and hulls, and the things to put into it.
#pragma once

#include "app/App.h"
#include "app/GameDriver.h"
#include "combat/hulls/EnergyShield.h"
#include "combat/weapons/Missile.h"
#include "combat/weapons/Weapons.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/PlaneBody.h"
#include "physics/SphereCollider.h"
#include "scene/Scenes.h"
#include "scene/Templates.h"
#include "scene/Time.h"
#include "state/GameSaves.h"
#include "universe/ships/ShipsManager.h"

namespace game {

class Arena : public testing::Test {
 protected:
  using SceneObject = engine::SceneObject;
  using Vec3 = engine::Vec3;

  // The campaign is in play before the ship joins the roster, and the scene is registered before
  // it is started. Its one object is the squadron that TakeOver adds to.
  Arena() {
    AddOwnCampaign(kCampaignA, "First");
    Play(kCampaignA);
    Player::AddShip(eShip::P_fighter_A);  // a place in the roster
    engine::Scenes::Register("arena", [] { SceneObject::Create("Squadron").Add<PlayerSquadron>(); });
    game.Start("arena");
  }

  // A ball of radius 5 that does nothing but take hits.
  static Hull& Target(Vec3 at, eParty party = eParty::enemy, eHull type = eHull::smallShip, int hitPoints = 1000) {
    // Stays inactive until party, type and hit points are set, so that the hull starts with these
    // values and not with its defaults.
    SceneObject& object = SceneObject::CreateInactive("Target");
    object.SetLayer(engine::Layers::kHull);
    object.Place().SetPosition(at);
    object.Add<engine::SphereCollider>().SetRadius(5);
    auto& hull = object.Add<Hull>();
    hull.party = party;
    hull.type = type;
    hull.maxHP = hitPoints;
    object.SetActive(true);
    return hull;
  }

  // The heading goes in twice, as the rotation of the copy and as a message to its components; the
  // party goes by message alone.
  static SceneObject& Spawn(eShip id, Vec3 at, eParty party, float heading = 0) {
    SceneObject& ship = SceneObject::CopyAt(*ShipsManager::GetPrefab(id, true), at, engine::FromEuler({0, heading, 0}));
    ship.Send("SetParty", party);
    ship.Send("SetHeading", heading);
    return ship;
  }

  // A ship of the catalogue that stays where it is.
  static SceneObject& Park(eShip id, Vec3 at, eParty party) {
    // With its body switched off the ship does not fly. Its input is set to network control, and a
    // test can write to that input itself, as the balance test does to fire.
    SceneObject& ship = Spawn(id, at, party);
    ship.Get<PlaneBody>()->SetEnabled(false);
    ship.Get<ShipInputInterface>()->controlledBy = ShipInputInterface::eContolledBy::network;
    return ship;
  }

  // Makes a ship the player's own: marks the hull, adds the plane to the squadron and then selects
  // it. The position is put back last, so the ship stays where the test placed it, whatever
  // joining did to it.
  static void TakeOver(SceneObject& ship) {
    const Vec3 at = ship.Place().Position();
    ship.Get<Hull>()->isPlayerShip = true;
    PlayerSquadron::AddPlane(*ship.Get<PlaneBody>());
    PlayerSquadron::SetPlane(*ship.Get<PlaneBody>());
    ship.Place().SetPosition(at);
  }

  // From the origin along z.
  static void Fire(eMissile type, int barrels = 1, SceneObject* shooter = nullptr, SceneObject* target = nullptr) {
    // One offset for each barrel, all zero: three barrels give three offsets at the same point.
    const std::vector<Vec3> offsets(size_t(barrels), Vec3(0));
    Missile::Setup(type, Vec3(0), engine::kNoTurn, Vec3(0), eParty::friend_, shooter, target, &offsets);
  }

  // Compares the type member of each missile found in the scene.
  static int InFlight(eMissile type) {
    return int(std::ranges::count(SceneObject::FindAll<Missile>(), type, &Missile::type));
  }
  // Hit points missing from the full number: 970 left of 1000 gives 30.
  static int Lost(const Hull& hull) { return hull.maxHP - hull.HP; }

  // Built before the constructor's body runs, which already starts a scene with it.
  engine::GameDriver game;
};

}  // namespace game
