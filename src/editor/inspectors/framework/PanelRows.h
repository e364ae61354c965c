// The parts of a panel that show its values. BuildPanel makes them; all texts are shown as they are given.
#pragma once

#include <climits>
#include <functional>

#include "ui/common/Common.h"

namespace game {

class MUI_ClippedScroll;
class MUI_InputText;
class MUI_click_Effect;
class SimpleNodeHelperButton;
class WindowItem;

struct PanelHead {
  void Show(const std::string& text, AnyEnum sign = {}) const;  // no sign: that of a list

  Ref<Text3D> title;
  Ref<MeshRenderer> icon;
  Ref<SimpleNodeHelperButton> helper;  // explains the current node; hidden at first
};

struct ValueRow {
  void Show(const std::string& text) const;

  Ref<Text3D> label;
  Ref<MeshRenderer> badge;  // hidden at first: the place for a warning
};

// A button that leads to a picker. Its icon tells whether something is chosen.
struct ChoiceRow : ValueRow {
  void Show(const std::string& text) const;
  void Ask(const std::string& key) const;  // nothing is chosen yet

  Ref<MeshRenderer> icon;
};

struct NameRow {
  void Show(const std::string& name) const;
  void MarkInvalid(bool isInvalid) const;

  Ref<MUI_InputText> nameInput;
  Ref<SceneObject> nameValidation;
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

  Ref<MUI_ClippedScroll> scroll;
  Ref<WindowItem> rowTemplate;
};

}  // namespace game
