/*
 * Keeps all running routines in one list and, on each pass, resumes those whose wait is over.
 * Start runs a routine up to its first wait at once, unless a scene is being taken down; the
 * passes carry it on from there. Ending destroys the coroutine and marks the state shared with its
 * handles, while the entry stays listed until a pass has finished, so that indices hold meanwhile.
 */
#include "scene/Routine.h"

#include <vector>

#include "base/Log.h"
#include "scene/Component.h"
#include "scene/Lifecycle.h"
#include "scene/SceneObject.h"
#include "scene/Time.h"

namespace engine {

struct Routines::Running {
  Routine::Coroutine coroutine;
  std::shared_ptr<RoutineHandle::State> state;
  Component* host;
  Component* owner;
  bool isResuming = false;

  // A coroutine may only be destroyed while suspended, so one that stops itself is just marked,
  // and Resume ends it afterwards.
  void End() {
    if (isResuming) {  // it goes on to its next wait first
      state->stopped = true;
      return;
    }
    state->ended = true;
    if (coroutine) std::exchange(coroutine, nullptr).destroy();
  }
};

namespace {

template <class Running>
std::vector<std::unique_ptr<Running>>& AllOf() {
  static auto& all = *new std::vector<std::unique_ptr<Running>>();  // some may still wait when the process ends
  return all;
}

}  // namespace

// After this the coroutine stands at its final suspend, so Resume finds it done and ends it.
void Routine::promise_type::unhandled_exception() {
  LogCaught("a routine ended");
}

void RoutineHandle::Stop() {
  if (IsRunning()) Routines::Stop(*state_);
}

void Routines::Stop(const RoutineHandle::State& state) {
  auto& all = AllOf<Running>();
  for (size_t i = 0; i < all.size(); ++i)
    if (all[i]->state.get() == &state) return all[i]->End();
}

RoutineHandle Routines::Start(Component& host, Routine routine) {
  RoutineHandle handle;
  if (host.IsGone() || !host.IsActive()) {
    Log::Error(fmt::format("a routine cannot start on inactive {}", host.GetKind().name));
    return handle;
  }
  handle.state_ = std::make_shared<RoutineHandle::State>();
  // Takes the handle out of `routine`, whose destructor would otherwise destroy the coroutine.
  const Routine::Coroutine coroutine = std::exchange(routine.coroutine_, nullptr);
  Component* owner = coroutine.promise().owner ? coroutine.promise().owner : &host;
  host.hasRoutines_ = owner->hasRoutines_ = true;
  auto& all = AllOf<Running>();
  all.push_back(std::make_unique<Running>(Running{coroutine, handle.state_, &host, owner}));
  // Stays valid when the routine starts others and the vector grows, since each entry has its own
  // allocation.
  Running& running = *all.back();
  // While a scene is taken down, only kept objects can get here: theirs begins in the next frame.
  if (!Lifecycle::IsTakingDown()) Resume(running);
  return handle;
}

void Routines::Resume(Running& running) {
  Routine::promise_type& promise = running.coroutine.promise();
  promise.wait = nullptr;
  promise.untilFrameEnd = false;
  running.isResuming = true;
  running.coroutine.resume();
  running.isResuming = false;
  if (running.coroutine.done() || running.state->stopped) running.End();
}

void Routines::AdvanceWhere(bool atFrameEnd) {
  auto& all = AllOf<Running>();
  // Routines started during this pass are appended behind `count` and get their first turn in the
  // next one.
  const size_t count = all.size();
  for (size_t i = 0; i < count; ++i) {
    Running& running = *all[i];
    if (running.state->ended || running.isResuming) continue;
    const Component& host = *running.host;
    // Routines of a dying or inactive host are passed over, not ended, and can go on later.
    if (host.stepFrom_ == ~0u && (host.dying_ || host.Object().IsDying() || !host.IsActive())) continue;
    const Routine::promise_type& promise = running.coroutine.promise();
    if (promise.untilFrameEnd != atFrameEnd) continue;
    try {
      if (!promise.wait || promise.wait->IsOver()) Resume(running);
    } catch (...) {
      LogCaught("a routine's condition");
      running.End();
    }
  }
  std::erase_if(all, [](const auto& running) { return running->state->ended; });
}

void Routines::Advance() {
  AdvanceWhere(false);
}
void Routines::AdvanceAtFrameEnd() {
  AdvanceWhere(true);
}

void Routines::StopAll(Component& component, bool itsOwn) {
  auto& all = AllOf<Running>();
  for (size_t i = 0; i < all.size(); ++i) {
    Running& running = *all[i];
    if (running.state->ended) continue;
    if (running.host == &component || (itsOwn && running.owner == &component)) running.End();
  }
}

// At least one frame: made in frame 10, counts of 0 and 1 are both over in frame 11.
Frames::Frames(int count) : frame_(Time::Frame() + uint32_t(std::max(count, 1))) {}
bool Frames::IsOver() {
  return Time::Frame() >= frame_;
}

Seconds::Seconds(double seconds) : until_(Time::Now() + seconds), frame_(Time::Frame()) {}
// The frame test makes even Seconds(0) wait for a later frame.
bool Seconds::IsOver() {
  return Time::Frame() > frame_ && Time::Now() >= until_;
}

UnscaledSeconds::UnscaledSeconds(double seconds) : until_(Time::Unscaled() + seconds), frame_(Time::Frame()) {}
bool UnscaledSeconds::IsOver() {
  return Time::Frame() > frame_ && Time::Unscaled() >= until_;
}

}  // namespace engine
