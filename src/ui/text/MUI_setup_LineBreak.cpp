/*
 * Wraps the text of its object and lets a text area on the same object shrink the result. OnCreate
 * hides the text and the first BreakNow shows it. BreakNowText wraps, fits the area, may try wider
 * lines, and then tells the scroll view and the adjuster. Wrapping changes the text itself, so
 * whoever wants to wrap again from the start must save it first.
 */
#include "ui/text/MUI_setup_LineBreak.h"

#include "graphics/Text3D.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/text/MUI_setup_LineBreak_Adjuster.h"
#include "ui/text/MUI_setup_TextArea.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_LineBreak) {
  table.Fields<&MUI_setup_LineBreak::wantedWidth, &MUI_setup_LineBreak::removeLineBreaks,
               &MUI_setup_LineBreak::removeSingleLineBreaks, &MUI_setup_LineBreak::leaveFirstNbreaks,
               &MUI_setup_LineBreak::justifyLines, &MUI_setup_LineBreak::updateOnEnable,
               &MUI_setup_LineBreak::fillsArea>();
  table.Operation<&MUI_setup_LineBreak::BreakNow>("BreakNow");
  table.Operation<&MUI_setup_LineBreak::TextChanged>(UiMessage::kTextChanged);
  table.Order(-50);  // before the scroll views measure their contents
}

// Until its first wrap a text would run over everything beside it.
void MUI_setup_LineBreak::OnCreate() {
  Text3D* const text = Object().Get<Text3D>();
  if (!text) return;
  ts.emplace(*text);
  text->SetEnabled(false);
}

void MUI_setup_LineBreak::OnEnable() {
  if (updateOnEnable) BreakNow();
}

void MUI_setup_LineBreak::OnLateFrame() {
  if (breakLine) BreakNowText(std::exchange(notifyChangedAfterUpdate, false));
}

void MUI_setup_LineBreak::TextChanged() {
  // Before the first wrap, a text with an area waits for OnLateFrame; others are wrapped at once.
  if (breakLine && Object().Get<MUI_setup_TextArea>()) {
    notifyChangedAfterUpdate = true;
  } else {
    BreakNowText(true);
  }
}

void MUI_setup_LineBreak::BreakNowText(bool notifyChanged) {
  Text3D* const text = fillsArea ? Object().Get<Text3D>() : nullptr;
  const std::string unwrapped = text ? text->text : "";
  BreakNow();
  if (!notifyChanged) return;
  MUI_setup_TextArea* const area = Object().Get<MUI_setup_TextArea>();
  if (area && area->IsEnabled()) {
    // The area must be fitted before WrapWider, which reads the resulting scale as its starting
    // point.
    area->Calculate();
    if (text) WrapWider(*text, unwrapped, *area);
  }
  TellNeighbours();
}

// Lines for a text of 95 %, 90 % and so on are tried, for as long as that is larger than the best fit so far.
void MUI_setup_LineBreak::WrapWider(Text3D& text, const std::string& unwrapped, MUI_setup_TextArea& area) {
  constexpr float kStep = 0.05f, kSmallest = 0.5f;
  const auto shownShare = [&] { return Place().LocalScale().x / area.FullScale().x; };
  float best = shownShare();
  // Shown at 95 % or more, no step could improve it.
  if (best >= 1 - kStep) return;
  std::string bestLines = text.text;
  const float usual = wantedWidth;
  for (float share = 1 - kStep; share > std::max(best, kSmallest); share -= kStep) {
    text.text = unwrapped;
    // A width of 5 tried at 0.8 becomes 6.25, which is 5 again once shrunk to 0.8.
    wantedWidth = usual / share;
    BreakNow();
    area.Calculate();
    if (shownShare() <= best) continue;
    best = shownShare();
    bestLines = text.text;
  }
  // The last try need not be the best, so the width is put back and the area fitted once more to
  // the best lines.
  wantedWidth = usual;
  text.text = std::move(bestLines);
  area.Calculate();
}

void MUI_setup_LineBreak::BreakNow() {
  Text3D* const text = Object().Get<Text3D>();
  if (!ts || !text) return;
  text->SetEnabled(true);
  breakLine = false;
  // Wrapped at its full size: its area shrinks it afterwards.
  const Vec3 shown = Place().LocalScale();
  // Without this the scale left by an earlier fit would distort the measured width; the shown
  // scale returns below.
  if (const MUI_setup_TextArea* const area = Object().Get<MUI_setup_TextArea>())
    Place().SetLocalScale(area->FullScale());
  ts->FitToWidth(GetParentsScaleX() * wantedWidth, removeLineBreaks, removeSingleLineBreaks, leaveFirstNbreaks,
                 justifyLines);
  Place().SetLocalScale(shown);
}

void MUI_setup_LineBreak::BreakLinesFromLine(int line, float width) {
  Text3D* const text = Object().Get<Text3D>();
  const int end = ts && text ? IndexOfNth(text->text, '\n', line, 0) : -1;
  if (end < 0) return;
  const std::string before = text->text.substr(0, size_t(end) + 1);
  text->text.erase(0, before.size());
  // BreakNow reads wantedWidth, so the other width is lent to it for this one call.
  const float usual = std::exchange(wantedWidth, width);
  BreakNow();
  wantedWidth = usual;
  text->text.insert(0, before);
  TellNeighbours();
}

void MUI_setup_LineBreak::TellNeighbours() {
  if (MUI_ClippedScroll* const scroll = Object().GetUpwards<MUI_ClippedScroll>()) scroll->ContentsChanged();
  if (auto* const adjuster = Object().Get<MUI_setup_LineBreak_Adjuster>()) adjuster->ContentsChanged();
}

float MUI_setup_LineBreak::GetParentsScaleX() const {
  return MUI_ClippedScroll::Scale(Object(), false).x;
}

// Returns -1 if there are fewer than nth matches; an nth below 1 gives the first one.
int MUI_setup_LineBreak::IndexOfNth(const std::string& str, char c, int nth, int startPosition) {
  size_t found = str.find(c, size_t(startPosition));
  for (int i = 1; i < nth && found != str.npos; ++i) found = str.find(c, found + 1);
  return found == str.npos ? -1 : int(found);
}

}  // namespace game
