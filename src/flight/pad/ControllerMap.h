// Which buttons and sticks do which action. Flight and screens share the buttons; within each, a button does one thing.
// A map is a value: change a copy, and use it if it is still playable.
#pragma once

#include <optional>

#include "flight/pad/eAction.h"
#include "input/Actions.h"

namespace game {

class ControllerMap {
 public:
  // What one button is bound to: an action, or one side (1, -1) of an axis.
  struct Slot {
    eAction action = eAction::none;
    int dir = 1;
  };

  static ControllerMap Defaults();
  // The defaults when nothing is stored, or something damaged. Actions that are newer than it get their usual buttons,
  // where those are free.
  static ControllerMap Stored();
  bool Store() const;  // false: it holds until the game ends only
  void Use() const;    // from now on the actions follow it

  const engine::Binding* Find(Slot slot, engine::InputSource source) const;
  std::vector<eAction> Clashes(Slot slot, const engine::Binding& binding) const;  // the other actions that have it
  // An action that loses its button by this gets the slot's old one in exchange, where that is free for it.
  void Bind(Slot slot, const engine::Binding& binding);
  void Clear(Slot slot, engine::InputSource source);
  // Screens can be worked with the pad, and the flight's menu opens.
  bool IsPlayable() const;

  bool operator==(const ControllerMap&) const = default;

 private:
  using Bindings = std::vector<engine::Binding>;

  static std::optional<ControllerMap> Read(std::string_view text);
  void BindAsUsual(eAction action);
  std::string Written() const;
  Bindings& Of(eAction action) { return bindings_[size_t(action)]; }
  const Bindings& Of(eAction action) const { return bindings_[size_t(action)]; }

  std::vector<Bindings> bindings_ = std::vector<Bindings>(engine::ValuesOf<eAction>().size());  // by action
};

}  // namespace game
