/*
 * Holds the table that pairs materials and fonts with their clipped versions, lists its names as
 * text, and registers a template that adds the component with both lists empty.
 */
#include "ui/scrolling/MUI_ClippedScroll_Materials.h"

#include <fmt/ranges.h>

#include "graphics/Material.h"
#include "graphics/letters/Font.h"
#include "scene/Templates.h"

namespace game {

BEHAVIOUR_TABLE(MUI_ClippedScroll_Materials) {
  table.Fields<&MUI_ClippedScroll_Materials::materials, &MUI_ClippedScroll_Materials::fonts>();
}

// Every pair needs a materialOrg, whose name is read here. An empty table gives an empty string.
std::string MUI_ClippedScroll_Materials::ListMaterials() const {
  std::vector<std::string> names;
  for (const ClippedMaterialPair& pair : materials) names.push_back(pair.materialOrg->name);
  return fmt::format("{}", fmt::join(names, ", "));
}

std::string MUI_ClippedScroll_Materials::ListFonts() const {
  std::vector<std::string> names;
  for (const ClippedFontMaterialPair& pair : fonts) names.push_back(pair.font->Name());
  return fmt::format("{}", fmt::join(names, ", "));
}

// The shaders of the interface all clip by themselves, so the table needs no pairs for them.
static const bool registered = [] {
  // Runs as the initializer of registered, whose value merely gives the lambda something to
  // return.
  engine::Templates::Register("UI/ClippedMaterials", [](SceneObject& top) { top.Add<MUI_ClippedScroll_Materials>(); });
  return true;
}();

}  // namespace game
