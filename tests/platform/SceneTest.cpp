// The rules that every scene object relies on: order of hooks, frames, destruction, copies, messages and routines.
#include <gmock/gmock.h>

#include "app/App.h"
#include "base/Log.h"
#include "scene/Behaviour.h"
#include "scene/Scenes.h"
#include "scene/Templates.h"
#include "scene/Time.h"

namespace engine {

using testing::ElementsAre;
using testing::IsEmpty;

// All hooks, operations and routines below append here, so one list shows the order in which they
// ran.
std::vector<std::string> happened;

// Hands over the list and leaves an empty one, so each check sees only what happened since the
// last.
std::vector<std::string> TakeHappened() {
  return std::exchange(happened, {});
}
void StepScene(int frames = 1) {
  for (int i = 0; i < frames; ++i) App::Frame(0.02);
}

// Writes each hook down as "name.hook". A test can also set onCreate or onFrame to act in the
// middle of a hook; both are shared by all probes, so a callback has to check which one it got if
// that matters.
class Probe : public Behaviour {
  BEHAVIOUR(Probe, Behaviour)
 public:
  void Say(const char* what) { happened.push_back(Object().GetName() + "." + what); }
  void OnCreate() override {
    Say("create");
    // Calls a copy, because a callback may clear or replace the shared one while it runs, which
    // would destroy the function under its own feet.
    if (const auto call = onCreate) call(*this);
  }
  void OnEnable() override { Say("enable"); }
  void OnStart() override { Say("start"); }
  void OnFrame() override {
    Say("frame");
    if (const auto call = onFrame) call(*this);
  }
  void OnLateFrame() override { Say("late"); }
  void OnDisable() override { Say("disable"); }
  void OnDestroy() override { Say("destroy"); }

  int number = 0;
  Ref<SceneObject> target;
  std::vector<Ref<Probe>> friends;
  // Left out of the table below, so a copy of the object starts with 0 here.
  int notAuthored = 0;
  static inline std::function<void(Probe&)> onCreate, onFrame;
};
BEHAVIOUR_TABLE(Probe) {
  table.Fields<&Probe::number, &Probe::target, &Probe::friends>();
}

// Offers operations with different kinds of arguments, to be called by name through Send. Some
// names stand for two operations.
class Quiet : public Behaviour {
  BEHAVIOUR(Quiet, Behaviour)
 public:
  Routine Count(int frames) {
    // Lives in the routine's own frame, so "guard" is written whenever that frame goes away,
    // whether the routine came to its end or was stopped.
    struct Guard {
      ~Guard() { happened.push_back("guard"); }
    } guard;
    happened.push_back("first");
    for (int i = 0; i < frames; ++i) {
      co_await NextFrame();
      happened.push_back("next");
    }
    happened.push_back("done");
  }
  void Plain() { happened.push_back("plain"); }
  void Number(int value) { happened.push_back(fmt::format("int {}", value)); }
  void Real(float value) { happened.push_back(fmt::format("float {}", value)); }
  // Changes the sender's variable, which works only if the argument is passed on by reference.
  void Answer(int& holder) { holder = 7; }
  void Words(std::string text) { happened.push_back(text); }
  void Who(SceneObject* object) { happened.push_back(object->GetName()); }
  void Leave() {
    happened.push_back("leave");
    // Destroys the object whose operation is still running, so nothing after this line may touch
    // it.
    SceneObject::DestroyNow(&Object());
  }
  void View(std::string_view text) { happened.push_back(fmt::format("view {}", text)); }
};
BEHAVIOUR_TABLE(Quiet) {
  table.Operation<&Quiet::Plain>("Plain");
  // The same name with and without an argument, so the sender's argument decides.
  table.Operation<&Quiet::Plain>("Number");
  table.Operation<&Quiet::Number>("Number");
  table.Operation<&Quiet::Real>("Real");
  table.Operation<&Quiet::Answer>("Answer");
  table.Operation<&Quiet::Words>("Words");
  table.Operation<&Quiet::Who>("Who");
  // The less exact one for an int stands first, so the order in the table can't be what picks the
  // right one.
  table.Operation<&Quiet::Real>("Either");
  table.Operation<&Quiet::Number>("Either");
  table.Operation<&Quiet::View>("View");
  table.Operation<&Quiet::Leave>("Leave");
  table.Operation<&Quiet::Count>("Count");
}

// Registers only the version of Number with an int. The one without an argument is still inherited
// under that name.
class Louder : public Quiet {
  BEHAVIOUR(Louder, Quiet)
 public:
  void Number(int value) { happened.push_back(fmt::format("INT {}", value)); }
};
BEHAVIOUR_TABLE(Louder) {
  table.Operation<&Louder::Number>("Number");
}

// If the object is active, the hooks for creation and enabling run before this returns.
Probe& Make(const char* name, SceneObject* parent = nullptr) {
  return SceneObject::Create(name, parent).Add<Probe>();
}

TEST(Scene, ATreeIsCreatedWholeBeforeItIsEnabledAndStartsInItsFirstFrame) {
  SceneObject& top = SceneObject::CreateInactive("top");
  top.Add<Probe>();
  Make("child", &top);
  // Nothing is created while the top is inactive, not even a child that is active itself.
  EXPECT_THAT(TakeHappened(), IsEmpty());
  top.SetActive(true);
  // Every OnCreate comes before the first OnEnable, so an OnEnable can rely on the rest of the
  // tree being created.
  EXPECT_THAT(TakeHappened(), ElementsAre("top.create", "child.create", "top.enable", "child.enable"));
  StepScene();
  // The frame goes phase by phase through all objects, not object by object.
  EXPECT_THAT(TakeHappened(),
              ElementsAre("top.start", "child.start", "top.frame", "child.frame", "top.late", "child.late"));
  // It is active already, so no hook runs again.
  top.SetActive(true);
  EXPECT_THAT(TakeHappened(), IsEmpty());
}

TEST(Scene, WhatAHookSwitchesOffOrDestroysBeforeItsTurnGetsNoHooks) {
  SceneObject& top = SceneObject::CreateInactive("top");
  top.Add<Probe>();
  SceneObject& off = Make("off", &top).Object();
  SceneObject& gone = Make("gone", &top).Object();
  // Runs in the top's OnCreate, before the turn of its two children.
  Probe::onCreate = [&](Probe& probe) {
    if (&probe.Object() != &top) return;
    off.SetActive(false);
    SceneObject::DestroyNow(&gone);
  };
  top.SetActive(true);
  EXPECT_THAT(TakeHappened(), ElementsAre("top.create", "top.enable"));
  // It never got its OnCreate, so that comes now, ahead of OnEnable.
  off.SetActive(true);
  EXPECT_THAT(TakeHappened(), ElementsAre("off.create", "off.enable"));
}

TEST(Scene, WhatIsMadeDuringAFrameStartsInItAndStepsFromTheNext) {
  Make("old");
  StepScene();
  TakeHappened();
  Probe::onFrame = [](Probe& probe) {
    // Only the first call makes an object, otherwise each probe would make another in every frame.
    Probe::onFrame = nullptr;
    Make("new");
    probe.Say("made");
  };
  StepScene();
  // The new one is created and enabled inside Make, before "made". It starts and takes the late
  // step in this frame, but its first OnFrame waits for the next.
  EXPECT_THAT(TakeHappened(),
              ElementsAre("old.frame", "new.create", "new.enable", "old.made", "new.start", "old.late", "new.late"));
  StepScene();
  EXPECT_THAT(TakeHappened(), ElementsAre("old.frame", "new.frame", "old.late", "new.late"));
}

TEST(Scene, ADestroyedObjectIsReadableUntilTheEndOfTheFrameButTakesNoSteps) {
  Probe& first = Make("first");
  Probe& second = Make("second");
  SceneObject& saved = SceneObject::Create("saved", &second.Object());
  Probe& child = saved.Add<Probe>();
  StepScene();
  TakeHappened();
  const Ref<Probe> ref = second;
  Probe::onFrame = [&](Probe&) {
    Probe::onFrame = nullptr;
    SceneObject::Destroy(&second.Object());
    // Asking twice must not destroy twice, so the hooks below appear once.
    SceneObject::Destroy(&second.Object());
    EXPECT_TRUE(ref);
    // Until the frame ends, the object can still be found and its references hold.
    EXPECT_EQ(&second.Object(), SceneObject::Find("second"));
    // Leaves the dying tree in time and lives on.
    saved.SetParent(nullptr);
  };
  StepScene();
  // The second gets no step at all after the call. The saved one was in the dying tree at the time
  // and misses this OnFrame, but gets its late step.
  EXPECT_THAT(TakeHappened(),
              ElementsAre("first.frame", "first.late", "saved.late", "second.disable", "second.destroy"));
  EXPECT_FALSE(ref);
  // Using a reference to something destroyed throws instead of reaching into freed memory.
  EXPECT_THROW(ref->Say("gone"), MissingReference);
  StepScene();
  EXPECT_THAT(TakeHappened(), ElementsAre("first.frame", "saved.frame", "first.late", "saved.late"));
  // Destroys just the component and at once. Its object stays, as saved.Get below shows by finding
  // no probe.
  SceneObject::DestroyNow(&child);
  SceneObject::DestroyNow(&first.Object());
  EXPECT_THAT(TakeHappened(), ElementsAre("saved.disable", "saved.destroy", "first.disable", "first.destroy"));
  EXPECT_EQ(nullptr, SceneObject::Find("first"));
  EXPECT_EQ(nullptr, saved.Get<Probe>());
  StepScene();
  EXPECT_THAT(TakeHappened(), IsEmpty());
}

TEST(Scene, NothingTakesStepsInADyingTree) {
  Probe& dying = Make("dying");
  Probe& moved = Make("moved");
  SceneObject& late = SceneObject::CreateInactive("late", &dying.Object());
  late.Add<Probe>();
  StepScene();
  TakeHappened();
  Probe::onFrame = [&](Probe&) {
    Probe::onFrame = nullptr;
    SceneObject::Destroy(&dying.Object());
    Make("new", &dying.Object());
    // Moving into a dying tree is enough to lose the step and to be destroyed with it.
    moved.Object().SetParent(&dying.Object());
    late.SetActive(true);
    // Switched on inside the dying tree but taken out of it before the frame goes on, so it starts
    // and lives.
    late.SetParent(nullptr);
  };
  StepScene();
  // The new one is created and enabled but never starts. At the end the whole tree is disabled
  // first, from the top down, and only then destroyed.
  EXPECT_THAT(TakeHappened(), ElementsAre("dying.frame", "new.create", "new.enable", "late.create", "late.enable",
                                          "late.start", "late.late", "dying.disable", "new.disable", "moved.disable",
                                          "dying.destroy", "new.destroy", "moved.destroy"));
}

TEST(Scene, AfterEverythingWasTakenDownTheProcessCanStartAnew) {
  Make("scene");
  Make("kept").Object().KeepAcrossScenes();
  App::Shutdown();
  // Drops what the shutdown wrote, as only the second life is checked.
  TakeHappened();
  Make("scene");
  Make("kept").Object().KeepAcrossScenes();
  StepScene();
  // Kept objects start and step before those of the scene, although this one was made later.
  EXPECT_THAT(TakeHappened(), ElementsAre("scene.create", "scene.enable", "kept.create", "kept.enable", "kept.start",
                                          "scene.start", "kept.frame", "scene.frame", "kept.late", "scene.late"));
}

TEST(Scene, AFailingHookIsLoggedAndTheOthersGoOn) {
  Make("bad");
  Make("good");
  Probe::onFrame = [](Probe& probe) {
    if (probe.Object().GetName() == "bad") throw std::runtime_error("broken");
  };
  StepScene();
  // The log names the class and the hook along with the exception's text.
  EXPECT_TRUE(Log::Contains("Probe.OnFrame: broken"));
  EXPECT_THAT(TakeHappened(), testing::Contains("good.frame"));
}

TEST(Scene, ACopyTakesAuthoredFieldsAndItsInnerReferencesFollow) {
  SceneObject& outside = SceneObject::Create("outside");
  SceneObject& top = SceneObject::Create("top");
  SceneObject& child = SceneObject::Create("child", &top);
  Probe& probe = top.Add<Probe>();
  probe.number = 5;
  probe.notAuthored = 6;
  probe.target = child;
  Probe& other = child.Add<Probe>();
  other.target = outside;
  // One reference to a probe in the child and one to the probe itself, both inside the tree that
  // is copied.
  probe.friends = {Ref<Probe>(other), Ref<Probe>(probe)};
  top.Place().SetLocalPosition({1, 2, 3});
  StepScene();
  TakeHappened();

  SceneObject& copy = SceneObject::Copy(top);
  // The copy goes through the same hooks as a new tree, all creation before all enabling.
  EXPECT_THAT(TakeHappened(), ElementsAre("top.create", "child.create", "top.enable", "child.enable"));
  Probe& twin = *copy.Get<Probe>();
  EXPECT_EQ(5, twin.number);
  EXPECT_EQ(0, twin.notAuthored);
  // References to something inside the copied tree lead to its twin in the copy, also those in a
  // list. The one to "outside" below stays as it was.
  EXPECT_EQ(twin.target, copy.Child(0));
  EXPECT_EQ(twin.friends[0], copy.Child(0)->Get<Probe>());
  EXPECT_EQ(twin.friends[1], &twin);
  EXPECT_EQ(copy.Child(0)->Get<Probe>()->target, &outside);
  EXPECT_EQ(Vec3(1, 2, 3), copy.Place().Position());
}

TEST(Scene, MessagesChooseTheOperationThatSuitsTheirArgument) {
  // Messages reach an object that is inactive too.
  SceneObject& object = SceneObject::CreateInactive("object");
  object.Add<Quiet>();
  const Ref<SceneObject> ref = object;
  int holder = 0;
  // The operation takes nothing, so the argument is dropped.
  EXPECT_TRUE(object.Send("Plain", 3));
  EXPECT_TRUE(object.Send("Number", 3));
  // A text doesn't suit the version with an int, so the one without an argument is called.
  EXPECT_TRUE(object.Send("Number", "text"));
  EXPECT_TRUE(object.Send("Number"));
  EXPECT_TRUE(object.Send("Real", 2));
  EXPECT_TRUE(object.Send("Words", "hello"));
  EXPECT_TRUE(object.Send("Who", ref));
  EXPECT_TRUE(object.Send("Answer", holder));
  EXPECT_EQ(7, holder);
  EXPECT_FALSE(object.Send("Real"));
  // An int may become a float, but a bool may not.
  EXPECT_FALSE(object.Send("Real", true));
  EXPECT_THAT(TakeHappened(), ElementsAre("plain", "int 3", "plain", "plain", "float 2", "hello", "object"));
  // A message that nobody took is no error unless the sender asks for a receiver, as below.
  EXPECT_TRUE(Log::Lines().empty());
  EXPECT_FALSE(object.Send("Unknown", {}, Receiver::required));
  EXPECT_EQ(1u, Log::Lines().size());
}

TEST(Scene, AnExactMatchComesFirstAndAClassReplacesWhatItInherits) {
  SceneObject& object = SceneObject::Create("object");
  object.Add<Louder>();
  // Both versions could take a 3, and the one with an int wins, although it is registered second.
  object.Send("Either", 3);
  object.Send("Either", 3.0f);
  object.Send("Number", 4);
  // The inherited version without an argument still answers, since only the one with an int was
  // replaced.
  object.Send("Number");
  object.Send("View", "text");
  object.Send("View", std::string("string"));
  EXPECT_FALSE(object.Send("Who"));
  EXPECT_THAT(TakeHappened(), ElementsAre("int 3", "float 3", "INT 4", "plain", "view text", "view string"));
}

TEST(Scene, ABroadcastReachesAllWhoeverRemovesItself) {
  SceneObject& top = SceneObject::Create("top");
  for (int i = 0; i < 3; ++i) SceneObject::Create("row", &top).Add<Quiet>();
  // Each row destroys itself during the broadcast, so going through the live list of children
  // would skip some or read freed ones.
  top.Broadcast("Leave");
  EXPECT_THAT(TakeHappened(), ElementsAre("leave", "leave", "leave"));
  EXPECT_EQ(0, top.ChildCount());
}

TEST(Scene, ARoutineRunsItsFirstPartAtOnceAndEndsForGoodWithItsHost) {
  Quiet& quiet = SceneObject::Create("host").Add<Quiet>();
  // Runs up to the first co_await before Run returns.
  RoutineHandle routine = quiet.Run(quiet.Count(2));
  EXPECT_THAT(TakeHappened(), ElementsAre("first"));
  StepScene();
  EXPECT_THAT(TakeHappened(), ElementsAre("next"));
  // The second of the two waits ends in the first of these frames, and the routine finishes there.
  // The other frames add nothing.
  StepScene(3);
  EXPECT_THAT(TakeHappened(), ElementsAre("next", "done", "guard"));
  EXPECT_FALSE(routine.IsRunning());

  routine = quiet.Run(quiet.Count(9));
  // Ends the routine at once and for good. Its frame is destroyed, so "guard" comes without
  // "done".
  quiet.Object().SetActive(false);
  EXPECT_THAT(TakeHappened(), ElementsAre("first", "guard"));
  // Refused, because the host is inactive. The body never began, so neither "first" nor "guard" is
  // written, as the check after the frames shows.
  quiet.Run(quiet.Count(1));
  EXPECT_TRUE(Log::Contains("cannot start"));
  quiet.Object().SetActive(true);
  StepScene(2);
  EXPECT_THAT(TakeHappened(), IsEmpty());
  // Sending the name of an operation that returns a routine also runs it.
  quiet.Object().Send("Count", 1);
  StepScene(2);
  EXPECT_THAT(TakeHappened(), ElementsAre("first", "next", "done", "guard"));
}

TEST(Scene, ARoutineEndsWithTheComponentWhoseOperationItIs) {
  Quiet& host = SceneObject::Create("host").Add<Quiet>();
  Quiet& owner = SceneObject::Create("owner").Add<Quiet>();
  // The routine belongs to one component and runs on another, so two lives can end it.
  const RoutineHandle routine = host.Run(owner.Count(9));
  TakeHappened();
  owner.Object().SetActive(false);
  StepScene();
  EXPECT_THAT(TakeHappened(), ElementsAre("next"));  // only its host's being switched off ends it
  SceneObject::Destroy(&owner.Object());
  StepScene(2);
  // Destroy takes effect at the end of the frame, so the routine gets one more turn before its
  // frame goes with the owner.
  EXPECT_THAT(TakeHappened(), ElementsAre("next", "guard"));
  EXPECT_FALSE(routine.IsRunning());
}

class Waiter : public Behaviour {
  BEHAVIOUR(Waiter, Behaviour)
 public:
  Routine HideAfterwards() {
    co_await NextFrame();
    // Switches off the routine's own host while it runs. It goes on to its next co_await and is
    // dropped there, so "still here" is written and "never" is not.
    Object().SetActive(false);
    happened.push_back("still here");
    co_await NextFrame();
    happened.push_back("never");
  }
  Routine Waits() {
    co_await Seconds(0.1);
    happened.push_back("seconds");
    co_await Until([this] { return ready; });
    happened.push_back("ready");
    // Goes on when the inner routine ends. Here that one switches off the host of both, so this
    // one isn't resumed either.
    co_await Ended(Run(HideAfterwards()));
    happened.push_back("never");
  }
  bool ready = false;
};
BEHAVIOUR_TABLE(Waiter) {}

TEST(Scene, RoutinesWaitForTimeConditionsAndEachOther) {
  Waiter& waiter = SceneObject::Create("waiter").Add<Waiter>();
  waiter.Run(waiter.Waits());
  // Waiting goes by scaled time, so twenty frames at scale 0 don't shorten it.
  Time::SetScale(0);
  StepScene(20);
  EXPECT_THAT(TakeHappened(), IsEmpty());
  Time::SetScale(1);
  // Four frames make 0.08 seconds, short of the 0.1, and two more make 0.12.
  StepScene(4);
  EXPECT_THAT(TakeHappened(), IsEmpty());
  StepScene(2);
  EXPECT_THAT(TakeHappened(), ElementsAre("seconds"));
  waiter.ready = true;
  // The condition is asked in each frame, so one is enough once it holds.
  StepScene(1);
  EXPECT_THAT(TakeHappened(), ElementsAre("ready"));
  StepScene(3);
  EXPECT_THAT(TakeHappened(), ElementsAre("still here"));
}

TEST(Scene, ASceneLoadRebuildsAllButWhatIsKept) {
  Scenes::Register("one", [] {
    Make("a");
    Make("b");
    happened.push_back("built " + Scenes::Current());
  });
  Scenes::Register("two", [] { Make("c"); });
  Scenes::Load("one");
  // An unknown name is logged and leaves the load of "one" in place.
  Scenes::Load("unknown");
  EXPECT_TRUE(Log::Contains("unknown"));
  StepScene();
  // The scene's function runs to its end before any hook, so the objects it makes come to life
  // together.
  EXPECT_THAT(TakeHappened(), ElementsAre("built one", "a.create", "b.create", "a.enable", "b.enable"));
  // Also moves it ahead of the scene's objects, which is why b starts before a below.
  SceneObject::Find("b")->KeepAcrossScenes();
  const Ref<SceneObject> a = SceneObject::Find("a");
  Scenes::Load("two");
  Scenes::OnLoaded([] { happened.push_back("loaded"); });
  StepScene();
  // The load waits until the old scene has had its full frame. Then what isn't kept is destroyed,
  // the new scene comes to life, and the callback runs last.
  EXPECT_THAT(TakeHappened(), ElementsAre("b.start", "a.start", "b.frame", "a.frame", "b.late", "a.late", "a.disable",
                                          "a.destroy", "c.create", "c.enable", "loaded"));
  EXPECT_FALSE(a);
  EXPECT_TRUE(SceneObject::Find("b"));
  App::Shutdown();
  // The scene's objects go first and the kept ones after them.
  EXPECT_THAT(TakeHappened(), ElementsAre("c.disable", "c.destroy", "b.disable", "b.destroy"));
}

TEST(Scene, TemplatesAreFoundByPathAndNeverComeToLife) {
  Templates::Register("FX/Boom", [](SceneObject& top) { top.Add<Probe>().number = 3; });
  // The path is found whatever its case, but the name comes from the path as it was registered.
  SceneObject* boom = Templates::Find("fx/boom");
  ASSERT_TRUE(boom);
  EXPECT_EQ("Boom", boom->GetName());
  EXPECT_EQ(boom, Templates::Find("FX/Boom"));
  EXPECT_EQ(nullptr, Templates::Find("FX/None"));
  EXPECT_EQ(1u, Templates::All("FX").size());
  StepScene();
  // The template has a probe, yet none of its hooks ran and no search for live objects finds it.
  EXPECT_THAT(TakeHappened(), IsEmpty());
  EXPECT_TRUE(SceneObject::FindAll<Probe>(Search::all).empty());
  EXPECT_EQ(3, SceneObject::Copy(*boom).Get<Probe>()->number);
  EXPECT_THAT(TakeHappened(), ElementsAre("Boom.create", "Boom.enable"));
}

TEST(Scene, WhatIsShownAndHiddenWithinAFrameTakesNoStep) {
  SceneObject::Create("stays").Add<Probe>();
  StepScene(2);
  SceneObject& flash = SceneObject::Create("flash");
  flash.Add<Probe>();
  // Off again before a frame came, so it gets neither a start nor a step.
  flash.SetActive(false);
  TakeHappened();
  StepScene();
  EXPECT_THAT(TakeHappened(), ElementsAre("stays.frame", "stays.late"));
}

TEST(Scene, WorldPlacesFollowTheirParentsAtOnce) {
  SceneObject& top = SceneObject::Create("top");
  SceneObject& child = SceneObject::Create("child", &top);
  child.Place().SetLocalPosition({0, 0, 2});
  top.Place().SetLocalEuler({0, 90, 0});
  top.Place().SetLocalScale({1, 1, 3});
  // The child's 2 along z is stretched by 3 and turned by 90 degrees onto x, which makes 6.
  EXPECT_NEAR(6, child.Place().Position().x, 1e-5f);
  top.Place().SetPosition({10, 0, 0});
  EXPECT_NEAR(16, child.Place().Position().x, 1e-5f);
  // The way back: 22 is 6 beyond the child's 16, and divided by the scale of 3 that is 2 along z.
  EXPECT_NEAR(2, child.Place().PointFromWorld({22, 0, 0}).z, 1e-5f);
  // Leaving the parent keeps the place in the world, so the inherited scale of 3 moves into the
  // child's own.
  child.SetParent(nullptr);
  EXPECT_NEAR(16, child.Place().Position().x, 1e-5f);
  EXPECT_NEAR(3, child.Place().LocalScale().z, 1e-5f);
  // A scale of 0 can't be undone, and the answer is zero rather than a division by it.
  top.Place().SetLocalScale(0);
  EXPECT_EQ(Vec3(0), top.Place().PointFromWorld({1, 2, 3}));
}

}  // namespace engine
