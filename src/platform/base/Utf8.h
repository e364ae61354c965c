// Texts are UTF-8, but lengths, cuts and cursors count characters: these step through them one by one.
#pragma once

#include <string>
#include <string_view>

namespace engine {

inline constexpr char32_t kNoCharacter = 0xFFFD;  // what a damaged sequence of bytes reads as

// Takes the first character off a text that is not empty. Damaged bytes are taken one at a time.
char32_t TakeCharacter(std::string_view& text);
void AppendCharacter(std::string& text, char32_t character);
size_t CountCharacters(std::string_view text);

}  // namespace engine
