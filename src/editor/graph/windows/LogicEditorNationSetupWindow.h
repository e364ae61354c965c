// The window in which authors say which nations take part in their campaign, and what they are called. It saves the
// project when it closes after a change.
#pragma once

#include "state/nations/eNation.h"
#include "ui/builders/Area.h"
#include "ui/windows/Window.h"

namespace game {

class CloudSave_Checkbox;
class MUI_InputText;
class MUI_click_Effect;

class LogicEditorNationSetupWindow : public Window {
  BEHAVIOUR(LogicEditorNationSetupWindow, Window)

 public:
  // It fills the page; its questions open over the screen.
  void Furnish(const Area& page, const Area& screen);

  void Build();

  // A row's switch tells its new state, and then its nation.
  void PrefetchNation(bool toggle) { prefetchedBool = toggle; }
  void ToggleNation(int idx);
  void SelectNation();  // shows the nodes that keep it from being switched off

  void Select(int idx);  // for renaming
  void ApplyName();
  bool Validate(const std::string& name);
  void CloseQuestions();

  void OnEnable() override { Build(); }
  void OnDisable() override;

 private:
  struct Row {
    Ref<Text3D> name;
    Ref<CloudSave_Checkbox> exists;  // none where it always takes part
    Ref<MUI_click_Effect> rename;    // none where it keeps its name
  };

  void FurnishRow(const Area& place, eNation nation);
  void FurnishRenaming(const Area& screen);
  void FurnishUsageInfo(const Area& screen);
  void RecordChange();

  std::vector<Row> rows;
  Ref<MUI_InputText> input;
  Ref<Text3D> validationLabel;
  Ref<SceneObject> wndName, wndNationUsageInfo;

  int currentIdx = -1;  // the nation that is being renamed
  bool prefetchedBool = false;
  bool dirty = false;
  eNation lastNation = eNation::num;  // that was found in use
};

}  // namespace game
