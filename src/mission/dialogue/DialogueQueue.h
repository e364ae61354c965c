// Messages that came while the dialogue box was open.
#pragma once

#include <deque>

#include "ui/common/Common.h"

namespace game {

class DialogueQueue : public Behaviour {
  BEHAVIOUR(DialogueQueue, Behaviour)

 public:
  static void Add(const std::string& key);
  static void CreateInstance();
  void OnCreate() override;
  void OnFrame() override;

 private:
  static inline std::deque<std::string> queue;
  static inline Ref<DialogueQueue> instance;
};

}  // namespace game
