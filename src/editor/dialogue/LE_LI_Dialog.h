// The panel of a dialogue node: its script as a column of speakers with their pages, and whether it ends with a
// question. However it is closed, the script is stored.
#pragma once

#include "editor/EditorControls.h"
#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "ui/builders/Build.h"

namespace game {

class A_Dialoque;
class CreateCharacterWindow;
class DialogCharacter;
class DialogueLineView;
class SpeakerPicker;

class LE_LI_Dialog : public LogicEditorInspector {
  BEHAVIOUR(LE_LI_Dialog, LogicEditorInspector)

 public:
  void Furnish(const Area& screen);
  const LogicKind* InspectingType() const override;
  using LogicEditorInspector::Show;
  void Show(Passed obj) override;
  void Hide() override;
  void Finish();  // stores the script; closes the panel when it is stored already
  std::string GetSave() const;

  void AddDialogueLine();
  void ShowScript();  // back from the speakers
  void SelectCharacter(const std::string& id);
  void CreateCharacter();
  void EditCharacter(const std::string& id);

  void QuestionChanged(bool state);
  void ChooseYes() { ChooseAnswer(true); }
  void ChooseNo() { ChooseAnswer(false); }

  void OnPutAway() override;

 private:
  void FurnishButtons(Area row);
  void Clear();
  void Initialize(const std::string& allData);
  DialogueLineView& CreateDialogueLine();
  void ArrangeLines();
  void SyncPages();
  bool IsSaved() const;
  void Store();
  void ShowWhetherSaved();
  void BrowseCharacter(DialogueLineView& line);
  void OpenCharacterCreator();
  void FinishCharacterEditing(DialogCharacter& dc);
  void AlterCharacterId(DialogCharacter& dc, const std::string& newId);
  void ShowQuestion();
  void ChooseAnswer(bool yes);

  Ref<SceneObject> wndMain;
  Ref<SpeakerPicker> wndPicker;
  Ref<CreateCharacterWindow> characterCreator;
  Ref<MUI_ClippedScroll> scroll;
  Ref<SceneObject> questionHolder;  // the buttons for yes and no
  Ref<CloudSave_Checkbox> questionCheckbox;
  Ref<SceneObject> btnSave, btnDone;  // at the same place
  ErrorLine signsDropped;

  std::shared_ptr<A_Dialoque> dialog;
  std::vector<Ref<DialogueLineView>> lines;
  Ref<DialogueLineView> choosingLineCharacter;
};

}  // namespace game
