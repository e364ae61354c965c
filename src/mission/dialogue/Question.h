// Asks the player, and waits for the answer to this very question:
//
//   const bool isSure = co_await Question("tD_UndockQuestion");
//   if (isSure) Undock();
//
// Keep the answer in a variable like this: GCC 12 loses `this` in a routine that has no variable and asks inside an
// `if`. It waits its turn while another text is open or the screen fades out, and is asked again when the scene ends
// over it. Closed in any other way, it means no.
#pragma once

#include "mission/dialogue/DialogueQueue.h"
#include "scene/Ref.h"
#include "scene/Routine.h"

namespace game {

class Dialogue;

class Question : public engine::Wait {
 public:
  // Destructive: yes gives something up for good. It looks like it, and keys and pads start on no.
  enum Kind { plain, destructive };

  // It lets whoever comes after it go first while it is held back.
  explicit Question(std::string key, Kind kind = plain, bool (*isHeldBack)() = nullptr)
      : key_(std::move(key)), kind_(kind), isHeldBack_(isHeldBack) {}

  bool IsOver() override;
  bool await_ready() { return IsOver(); }
  void await_suspend(engine::Routine::Coroutine coroutine) { coroutine.promise().wait = this; }
  bool await_resume() const { return isAgreed_; }

 private:
  std::string key_;
  Kind kind_;
  bool (*isHeldBack_)();
  DialogueQueue::Place place_;  // while it waits its turn
  engine::Ref<Dialogue> box_;   // that shows it
  int number_ = 0;              // of its text
  bool isAgreed_ = false;
};

}  // namespace game
