// What waits for the dialogue box, in the order in which it came: messages, and routines that show something
// themselves.
#pragma once

#include <deque>
#include <memory>

#include "ui/common/Common.h"

namespace game {

class DialogueQueue : public Behaviour {
  BEHAVIOUR(DialogueQueue, Behaviour)

 public:
  // A routine's place in the queue. Who lets go of it gives it up.
  using Place = std::shared_ptr<const void>;

  static void Add(const std::string& key);
  static Place Join();
  static bool IsTurnOf(const Place& place);  // the box is free for it now; that ends the waiting
  static bool IsEmpty();
  static void DropMessages();  // of a game that is left

  static void CreateInstance();
  void OnCreate() override;
  void OnFrame() override;

 private:
  struct Waiting {
    std::string key;
    std::weak_ptr<const void> place;  // in place of a key
    bool isPlace = false;
  };

  static bool IsBoxFree();

  static inline std::deque<Waiting> queue;
  static inline Ref<DialogueQueue> instance;
};

}  // namespace game
