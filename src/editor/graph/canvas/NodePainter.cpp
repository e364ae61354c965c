/*
 * Turns the nodes in sight into quads in world units, sorted into layers, and puts them on the
 * draw list with one item for each layer that is not empty. AddTo first sets the origin, the scale
 * and whether titles are shown, and clears the quads; the Paint methods then work in canvas units
 * and end in AddQuad, which converts by those fields. As this state is kept in mutable members,
 * one AddTo call has to end before another begins.
 */
#include "editor/graph/canvas/NodePainter.h"

#include "core/services/Trl.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "flight/pad/ControllerInput.h"
#include "graphics/Atlas.h"
#include "graphics/DrawList.h"
#include "graphics/Text3D.h"
#include "input/Input.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "ui/common/MUI_Input.h"
#include "ui/services/Theme.h"

namespace game {

COMPONENT_TABLE(NodePainter) {}

namespace {

constexpr float kSmallestReadable = 0.62f;  // the scale of the canvas below which titles are left out
constexpr Vec2 kBadgePlace{0.3f, -0.16f};
constexpr float kBadgeSize = 0.3f;
const Color kCanvasGround = Color::Hex(0x080E16);

// The node under the mouse or under a dragged edge shows its rim.
std::optional<Vec2> HoveredPlace() {
  // A finger, a pressed button or a joystick in use rules out hovering, unless an edge hangs on
  // the drag node. The result is in canvas units, like the nodes' local positions.
  const bool isMouseAlone =
      engine::Input::Touches().empty() && !engine::Input::IsMouseDown() && !ControllerInput::HaveUIInputFromJoystick();
  const bool isConnecting = !LogicNodeDrawer::instance->EdgesOf(*LogicNodeDrawer::DragMoveAreaNode).empty();
  if (!isMouseAlone && !isConnecting) return std::nullopt;
  return Vec2(LogicEditorManager::CalculatePosition(engine::Input::MousePosition()));
}

bool IsInside(Vec2 offset, Vec2 half) {
  return std::abs(offset.x) < half.x && std::abs(offset.y) < half.y;
}

}  // namespace

NodePainter::NodePainter() {
  margin = INFINITY;
  const auto shapes = std::make_shared<engine::Material>("graph_node", "nodes");
  // In the order of Layer. Plates, bodies and badges share one material, so the colour set on
  // kBodies below reaches all three.
  materials = {std::make_shared<engine::Material>("graph_grid", "grid"),
               shapes,
               Text3D::DefaultMaterial(),
               shapes,
               Theme::IconMaterial(),
               shapes,
               Theme::IconMaterial()};
  for (const Layer layer : {kGround, kBodies}) materials[layer]->SetColor("_Ground", kCanvasGround);
  if (const engine::Atlas* const icons = engine::Atlas::Find("icons"))
    warning = NodeLook::SignOf(icons->GetMesh("window/warning"), Theme::Get().colours.hot);
}

void NodePainter::AddTo(engine::DrawList& list, const engine::View& view, const Bounds& worldBounds) const {
  if (!LogicNodeDrawer::instance) return;
  origin = Place().Position();
  scale = Place().Scale().x;
  showsTitles = scale >= kSmallestReadable;
  for (auto& layer : quads) layer.clear();

  // The part of the canvas in view, in canvas units. With a projection[0][0] of 0.1 the view
  // reaches 10 world units to either side, which at a scale of 0.5 are 20 units of the canvas.
  const Vec2 middle = Vec2(view.eye - origin) / scale;
  const Vec2 half = 1.0f / Vec2(view.projection[0][0], view.projection[1][1]) / scale;
  engine::Quad& ground = AddQuad(kGround, middle - half, middle + half);
  // The ground has its canvas coordinates as texture coordinates, so what the material draws by
  // them moves and zooms with the nodes.
  ground.uvMin = middle - half;
  ground.uvMax = middle + half;

  const std::optional<Vec2> pointer = HoveredPlace();
  const bool isEditing = !LevelEditorInspector::Current().empty();
  for (const Ref<LogicEditorNode>& node : LogicNodeDrawer::instance->GetNodes()) {
    const Vec2 at(node->Place().LocalPosition());
    // COLLIDER_SIZE widens the view, so that a node whose middle is just outside it is still
    // painted.
    if (!node->IsVisible || !IsInside(at - middle, half + LogicEditorNode::COLLIDER_SIZE)) continue;
    NodeLook& look = *node->Object().Get<NodeLook>();
    PaintNode(*node, look, at);
    const bool isSelected = isEditing && node == LogicEditorManager::CurrentNode;
    if (isSelected || (pointer && IsInside(*pointer - at, NodeLook::kRim / 2.0f))) {
      PaintRim(look, at, isSelected);
    } else if (showsAllDots) {
      PaintDots(look, at, Theme::Get().colours.accent);
    }
  }

  constexpr std::array<float, kLayers> kDepths = {0.5f, 0.045f, 0.04f, 0, -0.002f, -0.004f, -0.006f};
  engine::DrawItem item = MakeItem(worldBounds);
  item.matrix = engine::Mat4(1);
  for (size_t layer = 0; layer < kLayers; ++layer) {
    if (quads[layer].empty()) continue;
    item.material = materials[layer].get();
    // The corners of all layers share origin.z; the centre of the item alone tells the layers
    // apart in depth, so kDepths has to follow the order of Layer.
    item.center.z = origin.z + kDepths[layer];
    std::ranges::copy(quads[layer], list.AddQuads(item, quads[layer].size()).begin());
  }
}

void NodePainter::PaintNode(const LogicEditorNode& node, NodeLook& look, Vec2 at) const {
  look.Update(node);
  const bool isCondition = look.kind == LogicEditorNode::Type::Condition;
  const Outline outline = isCondition ? Outline::hexagon : Outline::cutBox;
  // Two more bodies, shifted by 0.14 and 0.07 along both axes, go into the layer before the node's
  // own.
  if (look.kind == LogicEditorNode::Type::Group)  // a pile
    for (const float step : {0.14f, 0.07f})
      PaintShape(kBodies, at + step, NodeLook::kBody, outline, Style::body, look.line);
  PaintShape(kBodies, at, NodeLook::kBody + Vec2(isCondition ? 0.14f : 0, 0), outline, Style::body, look.line);
  PaintSign(kIcons, at - Vec2(look.smallIcon.IsShown() ? 0.1f : 0, 0), 0.42f, look.icon);
  // Painted before the return below, so a warning shows even at a scale that leaves out the
  // titles.
  if (look.hasWarning) PaintBadge(at + NodeLook::kBody / 2.0f - 0.03f, warning);
  if (!showsTitles) return;
  if (look.smallIcon.IsShown()) PaintBadge(at + kBadgePlace, look.smallIcon);
  look.UpdateLetters(node);
  PaintShape(kPlates, at + look.titlesMiddle, look.titlesSize + Vec2(0.06f, 0), Outline::box, Style::plate,
             kCanvasGround.WithAlpha(0.8f));
  PaintLetters(look.letters, at);
  if (look.isQuestion) PaintAnswers(node);
}

void NodePainter::PaintBadge(Vec2 at, const NodeLook::Sign& sign) const {
  PaintShape(kBadges, at, Vec2(kBadgeSize), Outline::disc, Style::plate, kCanvasGround);
  PaintSign(kBadgeIcons, at, kBadgeSize * 0.76f, sign);
}

// The frame of the selected node, and the dots from which an edge is dragged.
void NodePainter::PaintRim(const NodeLook& look, Vec2 at, bool isSelected) const {
  const Theme::Colours& colours = Theme::Get().colours;
  const bool isCondition = look.kind == LogicEditorNode::Type::Condition;
  const Color color = isSelected ? colours.accent : colours.brightLine;
  const Vec2 size = NodeLook::kBody + Vec2(isCondition ? 0.32f : 0.15f, 0.15f);
  PaintShape(kBodies, at, size, isCondition ? Outline::hexagon : Outline::cutBox, Style::ring, color);
  PaintDots(look, at, color);
}

// Clear of the body, which a finger would move instead.
void NodePainter::PaintDots(const NodeLook& look, Vec2 at, Color color) const {
  if (look.isQuestion || look.kind == LogicEditorNode::Type::Group) return;
  // Halfway between the edge of the body and that of the rim: widths of 1 and 1.4 would give 0.6,
  // between 0.5 and 0.7.
  const float away = (NodeLook::kBody.x + NodeLook::kRim.x) / 4;
  for (const float side : {-away, away})
    PaintShape(kBadges, at + Vec2(side, 0), Vec2(0.2f), Outline::disc, Style::plate, color);
}

void NodePainter::PaintAnswers(const LogicEditorNode& question) const {
  // The two words are laid out anew when the font's version has changed; otherwise the letters of
  // an earlier picture serve again.
  if (std::exchange(answersVersion, engine::Font::Version()) != engine::Font::Version()) {
    answers = {};
    NodeLook::Write(Trl::Get("tUI_Yes"), Vec2(0), Theme::Get().colours.success, true, answers[0]);
    NodeLook::Write(Trl::Get("tUI_No"), Vec2(0), Theme::Get().colours.danger, true, answers[1]);
  }
  const auto action = question.GetAction<A_Dialoque_Question>();
  for (const EdgePtr& edge : LogicNodeDrawer::instance->EdgesOf(question)) {
    const int answer = A_Dialoque_Question::AnswerFor(edge->to->id);
    // Incoming edges and those to neither answer get no word. If both answers named the same node,
    // the word would be "Yes".
    if (!action || edge->from != &question || (answer != action->activateNodeYes && answer != action->activateNodeNo))
      continue;
    const Vec2 way(edge->shownTo->Place().LocalPosition() - question.Place().LocalPosition());
    // The word is shifted in y from a rather flat line and in x from a steep one. A way of (3, 4)
    // counts as flat, as 3 > 2, and gets (0, 0.26); (1, 4) gets (0.38, 0).
    const Vec2 beside = std::abs(way.x) > std::abs(way.y) / 2 ? Vec2(0, 0.26f) : Vec2(0.38f, 0);
    PaintLetters(answers[answer == action->activateNodeYes ? 0 : 1], edge->middle + beside);
  }
}

void NodePainter::PaintLetters(const std::vector<engine::GlyphQuad>& letters, Vec2 at) const {
  for (const engine::GlyphQuad& letter : letters) {
    engine::Quad& quad = AddQuad(kLetters, at + letter.min, at + letter.max);
    quad.color = letter.color;
    quad.values = {float(letter.page), letter.outline, 0, 0};
    quad.uvMin = letter.uvMin;
    quad.uvMax = letter.uvMax;
  }
}

void NodePainter::PaintShape(Layer layer, Vec2 at, Vec2 size, Outline outline, Style style, Color color) const {
  // The border keeps its width in the world: at a scale of 0.5 it takes 0.04 units of the canvas,
  // which are 0.02 again once scaled. Texture coordinates run from -reach to reach, so they are 0
  // in the middle, while the values carry the half size without the border.
  const Vec2 half = size / 2.0f, reach = half + 0.02f / scale;  // with room for the smooth border
  engine::Quad& quad = AddQuad(layer, at - reach, at + reach);
  quad.color = color;
  quad.values = {half, float(outline), float(style)};
  quad.uvMin = -reach;
  quad.uvMax = reach;
}

void NodePainter::PaintSign(Layer layer, Vec2 at, float size, const NodeLook::Sign& sign) const {
  if (!sign.IsShown()) return;
  engine::Quad& quad = AddQuad(layer, at - size / 2, at + size / 2);
  quad.color = sign.color;
  quad.uvMin = sign.uvMin;
  quad.uvMax = sign.uvMax;
}

// Puts a quad given in canvas units into the layer. The reference holds until the next quad of
// that layer, since the vector may move its elements as it grows; callers fill it in at once.
engine::Quad& NodePainter::AddQuad(Layer layer, Vec2 min, Vec2 max) const {
  const Vec2 low = Vec2(origin) + min * scale, high = Vec2(origin) + max * scale;
  engine::Quad& quad = quads[layer].emplace_back();
  quad.corners = {Vec3(low, origin.z), Vec3(low.x, high.y, origin.z), Vec3(high, origin.z),
                  Vec3(high.x, low.y, origin.z)};
  return quad;
}

}  // namespace game
