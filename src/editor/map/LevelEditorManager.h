// The root of the editor's scene. It builds the galaxy that campaigns start from, shows one of its star systems on the
// map, and switches between the map, the canvas and the menu.
#pragma once

#include "ui/common/Common.h"

namespace game {

class LevelEditorInspector;
class ZoomGalaxy;

class LevelEditorManager : public Behaviour {
  BEHAVIOUR(LevelEditorManager, Behaviour)

 public:
  enum class Mode { Level, Logic, Menu };
  enum class MapType { Star, Galaxy };
  using StarClicked = Callbacks<const std::string&>;

  // Ships and stations are shown by cameras of their own.
  static constexpr int kPreviewLayer = 28;

  static void SwitchUI(Mode mode);
  // A panel that needs a place or a star makes way for the map. With or without an answer it comes back, over the
  // canvas or the map as before.
  static void AskOnMap(LevelEditorInspector& panel);
  static void ReturnToAsker();
  static void SetMapType(MapType type);
  static void SetSystemID(int id);
  static float GetZoom();
  static float GetGalaxyZoom();
  static Vec3 GetOffset();

  void ClickStarSystem(const std::string& systemId);
  void SwitchToStarSystem(const std::string& systemId);
  void CloseMap();  // back to whoever asked for a place or a star, else to the menu
  void HideGalaxyMap();
  void Back();                                // one step
  void RebuildMap();                          // at the same zoom; nothing while it is hidden
  Vec3 CalculatePosition(Vec3 tapPos) const;  // the place in space under a point of the screen

  void OnCreate() override;
  void OnFrame() override;
  void OnPutAway() override;
  void OnDestroy() override;

  static inline Ref<LevelEditorManager> instance;
  static inline StarClicked OnStarClick;  // gets the id of the next star that is tapped, and is then dropped

  Ref<SceneObject> map;        // the star system with its controls; all of it is drawn anew when it is switched on
  Ref<SceneObject> holder;     // its zoomed contents
  Ref<SceneObject> galaxyMap;  // with its camera
  Ref<SceneObject> galaxyControls;
  Ref<ZoomGalaxy> galaxyZoom;
  Ref<Text3D> title, projectName;
  Ref<SceneObject> levelUI, logicUI, menuUI, editorUI;

 private:
  static void ResetWorld();
  void InitMap();
  void ShowTitle() const;

  Ref<LevelEditorInspector> asker;
  Mode askedIn = Mode::Logic;
};

}  // namespace game
