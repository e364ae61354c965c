/*
 * Runs the list of the paint screen: buttons for colours or decals, depending on the chosen
 * target, and the frame around the one the ship wears. ColorTypePick sets the id and calls for
 * Setup, which destroys the buttons and builds new ones from ColorsList or DecalsManager. A click
 * comes back through PaintColor or SetDecal, which write to the ship's colour setup. The model
 * itself is not touched here: updateNow and updateDecalNow tell ApplyColors and ApplyDecal to show
 * the change in their late frame.
 */
#include "economy/paint/PaintDecalList.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/paint/ApplyColors.h"
#include "economy/paint/ColorButton.h"
#include "economy/paint/ColorTypePick.h"
#include "economy/paint/ColorsList.h"
#include "economy/paint/DecalsManager.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Renderer.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/Show.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {
namespace {

constexpr int kFirstDecal = int(eColorSetup::decal1);

// As near as a save keeps them, and whatever their gloss.
bool IsSamePaint(Color a, Color b) {
  // A step is 1/255. One step off in all three channels is a distance of about 1.73 steps and
  // still the same paint; two steps in one channel is not.
  return glm::distance(Vec3(a.AsVec4()), Vec3(b.AsVec4())) < 2.0f / 255;
}

}  // namespace

BEHAVIOUR_TABLE(PaintDecalList) {}

void PaintDecalList::OnEnable() {
  // Before any button is built, as the buttons copy the template's scale and are spaced by distY.
  FitWidth();
  // Set before the click below, which reaches Setup only through instance.
  instance = this;
  ShowDecalTargets();
  firstTarget ? firstTarget->Click() : Setup(currentId);
  Player::InitCustomizedShipColors(ColorsList::GetList(), customButtonsCount);
  InitCustomColorButtons();
  UpdateCustomizeSliders(true);
  CreateCustomizePaletteTexture();
}

void PaintDecalList::Reset() {
  ClearButtons();
  currentId = -1;
}

void PaintDecalList::ClearButtons() {
  for (const Ref<ColorButton>& button : buttons)
    if (button) SceneObject::Destroy(&button->Object());
  buttons.clear();
}

float PaintDecalList::RoomBefore(const Renderer& limit, const SceneObject& first) {
  // Distance along x from the first button to the near edge of the limit, both measured in the
  // coordinates of the button's parent.
  return first.Parent()->Place().PointFromWorld(limit.WorldBounds().min).x - first.Place().LocalPosition().x;
}

void PaintDecalList::FitWidth() {
  // Done once only, or each opening would shrink the template further.
  if (!std::exchange(checkMaxWidth, false)) return;
  distY_org = distY;
  const auto columns = float(ColorsList::GetList().size() / kRows);
  if (!maxWidthLimit || columns < 1) return;
  const float room = RoomBefore(*maxWidthLimit, *buttonTemplate);
  if (room >= distY * columns) return;
  // Spacing and buttons shrink alike: 11 columns at 0.5 need 5.5, so a room of 4.4 gives a spacing
  // of 0.4 and a scale of 0.8.
  distY = room / columns;
  buttonTemplate->Place().SetLocalScale(buttonTemplate->Place().LocalScale() * (distY / distY_org));
}

void PaintDecalList::ShowDecalTargets() const {
  const int places = PlayerShipsInBase::planeBody ? PlayerShipsInBase::planeBody->decalsNum : 0;
  // Row i holds the targets for a ship with i + 1 places, so at most one row shows, and none when
  // there is no plane.
  for (size_t i = 0; i < decalRows.size(); ++i) Show(decalRows[i], int(i) + 1 == places);
}

void PaintDecalList::SetID(int id) {
  // currentId is kept even without a screen, and the next Setup can start from it.
  currentId = id;
  if (instance) instance->colorID = id;
}

void PaintDecalList::RefreshAfterSetColorType() {
  if (instance) instance->Setup(currentId);
}

ColorButton& PaintDecalList::AddButton(const SceneObject& model, Vec2 offset, const std::string& name) {
  SceneObject& copy = SceneObject::Copy(model, model.Parent());
  copy.Place().SetLocalPosition(model.Place().LocalPosition() + Vec3(offset, 0));
  copy.SetName(name);
  // Switched on explicitly, so that the copy shows even if the template is hidden.
  copy.SetActive(true);
  ColorButton& button = *copy.Get<ColorButton>();
  button.SetOwner(*this);
  return button;
}

void PaintDecalList::Setup(int id) {
  // One id becomes two numbers: a paint id goes to colorID, while for a decal place colorID is -1
  // and decalID counts from decal1. The rest of the class tells the two modes apart by the sign of
  // colorID.
  decalID = std::max(id - kFirstDecal, 0);
  colorID = id < kFirstDecal ? id : -1;
  ClearButtons();
  const std::vector<Color>& colors = ColorsList::GetList();
  const int count = colorID < 0 ? DecalsManager::GetCount() : int(colors.size());
  for (int i = 0; i < count; ++i) {
    if (colorID < 0) {
      // Decals fill two rows, centred by count / 4 columns: of 10, the first stands at column -2.5
      // and the last at 4 - 2.5 = 1.5.
      const Vec2 offset = decalsOffset + distY * Vec2(float(i / 2) - float(count) / 4, i % 2);
      buttons.emplace_back(AddButton(*buttonTemplate, offset, fmt::format("Emblem {}", i)))->SetDecal(i);
    } else {
      buttons.emplace_back(AddButton(*buttonTemplate, distY * Vec2(i / kRows, i % kRows), fmt::format("Colour {}", i)))
          ->SetPaintColor(colors[size_t(i)]);
    }
  }
  MarkChoice();
  OnSwitchPredefinedOrCustom();
}

// Decals have no editor, so their list shows whatever the switch says.
void PaintDecalList::OnSwitchPredefinedOrCustom() {
  const bool isCustom = colorID >= 0 && checkBoxSwitchCustomize->isChecked();
  Show(palettePanel, !isCustom);
  Show(groupGloss, !isCustom && colorID >= 0);
  Show(customizeGroup, isCustom);
}

std::optional<Color> PaintDecalList::ShownColor(int id) {
  const PlayerShipPtr& ship = PlayerShipsInBase::playerPlane;
  if (!ship || id < 0) return std::nullopt;
  // The saved paint comes first; a ship without one shows the colour of its material, and with
  // neither there is no answer.
  if (ship->colorSetup && size_t(id) < ship->colorSetup->colors.size()) return ship->colorSetup->colors[size_t(id)];
  return ship->applyColors ? std::optional(ship->applyColors->GetMaterialColor(id)) : std::nullopt;
}

int PaintDecalList::ShownDecal(int place) {
  const PlayerShipPtr& ship = PlayerShipsInBase::playerPlane;
  const bool isKnown = ship && ship->colorSetup && size_t(place) < ship->colorSetup->decals.size();
  // Places the ship does not have and negative entries both read as 0, the sign for no decal.
  return isKnown ? std::max(ship->colorSetup->decals[size_t(place)], 0) : 0;
}

int PaintDecalList::ChosenButton() const {
  if (buttons.empty()) return -1;
  // Wraps like DecalsManager::GetTexture, so the frame sits on the button with the picture that
  // the ship shows.
  if (colorID < 0) return ShownDecal(decalID) % int(buttons.size());
  const std::optional<Color> worn = ShownColor(colorID);
  if (!worn) return -1;
  const auto isWorn = [&worn](const Ref<ColorButton>& button) { return IsSamePaint(button->GetColor(), *worn); };
  const size_t picked = pickedButtons[size_t(colorID)];
  // Brightening can make several palette colours equal, so the button tapped last wins while it
  // still matches; only then is the first match taken.
  if (picked < buttons.size() && isWorn(buttons[picked])) return int(picked);
  const auto found = std::ranges::find_if(buttons, isWorn);
  return found == buttons.end() ? -1 : int(found - buttons.begin());
}

void PaintDecalList::PickButton(const ColorButton& button) {
  const auto found = std::ranges::find_if(buttons, [&button](const auto& each) { return each == &button; });
  // Remembered by index, not by button, because the next Setup destroys the buttons. Each paint
  // has its own entry.
  if (colorID >= 0 && found != buttons.end()) pickedButtons[size_t(colorID)] = size_t(found - buttons.begin());
}

void PaintDecalList::MarkChoice() const {
  const int chosen = ChosenButton();
  Show(choiceFrame, chosen >= 0);
  if (chosen < 0) return;
  // The frame takes x and y from the button but keeps its own depth.
  const Vec2 place(buttons[size_t(chosen)]->Place().LocalPosition());
  choiceFrame->Place().SetLocalPosition({place, choiceFrame->Place().LocalPosition().z});
}

PlaneColorSetup* PaintDecalList::InitializePlaneColorSetup() {
  const PlayerShipPtr& ship = PlayerShipsInBase::playerPlane;
  if (!ship) return nullptr;
  // Made at the first change only; until then the ship goes on wearing its material colours, which
  // the ApplyColors handed over here can supply.
  if (!ship->colorSetup) ship->colorSetup = std::make_shared<PlaneColorSetup>(ship->applyColors.Get());
  return ship->colorSetup.get();
}

void PaintDecalList::PaintColor(Color colour) {
  PlaneColorSetup* const setup = colorID >= 0 && colorID < kFirstDecal ? InitializePlaneColorSetup() : nullptr;
  if (!setup) return;
  setup->colors[size_t(colorID)] = colour;
  updateNow = true;
  MarkChoice();
}

void PaintDecalList::SetDecal(int d) {
  PlaneColorSetup* const setup = InitializePlaneColorSetup();
  if (!setup) return;
  setup->decals[size_t(decalID)] = d;
  // The places count this down one by one in their late frames, so 8 is enough for four places to
  // apply twice.
  updateDecalNow = 8;
  MarkChoice();
  if (ColorTypePick::instance) ColorTypePick::instance->SetColor();
}

void PaintDecalList::ChooseBrightness(float change) {
  // Found before the brightness changes: afterwards the buttons are new and none may match the
  // worn paint. The order of the palette stays, so clicking the same index paints the ship with
  // the brighter or darker version of its colour.
  const int chosen = ChosenButton();
  ColorsList::instance->SetColorsBrightness(change);
  if (chosen >= 0) buttons[size_t(chosen)]->Click();
}

void PaintDecalList::ChooseGloss(int alpha) {
  ColorsList::instance->SetColorsAlpha(alpha);
  const std::optional<Color> worn = ShownColor(colorID);
  if (!worn) return;
  // Changes the gloss of the worn colour itself, which need not be in the palette: 128 gives an
  // alpha of about 0.5.
  PaintColor(worn->WithAlpha(float(alpha) / 255));
  if (ColorTypePick::instance) ColorTypePick::instance->SetColor();
}

}  // namespace game
