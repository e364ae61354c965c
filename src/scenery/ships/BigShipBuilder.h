// Puts the hull of a big ship together: a back, middle sections and a front, each with add-ons, and turrets on all.
//
// It sits on a library, whose children are groups of templates: "_Back", "_Mid", "_Front", "_Top_A", "_Top_B",
// "_Side_A" and "_Side_B". The order of its draws decides how a ship looks, and saves keep only the seed.
#pragma once

#include <string>

#include "economy/stations/StationBuilder_Modules.h"
#include "scene/Behaviour.h"
#include "scenery/ships/Sections.h"

namespace game {

class BigShipBuilder : public engine::Behaviour {
  BEHAVIOUR(BigShipBuilder, Behaviour)

 public:
  void Build(engine::SceneObject* parent, std::string_view f, std::string_view m, std::string_view b);

  void OnCreate() override { buildNow = false; }
  void OnFrame() override;

  bool buildNow = false;  // for designers: builds a hull at the library's place in the next frame
  int midSections = 1;
  engine::Ref<StationBuilder_Modules> stationBuilderModules;
  engine::Ref<engine::SceneObject> body;  // built last; the next build destroys it unless this is cleared

 private:
  void FillLists(std::string_view front, std::string_view mid, std::string_view back);
  static void AddChildsToList(const engine::SceneObject& group, Sections::List& list);
  void CreateHull(engine::SceneObject* parent);
  engine::SceneObject* AddSection(const Sections::List& list, const engine::Transform& at);
  engine::SceneObject* Join(const Sections::List& list, const engine::SceneObject* behind);
  void AddAddons(engine::SceneObject& section);
  static void AddTop(engine::SceneObject& parent, const engine::SceneObject& slot, const Sections::List& parts,
                     bool mirror);
  void AddCannons();

  Sections::List fronts, mids, backs, topsA, topsB, sidesA, sidesB;
};

}  // namespace game
