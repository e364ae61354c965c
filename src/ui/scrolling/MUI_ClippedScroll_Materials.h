// The clip-capable twins of materials that cannot be clipped themselves.
#pragma once

#include "ui/common/Common.h"

namespace engine {
class Font;
}

namespace game {

class MUI_ClippedScroll_Materials : public Behaviour {
  BEHAVIOUR(MUI_ClippedScroll_Materials, Behaviour)

 public:
  struct ClippedMaterialPair {
    MaterialPtr materialOrg, materialClipped;
  };
  struct ClippedFontMaterialPair {
    const engine::Font* font = nullptr;
    MaterialPtr materialClipped;
  };

  std::string ListMaterials() const;
  std::string ListFonts() const;

  std::vector<ClippedMaterialPair> materials;
  std::vector<ClippedFontMaterialPair> fonts;
};

}  // namespace game
