/*
 * Sets a portrait column beside a stack of page boxes and lets one text run through them. The
 * whole text sits in a single field on the line's own object, whose text mesh is switched off;
 * MultilineInputColliderSink deals it out to the boxes and asks for another through onOverflow.
 * Changed text passes DropSeparators before the owner is told, and pages added by overflow or
 * removed are reported by onPagesChanged. BuildField has to run before CreatePage, which needs
 * inputSink.
 */
#include "editor/dialogue/DialogueLineView.h"

#include <ranges>

#include "editor/EditorControls.h"
#include "editor/dialogue/MultilineInputColliderSink.h"
#include "editor/dialogue/MultilineInputColliderSinkSender.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/DialogueScript.h"
#include "quests/characters/DialogCharacterList.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/fields/FieldLook.h"
#include "ui/fields/MUI_MultilineInputText.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/text/MUI_setup_TextArea.h"

namespace game {
namespace {

// Boxes 3.6 high at a kPageStep of 3.72 leave a gap of 0.12 between two pages.
constexpr float kPageHeight = 3.6f, kSpeakerWidth = 2.1f, kRemoveWidth = 0.85f;
// A multiple of the sink's linesToOverflow: 994 lines are 142 pages of 7.
constexpr int kMostTextLines = 994;  // whole pages, within what a field can lay out

// Rich text is off, so that markup typed by the author shows as it was typed.
Text3D& PageText(const Area& area, const std::string& text, Tone tone) {
  Text3D& label = Build::Label(area.At({0, 1}, {area.Width(), 0}), text, {Letters::row, tone});
  label.format.anchor = engine::TextAnchor::upperLeft;
  label.format.richText = false;
  label.Object().Get<MUI_setup_TextArea>()->SetEnabled(false);
  return label;
}

}  // namespace

BEHAVIOUR_TABLE(DialogueLineView) {}

// The portrait's column is cut off the page first; pageSize and firstPage describe what is left,
// and the field and every later page are placed by them.
DialogueLineView& DialogueLineView::Create(const Area& rows) {
  SceneObject& object = parts::Child(rows.At({0, 1}, {rows.Width(), 0}), "Line", 0);
  auto& line = object.Add<DialogueLineView>();
  Area page(object, {rows.Width(), kPageHeight}, {0, -kPageHeight / 2});
  line.BuildPortrait(page.Left(kSpeakerWidth));
  line.pageSize = page.Size();
  line.firstPage = page.Center();
  line.BuildField();
  line.CreatePage();
  line.SetCharacterId(DialogueScript::kNobody);
  return parts::Finish(line);
}

// The face lies over the icon and has no material yet. SetCharacterId gives it one or hides it,
// and then the icon shows.
void DialogueLineView::BuildPortrait(Area column) {
  const Press browse{this, [this] { onBrowse(); }};
  const Area picture = column.Top(kSpeakerWidth * 6 / 5);
  SceneObject& button = Build::Button(picture, {}, browse).Object();
  button.SetName("Portrait");
  Build::Icon(Area(button, Vec2(1.1f)), "editor/character", Tone::second);
  SceneObject& face = parts::Child(Area(button, picture.Size()), "Face", parts::kControlDepth);
  renderer = parts::Show(face, SlicedMesh::Frame(picture.Size()), nullptr);

  const auto small = [](const Area& area, const char* text, const char* icon, const Press& press) -> auto& {
    MUI_click_Effect& effect = Build::Button(area, {}, press);
    Area inside = Area(effect.Object(), area.Size()).Inside({0.03f, 0.08f});
    Build::Label(inside.Bottom(0.38f, 0), text, {Letters::label, Tone::text, false, Build::kMiddle});
    Build::Icon(inside.Middle(Vec2(0.36f)), icon);
    return effect;
  };
  const std::vector<Area> pair = column.Columns(2, 0.08f);
  small(pair[0], "tUI_Who", "editor/character", browse);
  btnEditCharacter = small(pair[1], "tUI_Edit", "window/edit", {this, [this] { onEdit(); }});
}

// The right margin ends up as wide as the bin: 0.28 from the inset and 0.57 more make 0.85, so the
// text never runs under the button.
Area DialogueLineView::TextAreaOf(SceneObject& box) const {
  Area inside = Area(box, pageSize).Inside({0.28f, 0.14f});
  inside.Right(kRemoveWidth - 0.28f, 0);
  return inside;
}

// The field is on the line's own object, so that a press on any of its boxes leaves it open.
void DialogueLineView::BuildField() {
  // The unseen text takes the very place of the first page's label, in depth too, because the
  // cursor is set by its lines.
  const Area inside = TextAreaOf(Object()).Moved(firstPage);
  Text3D& text = PageText(inside, "", Tone::text);
  text.Place().SetLocalPosition(text.Place().LocalPosition() + Vec3(0, 0, parts::kControlDepth));
  text.Object().SetActive(false);
  text.Object().Get<MUI_setup_TextArea>()->H = kMostTextLines * text.format.LineHeight();

  auto& field = Object().Add<MUI_MultilineInputText>();
  field.textMesh = text;
  field.limitTextToArea = false;
  inputSink = Object().Add<MultilineInputColliderSink>();
  inputSink->Attach(field);
  inputSink->lineOffset = kPageStep - float(inputSink->linesToOverflow) * text.format.LineHeight();
  inputSink->onOverflow = [this] {
    MultilineInputColliderSinkSender& added = CreatePage();
    onPagesChanged();
    return &added;
  };
  field.textChanged.Add(this, &DialogueLineView::DropSeparators);
}

// Text without separators is only reported. Otherwise the field gets what is kept, and the cursor
// goes back by what was lost: at 5, with one sign dropped, it goes to 4.
void DialogueLineView::DropSeparators(const std::string& text) {
  const std::string kept = DialogueScript::WithoutSeparators(text, true);
  if (kept == text) return onTextChanged();
  MUI_MultilineInputText& field = *inputSink->input;
  field.SetText(kept, field.GetCursorPos() - int(text.size() - kept.size()), -1, true);
  onSignsDropped(text, kept);
}

MultilineInputColliderSinkSender& DialogueLineView::CreatePage() {
  // CountPages is read before the new box joins the senders, so with two pages there the third
  // lies 7.44 below the first.
  const Area place(Object(), pageSize, firstPage - Vec2(0, kPageStep * float(CountPages())));
  SceneObject& box = parts::Child(place, "Page", parts::kControlDepth);
  parts::Show(box, SlicedMesh::Frame(pageSize), Theme::FrameMaterial(FrameKind::row, FrameLook::field));
  parts::Touchable(box, pageSize);
  box.Add<FieldLook>();
  parts::SelectAs(box, Area(box, pageSize), TextAreaOf(box).Inside(-0.08f));
  auto& sender = box.Add<MultilineInputColliderSinkSender>();
  sender.sink = inputSink;
  sender.tm = PageText(TextAreaOf(box), "", Tone::text);
  sender.emptyTm = PageText(TextAreaOf(box), "tUI_TapToWrite", Tone::second);
  // The index is looked up at the press, since pages above may have gone by then. A page that is
  // no longer listed gives CountPages(), which RemovePage turns down.
  const auto remove = [this, page = Ref<MultilineInputColliderSinkSender>(sender)] {
    RemovePage(int(std::ranges::find(inputSink->senders, page) - inputSink->senders.begin()));
  };
  EditorControls::BareButton(Area(box, pageSize).At({1, 1}, Vec2(kRemoveWidth)), "window/delete", Tone::danger,
                             {this, remove});
  inputSink->senders.emplace_back(sender);
  return parts::Finish(sender);
}

int DialogueLineView::CountPages() const {
  return int(inputSink->senders.size());
}

// It goes with its own bin, so that a double click on that spares the page which moves up.
void DialogueLineView::RemovePage(int idx) {
  if (idx < 0 || idx >= CountPages()) return;
  auto& boxes = inputSink->senders;
  // The box goes before its text does: the sink only ever adds boxes, so one left here would stay
  // behind as an empty page.
  SceneObject::DestroyNow(&boxes[size_t(idx)]->Object());
  boxes.erase(boxes.begin() + idx);
  for (const auto& behind : boxes | std::views::drop(idx))
    behind->Place().SetLocalPosition(behind->Place().LocalPosition() + Vec3(0, kPageStep, 0));
  inputSink->RemovePage(idx);
  // Comes last, because the owner destroys a line that has no pages left.
  onPagesChanged();
}

// Runs from the back, so that a removal leaves the indexes still to be visited as they were.
void DialogueLineView::RemoveEmptyPages() {
  const Ref<DialogueLineView> self(this);  // it goes with its last page
  for (int idx = CountPages() - 1; self && idx >= 0; --idx)
    if (!DialogueScript::IsWorthKeeping(inputSink->senders[size_t(idx)]->tm->text)) RemovePage(idx);
}

void DialogueLineView::SetText(const std::string& text) {
  inputSink->Init(text);
}

void DialogueLineView::SetTypesAtOnce(bool typesAtOnce) {
  inputSink->input->typesAtOnce = typesAtOnce;
}

const std::string& DialogueLineView::GetText() const {
  return inputSink->GetText();
}

// An id without a character is kept all the same, so the script does not lose its speaker; just
// the face is hidden.
void DialogueLineView::SetCharacterId(const std::string& id) {
  characterId = id;
  const std::shared_ptr<DialogCharacter> character = DialogCharacterList::Get(id);
  if (character) renderer->SetMaterial(character->GetMaterial());
  renderer->Object().SetActive(character != nullptr);
  const auto& own = DialogCharacterList::customCharacters;
  // Built-in speakers cannot be changed: the character must be editable and also stand in the
  // author's own list.
  btnEditCharacter->SetEnabled(character && character->IsEditable() && std::ranges::count(own, character) > 0);
}

}  // namespace game
