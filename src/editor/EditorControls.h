// Controls that the editor's menu, pickers and dialogue panel have in common.
#pragma once

#include "ui/builders/Build.h"

namespace game {

// A value between two arrows.
struct Stepper {
  void Show(const std::string& text, bool canGoBack = true, bool canGoOn = true) const;

  Ref<SceneObject> plate;
  Ref<Text3D> value;
  Ref<MUI_click_Effect> previous, next;
};

// Says what is wrong with a text. It is hidden while nothing is.
struct ErrorLine {
  void Show(const std::string& text);  // "" hides it
  // Names the signs that were not kept, for a while.
  void TellDropped(Behaviour& owner, const std::string& typed, const std::string& kept);
  bool IsTelling() const { return telling.IsRunning(); }

  Ref<SceneObject> plate;
  Ref<Text3D> label;
  engine::RoutineHandle telling;
};

class EditorControls {
 public:
  enum class Caption { above, atLeft };

  // An object in the middle of the area, switched off, and the same area as seen from it.
  static Area Hidden(const Area& area, std::string_view name, float depth = 0);
  // A window or panel, hidden. Its Furnish gets all of the area to build itself into.
  template <class T, class... More>
  static T& Add(const Area& area, const More&... more) {
    const Area room = Hidden(area, T::StaticKind().name);
    T& window = room.Object().Add<T>();
    window.Furnish(room, more...);
    return window;
  }
  // A window without veil and cross, beside the menu's entries. The area is its content's.
  static Area Page(const Area& area, const std::string& title);

  static Stepper Steps(const Area& area, const std::string& caption, Caption place, const Press& previous,
                       const Press& next);
  static ErrorLine Error(const Area& area);
  static ErrorLine ErrorBesideTitle(const Area& window);  // of all of the window
  // An icon that is a button without looking like one.
  static MUI_click_Effect& BareButton(const Area& area, const std::string& icon, Tone tone, const Press& press);
  // For what an author has typed: it is neither translated nor shrunk, shows tags as they are, and ends with dots when
  // it is too long. Set it with Write.
  static Text3D& TypedLine(const Area& area, const Writing& writing = {});
  static Text3D& Note(const Area& area, Tone tone);         // small, wrapped, and in the middle of its height
  static Area Refill(MUI_ClippedScroll& list);              // empties a ScrollList: cut the new rows off the area's top
  static Routine ScrollToEnd(Ref<MUI_ClippedScroll> list);  // once it has measured its new contents
  static MUI_ClippedScroll& ScrollRow(const Area& area);    // scrolls sideways
};

}  // namespace game
