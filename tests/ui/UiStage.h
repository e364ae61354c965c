// A UI camera and plain things to touch, for tests of single controls.
#pragma once

#include "app/GameDriver.h"
#include "graphics/MeshRenderer.h"
#include "input/InputFeed.h"
#include "physics/BoxCollider.h"
#include "physics/Layers.h"
#include "ui/builders/Build.h"
#include "ui/layout/SlicedMesh.h"

namespace game {

// Notes every message that a control can send.
class Witness : public Behaviour {
  BEHAVIOUR(Witness, Behaviour)

 public:
  void Down() { heard.push_back("Down"); }
  void Up() { heard.push_back("Up"); }
  void Click() { heard.push_back("Click"); }
  void Number(int number) { heard.push_back(fmt::format("int {}", number)); }
  void Value(float number) { heard.push_back(fmt::format("float {:.2f}", number)); }
  void Flag(bool flag) { heard.push_back(flag ? "true" : "false"); }
  void Text(std::string text) { heard.push_back(text); }
  void Plain() { heard.push_back("plain"); }
  engine::Routine Later(int number) {
    co_await engine::NextFrame();
    Number(number);
  }

  std::vector<std::string> Take() { return std::exchange(heard, {}); }

  std::vector<std::string> heard;
};

// 1000 x 750 pixels show 13.33 x 10 units: one unit is 75 pixels, and the middle is (500, 375).
class UiStage : public testing::Test {
 protected:
  UiStage();

  // On the layer of the interface, with a box to hit, as wide and high as it is drawn.
  SceneObject& Add(std::string_view name, Vec2 center, Vec2 size, SceneObject* parent = nullptr);
  Witness& AddWitness(std::string_view name, Vec2 center, Vec2 size = {1, 1}) {
    return Add(name, center, size).Add<Witness>();
  }
  static Vec2 Pixel(Vec2 place) { return Vec2(500, 375) + place * 75.0f; }

  void Finger(int number, Vec2 place) { engine::InputFeed::FingerDown(number, Pixel(place)); }
  void MoveFinger(int number, Vec2 place) { engine::InputFeed::FingerTo(number, Pixel(place)); }
  void LiftFinger(int number) { engine::InputFeed::FingerUp(number); }
  void Tap(Vec2 place) { game.TapAt(Pixel(place)); }
  void Drag(Vec2 from, Vec2 to) { game.DragAt(Pixel(from), Pixel(to)); }

  engine::GameDriver game{1000, 750};
  Ref<Camera> camera;
};

}  // namespace game
