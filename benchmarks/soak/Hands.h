// Works whatever is on the screen, without knowing what it is for. It prefers the controls that it has used least, so
// it finds its way into every window, and out again.
#pragma once

#include "soak/Controls.h"
#include "soak/Dice.h"
#include "soak/Logbook.h"

namespace soak {

class Hands {
 public:
  Hands(engine::GameDriver& game, Dice& dice, Logbook& logbook) : game_(game), dice_(dice), logbook_(logbook) {}

  void DoAnything();
  void TapAnyControl();
  void Use(const Control& control);                          // a plain tap
  bool Tap(std::initializer_list<std::string_view> names);   // one of these; false when none is within reach
  bool Fill(std::string_view field, std::string_view text);  // the same
  void Press(engine::Key key);

 private:
  std::optional<Control> Choose();
  double WeightOf(const Control& control);
  uint32_t& UsesOf(const Control& control);
  engine::Vec2 AnyPixel();

  void TapHastily();
  void HoldOrDrag();
  void TouchAnywhere();
  void Pinch();
  void PressAnyKey();
  void WorkThePad();
  void TypeAnything();
  void Disturb();

  engine::GameDriver& game_;
  Dice& dice_;
  Logbook& logbook_;
  std::vector<uint32_t> uses_ = std::vector<uint32_t>(1 << 16);  // by the hash of the path: it never grows
};

}  // namespace soak
