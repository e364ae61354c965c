// The end of the flown ship, as its player sees it.
#include "combat/hulls/EnergyShieldGenerator.h"
#include "combat/hulls/Hull.h"
#include "combat/weapons/Missile.h"
#include "core/services/Trl.h"
#include "flight/hud/UI_Mission_Item.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "graphics/Renderer.h"
#include "input/InputFeed.h"
#include "mission/Battlefield.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Fade.h"
#include "mission/effects/FX_Effect.h"
#include "physics/BoxCollider.h"
#include "scene/Templates.h"
#include "scene/Time.h"
#include "universe/ships/ShipsManager.h"
#include "universe/travel/PassageTemplates.h"

namespace game {
namespace {

// Destroys the flown ship in five ways and checks what its player sees: the blast in the picture,
// the bars at their last state, and a fitting hint on the dark screen before the next try. Each
// way is a function that acts on the ship and is passed in through End. The Bump tests use the
// same wall, but leave the ship enough strength to survive, and watch the camera.
void PutAWallBefore(const PlaneBody& ship) {
  SceneObject& wall = SceneObject::Create("Wall");
  wall.SetLayer(engine::Layers::kGround);
  wall.Place().SetPosition(ship.Place().Position() + ship.Place().Forward() * 8.0f);
  wall.Add<BoxCollider>().SetSize({300, 300, 4});
}

void HitAWall(PlaneBody& ship) {
  PutAWallBefore(ship);
  // With a single point left, the collision is sure to be the end and not just a bump.
  ship.hull->SetHP(1);
}

void BeShot(PlaneBody& ship, eMissile type, eShip by) {
  // The shooter hangs 3000 up and takes no part; it is there to be named as the source. The same
  // bolt from a fighter or a frigate has to lead to different hints.
  SceneObject& enemy = SceneObject::CopyAt(*ShipsManager::GetPrefab(by, true), {0, 3000, 0}, engine::kNoTurn);
  // Static, because the missile is given its address and may still be flying when this function
  // has returned.
  static const std::vector<Vec3> oneBullet = {Vec3(0)};
  // The shield goes first, or it would take the hit that the last point of the hull is meant to
  // take.
  ship.Object().Get<EnergyShieldGenerator>()->Hit(10'000);
  ship.hull->SetHP(1);
  Missile::Setup(type, ship.Place().Position() + Vec3(0, 0, 60), engine::FromEuler({0, 180, 0}), Vec3(0), eParty::enemy,
                 &enemy, &ship.Object(), &oneBullet);
}

// One that nobody knows, with more damage than it forgives.
void EnterAWormhole(PlaneBody& ship) {
  const WormholePtr way = SpaceMap::GetWormholeBetween("S0", "S1");
  // A wormhole has two ends, and either may lie in S0. If system A is S0 its location A is used,
  // otherwise location B.
  const std::string& end = way->system_A_ID == "S0" ? way->location_A_ID : way->location_B_ID;
  Player::spacePosition = SpaceMap::GetStarSystem("S0")->GetLocation(end)->position;
  // Multiplied before divided, as 48 / 100 alone is 0 in whole numbers. A hull of 200 gets 96.
  ship.hull->SetHP(ship.hull->maxHP * 48 / 100);
  SceneObject::CopyAt(*engine::Templates::Find(PassageTemplates::kWormhole), ship.Place().Position(), engine::kNoTurn);
}

// The name becomes part of the test's name, so it must be unique and made of letters, digits or
// underscores. The hint is the middle of a text key, and the function can be a lambda only if it
// captures nothing.
struct End {
  const char* name;
  void (*happen)(PlaneBody&);
  const char* hint;
};

class Loss : public testing::TestWithParam<End> {};

TEST_P(Loss, IsSeenToTheEndAndFollowedByAHintAgainstIt) {
  Battlefield field({eShip::P_interceptor_A});
  engine::GameDriver& game = field.game;
  field.Start();
  game.StepSeconds(5);
  // The reference turns empty when the ship is destroyed, and that is how the end is noticed
  // below.
  const Ref<PlaneBody> ship = PlayerSquadron::GetPlaneBody();
  // Kept now, because the ship can no longer be asked once it is gone.
  const eFX blast = ship->explHit;
  GetParam().happen(*ship);
  ASSERT_TRUE(game.StepUntil([&] { return !ship; }, 2));

  PlaneSteering::instance->ssi->openList = true;
  game.StepSeconds(0.6);
  EXPECT_FALSE(PlaneSteering::instance->shipList->IsActive()) << "no other ship is taken over";
  for (const UI_Mission_Item* item : SceneObject::FindAll<UI_Mission_Item>()) {
    // An item without a renderer counts as 0. On the hull's bar 1 means that everything is lost,
    // while the shield's bar must show 0.
    const float shown = item->renderer ? item->renderer->GetMaterial()->GetFloat("_progress") : 0;
    if (item->type == eUIMissionItem::HP_bar || item->type == eUIMissionItem::tempBoost) {
      EXPECT_TRUE(item->Object().IsActiveInHierarchy() && shown == 1) << "all of it is lost";
    } else if (item->type == eUIMissionItem::shield_bar) {
      EXPECT_EQ(shown, 0);
    }
  }
  // Looks three times, 0.4 seconds apart, so the camera has to stay on the blast and not merely
  // pass it.
  for (int i = 0; i < 3; ++i, game.StepSeconds(0.4)) {
    const engine::Transform& eye = PlaneCamera::t->Place();
    float best = -1;
    for (const FX_Effect* effect : SceneObject::FindAll<FX_Effect>())
      if (effect->type == blast)
        best = std::max(best, glm::dot(engine::Normalized(effect->Place().Position() - eye.Position()), eye.Forward()));
    EXPECT_GT(best, 0.98f) << i;
  }

  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("Try again"); }, 4));
  game.Tap("Try again");
  game.StepSeconds(0.1);
  // For the wall this gives tHintLost_Wall, and the text may be any of its three variants.
  const std::string hint = std::string("tHintLost_") + GetParam().hint;
  EXPECT_THAT(Fade::text, testing::AnyOf(Trl::Get(hint + "_1"), Trl::Get(hint + "_2"), Trl::Get(hint + "_3")));

  // Turns empty when the lost mission is gone, which shows whether the hint is still being held or
  // the next try has begun.
  const Ref<Mission> lost = Mission::instance;
  game.StepSeconds(4);
  EXPECT_EQ(Fade::GetVal(), 1);
  EXPECT_TRUE(lost) << "it takes longer to read";
  EXPECT_EQ(engine::Time::Scale(), 0) << "the lost fight is not heard";
  // A touch anywhere cuts the reading short: the old mission goes, and a new one runs at normal
  // speed.
  engine::InputFeed::FingerDown(1, {100, 100});
  game.Step(3);
  EXPECT_FALSE(lost) << "but not for those who know it";
  EXPECT_TRUE(Mission::instance && engine::Time::Scale() == 1);
}

void FlyIntoAWall(Battlefield& field) {
  field.Start();
  field.game.StepSeconds(5);
  const PlaneBody& ship = *PlayerSquadron::GetPlaneBody();
  const int whole = ship.hull->GetHP();
  PutAWallBefore(ship);
  // Returns as soon as the hull has lost something, so the tests start watching right at the bump.
  ASSERT_TRUE(field.game.StepUntil([&] { return ship.hull->GetHP() < whole; }, 2));
}

TEST(Bump, ThrowsTheShipRoundInTheMiddleOfThePicture) {
  Battlefield field({eShip::P_interceptor_A});
  FlyIntoAWall(field);
  const PlaneBody& ship = *PlayerSquadron::GetPlaneBody();
  // Checks every one of 90 frames, since the ship must not leave the picture even for a moment
  // while it is thrown about.
  for (int i = 0; i < 90; ++i, field.game.Step())
    ASSERT_LT(PlaneCamera::FOVToShow(ship.Place().Position()), PlaneCamera::currentFOV) << i;
}

TEST(Bump, DoesNotHoldTheCameraOnceAnotherShipIsTakenOver) {
  Battlefield field({eShip::P_interceptor_A, eShip::P_fighter_A});
  FlyIntoAWall(field);
  field.game.Step(3);
  PlaneBody& other = *PlayerSquadron::GetNextShip();
  // Far from the wall, so a camera still held by the bump would be thousands away from the new
  // ship and fail the limit of 100.
  other.Place().SetPosition({0, 500, 3000});
  PlayerSquadron::SetPlane(other);
  field.game.Step(3);
  EXPECT_LT(glm::distance(PlaneCamera::t->Place().Position(), PlayerSquadron::Pos()), 100);
}

// The last function names each case after its End, so a failure tells the way of the loss and not
// just a number.
INSTANTIATE_TEST_SUITE_P(
    All, Loss,
    testing::Values(
        End{"wall", HitAWall, "Wall"},
        End{"bolts", [](PlaneBody& ship) { BeShot(ship, eMissile::redPlasma, eShip::CI_fighter); }, "Fighters"},
        End{"rocket", [](PlaneBody& ship) { BeShot(ship, eMissile::AI_rocket, eShip::CI_fighter); }, "Rockets"},
        End{"turrets", [](PlaneBody& ship) { BeShot(ship, eMissile::redPlasma, eShip::frigate); }, "BigShip"},
        End{"wormhole", EnterAWormhole, "Wormhole"}),
    [](const auto& info) { return std::string(info.param.name); });

}  // namespace
}  // namespace game
