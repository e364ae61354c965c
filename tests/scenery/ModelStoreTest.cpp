/*
 * Follows models from the store to the scene: how they are found and shared, what their anchors
 * say, how objects are made of them with fixed or turning turrets, and which materials a nation
 * gives them. Store, catalogue and materials are each reached through one Get, so the tests work
 * with the project's own models and share what is already loaded.
 */
#include <gtest/gtest.h>

#include "base/Log.h"
#include "graphics/MeshRenderer.h"
#include "scenery/models/ModelCatalogue.h"
#include "scenery/models/ModelMaterials.h"
#include "scenery/models/ModelObject.h"
#include "scenery/models/ModelStore.h"
#include "scenery/models/NationLooks.h"
#include "universe/ships/eShip.h"

namespace game {
namespace {

using engine::Vec3;

TEST(ModelStore, ModelsAreSharedAndKnowBothSides) {
  ModelStore& store = ModelStore::Get();
  const Model* ship = store.Find("interceptor");
  ASSERT_TRUE(ship);
  // The same address, not just an equal model: a second search must not build it again.
  EXPECT_EQ(ship, store.Find("interceptor"));
  EXPECT_EQ(3u, ship->anchors.engines.size());
  EXPECT_EQ(2u, ship->anchors.guns.size());
  EXPECT_EQ(ship->anchors.guns[0].x, -ship->anchors.guns[1].x);
  ASSERT_EQ(2u, ship->anchors.lamps.size());
  // Lamps left of the middle are painted r, the others n.
  for (const auto& lamp : ship->anchors.lamps) EXPECT_EQ(lamp.paint, lamp.at.x < 0 ? 'r' : 'n');

  EXPECT_FALSE(store.Find("no such ship"));
  EXPECT_TRUE(engine::Log::Contains("there is no model \"no such ship\""));
}

TEST(ModelStore, AnAssemblyHasTheAnchorsOfItsSections) {
  const Model* ship = ModelStore::Get().Find("capital");
  ASSERT_TRUE(ship);
  EXPECT_EQ(4u, ship->anchors.engines.size());
  // The back section stands first: 422 long with its engines, sections of 112 + 76 + 76 + 140.
  EXPECT_EQ(Vec3(24, 0, -202 - 10), ship->anchors.engines[0].at);
  // Guns below -2 hang under the hull, so their turn must point their own up direction downward.
  // The others must stay upright.
  for (const ModelPlace& gun : ship->anchors.slots.at("small")) {
    EXPECT_EQ(gun.at.y < -2, (engine::FromEuler(gun.turn) * engine::kUp).y < 0) << gun.at.x << " " << gun.at.y;
  }
}

// Triangles of the objects below that show something.
size_t TrianglesOf(const engine::SceneObject& object) {
  size_t count = 0;
  for (const auto* renderer : object.GetAllBelow<engine::MeshRenderer>()) {
    // Lamps are left out, so that the count compares the hull and turrets of the fixed and the
    // turning form.
    if (renderer->Object().GetName() != "Lamps") count += renderer->mesh->submeshes[0].size() / 3;
  }
  return count;
}

TEST(ModelObject, TurretsTurnOnTheirPlaces) {
  const engine::SceneObject& still = CreateModel("bastion", "player");
  engine::SceneObject& ship = CreateModel("bastion", "player", nullptr, Turrets::turning);
  // Turning turrets are taken out of the body and become objects of their own. Equal sums show
  // that no piece is lost or there twice.
  EXPECT_EQ(TrianglesOf(still), TrianglesOf(ship));
  ASSERT_TRUE(ship.Descendant("Turret/Barrel"));
  EXPECT_EQ(1 + 4, ship.ChildCount());  // lamps and turrets
  EXPECT_TRUE(still.Child("Lamps"));
  EXPECT_FALSE(still.Child("Turret"));

  // The tail turret of the bomber looks back; the four guns of a capital ship's side hang upside down below.
  const engine::SceneObject& bomber = CreateModel("bomber", "player", nullptr, Turrets::turning);
  EXPECT_LT(bomber.Child("Turret")->Place().Forward().z, -0.99f);
  const engine::SceneObject& capital = CreateModel("capital", "player", nullptr, Turrets::turning);
  for (const engine::SceneObject* child : capital.Children()) {
    if (child->GetName() != "Turret") continue;
    EXPECT_EQ(child->Place().Position().y < -2, child->Place().Up().y < 0);
  }
  EXPECT_EQ(TrianglesOf(CreateModel("capital", "player")), TrianglesOf(capital));
}

TEST(ModelCatalogue, EveryIdHasItsModelAndPieces) {
  const ModelCatalogue& catalogue = ModelCatalogue::Get();
  // One value of eShip has no entry, hence one less.
  EXPECT_EQ(engine::ValuesOf<eShip>().size() - 1, catalogue.Entries().size());
  EXPECT_EQ("interceptor", catalogue.Find(460)->model);
  EXPECT_FALSE(catalogue.Find(2));
  EXPECT_EQ(2u, catalogue.Find(501)->turrets.size());
  EXPECT_TRUE(catalogue.Find(501)->turrets[1].mirrored);
  EXPECT_EQ(3u, catalogue.Library(302)->groups.at("_Top_B").size());
  EXPECT_EQ("b_start", catalogue.StationPieces(30, "starts").at(0));
  // A station without such pieces gives an empty list and not a fault.
  EXPECT_TRUE(catalogue.StationPieces(31, "starts").empty());
  EXPECT_EQ("turret_big", catalogue.Elements("cannon_big").at(0));
}

TEST(ModelMaterials, ANationPaintsItsShips) {
  const Model* fighter = ModelStore::Get().Find("fighter");
  const auto materials = ModelMaterials::Get().For(*fighter, "red");
  ASSERT_EQ(fighter->mesh->submeshes.size(), materials.size());
  // The lists hold pointers, so being equal means that the second call returned the same materials
  // and made no new ones.
  EXPECT_EQ(materials, ModelMaterials::Get().For(*fighter, "red"));
  // The alpha of the colour carries the finish of the paint and not how transparent it is.
  EXPECT_EQ(engine::Color::Hex(0xB2200F).WithAlpha(kSatin), materials[0]->GetColor("_Color1"));
  EXPECT_NE(materials[0], ModelMaterials::Get().For(*fighter, "green")[0]);
  // The thorn keeps its alien shader even when a nation is asked for.
  EXPECT_EQ("alien", ModelMaterials::Get().For(*ModelStore::Get().Find("thorn"), "red")[0]->GetShader()->GetName());
  // The cross of the pirates: filled at its centre, empty above it.
  const auto emblem = ModelMaterials::Get().Emblem("pirates");
  EXPECT_EQ(1, emblem->GetPixel(32, 32).a);
  EXPECT_EQ(0, emblem->GetPixel(32, 60).a);
}

}  // namespace
}  // namespace game
