// Shortens lines that are too wide and ends them with dots.
#pragma once

#include "ui/Common.h"

namespace game {

class MUI_cut_TextArea : public Behaviour {
  BEHAVIOUR(MUI_cut_TextArea, Behaviour)

 public:
  void Calculate();
  void OnCreate() override;
  void OnStart() override;

  float W = 0.9f;
  std::string cutSuffix = "...";

 private:
  Ref<Text3D> textMesh;
};

}  // namespace game
