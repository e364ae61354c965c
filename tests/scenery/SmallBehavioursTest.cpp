// The small behaviours that show, move and adapt parts of scenes.
#include "../universe/SmallGalaxy.h"
#include "Yard.h"
#include "base/Log.h"
#include "base/Random.h"
#include "core/services/MUI_data.h"
#include "core/services/Trl.h"
#include "scene/Time.h"
#include "scenery/behaviours/adapting/DeleteOnNonPlayerStation.h"
#include "scenery/behaviours/adapting/RandomDelete.h"
#include "scenery/behaviours/adapting/spare/ChangeParentPosition.h"
#include "scenery/behaviours/adapting/spare/DeleteAllButOne.h"
#include "scenery/behaviours/adapting/spare/DeleteNotOnStation.h"
#include "scenery/behaviours/adapting/spare/DeleteOnPlayerStation.h"
#include "scenery/behaviours/adapting/spare/DeleteRandomChildren.h"
#include "scenery/behaviours/adapting/spare/DetachOnStart.h"
#include "scenery/behaviours/moving/DockingLight.h"
#include "scenery/behaviours/moving/TransformAnimation.h"
#include "scenery/behaviours/presenting/ShakeIcon.h"
#include "scenery/behaviours/presenting/spare/AdjustIconToText.h"
#include "scenery/behaviours/presenting/spare/ExtendBackgroundSize.h"
#include "scenery/behaviours/showing/ShowWhenTutorial.h"
#include "scenery/behaviours/showing/ShowWhenTutorials.h"
#include "scenery/behaviours/showing/spare/DelayedActivateObject.h"
#include "scenery/behaviours/showing/spare/ShowLanguageCondition.h"
#include "scenery/ships/ZeppelinDestroyed.h"
#include "scenery/ships/spare/FighterCreator.h"
#include "scenery/ships/spare/FindMissingMeshes.h"

namespace game {
namespace {

using engine::MeshRenderer;
using engine::Ref;

// With builds the objects under test and hands back a Ref, which turns false once its object is
// destroyed; so the tests can ask after things that a behaviour may delete.
class SmallBehaviours : public Yard {
 protected:
  // Drawn as a cube with sides of 1.
  static MeshRenderer& Cube(SceneObject* parent = nullptr, Vec3 at = Vec3(0)) {
    auto& cube = SceneObject::Create("Cube", parent).Add<MeshRenderer>();
    cube.mesh = std::make_shared<engine::Mesh>();
    cube.mesh->positions = {Vec3(-0.5f), Vec3(0.5f)};
    cube.Place().SetLocalPosition(at);
    return cube;
  }

  // The behaviour is created with its fields set, as in a copy of a template.
  template <class T>
  static Ref<SceneObject> With(
      std::function<void(T&)> setUp = [](T&) {}, int children = 0) {
    SceneObject& object = Cube().Object();
    // Switched off first, so that adding the behaviour does not start it before setUp has filled
    // its fields.
    object.SetActive(false);
    // Children exist before setUp runs, as some tests reach for Child(0) in it.
    for (int i = 0; i < children; ++i) Cube(&object, {float(i), 0, 0});
    setUp(object.Add<T>());
    object.SetActive(true);
    return object;
  }
  static bool IsSeen(const Ref<SceneObject>& object) { return object && object->Get<MeshRenderer>()->IsEnabled(); }
};

TEST_F(SmallBehaviours, HintsFollowTheTutorial) {
  using enum eTutorial;
  Tutorial::SetStep(0);
  const Ref<SceneObject> window = SceneObject::CreateInactive("Window");
  const auto one = With<ShowWhenTutorial>([](auto& hint) { hint.step = lockFighter; });
  const auto several = With<ShowWhenTutorials>([&](auto& hint) {
    hint.steps = {turnThePlane, lockFighter};
    hint.deleteStep = shootFighter;
    // The null entry must be passed over; the window after it still counts.
    hint.hideIfObjectActive = {nullptr, window};
  });
  // Columns are the step, whether the window is open, and whether one and several are seen. The
  // open window in the fourth row hides several at step 3 and leaves one alone, which was given no
  // such list.
  const std::tuple<int, bool, bool, bool> rows[] = {{0, false, false, false},
                                                    {1, false, false, true},
                                                    {3, false, true, true},
                                                    {3, true, true, false},
                                                    {4, false, false, false}};
  for (const auto& [step, isWindowOpen, seesOne, seesSeveral] : rows) {
    Tutorial::SetStep(step);
    window->SetActive(isWindowOpen);
    game.StepSeconds(0.25);
    EXPECT_EQ(std::pair(IsSeen(one), IsSeen(several)), std::pair(seesOne, seesSeveral)) << step;
  }
  EXPECT_NE(one->Place().LocalScale(), several->Place().LocalScale()) << "only one pulses";
  // With only its step set, one outlives step 8 and goes at 9, whereas deleteStep has taken
  // several away by then.
  Tutorial::SetStep(8);
  game.StepSeconds(0.25);
  EXPECT_TRUE(one && !several);
  Tutorial::SetStep(9);
  game.StepSeconds(0.25);
  EXPECT_FALSE(one);
}

TEST_F(SmallBehaviours, ALanguageBringsBackOnlyWhatItHid) {
  Trl::SetLanguage("EN");
  const auto german = With<ShowLanguageCondition>(
      [](auto& only) {
        only.showForLanguage = {"de"};
        // Child 0 is hidden beforehand by the test. The behaviour has to remember what it switched
        // off itself, or it would show this one along with the rest.
        only.Object().Child(0)->template Get<MeshRenderer>()->SetEnabled(false);
      },
      2);
  // No frame has passed yet: the hiding is done as soon as the object turns active.
  EXPECT_FALSE(IsSeen(german) || IsSeen(german->Child(1)));
  Trl::SetLanguage("DE");
  game.Step();
  EXPECT_TRUE(IsSeen(german) && IsSeen(german->Child(1)));
  EXPECT_FALSE(IsSeen(german->Child(0)));
}

TEST_F(SmallBehaviours, TheDockDecidesWhatStays) {
  struct Case {
    eShip ship;
    eNation nation;
    eFleetState state;
    bool docked;
    std::string_view
        kept;  // s: for stations, o: the same with outposts, f: for foreign docks, p: own ones, b: own stations
  };
  using enum eFleetState;
  // With no dock, s and o go and the rest stay. An outpost keeps o but not s and, though it is the
  // player's own, not b. In the last row num means that no fleet is added while dockFleetID still
  // names one, which leaves only f.
  const Case cases[] = {{eShip::station_B_landing_hangar, eNation::player, known, false, "fpb"},
                        {eShip::station_B_landing_hangar, eNation::player, known, true, "sopb"},
                        {eShip::station_G_landing_hangar, eNation::player, unknown, true, "p"},
                        {eShip::station_A_landing_hangar, eNation::concordia, known, true, "sof"},
                        {eShip::outpost, eNation::player, known, true, "op"},
                        {eShip::num, eNation::syndicate, known, true, "f"}};  // it has left
  for (const Case& row : cases) {
    // Rows reuse the id dock, so the last row's fleet must be out of the index first.
    FleetManager::ClearIndex();
    BuildSmallGalaxy();
    if (row.ship != eShip::num) AddFleet("dock", Vec3(0), {row.ship}, row.nation)->state = row.state;
    Player::dockFleetID = row.docked ? "dock" : "";
    const std::pair<char, Ref<SceneObject>> objects[] = {
        {'s', With<DeleteNotOnStation>([](auto& rule) {
           // The rule deletes what it lists, here its own object; the null beside it must do no
           // harm.
           rule.onStation = {nullptr, rule.Object()};
         })},
        {'o', With<DeleteNotOnStation>([](auto& rule) {
           rule.onStation = {rule.Object()};
           rule.outpostIsStation = true;
         })},
        {'f', With<DeleteOnPlayerStation>()},
        {'p', With<DeleteOnNonPlayerStation>()},
        {'b', With<DeleteOnNonPlayerStation>([](auto& rule) { rule.deleteOnNoBuildableStation = true; })}};
    game.Step();
    std::string kept;
    // Letters are gathered in the order of objects, so kept has to list them as s, o, f, p, b.
    for (const auto& [letter, object] : objects) kept += object ? std::string(1, letter) : "";
    EXPECT_EQ(kept, row.kept);
  }
}

TEST_F(SmallBehaviours, ChanceThinsOutCopies) {
  // The draws are used up in order: 69 spares the first copy and 70 deletes the second, as a
  // chance of 30 takes the draws from 70 on; 1 picks Child(1) as the one to keep.
  engine::Random::Script({69, 70, 1});
  const auto rare = [](RandomDelete& chance) { chance.deleteChancePercent = 30; };
  const auto lucky = With<RandomDelete>(rare), unlucky = With<RandomDelete>(rare);
  const auto choice = With<DeleteAllButOne>([](auto&) {}, 3);
  // Held before the step, since choice itself goes and the chosen child has to survive it.
  const Ref<SceneObject> first = choice->Child(0), chosen = choice->Child(1);
  const auto single = With<DeleteRandomChildren>([](auto&) {}, 1),
             crowd = With<DeleteRandomChildren>([](auto&) {}, 120);
  game.Step();
  EXPECT_TRUE(lucky && !unlucky);
  EXPECT_TRUE(chosen && !first && !choice);
  EXPECT_EQ(std::pair(single->ChildCount(), crowd->ChildCount()), std::pair(1, 0));
}

TEST_F(SmallBehaviours, DelaysCountFramesAndGameTime) {
  SceneObject& late = SceneObject::CreateInactive("Late");
  With<DelayedActivateObject>([&](auto& delay) {
    delay.objects = {late};
    delay.delayLoops = 2;
  });
  const Ref<SceneObject> smoke = Cube(&Cube().Object()).Object(), mark = Cube(&Cube().Object(), {0, 5, 0}).Object();
  const SceneObject& fetched = *mark->Parent();
  smoke->Add<DetachOnStart>().destroyTime = 1;
  mark->Add<ChangeParentPosition>();
  game.Step(2);
  // Two frames are waited out and the third switches late on.
  EXPECT_FALSE(late.IsActive() || smoke->Parent() || mark);
  EXPECT_EQ(fetched.Place().Position().y, 5);
  game.Step();
  EXPECT_TRUE(late.IsActive());

  smoke->SetActive(false);
  engine::Time::SetScale(0);
  // Frames at scale 0 must not count towards destroyTime, while being inactive must not stop it:
  // 0.8 seconds fall short of 1, and 0.3 more pass it.
  game.Step(100);
  engine::Time::SetScale(1);
  game.StepSeconds(0.8);
  EXPECT_TRUE(smoke);
  game.StepSeconds(0.3);
  EXPECT_FALSE(smoke);
}

TEST_F(SmallBehaviours, AnIconWobblesUntilItsTimeIsUp) {
  const auto icon = With<ShakeIcon>([](auto& shake) { shake.maxTime = 5; });
  std::array<float, 10> widest{};
  for (float& angle : widest) {
    for (int frame = 0; frame < 50; ++frame) {
      game.Step();
      // DeltaAngle turns 354 into -6, so swings to both sides count alike.
      angle = std::max(angle, std::round(std::abs(engine::DeltaAngle(0, icon->Place().LocalEuler().z))));
    }
  }
  // Ten spans of 50 frames: rest, a wobble of up to 6 degrees, and rest again once maxTime is
  // over. The span in which it ends is left open.
  EXPECT_THAT(widest, testing::ElementsAre(0, 0, 0, 6, 6, testing::_, 0, 0, 0, 0));
}

TEST_F(SmallBehaviours, IconsAndBackgroundsFitTheirContent) {
  MUI_data::scale = 1;
  SceneObject& text = Cube(nullptr, {10, -3, 0}).Object();
  text.Place().SetLocalScale({4, 1, 1});
  const auto icon = [&](bool toLeft) {
    return With<AdjustIconToText>([&](auto& adjust) {
      adjust.textObject = text;
      adjust.toLeft = toLeft;
      adjust.margin = 0.25f;
    });
  };
  const auto left = icon(true), right = icon(false);
  const auto grown = With<ExtendBackgroundSize>([&](auto& extend) { extend.includeObjects = {text}; });
  const auto empty = With<ExtendBackgroundSize>();
  game.Step(2);
  // The text spans 8 to 12, so the icons come to 8 - 0.25 = 7.75 on the left and 12 + 0.25 + 1 =
  // 13.25 on the right. The text's height is not taken over.
  EXPECT_EQ(left->Place().Position(), Vec3(7.75f, 0, 0));
  EXPECT_EQ(right->Place().Position(), Vec3(13.25f, 0, 0));
  const engine::Bounds box = grown->Get<MeshRenderer>()->WorldBounds();
  EXPECT_NEAR(box.max.y, 0.5f, 1e-4);
  // The text's lower edge is -3 - 0.5 = -3.5, and 0.2 of margin makes -3.7; the top stays that of
  // the background's own cube.
  EXPECT_NEAR(box.min.y, -3.7f, 1e-4) << "a margin below the text";
  EXPECT_EQ(empty->Place().LocalScale(), Vec3(1));
}

TEST_F(SmallBehaviours, BobbingKeepsOtherMovesAndDockingLightsBlinkInTurn) {
  const auto buoy = With<TransformAnimation>([](auto& bob) {
    bob.positionSpeedY = engine::kPi;
    bob.positionDeltaY = 2;
  });
  // The lights differ in z alone, which shifts their turns.
  const auto farLight = With<DockingLight>([](auto& light) { light.Place().SetLocalPosition({0, 0, 450}); });
  const auto nearLight = With<DockingLight>();
  game.Step(25);
  // At pi a second, 25 frames reach the top of the swing, 2. A further 50 are half a turn, down to
  // -2, and with the move of 10 that makes 8.
  EXPECT_NEAR(buoy->Place().Position().y, 2, 0.02);
  buoy->Place().Move({0, 10, 0});
  game.Step(50);
  EXPECT_NEAR(buoy->Place().Position().y, 8, 0.02);
  game.StepUntil([] { return engine::Time::Now() > 2.1; });
  EXPECT_TRUE(IsSeen(farLight) && !IsSeen(nearLight));
  game.StepSeconds(1);
  EXPECT_TRUE(!IsSeen(farLight) && IsSeen(nearLight));
}

TEST_F(SmallBehaviours, AnAirshipBurnsOnceItIsDead) {
  const auto burnt = std::make_shared<engine::Material>("hull");
  SceneObject& smoke = SceneObject::CreateInactive("Smoke");
  const auto airship = With<ZeppelinDestroyed>([&](ZeppelinDestroyed& wreck) {
    // The wreck has to outlive its hull's death to be seen burning.
    wreck.Object().Add<Hull>().destroyOnDead = false;
    wreck.rend = wreck.Object().Get<MeshRenderer>();
    wreck.mat = burnt;
    wreck.smoke = smoke;
  });
  game.Step(3);
  EXPECT_FALSE(smoke.IsActive());
  airship->Get<Hull>()->SetHP(0);
  game.StepSeconds(12);
  EXPECT_TRUE(smoke.IsActive());
  EXPECT_NEAR(airship->Get<MeshRenderer>()->GetMaterial()->GetColor("_Color1").a, 0.9f, 0.003f);
}

TEST_F(SmallBehaviours, ToolsWrapLooseModelsAndFindMissingMeshes) {
  SceneObject& folder = SceneObject::Create("Folder");
  Cube(&folder, {7, 0, 0}).Place().SetLocalScale({2, 3, 4});
  SceneObject& base = SceneObject::CreateInactive("Base");
  SceneObject::Create("Shield", &base);
  With<FighterCreator>([&](auto& tool) {
    tool.applyNow = true;
    tool.baseShip = base;
    tool.directories = {folder};
    tool.angles = {0, 90, 0};
  });
  With<FindMissingMeshes>(
      [](auto& tool) {
        tool.findNow = true;
        Cube(tool.Object().Child(0)).mesh = nullptr;
      },
      1);
  game.Step(2);
  const SceneObject& ship = *SceneObject::TopObjects().back();
  EXPECT_EQ(ship.GetName(), "__Cube");
  // Turned by 90 degrees about y, the cube's sides 2, 3, 4 lie as 4, 3, 2, and the shield is
  // fitted to them.
  EXPECT_LT(glm::distance(ship.Child("Shield")->Place().LocalScale(), Vec3(4, 3, 2)), 1e-3);
  EXPECT_EQ(engine::Log::Lines().back().text, "Missing mesh in: Cube/Cube");
}

}  // namespace
}  // namespace game
