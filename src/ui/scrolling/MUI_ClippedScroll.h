// A scroll view for lists and long texts: a rectangle that shows a part of its container. What lies outside is neither
// drawn nor touched. The view's position is the middle of the rectangle's top; it measures and clips its contents once
// per frame at most, after they were said to have changed.
#pragma once

#include <unordered_map>

#include "ui/common/Common.h"
#include "ui/scrolling/MUI_ClippedScroll_Drag.h"

namespace game {

class MUI_ClippedScroll_Bar;
class MUI_ClippedScroll_Materials;

class MUI_ClippedScroll : public Behaviour {
  BEHAVIOUR(MUI_ClippedScroll, Behaviour)

 public:
  void ContentsChanged();
  // Fits the view's height to its contents, now and, if wanted, after each change.
  void AutoAdjustToContents(bool adjustAfterChanges);
  void SetKeepMinOrgScrollSize(bool s) { keepMinOrgScrollSize = s; }
  void SetSize(Vec2 size);
  bool HaveClippedContents() const { return HaveClippedContentsX() || HaveClippedContentsY(); }
  bool HaveClippedContentsX() const;
  bool HaveClippedContentsY() const;
  const Bounds& GetClipArea() const { return clipArea; }  // what it shows lies in here
  bool IsClippedOutChild(const SceneObject* go) const;
  bool IsScreenPointInBounds(Vec2 point) const;
  void OnScrollBarDown(MUI_ClippedScroll_Bar& bar, bool down);

  // The scrollable view under a screen point, the one enabled last first; none when there is no such one.
  static MUI_ClippedScroll* GetActiveScroll(Vec2 atPoint);
  // Product of the local scales from the object, or its parent, up to the root.
  static Vec2 Scale(const SceneObject& go, bool inclSelfScale);
  // Opens the clip rectangles of what lies in no view.
  static void UpdateMaterialsForObjectsWithoutClippedScroll(SceneObject& go);
  static void UpdateMaterialForObjectWithoutClippedScroll(SceneObject& go);

  void ScrollOffset(float x, float y);
  void MoveBar(int axis, float by);  // 0: the bar for scrolling across; the contents follow
  void ScrollTo(float x, float y);   // from the start of the range
  bool ScrollTo(int listIdx);        // to that child of the container; false when there is none
  void ScrollToTop();
  void ScrollToBottom();  // of new contents, too, as soon as they are measured
  bool IsScrolledToBottom() const;
  bool IsScrolledToY(float y) const;
  void EnsureVisible(Vec3 pos);  // a point in the world
  void ResetPosition();
  void FreezeScroll(bool freeze) { freezeScroll = freeze; }  // no dragging, no wheel
  static bool IsAnyScrollingInBoundary() { return MUI_ClippedScroll_Drag::IsAnyOfContents(); }

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnStart() override;
  void OnFrame() override;
  void OnLateFrame() override;

  Vec2 scrollSize{5, 5};
  bool useBoundary = false;  // pointers count only inside the rectangle
  Ref<SceneObject> container;
  Ref<SceneObject> scrollbarVert, scrollbarHorz;  // of length 1 at scale 1; no bar, no scrolling along that axis
  Ref<SceneObject> clipBkgToScreen;               // background that is fitted and never reaches below the screen
  bool resetScrollPositionOnEnable = false;
  bool autoAdjustToContents = false;
  bool keepMinOrgScrollSize = false;
  float clipScreenBottomMargin = 0.2f;
  float boundsMarginY = 0.1f;
  std::vector<Ref<SceneObject>> ignoreCollidersOfSubobjects;

 private:
  struct BoxColliderInfo {  // a collider as it was before it was cut
    Ref<BoxCollider> box;
    Vec3 center, size;
    bool isOut = false;  // wholly outside the rectangle
  };

  static constexpr float minScrollbarSize = 0.2f;  // part of its full length
  static constexpr float mouseWheelSpeed = 5;
  static constexpr float kSmallestSize = 0.01f;

  void Recompute();
  void MeasureAndClip(SceneObject& object, Bounds& contents);
  static void MakeClipCapable(SceneObject& object, Renderer& renderer);
  // Hides a bar that is not needed; true: the contents are longer than what is seen, and there is a bar.
  static bool SetBarLength(const Ref<SceneObject>& bar, Vec3 fullScale, int axis, float seen, float all);
  static float FreeTrack(const Ref<SceneObject>& bar, Vec3 fullScale, int axis);  // part of the track beside the bar
  void ApplyOffset();
  void ClipColliders(SceneObject& object, Vec2 parentScale);
  void ClipCollider(BoxCollider& box, Vec2 scale);
  BoxColliderInfo& WholeShapeOf(BoxCollider& box);
  void FitToContents();
  void CutBackground();
  void StretchBackground(float by);
  void SetHeight(float height);
  void WheelStep();

  bool changedContents = true;
  Bounds clipArea;                                      // in the world
  Bounds scrollMargin;                                  // where the container may be
  Vec3 scrollbarVert_scale{1}, scrollbarHorz_scale{1};  // at full length
  std::unordered_map<const BoxCollider*, BoxColliderInfo> boxCollidersOrgSize;
  std::vector<Ref<SceneObject>> clippedOutChilds;
  MUI_ClippedScroll_Drag drag;
  Vec2 scrollSizeOrg{0};
  float clipBkgOrgSizeY = 0;
  bool doClipBkgToScreen = false;
  int lastScreenSizeChecksum = 0;
  bool autoAdjustToContentsAfterChanges = false;
  bool setAutoAdjustToContents = false;
  bool resetScrollPos = false;
  bool showsEnd = false;  // once the contents are measured
  bool freezeScroll = false;

  static inline std::vector<Ref<MUI_ClippedScroll>> enabledScrolls;
  static inline Ref<MUI_ClippedScroll_Materials> clippedMaterials;
};

}  // namespace game
