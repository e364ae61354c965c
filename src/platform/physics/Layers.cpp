/*
 * Looks layers up in one small table, by name or by number, and builds masks from names. Both
 * lookups walk the table from its start, and what they do not find comes back as -1 or an empty
 * name.
 */
#include "physics/Layers.h"

namespace engine {
namespace {

struct Layer {
  int number;
  std::string_view name;
};
constexpr Layer kLayers[] = {
    {Layers::kDefault, "Default"},   {Layers::kUi, "UI"},           {Layers::kHull, "Hull"},
    {Layers::kDebris, "Debris"},     {Layers::kGround, "Ground"},   {Layers::kMui, "MUI"},
    {Layers::kUiEditor, "UIEditor"}, {Layers::kHangar, "Hangar"},   {Layers::kSky, "Sky"},
    {Layers::kStars, "Stars"},       {Layers::kCubemap, "Cubemap"}, {Layers::kEnergyShield, "EnergyShield"},
};

}  // namespace

int Layers::Number(std::string_view name) {
  for (const Layer& layer : kLayers)
    if (layer.name == name) return layer.number;
  return -1;
}

std::string_view Layers::NameOf(int number) {
  for (const Layer& layer : kLayers)
    if (layer.number == number) return layer.name;
  return {};
}

LayerMask Layers::Mask(std::initializer_list<std::string_view> names) {
  // Names that are not in the table add no bit, so a list of unknown names gives 0. {"Default",
  // "UI"} gives 1 | 32 = 33.
  LayerMask mask = 0;
  for (const std::string_view name : names) mask |= Mask(name);
  return mask;
}

}  // namespace engine
