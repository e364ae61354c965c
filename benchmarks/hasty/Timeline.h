// What hands do, each deed at its second, at any frame rate.
#pragma once

#include <functional>
#include <vector>

#include "base/Math.h"
#include "input/Key.h"

namespace hasty {

class Timeline {
 public:
  void At(double second, std::function<void()> deed);
  void Tap(double second, engine::Vec2 pixel, int finger = 1);
  void Click(double second, engine::Vec2 pixel);  // with the mouse
  void Press(double second, engine::Key key);

  void Play(double seconds, double frame);  // both from now on

 private:
  struct Deed {
    double second;
    std::function<void()> act;
  };
  std::vector<Deed> deeds_;
};

}  // namespace hasty
