// Base of all pop-up windows: showing, hiding with a return to the window that opened it, and the builders that fill
// lists and grids with copies of a template item.
#pragma once

#include "ui/windows/Passed.h"

namespace game {

class MUI_ClippedScroll;
class MUI_Scroll;

// Side: the first cell sits at the position. Center: the grid's columns are centred on it.
enum class GridAlignment { Side = 0, Center = 1 };

using WindowFilter = std::function<bool(int index)>;  // whether the item is to be built
using WindowItemBuilt = std::function<void(int index, Component& item)>;
using WindowFilterItemBuilt = std::function<void(int index, int listIndex, Component& item)>;

class Window : public Behaviour {
  BEHAVIOUR(Window, Behaviour)

 public:
  static constexpr float OFFSET_Y = 0.75f;
  static constexpr float PADDING_X = 0.75f;
  static constexpr float PADDING_Y = 2.0f;
  static constexpr float TEXT_PADDING = 0.25f;

  struct Rect {
    float x = 0, y = 0, width = 0, height = 0;
    bool operator==(const Rect&) const = default;
  };

  virtual void Show();
  virtual void Show(Passed obj);  // a window passed here is the caller
  virtual void Show(Passed obj, Window* caller);
  virtual void Hide();  // and shows the caller again

  bool IsVisible() const { return Object().IsActive(); }
  void ClearData();
  Rect GetWindowRect();

  // Without hiding the caller properly: it is shown again when the target hides.
  static void SwitchWindow(Window& caller, Window& target, Passed param);

  static SceneObject& CreateHolder(SceneObject& parent, bool setActive);
  static void EmptyHolder(SceneObject& holder, int skip);  // keeps the first `skip` children
  static void EmptyHolder(MUI_ClippedScroll& scroll, int skip);

  static void BuildGrid(int rows, int cols, float offsetX, float offsetY, GridAlignment alignment, SceneObject& holder,
                        SceneObject& position, Component& item, const WindowFilter& filter,
                        const WindowItemBuilt& onBuilt);
  static void BuildGrid(int rows, int cols, float offsetX, float offsetY, GridAlignment alignment, SceneObject& holder,
                        Component& item, const WindowItemBuilt& onBuilt);
  static void BuildGrid(int rows, int cols, float offsetX, float offsetY, GridAlignment alignment, SceneObject& holder,
                        Component& item, const WindowFilter& filter, const WindowItemBuilt& onBuilt);
  static void BuildGrid(int rows, int cols, float offsetX, float offsetY, GridAlignment alignment, SceneObject& holder,
                        SceneObject& position, Component& item, const WindowItemBuilt& onBuilt);

  // All return the number of items built. The filter is asked about filterOffset + filterItterOrder * index.
  static int BuildListGrid(int items, int cols, float offsetX, float offsetY, GridAlignment alignment,
                           SceneObject& holder, SceneObject& position, Component& item, const WindowFilter& filter,
                           const WindowFilterItemBuilt& onBuilt, int filterOffset = 0, int filterItterOrder = 1);
  static int BuildListGrid(int items, int cols, float offsetX, float offsetY, GridAlignment alignment,
                           SceneObject& holder, SceneObject& position, Component& item, const WindowFilter& filter,
                           const WindowItemBuilt& onBuilt, int filterOffset = 0, int filterItterOrder = 1);
  static int BuildListGrid(int items, int cols, float offsetX, float offsetY, GridAlignment alignment,
                           MUI_ClippedScroll& scroll, SceneObject& position, Component& item,
                           const WindowFilter& filter, const WindowItemBuilt& onBuilt, int filterOffset = 0,
                           int filterItterOrder = 1);
  static int BuildListGrid(int items, int cols, float offsetX, float offsetY, GridAlignment alignment,
                           MUI_ClippedScroll& scroll, SceneObject& position, Component& item,
                           const WindowFilter& filter, const WindowFilterItemBuilt& onBuilt);
  static int BuildListGrid(int items, int cols, float offsetX, float offsetY, GridAlignment alignment,
                           MUI_Scroll& scroll, SceneObject& position, Component& item, const WindowFilter& filter,
                           const WindowItemBuilt& onBuilt);

  static inline Ref<Window> Active;  // the one shown last

 protected:
  Ref<Window> windowCaller;
  Passed objectPassed;

 private:
  Ref<SceneObject> wndBkg;
};

}  // namespace game
