// What NodePainter keeps of a node from picture to picture: its colours, its icons, and the letters of its titles.
// Lengths are units of the canvas, from the node's middle.
#pragma once

#include "editor/graph/model/LogicEditorNode.h"
#include "graphics/letters/TextLayout.h"

namespace game {

class NodeLook : public Behaviour {
  BEHAVIOUR(NodeLook, Behaviour)

 public:
  static constexpr Vec2 kBody{1.0f, 0.74f};  // is tapped, and moves the node
  static constexpr Vec2 kRim{1.84f, 1.3f};   // around it: begins an edge

  struct Sign {
    Vec2 uvMin{0}, uvMax{0};  // in the texture of icons
    Color color;
    bool IsShown() const { return uvMin != uvMax; }
  };
  static Sign SignOf(const MeshPtr& icon, Color color);
  // Appends one line of text around its middle, made smaller where it is too wide. Gives its width.
  static float Write(std::string_view text, Vec2 middle, Color color, bool isBold,
                     std::vector<engine::GlyphQuad>& letters);

  void MarkStale() { isStale = true; }
  void Update(const LogicEditorNode& node);  // does nothing while all is as it was
  void UpdateLetters(const LogicEditorNode& node);

  LogicEditorNode::Type kind = LogicEditorNode::Type::Action;
  Color line;
  Sign icon, smallIcon;
  std::vector<engine::GlyphQuad> letters;
  Vec2 titlesMiddle{0}, titlesSize{0};
  bool isQuestion = false;

  bool hasWarning = false;
  int checkedVersion = -1;  // of the graph, for NodeWarnings

 private:
  bool isStale = true;
  uint32_t fontVersion = 0;  // that the letters were placed for; 0 while they are those of earlier titles
};

}  // namespace game
