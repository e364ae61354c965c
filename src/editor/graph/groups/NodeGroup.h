// A titled rectangle on the canvas that holds nodes. It is moved with them by its bar, and resized by four handles.
// Lengths are units of the canvas.
#pragma once

#include <array>
#include <string_view>

#include "ui/common/Common.h"

namespace game {

class LogicEditorGroupNode;
class LogicEditorNode;
class MUI_update_SliceCornersNoAlloc;
class NodeGroupCorner;

class NodeGroup : public Behaviour {
  BEHAVIOUR(NodeGroup, Behaviour)

 public:
  using CornerFitFunc = float (*)(float, float);

  static constexpr float nodeMargin = 2.75f;    // four times what a member lies inside at least
  static constexpr float cornerMargin = 0.55f;  // from the middle of a handle to the sides
  static constexpr float besideFrame = 0.3f;    // from the sides to what is drawn, which touches no name beside it
  static constexpr float kLeastSize = 2.7225f;

  std::string GetSave() const;       // "x;y;width;height|name|collapsed"
  bool Load(std::string_view save);  // false, and nothing changed, when that is no record

  Vec2 GetPosition() const { return selfPosition; }  // of its middle
  void SetPosition(Vec2 pos);
  Vec2 GetSize() const { return rectSize; }
  void SetSize(Vec2 size);
  void FitSize();                                                      // around its members; hidden without any
  void FitCornerSize(CornerFitFunc fitFuncX, CornerFitFunc fitFuncY);  // to its handles, of which one has moved
  Vec2 GetChildPosition(Vec2 pos) const { return selfPosition + pos; }
  Vec2 SetChildPosition(Vec2 pos) const { return pos - selfPosition; }

  void Move(Vec2 delta);  // with its members
  void BarMoved(Vec2 drag);
  void SnapBar();
  void RoundOff();  // takes out what the many steps of a drag have added to the places in it

  void SetTitle(const std::string& text);
  void Add(LogicEditorNode& node);  // unless it is in a group
  void Remove(LogicEditorNode& node);
  void ShowMenu();
  void DoCollapse();
  void Dispose();  // back to the pool

  Ref<MUI_update_SliceCornersNoAlloc> slicer, barSlicer;  // the frames of the rectangle and of the bar
  Ref<Text3D> label;
  Ref<SceneObject> barHolder, btnSettings, btnCollapse;
  Ref<NodeGroupCorner> ulc, urc, brc, blc;

  bool alive = false;
  bool collapsed = false;
  Ref<LogicEditorGroupNode> editorNode;  // while it is collapsed
  std::vector<Ref<LogicEditorNode>> nodes;
  std::string groupName;

 private:
  void FitToBounds(Vec2 min, Vec2 max);
  void AdjustCorners(Vec2 half);
  void EndOtherModes();
  void UpdateText();

  Vec2 rectSize{kLeastSize};
  Vec2 selfPosition{0};
};

}  // namespace game
