// Code that waits: a coroutine that the engine advances once per frame.
//
//   Routine Door::OpenSlowly() {
//     co_await Seconds(2);
//     Open();
//   }
//   ...
//   Run(OpenSlowly());
//
// Pass arguments by value: the caller's are gone when the routine goes on. Ending a routine destroys its locals.
#pragma once

#include <concepts>
#include <coroutine>
#include <memory>
#include <utility>

#include "scene/Ref.h"

namespace engine {

class Component;

// What a routine waits for; asked each frame when it is the routine's turn.
class Wait {
 public:
  virtual ~Wait() = default;
  virtual bool IsOver() = 0;

  // The routine's promise keeps a pointer to what it waits for.
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> coroutine) {
    coroutine.promise().wait = this;
  }
  void await_resume() const {}
};

class RoutineHandle {
 public:
  bool IsRunning() const { return state_ && !state_->ended; }
  void Stop();

 private:
  friend class Routine;
  friend class Routines;
  struct State {
    bool ended = false;
    bool stopped = false;
  };
  std::shared_ptr<State> state_;
};

class [[nodiscard]] Routine {
 public:
  struct promise_type {
    promise_type() = default;
    template <class Self, class... Arguments>
    explicit promise_type(Self& self, Arguments&&...) {
      if constexpr (std::is_base_of_v<Component, std::remove_cvref_t<Self>>) owner = &self;
    }
    Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();

    Component* owner = nullptr;  // whose operation this is
    Wait* wait = nullptr;        // lives in the coroutine's own frame; none: until the next turn
    bool untilFrameEnd = false;
  };
  using Coroutine = std::coroutine_handle<promise_type>;

  Routine(Routine&& other) noexcept : coroutine_(std::exchange(other.coroutine_, nullptr)) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(coroutine_, other.coroutine_);
    return *this;
  }
  ~Routine() {
    if (coroutine_) coroutine_.destroy();
  }

 private:
  friend class Routines;
  explicit Routine(Coroutine coroutine) : coroutine_(coroutine) {}
  Coroutine coroutine_;
};

// Until the routine's turn in the n-th frame from now.
class Frames : public Wait {
 public:
  explicit Frames(int count = 1);
  bool IsOver() override;
  bool await_ready() const { return false; }

 private:
  uint32_t frame_;
};

class NextFrame : public Frames {
 public:
  NextFrame() : Frames(1) {}
};

// Seconds of game time, which stands still while the game is paused.
class Seconds : public Wait {
 public:
  explicit Seconds(double seconds);
  bool IsOver() override;
  bool await_ready() const { return false; }

 private:
  double until_;
  uint32_t frame_;
};

class UnscaledSeconds : public Wait {
 public:
  explicit UnscaledSeconds(double seconds);
  bool IsOver() override;
  bool await_ready() const { return false; }

 private:
  double until_;
  uint32_t frame_;
};

// Until a condition holds: asked at once, then each frame.
template <std::predicate Condition>
class Until : public Wait {
 public:
  explicit Until(Condition condition) : condition_(std::move(condition)) {}
  bool IsOver() override { return condition_(); }
  bool await_ready() { return condition_(); }

 private:
  Condition condition_;
};

// Until another routine has ended.
class Ended : public Wait {
 public:
  explicit Ended(RoutineHandle routine) : routine_(std::move(routine)) {}
  bool IsOver() override { return !routine_.IsRunning(); }
  bool await_ready() const { return !routine_.IsRunning(); }

 private:
  RoutineHandle routine_;
};

// Until a request (anything with IsDone()) is answered. The request is dropped with the routine.
template <class Request>
class Answered : public Wait {
 public:
  explicit Answered(std::shared_ptr<Request> request) : request_(std::move(request)) {}
  bool IsOver() override { return request_->IsDone(); }
  bool await_ready() const { return request_->IsDone(); }

 private:
  std::shared_ptr<Request> request_;
};

// Until the present frame has been drawn.
struct FrameEnd {
  bool await_ready() const { return false; }
  void await_suspend(Routine::Coroutine coroutine) { coroutine.promise().untilFrameEnd = true; }
  void await_resume() const {}
};

// The running routines, in the order in which they were started.
class Routines {
 public:
  static RoutineHandle Start(Component& host, Routine routine);
  static void Advance();
  static void AdvanceAtFrameEnd();
  static void Stop(const RoutineHandle::State& state);
  // Ends those that run on the component, and with `itsOwn` also those whose operation is the component's.
  static void StopAll(Component& component, bool itsOwn);

 private:
  struct Running;
  static void Resume(Running& routine);
  static void AdvanceWhere(bool atFrameEnd);
};

}  // namespace engine
