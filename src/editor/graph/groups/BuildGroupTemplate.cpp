/*
 * Puts together the objects of a node group and hands the parts that it needs later to the
 * NodeGroup. BuildGroupTemplate makes the group and its frame, then the bar, then a handle for
 * each corner. Bar and group share BuildGroupFrame and differ in the look passed to it. The bar's
 * label and buttons hang on barHolder, so that has to be set before they are built.
 */
#include "editor/graph/groups/BuildGroupTemplate.h"

#include "editor/graph/groups/NodeGroup.h"
#include "editor/graph/groups/NodeGroupBar.h"
#include "editor/graph/groups/NodeGroupCorner.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/BoxCollider.h"
#include "ui/builders/BuildParts.h"
#include "ui/common/MUI_TapOrDrag.h"
#include "ui/layout/MUI_update_SliceCornersNoAlloc.h"

namespace game {
namespace {

// Two strokes that meet at the upper right, near the corner of the frame.
const MeshPtr& HandleMesh() {
  // Built at the first call and then shared by all handles, so it must not be changed for one of
  // them.
  static const MeshPtr mesh = [] {
    constexpr float kOuter = 0.44f, kInner = 0.395f, kEnd = 0.2f;
    auto angle = std::make_shared<engine::Mesh>();
    angle->positions = {{kEnd, kOuter, 0}, {kOuter, kOuter, 0}, {kOuter, kEnd, 0},
                        {kInner, kEnd, 0}, {kInner, kInner, 0}, {kEnd, kInner, 0}};
    for (Vec3& corner : angle->positions) corner.x -= NodeGroup::besideFrame;
    // The first two triangles are the horizontal stroke, the other two the vertical one. They meet
    // along the slanted line between points 1 and 4, so nothing overlaps.
    angle->submeshes = {{0, 1, 4, 0, 4, 5, 1, 2, 3, 1, 3, 4}};
    return angle;
  }();
  return mesh;
}

SceneObject& GroupPart(SceneObject& parent, std::string_view name) {
  return Build::Spot(Area(parent, Vec2(0)), name);
}

NodeGroupCorner& BuildHandle(NodeGroup& group, Vec2 side) {
  SceneObject& handle = GroupPart(group.Object(), "Handle");
  // The side mirrors the handle: the mesh is drawn for the upper right, and a scale of (-1, 1)
  // turns it into the upper left one. The centre of the touch area is given in the same local
  // space and follows along.
  handle.Place().SetLocalScale({side, 1});
  parts::Show(handle, HandleMesh(), Theme::PlainMaterial(Theme::Get().colours.information));
  parts::Touchable(handle, Vec2(0)).SetCenter({0.2f, 0.2f, 0});
  handle.Add<MUI_TapOrDrag>();
  NodeGroupCorner& corner = handle.Add<NodeGroupCorner>();
  corner.group = group;
  corner.bounds = side;
  return corner;
}

SceneObject& BuildBarButton(NodeGroup& group, const std::string& icon, const std::string& operation) {
  SceneObject& button = GroupPart(*group.barHolder, icon);
  parts::Touchable(button, Vec2(NodeGroupBar::height));
  // The operation is given by name, so renaming it in the group means changing the strings in
  // BuildGroupBar too.
  Press(group, operation).AddTo(button);
  Build::Icon(Area(button, Vec2(0.36f)), icon, Tone::second);
  return button;
}

void BuildGroupBar(NodeGroup& group) {
  group.barHolder = GroupPart(group.Object(), "Group bar");
  SceneObject& frame =
      BuildGroupFrame(*group.barHolder, GroupFrameLook(Color::Hex(0x173550), Color::Hex(0x3F739F))).Object();
  group.barSlicer = frame.Get<MUI_update_SliceCornersNoAlloc>();
  frame.Add<BoxCollider>().SetSize({1, 1, 0});
  frame.Add<MUI_TapOrDrag>();
  frame.Add<NodeGroupBar>().group = group;
  group.label = Build::Label(Area(*group.barHolder, {1, NodeGroupBar::height}), "", {Letters::label, Tone::text, true});
  // A name is shown as it was typed, even if it contains something that looks like markup.
  group.label->format.richText = false;
  group.btnSettings = BuildBarButton(group, "window/settings", "ShowMenu");
  group.btnCollapse = BuildBarButton(group, "editor/collapse", "DoCollapse");
}

}  // namespace

MaterialPtr GroupFrameLook(Color fill, Color line) {
  // Works on a copy, since setting these values on the shared row material would change every
  // frame that uses it.
  auto look = std::make_shared<engine::Material>(*Theme::FrameMaterial(FrameKind::row));
  look->name = "group";
  look->SetColor("_Fill", fill);
  look->SetColor("_Line", line);
  look->SetFloat("_LineWidth", 0.016f);
  return look;
}

MeshRenderer& BuildGroupFrame(SceneObject& parent, MaterialPtr look) {
  SceneObject& frame = parts::Child(Area(parent, Vec2(0)), "Frame", 0);
  MeshRenderer& renderer = parts::Show(frame, nullptr, std::move(look));
  frame.Add<MUI_update_SliceCornersNoAlloc>();
  return parts::Finish(renderer);
}

NodeGroup& BuildGroupTemplate(SceneObject& holder) {
  SceneObject& object = parts::Child(Area(holder, Vec2(0)), "Node group", 0);
  NodeGroup& group = object.Add<NodeGroup>();
  const MeshRenderer& frame =
      BuildGroupFrame(object, GroupFrameLook(Color::Hex(0x12283E, 0.55f), Color::Hex(0x3F739F)));
  group.slicer = frame.Object().Get<MUI_update_SliceCornersNoAlloc>();
  BuildGroupBar(group);
  group.ulc = BuildHandle(group, {-1, 1});
  group.urc = BuildHandle(group, {1, 1});
  group.brc = BuildHandle(group, {1, -1});
  group.blc = BuildHandle(group, {-1, -1});
  return group;
}

}  // namespace game
