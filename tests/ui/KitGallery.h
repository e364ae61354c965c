// One scene with every control of the interface in every state, to look at and to play with.
#pragma once

#include "ui/builders/Build.h"

namespace game {

namespace UI {
class Button;
}

class KitGallery : public Behaviour {
  BEHAVIOUR(KitGallery, Behaviour)

 public:
  static constexpr const char* kScene = "kit_gallery";
  static void Register();

  void Count() { ++clicks; }
  void Choose(int row) { chosenRow = row; }

  int clicks = 0;
  int chosenRow = -1;
  int tab = -1;
  float sliderValue = -1;
  Ref<MUI_ClippedScroll> list;
  Ref<MUI_InputText> name;
  Ref<MUI_ComboBox> quality;
  Ref<MUI_ScreenKeyboard> keyboard;
  Ref<SceneObject> window;  // opened by the button "Settings"
  Ref<SceneObject> more;    // and by "More"
  Ref<UI::UIDropdown> tree;
  Ref<UI::Button> locked;
  Ref<MUI_Slide> slides;

 private:
  void BuildControls(Area area);
  void BuildChoices(Area area);
  void BuildIcons(Area area);
  void BuildWindow(const Area& screen);
  void BuildMore(const Area& screen);
};

}  // namespace game
