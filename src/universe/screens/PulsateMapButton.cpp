/*
 * Switches a renderer on and off in turn while CanPulsate holds. OnFrame acts only once the time
 * set by its last step is reached, so the pad's sign changes just then too.
 */
#include "universe/screens/PulsateMapButton.h"

#include "core/services/MUI_data.h"
#include "graphics/Renderer.h"
#include "mission/control/Mission.h"
#include "scene/Time.h"
#include "ui/common/Show.h"
#include "universe/fleets/FleetMapSelection.h"

namespace game {

BEHAVIOUR_TABLE(PulsateMapButton) {
  table.Fields<&PulsateMapButton::timeOn, &PulsateMapButton::timeOff>();
}

bool PulsateMapButton::CanPulsate() {
  return FleetMapSelection::HasAnyFleet() && Mission::GetTargetsCount() < 1;
}

void PulsateMapButton::OnCreate() {
  _renderer = Object().Get<Renderer>();
  if (_renderer) _renderer->SetEnabled(false);
  time = 0;
}

void PulsateMapButton::OnFrame() {
  if (!_renderer || engine::Time::Now() < time) return;
  const bool hasShortcutSign = MUI_data::Get(eCheck::_unused3);
  Show(padSign, !hasShortcutSign && Mission::GetTargetsCount() < 1);
  const bool wasLit = _renderer->IsEnabled();
  _renderer->SetEnabled(!wasLit && CanPulsate());
  // The wait belongs to the new state: after a lit one, 0.6 seconds of dark by default. While the
  // button may not flash, this looks again every 0.2.
  time = engine::Time::Now() + double(wasLit ? timeOff : timeOn);
}

}  // namespace game
