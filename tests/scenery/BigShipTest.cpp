// Big ships are put together from their sections, and break in two.
#include <set>

#include "Yard.h"
#include "base/Random.h"
#include "combat/hulls/HullManager.h"
#include "combat/squadrons/BigShipWreck.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/DrawList.h"
#include "graphics/MeshRenderer.h"
#include "graphics/RenderFrame.h"
#include "mission/effects/FX_Effect.h"
#include "scenery/ships/Armament.h"
#include "scenery/ships/BigShipBuilder.h"
#include "scenery/ships/CreateBigShip.h"
#include "scenery/ships/DestroyBigShip.h"
#include "scenery/ships/GlowingWall.h"
#include "scenery/ships/spare/CorvetteBuilder.h"

namespace game {
namespace {

using engine::Random;
using engine::SceneObject;
using engine::Vec3;
using testing::ElementsAre;
using testing::IsEmpty;
using BuiltShips = Yard;

// Goes through the whole enum and asks ShipsManager, so a big ship added later is tested without a
// change here.
std::vector<eShip> AllBigShips() {
  std::vector<eShip> ships;
  for (const eShip ship : engine::ValuesOf<eShip>())
    if (ShipsManager::UseModel(ship)) ships.push_back(ship);
  return ships;
}

// The children by name and depth.
std::vector<std::string> Layout(const SceneObject& parent) {
  std::vector<std::string> layout;
  // Only the local z is written, rounded to a whole number, so tiny errors from joining do not
  // matter but the order of the children does.
  for (const SceneObject* child : parent.Children())
    layout.push_back(fmt::format("{} {}", child->GetName(), std::lround(child->Place().LocalPosition().z)));
  return layout;
}

// Names come in the order of the search and repeat for equal parts. That lets a test compare two
// ships part by part or count one kind of part.
std::vector<std::string> AllParts(const SceneObject& ship) {
  std::vector<std::string> parts;
  for (const auto* part : ship.GetAllBelow<engine::MeshRenderer>()) parts.push_back(part->Object().GetName());
  return parts;
}

// Returns the new part, so that calls can be nested: the inner call makes the group and the outer
// one puts a section into it.
SceneObject& AddPart(SceneObject& parent, std::string_view name, Vec3 at = Vec3(0)) {
  SceneObject& part = SceneObject::Create(name, &parent);
  part.Place().SetLocalPosition(at);
  return part;
}

// A back 40 long, middles 20 long whose origin is their middle, and a front.
BigShipBuilder& SmallLibrary() {
  SceneObject& library = SceneObject::CreateInactive("Library");
  SceneObject& back = AddPart(AddPart(library, "_Back"), "back");
  AddPart(back, "_Slot_Front", {0, 0, 40});
  // The library has no _Top_B group, so this slot stays empty and takes no draw. _Slot_Side_A is
  // served by the _Side_A group below.
  AddPart(back, "_Slot_Top_B");
  AddPart(back, "_Slot_Side_A", {5, 0, 7});
  SceneObject& mids = AddPart(library, "_Mid");
  for (const char* name : {"unused", "thin", "thick"}) {
    SceneObject& mid = AddPart(mids, name);
    AddPart(mid, "_Slot_Back", {0, 0, -10});
    AddPart(mid, "_Slot_Front", {0, 0, 10});
  }
  // An inactive section is not on offer. Draw 0 therefore means thin and draw 1 thick, although
  // unused is the first child.
  mids.Child("unused")->SetActive(false);
  AddPart(AddPart(AddPart(library, "_Front"), "front"), "_Slot_Back");
  AddPart(AddPart(library, "_Side_A"), "plate");
  return library.Add<BigShipBuilder>();
}

TEST_F(BuiltShips, JoinTheirSectionsInTheOrderOfTheDraws) {
  SceneObject& ship = SceneObject::CreateInactive("Ship");
  // The ship is moved and turned, so the layout below comes out right only if the hull is built in
  // the ship's own space.
  ship.Place().SetPlace({100, 20, 0}, engine::FromEuler({0, 70, 0}));
  auto& create = ship.Add<CreateBigShip>();
  create.creator = SmallLibrary().Object();
  create.length = 1;
  create.lengthMax = 3;
  Random::Script({2, 0, 0, 1, 0, 0, 9});  // count, back, its plate (nothing for the top), two middles, front
  // The ship was created inactive so that the library, the lengths and the script are all in place
  // before it builds itself here.
  ship.SetActive(true);
  // Six draws are used and the 9 is left. One draw more or less in the builder would change how
  // every scripted ship looks.
  EXPECT_EQ(Random::ScriptedLeft(), 1);

  const SceneObject& hull = *ship.Child("_ShipHull");
  // The back is 40 long and the two middles 20 each, 80 in all, and the hull is centred, so the
  // back starts at -40. Its front slot is then at 0, thick has its back slot at -10 and stands at
  // 10, thin follows at 30, and the front joins at 40.
  EXPECT_THAT(Layout(hull), ElementsAre("back -40", "thick 10", "thin 30", "front 40"));
  // The plates come after the back's own slots. One slot gives two of them: one at x = 5 and its
  // mirror image at -5, made by a scale of -1 in x.
  const auto plates = hull.Child(0)->Children().last(2);
  EXPECT_NEAR(plates[0]->Place().LocalPosition().x, 5, 1e-3);
  EXPECT_NEAR(plates[1]->Place().LocalPosition().x, -5, 1e-3);
  EXPECT_EQ(plates[1]->Place().LocalScale(), Vec3(-1, 1, 1));
}

TEST_F(BuiltShips, StopWhereASlotIsMissingAndReplaceTheLastHull) {
  BigShipBuilder& builder = SmallLibrary();
  builder.midSections = 0;
  builder.Build(nullptr, "_Front", "_Mid", "_Back");
  const engine::Ref<SceneObject> first = builder.body;
  // Without middles the length is the back's 40, so the two ends stand at -20 and 20.
  EXPECT_THAT(Layout(*first), ElementsAre("back -20", "front 20"));

  // The name is changed in the library, so the next Build copies a front without a back slot.
  builder.Object().FindBelow("front")->Child(0)->SetName("lost");
  builder.Build(nullptr, "_Front", "_Mid", "_Back");
  EXPECT_FALSE(first);
  // The front still stands at the back's slot, 40 ahead, but the hull is no longer centred: the
  // back stays at 0 and not at -20.
  EXPECT_THAT(Layout(*builder.body), ElementsAre("back 0", "front 40"));
  // With no group for the back nothing can be joined, yet there is still a body, and it is empty.
  builder.Build(nullptr, "_Front", "_Mid", "_Nothing");
  EXPECT_EQ(builder.body->ChildCount(), 0);
}

// Here the groups are the sections themselves, and the back is the body, which is why its own slot
// leads the list. Each next section has its origin at the front slot of the one before: 30, then
// 30 + 20 = 50, then 70.
TEST_F(BuiltShips, CorvettesHangOnTheirBackSection) {
  SceneObject& library = SceneObject::Create("Library");
  AddPart(AddPart(library, "_Back"), "_Slot_Front", {0, 0, 30});
  AddPart(AddPart(library, "_Mid"), "_Slot_Front", {0, 0, 20});
  AddPart(library, "_Front");
  auto& builder = library.Add<CorvetteBuilder>();
  builder.midSections = 2;
  builder.buildNow = true;
  game.Step(2);
  EXPECT_THAT(Layout(*builder.body), ElementsAre("_Slot_Front 30", "_Mid 30", "_Mid 50", "_Front 70"));
}

TEST_F(BuiltShips, LookAlikeForOneModelAndLeaveTheGamesDrawsAlone) {
  std::set<std::vector<std::string>> looks;
  std::set<int> drawsAfterwards;
  // The same model must give the same parts twice. If building left the common generator in a
  // state set by the model, the two draws after it would be equal, and fewer than 12 different
  // numbers would remain.
  for (int model = 0; model < 6; ++model) {
    const auto first = AllParts(Spawn(eShip::dreadgnought, model));
    drawsAfterwards.insert(Random::Int(0, INT32_MAX));
    EXPECT_EQ(AllParts(Spawn(eShip::dreadgnought, model)), first);
    drawsAfterwards.insert(Random::Int(0, INT32_MAX));
    looks.insert(first);
  }
  EXPECT_GT(looks.size(), 3);
  EXPECT_EQ(drawsAfterwards.size(), 12);
}

TEST_F(BuiltShips, CarryTheirTurretsAndKeepTheirHangarsFree) {
  for (const eShip id : AllBigShips()) {
    for (int model = 0; model < 3; ++model) {
      SCOPED_TRACE(fmt::format("{} {}", engine::NameOf(id), model));
      SceneObject& ship = Spawn(id, model);
      const Armament& armament = *ship.Get<Armament>();
      const auto parts = AllParts(ship);
      EXPECT_EQ(std::ranges::count(parts, "turret_small"), armament.smallTurrets);
      // A big mount may carry either a turret or a launcher, so the two are counted together.
      EXPECT_EQ(std::ranges::count(parts, "turret_big") + std::ranges::count(parts, "launcher"), armament.bigTurrets);
      // Parts on the mirrored side hang under a negative scale. A positive determinant shows that
      // a system has been turned back and is not itself a mirror image.
      for (const Hull* system : ship.Child("_ShipHull")->GetAllBelow<Hull>())
        EXPECT_GT(glm::determinant(system->Place().ToWorld()), 0);
      if (const auto* dock = ship.GetBelow<DockingTrigger>()) {
        ExpectFreeWayOut(*dock);
        // Starts 2 in front of the dock and slants back in and down, so it must meet the hull
        // within 20 if the dock opens on it.
        const engine::Ray inAndDown{dock->Place().PointToWorld({0, 0, 2}),
                                    engine::Normalized(-dock->Place().Forward() - engine::kUp)};
        EXPECT_TRUE(engine::Physics::Raycast(inAndDown, 20, engine::Layers::Mask("Hull")))
            << "the mouth is on the hull";
      }
      // Removed at once, or this ship would still be in the way of the next one's rays.
      SceneObject::DestroyNow(&ship);
    }
  }
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST_F(BuiltShips, BreakInTheMiddleAndGoDark) {
  for (const eShip id : AllBigShips()) {
    SCOPED_TRACE(engine::NameOf(id));
    Clear();
    const engine::Ref<SceneObject> ship = Spawn(id);
    const int sections = ship->Child("_ShipHull")->ChildCount();
    const bool outpost = ship->Get<DestroyBigShip>()->outpost;
    game.Step(2);
    // Set right before the hit with no step between, so the halves take over exactly 40.
    ship->Get<PlaneBody>()->speed = 40;
    // An outpost breaks along its vertical axis, other ships along their length.
    const Vec3 ahead = outpost ? engine::kUp : ship->Place().Forward();
    ship->Get<Hull>()->HitNoArmor(1e6);
    const SceneObject *front = SceneObject::Find("Destroyed f"), *rear = SceneObject::Find("Destroyed b");
    ASSERT_TRUE(front && rear);
    // The division rounds down, so with an odd number the front gets the extra section: 5 give 2
    // behind and 3 ahead.
    EXPECT_EQ(rear->ChildCount(), sections / 2);
    EXPECT_EQ(front->ChildCount(), sections - sections / 2);
    // The halves part at 10 either way: 40 + 10 and 40 - 10. The forward speed has no share in an
    // outpost's upward axis, where the values are 10 either side of 1.
    EXPECT_NEAR(glm::dot(front->Get<BigShipWreck>()->speed, ahead), outpost ? 11 : 50, 0.01);
    EXPECT_NEAR(glm::dot(rear->Get<BigShipWreck>()->speed, ahead), outpost ? -9 : 30, 0.01);
    if (id != eShip::outpost) {
      // The glowing walls close the cut, so the front half's wall looks back and the rear half's
      // looks ahead.
      EXPECT_LT(glm::dot(front->GetBelow<GlowingWall>()->Place().Forward(), front->Place().Forward()), -0.99f);
      EXPECT_GT(glm::dot(rear->GetBelow<GlowingWall>()->Place().Forward(), rear->Place().Forward()), 0.99f);
    }
    EXPECT_THAT(AllParts(*rear), testing::Not(testing::Contains("Lamps")));
    EXPECT_EQ(rear->Child(0)->Get<engine::MeshRenderer>()->GetMaterial()->GetColor("_ColorL"),
              engine::Color(0, 0, 0, 1));

    EXPECT_EQ(HullManager::Count(), 0) << "nobody hunts what is left";
    // Leaves out the ship's own hull, which goes first, within 0.9 s. Its systems last longer but
    // are gone after 5.2 s in all.
    const size_t systems = SceneObject::FindAll<Hull>().size() - 1;
    game.StepSeconds(0.9);
    EXPECT_FALSE(ship);
    EXPECT_EQ(SceneObject::FindAll<Hull>().size(), systems);
    game.StepSeconds(4.3);
    EXPECT_THAT(SceneObject::FindAll<Hull>(), IsEmpty());
  }
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST_F(BuiltShips, GrowSimplerWithTheDistanceAndKeepTheirPaints) {
  auto& camera = SceneObject::Create("Camera").Add<engine::Camera>();
  camera.fieldOfView = 65;
  camera.far = 20000;
  // Adds up the triangles drawn for each hull paint from this distance. Other materials are passed
  // over, so turrets or effects in other paints cannot blur the comparison.
  const auto hullsSeenFrom = [&](float distance) {
    camera.Place().SetPosition({0, 0, -distance});
    engine::DrawList list;
    engine::RenderFrame::Collect(camera, camera.GetView(), list);
    std::map<std::string, size_t> triangles;
    for (size_t i = 0; i < list.Size(); ++i) {
      const std::string& paint = list[i].material->name;
      if (paint.starts_with("hull") || paint.starts_with("alien")) triangles[paint] += list[i].mesh->TriangleCount();
    }
    return triangles;
  };
  SceneObject& ship = Spawn(eShip::dreadgnought, 1, eNation::pirates);
  auto near = hullsSeenFrom(400), far = hullsSeenFrom(4000);
  EXPECT_GT(near["hull pirates"], 0u);
  // Must hold before far is indexed below, since indexing a map adds the key when it is absent.
  ASSERT_THAT(far, ElementsAre(testing::Key("hull_far pirates")));
  EXPECT_LT(far["hull_far pirates"], near["hull pirates"] + near["hull_far pirates"]);

  // Otherwise the first ship would still be drawn and counted with the second.
  SceneObject::DestroyNow(&ship);
  Spawn(eShip::alien_cruiser, 1, eNation::alien2);
  EXPECT_THAT(hullsSeenFrom(9000), testing::Contains(testing::Key("alien_far alien2")));
}

TEST_F(BuiltShips, WithoutSectionsOnlyVanish) {
  const engine::Ref<SceneObject> ship = SceneObject::Create("Ship");
  ship->Add<Hull>();
  // There is no _ShipHull to divide, so no halves may appear, but the ship must still go.
  ship->Add<DestroyBigShip>().Destroy();
  game.Step();
  EXPECT_FALSE(ship || SceneObject::Find("Destroyed f"));
}

TEST_F(YardPictures, ShowBigShipsWholeAndBroken) {
  // The full set of pictures is made only on request; an ordinary run draws one ship.
  const std::vector<eShip> ships = std::getenv("PICTURES") ? AllBigShips() : std::vector{eShip::dreadgnought};
  for (const eShip id : ships) {
    Clear();
    engine::Camera& camera = CreateSpace();
    for (FX_Effect* effect : SceneObject::FindAll<FX_Effect>()) effect->Hide();
    SceneObject& ship = Spawn(id, 1);
    if (SceneObject* shield = ship.Child("Shield")) shield->Get<engine::MeshRenderer>()->mesh = nullptr;
    // Measured while the ship is whole and used for the wreck too, so those pictures look at the
    // same point from 1.3 times as far.
    const engine::Bounds hull = ship.Get<engine::Collider>()->WorldBounds();
    const Vec3 offset = Vec3(-0.95f, 0.42f, 0.5f) * glm::length(hull.Size());
    Shoot(camera, hull.Center(), offset, "ship_" + engine::NameOf(id));
    if (id != eShip::dreadgnought && id != eShip::alien_cruiser && id != eShip::outpost) continue;
    ship.Get<PlaneBody>()->speed = 1;
    ship.Get<Hull>()->HitNoArmor(1e6);
    for (const int step : {1, 2}) {
      // Moves each half by two seconds of its flight at once, so the gap shows without stepping
      // through that time.
      for (BigShipWreck* half : SceneObject::FindAll<BigShipWreck>()) half->Place().Move(half->speed * 2.0f);
      game.Step(step == 1 ? 10 : std::getenv("PICTURES") ? 110 : 1);
      Shoot(camera, hull.Center(), offset * 1.3f, fmt::format("wreck_{}_{}", engine::NameOf(id), step));
    }
  }
}

}  // namespace
}  // namespace game
