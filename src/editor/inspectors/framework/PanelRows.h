// The parts of a panel that show its values. BuildPanel makes them; all texts are shown as they are given.
#pragma once

#include <climits>
#include <functional>

#include "ui/common/Common.h"

namespace game {

class Area;
class CloudSave_Checkbox;
class MUI_ClippedScroll;
class MUI_InputText;
class MUI_click_Effect;
class SimpleNodeHelperButton;
class WindowItem;

struct PanelHead {
  void Show(const std::string& text, AnyEnum sign = {}) const;  // no sign: that of a list

  Ref<Text3D> title;
  Ref<MeshRenderer> icon;
  Ref<MUI_click_Effect> close;
  Ref<SimpleNodeHelperButton> helper;  // explains the current node; hidden at first
};

// On a button that leads to a picker, its icon tells whether something is chosen.
struct ValueRow {
  void Show(const std::string& text) const;
  void Ask(const std::string& key) const;  // nothing is chosen yet

  Ref<Text3D> label;
  Ref<MeshRenderer> badge;  // hidden at first: the place for a warning
  Ref<MeshRenderer> icon = {};
};

struct NameRow {
  void Show(const std::string& name) const;
  void MarkInvalid(bool isInvalid) const;

  Ref<MUI_InputText> nameInput;
  Ref<SceneObject> nameValidation;
};

// A switch whose text says what its present state means.
struct SwitchRow {
  void Show(const std::string& text, bool isOn) const;

  Ref<CloudSave_Checkbox> box;
  Ref<Text3D> label;
};

struct StepRows {
  void Allow(bool down, bool up) const;

  std::vector<Ref<MUI_click_Effect>> btnSubs, btnAdds;
};

struct NumberRows : StepRows {
  void Show(const std::string& text, bool down, bool up = true) const;

  ValueRow value;
};

// value + step within the bounds; it never overflows.
int Stepped(int value, int step, int least = 0, int most = INT_MAX);

// Rows that scroll. Their texts are a name and a value at the right.
struct RowList {
  static float Pitch();  // from one row to the next

  void Fill(int count, const std::function<void(int index, WindowItem& row)>& fill) const;
  static void Write(const WindowItem& row, const std::string& name, const std::string& value = "");

  Area Face() const;  // of the template, for what a row shows
  const WindowItem* Row(int index) const;
  void ShowRow(int index) const;

  Ref<MUI_ClippedScroll> scroll;
  Ref<WindowItem> rowTemplate;
};

}  // namespace game
