// Base of all pop-up panels of the campaign editor. They are found by their class, stand in a stack while they are
// open, close together at a tap on empty space, and step aside while the author drags the canvas or the map.
//
// A panel that needs an answer hides itself, shows the picker, and only then sets the picker's callbacks:
//
//   Hide();
//   list.Show(names, "tChooseWare");
//   list.onClose = {this, [this] { Show(); }};
//   list.onSelect = {this, &Panel::SetWare};  // called after onClose
#pragma once

#include "ui/windows/Window.h"

namespace game {

class LevelEditorInspector : public Window {
  BEHAVIOUR(LevelEditorInspector, Window)

 public:
  // Marks a panel that is a part of another one: it is neither found nor stacked, and comes and goes with its owner.
  static inline const Name CUSTOM_TAG{"LECustomInspector"};

  static void Init();  // registers all panels below the UI camera, once the scene is built
  static const std::vector<Ref<LevelEditorInspector>>& Current() { return stack; }  // the one opened last at the end
  static LevelEditorInspector* Find(const engine::Kind& type);                      // of exactly that class
  template <class T>
  static T* Find() {
    return static_cast<T*>(Find(T::StaticKind()));
  }
  static bool GoesWithTheScene(const SceneObject& panel);  // in OnDisable: nobody has switched it off
  static void HideAll();
  static void HideOther(const LevelEditorInspector* current);

  using Window::Show;
  void Show() override;
  void Show(Passed obj) override;
  void Hide() override;
  virtual void Apply() { Hide(); }
  void HideImmedietly();  // without onClose

  void OnEnable() override;
  void OnDisable() override;

  bool allowBackgroundDrag = true;  // false: taps and drags beside it leave it alone
  Callback<> onClose;               // at the start of Hide
  Callback<> onDisable, onEnable;
  static inline Callbacks<LevelEditorInspector&> inspectorChanged;  // one has opened

 protected:
  bool IsEmbedded() const { return Object().Tag() == CUSTOM_TAG; }
  bool GoesWithTheScene() const { return GoesWithTheScene(Object()); }

  static inline std::vector<Ref<LevelEditorInspector>> inspectors;  // in the order of the scene

 private:
  void Show_Internal();
  void Hide_Internal();
  bool IsStacked() const;
  static void HookInput();
  static void UnhookInput();
  static void TestInsideClick();
  static void TestDrag();
  static void RestoreVisibility();

  static inline std::vector<Ref<LevelEditorInspector>> stack;
  static inline bool disableInternalShow = false;
  bool dontClear = false;   // it is hidden for a drag, and keeps its place in the stack
  double discardClick = 0;  // when it was shown: the tap of that frame does not close it
};

}  // namespace game
