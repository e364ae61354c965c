// The on-screen stick of the flight: it appears where a finger touches the open scene and follows it. The steering
// reads `axis`.
#pragma once

#include <span>

#include "input/Input.h"
#include "ui/common/Common.h"

namespace game {

class VirtualJoystick : public Behaviour {
  BEHAVIOUR(VirtualJoystick, Behaviour)

 public:
  static inline Vec3 axis{0};  // x and y within a circle of 1; z is 0.1 while a finger holds the stick

  static bool CanBeUsed();

  void OnStart() override;
  void OnEnable() override { PassOverEarlierTouches(); }
  void OnDisable() override { Cover(); }
  void OnFrame() override;
  void Show();
  void Hide();
  bool HitButton(Vec2 position) const;
  Vec3 Delta(Vec2 position) const;
  static Vec3 Screen2MUI(Vec2 position);

  Ref<SceneObject> pivot;       // all of it, seen only while it is held
  Ref<SceneObject> bkg, stick;  // the ring and the knob

 private:
  using Touches = std::span<const engine::Input::Touch>;

  bool Follow(Touches touches);  // false when the finger that held the stick is gone
  bool Take(Touches touches);
  void PassOverEarlierTouches();
  void Cover();  // it steers nothing, but the thumb that rests on it has it again afterwards

  int fingerID = -1;
  uint32_t heldSince = 0;  // the frame in which that finger came down
  uint32_t takesFrom = 0;  // a finger that came down before this frame cannot take the stick
  float scale = 1;
  Vec2 startPos{-1, 0};  // where that finger touched down
  bool used = false;
  bool waitsForPad = false;  // it came while a pad steered, and has the ship as soon as that lets go
};

}  // namespace game
