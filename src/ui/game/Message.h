// The hint bubble of flight and base: a text on a plate that fits it, shown for a while.
#pragma once

#include "ui/common/Common.h"

namespace game {

class Message : public Behaviour {
  BEHAVIOUR(Message, Behaviour)

 public:
  static void Show(const std::string& t) { Show(t, 10000); }
  static void Show(const std::string& t, float delay);  // seconds of game time
  static void Remark(const std::string& key);           // what a speaker says in passing, without waiting for an answer
  static void Hide();
  static bool IsVisible();
  static void RepaintBkg();
  static void ShowMapTutorial();

  void OnCreate() override;
  void OnLateFrame() override;

  static inline Ref<Message> inst;

  Ref<Text3D> text;
  Ref<SceneObject> bkg;
  Ref<SceneObject> mapTutorial;

 private:
  void FitPlate();

  double time = 30000;  // when it hides itself
  Vec3 posBkgOrg{0}, posTxtOrg{0};
  bool updateBkg = false;
};

}  // namespace game
