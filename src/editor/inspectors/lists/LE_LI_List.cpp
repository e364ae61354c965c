/*
 * Builds a scrolling list from a row template and turns taps into calls of the derived class's
 * hooks. Show resets the head and the callbacks, then Build asks FilterItems about each entry and
 * has ItemBuilt fill a row for each one kept. A row carries its entry number, not its place, so
 * sorting and filtering do not change what is reported. Select confirms at once, or only marks the
 * row while a confirm or delete button is in use.
 */
#include "editor/inspectors/lists/LE_LI_List.h"

#include "base/Text.h"
#include "core/services/Translate.h"
#include "core/services/Trl.h"
#include "editor/inspectors/framework/BuildPanel.h"
#include "editor/inspectors/framework/LevelEditorAlert.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_CallFunction_Int.h"
#include "ui/buttons/MUI_click_CallFunction_String.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/help/SimpleNodeHelperButton.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/text/MUI_setup_TextArea.h"
#include "ui/windows/WindowItem.h"

namespace game {
namespace {

// A row's objects: the place of its warning, and what takes the taps while it is disabled.
SceneObject& OverlayOf(const WindowItem& row) {
  return *row.objects[1];
}

}  // namespace

BEHAVIOUR_TABLE(LE_LI_List) {
  table.Operation<&LE_LI_List::Select>("Select");
  table.Operation<&LE_LI_List::ShowError>("ShowError");
  table.Order(10);  // after its view
}

SceneObject& LE_LI_List::EmbeddedObject(const Area& area) {
  SceneObject& object = parts::Child(area, "Embedded list", 0);
  object.SetTag(CUSTOM_TAG);
  return object;
}

// An embedded list gets neither head nor buttons, so ShowConfirmButton and ShowDeleteButton return
// at once in it.
void LE_LI_List::FurnishEmbedded(const Area& area) {
  FurnishRows(Area(Object(), area.Size()));
}

void LE_LI_List::Furnish(const Area& room) {
  Area area = BuildPanel::Frame(room, *this, head);
  FurnishRows(area);
  // The buttons lie over the bottom of the list, which keeps its full height until ToggleConfirm
  // shortens it.
  const std::vector<Area> buttons = area.Bottom(parts::Sizes().row).Columns(2);
  btnDelete =
      Build::Button(buttons[0], {.text = "tUI_Delete", .look = FrameLook::danger}, {this, &Self::Delete}).Object();
  btnConfirm =
      Build::Button(buttons[1], {.text = "tApply", .look = FrameLook::accent}, {this, &Self::Confirm}).Object();
  HideButton();
}

void LE_LI_List::FurnishRows(Area area) {
  fullHeight = area.Height();
  list = BuildPanel::List(area, {*this, "Select", 0}, "window/warning");
  WindowItem& row = *list.rowTemplate;
  const Vec2 size(area.Width() - 0.36f, parts::Sizes().row);

  // Names take the whole row; a second text stands below them.
  Text3D& name = *row.textMeshes[0];
  name.Object().Get<MUI_setup_TextArea>()->W = size.x - 0.9f;
  SceneObject::DestroyNow(&row.textMeshes[1]->Object());
  row.textMeshes[1] =
      Build::Label(Area(row.Object(), {size.x - 0.48f, 0.36f}, {0, -0.21f}), "", {Letters::label, Tone::second});

  row.meshFilters[0]->SetMaterial(Theme::IconMaterial(Build::ColourOf(Tone::danger)));
  SceneObject& overlay = parts::Child(Area(row.Object(), size), "Overlay", parts::kControlDepth);
  parts::Touchable(overlay, size);
  parts::SelectAs(overlay, Area(overlay, size), Area(overlay, size));
  // DisableItem fills in the message of this call for the row at hand.
  Press(*this, "ShowError", "").AddTo(overlay);
  // The order counts: OverlayOf takes the object at index 1.
  row.objects = {row.meshFilters[0]->Object(), overlay};
  row.objects[0]->SetActive(false);

  emptyInfo = Build::Paragraph(area.Inside(0.24f), "tUI_NothingToChoose", {Letters::row, Tone::second}).Object();
}

void LE_LI_List::Show(const std::string& title, int count, ListOrder order) {
  // Drops what the previous user of the list had set, so callers have to set these after Show.
  onClose = onDisable = onEnable = {};
  sort = order;
  LevelEditorInspector::Show();
  head.Show(Trl::Get(title));
  if (head.helper) head.helper->Object().SetActive(false);
  // useConfirm stays false in an embedded list, which keeps HideButton from using buttons that are
  // not there.
  if (useConfirm) HideButton();
  Build(count);
}

void LE_LI_List::ShowHelp(AnyEnum sign) {
  if (!head.helper) return;
  head.Show(head.title->text, sign);
  head.helper->Object().SetActive(true);
}

void LE_LI_List::Build(int count) {
  // Maps places to entries: if entry 1 of 4 is filtered out, this holds 0, 2, 3, and place 1 shows
  // entry 2.
  std::vector<int> entries;
  for (int idx = 0; idx < count; ++idx)
    if (FilterItems(idx)) entries.push_back(idx);
  rows.clear();
  selectedIdx = -1;
  list.Fill(int(entries.size()), [&](int place, WindowItem& row) { BuildItem(entries[size_t(place)], row); });
  if (sort == ListOrder::byName) Sort();
  list.scroll->ResetPosition();
  emptyInfo->SetActive(entries.empty());
  if (!IsEmbedded()) ControllerSelectionWindow::StartOn(*head.close);
}

void LE_LI_List::BuildItem(int idx, WindowItem& row) {
  rows.push_back({row, idx});
  row.Object().Get<MUI_click_CallFunction_Int>()->param = idx;
  ItemBuilt(row, idx);
  // Only known after ItemBuilt has written the texts. With a second text the name moves up and
  // shrinks to one line, so its line breaks become spaces.
  if (row.textMeshes[1]->text.empty()) return;
  Text3D& name = *row.textMeshes[0];
  name.Place().SetLocalPosition(name.Place().LocalPosition() + Vec3(0, 0.17f, 0));
  name.Object().Get<MUI_setup_TextArea>()->H = name.format.LineHeight();
  name.text = engine::ReplaceAll(name.text, "\n", " ");
  name.Object().Send(UiMessage::Calculate);
}

// What cannot be chosen comes last.
void LE_LI_List::Sort() {
  // Tuples compare from the left: rows with an active overlay go last, then the name decides, and
  // the row number keeps equal names in the order they were built. Only positions on screen
  // change; the vector of rows stays as it is, since SetActiveItem counts by it.
  std::vector<std::tuple<bool, std::string, size_t>> keys;
  for (const Row& row : rows) {
    const std::string name = engine::ReplaceAll(row.item->textMeshes[0]->text, "\n", " ");
    keys.emplace_back(OverlayOf(*row.item).IsActive(), engine::SortKey(name), keys.size());
  }
  std::ranges::sort(keys);
  float y = list.rowTemplate->Place().LocalPosition().y;
  for (const auto& key : keys) {
    engine::Transform& place = rows[std::get<size_t>(key)].item->Place();
    place.SetLocalPosition({place.LocalPosition().x, y, place.LocalPosition().z});
    y -= RowList::Pitch();
  }
}

void LE_LI_List::DisableItem(const WindowItem& row, const std::string& msg) {
  OverlayOf(row).Get<MUI_click_CallFunction_String>()->param = msg;
  // Sort also reads the active overlay as the sign of a row that cannot be chosen.
  OverlayOf(row).SetActive(true);
  row.Object().Get<MUI_click_Effect>()->Disable();
}

Area LE_LI_List::RoomForSign(const WindowItem& row) const {
  constexpr float kSize = 0.46f, kStep = 0.62f;
  Text3D& name = *row.textMeshes[0];
  // Shift and narrowing add up with each call, so a row wants one call per build.
  name.Place().SetLocalPosition(name.Place().LocalPosition() + Vec3(kStep, 0, 0));
  name.Object().Get<MUI_setup_TextArea>()->W -= kStep;
  return Area(row.Object(), list.Face().Size()).Inside({0.19f, 0}).Left(kSize).Middle(Vec2(kSize));
}

void LE_LI_List::ShowError(const std::string& err) {
  LevelEditorAlert::ShowMessage(Trl::Get(err));
}

void LE_LI_List::Select(int idx) {
  if (useConfirm) {
    selectedIdx = idx;
    Mark(idx);
    return itemSelected(idx);
  }
  // Hidden before the report, as a handler that opens this list again would otherwise see it
  // closed at once.
  if (!IsEmbedded()) Hide();
  ConfirmSelection(idx);
}

void LE_LI_List::Mark(int entry) {
  for (const Row& row : rows) {
    Build::Mark(*row.item, row.entry == entry);
    row.item->textMeshes[0]->Object().Send(UiMessage::Calculate);
  }
  list.scroll->ContentsChanged();
}

void LE_LI_List::SetActiveItem(int idx) {
  // This counts built rows, not entries: with entry 0 filtered out, 0 marks the row of entry 1. An
  // index outside the rows leaves the marks alone.
  if (idx < 0 || idx >= int(rows.size())) return;
  Mark(rows[size_t(idx)].entry);
  rowToShow = rows[size_t(idx)].item;
  if (!IsEmbedded() && rowToShow->Object().Get<MUI_click_Effect>()->IsEnabled())
    ControllerSelectionWindow::StartOn(*rowToShow);
}

void LE_LI_List::OnLateFrame() {
  // Taking the row out makes the list scroll once per SetActiveItem; otherwise it would pull the
  // view back on each frame.
  const Ref<WindowItem> row = std::exchange(rowToShow, nullptr);
  if (!row) return;
  // Both edges of the row, half a pitch from its centre, are brought into view, so that it is not
  // cut off.
  for (const float side : {-0.5f, 0.5f})
    list.scroll->EnsureVisible(row->Place().PointToWorld({0, side * RowList::Pitch(), 0}));
}

void LE_LI_List::Confirm() {
  // -1 means that no row was tapped since the last Build.
  if (selectedIdx == -1) return;
  Hide();
  ConfirmSelection(selectedIdx);
}

void LE_LI_List::Delete() {
  if (selectedIdx == -1) return;
  Hide();
  DeleteSelection(selectedIdx);
}

void LE_LI_List::ShowConfirmButton(const std::string& title) {
  if (!btnConfirm) return;
  ToggleConfirm();
  btnConfirm->SetActive(true);
  Translate& label = *btnConfirm->GetBelow<Translate>(engine::Search::all);
  label.oryginalText = title;
  label.TranslateText();
}

void LE_LI_List::ShowDeleteButton() {
  if (!btnDelete) return;
  ToggleConfirm();
  btnDelete->SetActive(true);
}

void LE_LI_List::ToggleConfirm() {
  useConfirm = true;
  // Reckoned from fullHeight and not from the present size, so showing both buttons takes away one
  // pitch and not two.
  list.scroll->SetSize({list.scroll->scrollSize.x, fullHeight - RowList::Pitch()});
  list.scroll->ContentsChanged();
}

void LE_LI_List::HideButton() {
  useConfirm = false;
  btnConfirm->SetActive(false);
  btnDelete->SetActive(false);
  list.scroll->SetSize({list.scroll->scrollSize.x, fullHeight});
}

}  // namespace game
