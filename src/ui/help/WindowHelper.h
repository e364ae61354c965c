// A layer over a screen that frames its controls and explains the one that the player taps.
#pragma once

#include "ui/help/WindowHelperBox.h"
#include "ui/help/WindowHelperFrame.h"

namespace game {

class WindowHelper : public Behaviour {
  BEHAVIOUR(WindowHelper, Behaviour)

 public:
  struct Descriptor {
    Ref<Collider> target;
    std::string desc;  // translation key
    void FollowCopy(uint32_t copyNumber) { target.FollowCopy(copyNumber); }
  };

  void Show();
  void Hide();
  void Select(int idx);
  void Click() { HideCurrent(); }
  void HideCurrent();
  bool IsAnyActive() const { return hasDefault ? currentIdx > 0 : currentIdx != -1; }
  void ContentsChanged() { isResized = true; }  // its controls move in this frame, too
  void OnCreate() override;
  void OnLateFrame() override;

  Descriptor defaultDescriptor;  // the overview
  std::vector<Descriptor> clickableItems;
  Ref<SceneObject> container;  // of the texts

 private:
  void Initialize();
  void ToggleView(int i, bool t);
  void HighlightAll(bool isHighlighted);
  void PlaceFrames();
  void KeepClearOf(const WindowHelperFrame& frame);

  std::vector<Ref<WindowHelperFrame>> frames;
  std::vector<Ref<WindowHelperBox>> descriptions;
  Ref<SceneObject> frameHolder;
  bool hasDefault = false;
  int startIdx = 0;
  int currentIdx = -1;
  bool isResized = false;
};

}  // namespace game
