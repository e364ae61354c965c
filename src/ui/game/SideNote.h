// A small line at the flight's side for what the player need not answer: it never lies over the sight.
#pragma once

#include "ui/common/Common.h"

namespace game {

class Area;

class SideNote : public Behaviour {
  BEHAVIOUR(SideNote, Behaviour)

 public:
  static SideNote& Create(const Area& place);
  static void Show(const std::string& text, float seconds);

  void OnFrame() override;

 private:
  static inline Ref<SideNote> instance;
  Ref<Text3D> text_;
  double until_ = 0;
};

}  // namespace game
