/*
 * Opens and closes windows as a chain and lays out copies of a template item in cells. The Show
 * overloads all pass through the plain one, which makes the window Active and clears its old
 * caller and data; Hide uses the caller to bring the earlier window back. The grid builders narrow
 * down to two overloads that set up a Grid, whose Fill does the copying. Those that take a scroll
 * notify it after filling.
 */
#include "ui/windows/Window.h"

#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {
namespace {

// Backgrounds are known by their width.
constexpr float kBackgroundWidth = 13.25f;

SceneObject* FindBackground(const SceneObject& object) {
  for (SceneObject* const child : object.Children()) {
    if (child->Place().LocalScale().x == kBackgroundWidth) return child;
    if (child->ChildCount() > 0) return FindBackground(*child);
  }
  return nullptr;
}

// Cells from left to right and top to bottom, filled with copies of a template item.
struct Grid {
  int rows, cols;
  float offsetX, offsetY;
  GridAlignment alignment;
  float rowsBelow;  // how many rows count for the alignment

  // Here index runs over the candidates and built over the copies made, so a rejected item leaves
  // no gap. With 3 columns, 5 items and a filter that rejects index 1, the first row holds 0, 2
  // and 3, the second holds 4, and the result is 4.
  int Fill(int items, SceneObject& holder, SceneObject& position, Component& item, const WindowFilter& filter,
           const WindowFilterItemBuilt& onBuilt) const {
    if (cols < 1) return 0;
    const bool isCentred = alignment == GridAlignment::Center;
    // Half the distance between the first and last column: 3 columns 2 apart give a shift of 2, so
    // they stand at -2, 0 and 2 from the position.
    const float shift = isCentred ? float(cols - 1) * offsetX / 2 : 0;
    float y = position.Place().LocalPosition().y - (isCentred ? rowsBelow * offsetY / 2 : 0);
    int built = 0, index = 0;
    for (int row = 0; row < rows; ++row, y -= offsetY) {
      float x = position.Place().LocalPosition().x - shift;
      for (int used = 0; used < cols; ++index) {
        if (index >= items) return built;
        if (filter && !filter(index)) continue;
        Component& copy = CopyItem(item, holder, {x, y, 0});
        if (onBuilt) onBuilt(index, built, copy);
        ++built, ++used;
        x += offsetX;
      }
    }
    return built;
  }

 private:
  // The copy is made inactive and moved before it is activated, so code that runs on activation
  // finds it in its cell. Returned is the copy's first component of exactly the template's kind.
  static Component& CopyItem(Component& item, SceneObject& holder, Vec3 place) {
    SceneObject& copy = SceneObject::CopyInactive(item.Object(), &holder);
    copy.Place().SetLocalPosition(place);
    copy.SetActive(true);
    for (Component* const component : copy.Components())
      if (&component->GetKind() == &item.GetKind()) return *component;
    throw std::logic_error("a copy lacks a component of its template");
  }
};

// An empty callback must stay empty, because Fill tests for that and a wrapper round it would
// throw when called. The wrapper holds onBuilt by reference, so it must not outlive it.
WindowFilterItemBuilt WithoutListIndex(const WindowItemBuilt& onBuilt) {
  if (!onBuilt) return {};
  return [&onBuilt](int index, int, Component& item) { onBuilt(index, item); };
}

}  // namespace

BEHAVIOUR_TABLE(Window) {
  table.Operation<static_cast<void (Window::*)()>(&Window::Show)>("Show");
  table.Operation<&Window::Hide>("Hide");
}

void Window::Show() {
  Active = this;
  ClearData();
  Object().SetActive(true);
}

// Show() comes first because it clears both fields that are filled here. A window passed in
// becomes the caller and is not kept as data.
void Window::Show(Passed obj) {
  Show();
  if (Window* const caller = obj.As<Window*>()) {
    windowCaller = caller;
  } else {
    objectPassed = std::move(obj);
  }
}

void Window::Show(Passed obj, Window* caller) {
  Show(std::move(obj));
  // Set last, so the explicit caller, even a null one, replaces any that obj supplied.
  windowCaller = caller;
}

// Showing the caller wipes its fields, so its data is copied and its own caller read beforehand.
// If A opened B with an object and B opened C, hiding C shows B with that object and with A as its
// caller, so hiding B leads back to A.
void Window::Hide() {
  if (Active == this) Active = nullptr;
  Object().SetActive(false);
  Window* const caller = windowCaller.Get();
  if (!caller) return;
  if (caller->objectPassed.IsNone()) {
    caller->Show();
  } else if (Window* const itsCaller = caller->windowCaller.Get()) {
    caller->Show(Passed(caller->objectPassed), itsCaller);
  } else {
    caller->Show(Passed(caller->objectPassed));
  }
}

void Window::ClearData() {
  windowCaller = nullptr;
  objectPassed = {};
}

void Window::SwitchWindow(Window& caller, Window& target, Passed param) {
  // Hide would bring back the caller's own caller, so the object is only deactivated; its data and
  // caller stay for its return.
  caller.Object().SetActive(false);
  target.Show(std::move(param), &caller);
}

// Once found, the background is kept for later calls; a failed search is repeated and logged on
// the next call and gives a rect of zeros.
Window::Rect Window::GetWindowRect() {
  if (!wndBkg) wndBkg = FindBackground(Object());
  if (!wndBkg) {
    engine::Log::Error("Cannot find window background in " + Object().GetName());
    return {};
  }
  const Vec3 place = wndBkg->Place().LocalPosition(), size = wndBkg->Place().LocalScale();
  return {place.x, place.y, size.x, size.y};
}

SceneObject& Window::CreateHolder(SceneObject& parent, bool setActive) {
  return setActive ? SceneObject::Create("Holder", &parent) : SceneObject::CreateInactive("Holder", &parent);
}

// Runs from the end so that destroying a child does not shift those still to be visited: with 5
// children and a skip of 2 it removes 4, 3 and 2.
void Window::EmptyHolder(SceneObject& holder, int skip) {
  for (int i = holder.ChildCount() - 1; i >= skip; --i) SceneObject::DestroyNow(holder.Child(i));
}

void Window::EmptyHolder(MUI_ClippedScroll& scroll, int skip) {
  if (scroll.container) EmptyHolder(*scroll.container, skip);
}

void Window::BuildGrid(int rows, int cols, float offsetX, float offsetY, GridAlignment alignment, SceneObject& holder,
                       SceneObject& position, Component& item, const WindowFilter& filter,
                       const WindowItemBuilt& onBuilt) {
  const Grid grid{rows, cols, offsetX, offsetY, alignment, float(rows - 1)};
  grid.Fill(rows * cols, holder, position, item, filter, WithoutListIndex(onBuilt));
}

// The template's own place serves as the grid's position.
void Window::BuildGrid(int rows, int cols, float offsetX, float offsetY, GridAlignment alignment, SceneObject& holder,
                       Component& item, const WindowItemBuilt& onBuilt) {
  BuildGrid(rows, cols, offsetX, offsetY, alignment, holder, item.Object(), item, {}, onBuilt);
}

void Window::BuildGrid(int rows, int cols, float offsetX, float offsetY, GridAlignment alignment, SceneObject& holder,
                       Component& item, const WindowFilter& filter, const WindowItemBuilt& onBuilt) {
  BuildGrid(rows, cols, offsetX, offsetY, alignment, holder, item.Object(), item, filter, onBuilt);
}

void Window::BuildGrid(int rows, int cols, float offsetX, float offsetY, GridAlignment alignment, SceneObject& holder,
                       SceneObject& position, Component& item, const WindowItemBuilt& onBuilt) {
  BuildGrid(rows, cols, offsetX, offsetY, alignment, holder, position, item, {}, onBuilt);
}

int Window::BuildListGrid(int items, int cols, float offsetX, float offsetY, GridAlignment alignment,
                          SceneObject& holder, SceneObject& position, Component& item, const WindowFilter& filter,
                          const WindowFilterItemBuilt& onBuilt, int filterOffset, int filterItterOrder) {
  if (cols < 1) return 0;
  WindowFilter mapped;
  // With offset 9 and order -1, indices 0, 1, 2 ask the filter about 9, 8, 7, while onBuilt still
  // gets 0, 1, 2.
  if (filter) mapped = [&](int index) { return filter(filterOffset + filterItterOrder * index); };
  // The division drops a partly filled row, so the grid gets one more: 7 items in 3 columns need 2
  // + 1 rows. The test of cols above also prevents a division by zero.
  const int rows = items / cols;
  const Grid grid{rows + 1, cols, offsetX, offsetY, alignment, float(rows)};
  return grid.Fill(items, holder, position, item, mapped, onBuilt);
}

int Window::BuildListGrid(int items, int cols, float offsetX, float offsetY, GridAlignment alignment,
                          SceneObject& holder, SceneObject& position, Component& item, const WindowFilter& filter,
                          const WindowItemBuilt& onBuilt, int filterOffset, int filterItterOrder) {
  return BuildListGrid(items, cols, offsetX, offsetY, alignment, holder, position, item, filter,
                       WithoutListIndex(onBuilt), filterOffset, filterItterOrder);
}

int Window::BuildListGrid(int items, int cols, float offsetX, float offsetY, GridAlignment alignment,
                          MUI_ClippedScroll& scroll, SceneObject& position, Component& item, const WindowFilter& filter,
                          const WindowItemBuilt& onBuilt, int filterOffset, int filterItterOrder) {
  if (!scroll.container) return 0;
  const int built = BuildListGrid(items, cols, offsetX, offsetY, alignment, *scroll.container, position, item, filter,
                                  onBuilt, filterOffset, filterItterOrder);
  scroll.ContentsChanged();
  return built;
}

int Window::BuildListGrid(int items, int cols, float offsetX, float offsetY, GridAlignment alignment,
                          MUI_ClippedScroll& scroll, SceneObject& position, Component& item, const WindowFilter& filter,
                          const WindowFilterItemBuilt& onBuilt) {
  if (!scroll.container) return 0;
  const int built =
      BuildListGrid(items, cols, offsetX, offsetY, alignment, *scroll.container, position, item, filter, onBuilt);
  scroll.ContentsChanged();
  return built;
}

int Window::BuildListGrid(int items, int cols, float offsetX, float offsetY, GridAlignment alignment,
                          MUI_Scroll& scroll, SceneObject& position, Component& item, const WindowFilter& filter,
                          const WindowItemBuilt& onBuilt) {
  const int built =
      BuildListGrid(items, cols, offsetX, offsetY, alignment, scroll.Object(), position, item, filter, onBuilt);
  scroll.AutoCalculateSize();
  return built;
}

}  // namespace game
