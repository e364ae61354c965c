/*
 * Scales a text's object down until its drawn bounds fit an area given in the parent's units,
 * starting each time from the unshrunk scale. The first fit waits for a late frame; later changes
 * of the text are fitted at once and passed on to the scroll view around it. While an enabled line
 * break component sits on the same object, it takes the lead instead.
 */
#include "ui/text/MUI_setup_TextArea.h"

#include "graphics/Renderer.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/text/MUI_setup_LineBreak.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_TextArea) {
  table.Fields<&MUI_setup_TextArea::W, &MUI_setup_TextArea::H>();
  table.AfterCopy<&MUI_setup_TextArea::StartAtFullScale>();
  table.Operation<&MUI_setup_TextArea::Calculate>("Calculate");
  table.Operation<&MUI_setup_TextArea::TextChanged>(UiMessage::kTextChanged);
  table.Order(-50);  // before the scroll views measure their contents
}

void MUI_setup_TextArea::StartAtFullScale(const MUI_setup_TextArea& source) {
  // Without this a copy of a shrunk text would record the shrunk scale as its full one.
  Place().SetLocalScale(source.FullScale());
}

Vec3 MUI_setup_TextArea::FullScale() const {
  return r ? scaleOrg : Place().LocalScale();
}

void MUI_setup_TextArea::OnCreate() {
  if (r) return;  // it was told to fit before it came to life
  scaleOrg = Place().LocalScale();
  r = Object().Get<Renderer>();
}

void MUI_setup_TextArea::OnLateFrame() {
  if (!std::exchange(update, false)) return;
  const bool notify = std::exchange(notifyChangedAfterUpdate, false);
  if (!HasLineBreak()) CalculateText(notify);
}

void MUI_setup_TextArea::TextChanged() {
  if (HasLineBreak()) return;  // which tells this area once it has wrapped the text
  // Before the first fit a change is only noted, so that one late frame does a single fit.
  if (update) {
    notifyChangedAfterUpdate = true;
  } else {
    CalculateText(true);
  }
}

bool MUI_setup_TextArea::HasLineBreak() const {
  const MUI_setup_LineBreak* const lineBreak = Object().Get<MUI_setup_LineBreak>();
  return lineBreak && lineBreak->IsEnabled();
}

void MUI_setup_TextArea::CalculateText(bool notifyChanged) {
  Calculate();
  if (!notifyChanged) return;
  if (MUI_ClippedScroll* const scroll = Object().GetUpwards<MUI_ClippedScroll>()) scroll->ContentsChanged();
}

void MUI_setup_TextArea::Calculate() {
  if (!IsEnabled()) return;  // text fields lay their text out themselves
  OnCreate();
  if (r) Fit(*r, scaleOrg, {W, H});
}

void MUI_setup_TextArea::Fit(const Renderer& picture, Vec3 full, Vec2 area) {
  engine::Transform& place = picture.Place();
  // The bounds depend on the present scale, so the full one goes back first; otherwise a shortened
  // text could never grow again.
  place.SetLocalScale(full);
  const Vec2 size(picture.WorldBounds().Size());
  const Vec2 room = MUI_ClippedScroll::Scale(picture.Object(), false) * area;
  float factor = 1;
  if (room.x < size.x) factor = room.x / size.x;
  if (room.y < size.y) factor = std::min(factor, room.y / size.y);
  place.SetLocalScale(full * factor);
}

}  // namespace game
