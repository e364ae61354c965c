/*
 * Keeps the list of bindings of every action, and moves it between the saved text, the engine and
 * the remapping of single controls. Stored reads the saved map and falls back on Defaults if it is
 * unreadable or would leave the screens unusable; Use then hands the lists to engine::Actions.
 * Bind and Clear edit the map itself, so a change reaches the engine only with Use and the save
 * only with Store. Actions are saved by position and elements by number, so renumbering either
 * enum changes the meaning of saved maps.
 */
#include "flight/pad/ControllerMap.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "core/services/SaveWrapper.h"
#include "flight/pad/ControllerInput.h"

namespace game {

using engine::Binding;
using engine::InputSource;
using engine::MouseElement;
using engine::PadElement;

namespace {

// For each action in the order of eAction its bindings and ";". Each binding is "source@element@direction|".
constexpr const char* kStoredMap = "ControllerMap";

// An element may appear twice if its actions are not read together: south launches a rocket in
// flight and confirms on screens.
constexpr std::pair<eAction, PadElement> kPadDefaults[] = {
    {eAction::FlyHorizontal, PadElement::leftStickX},
    {eAction::FlyVertical, PadElement::leftStickY},
    {eAction::Accelerate, PadElement::leftShoulder},
    {eAction::Aim, PadElement::leftTrigger},
    {eAction::ShootPlasma, PadElement::rightTrigger},
    {eAction::ShootGunOrIon, PadElement::rightShoulder},
    {eAction::ShootIon, PadElement::leftStick},  // a ship with guns and an ion cannon needs a button for each
    {eAction::LaunchRocket, PadElement::south},
    {eAction::SwitchBackCannons, PadElement::east},
    {eAction::NextPlane, PadElement::west},
    {eAction::AutoDock, PadElement::north},
    {eAction::PlanesList, PadElement::left},
    {eAction::Map, PadElement::right},
    {eAction::ControlsHelp, PadElement::down},
    {eAction::Menu, PadElement::start},
    {eAction::Pause, PadElement::back},
    {eAction::PowerSetup, PadElement::rightStick},

    {eAction::UI_Selection_AxisX, PadElement::leftStickX},
    {eAction::UI_Selection_AxisY, PadElement::leftStickY},
    {eAction::UI_Selection_Up, PadElement::up},
    {eAction::UI_Selection_Down, PadElement::down},
    {eAction::UI_Selection_Left, PadElement::left},
    {eAction::UI_Selection_Right, PadElement::right},
    {eAction::UI_Action_OK, PadElement::south},
    {eAction::UI_Action_Cancel, PadElement::east},
    {eAction::UI_Action_Context1, PadElement::west},
    {eAction::UI_Action_Context2, PadElement::north},
    {eAction::UI_Action_Context3, PadElement::leftTrigger},
    {eAction::UI_Action_Context4, PadElement::rightTrigger},
    {eAction::UI_Action_Prev, PadElement::leftShoulder},
    {eAction::UI_Action_Next, PadElement::rightShoulder},
    {eAction::UI_BaseCamera_AxisX, PadElement::rightStickX},
    {eAction::UI_BaseCamera_AxisY, PadElement::rightStickY},
    {eAction::UI_BaseCamera_Zoom, PadElement::leftStick},
};

// These two count in desktop builds only. Their keyboard is a pad as well, and needs keys only for what pads lack.
constexpr std::pair<eAction, MouseElement> kMouseDefaults[] = {
    {eAction::FlyHorizontal, MouseElement::pointerX},    {eAction::FlyVertical, MouseElement::pointerY},
    {eAction::ShootPlasma, MouseElement::leftButton},    {eAction::Aim, MouseElement::rightButton},
    {eAction::LaunchRocket, MouseElement::middleButton},
};
constexpr std::pair<eAction, engine::Key> kKeyDefaults[] = {
    {eAction::PowerShield, engine::Key::digit1},
    {eAction::PowerWeapons, engine::Key::digit2},
    {eAction::PowerEngine, engine::Key::digit3},
};

// Without a pad button of its own for each of these, a player could not get through the screens to
// repair the map; IsPlayable rejects such a map.
constexpr eAction kIndispensable[] = {eAction::UI_Selection_Up,
                                      eAction::UI_Selection_Down,
                                      eAction::UI_Selection_Left,
                                      eAction::UI_Selection_Right,
                                      eAction::UI_Action_OK,
                                      eAction::UI_Action_Cancel,
                                      eAction::Menu};

// Power is shifted on screens, too.
bool AreReadTogether(eAction a, eAction b) {
  // A flight action and a screen action may thus share a button, but a power action clashes with
  // both kinds.
  return IsScreenAction(a) == IsScreenAction(b) || IsPowerAction(a) || IsPowerAction(b);
}

// The direction is left out on purpose: two bindings to opposite sides of one stick still use the
// same element.
bool IsSameElement(const Binding& a, const Binding& b) {
  return a.source == b.source && a.element == b.element;
}

// A stick serves both sides of its axis.
bool Serves(const Binding& binding, ControllerMap::Slot slot, InputSource source) {
  return binding.source == source && (binding.isAxis || binding.direction == slot.dir);
}

// Refuses anything but three fields with a known source, an element in its range and a direction
// of 1 or -1. Text that is no number becomes -1 or 0 and fails the same checks.
std::optional<Binding> ReadBinding(std::string_view text) {
  const std::vector<std::string_view> fields = engine::Split(text, '@');
  if (fields.size() != 3) return std::nullopt;
  const int source = engine::IntOr(fields[0], -1), element = engine::IntOr(fields[1], -1);
  const int direction = engine::IntOr(fields[2], 0);
  if (element < 0 || (direction != 1 && direction != -1)) return std::nullopt;
  if (source == int(InputSource::pad) && element < int(PadElement::count))
    return Binding::Of(PadElement(element), direction);
  if (source == int(InputSource::mouse) && element <= int(MouseElement::pointerY))
    return Binding::Of(MouseElement(element), direction);
  if (source == int(InputSource::keyboard) && element < int(engine::Key::count))
    return Binding::Of(engine::Key(element), direction);
  return std::nullopt;
}

}  // namespace

ControllerMap ControllerMap::Defaults() {
  ControllerMap map;
  for (const auto& [action, element] : kPadDefaults) map.Of(action).push_back(Binding::Of(element));
  for (const auto& [action, element] : kMouseDefaults) map.Of(action).push_back(Binding::Of(element));
  for (const auto& [action, key] : kKeyDefaults) map.Of(action).push_back(Binding::Of(key));
  return map;
}

ControllerMap ControllerMap::Stored() {
  std::optional<ControllerMap> map = Read(SaveWrapper::GetString(kStoredMap));
  if (!map || !map->IsPlayable()) return Defaults();
  // Runs after the check, on a map that is kept, and adds the usual button only if ShootIon has
  // none and no action read together with it uses that button.
  map->BindAsUsual(eAction::ShootIon);  // maps were stored before the ion cannon had a button
  return *map;
}

bool ControllerMap::Store() const {
  SaveWrapper::SetString(kStoredMap, Written());
  return SaveWrapper::Save();
}

void ControllerMap::Use() const {
  // Starts at 1, so the action with value 0 is never defined or bound here.
  for (size_t action = 1; action < bindings_.size(); ++action) {
    const engine::Name name = ControllerInput::ACTION_BUTTONS()[action];
    if (!engine::Actions::Has(name)) engine::Actions::Define(name, {});
    engine::Actions::Bind(name, bindings_[action]);
  }
}

// The pointer leads into the action's list and is void once that list changes.
const Binding* ControllerMap::Find(Slot slot, InputSource source) const {
  for (const Binding& binding : Of(slot.action))
    if (Serves(binding, slot, source)) return &binding;
  return nullptr;
}

std::vector<eAction> ControllerMap::Clashes(Slot slot, const Binding& binding) const {
  std::vector<eAction> others;
  const auto isSame = [&](const Binding& taken) { return IsSameElement(taken, binding); };
  for (const eAction other : engine::ValuesOf<eAction>())
    if (other != slot.action && AreReadTogether(other, slot.action) && std::ranges::any_of(Of(other), isSame))
      others.push_back(other);
  return others;
}

// Gives the slot a new control and lets those who lose it take the slot's old one where possible.
// If ShootPlasma on rightTrigger is bound to rightShoulder, ShootGunOrIon loses rightShoulder and
// receives rightTrigger.
void ControllerMap::Bind(Slot slot, const Binding& binding) {
  const Binding* const present = Find(slot, binding.source);
  // Copied, because Clear erases the binding to which the pointer leads. The losers are collected
  // now, too, while the map is still unchanged.
  const std::optional<Binding> freed = present ? std::optional(*present) : std::nullopt;
  const std::vector<eAction> losers = Clashes(slot, binding);
  const auto isSame = [&](const Binding& taken) { return IsSameElement(taken, binding); };

  Clear(slot, binding.source);
  // A stick serves both sides, so what was bound to the opposite side has to go as well.
  if (binding.isAxis) Clear({slot.action, -slot.dir}, binding.source);
  // Removes the same element from the action's other side, so that one action does not hold it
  // twice.
  std::erase_if(Of(slot.action), isSame);
  Of(slot.action).push_back(binding);

  for (const eAction loser : losers) {
    const auto lost = std::ranges::find_if(Of(loser), isSame);
    // A stick is not traded for a button. Of two losers that are read together only the first gets
    // the freed element; for the second it already clashes, and its binding is erased.
    if (freed && freed->isAxis == lost->isAxis && Clashes({loser}, *freed).empty()) {
      // Only the element changes, so the loser keeps its own direction.
      lost->element = freed->element;
    } else {
      Of(loser).erase(lost);
    }
  }
}

// Clearing one side of an axis also removes a stick bound to it, and with it the other side.
void ControllerMap::Clear(Slot slot, InputSource source) {
  std::erase_if(Of(slot.action), [&](const Binding& binding) { return Serves(binding, slot, source); });
}

// Adds defaults source by source without displacing anything: a source that already has a control
// is skipped, and so is an element taken by an action read together with this one.
void ControllerMap::BindAsUsual(eAction action) {
  const ControllerMap usual = Defaults();
  for (const Binding& binding : usual.Of(action))
    if (!Find({action}, binding.source) && Clashes({action}, binding).empty()) Of(action).push_back(binding);
}

bool ControllerMap::IsPlayable() const {
  return std::ranges::all_of(kIndispensable, [this](eAction action) {
    const Binding* const button = Find({action}, InputSource::pad);
    return button && !button->isAxis && Clashes({action}, *button).empty();
  });
}

// An action without bindings still writes its ";", since Read knows actions only by their
// position.
std::string ControllerMap::Written() const {
  std::string text;
  for (const Bindings& bindings : bindings_) {
    for (const Binding& binding : bindings)
      text += fmt::format("{}@{}@{}|", int(binding.source), binding.element, binding.direction);
    text += ';';
  }
  return text;
}

std::optional<ControllerMap> ControllerMap::Read(std::string_view text) {
  std::vector<std::string_view> actions = engine::Split(text, ';');
  ControllerMap map;
  // The text ends in ";", so the last piece must be empty: "x|;;y|;" gives four pieces for three
  // actions. Text cut off in the middle, or with more actions than eAction has, is refused as a
  // whole.
  if (!actions.back().empty() || actions.size() > map.bindings_.size() + 1) return std::nullopt;
  actions.pop_back();
  for (size_t action = 0; action < actions.size(); ++action) {
    std::vector<std::string_view> entries = engine::Split(actions[action], '|');
    if (!entries.back().empty()) return std::nullopt;
    entries.pop_back();
    for (const std::string_view entry : entries) {
      const std::optional<Binding> binding = ReadBinding(entry);
      if (!binding) return std::nullopt;
      map.bindings_[action].push_back(*binding);
    }
  }
  // Actions added at the end of eAction after the map was saved get their usual controls. This
  // waits until all saved bindings are read, so that a default cannot take a button which the
  // player has given to something else.
  for (size_t newer = actions.size(); newer < map.bindings_.size(); ++newer) map.BindAsUsual(eAction(newer));
  return map;
}

}  // namespace game
