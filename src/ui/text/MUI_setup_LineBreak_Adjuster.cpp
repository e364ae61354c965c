/*
 * Makes room for a text that has grown: it moves the objects below down, stretches the background
 * and tells the scroll view. The work waits for OnLateFrame, so that the text is wrapped before
 * its bounds are read. The border reached so far is remembered, and only growth beyond it moves
 * anything.
 */
#include "ui/text/MUI_setup_LineBreak_Adjuster.h"

#include "graphics/Text3D.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/text/MUI_setup_LineBreak.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_LineBreak_Adjuster) {
  table.Fields<&MUI_setup_LineBreak_Adjuster::scaleBkg, &MUI_setup_LineBreak_Adjuster::bottomBorder,
               &MUI_setup_LineBreak_Adjuster::adjustBelow>();
  table.Operation<&MUI_setup_LineBreak_Adjuster::ContentsChanged>("ContentsChanged");
  table.Order(-40);  // behind the texts, before the scroll views
}

void MUI_setup_LineBreak_Adjuster::OnLateFrame() {
  if (!std::exchange(contentsChanged, false)) return;
  const MUI_setup_LineBreak* const lineBreak = Object().Get<MUI_setup_LineBreak>();
  const Text3D* const text = Object().Get<Text3D>();
  if (!lineBreak || !text) return;

  const float scale = lineBreak->GetParentsScaleX();
  const float top = Place().Position().y, bottom = text->WorldBounds().min.y;
  // With top 10, bottom 6, scale 1 and a border of 3, delta is 6 - (10 - 3) = -1: all below moves
  // down by 1 and the border becomes 4.
  const float delta = bottom - (top - scale * adjustedBottomBorder.value_or(bottomBorder));
  // The text still ends above the border; nothing moves back up.
  if (delta > 0) return;
  adjustedBottomBorder = (top - bottom) / scale;  // what has moved for this text moves no second time

  for (SceneObject* const object : ObjectsBelow()) object->Place().Move({0, delta, 0});
  // The distance is in world units and is turned into those of the background's parent.
  if (scaleBkg) StretchBackground(delta / MUI_ClippedScroll::Scale(*scaleBkg, false).x);
  if (MUI_ClippedScroll* const scroll = Object().GetUpwards<MUI_ClippedScroll>()) scroll->ContentsChanged();
}

// Each object may hold a text with an adjuster that names the next one.
std::vector<SceneObject*> MUI_setup_LineBreak_Adjuster::ObjectsBelow() const {
  std::vector<SceneObject*> chain;
  SceneObject* next = adjustBelow.Get();
  // An object met before ends the chain, so adjusters that name each other in a circle cannot loop
  // forever.
  while (next && std::ranges::find(chain, next) == chain.end()) {
    chain.push_back(next);
    const auto* const adjuster = next->GetBelow<MUI_setup_LineBreak_Adjuster>(engine::Search::all);
    SceneObject* const further = adjuster ? adjuster->adjustBelow.Get() : nullptr;
    // An object inside this one moves along with it and would otherwise move twice.
    next = further && !further->IsWithin(*next) ? further : nullptr;
  }
  return chain;
}

// Its upper edge stays where it is.
void MUI_setup_LineBreak_Adjuster::StretchBackground(float delta) {
  engine::Transform& place = scaleBkg->Place();
  // As delta is negative, this grows: with -1 a height of 4 becomes 5 and the middle sinks by 0.5,
  // which leaves the top at 2 for a shape one unit high around its middle.
  place.SetLocalScale(place.LocalScale() - Vec3(0, delta, 0));
  place.SetLocalPosition(place.LocalPosition() + Vec3(0, delta / 2, 0));
  scaleBkg->Send(UiMessage::Calculate);
}

}  // namespace game
