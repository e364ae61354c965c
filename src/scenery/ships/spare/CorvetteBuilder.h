// Puts a small hull together at its library's place. The library's children "_Back", "_Mid" and "_Front" are the
// sections themselves; there are no add-ons, and the back section carries the others.
#pragma once

#include "scene/Behaviour.h"
#include "scenery/ships/Sections.h"

namespace game {

class CorvetteBuilder : public engine::Behaviour {
  BEHAVIOUR(CorvetteBuilder, Behaviour)

 public:
  void Build();

  void OnFrame() override;

  bool buildNow = false;  // builds in the next frame
  int midSections = 1;
  engine::Ref<engine::SceneObject> body;  // built last; the next build destroys it

 private:
  void FillLists();
  void CreateHull();
  void AddCannons();

  Sections::List fronts, mids, backs;
};

}  // namespace game
