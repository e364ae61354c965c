// The radar's symbols lie in the scene, and so below the buttons of the display. Those of enemies are drawn once more
// on the button that hides them. Each symbol offers itself anew in every late step.
#pragma once

#include <array>
#include <span>

#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "physics/Collider.h"
#include "scene/Behaviour.h"

namespace game {

class Area;

class ButtonMarks : public engine::Behaviour {
  BEHAVIOUR(ButtonMarks, Behaviour)

 public:
  static ButtonMarks& Create(const Area& screen, std::span<engine::SceneObject* const> controls);
  // `column` of the radar's icons; far ones are small.
  static void Add(engine::Vec3 place, int column, bool isFar);

  void OnLateFrame() override;

 private:
  void Put(engine::Vec3 place, int column, bool isFar);
  bool IsOnButton(engine::Vec3 spot) const;

  static constexpr size_t kMost = 8;
  static inline engine::Ref<ButtonMarks> instance;
  engine::Ref<engine::Camera> eye, display;  // of the scene, and of the buttons
  std::vector<engine::Ref<engine::Collider>> buttons;
  std::array<engine::Ref<engine::MeshRenderer>, kMost> marks;
  std::array<std::array<engine::MeshPtr, 4>, 2> icons;  // near and far
  size_t shown = 0, wasShown = 0;
};

}  // namespace game
