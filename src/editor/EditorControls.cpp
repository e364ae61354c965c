/*
 * Puts together the small controls that the editor's windows share, such as steppers, error lines,
 * typed labels and scrolling rows. The factories cut the given area into pieces, build objects in
 * them and return references through which the owner changes the text later. An ErrorLine also
 * keeps the routine that hides its message after a while, so its methods must stop and start that
 * routine in the right order.
 */
#include "editor/EditorControls.h"

#include "core/services/Trl.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/BoxCollider.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_ClippedScroll_Bar.h"
#include "ui/scrolling/MUI_ReleseButtonOnScrolling.h"
#include "ui/text/MUI_cut_TextArea.h"
#include "ui/text/MUI_setup_TextArea.h"
#include "ui/windows/Window.h"

namespace game {
namespace {

Routine HideLater(Ref<SceneObject> plate) {
  constexpr double kWhile = 5;
  co_await engine::Seconds(kWhile);
  Show(plate, false);
}

}  // namespace

void Stepper::Show(const std::string& text, bool canGoBack, bool canGoOn) const {
  Write(value, text);
  previous->SetEnabled(canGoBack);
  next->SetEnabled(canGoOn);
  // At the last value the pad stays in the row: elsewhere one press too many would confirm the window.
  auto* const pad = plate->GetUpwards<ControllerSelectionWindow>();
  if (pad && !canGoOn && pad->GetSelectedObject() == &next->Object()) pad->SelectObject(&previous->Object());
  if (pad && !canGoBack && pad->GetSelectedObject() == &previous->Object()) pad->SelectObject(&next->Object());
}

void ErrorLine::Show(const std::string& text) {
  // A timer left over from TellDropped would hide the new text too early. Stopping it also makes
  // IsTelling false.
  telling.Stop();
  game::Show(plate, !text.empty());
  Write(label, text);
}

void ErrorLine::TellDropped(Behaviour& owner, const std::string& typed, const std::string& kept) {
  std::string dropped;
  // A sign counts as dropped if the typed text has more of it than the kept one, and it is listed
  // once. For "a|b||#" and "ab" the list is "| #".
  for (const char sign : typed)
    if (std::ranges::count(typed, sign) > std::ranges::count(kept, sign) && dropped.find(sign) == dropped.npos)
      dropped += std::string(dropped.empty() ? "" : " ") + sign;
  Show(Trl::GetFormat("tUI_SignsDropped", dropped));
  // The timer starts after Show, which would stop it otherwise.
  telling = owner.Run(HideLater(plate));
}

Area EditorControls::Hidden(const Area& area, std::string_view name, float depth) {
  return Area(parts::Child(area, name, depth), area.Size());
}

Area EditorControls::Page(const Area& area, const std::string& title) {
  Area page(Build::Panel(area, FrameLook::dense).Object(), area.Size());
  // Top takes the strip off the page, so the area returned at the end begins below the title.
  Area strip = page.Top(parts::Sizes().windowTitle, 0);
  Build::Rule(strip.At({0, -1}, {strip.Width() - 0.6f, 0}));
  Build::Title(strip, title);
  return page.Inside({parts::Distances().window, 0.2f});
}

MUI_click_Effect& EditorControls::BareButton(const Area& area, const std::string& icon, Tone tone, const Press& press) {
  SceneObject& button = parts::Child(area, icon, 2 * parts::kControlDepth);
  parts::Touchable(button, area.Size());
  auto& effect = button.Add<MUI_click_Effect>();
  press.AddTo(button);
  // The icon stays 0.42 in size however large the area is, while the whole area can be pressed.
  const Area sign(button, Vec2(0.42f));
  Build::Icon(sign, icon, tone);
  parts::SelectAs(button, sign, Area(button, area.Size()));
  return parts::Finish(effect);
}

Stepper EditorControls::Steps(const Area& area, const std::string& caption, Caption place, const Press& previous,
                              const Press& next) {
  constexpr float kArrow = 0.8f;
  Stepper stepper;
  stepper.plate = Build::Spot(area, caption);
  Area inside(*stepper.plate, area.Size());
  Build::Frame(inside, FrameKind::row);
  // The caption is cut off before the arrows, so the previous arrow stands behind it. In a row 5
  // wide it gets 5 * 0.38 = 1.9.
  if (place == Caption::atLeft) Build::Label(inside.Left(area.Width() * 0.38f, -0.2f).Inside({0.2f, 0}), caption);
  stepper.previous = BareButton(inside.Left(kArrow, -0.15f), "window/previous", Tone::accent, previous);
  stepper.next = BareButton(inside.Right(kArrow, -0.15f), "window/next", Tone::accent, next);
  inside = inside.Inside({0, 0.05f});
  // A caption above is cut off after the arrows, so they keep the full height of the row and only
  // the value makes room for it.
  if (place == Caption::above && !caption.empty())
    Build::Label(inside.Top(0.36f, 0), caption, {Letters::label, Tone::second, false, Build::kMiddle});
  // The value is empty until the owner calls Stepper::Show, which also enables or disables the
  // arrows.
  stepper.value = Build::Label(inside, "", {Letters::row, Tone::text, true, Build::kMiddle});
  return stepper;
}

ErrorLine EditorControls::Error(const Area& area) {
  const Area plate = Hidden(area, "Error", 4 * parts::kControlDepth);
  Build::Frame(plate, FrameKind::row, FrameLook::danger);
  Area inside = plate.Inside({0.18f, 0.04f});
  Build::Icon(inside.Left(0.4f, 0.15f), "window/warning", Tone::danger);
  return {plate.Object(), Note(inside, Tone::text)};
}

// The cuts at both sides matter for what they leave of the strip: in a window 10 wide, 10 - 1.1 -
// 3.6 = 5.3 remains for the error, between title and cross.
ErrorLine EditorControls::ErrorBesideTitle(const Area& window) {
  constexpr float kCross = 1.1f, kTitle = 3.6f;
  Area strip = Area(window).Top(parts::Sizes().windowTitle, 0);
  strip.Right(kCross, 0);
  strip.Left(kTitle, 0);
  return Error(strip.Inside({0, 0.16f}));
}

Text3D& EditorControls::Note(const Area& area, Tone tone) {
  return Build::Note(area, "", {Letters::label, tone});
}

Area EditorControls::Refill(MUI_ClippedScroll& list) {
  Window::EmptyHolder(list, 0);
  list.ContentsChanged();
  return parts::ContentsOf(list);
}

Text3D& EditorControls::TypedLine(const Area& area, const Writing& writing) {
  Text3D& label = Build::Label(area, "", writing);
  label.format.richText = false;
  // Build::Label has given the label a MUI_setup_TextArea. It is destroyed at once, before the
  // cutting one is added, so that the two never handle the same text.
  SceneObject::DestroyNow(label.Object().Get<MUI_setup_TextArea>());
  label.Object().Add<MUI_cut_TextArea>().W = area.Width();
  return label;
}

Routine EditorControls::ScrollToEnd(Ref<MUI_ClippedScroll> list) {
  // The list may be destroyed during this frame, hence the Ref and the test after the wait.
  co_await engine::NextFrame();
  if (list) list->ScrollToBottom();
}

MUI_ClippedScroll& EditorControls::ScrollRow(const Area& area) {
  const Vec2 seen = area.Size();
  // The object sits at the middle of the area's upper edge, so positions inside the row count
  // downwards from there.
  SceneObject& object = parts::Child(area.At({0, 1}, {seen.x, 0}), "Row", 0);
  auto& view = object.Add<MUI_ClippedScroll>();
  view.scrollSize = seen;
  view.useBoundary = true;
  SceneObject& contents = SceneObject::Create("Contents", &object);
  contents.Add<MUI_ReleseButtonOnScrolling>();
  view.container = contents;

  const float grip = parts::Sizes().scrollGrip;
  // This puts the bar just inside the lower edge: with a row 2 high and a grip of 0.2, its middle
  // is at 0.1 - 2 = -1.9.
  SceneObject& bar = parts::Child(Area(object, {}, {0, grip / 2 - seen.y}), "Bar", parts::kControlDepth);
  bar.Place().SetLocalScale({seen.x, grip, 1});
  parts::Show(bar, nullptr, Theme::FrameMaterial(FrameKind::chip, FrameLook::grip));
  bar.Add<MUI_setup_SliceCorners>();
  // The size is multiplied by the bar's scale, so the collider is as wide as the row and twice as
  // high as the visible grip, which makes it easier to hit.
  bar.Add<BoxCollider>().SetSize({1, 2, 0});
  view.scrollbarHorz = parts::Finish(bar.Add<MUI_ClippedScroll_Bar>()).Object();
  return parts::Finish(view);
}

}  // namespace game
