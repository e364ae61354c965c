/*
 * Compares, step by step, what each trigger overlaps with what it overlapped before, and turns the
 * differences into events. Raise() first looks at all watches, which only collects events, and
 * tells the behaviours afterwards, so no handler runs while the watches are being walked. Remove()
 * adds the ends of a trigger that goes away to the same list. Events hold references that are
 * checked again before each call, since a handler may destroy either side.
 */
#include "physics/Triggers.h"

#include "base/Log.h"
#include "physics/ColliderTree.h"
#include "scene/Behaviour.h"

namespace engine {

struct Triggers::Watch {
  Collider* trigger;
  std::vector<Convex> before;  // its pieces at the last step; none when it was switched on since
  bool hadMoved = false;
  std::vector<Ref<Collider>> inside;  // what it overlapped then
};

struct Triggers::Event {
  Ref<Collider> trigger, other;
  bool enters;
};

std::vector<Triggers::Watch>& Triggers::Watches() {
  static std::vector<Watch> watches;
  return watches;
}

std::vector<Triggers::Event>& Triggers::Events() {
  static std::vector<Event> events;
  return events;
}

void Triggers::Add(Collider& trigger) {
  Watches().push_back({&trigger});
}

void Triggers::Remove(Collider& trigger) {
  // Must run before the trigger is destroyed, since the watch holds a plain pointer.
  const auto watch = std::ranges::find(Watches(), &trigger, &Watch::trigger);
  if (watch == Watches().end()) return;
  for (const Ref<Collider>& other : watch->inside) Events().push_back({trigger, other, false});
  Watches().erase(watch);
}

void Triggers::Raise() {
  ColliderTree::Settle();
  for (Watch& watch : Watches()) Look(watch);
  ColliderTree::NextStep();
  // What a handler switches off reports its ends at the next step.
  static std::vector<Event> events;
  events.clear();
  // Handlers may add to Events() through Remove(); the list being walked has to be another one, as
  // growing would break the loop.
  std::swap(events, Events());
  for (const Event& event : events) Tell(event);
}

namespace {

// Parts of one thing (a wreck and its own panels) do not meet each other.
bool BelongTogether(const SceneObject& a, const SceneObject& b) {
  return a.IsWithin(b) || b.IsWithin(a);
}

bool OverlapAny(const std::vector<Convex>& a, const std::vector<Convex>& b) {
  for (const Convex& one : a)
    for (const Convex& other : b)
      if (Convex::Overlap(one, other)) return true;
  return false;
}

}  // namespace

void Triggers::Look(Watch& watch) {
  static std::vector<Convex> now, way, otherPieces;
  static std::vector<Collider*> around;
  static std::vector<Ref<Collider>> inside;
  const Collider& trigger = *watch.trigger;
  const bool moved = ColliderTree::ChangedInThisStep(trigger);

  now.clear();
  trigger.AddPieces(trigger.WorldBounds(), now);
  way = now;
  // Joins the last and present piece into one hull, so that a fast trigger does not jump over
  // things. Triggers of several pieces, and those just switched on, count only where they are now.
  if (moved && watch.before.size() == 1 && now.size() == 1) way[0].Add(watch.before[0]);
  watch.before = now;
  // What it only passed is left in the next step.
  const bool hadMoved = std::exchange(watch.hadMoved, moved);
  Bounds box;
  for (const Convex& piece : way) box.Add(piece.GetBounds());

  around.clear();
  if (!box.IsEmpty()) ColliderTree::CollectIn(box, around);
  inside.clear();
  for (Collider* other : around) {
    if (BelongTogether(trigger.Object(), other->Object())) continue;
    const bool wasInside = std::ranges::find(watch.inside, other) != watch.inside.end();
    bool isInside = wasInside;
    // When neither side has moved, the former answer holds and the costly test is spared.
    if (moved || hadMoved || ColliderTree::ChangedInThisStep(*other)) {
      otherPieces.clear();
      other->AddPieces(box, otherPieces);
      // New ones are tested against the whole way, known ones against the present place. A small
      // trigger that goes from x = 0 to 10 past a ball at 5 enters it in this step; in the next,
      // hadMoved forces a test at 10 and the ball is left.
      isInside = OverlapAny(wasInside ? now : way, otherPieces);
    }
    if (isInside) inside.push_back(*other);
    if (isInside && !wasInside) Events().push_back({*watch.trigger, *other, true});
  }
  // Also catches those that are no longer near at all. A collider that is gone gets no end event.
  for (const Ref<Collider>& other : watch.inside)
    if (other && std::ranges::find(inside, other) == inside.end()) Events().push_back({*watch.trigger, other, false});
  std::swap(watch.inside, inside);
}

namespace {

void TellObject(Collider& one, Collider& other, bool enters) {
  SceneObject& object = one.Object();
  if (object.IsDying()) return;
  // Counted beforehand, so that components which a handler adds are not told of this event. They
  // are fetched by index each time because the list may grow meanwhile.
  const size_t count = object.Components().size();
  for (size_t i = 0; i < count; ++i) {
    Component& component = *object.Components()[i];
    if (component.IsGone() || !component.IsActive() || !component.GetKind().Is(Behaviour::StaticKind())) continue;
    Behaviour& behaviour = static_cast<Behaviour&>(component);
    // An exception is logged and the remaining behaviours still hear of the event.
    try {
      enters ? behaviour.OnTriggerEnter(other) : behaviour.OnTriggerExit(other);
    } catch (...) {
      LogCaught(fmt::format("{}.{}", component.GetKind().name, enters ? "OnTriggerEnter" : "OnTriggerExit"));
    }
    if (other.IsGone()) return;
  }
}

}  // namespace

void Triggers::Tell(const Event& event) {
  // Both sides are checked again for the second call, as the first one's handlers may have
  // destroyed them.
  if (event.trigger && event.other) TellObject(*event.trigger, *event.other, event.enters);
  // Another trigger keeps its own watch.
  if (event.trigger && event.other && !event.other->IsTrigger()) TellObject(*event.other, *event.trigger, event.enters);
}

}  // namespace engine
