/*
 * Works out how a node is drawn and keeps the result until something changes. `Update` acts after
 * `MarkStale` and fixes the colours and icons; by setting `fontVersion` to 0 it also makes
 * `UpdateLetters` place the titles anew. That method does the same when the font's version
 * changes, as letters placed earlier no longer fit. `Update` has to run first for new titles to
 * appear in the same picture.
 */
#include "editor/graph/canvas/NodeLook.h"

#include "base/Numbers.h"
#include "graphics/Atlas.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/actions/story/A_EndChapter.h"
#include "logic/runtime/LogicIcons.h"
#include "ui/common/IconAtlas.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(NodeLook) {}

namespace {

constexpr float kTitleEm = 0.195f, kTitlePitch = 0.232f, kWidestTitle = 1.9f;
// The middle of the first line, under the body, whose lower edge is at -0.37.
constexpr float kFirstTitleY = -0.555f;

// Green for what adds or helps, red for what removes or harms. An icon that is not a
// `LogicIcons::Action` matches neither list and gets the accent.
Color MeaningOf(AnyEnum smallIcon) {
  using enum LogicIcons::Action;
  const Theme::Colours& colours = Theme::Get().colours;
  const auto isOneOf = [action = smallIcon.As<LogicIcons::Action>()](std::initializer_list<LogicIcons::Action> list) {
    return action && std::ranges::count(list, *action) > 0;
  };
  if (isOneOf({Add, Plus, Enable, Complete, Friend})) return colours.success;
  return isOneOf({Remove, Minus, Disable, Clear, Explode, Enemy}) ? colours.danger : colours.accent;
}

// The first match wins, so a selection hides the colour of the node's kind.
Color LineOf(const LogicEditorNode& node, LogicEditorNode::Type kind) {
  const Theme::Colours& colours = Theme::Get().colours;
  if (node.selection == LogicEditorNode::SelectType::Group) return colours.accent;
  if (node.selection == LogicEditorNode::SelectType::Review) return colours.hot;
  if (kind == LogicEditorNode::Type::Condition) return colours.information;
  if (node.GetAction<A_BeginChapter>() || node.GetAction<A_EndChapter>()) return Color::Hex(0x45944F);
  return Color::Hex(0x4A739C);
}

}  // namespace

// Finds two opposite corners of the icon by the least and greatest x + y, whatever the order of
// its vertices: corners (0,0), (1,0), (0,1), (1,1) give 0, 1, 1, 2, so the first and last are
// taken. `uv` needs an entry for each position. Without a mesh both corners stay equal, and
// `IsShown` is false.
NodeLook::Sign NodeLook::SignOf(const MeshPtr& icon, Color color) {
  if (!icon || icon->uv.empty()) return {};
  const auto [lowest, highest] = std::ranges::minmax_element(icon->positions, {}, [](Vec3 p) { return p.x + p.y; });
  return {icon->uv[size_t(lowest - icon->positions.begin())], icon->uv[size_t(highest - icon->positions.begin())],
          color};
}

void NodeLook::Update(const LogicEditorNode& node) {
  if (!std::exchange(isStale, false)) return;
  const Theme::Colours& colours = Theme::Get().colours;
  const bool isGroup = kind == LogicEditorNode::Type::Group;
  line = LineOf(node, kind);
  const Color tint = kind != LogicEditorNode::Type::Action             ? colours.information
                     : node.icon == AnyEnum(LogicIcons::Operand::Gold) ? colours.accent
                                                                       : Color::Hex(0xCBDDEE);
  const engine::Atlas* const icons = engine::Atlas::Find("icons");
  // A group has an icon of its own; without the atlas it falls back to the node's icon, like the
  // other kinds.
  icon = SignOf(isGroup && icons ? icons->GetMesh("editor/group") : IconAtlas::GetMesh(node.icon), tint);
  smallIcon = SignOf(IconAtlas::GetMesh(node.smallIcon), MeaningOf(node.smallIcon));
  isQuestion = node.GetAction<A_Dialoque_Question>() != nullptr;
  fontVersion = 0;
}

void NodeLook::UpdateLetters(const LogicEditorNode& node) {
  // Stores the current version and compares the previous one with it, so the letters are placed
  // once for each change.
  if (std::exchange(fontVersion, engine::Font::Version()) == engine::Font::Version()) return;
  const Theme::Colours& colours = Theme::Get().colours;
  letters.clear();
  titlesSize = Vec2(0);
  // An empty title takes up no line; those after it move up.
  for (const std::string* const title : {&node.kindTitle, &node.upperTitle, &node.lowerTitle}) {
    if (title->empty()) continue;
    const bool isKind = title == &node.kindTitle;
    const Color color = isKind ? colours.text : engine::ParseInt(*title) ? colours.accent : colours.secondText;
    // `titlesSize.y` is the height used so far and thus the offset of the next line: three titles
    // stand at -0.555, -0.787 and -1.019.
    const float width = Write(*title, {0, kFirstTitleY - titlesSize.y}, color, isKind, letters);
    titlesSize = {std::max(titlesSize.x, width), titlesSize.y + kTitlePitch};
  }
  // Half a pitch is added back because the first line is placed by its middle: three titles are
  // 0.696 high, so the middle is -0.555 + (0.232 - 0.696) / 2 = -0.787, that of the second line.
  titlesMiddle = {0, kFirstTitleY + (kTitlePitch - titlesSize.y) / 2};
}

float NodeLook::Write(std::string_view text, Vec2 middle, Color color, bool isBold,
                      std::vector<engine::GlyphQuad>& letters) {
  std::string oneLine(text);
  // A title has one line here; a break in it would run into the title below.
  std::ranges::replace(oneLine, '\n', ' ');
  engine::TextFormat format =
      Theme::Text(kTitleEm, color, isBold ? engine::FontStyle::bold : engine::FontStyle::normal);
  format.anchor = engine::TextAnchor::middleCenter;
  format.richText = false;
  const float width = engine::TextLayout::Size(oneLine, format).x;
  // Shrinks the letters in proportion: a text 2.5 wide is scaled by 1.9 / 2.5 = 0.76. The width
  // returned is capped to match.
  if (width > kWidestTitle) format.characterSize *= kWidestTitle / width;

  // Static to keep its memory from call to call, so `Write` must not run on two threads at once.
  static std::vector<engine::GlyphQuad> placed;
  engine::TextLayout::Place(oneLine, format, placed);
  for (engine::GlyphQuad letter : placed) {
    letter.min += middle;
    letter.max += middle;
    letters.push_back(letter);
  }
  return std::min(width, kWidestTitle);
}

}  // namespace game
