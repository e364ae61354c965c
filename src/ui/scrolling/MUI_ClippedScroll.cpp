/*
 * Measures the container's contents in world space, gives their renderers the view's clip
 * rectangle, cuts box colliders to it and works out how far the container may move. Requests
 * mostly just set flags; OnLateFrame serves them in a fixed order: fit the height, cut the
 * background, measure, then restore or reset the position. Scrolling by bar, wheel or jump ends in
 * ApplyOffset, which clamps the offset to `scrollMargin`, places the bars and cuts the colliders
 * anew.
 */
#include "ui/scrolling/MUI_ClippedScroll.h"

#include "base/Log.h"
#include "base/Text.h"
#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "input/Input.h"
#include "physics/BoxCollider.h"
#include "scene/Templates.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"
#include "ui/scrolling/MUI_ClippedScroll_Bar.h"
#include "ui/scrolling/MUI_ClippedScroll_DontClip.h"
#include "ui/scrolling/MUI_ClippedScroll_Materials.h"
#include "ui/services/MUI_Screen.h"

namespace game {

using engine::ClipRect;
using engine::Log;

BEHAVIOUR_TABLE(MUI_ClippedScroll) {
  table
      .Fields<&MUI_ClippedScroll::scrollSize, &MUI_ClippedScroll::useBoundary, &MUI_ClippedScroll::container,
              &MUI_ClippedScroll::scrollbarVert, &MUI_ClippedScroll::scrollbarHorz, &MUI_ClippedScroll::clipBkgToScreen,
              &MUI_ClippedScroll::resetScrollPositionOnEnable, &MUI_ClippedScroll::autoAdjustToContents,
              &MUI_ClippedScroll::keepMinOrgScrollSize, &MUI_ClippedScroll::clipScreenBottomMargin,
              &MUI_ClippedScroll::boundsMarginY, &MUI_ClippedScroll::ignoreCollidersOfSubobjects>();
  table.Operation<&MUI_ClippedScroll::ContentsChanged>("ContentsChanged");
}

namespace {

// Ranges up to this length count as none, so a rounding error does not make a fitting view
// scrollable.
constexpr float kNearlyNothing = 0.001f;

// A box that is flat along one axis still counts; empty ones and those without extent in both x
// and y do not.
bool HasArea(const Bounds& box) {
  return !box.IsEmpty() && (box.max.x > box.min.x || box.max.y > box.min.y);
}

void SendCalculate(SceneObject& object) {
  object.Send(UiMessage::Calculate);
}

void Move(SceneObject& object, Vec3 by) {
  object.Place().SetLocalPosition(object.Place().LocalPosition() + by);
}

void SetLocalX(SceneObject& object, float x) {
  const Vec3 place = object.Place().LocalPosition();
  object.Place().SetLocalPosition({x, place.y, place.z});
}

void SetLocalY(SceneObject& object, float y) {
  const Vec3 place = object.Place().LocalPosition();
  object.Place().SetLocalPosition({place.x, y, place.z});
}

}  // namespace

void MUI_ClippedScroll::OnCreate() {
  // Shared by the views through a static member, so the lookup is skipped once one of them has
  // found it.
  if (!clippedMaterials) {
    const SceneObject* const resource = engine::Templates::Find("UI/ClippedMaterials");
    if (!resource) {
      Log::Error("Resources/UI/ClippedMaterials not found");
      return;
    }
    clippedMaterials = resource->Get<MUI_ClippedScroll_Materials>();
    if (!clippedMaterials) Log::Error("not found MUI_ClippedScroll_Materials in Resources/UI/ClippedMaterials");
  }
  if (!container) {
    Log::Error("container is null");
  } else {
    // Recompute converts the container's offset to world units with the scales above the view
    // only, so a scale on the container itself would falsify the range.
    const Vec3 place = container->Place().LocalPosition(), scale = container->Place().LocalScale();
    if (place.x != 0 || place.y != 0 || scale.x != 1 || scale.y != 1)
      Log::Error("container x,y must be 0 and scale must be 1");
  }
  // Scale(Object(), false) leaves the view's own scale out, which is right only while that is 1.
  const Vec3 ownScale = Place().LocalScale();
  if (ownScale.x != 1 || ownScale.y != 1) Log::Error("scroll main object scale must be 1");
  // The lower limit keeps later divisions by the size, in SetHeight and FreeTrack, away from zero.
  SetSize(glm::max(scrollSize, Vec2(kSmallestSize)));
  scrollSizeOrg = scrollSize;
  if (autoAdjustToContents) autoAdjustToContentsAfterChanges = setAutoAdjustToContents = true;
}

void MUI_ClippedScroll::OnEnable() {
  enabledScrolls.push_back(this);
  changedContents = true;
  if (autoAdjustToContentsAfterChanges) setAutoAdjustToContents = true;
  if (resetScrollPositionOnEnable) resetScrollPos = true;
}

void MUI_ClippedScroll::OnDisable() {
  // OnEnable appends an entry each time, so it has to go here, or the view would be listed twice
  // after being enabled again.
  const auto found = std::ranges::find(enabledScrolls, Ref<MUI_ClippedScroll>(this));
  if (found != enabledScrolls.end()) enabledScrolls.erase(found);
  drag.Release();
}

void MUI_ClippedScroll::OnStart() {
  if (clipBkgToScreen) doClipBkgToScreen = true;
}

void MUI_ClippedScroll::OnFrame() {
  // A changed screen moves the lower limit for the background and may move the view, so both the
  // cut and the measurement are due again.
  const int checksum = MUI_Screen::Checksum();
  if (checksum != lastScreenSizeChecksum) {
    lastScreenSizeChecksum = checksum;
    if (clipBkgToScreen) doClipBkgToScreen = true;
    changedContents = true;
  }
  if (MUI_Input::drag && !freezeScroll && HaveClippedContents() && container) {
    drag.Step(*this);
  } else {
    drag.End();
  }
  WheelStep();
}

void MUI_ClippedScroll::OnLateFrame() {
  if (!container) return;
  // Kept because fitting moves the container to its start, and measuring may clamp it.
  const Vec2 oldSize = scrollSize;
  const Vec3 oldOffset = container->Place().LocalPosition();
  // Has to be noted before the flags are cleared below.
  const bool anythingDue = setAutoAdjustToContents || doClipBkgToScreen || changedContents;
  if (setAutoAdjustToContents) {
    setAutoAdjustToContents = false;
    FitToContents();
    // Fitting looks at the contents alone, so the new height may reach below the screen and has to
    // be cut right away.
    CutBackground();
    changedContents = true;
  } else if (doClipBkgToScreen) {
    doClipBkgToScreen = false;
    // Stands before the test of `changedContents`, because a cut sets that flag and the new size
    // must be measured in the same frame.
    CutBackground();
  }
  if (changedContents) {
    changedContents = false;
    Recompute();
  }
  // If the size stayed nearly the same, the reader keeps their place, clamped to the new range.
  // After a real change of size the offset stays where fitting and measuring left it.
  if (anythingDue && glm::length(oldSize - scrollSize) < 0.1f) {
    container->Place().SetLocalPosition(oldOffset);
    ApplyOffset();
  }
  if (resetScrollPos) {
    resetScrollPos = false;
    ResetPosition();
  }
  // By now the range is fresh and `changedContents` is false, so this call also clears `showsEnd`.
  if (showsEnd) ScrollToBottom();
}

// Sets flags only, so calling it for each of many added children still costs one measurement, in
// OnLateFrame.
void MUI_ClippedScroll::ContentsChanged() {
  changedContents = true;
  if (autoAdjustToContentsAfterChanges) setAutoAdjustToContents = true;
}

void MUI_ClippedScroll::AutoAdjustToContents(bool adjustAfterChanges) {
  setAutoAdjustToContents = true;
  autoAdjustToContentsAfterChanges = adjustAfterChanges;
}

// A bar has length 1 at scale 1, so its full scale along its axis is the view's size; its
// thickness is taken from the bar as it is. The clip area follows with the next Recompute, which
// this does not request.
void MUI_ClippedScroll::SetSize(Vec2 size) {
  scrollSize = size;
  if (scrollbarVert) {
    const Vec3 scale = scrollbarVert->Place().LocalScale();
    scrollbarVert_scale = {scale.x, size.y, scale.z};
  }
  if (scrollbarHorz) {
    const Vec3 scale = scrollbarHorz->Place().LocalScale();
    scrollbarHorz_scale = {size.x, scale.y, scale.z};
  }
}

bool MUI_ClippedScroll::HaveClippedContentsX() const {
  return scrollMargin.Size().x > kNearlyNothing;
}

bool MUI_ClippedScroll::HaveClippedContentsY() const {
  return scrollMargin.Size().y > kNearlyNothing;
}

bool MUI_ClippedScroll::IsClippedOutChild(const SceneObject* go) const {
  return std::ranges::any_of(clippedOutChilds, [go](const Ref<SceneObject>& child) { return child && child == go; });
}

bool MUI_ClippedScroll::IsScreenPointInBounds(Vec2 point) const {
  if (!useBoundary) return true;
  const Camera* const camera = MUI_Input::GetCamera();
  if (!camera) return false;
  const float width = float(engine::Screen::Width()), height = float(engine::Screen::Height());
  const Vec2 center(camera->Place().Position());
  // Turns pixels into world units for a camera that is not rotated and sees the same width at any
  // depth. On a screen of 800 by 600 with `halfHeight` 3 and the camera at 0, pixel x 600 gives
  // (0.75 - 0.5) * 2 * 3 * 800 / 600 = 2.
  const float x = center.x + (point.x / width - 0.5f) * 2 * camera->halfHeight * width / height;
  const float y = center.y + (point.y / height - 0.5f) * 2 * camera->halfHeight;
  return x >= clipArea.min.x && x <= clipArea.max.x && y >= clipArea.min.y && y <= clipArea.max.y;
}

void MUI_ClippedScroll::OnScrollBarDown(MUI_ClippedScroll_Bar& bar, bool down) {
  if (scrollbarVert == &bar.Object()) drag.OnBarDown(1, down);
  if (scrollbarHorz == &bar.Object()) drag.OnBarDown(0, down);
}

MUI_ClippedScroll* MUI_ClippedScroll::GetActiveScroll(Vec2 atPoint) {
  for (auto scroll = enabledScrolls.rbegin(); scroll != enabledScrolls.rend(); ++scroll)
    if (*scroll && (*scroll)->HaveClippedContents() && (*scroll)->IsScreenPointInBounds(atPoint)) return scroll->Get();
  return nullptr;
}

Vec2 MUI_ClippedScroll::Scale(const SceneObject& go, bool inclSelfScale) {
  Vec2 scale(1);
  for (const SceneObject* object = inclSelfScale ? &go : go.Parent(); object; object = object->Parent())
    scale *= Vec2(object->Place().LocalScale());
  return scale;
}

void MUI_ClippedScroll::UpdateMaterialsForObjectsWithoutClippedScroll(SceneObject& go) {
  if (Renderer* const renderer = go.Get<Renderer>(); renderer && !go.Get<MUI_ClippedScroll_DontClip>()) {
    const Vec3 place = go.Place().Position();
    // Wide open around where the object is now: 100 units each way. The rectangle is in the world
    // and does not move along with the object.
    renderer->clip = {place.x - 100, place.x + 100, place.y - 100, place.y + 100};
  }
  // Stops at a view, since that sets the rectangles of its own contents. The view object's own
  // renderer has been opened above.
  if (go.Get<MUI_ClippedScroll>()) return;
  for (SceneObject* child : go.Children()) UpdateMaterialsForObjectsWithoutClippedScroll(*child);
}

void MUI_ClippedScroll::UpdateMaterialForObjectWithoutClippedScroll(SceneObject& go) {
  Renderer* const renderer = go.Get<Renderer>();
  // Called for a single object, not from a walk that stops at views, so it has to look upwards for
  // one itself.
  if (!renderer || go.GetUpwards<MUI_ClippedScroll>() || go.Get<MUI_ClippedScroll_DontClip>()) return;
  const Vec3 place = go.Place().Position();
  renderer->clip = {place.x - 100, place.x + 100, place.y - 100, place.y + 100};
}

// Measuring and clipping.

void MUI_ClippedScroll::Recompute() {
  // Drops the records of destroyed colliders, whose addresses may be used again.
  std::erase_if(boxCollidersOrgSize, [](const auto& known) { return !known.second.box; });
  std::erase_if(clippedOutChilds, [](const Ref<SceneObject>& child) { return !child; });
  const Vec2 scale = Scale(Object(), false);
  const Vec3 top = Place().Position();
  const Vec2 size = scrollSize * scale;
  // The view's position is the middle of its top edge, so the centre lies half a height lower: top
  // 2 and height 4 give -2 to 2. This must be set before MeasureAndClip, which hands it to the
  // renderers.
  clipArea = Bounds::Around({top.x, top.y - size.y / 2, top.z}, Vec3(size, 0));

  Bounds contents;
  MeasureAndClip(*container, contents);
  if (HasArea(contents)) {
    // Extra room below the last item, given only when the contents overflow; otherwise the margin
    // alone could make a fitting view scroll.
    if (contents.Size().y > size.y) contents.min.y -= boundsMarginY;
    const Vec3 offset = container->Place().LocalPosition() * Vec3(scale, 0);
    // Taking the current offset out gives the contents as they lie with the container at 0, so the
    // range does not depend on how far it is scrolled.
    contents.min -= offset;
    contents.max -= offset;
  }

  // Where there is no bar, or none is needed, the range on that axis stays 0 to 0, which holds the
  // container still.
  Vec3 low(0), high(0);
  if (SetBarLength(scrollbarHorz, scrollbarHorz_scale, 0, size.x, contents.Size().x)) {
    low.x = std::min((clipArea.max.x - contents.max.x) / scale.x, 0.0f);
    high.x = std::max((clipArea.min.x - contents.min.x) / scale.x, 0.0f);
  }
  if (SetBarLength(scrollbarVert, scrollbarVert_scale, 1, size.y, contents.Size().y)) {
    // With the view from -4 to 0 and contents from -10 to 0, low is 0 and high is -4 + 10 = 6:
    // raised by 6, the contents end at the view's lower edge. The limits at 0 keep the container's
    // resting place inside the range.
    low.y = std::min((clipArea.max.y - contents.max.y) / scale.y, 0.0f);
    high.y = std::max((clipArea.min.y - contents.min.y) / scale.y, 0.0f);
  }
  scrollMargin = {low, high};
  // The old offset may lie outside the new range; this clamps it and cuts the colliders to the new
  // area.
  ApplyOffset();
}

bool MUI_ClippedScroll::SetBarLength(const Ref<SceneObject>& bar, Vec3 fullScale, int axis, float seen, float all) {
  if (!bar) return false;
  const bool isNeeded = all > seen;
  if (isNeeded) {
    Vec3 scale = bar->Place().LocalScale();
    // A full length of 4 with 4 of 10 units seen gives 1.6. With 4 of 40 seen the part would be
    // 0.1 and is raised to 0.2, giving 0.8, so that the bar can still be grasped.
    scale[axis] = fullScale[axis] * std::max(seen / all, minScrollbarSize);
    bar->Place().SetLocalScale(scale);
  }
  bar->SetActive(isNeeded);
  if (isNeeded) SendCalculate(*bar);
  return isNeeded;
}

void MUI_ClippedScroll::MeasureAndClip(SceneObject& object, Bounds& contents) {
  const auto* const unclipped = object.Get<MUI_ClippedScroll_DontClip>();
  // An overlay is left out with everything below it, neither measured nor clipped. An object that
  // is merely not clipped still counts in the measurement, and its children are clipped as usual.
  if (unclipped && unclipped->isOverlay) return;
  if (Renderer* const renderer = object.Get<Renderer>()) {
    if (!unclipped) {
      MakeClipCapable(object, *renderer);
      renderer->clip = {clipArea.min.x, clipArea.max.x, clipArea.min.y, clipArea.max.y};
    }
    // Hidden objects get their rectangle too, so they are clipped when shown, but they do not
    // lengthen the contents.
    if (object.IsActiveInHierarchy()) {
      const Bounds box = renderer->WorldBounds();
      if (HasArea(box)) contents.Add(box);
    }
  }
  for (SceneObject* child : object.Children()) MeasureAndClip(*child, contents);
}

void MUI_ClippedScroll::MakeClipCapable(SceneObject& object, Renderer& renderer) {
  static const Name kClipMinX("_ClipMinX");
  const MaterialPtr material = renderer.GetMaterial();
  // A material that has the clip property is left alone, so repeated measurements do not swap it
  // again.
  if (!material || !material->GetShader() || material->Has(kClipMinX) || !clippedMaterials) return;
  // Texts are matched by font, other objects by the name of their material. Without a match the
  // material stays as it is, and the log lists what there is.
  if (const Text3D* const text = object.Get<Text3D>()) {
    const auto& fonts = clippedMaterials->fonts;
    const auto pair =
        std::ranges::find(fonts, text->format.font, &MUI_ClippedScroll_Materials::ClippedFontMaterialPair::font);
    if (pair != fonts.end()) return renderer.SetMaterial(pair->materialClipped);
    Log::Error(fmt::format("{}: font {} has no clipped material; there are {}", object.GetName(),
                           text->format.font->Name(), clippedMaterials->ListFonts()));
    return;
  }
  // Compared by name rather than by identity, so a copy of a material that kept its name is
  // matched as well.
  for (const auto& pair : clippedMaterials->materials)
    if (pair.materialOrg && engine::EqualIgnoringCase(pair.materialOrg->name, material->name))
      return renderer.SetMaterial(pair.materialClipped);
  Log::Error(fmt::format("{}: material {} has no clipped one; there are {}", object.GetName(), material->name,
                         clippedMaterials->ListMaterials()));
}

void MUI_ClippedScroll::ApplyOffset() {
  const Vec3 low = scrollMargin.min, high = scrollMargin.max;
  const Vec3 offset = container->Place().LocalPosition();
  const float x = std::clamp(offset.x, low.x, high.x), y = std::clamp(offset.y, low.y, high.y);
  container->Place().SetLocalPosition({x, y, offset.z});

  // The test for a real range also keeps the division below from being one by zero.
  if (scrollbarHorz && scrollbarHorz->IsActive() && high.x > low.x) {
    const float t = (x - low.x) / (high.x - low.x);
    SetLocalX(*scrollbarHorz, scrollSize.x * (0.5f - t) * FreeTrack(scrollbarHorz, scrollbarHorz_scale, 0));
  }
  if (scrollbarVert && scrollbarVert->IsActive() && high.y > low.y) {
    const float t = (y - low.y) / (high.y - low.y);
    // At the start t is 0: with size 4 and a bar of 0.4 of its full length the centre is 4 * (0.5
    // * 0.6 - 0.5) = -0.8, and its upper end, 0.8 higher, touches the top. At t = 1 it is -3.2,
    // and the lower end touches -4.
    SetLocalY(*scrollbarVert, scrollSize.y * ((0.5f - t) * FreeTrack(scrollbarVert, scrollbarVert_scale, 1) - 0.5f));
  }
  // Comes after the container has moved, because the colliders are cut by their positions in the
  // world.
  ClipColliders(*container, Scale(*container, false));
}

float MUI_ClippedScroll::FreeTrack(const Ref<SceneObject>& bar, Vec3 fullScale, int axis) {
  return 1 - bar->Place().LocalScale()[axis] / fullScale[axis];
}

void MUI_ClippedScroll::ClipColliders(SceneObject& object, Vec2 parentScale) {
  // The scale is carried down the walk, which saves climbing to the root for each object.
  const Vec2 scale = parentScale * Vec2(object.Place().LocalScale());
  const bool isIgnored =
      std::ranges::find(ignoreCollidersOfSubobjects, Ref<SceneObject>(object)) != ignoreCollidersOfSubobjects.end();
  // Spares the listed object's own colliders; those of its children are still cut.
  if (!isIgnored) {
    for (Component* const component : object.Components()) {
      if (component->IsGone() || !component->GetKind().Is(Collider::StaticKind())) continue;
      if (component->GetKind().Is(BoxCollider::StaticKind())) {
        ClipCollider(static_cast<BoxCollider&>(*component), scale);
      } else {
        Log::Error(fmt::format("Error - {} - collider inside ClippedScroll must be BoxCollider", object.GetName()));
      }
    }
  }
  for (SceneObject* child : object.Children()) ClipColliders(*child, scale);
}

// Records a collider's shape when it is first met, before any cut, and returns that record from
// then on. A size or centre that other code sets later is not picked up: the next pass writes one
// derived from the record.
MUI_ClippedScroll::BoxColliderInfo& MUI_ClippedScroll::WholeShapeOf(BoxCollider& box) {
  BoxColliderInfo& info = boxCollidersOrgSize[&box];
  if (info.box == &box) return info;  // else it is new, or stands where a destroyed one stood
  info = {box, box.Center(), box.Size()};
  return info;
}

void MUI_ClippedScroll::ClipCollider(BoxCollider& box, Vec2 scale) {
  BoxColliderInfo& whole = WholeShapeOf(box);
  SceneObject& object = box.Object();
  const Vec3 place = object.Place().Position();
  // Starts from the recorded shape, not the current one; otherwise each pass would cut what the
  // last one left, and the collider could never grow back.
  const Bounds bounds = Bounds::Around(place + whole.center * Vec3(scale, 1), whole.size * Vec3(scale, 1));

  if (bounds.max.x < clipArea.min.x || bounds.min.x > clipArea.max.x || bounds.max.y < clipArea.min.y ||
      bounds.min.y > clipArea.max.y) {
    box.SetEnabled(false);
    // The exchange lists the object only when this box crosses to the outside, not again on each
    // pass while it stays there.
    if (!std::exchange(whole.isOut, true)) clippedOutChilds.push_back(object);
    return;
  }
  // Comes before the early return below, so the list of clipped-out children is right even for a
  // button that stays disabled.
  if (std::exchange(whole.isOut, false)) {
    const auto listed = std::ranges::find(clippedOutChilds, Ref<SceneObject>(object));
    if (listed != clippedOutChilds.end()) clippedOutChilds.erase(listed);
  }
  const Renderer* const renderer = object.Get<Renderer>();
  const MUI_click_Effect* const effect = object.Get<MUI_click_Effect>();
  // A hidden or disabled button must not become touchable just because it scrolled into view.
  if ((renderer && !renderer->IsEnabled()) || (effect && effect->IsDisabled())) return;
  box.SetEnabled(true);

  const Vec2 low = glm::max(Vec2(bounds.min), Vec2(clipArea.min));
  const Vec2 high = glm::min(Vec2(bounds.max), Vec2(clipArea.max));
  const bool isWhole = low == Vec2(bounds.min) && high == Vec2(bounds.max);
  if (isWhole || !object.IsActiveInHierarchy()) {  // copies of a hidden template must not inherit a cut shape
    box.SetCenter(whole.center);
    box.SetSize(whole.size);
    return;
  }
  // Back from the world to the object's own units. At y 0 with scale 2, a collider of size 1
  // reaches from -1 to 1; cut at 0.5 it gets centre -0.25 / 2 = -0.125 and size 1.5 / 2 = 0.75.
  // Depth is left alone.
  const Vec2 center = ((low + high) * 0.5f - Vec2(place)) / scale;
  box.SetCenter({center, box.Center().z});
  box.SetSize({(high - low) / scale, box.Size().z});
}

// Fitting the view to its contents and to the screen.

void MUI_ClippedScroll::FitToContents() {
  if (!clipBkgToScreen) return;
  const Vec3 offset = container->Place().LocalPosition();
  // Back to the start; OnLateFrame restores the old offset if the size hardly changes.
  container->Place().SetLocalPosition({0, 0, offset.z});
  Bounds contents;
  // Also hands out the clip area from before the fit, which the Recompute later in OnLateFrame
  // replaces.
  MeasureAndClip(*container, contents);
  const float contentsHeight = contents.Size().y + boundsMarginY;

  // Contents are measured in the world, while the view's size is in its own units, hence the
  // division by the scale.
  float height = std::max(1.0f, contentsHeight / Scale(Object(), false).y);
  if (keepMinOrgScrollSize) height = std::max(height, scrollSizeOrg.y);
  // Needs the old `scrollSize.y` for the difference, so it stands before SetHeight.
  StretchBackground(height - scrollSize.y);
  SetHeight(height);
  clipBkgOrgSizeY = 0;  // the next cut takes the new height as the natural one
}

void MUI_ClippedScroll::CutBackground() {
  const Camera* const camera = MUI_Input::GetCamera();
  if (!clipBkgToScreen || !camera) return;
  const float height = clipBkgToScreen->Place().LocalScale().y;
  // The first height seen is taken as the natural one, up to which a cut background may grow
  // again.
  if (clipBkgOrgSizeY <= 0) clipBkgOrgSizeY = height;
  const Renderer* const renderer = clipBkgToScreen->Get<Renderer>();
  if (!renderer) return;
  const Bounds box = renderer->WorldBounds();
  if (box.Size().y <= 0) return;
  const float limit = camera->Place().Position().y - camera->halfHeight + clipScreenBottomMargin;
  // Goes on for a background that was cut before, even if it now ends above the limit, since there
  // may be room to grow back.
  if (box.min.y >= limit && height >= clipBkgOrgSizeY) return;

  // The part of the present height that may stay. With natural height 10, top 4 and limit -4 it is
  // 8 / 10, so 2 are cut. If the limit then drops to -10, the height of 8 gets min(14 / 8, 10 / 8)
  // = 1.25, and the cut of -2 brings back 10.
  const float room = std::min((box.max.y - limit) / box.Size().y, clipBkgOrgSizeY / height);
  const float cut = height - height * std::max(room, kSmallestSize);
  StretchBackground(-cut);
  SetHeight(std::max(scrollSize.y - cut, kSmallestSize));
  changedContents = true;
}

// The top stays where it is, of the background as of the view, and the bars keep their share of it.
void MUI_ClippedScroll::StretchBackground(float by) {
  const Vec3 scale = clipBkgToScreen->Place().LocalScale();
  clipBkgToScreen->Place().SetLocalScale(scale + Vec3(0, by, 0));
  // Scaling works from the centre, so growing by 2 needs a move down by 1 to hold the top.
  Move(*clipBkgToScreen, {0, -by / 2, 0});
  SendCalculate(*clipBkgToScreen);
}

void MUI_ClippedScroll::SetHeight(float height) {
  // Both part and shift rest on the old height, which is therefore replaced last.
  const float part = height / scrollSize.y;
  const Vec3 shift(0, (scrollSize.y - height) / 2, 0);
  if (scrollbarHorz) Move(*scrollbarHorz, shift);
  if (scrollbarVert) {
    scrollbarVert->Place().SetLocalScale(scrollbarVert->Place().LocalScale() * Vec3(1, part, 1));
    // FreeTrack compares the bar's length with its full one, so both have to change by the same
    // part.
    scrollbarVert_scale *= part;
    Move(*scrollbarVert, shift);
  }
  scrollSize.y = height;
}

// Motion.

void MUI_ClippedScroll::MoveBar(int axis, float by) {
  // The reverse of ApplyOffset: the bar is moved and clamped to its track first, then the
  // container's offset is read off its place.
  const Ref<SceneObject>& bar = axis == 0 ? scrollbarHorz : scrollbarVert;
  if (!bar || !container) return;
  const float middle = axis == 0 ? 0 : -scrollSize.y / 2;
  const float length = scrollSize[axis] * FreeTrack(bar, axis == 0 ? scrollbarHorz_scale : scrollbarVert_scale, axis);
  Vec3 place = bar->Place().LocalPosition();
  place[axis] = std::clamp(place[axis] + by, middle - length / 2, middle + length / 2);
  bar->Place().SetLocalPosition(place);

  // For size 4 and a bar of 0.4 the free length is 2.4 around -2. A bar at -0.8 gives 0.5 - 1.2 /
  // 2.4 = 0, the start; one at -2 gives 0.5, which in a range from 0 to 6 is offset 3. The tiny
  // lower limit guards against a bar that fills its track.
  const float part = 0.5f - (place[axis] - middle) / std::max(length, 0.00001f);
  Vec3 offset = container->Place().LocalPosition();
  offset[axis] = scrollMargin.min[axis] + part * scrollMargin.Size()[axis];
  container->Place().SetLocalPosition(offset);
  ApplyOffset();
}

void MUI_ClippedScroll::WheelStep() {
  const float wheel = engine::Input::Wheel();
  // Without `useBoundary` the bounds test is true everywhere, so the view answers the wheel
  // wherever the pointer is.
  if (std::abs(wheel) < 0.1f || freezeScroll || !IsScreenPointInBounds(engine::Input::MousePosition())) return;
  const Vec3 range = scrollMargin.Size();
  // Scrolling up and down comes first; the wheel moves the contents sideways only if there is no
  // vertical range. A wheel value of 1 lowers the vertical offset by 5, towards the start.
  if (range.y > 0) {
    ScrollOffset(0, -mouseWheelSpeed * wheel);
  } else if (range.x > 0) {
    ScrollOffset(mouseWheelSpeed * wheel, 0);
  }
}

void MUI_ClippedScroll::ScrollOffset(float x, float y) {
  if (scrollMargin.IsEmpty()) return;  // not measured yet: it stands at its start
  if (!container) return;
  // May overshoot the range; ApplyOffset clamps it, so callers can pass any distance.
  Move(*container, {x, y, 0});
  ApplyOffset();
}

void MUI_ClippedScroll::ScrollTo(float x, float y) {
  if (!container) return;
  const Vec3 offset = container->Place().LocalPosition();
  // ScrollOffset takes a distance, so the present offset is subtracted: with the start at 0, an
  // offset of 2 and y 5 it moves by 3 and lands on 5.
  ScrollOffset(scrollMargin.min.x - offset.x + x, scrollMargin.min.y - offset.y + y);
}

bool MUI_ClippedScroll::ScrollTo(int listIdx) {
  const SceneObject* const child = container ? container->Child(listIdx) : nullptr;
  if (!child) return false;
  // Vertically this aims the child at the view's middle: at y -6 in a view 4 high the target is 6
  // - 2 = 4, which puts it at -2. Near the ends the clamp wins.
  const Vec2 target = -Vec2(child->Place().LocalPosition()) - scrollSize * 0.5f;
  ScrollTo(target.x, target.y);
  return true;
}

void MUI_ClippedScroll::ScrollToTop() {
  if (container) ScrollOffset(0, scrollMargin.min.y - container->Place().LocalPosition().y);
}

void MUI_ClippedScroll::ScrollToBottom() {
  // If a measurement is pending, the end known now is outdated; the flag has OnLateFrame repeat
  // the jump once the new range is there.
  showsEnd = changedContents;
  if (container) ScrollOffset(0, scrollMargin.max.y - container->Place().LocalPosition().y);
}

bool MUI_ClippedScroll::IsScrolledToBottom() const {
  // A measured view with nothing to scroll counts as being at its end, as its range and offset are
  // both 0.
  return container && std::abs(scrollMargin.max.y - container->Place().LocalPosition().y) < 0.1f;
}

// Counts y from the start of the range, as ScrollTo does, with the same tolerance as above.
bool MUI_ClippedScroll::IsScrolledToY(float y) const {
  return container && std::abs(scrollMargin.min.y + y - container->Place().LocalPosition().y) < 0.1f;
}

void MUI_ClippedScroll::EnsureVisible(Vec3 pos) {
  const Vec2 scale = Scale(Object(), false);
  const Vec3 top = Place().Position();
  const Vec2 half = scrollSize * scale * 0.5f;
  const Vec2 middle(top.x, top.y - half.y);
  // The closest point inside the view; for a visible point that is the point itself, and nothing
  // moves. In a view from -4 to 0 a point at -6 gives -4, so the contents rise by 2.
  const Vec2 nearest = glm::clamp(Vec2(pos), middle - half, middle + half);
  Vec2 way = nearest - Vec2(pos);
  // An axis without a range is dropped, so a point beside a purely vertical list causes no
  // sideways move.
  if (!HaveClippedContentsX()) way.x = 0;
  if (!HaveClippedContentsY()) way.y = 0;
  if (way != Vec2(0)) ScrollOffset(way.x / scale.x, way.y / scale.y);
}

void MUI_ClippedScroll::ResetPosition() {
  // Before the first measurement there is no start to go to. OnLateFrame calls this after
  // Recompute for that reason.
  if (!container || scrollMargin.IsEmpty()) return;
  const float z = container->Place().LocalPosition().z;
  container->Place().SetLocalPosition({scrollMargin.min.x, scrollMargin.min.y, z});
  ApplyOffset();
}

}  // namespace game
