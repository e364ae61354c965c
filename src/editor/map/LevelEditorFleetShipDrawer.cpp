/*
 * Lets the author pick a ship from grouped lists, with a preview and, depending on the group, a
 * count or a preset. Show() resets the drawer, so a caller sets its callbacks, filter, count panel
 * and current ship after it. Changes of group, filter or ship run through ChangeGroup() and
 * SelectShip() to Repaint(), which derives the state of the buttons and panels from the fields.
 * The preview and the scrolling wait for OnLateFrame(). Select() or RemoveCurrent() closes the
 * drawer and then calls back.
 */
#include "editor/map/LevelEditorFleetShipDrawer.h"

#include "base/Text.h"
#include "core/services/Trl.h"
#include "editor/inspectors/framework/PanelRows.h"
#include "editor/map/ShipPreview.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/windows/WindowItem.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

using CatalogueGroup = ShipsManager::Group;

constexpr int kMostPickedShips = 51, kLongPresetStep = 10;
constexpr float kPickerButton = 0.96f;
// Repaint() looks up the current group here by its index, so GroupModels() must add the fleet
// groups in this order and put nothing before them.
constexpr std::array _fleetGroups = {CatalogueGroup::Minor, CatalogueGroup::Capital, CatalogueGroup::Carrier};
constexpr std::array _playerGroups = {eShipType::interceptor,     eShipType::fighter, eShipType::spaceFighter,
                                      eShipType::bomber,          eShipType::gunboat, eShipType::transporter,
                                      eShipType::spaceTransporter};

// Null when the ship has no prefab or the prefab carries no PlaneBody, so callers must check.
const PlaneBody* BodyOfTemplate(eShip ship) {
  const SceneObject* const prefab = ShipsManager::GetPrefab(ship, false);
  return prefab ? prefab->Get<PlaneBody>() : nullptr;
}

// A name broken over two lines is joined with a space, and a ship without a name is listed under
// its enum name, so a row is not left blank.
std::string NameInOneLine(eShip ship) {
  const std::string name = engine::ReplaceAll(ShipsManager::GetShipName(ship), "\n", " ");
  return name.empty() ? std::string(engine::NameOf(ship)) : name;
}

// Keeps the order of the enum, and leaves out eShip::num before belongs() is asked about it.
template <class Belongs>
std::vector<eShip> ShipsThat(Belongs belongs) {
  std::vector<eShip> ships;
  for (const eShip ship : engine::ValuesOf<eShip>())
    if (ship != eShip::num && belongs(ship)) ships.push_back(ship);
  return ships;
}

Text3D& BuildNumberPlate(const Area& area, const std::string& caption) {
  Build::Frame(area, FrameKind::row);
  Area inside = area.Inside(0.04f);
  Build::Label(inside.Top(0.38f, 0), caption, {Letters::label, Tone::second, false, Build::kMiddle});
  return Build::Label(inside, "", {Letters::title, Tone::accent, true, Build::kMiddle});
}

}  // namespace

BEHAVIOUR_TABLE(LevelEditorFleetShipDrawer) {}

void LevelEditorFleetShipDrawer::Furnish(const Area& screen) {
  Area area = Build::Window(screen, {12.2f, 9.2f}, "tChooseShip", {this, &LevelEditorFleetShipDrawer::Hide});
  // The areas are cut off one after another: the choice on the right, the steps above, the remove
  // button below, and the list gets what remains. This call also creates btnAdd and btnApply,
  // which the shortcuts below need.
  FurnishChoice(area.Right(5, 0.24f));
  category = EditorControls::Steps(area.Top(0.92f), "", EditorControls::Caption::above,
                                   {this, &LevelEditorFleetShipDrawer::ChangeGroup, -1},
                                   {this, &LevelEditorFleetShipDrawer::ChangeGroup, 1});
  btnRemove = Build::Button(area.Bottom(kPickerButton, 0.2f),
                            {.text = "tUI_Remove", .icon = "window/delete", .look = FrameLook::danger},
                            {this, &LevelEditorFleetShipDrawer::RemoveCurrent});
  scroll = Build::ScrollList(area).view;
  // The list is long: a pad need not leave it.
  ControllerSelectable::Shortcut(*category.previous, eAction::UI_Action_Prev);
  ControllerSelectable::Shortcut(*category.next, eAction::UI_Action_Next);
  // Both buttons can share one pad button because Repaint() keeps just one of them active.
  ControllerSelectable::Shortcut(*btnAdd, eAction::UI_Action_Context1);
  ControllerSelectable::Shortcut(*btnApply, eAction::UI_Action_Context1);
}

void LevelEditorFleetShipDrawer::FurnishChoice(Area area) {
  const Area main = area.Bottom(1.28f);
  const Press select{this, &LevelEditorFleetShipDrawer::Select};
  // Add and apply lie in the same place and do the same thing; whether playerSelectedShip is set
  // decides which of them is seen.
  btnAdd = Build::MainButton(main, {.text = "tAddShip", .icon = "window/plus"}, select);
  btnApply = Build::MainButton(main, {.text = "tApply", .icon = "window/check"}, select);
  FurnishNumbers(area.Bottom(kPickerButton));

  Area picture(Build::Panel(area).Object(), area.Size());
  preview = ShipPreview::Create(picture.At({0, -1}, Vec2(picture.Width())).Inside(0.1f));
  picture = picture.Inside({0.3f, 0.16f});
  shipNameTm = Build::Label(picture.Top(0.55f, 0), "", {Letters::title, Tone::text, true});
  shipTypeTm = Build::Label(picture.Top(0.4f), "", {Letters::label, Tone::second});
}

// The count and the preset fill the same row one over the other, and Repaint() shows one of them
// at most.
void LevelEditorFleetShipDrawer::FurnishNumbers(const Area& row) {
  using Picker = LevelEditorFleetShipDrawer;
  minorCountPanel = Build::Spot(row, "Count");
  Area count(*minorCountPanel, row.Size());
  btnSubCount = Build::IconButton(count.Left(kPickerButton), "window/minus", {this, &Picker::SubCount});
  btnAddCount = Build::IconButton(count.Right(kPickerButton), "window/plus", {this, &Picker::AddCount});
  countTm = BuildNumberPlate(count, "tUI_HowMany");

  bigShipPresets = Build::Spot(row, "Preset");
  Area preset(*bigShipPresets, row.Size());
  // Each Left() takes its strip off what is left of the row, so the long step back ends up outside
  // the short one.
  const Area farBack = preset.Left(kPickerButton);
  // The button has no face of its own; the label put on it below shows the step, here -10.
  btnPresetMorePrev = Build::Button(farBack, {}, {this, &LevelEditorFleetShipDrawer::PrevPreset, kLongPresetStep});
  Build::Label(Area(btnPresetMorePrev->Object(), farBack.Size()), fmt::format("-{}", kLongPresetStep),
               {Letters::row, Tone::text, true, Build::kMiddle});
  btnPresetPrev = Build::IconButton(preset.Left(kPickerButton), "window/previous",
                                    {this, &LevelEditorFleetShipDrawer::PrevPreset, 1});
  Build::IconButton(preset.Right(kPickerButton), "window/next", {this, &LevelEditorFleetShipDrawer::NextPreset, 1});
  bigShipPresetTm = BuildNumberPlate(preset, "tUI_Model");
}

// The count, the preset and, for fleet ships, the group stay as they were last time; the rest
// starts afresh.
void LevelEditorFleetShipDrawer::Show() {
  onSelect = onDelete = {};
  onPresetChanged = onCountChanged = {};
  filter = {};
  playerSelectedShip.reset();
  showCountPanel = false;
  LevelEditorInspector::Show();
  // The groups are kept between openings and made again only when there are none or the last ones
  // were for the player.
  if (onlyPlayer || groups.empty()) GroupModels(false);
  ChangeGroup(0);
}

void LevelEditorFleetShipDrawer::ShowOnlyPlayerShips() {
  GroupModels(true);
  ChangeGroup(0);
}

// The rows still belong to the old groups when this returns, so it must be followed by
// ChangeGroup(), as both callers do.
void LevelEditorFleetShipDrawer::GroupModels(bool ofPlayers) {
  onlyPlayer = ofPlayers;
  currentGroupId = 0;
  groups.clear();
  if (!ofPlayers) {
    for (const CatalogueGroup group : _fleetGroups) {
      const auto belongs = [group](eShip s) {
        return !ShipsManager::IsPlayerShip(s) && ShipsManager::GetGroup(s) == group;
      };
      groups.push_back({Trl::Get(fmt::format("t{}", engine::NameOf(group))), ShipsThat(belongs)});
    }
    return;
  }
  // Takes in every player ship, also one whose prefab has no PlaneBody and which therefore fits
  // none of the types below.
  groups.push_back({Trl::Get("tAllCategories"), ShipsThat(&ShipsManager::IsPlayerShip)});
  for (const eShipType type : _playerGroups) {
    const auto belongs = [type](eShip s) {
      const PlaneBody* const body = ShipsManager::IsPlayerShip(s) ? BodyOfTemplate(s) : nullptr;
      return body && body->shipType == type;
    };
    groups.push_back({PlaneBody::GetShipTypeName(type), ShipsThat(belongs)});
  }
}

void LevelEditorFleetShipDrawer::SetFilter(FilterShip listed) {
  filter = std::move(listed);
  ChangeGroup(0);
}

// The order is a step relative to the current group. A step past either end does nothing, and 0
// stays in the group but builds its rows again, which is how a new filter or new groups take
// effect.
void LevelEditorFleetShipDrawer::ChangeGroup(int order) {
  const int group = currentGroupId + order;
  if (group < 0 || group >= GetTotalGroups()) return;
  currentGroupId = group;
  isChosen = false;
  category.Show(groups[size_t(group)].title, group > 0, group + 1 < GetTotalGroups());
  BuildRows();
  // Selects the first row that the filter let through. If it refuses the first two of four ships,
  // that is index 2; if it refuses all four, the index is 4, which SelectedShip() takes as no
  // ship.
  SelectShip(int(std::ranges::find_if(rows, [](const Ref<WindowItem>& row) { return bool(row); }) - rows.begin()));
}

void LevelEditorFleetShipDrawer::BuildRows() {
  rows.clear();
  Area list = EditorControls::Refill(*scroll);
  for (const eShip ship : groups[size_t(currentGroupId)].ships) {
    // The index is read before the row is added, so it is the one this ship is about to get.
    const Press select{this, &LevelEditorFleetShipDrawer::ChooseShip, int(rows.size())};
    // A ship that the filter refuses still gets an empty entry. That keeps rows and ships in step,
    // so one index serves both.
    rows.emplace_back();
    if (!filter || filter(ship))
      rows.back() = Build::Row(list.Top(Theme::Get().sizes.row), {NameInOneLine(ship)}, select);
  }
  scroll->ResetPosition();
}

// Gives nothing for an index outside the rows and for a ship that the filter hides, so callers
// need no check of their own on currentShipIdx.
std::optional<eShip> LevelEditorFleetShipDrawer::SelectedShip() const {
  if (currentShipIdx < 0 || currentShipIdx >= int(rows.size()) || !rows[size_t(currentShipIdx)]) return std::nullopt;
  return groups[size_t(currentGroupId)].ships[size_t(currentShipIdx)];
}

void LevelEditorFleetShipDrawer::SelectShip(int idx) {
  currentShipIdx = idx;
  for (int i = 0; i < int(rows.size()); ++i)
    if (const Ref<WindowItem>& row = rows[size_t(i)]) Build::Mark(*row, i == idx);
  isPreviewStale = true;
  Repaint();
}

// Unlike the selection that ChangeGroup() makes by itself, this one is the author's, and isChosen
// lets Repaint() move the pad on from the list to the main button.
void LevelEditorFleetShipDrawer::ChooseShip(int idx) {
  isChosen = true;
  SelectShip(idx);
}

// Opens the first group that holds the ship and selects its row. False means that no group has it,
// and then nothing has changed. A ship hidden by the filter still gives true, but the selection
// stays on the first visible row.
bool LevelEditorFleetShipDrawer::BeginWith(eShip ship) {
  const auto group =
      std::ranges::find_if(groups, [ship](const Group& g) { return std::ranges::count(g.ships, ship) > 0; });
  if (group == groups.end()) return false;
  // ChangeGroup() wants a step, so the current index is taken off: from group 2 to group 0 it is
  // -2.
  ChangeGroup(int(group - groups.begin()) - currentGroupId);
  const auto idx = size_t(std::ranges::find(group->ships, ship) - group->ships.begin());
  rowToShow = rows[idx];
  if (rowToShow) SelectShip(int(idx));
  return true;
}

// Marks the ship as one that is already in place, which turns adding into applying and allows its
// removal. It has to come after Show(), which clears the mark.
void LevelEditorFleetShipDrawer::SetCurrentShip(eShip ship) {
  if (!BeginWith(ship)) return;
  playerSelectedShip = ship;
  isChosen = true;
  Repaint();
}

void LevelEditorFleetShipDrawer::Repaint() {
  const std::optional<eShip> ship = SelectedShip();
  // onlyPlayer must be tested first: the player has eight groups, and their indices would run past
  // the three in _fleetGroups.
  const bool isBig = !onlyPlayer && _fleetGroups[size_t(currentGroupId)] != CatalogueGroup::Minor;
  const PlaneBody* const body = ship && !isBig ? BodyOfTemplate(*ship) : nullptr;
  Write(shipNameTm, ship ? NameInOneLine(*ship) : "");
  Write(shipTypeTm, body ? body->GetShipTypeName() : "");

  btnAdd->Object().SetActive(!playerSelectedShip);
  btnApply->Object().SetActive(playerSelectedShip.has_value());
  for (const Ref<MUI_click_Effect>& button : {btnAdd, btnApply}) button->SetEnabled(ship.has_value());
  // Removal is for the ship already in place, so the button goes dead as soon as another row is
  // selected.
  btnRemove->SetEnabled(ship && ship == playerSelectedShip);
  // Until the author has chosen, a pad starts on the selected row; after that, or with no ship to
  // select, it starts on the main button.
  if (ship && !isChosen) {
    ControllerSelectionWindow::StartOn(*rows[size_t(currentShipIdx)]);
  } else {
    ControllerSelectionWindow::StartOn(playerSelectedShip ? *btnApply : *btnAdd);
  }

  // Small fleet ships come in numbers and big ones as a preset. For player ships the row stays
  // empty unless ShowCountPanel() was called, and that call also replaces the preset of a big
  // ship.
  const bool hasCount = showCountPanel || (!onlyPlayer && !isBig);
  minorCountPanel->SetActive(hasCount);
  btnSubCount->SetEnabled(shipCount > 1);
  btnAddCount->SetEnabled(shipCount < kMostPickedShips);
  Write(countTm, std::to_string(shipCount));
  bigShipPresets->SetActive(isBig && !hasCount);
  for (const Ref<MUI_click_Effect>& button : {btnPresetPrev, btnPresetMorePrev}) button->SetEnabled(presetId > 1);
  Write(bigShipPresetTm, fmt::format("M{}", presetId));
}

// However often the selection changes within a frame, as when BeginWith() selects twice, the
// preview is made once. The scrolling is in the other branch, so it waits for a frame in which the
// preview is up to date.
void LevelEditorFleetShipDrawer::OnLateFrame() {
  if (std::exchange(isPreviewStale, false)) {
    const std::optional<eShip> ship = SelectedShip();
    ship ? preview->Show(*ship, presetId) : preview->Clear();
  } else if (const Ref<WindowItem> row = std::exchange(rowToShow, nullptr)) {  // the list has measured itself by now
    // Aims 2 units below the row's own position.
    scroll->EnsureVisible(row->Place().Position() - Vec3(0, 2, 0));
  }
}

// Takes the count as given; the range from 1 to 51 is kept by AddCount() and SubCount(). The
// preview does not depend on the count, so it is not marked stale.
void LevelEditorFleetShipDrawer::SetCount(int count) {
  shipCount = count;
  Repaint();
}

void LevelEditorFleetShipDrawer::AddCount() {
  if (shipCount < kMostPickedShips) SetCount(shipCount + 1);
}

void LevelEditorFleetShipDrawer::SubCount() {
  if (shipCount > 1) SetCount(shipCount - 1);
}

void LevelEditorFleetShipDrawer::ShowCountPanel() {
  showCountPanel = true;
  Repaint();
}

// The preview is drawn for a ship and its preset together, so a new preset makes it stale as a new
// ship does.
void LevelEditorFleetShipDrawer::SetPresetID(int id) {
  presetId = id;
  isPreviewStale = true;
  Repaint();
}

void LevelEditorFleetShipDrawer::NextPreset(int count) {
  SetPresetID(Stepped(presetId, count, 1));
}

void LevelEditorFleetShipDrawer::Select() {
  const std::optional<eShip> ship = SelectedShip();
  if (!ship) return;
  // The ship was copied above, and the drawer closes before the callbacks run, so one that opens a
  // panel does not have it closed again from here.
  Hide();
  // Each callback is taken out of its field before it is called, so it cannot run a second time.
  // The ship is reported first, then the preset and the count, whichever of the two panels was
  // shown.
  std::exchange(onSelect, {})(*ship);
  std::exchange(onPresetChanged, {})(presetId);
  std::exchange(onCountChanged, {})(shipCount);
}

// The counterpart of Select() for removal: it reports the ship alone, without preset or count.
void LevelEditorFleetShipDrawer::RemoveCurrent() {
  const std::optional<eShip> ship = SelectedShip();
  if (!ship) return;
  Hide();
  std::exchange(onDelete, {})(*ship);
}

}  // namespace game
