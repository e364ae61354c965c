// The paint screen's palette: column by column, each from the bottom up. A colour's alpha is its gloss.
#pragma once

#include "graphics/Texture.h"
#include "ui/common/Common.h"

namespace game {

class ColorsList : public Behaviour {
  BEHAVIOUR(ColorsList, Behaviour)

 public:
  static const std::vector<Color>& GetList() { return fullList; }

  void LoadPalette();                      // the two lists from assets/ui/palette.json, and their picture
  void SetColorsAlpha(int alpha);          // 0..255
  void SetColorsBrightness(float change);  // -1..1
  void OnCloseColorsList();

  void OnCreate() override;

  engine::TexturePtr colorTexture;
  int rows = 3, columns = 11;
  std::vector<Color> colors, colorsB;  // one after the other, they are the palette at its plain brightness
  static inline Ref<ColorsList> instance;

 private:
  glm::ivec2 PixelOf(int entry) const;

  static inline std::vector<Color> fullList;
};

}  // namespace game
