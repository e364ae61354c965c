// Shows a control to the player: the sign of a pad's button, or a key cap with its name. With an action it follows the
// pad in use and the player's bindings by itself.
#pragma once

#include <optional>

#include "flight/pad/ControlLabel.h"
#include "flight/pad/eAction.h"
#include "ui/common/Common.h"

namespace game {

class Area;

class PadSign : public Behaviour {
  BEHAVIOUR(PadSign, Behaviour)

 public:
  static constexpr float kHeight = 0.48f;
  static constexpr const char* kOnScreens = "INPUT/GlyphText_UI";  // templates
  static constexpr const char* kInFlight = "INPUT/GlyphText_Mission";

  // In the middle of the area, and no wider than it.
  static PadSign& Create(const Area& area, eAction action = eAction::none, int dir = 0);

  void Show(const std::optional<ControlLabel>& label);  // none: nothing
  void Follow(eAction newAction, int newDir = 0);
  bool IsShown() const { return width > 0; }
  float Width() const { return width; }

  void OnEnable() override;
  void OnFrame() override;

  eAction action = eAction::none;
  int dir = 0;
  bool hidesFromFingers = false;  // on what is touched otherwise
  float maxWidth = 3;
  Ref<Text3D> textGlyph, textNormal;
  Ref<MeshRenderer> cap;

 private:
  float width = 0;
  int shownVersion = -1;
};

}  // namespace game
