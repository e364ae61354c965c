// Gives a text a shadow, made from a copy of it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_CreateTextShadow : public Behaviour {
  BEHAVIOUR(MUI_CreateTextShadow, Behaviour)

 public:
  void CreateShadow();
  void TextChanged();
  void OnStart() override;
  void OnFrame() override;

  Color shadowColor{0, 0, 0, 1};
  Vec3 shadowOffset{0.03f, -0.03f, 0.1f};

 private:
  int createShadowDelay = -1;
  Ref<SceneObject> shadowObject;
  Ref<Text3D> tmThis, tmShadow;
};

}  // namespace game
