/*
 * Edits the script of a dialogue node as a list of DialogueLineViews. Show reads the stored text
 * into lines, GetSave writes them back into one string, and Store puts that under the action's
 * textID. No flag tells of changes: IsSaved compares the two strings each time, and the Save and
 * Done buttons follow it. The speaker picker and the character creator take the place of the
 * script's window, while choosingLineCharacter remembers which line waits for a speaker. `dialog`
 * is set while a dialogue is shown and empty after Hide, so what can run in between checks it.
 */
#include "editor/dialogue/LE_LI_Dialog.h"

#include "base/Text.h"
#include "editor/dialogue/CreateCharacterWindow.h"
#include "editor/dialogue/DialogueLineView.h"
#include "editor/dialogue/SpeakerPicker.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "flight/pad/ControllerNextSelection.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/campaigns/DialogueScript.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "quests/characters/DialogCharacterMaterial.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {
namespace {

constexpr const char* kUnnamedCharacter = "#|";  // no script can hold this id

// A node has one answer for each: the edge of an earlier choice goes.
void SetAnswer(const Edge& edge, bool yes) {
  // The action is read from the node when the edge is picked, and may no longer be a question by
  // then.
  const auto question = edge.from->GetAction<A_Dialoque_Question>();
  if (!question) return;
  int& answer = yes ? question->activateNodeYes : question->activateNodeNo;
  // 0 means that no answer was chosen yet. A node that is gone from the registry leaves nothing to
  // break.
  if (const Ref<LogicEditorNode> earlier = answer != 0 ? EntityRegistry::GetNode(answer) : nullptr)
    LogicEditorManager::BreakConnection(*edge.from, *earlier);
  answer = edge.to->id;
  question->FixQuestionConnectionOrder();
}

}  // namespace

BEHAVIOUR_TABLE(LE_LI_Dialog) {}

// A question is an A_Dialoque as well; ShowQuestion tells the two apart.
const LogicKind* LE_LI_Dialog::InspectingType() const {
  return &A_Dialoque::StaticKind();
}

void LE_LI_Dialog::Furnish(const Area& screen) {
  const Area main = EditorControls::Hidden(screen, "Script");
  wndMain = main.Object();
  constexpr Vec2 kSize(12.5f, 9.2f);
  Area area = Build::Window(main, kSize, "tDialogue", {this, &LE_LI_Dialog::Hide});
  signsDropped = EditorControls::ErrorBesideTitle(Area(area.Object(), kSize));
  // The buttons and the rule are cut off the bottom first, and the list gets what remains.
  FurnishButtons(area.Bottom(0.96f, 0.2f));
  Build::Rule(area.Bottom(0, 0));
  scroll = Build::ScrollList(area).view;
  wndPicker = EditorControls::Add<SpeakerPicker>(screen, Ref<LE_LI_Dialog>(this));
  characterCreator = EditorControls::Add<CreateCharacterWindow>(screen);
  characterCreator->onModified = {this, &LE_LI_Dialog::FinishCharacterEditing};
  characterCreator->onIdChanged = {this, &LE_LI_Dialog::AlterCharacterId};
  characterCreator->onCancelled = {this, &LE_LI_Dialog::ShowScript};
}

void LE_LI_Dialog::FurnishButtons(Area row) {
  const auto button = [](const Area& area, const char* text, FrameLook look, const Press& press) {
    return Ref<SceneObject>(Build::Button(area, {.text = text, .look = look}, press).Object());
  };
  // Save and Done share this place, and ShowWhetherSaved keeps just one of them active. Both call
  // Finish, which decides by the state of the script and not by the button.
  const Area last = row.Right(2.3f, 0.16f);
  btnSave = button(last, "tUI_Save", FrameLook::accent, {this, &LE_LI_Dialog::Finish});
  btnDone = button(last, "tUI_Done", FrameLook::accent, {this, &LE_LI_Dialog::Finish});
  button(row.Left(2.8f), "tUI_AddLine", FrameLook::normal, {this, &LE_LI_Dialog::AddDialogueLine});
  questionCheckbox = Build::CheckRow(row.Left(2.35f), "tUI_Question", {this, &LE_LI_Dialog::QuestionChanged});
  questionHolder = Build::Spot(row, "Answers");
  // Both answers hang below the holder, so ShowQuestion can hide them with one call.
  const std::vector<Area> answers = Area(*questionHolder, row.Size()).Columns(2);
  button(answers[0], "tUI_IfYes", FrameLook::normal, {this, &LE_LI_Dialog::ChooseYes})
      ->GetBelow<Text3D>(engine::Search::all)
      ->SetColor(Build::ColourOf(Tone::success));
  const Ref<SceneObject> ifNo = button(answers[1], "tUI_IfNo", FrameLook::danger, {this, &LE_LI_Dialog::ChooseNo});
  // Sideways along the row: the last line of a long script lies nearer.
  for (const Ref<SceneObject>& end : {btnSave, btnDone})
    for (const Ref<SceneObject>& beside : {ifNo, Ref<SceneObject>(questionCheckbox->Object())})
      end->Add<ControllerNextSelection>().left = beside;
}

// An object that is no dialogue leaves the panel unopened. Clear has to come before Initialize,
// which only adds lines, and `dialog` has to be set before ShowQuestion and Initialize read it.
void LE_LI_Dialog::Show(Passed obj) {
  dialog = std::dynamic_pointer_cast<A_Dialoque>(obj.As<LogicActionPtr>());
  if (!dialog) return;
  node = dialog->Node;
  LogicEditorInspector::Show();
  constexpr float kSmallCorners = 0.6f;
  DialogCharacterMaterial::material = DialogCharacterMaterial::Create(kSmallCorners);
  ShowScript();
  ShowQuestion();
  Clear();
  Initialize(LogicEditorDialogs::Get(dialog->textID));
  scroll->ResetPosition();
}

// Empty pages go before the script is written. `dialog` is let go last, since SyncPages and Store
// work on it, and a second call then skips them.
void LE_LI_Dialog::Hide() {
  if (dialog) {
    SyncPages();
    Store();
  }
  LogicEditorInspector::Hide();
  dialog.reset();
}

// Unlike Hide, this leaves the panel open and its empty pages in place, as the author may come
// back to them. SaveAll runs only if something had changed.
void LE_LI_Dialog::OnPutAway() {
  if (!dialog || IsSaved()) return;
  Store();
  LogicEditorManager::SaveAll();
}

// --- The script.

void LE_LI_Dialog::Clear() {
  signsDropped.Show("");
  lines.clear();
  EditorControls::Refill(*scroll);
}

// A text without any speaker can only come from a file that was written by hand.
void LE_LI_Dialog::Initialize(const std::string& allData) {
  std::vector<DialogueScript::Line> script = DialogueScript::Read(allData);
  // An empty script comes through here too and gives one blank line of nobody, so there is always
  // a line to show.
  if (script.empty()) script.push_back({DialogueScript::kNobody, std::string(engine::Trim(allData))});
  for (const auto& [head, body] : script) {
    DialogueLineView& line = CreateDialogueLine();
    line.SetCharacterId(head);
    line.SetText(body);
  }
  // A line that fits on one page never reports a change of pages, so the places are worked out
  // once more at the end.
  ArrangeLines();
  // Only a blank script opens ready for typing; one that has text waits for a tap.
  if (lines.size() == 1 && lines.front()->GetText().empty()) lines.front()->SetTypesAtOnce(true);
}

// The new line has no place of its own yet: whoever calls this must arrange the lines afterwards.
// The callbacks may hold `line` by reference because they are its own members and go with it.
DialogueLineView& LE_LI_Dialog::CreateDialogueLine() {
  DialogueLineView& line = DialogueLineView::Create(parts::ContentsOf(*scroll));
  line.onTextChanged = {this, &LE_LI_Dialog::ShowWhetherSaved};
  line.onSignsDropped = {this, [this](const std::string& typed, const std::string& kept) {
                           signsDropped.TellDropped(*this, typed, kept);
                         }};
  line.onPagesChanged = {this, &LE_LI_Dialog::ArrangeLines};
  line.onBrowse = {this, [this, &line] { BrowseCharacter(line); }};
  line.onEdit = {this, [this, &line] { EditCharacter(line.GetCharacterId()); }};
  lines.emplace_back(line);
  return line;
}

// Whoever spoke last goes on, until the author gives the line to somebody else.
void LE_LI_Dialog::AddDialogueLine() {
  // There is a last line to ask, because ArrangeLines never leaves the list empty.
  const std::string speaker = lines.back()->GetCharacterId();
  DialogueLineView& line = CreateDialogueLine();
  line.SetCharacterId(speaker);
  line.SetTypesAtOnce(true);
  ArrangeLines();
  Run(EditorControls::ScrollToEnd(scroll));
}

// A line goes with its last page, but there is always one to type into.
void LE_LI_Dialog::ArrangeLines() {
  for (const Ref<DialogueLineView>& line : lines)
    if (line->CountPages() == 0) SceneObject::DestroyNow(&line->Object());
  // Destroying the object empties its Ref, which is how the dead lines are found here.
  std::erase_if(lines, [](const Ref<DialogueLineView>& line) { return !line; });
  if (lines.empty()) CreateDialogueLine();
  int pages = 0;
  for (const Ref<DialogueLineView>& line : lines) {
    // Each line starts below all pages before it: lines of 2, 1 and 3 pages stand at 0, -7.44 and
    // -11.16.
    line->Place().SetLocalPosition({line->Place().LocalPosition().x, -DialogueLineView::kPageStep * float(pages), 0});
    pages += line->CountPages();
  }
  scroll->ContentsChanged();
  ShowWhetherSaved();
}

// A single page stays even when it is empty. The loop runs over a copy, because removing a page
// calls ArrangeLines, which erases from `lines` and may add to it.
void LE_LI_Dialog::SyncPages() {
  if (lines.size() == 1 && lines.front()->CountPages() == 1) return;
  for (const Ref<DialogueLineView>& line : std::vector(lines))
    if (line) line->RemoveEmptyPages();
}

std::string LE_LI_Dialog::GetSave() const {
  std::vector<DialogueScript::Line> script;
  for (const Ref<DialogueLineView>& line : lines) script.push_back({line->GetCharacterId(), line->GetText()});
  return DialogueScript::Write(script);
}

// Text typed and deleted again counts as saved, since only the outcome is compared. A stored text
// that Write would put differently counts as unsaved from the start.
bool LE_LI_Dialog::IsSaved() const {
  return !dialog || GetSave() == LogicEditorDialogs::Get(dialog->textID);
}

// Does nothing for an unchanged script, so opening and closing the panel does not mark the node
// dirty.
void LE_LI_Dialog::Store() {
  if (IsSaved()) return;
  LogicEditorDialogs::Set(dialog->textID, GetSave());
  SetDirty(NodeDirtyFlags::Normal | NodeDirtyFlags::Name);
  ShowWhetherSaved();
}

void LE_LI_Dialog::ShowWhetherSaved() {
  btnDone->SetActive(IsSaved());
  btnSave->SetActive(!btnDone->IsActive());
  const SceneObject& lit = btnDone->IsActive() ? *btnDone : *btnSave;
  ControllerSelectionWindow::StartOn(*lit.Get<MUI_click_Effect>());  // else the keys find a bin
}

// The first press stores and the next one closes. If empty pages were the only change, Store finds
// nothing to do, and ArrangeLines has already switched the button.
void LE_LI_Dialog::Finish() {
  if (IsSaved()) return Hide();
  SyncPages();
  Store();
}

// --- The speakers.

void LE_LI_Dialog::ShowScript() {
  wndPicker->Object().SetActive(false);
  characterCreator->Object().SetActive(false);
  for (const Ref<DialogueLineView>& line : lines)  // one goes on with the line whose speaker was chosen
    if (line) line->SetTypesAtOnce(line == choosingLineCharacter);
  // The window is shown after the flags are set, because a line acts on its flag as soon as it is
  // seen.
  wndMain->SetActive(true);
  choosingLineCharacter = nullptr;
}

// The line stays remembered until ShowScript, through which the picker is left whether or not a
// speaker was chosen.
void LE_LI_Dialog::BrowseCharacter(DialogueLineView& line) {
  wndMain->SetActive(false);
  wndPicker->Show(line.GetCharacterId());
  choosingLineCharacter = line;
}

void LE_LI_Dialog::SelectCharacter(const std::string& id) {
  // Empty when the creator was opened by a line's edit button; then no line changes its speaker.
  if (choosingLineCharacter) choosingLineCharacter->SetCharacterId(id);
  ShowScript();
  // SetCharacterId reports nothing by itself, so the buttons are brought up to date here.
  ShowWhetherSaved();
}

void LE_LI_Dialog::OpenCharacterCreator() {
  // The typed script is stored first, so that a rename in the stored dialogues finds it as it
  // stands in the lines.
  Store();
  wndMain->SetActive(false);
  wndPicker->Object().SetActive(false);
  characterCreator->Object().SetActive(true);
}

// choosingLineCharacter is left as the picker set it, and so FinishCharacterEditing can give the
// new speaker to that line.
void LE_LI_Dialog::CreateCharacter() {
  OpenCharacterCreator();
  characterCreator->Create(kUnnamedCharacter);
  characterCreator->SetNameFromID("");
}

void LE_LI_Dialog::EditCharacter(const std::string& id) {
  const std::shared_ptr<DialogCharacter> character = DialogCharacterList::Get(id);
  if (!character) return;
  OpenCharacterCreator();
  characterCreator->Draw(character);
  characterCreator->SetNameFromID(id);
}

// Stored scripts and open lines are changed together, or the panel would look unsaved. For a new
// character no line matches, as none carries its temporary id.
void LE_LI_Dialog::AlterCharacterId(DialogCharacter& dc, const std::string& newId) {
  LogicEditorDialogs::RenameSpeaker(dc.id, newId);
  for (const Ref<DialogueLineView>& line : lines)
    if (line->GetCharacterId() == dc.id) line->SetCharacterId(newId);
}

// A new character speaks the line for which it was made.
void LE_LI_Dialog::FinishCharacterEditing(DialogCharacter& dc) {
  dc.name = CreateCharacterWindow::NameOfId(dc.id);
  // Giving each line its own id again renews its portrait and edit button. The id is copied, as
  // the getter returns the very string that is assigned to.
  for (const Ref<DialogueLineView>& line : lines) line->SetCharacterId(std::string(line->GetCharacterId()));
  SelectCharacter(dc.id);
  SetDirty();
}

// --- The question.

void LE_LI_Dialog::ShowQuestion() {
  const bool isQuestion = dialog->GetKind().Is(A_Dialoque_Question::StaticKind());
  questionCheckbox->SetChecked(isQuestion);
  questionHolder->SetActive(isQuestion);
}

// The kind of an action cannot change, so a new one takes the old one's place, and the node's
// connections go first. `before` keeps the old action alive for ReplaceItem once `dialog` points
// to the new one. The lines stay as they are, and Store then writes under the new action's textID.
void LE_LI_Dialog::QuestionChanged(bool state) {
  if (!dialog || !node) return;
  LogicEditorManager::RemoveConnectingNodes(*node);
  const std::shared_ptr<A_Dialoque> before = dialog;
  dialog = state ? LogicAction::Create<A_Dialoque_Question>(node) : LogicAction::Create<A_Dialoque>(node);
  EntityRegistry::ReplaceItem(*before, dialog);
  node->SetAction(dialog);
  EntityRegistry::UpdateIdentifiable(*node, true);
  node->UpdateIcon();
  ShowQuestion();
  SetDirty();
}

// The panel closes before the edge is picked. `node` is still set then, because Hide lets go of
// `dialog` alone, and the callback takes its question from the edge and needs nothing of the
// panel.
void LE_LI_Dialog::ChooseAnswer(bool yes) {
  HideAll();
  if (node) LogicEditorManager::PickConnection(*node, [yes](const Edge& edge) { SetAnswer(edge, yes); });
}

}  // namespace game
