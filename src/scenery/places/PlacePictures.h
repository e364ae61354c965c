// Makes the pictures of a place when it is created, and has its towns built. Templates live as long as the process, so
// they hold no pictures of their own: shaders get them as global values, which the next place replaces.
#pragma once

#include "scene/Behaviour.h"
#include "scenery/places/PlaceData.h"

namespace game {

class PlacePictures : public engine::Behaviour {
  BEHAVIOUR(PlacePictures, Behaviour)

 public:
  void OnCreate() override;
  void OnStart() override;

  // Frees the pictures of the last land, more than a megabyte, unless it is of this kind.
  static void ForgetOtherThan(eLocation kind);

  eLocation kind = eLocation::space;

 private:
  static void DrawLand(PlaceData place);
  static void DrawClouds(PlaceData clouds);

  // Docking and undocking come back to the same place.
  static inline std::optional<eLocation> drawnKind;
  static inline engine::TexturePtr heights;
};

}  // namespace game
