/*
 * Wraps a text to a width in the world by adding up the widths of its characters. FitToWidth
 * splits the text at its line breaks, and wrapLine hands each line to a LineWrapper, which gathers
 * letters into a word and then sets the word on the present line or a new one. Lines without
 * blanks may also be broken inside a word; only the other lines can be justified.
 */
#include "ui/text/TextSize.h"

#include "base/Text.h"
#include "core/services/MUI_data.h"
#include "graphics/Text3D.h"
#include "ui/layout/KeepOnScreen.h"
#include "ui/text/MUI_setup_LineBreak.h"

namespace game {
namespace {

using engine::TakeCharacter;

bool IsOneOf(char32_t c, std::u32string_view characters) {
  return characters.find(c) != characters.npos;
}

bool IsLatin(char32_t c) {
  return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

// Signs that no line begins with, and signs that no line ends with.
bool StaysBehind(char32_t c) {
  return IsOneOf(c, U"、。，．！？：；」』）》〉】］｝”’…ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ");
}
bool StaysBefore(char32_t c) {
  return IsOneOf(c, U"「『（《〈【［｛“‘");
}

// French sets a blank before "?", "!" and ":". The line must not break there.
bool BeginsWithLoneSign(std::string_view text) {
  // Reads up to the next blank and skips tags. In "Quoi ? Non" the rest after the first blank
  // starts with a lone "?", so that blank stays inside the word and "Quoi ?" moves as one.
  bool isSign = false;
  while (!text.empty() && text[0] != ' ') {
    if (text[0] == '<' && text.find('>') != text.npos) {
      text.remove_prefix(text.find('>') + 1);
      continue;
    }
    if (!IsOneOf(TakeCharacter(text), U"?!:;%».,")) return false;
    isSign = true;
  }
  return isSign;
}

// Chinese, Japanese and Korean lines may break between any two of their letters, and before a Latin name; a line that
// is mostly English is wrapped at its blanks all the same.
bool HasNoBlanks(std::string_view line) {
  if (!MUI_data::lineBreakCH) return false;
  size_t latin = 0, all = 0;
  while (!line.empty()) {
    if (const size_t tag = line[0] == '<' ? engine::TextLayout::TagLength(line) : 0) {  // its letters are not read
      line.remove_prefix(tag);
      continue;
    }
    const char32_t c = TakeCharacter(line);
    latin += IsLatin(c);
    ++all;
  }
  // Blanks and digits count among all, and the half is rounded down: of 5 characters 2 may be
  // Latin, but not 3.
  return latin <= all / 2;
}

// Gathers a line's letters into words, each with the blank before it, and places every word once it is complete.
class LineWrapper {
 public:
  LineWrapper(const TextSize& measure, float width, bool breaksInWords, bool justify)
      : measure_(measure), width_(width), breaksInWords_(breaksInWords), justify_(justify) {}

  std::string Wrap(std::string_view rest, bool richText) {
    char32_t previous = 0;
    while (!rest.empty()) {
      if (richText && rest[0] == '<') {
        // A tag joins the word without adding to its width. If no '>' follows, the whole rest is
        // taken as the tag.
        const size_t length = std::min(rest.find('>'), rest.size() - 1) + 1;
        word_.append(rest.substr(0, length));
        rest.remove_prefix(length);
        previous = '>';
        continue;
      }
      const char32_t c = TakeCharacter(rest);
      // A blank that ends the line closes the word and is dropped.
      if (c == ' ' && (rest.empty() || (previous != U'«' && !BeginsWithLoneSign(rest)))) {
        PlaceWord(false);
        if (!rest.empty()) StartWord();
      } else {
        AddLetter(c, previous);
      }
      previous = c;
    }
    PlaceWord(true);
    return std::move(result_);
  }

 private:
  // The part of the word that stays on the old line if it is broken here.
  struct Cut {
    size_t bytes = 0;
    float width = 0;
  };

  void StartWord() {
    word_.assign(1, ' ');
    wordWidth_ = measure_.CharacterWidth(' ');
  }

  void AddLetter(char32_t c, char32_t previous) {
    const float width = measure_.CharacterWidth(c);
    if (breaksInWords_ && TextSize::IsCHchar(previous) && (TextSize::IsCHchar(c) || IsLatin(c))) {
      // A word that overruns the line before it has a cut moves down whole, its blank becoming the
      // break.
      if (!lastCut_ && word_.starts_with(' ') && lineWidth_ + wordWidth_ >= width_) EndLine();
      const bool mayBreak = TextSize::MayBreakBetween(previous, c);
      const Cut here{word_.size(), wordWidth_};
      // While the letter fits, the place before it is remembered. Otherwise the word is broken
      // right here if allowed, or at the remembered place. With width 10 and letters 3 wide, the
      // fourth would reach 12, so the line ends after three; if the fourth is a stop such as "。",
      // it ends after two and the third letter goes down with the stop.
      if (lineWidth_ + wordWidth_ + width < width_) {
        if (mayBreak) lastCut_ = here;
      } else if (mayBreak && (!lastCut_ || lineWidth_ + wordWidth_ < width_)) {
        BreakWord(here);
      } else if (lastCut_) {
        BreakWord(*lastCut_);
      }
    }
    engine::AppendCharacter(word_, c);
    wordWidth_ += width;
  }

  // Writes past words_ straight into the result, which keeps the order only because wrapLine never
  // asks for breaks in words and justifying together.
  void BreakWord(Cut cut) {
    result_ += word_.substr(0, cut.bytes) + '\n';
    word_.erase(0, cut.bytes);
    wordWidth_ -= cut.width;
    lineWidth_ = 0;
    lastCut_.reset();
  }

  void PlaceWord(bool isLast) {
    // A word with neither a cut nor a blank before it stays where it is, even if it is too wide.
    if (lineWidth_ + wordWidth_ >= width_) {
      if (lastCut_) {
        BreakWord(*lastCut_);
      } else if (word_.starts_with(' ')) {
        EndLine();
      }
    }
    lineWidth_ += wordWidth_;
    if (justify_) {
      // Words are held back because extra blanks can be shared out only once the line is complete;
      // the last line is joined as it is.
      words_.push_back(std::move(word_));
      if (isLast) result_ += engine::Join(words_, "");
    } else {
      result_ += word_;
    }
    word_.clear();
    wordWidth_ = 0;
    lastCut_.reset();
  }

  // The line's break takes the place of the blank before the word.
  void EndLine() {
    if (justify_) result_ += measure_.JustifyLine(std::exchange(words_, {}), lineWidth_, width_);
    // The break thus becomes part of the next line's first word, and words can be joined without a
    // separator.
    word_[0] = '\n';
    lineWidth_ = 0;
  }

  const TextSize& measure_;
  const float width_;
  const bool breaksInWords_, justify_;
  std::string result_, word_;
  float lineWidth_ = 0, wordWidth_ = 0;
  std::optional<Cut> lastCut_;      // where the word can be broken
  std::vector<std::string> words_;  // of a line that will be justified
};

}  // namespace

bool TextSize::MayBreakBetween(char32_t before, char32_t after) {
  return IsCHchar(before) && (IsCHchar(after) || IsLatin(after)) && !StaysBehind(after) && !StaysBefore(before);
}

TextSize::TextSize(Text3D& textMesh) : textMesh(textMesh) {}

float TextSize::CharacterWidth(char32_t c) const {
  return engine::TextLayout::CharacterWidth(c, textMesh->format) * textMesh->Place().Scale().x;
}

float TextSize::GetTextWidth(std::string_view s) const {
  float sum = 0;
  while (!s.empty()) sum += CharacterWidth(TakeCharacter(s));
  return sum;
}

float TextSize::width() const {
  return GetTextWidth(textMesh->text);
}

std::string TextSize::RemoveLineBreaks(std::string_view a, int leaveFirstNbreaks) {
  std::string text(a);
  // Breaks to be kept are counted from the front: with 1, "a\nb\nc" becomes "a\nb c".
  for (char& c : text)
    if (c == '\n' && leaveFirstNbreaks-- <= 0) c = ' ';
  return text;
}

std::string TextSize::RemoveSingleLineBreaks(std::string_view a, int leaveFirstNbreaks) {
  std::string text(a);
  for (size_t i = 1; i + 1 < a.size(); ++i) {
    // Neighbours are read from the unchanged text, so a replaced break cannot alter the test of
    // the next one.
    const bool isSingle = a[i] == '\n' && a[i - 1] != '\n' && a[i + 1] != '\n';
    if (isSingle && leaveFirstNbreaks-- <= 0) text[i] = ' ';
  }
  return text;
}

void TextSize::FitToWidth(float wantedWidth, bool removeLineBreaks, bool removeSingleLineBreaks, int leaveFirstNbreaks,
                          bool justifyLines) {
  // The whole text counts as one line here, so a text of several short lines may still go on to be
  // wrapped.
  if (!textMesh || width() <= wantedWidth) return;
  std::string text = textMesh->text;
  if (!MUI_data::dontRemoveLineBreaks) {
    if (removeSingleLineBreaks) {
      text = RemoveSingleLineBreaks(text, leaveFirstNbreaks);
    } else if (removeLineBreaks) {
      text = RemoveLineBreaks(text, leaveFirstNbreaks);
    }
  }
  std::vector<std::string> lines;
  for (const std::string_view line : engine::Split(text, '\n'))
    lines.push_back(wrapLine(line, wantedWidth, justifyLines));
  textMesh->text = engine::Join(lines, "\n");
}

std::string TextSize::wrapLine(std::string_view s, float w, bool justifyLine) const {
  // A width of 0 means that the line is not wrapped.
  if (w == 0 || s.empty()) return std::string(s);
  const bool breaksInWords = HasNoBlanks(s);
  LineWrapper wrapper(*this, w - 0.2f * KeepOnScreen::UnitAt(textMesh->Object()), breaksInWords,
                      justifyLine && !breaksInWords);
  return wrapper.Wrap(s, textMesh->format.richText);
}

std::string TextSize::JustifyLine(std::vector<std::string> words, float wordsWidth, float w) const {
  const float space = CharacterWidth(' ');
  if (!words.empty() && space > 0 && w - wordsWidth >= space) {
    // The free width is filled with whole blanks, rounded to the nearest count, an exact half
    // going down. With 3 to fill, blanks 1 wide and three words, the first gap gets two blanks and
    // the second one.
    const float wanted = (w - wordsWidth) / space;
    const int count = int(wanted) + (wanted - std::floor(wanted) > 0.5f ? 1 : 0);
    // The last word gets no blanks behind it, unless it is the only one.
    const size_t gaps = std::max<size_t>(words.size() - 1, 1);
    for (int i = 0; i < count; ++i) words[size_t(i) % gaps] += ' ';
  }
  return engine::Join(words, "");
}

}  // namespace game
