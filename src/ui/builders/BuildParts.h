// What the files that make up Build share. Screens have no use for it.
#pragma once

#include "ui/builders/Build.h"

namespace game {
class ControllerSelectionWindow;
}

namespace game::parts {

// Nearer things are drawn later. All frames of a panel come first, then all icons, then all texts: each kind is drawn
// in one go.
inline constexpr float kControlDepth = -0.02f, kIconDepth = -0.005f, kTextDepth = -0.01f;

inline constexpr Vec2 kWholeScreen{200, 200};  // of a veil, whatever the window is like

inline const Theme::Sizes& Sizes() {
  return Theme::Get().sizes;
}
inline const Theme::Distances& Distances() {
  return Theme::Get().distances;
}
float EmOf(Letters size);

// Off until Finish: its hooks find it complete, also when it is built while the scene runs.
SceneObject& Child(const Area& area, std::string_view name, float depth);
template <class T>
T& Finish(T& component) {
  component.Object().SetActive(true);
  return component;
}

MeshRenderer& Show(SceneObject& object, MeshPtr mesh, MaterialPtr material);
BoxCollider& Touchable(SceneObject& object, Vec2 size);     // never smaller than a finger
ControllerSelectionWindow& Navigable(SceneObject& window);  // a pad works what is in it
Area ContentsOf(const MUI_ClippedScroll& list);             // of a ScrollList, from its top
// The pad frames all of `whole`, though the control is drawn in `own` only. Both are areas of one object.
void SelectAs(SceneObject& control, const Area& own, const Area& whole);

}  // namespace game::parts
