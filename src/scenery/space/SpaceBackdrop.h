// Space behind the game's screens: sky, stars, a planet in the sunlight, its moon, and ships that pass by.
#pragma once

#include <string>

#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "scenery/space/LightPlanetInMenu.h"

namespace game {

struct SpaceBackdropOptions {
  enum class View {
    menu,   // the planet fills the right half
    intro,  // morning comes over the planet's edge, below the words
    base,   // as seen out of a hangar, for the scene's own camera
  };
  View view = View::menu;
  std::string planet = "earth";      // by the name of its icon; empty: none
  engine::Camera* camera = nullptr;  // the scene's own; none: one is made, and drawn before the interface
};

// What scenes change afterwards.
struct SpaceBackdrop {
  engine::Ref<engine::Camera> camera;
  engine::Ref<engine::SceneObject> stars;  // with the sky
  engine::Ref<engine::MeshRenderer> planet;
  engine::Ref<LightPlanetInMenu> sunlight;  // on the planet
};

// Furnishes the scene; one call is enough.
SpaceBackdrop BuildSpaceBackdrop(const SpaceBackdropOptions& options = {});

}  // namespace game
