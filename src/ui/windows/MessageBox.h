// The scene's box for short messages and yes-or-no questions. Whoever asks waits while it is open, then reads `yes`.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MessageBox : public Behaviour {
  BEHAVIOUR(MessageBox, Behaviour)

 public:
  static void Show(const std::string& t);
  static void ShowYesNo(const std::string& t);
  static bool IsOpen();

  void Yes() { yes = true; }
  void OnCreate() override;
  void OnDisable() override;

  static inline Ref<MessageBox> instance;
  static inline bool yes = false;

  Ref<Text3D> tm;
  std::vector<Ref<SceneObject>> buttons;  // 0: all right; 2, 3: yes, no; others stay hidden

 private:
  static void Open(const std::string& t, bool question);

  bool isShown = false;
};

}  // namespace game
