// Shortens lines that are too wide and ends them with dots.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_cut_TextArea : public Behaviour {
  BEHAVIOUR(MUI_cut_TextArea, Behaviour)

 public:
  void Calculate();
  void OnStart() override { Calculate(); }

  float W = 0.9f;  // in the parent's units
  std::string cutSuffix = "...";

 private:
  static std::string Cut(std::string line, const Text3D& text, float width);
};

}  // namespace game
