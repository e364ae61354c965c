/*
 * Holds the layout helpers that the screens of jobs and letters share. Column frames a titled
 * panel and hands back the area below its head, Name fits a text into its place by counting
 * wrapped lines, and Renew replaces a window's contents. Apart from the reference that Renew
 * updates for its caller, they keep no state.
 */
#include "quests/screens/JobPieces.h"

#include "base/Text.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "state/nations/Nations.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/text/TextSize.h"

namespace game {

Area JobPieces::Column(const Area& place, const std::string& icon, const std::string& title) {
  Area panel = Build::Panel(place, FrameLook::dense).Inside({0, -0.2f});
  Area head = panel.Top(0.68f, 0);
  Build::Icon(head.Left(0.5f, 0.15f).Middle(Vec2(0.42f)), icon, Tone::second);
  Build::Label(head, title, {Letters::row, Tone::text, true});
  Build::Rule(panel.Top(0.02f));
  // The centre moves by half of the added width, so the left edge stays: a width of 4 around 0
  // reaches from -2 to 2.15 instead of 2.
  return Area(panel.Object(), panel.Size() + Vec2(0.15f, 0), panel.Center() + Vec2(0.075f, 0));  // for the scroll bar
}

void JobPieces::Emblem(const Area& place, eNation nation) {
  // The picture is found by the name of the enum value, so renaming a nation there needs its icon
  // renamed too.
  Build::Icon(place, "eNation/" + engine::NameOf(nation)).SetMaterial(Theme::IconMaterial(Nations::GetColor(nation)));
}

void JobPieces::Name(const Area& place, const std::string& text) {
  Text3D& name = Build::Paragraph(place, text, {.bold = true});
  if (LinesOf(name, place.Width()) > 2)
    name.format = Theme::Text(Theme::Get().texts.label, name.GetColor(), engine::FontStyle::bold);
  // Set after the possible change of format above, which would overwrite it.
  name.format.anchor = engine::TextAnchor::middleLeft;
  // Half the height down, to the middle of the place, where the new anchor centres the text.
  name.Place().SetLocalPosition(name.Place().LocalPosition() - Vec3(0, place.Height() / 2, 0));
}

int JobPieces::LinesOf(Text3D& paragraph, float width) {
  // The wrapping is measured in world units, so the scale of the parents has to be included.
  const float inTheWorld = width * MUI_ClippedScroll::Scale(paragraph.Object(), false).x;
  // Two written lines, of which one wraps once, count as 2 + 1 = 3.
  int lines = 0;
  for (const std::string_view line : engine::Split(paragraph.text, '\n'))
    lines += 1 + int(std::ranges::count(TextSize(paragraph).wrapLine(line, inTheWorld, false), '\n'));
  return lines;
}

float JobPieces::WidthOf(const std::string& text, float em) {
  // Measured in bold, so the result fits bold text and is not meant for the normal style.
  return engine::TextLayout::Size(text, Theme::Text(em, {}, engine::FontStyle::bold)).x;
}

Area JobPieces::Renew(Ref<SceneObject>& old, const Area& place, std::string_view name) {
  // Hidden at once, so the old contents do not show beside the new ones should their destruction
  // take effect later.
  Show(old, false);
  if (old) SceneObject::Destroy(old.Get());
  SceneObject& fresh = SceneObject::Create(name, &place.Object());
  fresh.SetLayer(place.Object().Layer());
  // The caller's own reference now points to the new object, which is what the next Renew will
  // remove.
  old = fresh;
  return Area(fresh, place.Size(), place.Center());
}

}  // namespace game
