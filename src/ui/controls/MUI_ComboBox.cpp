/*
 * Keeps the items in parallel lists of texts, label flags and, for several choices, ticks, and
 * builds row objects from them each time the box opens. Opening and closing both go through Click,
 * which swaps the material, shows or hides the list and shuts other boxes by way of the class-wide
 * openBoxes. A clicked row arrives in OnClickItem, which updates the choice, may close the box and
 * then reports. Items added while the list is open get no row until the next opening, but
 * ShowChecks updates the ticks of existing rows at once.
 */
#include "ui/controls/MUI_ComboBox.h"

#include "base/Text.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "ui/controls/MUI_ComboBoxItem.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_Scroll.h"

namespace game {

using engine::Log;

BEHAVIOUR_TABLE(MUI_ComboBox) {
  table.Fields<&MUI_ComboBox::onChosen, &MUI_ComboBox::materialOff, &MUI_ComboBox::selectedText,
               &MUI_ComboBox::itemsList, &MUI_ComboBox::listBkg, &MUI_ComboBox::listItemPrefab,
               &MUI_ComboBox::listItemPrefabNext>();
  table.Operation<&MUI_ComboBox::Click>("Click");
  table.Operation<&MUI_ComboBox::OnClickItem>("OnClickItem");
}

void MUI_ComboBox::OnCreate() {
  r = Object().Get<Renderer>();
  for (const Ref<SceneObject>& part : {listItemPrefab, listItemPrefabNext, itemsList})
    if (part) part->SetActive(false);
  // Taken before FitBackground first stretches the background, as later sizes are all reckoned
  // from this height.
  if (listBkg) bkgSizeOrg = listBkg->Place().LocalScale().y;
}

void MUI_ComboBox::OnStart() {
  if (!materialOn && r) materialOn = r->GetMaterial();
  ApplyLook();
}

void MUI_ComboBox::OnEnable() {
  if (materialOn) ApplyLook();
}

void MUI_ComboBox::OnDisable() {
  // A box that is hidden while open would otherwise come back open and stay in openBoxes.
  Close();
}

void MUI_ComboBox::ApplyLook() {
  if (r) r->SetMaterial(isOpen ? materialOff : materialOn);
}

void MUI_ComboBox::Close() {
  // Click toggles, so it may be called here only while the box is open.
  if (isOpen) Click();
}

void MUI_ComboBox::Click() {
  if (!materialOn && r) materialOn = r->GetMaterial();  // opened before its first frame
  isOpen = !isOpen;
  ApplyLook();
  if (itemsList) itemsList->SetActive(isOpen);
  if (isOpen) BuildRows();
  MUI_Scroll* const scroll = listItemPrefab ? listItemPrefab->GetUpwards<MUI_Scroll>() : nullptr;
  if (scroll) scroll->AutoCalculateSize();
  std::erase(openBoxes, Ref<MUI_ComboBox>(this));
  if (!isOpen) return;
  // Each Close re-enters Click, which erases from openBoxes. Emptying that list first lets the
  // loop run over a separate copy that nothing changes. This box is added only afterwards, so it
  // does not close itself.
  for (const Ref<MUI_ComboBox>& other : std::exchange(openBoxes, {}))
    if (other) other->Close();
  openBoxes.push_back(this);
}

void MUI_ComboBox::BuildRows() {
  // Closing only hides the rows; the old ones are removed here, at the next opening.
  for (const Ref<SceneObject>& row : itemsObjects) SceneObject::DestroyNow(row.Get());
  itemsObjects.clear();
  if (!itemsList || !listItemPrefab || !listItemPrefabNext) return;
  const bool isAbove = itemsList->Place().LocalPosition().y > 0;
  Vec3 place = listItemPrefab->Place().Position();
  // The step is signed: negative when the second row lies below the first.
  const float step = listItemPrefabNext->Place().Position().y - place.y;
  // With 4 items and a step of -30 the first row starts 90 higher, and the rows stand at +90, +60,
  // +30 and 0 from the template.
  if (isAbove) place.y -= step * float(std::max(GetItemsCount() - 1, 0));  // the last row stands next to the box
  for (int i = 0; i < GetItemsCount(); ++i, place.y += step) itemsObjects.push_back(BuildRow(i, place));
  FitBackground(step, isAbove);
  ShowChecks();
}

SceneObject& MUI_ComboBox::BuildRow(int index, Vec3 place) {
  // The copy is placed and only then switched on, so it does not appear at the template's place
  // first.
  SceneObject& row = SceneObject::CopyInactive(*listItemPrefab, listItemPrefab->Parent());
  row.Place().SetPosition(place);
  row.SetActive(true);
  const MUI_ComboBoxItem* const item = row.Get<MUI_ComboBoxItem>();
  if (!item) return row;
  const bool isLabel = notSelectableLabel[size_t(index)];
  if (item->text) item->text->Object().SetActive(!isLabel);
  if (item->textLabel) item->textLabel->Object().SetActive(isLabel);
  if (const Ref<Text3D>& shown = isLabel ? item->textLabel : item->text) {
    shown->text = items[size_t(index)];
    shown->Object().Send(UiMessage::TextChanged);
  }
  if (!item->checkIcon) return row;
  // The tick is what the player clicks, so it is given the row's index.
  item->checkIcon->Send("MUI_SetParam", index, Receiver::required);
  // For players with a gamepad: labels are passed over, and a row without its tick can be chosen all the same.
  auto* const navigation = itemsList->Get<ControllerSelectionWindow>();
  if (navigation && IsSelectedItem(index)) navigation->SetDefaultFirstSelected(item->checkIcon.Get());
  if (isLabel) {
    item->checkIcon->Send("SetDisableSelection", true);
  } else {
    item->checkIcon->Send("SetEnabledIfRendererDisabled", true);
  }
  return row;
}

// The edge at the box stays where it is.
void MUI_ComboBox::FitBackground(float step, bool isAbove) {
  if (!listBkg) return;
  // The step is measured in world positions, the background's size in its own scale, hence the
  // division.
  const float rowHeight = std::abs(step / MUI_ClippedScroll::Scale(*listBkg, false).y);
  engine::Transform& place = listBkg->Place();
  const float size = bkgSizeOrg + rowHeight * float(std::max(GetItemsCount() - 1, 0));
  // Growth is measured from the present size, not the original one, so opening again with as many
  // items moves nothing. With an original height of 40, rows of 30 and 4 items the size is 130:
  // the first opening grows it by 90 and shifts the centre by 45, away from the box.
  const float growth = size - place.LocalScale().y;
  place.SetLocalPosition(place.LocalPosition() + Vec3(0, isAbove ? growth / 2 : -growth / 2, 0));
  place.SetLocalScale({place.LocalScale().x, size, place.LocalScale().z});
  listBkg->Send(UiMessage::Calculate, {}, Receiver::required);
}

void MUI_ComboBox::ShowChecks() {
  // Rows can outlive their items, for instance after ClearItems, so the ticks may be fewer than
  // the rows.
  const size_t count = multiSelection ? std::min(itemsObjects.size(), itemsMultiSelected.size()) : itemsObjects.size();
  for (size_t i = 0; i < count; ++i) {
    const MUI_ComboBoxItem* const item = itemsObjects[i] ? itemsObjects[i]->Get<MUI_ComboBoxItem>() : nullptr;
    Renderer* const check = item && item->checkIcon ? item->checkIcon->Get<Renderer>() : nullptr;
    if (check) check->SetEnabled(multiSelection ? itemsMultiSelected[i] : int(i) == selectedIndex);
  }
}

int MUI_ComboBox::AddItem(const std::string& text) {
  items.push_back(text);
  notSelectableLabel.push_back(false);
  const int index = GetItemsCount() - 1;
  if (multiSelection) {
    // With a single choice, the first item added to a box without a selection becomes the selected
    // one.
    itemsMultiSelected.push_back(false);
  } else if (selectedIndex < 0) {
    SetSelected(index);
  }
  return index;
}

int MUI_ComboBox::AddNotSelectableLabel(const std::string& text) {
  const int index = AddItem(text);
  notSelectableLabel.back() = true;
  return index;
}

void MUI_ComboBox::ClearItems() {
  // The three lists share their indices and must be cleared together. The text on the box stays
  // until something sets it.
  items.clear();
  notSelectableLabel.clear();
  itemsMultiSelected.clear();
  selectedIndex = -1;
}

bool MUI_ComboBox::IsIndex(int idx) const {
  if (idx >= 0 && idx < GetItemsCount()) return true;
  Log::Error("Invalid index " + std::to_string(idx));
  return false;
}

void MUI_ComboBox::SetSelected(int idx) {
  if (!IsIndex(idx)) return;
  if (multiSelection) return Log::Error("not supported for multiSelection");
  selectedIndex = idx;
  const std::string& item = items[size_t(idx)];
  // A format of "Size: {0}" and the item "Big" give "Size: Big"; without a format the item is
  // shown as it is.
  SetSelectedText(selectedTextFormat.empty() ? item : engine::ReplaceAll(selectedTextFormat, "{0}", item));
  ShowChecks();
}

void MUI_ComboBox::SetSelected(int idx, bool selected) {
  if (!IsIndex(idx)) return;
  if (!multiSelection) return Log::Error("not supported for single selection");
  itemsMultiSelected[size_t(idx)] = selected;
  ShowChecks();
}

bool MUI_ComboBox::IsSelectedItem(int idx) const {
  if (!multiSelection) return idx == selectedIndex;
  return IsIndex(idx) && itemsMultiSelected[size_t(idx)];
}

int MUI_ComboBox::GetSelectedIndex() const {
  if (multiSelection) Log::Error("not supported for multiSelection");
  return multiSelection ? -1 : selectedIndex;
}

void MUI_ComboBox::SetMultiSelection(bool multi, bool closeAfterSelect, const std::string& label) {
  multiSelection = multi;
  closeMultiSelectionAfterSelect = closeAfterSelect;
  // Switching the mode drops all earlier ticks. For a single choice the list stays empty, and
  // selectedIndex counts instead.
  itemsMultiSelected.assign(multi ? items.size() : 0, false);
  if (multi && !label.empty()) SetSelectedText(label);
  ShowChecks();
}

void MUI_ComboBox::SetSelectedTextFormat(const std::string& text) {
  selectedTextFormat = text;
  // Selecting the same item again puts the new format on the box at once.
  if (!multiSelection && selectedIndex >= 0) SetSelected(selectedIndex);
}

void MUI_ComboBox::SetNotSelectedText(const std::string& text) {
  // With a single choice, an item added after this is selected by AddItem and replaces the text.
  selectedIndex = -1;
  SetSelectedText(text);
  ShowChecks();
}

void MUI_ComboBox::SetSelectedText(const std::string& text) {
  if (!selectedText) return;
  selectedText->text = text;
  selectedText->Object().Send(UiMessage::TextChanged);
}

void MUI_ComboBox::OnClickItem(int idx) {
  // Labels swallow the click: the list stays open and nothing is reported.
  if (idx >= 0 && idx < GetItemsCount() && notSelectableLabel[size_t(idx)]) return;
  if (multiSelection) {
    SetSelected(idx, !IsSelectedItem(idx));
  } else {
    SetSelected(idx);
  }
  // The choice is stored and the list closed, where it closes at all, before anyone is told, so
  // receivers see the final state.
  if (!multiSelection || closeMultiSelectionAfterSelect) Close();
  onChosen(idx);
  if (!functionToCall.empty()) SendCall(idx);
}

}  // namespace game
