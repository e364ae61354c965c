// A drop-down list, for one choice or several.
#pragma once

#include "ui/common/ConfiguredCall.h"

namespace game {

class MUI_ComboBox : public ConfiguredCall {
  BEHAVIOUR(MUI_ComboBox, ConfiguredCall)

 public:
  int AddItem(const std::string& text);
  int AddNotSelectableLabel(const std::string& text);
  void ClearItems();
  void SetSelected(int idx);
  void SetSelected(int idx, bool selected);
  bool IsSelectedItem(int idx) const;
  int GetSelectedIndex() const;
  int GetItemsCount() const { return int(items.size()); }
  void SetMultiSelection(bool multi, bool closeAfterSelect, const std::string& label);
  void SetSelectedTextFormat(const std::string& text);  // "{0}" stands for the item
  void SetNotSelectedText(const std::string& text);
  void SetSelectedText(const std::string& text);
  bool IsOpen() const { return isOpen; }
  void Close();
  void OnClickItem(int idx);
  void Click();

  void OnCreate() override;
  void OnStart() override;
  void OnEnable() override;
  void OnDisable() override;

  Callbacks<int> onChosen;  // with the item's index
  MaterialPtr materialOff;  // while open
  Ref<Text3D> selectedText;
  Ref<SceneObject> itemsList;
  Ref<SceneObject> listBkg;
  Ref<SceneObject> listItemPrefab;      // stands where the first row goes
  Ref<SceneObject> listItemPrefabNext;  // and this where the second one goes

 private:
  void ApplyLook();
  void BuildRows();
  SceneObject& BuildRow(int index, Vec3 place);
  void FitBackground(float step, bool isAbove);
  void ShowChecks();
  bool IsIndex(int idx) const;  // an error line when it is none

  static inline std::vector<Ref<MUI_ComboBox>> openBoxes;

  MaterialPtr materialOn;
  Ref<Renderer> r;
  bool isOpen = false;
  std::vector<std::string> items;
  std::vector<bool> notSelectableLabel;
  int selectedIndex = -1;
  bool multiSelection = false;
  std::vector<bool> itemsMultiSelected;
  bool closeMultiSelectionAfterSelect = false;
  std::vector<Ref<SceneObject>> itemsObjects;  // the rows of the open list
  float bkgSizeOrg = 0;                        // for a single row
  std::string selectedTextFormat;
};

}  // namespace game
