/*
 * Splits its text into lines and shortens those wider than W, at the start and whenever the text
 * changes. The result replaces the text, so more room later brings nothing back.
 */
#include "ui/text/MUI_cut_TextArea.h"

#include "base/Text.h"
#include "graphics/Text3D.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {
namespace {

// Of what is seen: tags take no room.
float WidthOf(std::string_view line, const Text3D& text) {
  return engine::TextLayout::Size(line, text.format).x * text.Place().Scale().x;
}

}  // namespace

BEHAVIOUR_TABLE(MUI_cut_TextArea) {
  table.Fields<&MUI_cut_TextArea::W, &MUI_cut_TextArea::cutSuffix>();
  table.Operation<&MUI_cut_TextArea::Calculate>("Calculate");
  table.Operation<&MUI_cut_TextArea::Calculate>(UiMessage::kTextChanged);
}

void MUI_cut_TextArea::Calculate() {
  Text3D* const text = Object().Get<Text3D>();
  if (!text) return;
  // Pairs go first; otherwise \r\n would become two line breaks.
  std::string whole = engine::ReplaceAll(text->text, "\r\n", "\n");
  std::ranges::replace(whole, '\r', '\n');
  const float room = W * MUI_ClippedScroll::Scale(Object(), false).x;
  const float suffix = WidthOf(cutSuffix, *text);
  std::vector<std::string> lines;
  for (const std::string_view line : engine::Split(whole, '\n')) {
    const bool fits = WidthOf(line, *text) <= room;
    // The suffix needs its share: with room for 0.9 and dots 0.1 wide, a line of 0.95 is cut to at
    // most 0.8.
    lines.push_back(fits ? std::string(line) : Cut(std::string(line), *text, room - suffix) + cutSuffix);
  }
  text->text = engine::Join(lines, "\n");
}

std::string MUI_cut_TextArea::Cut(std::string line, const Text3D& text, float width) {
  // Each round drops closing tags whole, then one letter with all its bytes: "ab<b>cd</b>" becomes
  // "ab<b>c". The line was too wide, so one letter goes before the first measuring.
  do {
    while (text.format.richText && line.ends_with('>') && line.rfind('<') != line.npos) line.resize(line.rfind('<'));
    while (!line.empty() && (line.back() & 0xC0) == 0x80) line.pop_back();  // the rest of a letter of several bytes
    if (!line.empty()) line.pop_back();
  } while (!line.empty() && WidthOf(line, text) > width);
  return line;
}

}  // namespace game
