// The pictures of a star system and of the galaxy, which the player moves and zooms. The game's map and the editor's
// add their own signs and controls.
#pragma once

#include "ui/builders/Area.h"

namespace game {

class GalaxyMap;
class RestoreMapScroll;
class ZoomMap;

struct SystemView {
  // Behind the controls of the screen. `field` is the room for the star system at zoom 1.
  SystemView(SceneObject& screen, const Area& field);

  SceneObject& view;
  SceneObject& sky;
  SceneObject& content;  // scrolls
  ZoomMap& zoom;         // what draws the system goes on its object
};

// Hidden at first. It is seen by a camera of its own, far from all that happens in the scene.
struct GalaxyView {
  static constexpr Color kLinkColour = Color::Hex(0xB79BFF);

  GalaxyView();

  SceneObject& view;  // with the camera
  Ref<RestoreMapScroll> scroll;
  Ref<GalaxyMap> stars;
};

SceneObject& MapNode(SceneObject& parent, std::string_view name, Vec3 place = Vec3(0));  // on its parent's layer

}  // namespace game
