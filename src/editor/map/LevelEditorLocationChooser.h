// Lets the author put a fleet, a station or a gate somewhere: a tap on the map lists the places near it.
//
//   LevelEditorManager::AskOnMap(*this);
//   chooser->Show(fleet, {}, {}, "", "");
//   chooser->onLocationChoosen = {this, [this](const std::string& id) { ... }};  // in the current star system
#pragma once

#include <functional>

#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "state/player/Handles.h"

namespace game {

class Area;
class ILogicIdentifiable;
class ILogicLocalizable;
class LevelEditorFleetOnMap;
class MUI_Scroll;

class LevelEditorLocationChooser : public LevelEditorInspector {
  BEHAVIOUR(LevelEditorLocationChooser, LevelEditorInspector)

 public:
  // Both say what is allowed; none allows all. The second is asked about what stands at a place already.
  using FilterLocation = std::function<bool(const SpaceLocation&)>;
  using FilterSelectItem = std::function<bool(ILogicIdentifiable&)>;

  static bool FilterSingleSpaceItem(ILogicIdentifiable& item);  // no second structure

  void Furnish(const Area& screen);
  // The messages are translated, and say why a place is refused. An empty msgFilter hides such places.
  void Show(const std::shared_ptr<ILogicLocalizable>& localizable, FilterLocation filter, FilterSelectItem filterItem,
            std::string msgFilter, std::string msgFilterItem);
  using LevelEditorInspector::Show;
  void Show() override;
  void Hide() override;
  void Click();  // on the map
  void LocateCurrent();
  void Select(const std::string& id);
  bool FilterLocationItem(const SpaceLocation& loc) const { return !filter || filter(loc); }

  void OnDisable() override;
  void OnLateFrame() override;

  static inline bool IsActive = false;  // a pick is open

  Callback<const std::string&> onLocationChoosen;
  Ref<SceneObject> holder;  // of the signs on the places, below the zoomed map
  Ref<LevelEditorFleetOnMap> fleetMap;
  Ref<MUI_Scroll> mapScroll;

 private:
  void DrawLocations();
  SpaceLocationPtr PresentPlace() const;  // of what is placed, if that is in this star system
  void ChooseNear(Vec2 point);            // on the map
  void ShowList();
  std::vector<std::shared_ptr<ILogicIdentifiable>> UnitsAt(const SpaceLocation& place) const;
  bool IsListed(const SpaceLocation& place) const { return !msgFilter.empty() || FilterLocationItem(place); }
  bool IsAllowed(const SpaceLocation& place, std::string& reason) const;

  Ref<SceneObject> controls, locateBtn;
  StarSystemPtr currentSystem;  // whose signs are drawn
  FilterLocation filter;
  FilterSelectItem filterItem;
  std::string msgFilter, msgFilterItem;
  std::shared_ptr<ILogicLocalizable> currentItem;
  std::vector<SpaceLocationPtr> nearLocs;  // of the last tap
};

}  // namespace game
