/*
 * Edits the place, nation, price and progress of a new jump gate. The price and progress rows act
 * as a choice that sets mode, and the shared step buttons send their amount to Add, which changes
 * the value that mode selects. Place and nation come from pickers.
 */
#include "editor/inspectors/world/LE_LI_CreateJumpgate.h"

#include "base/Numbers.h"
#include "editor/inspectors/lists/Pickers.h"
#include "editor/map/LevelEditorLocationChooser.h"
#include "graphics/Text3D.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "universe/galaxy/SpaceLocation.h"

namespace game {

namespace {

constexpr int kLeastGateProgress = 10, kGateCompleted = 100;

}  // namespace

BEHAVIOUR_TABLE(LE_LI_CreateJumpgate) {}

void LE_LI_CreateJumpgate::Furnish(const Area& room) {
  Area area = Frame(room);
  location = BuildPanel::Choice(area, "tUI_Location", {this, &Self::ChangeLocation});
  nation = BuildPanel::Choice(area, "tUI_Nation", {this, &Self::ChooseNation});
  price = FurnishMode(area, "tUI_Price", AddMode::Price);
  percent = FurnishMode(area, "tUI_Progress", AddMode::Percent);
  steps = BuildPanel::Steps(area, {this, &Self::Add}, {1, 10, 100, 1000});
}

// Builds a row with the choice on the left and its value in the right 45 percent of the inner
// width. A press anywhere on the choice selects the given mode.
LE_LI_CreateJumpgate::ModeRow LE_LI_CreateJumpgate::FurnishMode(Area& area, const std::string& caption,
                                                                AddMode chosen) {
  const Area row = area.Top(Theme::Get().sizes.row);
  Build::Frame(row, FrameKind::row);
  const Area inside = row.Inside({0.24f, 0});
  CloudSave_Checkbox& choice = Build::Check(inside, caption, CheckForm::choice);
  // Captures the mode by value, since the press comes long after this call has ended.
  Press(this, [this, chosen] { SetMode(chosen); }).AddTo(choice.Object());
  const Area value = inside.At({1, 0}, {inside.Width() * 0.45f, inside.Height()});
  return {choice, Build::Label(value, "", {Letters::row, Tone::accent, true, Build::kRight})};
}

void LE_LI_CreateJumpgate::ModeRow::Show(const std::string& text, bool isChosen) const {
  choice->SetChecked(isChosen);
  BuildPanel::Write(*value, text);
}

void LE_LI_CreateJumpgate::Repaint() {
  // The name is empty while no place is chosen, and the row then asks for one.
  const std::string ends = action->GetName();
  ends.empty() ? location.Ask("tChooseLocation") : location.Show(ends);
  Pickers::ShowNation(nation, action->nation);
  price.Show(engine::ToText(action->price), mode == AddMode::Price);
  percent.Show(fmt::format("{}%", action->percent), mode == AddMode::Percent);
  // Prepare resets the mode to None, so both directions stay off until a row is tapped.
  if (mode == AddMode::None) steps.Allow(false, false);
  // The price is limited only by the range of int.
  if (mode == AddMode::Price) steps.Allow(action->price > 0, action->price < INT_MAX);
  if (mode == AddMode::Percent) steps.Allow(action->percent > 0, action->percent < kGateCompleted);
}

void LE_LI_CreateJumpgate::SetMode(AddMode wanted) {
  mode = wanted;
  // The mode belongs to the panel and not to the action, so a repaint is enough and no change is
  // reported.
  Repaint();
}

void LE_LI_CreateJumpgate::Add(int amount) {
  // Without a mode neither value is touched.
  if (mode == AddMode::Price) action->price = Stepped(action->price, amount);
  // Progress is stepped between 10 and 100 percent.
  if (mode == AddMode::Percent) action->percent = Stepped(action->percent, amount, kLeastGateProgress, kGateCompleted);
  Changed();
}

void LE_LI_CreateJumpgate::ChooseNation() {
  Pickers::Nation(*this, action->nation, {this, &Self::SetNation});
}

void LE_LI_CreateJumpgate::SetNation(eNation chosen) {
  action->nation = chosen;
  Changed();
}

void LE_LI_CreateJumpgate::ChangeLocation() {
  // Places that are no wormhole have no reason here and are therefore hidden. A wormhole that
  // already has a jump gate action is refused with a message.
  const Pickers::PlaceRules rules{
      .allowsPlace = &SpaceLocation::IsWormhole,
      .allowsNeighbour = [](const ILogicIdentifiable& unit) { return !dynamic_cast<const A_CreateJumpgate*>(&unit); },
      .neighbourRefused = "tPickErrWormholeExists"};
  // The action itself is the unit to be placed, so the picker gives it the star system and
  // SetLocation has only the place's id left to store.
  Pickers::Place(*this, action, rules, {this, &Self::SetLocation});
}

void LE_LI_CreateJumpgate::SetLocation(const std::string& id) {
  action->createAtLocation = id;
  Repaint();  // the chooser reports the change itself
}

}  // namespace game
