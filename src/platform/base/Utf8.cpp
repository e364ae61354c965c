/*
 * Decodes and encodes UTF-8 one character at a time. TakeCharacter handles ASCII itself and passes
 * longer sequences on; both shorten the caller's view, so loops over a text end when it is empty.
 */
#include "base/Utf8.h"

namespace engine {
namespace {

char32_t TakeLongCharacter(std::string_view& text) {
  const auto lead = static_cast<unsigned char>(text[0]);
  const int length = lead >= 0xF0 ? 4 : lead >= 0xE0 ? 3 : 2;
  // A character written with more bytes than it needs counts as damaged: E0 80 80 is below 0x800.
  const char32_t smallest = length == 4 ? 0x10000 : length == 3 ? 0x800 : 0x80;
  // Keeps the lead byte's payload bits: C3 A9 gives 3, then 3 << 6 | 0x29 = 0xE9.
  char32_t character = lead & (0xFF >> (length + 1));
  bool sound = lead >= 0xC2 && lead <= 0xF4 && text.size() >= static_cast<size_t>(length);
  for (int i = 1; sound && i < length; ++i) {
    sound = (text[i] & 0xC0) == 0x80;
    character = character << 6 | (text[i] & 0x3F);
  }
  sound = sound && character >= smallest && character <= 0x10FFFF && (character < 0xD800 || character > 0xDFFF);
  // After damage only one byte goes, so a sound character right behind it is still read.
  text.remove_prefix(sound ? length : 1);
  return sound ? character : kNoCharacter;
}

}  // namespace

char32_t TakeCharacter(std::string_view& text) {
  const auto first = static_cast<unsigned char>(text[0]);
  if (first >= 0x80) return TakeLongCharacter(text);
  text.remove_prefix(1);
  return first;
}

void AppendCharacter(std::string& text, char32_t character) {
  // Writes six bits as a following byte: 0x20AC becomes E2, then 82 and AC.
  const auto tail = [&](int shift) { text += static_cast<char>(0x80 | (character >> shift & 0x3F)); };
  if (character < 0x80) {
    text += static_cast<char>(character);
  } else if (character < 0x800) {
    text += static_cast<char>(0xC0 | character >> 6);
    tail(0);
  } else if (character < 0x10000) {
    text += static_cast<char>(0xE0 | character >> 12);
    tail(6), tail(0);
  } else {
    text += static_cast<char>(0xF0 | character >> 18);
    tail(12), tail(6), tail(0);
  }
}

size_t CountCharacters(std::string_view text) {
  size_t count = 0;
  for (; !text.empty(); ++count) TakeCharacter(text);
  return count;
}

}  // namespace engine
