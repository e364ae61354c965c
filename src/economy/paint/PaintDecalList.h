// The paint screen. It works on the ship that the hangar shows: what is picked goes into that ship's record, and two
// flags tell the model to follow. The player's own colours belong to no ship and no campaign.
//
// PaintDecalList.cpp holds palette and decals, PaintOwnColors.cpp the editor for own colours.
#pragma once

#include <array>
#include <optional>

#include "graphics/Texture.h"
#include "ui/common/Common.h"

namespace game {

class CloudSave_Checkbox;
class ColorButton;
class ColorTypePick;
class MUI_Slider;
class PlaneColorSetup;

class PaintDecalList : public Behaviour {
  BEHAVIOUR(PaintDecalList, Behaviour)

 public:
  // Ids are values of eColorSetup; -1 is none.
  static void SetID(int id);
  static int GetCurrentID() { return currentId; }
  static void RefreshAfterSetColorType();
  static std::optional<Color> ShownColor(int id);  // of the ship in the hangar
  static int ShownDecal(int place);

  void Setup(int id);
  void PickButton(const ColorButton& button);
  void PaintColor(Color colour);
  void SetDecal(int d);
  static PlaneColorSetup* InitializePlaneColorSetup();  // none without a ship
  void OnSwitchPredefinedOrCustom();
  void Reset();
  void ClearButtons();
  // Both change the palette, and the chosen colour of the ship with it.
  void ChooseBrightness(float change);
  void ChooseGloss(int alpha);

  void InitCustomColorButtons();
  void OnClickCustomColor(ColorButton& btn);
  void SetCurrCustomColor(Color colour, bool setGradientTex, bool paintObject);
  static Color GetFullColorForGradient(Color colour);
  void OnCustomColorSliderChanged(MUI_Slider& slider, float val);
  void OnClickCustomizedGradientColor() { OnCustomizedGradientColorFromInput(true); }
  void OnDragCustomizedGradientColor() { OnCustomizedGradientColorFromInput(false); }
  void OnClickCustomizedPaletteColor();

  void OnEnable() override;
  void OnDisable() override { Reset(); }

  static inline Ref<PaintDecalList> instance;
  static inline bool updateNow = false;  // the model is to take its colours anew
  static inline int updateDecalNow = 0;  // so many times a decal is

  Ref<ColorTypePick> firstTarget;           // chosen when the screen opens
  std::vector<Ref<SceneObject>> decalRows;  // the targets for ships with one place, with two, and so on
  Ref<SceneObject> palettePanel;
  Ref<SceneObject> buttonsGroup;
  Ref<SceneObject> buttonTemplate;  // in that group, at the palette's lower left
  Vec2 decalsOffset{0};             // from there to the middle of the decals' lower row
  Ref<SceneObject> choiceFrame;     // round the button that the ship wears
  float distY = 1;                  // between buttons
  Ref<Renderer> maxWidthLimit;      // no button reaches beyond its left edge
  Ref<SceneObject> groupGloss;

  int customButtonsCount = 15;
  Ref<CloudSave_Checkbox> checkBoxSwitchCustomize;
  Ref<SceneObject> customizeGroup;
  Ref<SceneObject> colorCustomizeButtonTemplate;
  Ref<Renderer> customWidthLimit;
  Ref<SceneObject> currCustomButtonSelection;
  Ref<MUI_Slider> customizeRSlider, customizeGSlider, customizeBSlider, customizeASlider;
  Ref<Renderer> customizeRColor, customizeGColor, customizeBColor, customizeAColor;
  Ref<Renderer> customizeGradientColor, customizePaletteColor;  // both reach from -0.5 to 0.5 in their own space
  Ref<SceneObject> customizeGradientMarker;                     // a child of the first

 private:
  static constexpr int kRows = 3;

  ColorButton& AddButton(const SceneObject& model, Vec2 offset, const std::string& name);
  static float RoomBefore(const Renderer& limit, const SceneObject& first);  // from the button's middle
  void FitWidth();
  void ShowDecalTargets() const;
  int ChosenButton() const;  // -1: the ship wears none of them
  void MarkChoice() const;

  void CreateCustomColorButtons();
  void UpdateCustomizeSliders(bool setGradientTex);
  void UpdateCustomizeSlidersTexture(bool setGradientTex);
  void OnCustomizedGradientColorFromInput(bool clamp);
  void CreateCustomizePaletteTexture();

  static inline int currentId = -1;
  int colorID = -1;  // -1 while decals are listed
  int decalID = 0;
  std::vector<Ref<ColorButton>> buttons;
  std::array<size_t, 4> pickedButtons{};  // for each colour of the ship: when light, some of them look the same
  bool checkMaxWidth = true;
  float distY_org = 1;

  std::vector<Ref<ColorButton>> colorCustomizedButtons;
  int currCustomizeIndex = 0;
  Color currCustomizeColorForGradient, currCustomizeFullColorForGradient;
  engine::TexturePtr customizePaletteTexture;
};

}  // namespace game
