/*
 * Runs the steps of a frame over sorted lists of behaviours, one list for each kind of step.
 * Enlist puts a behaviour into the lists its kind asks for, where it waits among the newcomers
 * until that step settles its list. Switching off shows as ~0u in stepFrom_: such entries are
 * passed over at once and dropped later. Starts empties its list instead of keeping it, and the
 * late and physics steps wait for the started_ flag that it sets.
 */
#include "scene/SceneLoop.h"

#include "base/Log.h"
#include "scene/Behaviour.h"
#include "scene/Lifecycle.h"
#include "scene/Time.h"

namespace engine {

// The behaviours that take one kind of step, in order. Those switched off stay listed until the next change.
class StepList {
 public:
  using Hook = void (*)(Behaviour&);
  explicit StepList(Step step, Hook StepHooks::*hook = nullptr) : step_(uint8_t(step)), hook_(hook) {}

  void Add(Behaviour& behaviour) {
    // One bit for each list in listed_ keeps a behaviour from being listed twice when it is
    // switched off and on again.
    if (behaviour.listed_ & step_) return;
    behaviour.listed_ |= step_;
    added_.push_back({KeyOf(behaviour), &behaviour, hook_ ? behaviour.GetKind().steps.*hook_ : nullptr});
  }

  // Brings the newcomers into order among the entries. It must come before Run, as Add leaves
  // entries_ alone so that a hook can add behaviours while the list is walked.
  void Settle() {
    if (std::exchange(reorder_, false)) {
      for (Entry& entry : entries_) entry.key = KeyOf(*entry.behaviour);
      std::sort(entries_.begin(), entries_.end());
      for (Entry& entry : added_) entry.key = KeyOf(*entry.behaviour);
    }
    if (added_.empty()) return;
    ForgetIdle();
    if (added_.empty()) return;  // all were switched off again before their first step
    std::sort(added_.begin(), added_.end());
    // Merged from the back, as std::inplace_merge would allocate.
    size_t old = entries_.size();
    // This only makes room; the loop fills it from the back. With keys 10, 30 and newcomers 20,
    // 40, first 40 goes last, then 30 moves up one, then 20 takes its place and 10 stays.
    entries_.insert(entries_.end(), added_.begin(), added_.end());
    while (!added_.empty()) {
      Entry& last = entries_[old + added_.size() - 1];
      if (old > 0 && added_.back() < entries_[old - 1]) {
        last = entries_[--old];
      } else {
        last = added_.back();
        added_.pop_back();
      }
    }
  }

  void ForgetIdle() {
    const auto isIdle = [this](const Entry& entry) {
      if (entry.behaviour->stepFrom_ != ~0u) return false;
      // Without clearing the bit, Add would refuse the behaviour when it is switched on again.
      entry.behaviour->listed_ &= uint8_t(~step_);
      return true;
    };
    std::erase_if(entries_, isIdle);
    std::erase_if(added_, isIdle);
  }

  void OrderChanged() { reorder_ = true; }

  // `next` moves on before the hook is called, so a hook that throws costs only its own turn: the
  // outer loop goes on with the behaviour after it.
  template <class IsDue>
  void Run(const char* name, IsDue isDue) {
    size_t next = 0;
    while (next < entries_.size()) {
      try {
        while (next < entries_.size()) {
          const Entry& entry = entries_[next++];
          if (isDue(*entry.behaviour)) entry.hook(*entry.behaviour);
        }
      } catch (...) {
        LogCaught(fmt::format("{}.{}", entries_[next - 1].behaviour->GetKind().name, name));
      }
    }
  }

  // The answer holds until the next call.
  const std::vector<Behaviour*>& TakeAdded() {
    ForgetIdle();
    if (std::exchange(reorder_, false))
      for (Entry& entry : added_) entry.key = KeyOf(*entry.behaviour);
    std::sort(added_.begin(), added_.end());
    taken_.clear();
    for (const Entry& entry : added_) {
      entry.behaviour->listed_ &= uint8_t(~step_);
      taken_.push_back(entry.behaviour);
    }
    added_.clear();
    return taken_;
  }
  bool HasAdded() const { return !added_.empty(); }

 private:
  struct Entry {
    uint64_t key;
    Behaviour* behaviour;
    Hook hook;
    bool operator<(const Entry& other) const { return key < other.key; }
  };

  // The class order fills the top 16 bits, shifted so that negative ones sort first: -1 becomes
  // 0x7fff, 0 becomes 0x8000. Bit 47 is 0 for kept objects, which puts them ahead within a class
  // order, and born_ decides the rest. Orders must lie within -32768 to 32767, or they wrap.
  static uint64_t KeyOf(const Behaviour& behaviour) {
    const uint64_t order = uint64_t(behaviour.GetKind().order + 0x8000) & 0xffff;
    return order << 48 | uint64_t(!behaviour.Object().IsKept()) << 47 | behaviour.born_;
  }

  const uint8_t step_;
  Hook StepHooks::*const hook_;
  std::vector<Entry> entries_;
  std::vector<Entry> added_;
  std::vector<Behaviour*> taken_;
  bool reorder_ = false;
};

namespace {

struct Lists {
  StepList start{kStartStep}, frame{kFrameStep, &StepHooks::frame}, late{kLateStep, &StepHooks::late},
      physics{kPhysicsStep, &StepHooks::physics};
  std::array<StepList*, 4> all{&start, &frame, &late, &physics};
};

Lists& TheLists() {
  static Lists lists;
  return lists;
}

template <class Notice>
void Tell(const char* name, Notice notice) {
  for (Behaviour* behaviour : SceneObject::FindAll<Behaviour>()) {
    try {
      // The list was collected beforehand, so an earlier notice may have removed this one.
      if (!behaviour->IsGone()) notice(*behaviour);
    } catch (...) {
      LogCaught(name);
    }
  }
}

void TellPutAway() {
  Tell("OnPutAway", [](Behaviour& behaviour) { behaviour.OnPutAway(); });
}

}  // namespace

void SceneLoop::Enlist(Component& component) {
  if (component.dying_ || component.Object().IsDying()) return;
  // Switched on in frame 7, a behaviour takes its first frame step in frame 8.
  component.stepFrom_ = Time::Frame() + 1;
  const int steps = component.GetKind().steps.taken;
  if (!steps) return;
  Behaviour& behaviour = static_cast<Behaviour&>(component);
  Lists& lists = TheLists();
  if (!component.started_) {
    // Physics steps and trigger events may come before the first start; physics steps wait for it.
    if (steps & (kStartStep | kPhysicsStep)) {
      lists.start.Add(behaviour);
    } else {
      // With neither a start nor a physics step there is nothing to wait for, and the late step
      // asks for this flag.
      component.started_ = true;
    }
  }
  if (steps & kFrameStep) lists.frame.Add(behaviour);
  if (steps & kLateStep) lists.late.Add(behaviour);
  if (steps & kPhysicsStep) lists.physics.Add(behaviour);
}

void SceneLoop::ForgetIdle() {
  for (StepList* list : TheLists().all) list->ForgetIdle();
}

void SceneLoop::OrderChanged() {
  for (StepList* list : TheLists().all) list->OrderChanged();
}

void SceneLoop::PhysicsStep() {
  StepList& list = TheLists().physics;
  list.Settle();
  list.Run("OnPhysicsStep",
           [](const Behaviour& behaviour) { return behaviour.stepFrom_ != ~0u && behaviour.started_; });
}

void SceneLoop::Starts() {
  StepList& list = TheLists().start;
  // An OnStart may create or switch on further behaviours; they land among the newcomers and are
  // started in another round.
  while (list.HasAdded()) {
    for (Behaviour* behaviour : list.TakeAdded()) {
      if (behaviour->stepFrom_ == ~0u || behaviour->started_) continue;
      try {
        behaviour->OnStart();
      } catch (...) {
        LogCaught(fmt::format("{}.OnStart", behaviour->GetKind().name));
      }
      // Set even when OnStart threw, so that it is not called again and the steps that wait for it
      // can begin.
      behaviour->started_ = true;
    }
  }
}

void SceneLoop::FrameStep() {
  StepList& list = TheLists().frame;
  list.Settle();
  const uint32_t frame = Time::Frame();
  // Also leaves out what is switched off, as ~0u lies above the frame number.
  list.Run("OnFrame", [frame](const Behaviour& behaviour) { return behaviour.stepFrom_ <= frame; });
}

void SceneLoop::LateStep() {
  StepList& list = TheLists().late;
  list.Settle();
  // Asks for no frame number, so a behaviour can take its late step in the very frame in which it
  // was switched on.
  list.Run("OnLateFrame", [](const Behaviour& behaviour) { return behaviour.stepFrom_ != ~0u && behaviour.started_; });
}

void SceneLoop::Clean() {
  Lifecycle::DestroyMarked();
  Lifecycle::FreeMemory();
}

void SceneLoop::TellFocus(bool gained) {
  Tell("OnFocus", [=](Behaviour& behaviour) { behaviour.OnFocus(gained); });
}
void SceneLoop::TellBackground(bool into) {
  // Every active behaviour gets OnPutAway before the first one gets OnBackground.
  if (into) TellPutAway();
  Tell("OnBackground", [=](Behaviour& behaviour) { behaviour.OnBackground(into); });
}
void SceneLoop::TellQuit() {
  TellPutAway();
  Tell("OnQuit", [](Behaviour& behaviour) { behaviour.OnQuit(); });
}

}  // namespace engine
