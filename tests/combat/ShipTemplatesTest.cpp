// Every small ship of the catalogue is ready for a fight.
#include "combat/Arena.h"
#include "combat/targeting/AIPilot.h"
#include "flight/ship/PlaneDestroyed.h"
#include "graphics/MeshRenderer.h"
#include "scenery/models/ModelMaterials.h"
#include "state/nations/eNation.h"

namespace game {
namespace {

using SmallShips = Arena;

TEST_F(SmallShips, FireEveryWeaponAndLeaveAWreckInTheirPaint) {
  for (const eShip id : engine::ValuesOf<eShip>()) {
    // Skips the ids before the first small ship, and num, which is the end marker of the enum and
    // no ship.
    if (id == eShip::num || id < eShip::P_interceptor_A) continue;
    SCOPED_TRACE(engine::NameOf(id));
    game.Start("arena");
    SceneObject& ship = Spawn(id, {0, 500, 0}, eParty::enemy);
    ship.Send("SetNationColor", eNation::red);
    ship.Get<Weapons>()->LoadHardPointsFromString("3@0@1@2@");
    EXPECT_TRUE(ship.Get<AIPilot>() && ship.Child("_HiRes") && ship.Child("_LowRes") && ship.Get<PlaneBody>()->smoke);
    game.Step(2);
    // The ship stays at its place while its cannons are tried one after another.
    ship.Get<PlaneBody>()->SetEnabled(false);

    for (const auto& cannon : ship.Get<Weapons>()->GetCannonsList()) {
      EXPECT_GT(cannon->GetBarrelsCount(), 0);
      // Clears the wait between shots, so each cannon can fire at once. One call must add exactly
      // one missile of its type, however many barrels the cannon has.
      cannon->nextShootTime = 0;
      const int before = InFlight(cannon->missileType);
      cannon->Shoot({0, 500, 1000});
      EXPECT_EQ(InFlight(cannon->missileType), before + 1);
    }

    ship.Get<Hull>()->Kill();
    const auto* wreck = SceneObject::FindFirst<PlaneDestroyed>();
    // Ends the test here if there is no wreck, because the next lines read from it.
    ASSERT_TRUE(wreck);
    EXPECT_EQ(ModelMaterials::Get().InPaintOf("red", wreck->Object().GetBelow<engine::MeshRenderer>()->GetMaterial()),
              nullptr);
    for (Missile* missile : SceneObject::FindAll<Missile>()) missile->Hide();
  }
  // Checked after the loop, so an error from any ship's round fails the test.
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace game
