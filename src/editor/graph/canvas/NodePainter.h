// Draws the ground of the canvas and all nodes that are in sight, in a dozen calls however many they are. It sits on
// the canvas's holder.
#pragma once

#include <array>

#include "editor/graph/canvas/NodeLook.h"
#include "graphics/Renderer.h"

namespace game {

class NodePainter : public Renderer {
  COMPONENT(NodePainter, Renderer)

 public:
  NodePainter();

  Bounds WorldBounds() const override { return {Place().Position(), Place().Position()}; }
  void AddTo(engine::DrawList& list, const engine::View& view, const Bounds& worldBounds) const override;

  bool showsAllDots = false;  // from which an edge is dragged; else only those under the pointer

 private:
  // From far to near. The edges are drawn between the ground and the plates, their caps behind the bodies.
  enum Layer { kGround, kPlates, kLetters, kBodies, kIcons, kBadges, kBadgeIcons, kLayers };
  enum class Outline { cutBox, hexagon, disc, box };
  enum class Style { body, ring, plate };

  void PaintNode(const LogicEditorNode& node, NodeLook& look, Vec2 at) const;
  void PaintBadge(Vec2 at, const NodeLook::Sign& sign) const;
  void PaintRim(const NodeLook& look, Vec2 at, bool isSelected) const;
  void PaintDots(const NodeLook& look, Vec2 at, Color color) const;
  void PaintAnswers(const LogicEditorNode& question) const;
  void PaintLetters(const std::vector<engine::GlyphQuad>& letters, Vec2 at) const;
  void PaintShape(Layer layer, Vec2 at, Vec2 size, Outline outline, Style style, Color color) const;
  void PaintSign(Layer layer, Vec2 at, float size, const NodeLook::Sign& sign) const;
  engine::Quad& AddQuad(Layer layer, Vec2 min, Vec2 max) const;

  std::array<MaterialPtr, kLayers> materials;
  NodeLook::Sign warning;

  // Of the picture that is being made.
  mutable std::array<std::vector<engine::Quad>, kLayers> quads;
  mutable Vec3 origin{0};
  mutable float scale = 1;
  mutable bool showsTitles = true;
  mutable std::array<std::vector<engine::GlyphQuad>, 2> answers;  // the letters of "Yes" and "No"
  mutable uint32_t answersVersion = 0;                            // of the font
};

}  // namespace game
