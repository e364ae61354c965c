// Symbols on hulls, and the arrow at the screen's edge.
#include "app/GameDriver.h"
#include "combat/hulls/Hull.h"
#include "combat/targeting/Radar.h"
#include "combat/targeting/RadarArrows.h"
#include "combat/targeting/RadarSymbol.h"
#include "core/services/MUI_data.h"
#include "flight/pilot/PlaneCamera.h"
#include "mission/dialogue/BuildBoxes.h"
#include "physics/SphereCollider.h"
#include "scene/Scenes.h"
#include "ui/builders/Area.h"
#include "ui/game/Message.h"

namespace game {
namespace {

// Each test starts a scene with a camera at the origin, a display of 17 by 10 and one button that
// the arrow must keep clear of. Put adds a hull to the radar and runs two frames, so symbol and
// arrow are up to date when it returns.
class RadarTest : public testing::Test {
 protected:
  RadarTest() {
    engine::Scenes::Register("radar", [] {
      MUI_data::Init();
      PlaneCamera::t = SceneObject::Create("Camera");
      Radar::Create();
      SceneObject& display = SceneObject::Create("Display");
      SceneObject& button = SceneObject::Create("Button", &display);
      button.Add<engine::SphereCollider>().SetRadius(1);
      RadarArrows::Create(Area(display, {17, 10}), std::array{&button});
      // Far above the display, the button does not affect the arrow until a test moves it there.
      button.Place().SetPosition({0, 20, 0});
    });
    game.Start("radar");
  }
  Hull& Put(Vec3 place, eParty party = eParty::enemy, eHull type = eHull::smallShip) {
    auto& hull = SceneObject::Create("Hull").Add<Hull>();
    hull.Place().SetPosition(place);
    hull.party = party;
    hull.type = type;
    Radar::Add(hull.Object(), party, eRadarType::square, hull.Center());
    game.Step(2);
    return hull;
  }
  static engine::Renderer& SymbolOf(const Hull& hull) { return *hull.Object().GetBelow<engine::Renderer>(); }
  static bool ShowsArrow() { return RadarArrows::instance->arrow->IsActive(); }
  static Vec3 Arrow() { return RadarArrows::instance->arrow->Place().Position(); }

  engine::GameDriver game;
};

TEST_F(RadarTest, ShowsWhatIsWorthSeeing) {
  struct Case {
    const char* what;
    Vec3 place;
    eHull type;
    bool shown;
  };
  // The distances sit just outside the limits: 49 is too near and 5001 too far. The camera is at
  // height 0, so a turret at -50 is seen from above and one at 50 from below. Seen from above, it
  // still shows at 700 but no longer at 900.
  for (const Case& one : {Case{"a fighter", {0, 0, 900}, eHull::smallShip, true},
                          {"too near", {0, 0, 49}, eHull::smallShip, false},
                          {"too far", {0, 0, 5001}, eHull::smallShip, false},
                          {"a turret from above", {0, -50, 700}, eHull::ship_system, true},
                          {"a turret from below", {0, 50, 700}, eHull::ship_system, false},
                          {"a far turret", {0, -50, 900}, eHull::ship_system, false}}) {
    EXPECT_EQ(SymbolOf(Put(one.place, eParty::enemy, one.type)).IsEnabled(), one.shown) << one.what;
  }
  EXPECT_EQ(Put({0, 0, 300}, eParty::none).Object().ChildCount(), 0);

  const Hull& ally = Put({0, 0, 300}, eParty::friend_);
  EXPECT_EQ(SymbolOf(ally).GetMaterial()->GetColor(), Radar::c[1]);
  // Two switches cover both states, whichever comes first, and leave the setting as it was found.
  for (int i = 0; i < 2; ++i) {
    MUI_data::Switch(eCheck::friendsOnRadar);
    game.Step();
    EXPECT_EQ(SymbolOf(ally).IsEnabled(), MUI_data::Get(eCheck::friendsOnRadar));
  }
}

TEST_F(RadarTest, ASymbolKeepsItsSizeAndFollowsItsHullToTheEnd) {
  Hull& hull = Put({0, 0, 600});
  // The symbol is a child of the hull, so it must cancel this scale of 3 to keep its own size in
  // the world.
  hull.Place().SetLocalScale(3);
  hull.SetHP(80);
  game.Step(3);
  const engine::Renderer& symbol = SymbolOf(hull);
  EXPECT_NEAR(symbol.Place().Scale().x, 600 * 0.13f * MUI_data::scale, 0.01f);
  EXPECT_EQ(symbol.GetMaterial()->GetFloat("_HP"), 0.5f);
  EXPECT_EQ(symbol.GetMaterial()->GetTextureOffset(), Vec2(0.25f, 0.5f));

  hull.Place().SetPosition({0, 0, 1200});
  game.Step();
  // Twice as far away, the symbol has the same scale as before, and only the part of the texture
  // it shows has changed.
  EXPECT_NEAR(symbol.Place().Scale().x, 600 * 0.13f * MUI_data::scale, 0.01f);
  EXPECT_EQ(symbol.GetMaterial()->GetTextureOffset(), Vec2(0.25f, 0));

  hull.SetHP(0);
  game.Step();
  // The hull's object is still there without points, but its symbol is already gone.
  EXPECT_EQ(hull.Object().ChildCount(), 0);
}

TEST_F(RadarTest, TheArrowPointsToTheNearestEnemyWhileNoneIsAhead) {
  Put({-100, 0, -100}, eParty::friend_);
  EXPECT_FALSE(ShowsArrow());
  Put({900, -400, -100});
  ASSERT_TRUE(ShowsArrow());
  EXPECT_TRUE(Arrow().x > 0 && Arrow().y < 0);
  // This enemy is about 374 away and the one before about 990, so the arrow swings over to it. It
  // lies slightly forward but far to the side, which does not yet count as ahead.
  Put({-300, 200, 100});
  EXPECT_TRUE(Arrow().x < 0 && Arrow().y > 0);
  Put({0, 0, 3000});
  EXPECT_FALSE(ShowsArrow());
}

TEST_F(RadarTest, TheArrowTiltsFromTheNose) {
  // The camera looks down by 45 degrees and the enemy lies only about 18 degrees below the
  // horizon. Seen from the nose he is higher, so the arrow must point up, although he is below the
  // ship.
  PlaneCamera::t->Place().LookAt({0, -1, 1});
  Put({900, -300, 0});
  EXPECT_GT(Arrow().y, 0);
}

TEST_F(RadarTest, TheArrowToAHangarRestsWhileTheShipIsOnCourse) {
  SceneObject& hangar = SceneObject::Create("Hangar");
  // At a distance of 1000, 50 aside is about 3 degrees off course, which is close enough, and 300
  // is about 17.
  for (const auto& [aside, shown] : {std::pair(50.0f, false), std::pair(300.0f, true)}) {
    hangar.Place().SetPosition({aside, 0, 1000});
    RadarArrows::AddNearestHangar(hangar);
    // Called directly, so that the arrow is brought up to date without running a frame.
    RadarArrows::instance->OnLateFrame();
    EXPECT_EQ(ShowsArrow(), shown) << aside;
  }
}

TEST_F(RadarTest, TheArrowStaysBelowAHint) {
  Put({10, 900, -1});
  // The height without a hint is taken first, since it shows that the arrow would otherwise stand
  // where the bubble appears.
  const float atEdge = Arrow().y;
  BuildHintBubble(Area(*SceneObject::Find("Display"), {7, 0}, {0, 3.4f}));
  Message::Show("Enemy in the middle? Hold Aim to lock on.");
  game.StepSeconds(0.5);
  EXPECT_GT(atEdge, 2.9f);
  EXPECT_LT(Arrow().y, 2.3f);
}

TEST_F(RadarTest, ToWhatIsDeepBelowItPointsFromBesideThePlayersShip) {
  Put({10, -900, -1});
  EXPECT_TRUE(ShowsArrow() && Arrow().x > 3);
  // The arrow stands at the side, but its own x axis, the way it points, is almost straight down.
  const Vec3 pointsTo = RadarArrows::instance->arrow->Place().DirectionToWorld({1, 0, 0});
  EXPECT_LT(pointsTo.y, -0.9f);
}

TEST_F(RadarTest, TheArrowStopsShortOfAButtonWhileThatIsShown) {
  Put({900, -300, 0});
  const Vec3 atEdge = Arrow();
  SceneObject& button = *SceneObject::Find("Button");
  button.Place().SetPosition(atEdge);
  game.StepSeconds(0.5);
  // The button has a radius of 1 and is centred on the arrow's place at the edge. The arrow moves
  // towards the middle of the screen until it is 1.3 away, which leaves a gap of 0.3, and returns
  // exactly once the button is hidden.
  EXPECT_NEAR(glm::length(Vec2(atEdge)) - glm::length(Vec2(Arrow())), 1.3f, 0.1f);
  button.SetActive(false);
  game.StepSeconds(0.5);
  EXPECT_EQ(Arrow(), atEdge);
}

}  // namespace
}  // namespace game
