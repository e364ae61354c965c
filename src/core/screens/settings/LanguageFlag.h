// The flags beside names of languages.
#pragma once

#include <memory>
#include <string>

namespace engine {
class Material;
}

namespace game {

// "LanguageFlags/UI_languages_flags_" and the language's code as a material; none when there is no such flag.
std::shared_ptr<engine::Material> FindLanguageFlag(const std::string& code);

}  // namespace game
