/*
 * Checks how squadrons send out their ships in waves and how tasks judge them, and also how big
 * ships keep apart and wrecks break up. A squadron is made inactive, gets its settings, and is set
 * going by the Reset of a task that refers to it. The tests then let time pass, remove ships by
 * hand and ask the squadron for its counts and the task for its result. Waves and arrivals depend
 * on time, so the waits between these steps are part of what is tested.
 */
#include "app/GameDriver.h"
#include "combat/squadrons/BigShipKeepDistanse.h"
#include "combat/squadrons/BigShipWreck.h"
#include "combat/squadrons/Squadron.h"
#include "combat/squadrons/spare/TaskTemplate.h"
#include "combat/targeting/AIPilot.h"
#include "core/services/Trl.h"
#include "scene/Templates.h"
#include "universe/fleets/Fleet.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Vec3;

// A ship that remembers with which look it was built.
class ModelWitness : public engine::Behaviour {
  BEHAVIOUR(ModelWitness, Behaviour)
 public:
  // Fleet::currentShipModel is shared by all squadrons, so it is copied at the moment of building,
  // before the next ship can change it.
  void OnCreate() override { model = Fleet::currentShipModel; }
  int model = -1;
};
BEHAVIOUR_TABLE(ModelWitness) {}

class Squadrons : public testing::Test {
 protected:
  Squadrons() {
    engine::Templates::Register("Test/Hulk", [](SceneObject& top) { top.Add<ModelWitness>(); });
  }

  // Inactive at first, so that a test can change further fields before Start sets the squadron
  // going.
  static Squadron& Add(int ships, int waveSize) {
    auto& squadron = SceneObject::CreateInactive("Squadron").Add<Squadron>();
    squadron.shipTemplate = engine::Templates::Find("Test/Hulk");
    squadron.countStart = ships;
    squadron.waveSize = waveSize;
    return squadron;
  }
  static Task Start(Squadron& squadron, eTask type = eTask::destroyEnemy) {
    Task task{.type = type, .squadron = squadron};
    task.Reset();
    return task;
  }
  static void Lose(Squadron& squadron, int ships) {
    // Empty references are passed over without being counted, so the number applies to living
    // ships, and one that is too high simply removes all of them. They go at once, without waiting
    // for a frame.
    for (const engine::Ref<SceneObject>& ship : squadron.planes)
      if (ship && ships-- > 0) SceneObject::DestroyNow(ship.Get());
  }

  engine::GameDriver game;
};

TEST_F(Squadrons, SendTheNextWaveWhenTheLastIsGone) {
  Squadron& squadron = Add(10, 4);
  Task task = Start(squadron);
  game.StepSeconds(2.9);
  EXPECT_EQ(squadron.GetFlyingCount(), 0);
  // Ten ships in waves of four make 4, 4 and 2. The second number is what the task still counts at
  // the start of each wave, before any of its ships are lost: 10, 6 and 2.
  for (const auto& [wave, left] : {std::pair(4, 10), {4, 6}, {2, 2}}) {
    game.StepSeconds(3.6);
    EXPECT_EQ(squadron.GetFlyingCount(), wave);
    EXPECT_EQ(task.GetCount(), left);
    // One ship is left alive, and the 7 seconds are longer than a new wave needs to arrive, so
    // they show that a single survivor holds it back.
    Lose(squadron, wave - 1);
    game.StepSeconds(7);
    EXPECT_EQ(squadron.GetFlyingCount(), 1);
    EXPECT_EQ(task.GetResult(true), eTaskResult::none);
    Lose(squadron, 1);
  }
  // With no ships left, the answer still depends on the argument: only true lets the task
  // complete.
  EXPECT_EQ(task.GetResult(false), eTaskResult::none);
  EXPECT_EQ(task.GetResult(true), eTaskResult::completed);
}

TEST_F(Squadrons, GoOnWithoutThoseWhoHaveFlownHome) {
  Squadron& squadron = Add(4, 2);
  squadron.shipTemplate = ShipsManager::GetPrefab(eShip::CI_fighter, true);
  squadron.party = eParty::friend_;
  Start(squadron);
  game.StepSeconds(4);
  // One ship goes home and the other is destroyed, which empties the wave in two different ways.
  // Both free the way for the next two, but only the destroyed one is taken off the count: 4 - 1 =
  // 3.
  squadron.planes[0]->Get<AIPilot>()->FlyHome();
  SceneObject::DestroyNow(squadron.planes[1].Get());
  game.StepSeconds(4);
  EXPECT_EQ(squadron.GetFlyingCount(), 2) << "the next wave";
  EXPECT_EQ(squadron.GetCount(), 3) << "he still belongs to them";
}

TEST_F(Squadrons, GoOnDiagonallyBeyondTheirFormation) {
  Squadron& squadron = Add(15, 15);
  squadron.shipTemplate = ShipsManager::GetPrefab(eShip::CI_fighter, true);
  // The squadron is turned by 180 degrees, so its left is towards positive x in the world: the
  // ship at (40, 100, 0) is 40 to its left.
  squadron.Place().SetPlace({0, 100, 0}, engine::FromEuler({0, 180, 0}));
  squadron.deployImmediately = true;
  Start(squadron);
  EXPECT_EQ(squadron.GetFlyingCount(), 1);
  for (const auto& [number, place] :
       {std::pair(size_t(2), Vec3(40, 100, 0)), {13, {160, 100, -120}}, {14, {80, 100, -240}}}) {
    // Ships arrive one by one, so each place is measured as soon as its ship exists, before it has
    // flown on.
    ASSERT_TRUE(game.StepUntil([&, at = number] { return bool(squadron.planes[at]); }));
    EXPECT_LT(glm::distance(squadron.planes[number]->Place().Position(), place), 4) << number;
  }
}

TEST_F(Squadrons, KeepTheirLookWhileOthersArrive) {
  // Both squadrons build their ships during the same seconds and share one current model. It has
  // to be set for each ship, since setting it once per squadron would give the first one the look
  // of the second.
  std::vector<Squadron*> squadrons{&Add(3, 3), &Add(3, 3)};
  for (int model = 0; model < 2; ++model) {
    squadrons[size_t(model)]->model = model;
    Start(*squadrons[size_t(model)]);
  }
  game.StepSeconds(4);
  for (const Squadron* squadron : squadrons)
    for (const auto& ship : squadron->planes) EXPECT_EQ(ship->Get<ModelWitness>()->model, squadron->model);
}

TEST_F(Squadrons, HaveTasksThatEnd) {
  const struct {
    eTask type;
    bool isStation;
    int ships, lost;
    eTaskResult result;
  } kCases[] = {{eTask::protectFriend, false, 5, 3, eTaskResult::none},
                {eTask::protectFriend, false, 5, 4, eTaskResult::failed},
                {eTask::protectFriend, true, 1, 0, eTaskResult::none},
                {eTask::protectFriend, true, 1, 1, eTaskResult::failed},
                {eTask::destroyEnemy, true, 1, 0, eTaskResult::completed},
                {eTask::destroyEnemy, false, 0, 0, eTaskResult::completed},
                {eTask::ignoreFriend, false, 2, 0, eTaskResult::completed}};
  for (const auto& c : kCases) {
    Squadron& squadron = Add(c.ships, 5);
    squadron.isStation = c.isStation;
    Task task = Start(squadron, c.type);
    game.StepSeconds(4);
    Lose(squadron, c.lost);
    EXPECT_EQ(task.GetResult(true), c.result) << &c - kCases;
    // Clears the rest of this row's ships before the next squadron starts.
    Lose(squadron, c.ships);
  }
}

TEST_F(Squadrons, NameTheirObjectives) {
  EXPECT_EQ(TaskTemplate::GetTaskText(eTask::destroyEnemy, eqType::fighter),
            Trl::Get("tDestroy") + " " + Trl::Get("tFighters"));
  EXPECT_EQ(TaskTemplate::GetTaskText(eTask::ignoreFriend, eqType::boat), "");
  EXPECT_EQ(TaskTemplate::GetTaskBriefing(eTask::protectFriend, eqType::headquaters), "BP_Artillery");
  EXPECT_EQ(TaskTemplate::GetTaskBriefing(eTask::destroyEnemy, eqType::spotlight_AA), "BD_");
  auto& objective = SceneObject::Create("").Add<TaskTemplate>();
  objective.num = 2;
  objective.waves = 3;
  // The number and the waves are set for both kinds, but only the cutter's name shows them.
  for (const auto& [kind, name] : {std::pair(eqType::boat, "Enemy " + Trl::Get("tBoat")),
                                   {eqType::cutter, "Enemy " + Trl::Get("tCutter") + " 2 x 3"}}) {
    objective.eType = kind;
    objective.UpdateName();
    EXPECT_EQ(objective.Object().GetName(), name);
  }
}

TEST(BigShips, PushEachOtherApart) {
  engine::GameDriver game;
  const struct {
    float gap, otherClearance;
    // A ship keeps 300 clear unless told otherwise, and the two clearances add up: 400 is less
    // than 600, so both move, and 601 is enough. At 200 against 390 only the one with the smaller
    // clearance gives way. A gap of 0 offers no direction to push in, and the ships must still
    // part.
    bool moves, otherMoves;
  } kCases[] = {{400, 300, true, true}, {601, 300, false, false}, {200, 90, false, true}, {0, 300, true, true}};
  for (const auto& c : kCases) {
    SceneObject &ship = SceneObject::Create("Ship"), &other = SceneObject::Create("Other");
    ship.Add<BigShipKeepDistanse>();
    other.Add<BigShipKeepDistanse>().distance = c.otherClearance;
    other.Place().SetPosition({c.gap, 0, 0});
    game.StepSeconds(40);
    EXPECT_EQ(ship.Place().Position() != Vec3(0), c.moves) << c.gap;
    EXPECT_EQ(other.Place().Position() != Vec3(c.gap, 0, 0), c.otherMoves) << c.gap;
    EXPECT_GT(glm::distance(ship.Place().Position(), other.Place().Position()), 0.9f * (300 + c.otherClearance));
    // Removed at once, so that this pair does not push the next one.
    SceneObject::DestroyNow(&ship);
    SceneObject::DestroyNow(&other);
  }
}

TEST(BigShips, BreakIntoHalvesThatPartAndSink) {
  engine::GameDriver game;
  auto &bow = SceneObject::Create("Bow").Add<BigShipWreck>(), &stern = SceneObject::Create("Stern").Add<BigShipWreck>();
  bow.Setup({0, 0, 30}, true);
  stern.Setup({0, 0, 30}, false);
  game.StepSeconds(30);
  // Both halves start at the same place with the same speed, so the distance comes from the flag
  // alone: 600 in 30 seconds is 20 a second between them.
  EXPECT_NEAR(bow.Place().Position().z - stern.Place().Position().z, 600, 1);
  EXPECT_NEAR(bow.speed.y, -20, 0.1f);
}

}  // namespace
}  // namespace game
