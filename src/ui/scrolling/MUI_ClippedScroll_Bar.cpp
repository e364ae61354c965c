/*
 * Passes presses of the bar up to the scroll view found above it at creation, and shows or hides
 * the track together with the bar.
 */
#include "ui/scrolling/MUI_ClippedScroll_Bar.h"

#include "graphics/Renderer.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(MUI_ClippedScroll_Bar) {
  table.Fields<&MUI_ClippedScroll_Bar::track>();
  table.Operation<&MUI_ClippedScroll_Bar::Down>("Down");
  table.Operation<&MUI_ClippedScroll_Bar::Up>("Up");
  table.Operation<&MUI_ClippedScroll_Bar::Click>("Click");
}

void MUI_ClippedScroll_Bar::OnCreate() {
  scroller = Object().GetUpwards<MUI_ClippedScroll>();
}

void MUI_ClippedScroll_Bar::ShowTrack(bool shown) {
  if (track) track->SetEnabled(shown);
}

// Up and Click both come here as false, so one press may report its release twice.
void MUI_ClippedScroll_Bar::Report(bool down) {
  if (scroller) scroller->OnScrollBarDown(*this, down);
}

}  // namespace game
