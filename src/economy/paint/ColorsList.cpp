/*
 * Draws the palette into a small texture and reads it back into fullList, the list the paint
 * screen builds its buttons from. LoadPalette has to run before OnCreate, or there is no picture
 * and the list stays empty. Gloss and brightness then alter fullList as a whole, and each change
 * makes PaintDecalList build its buttons anew.
 */
#include "economy/paint/ColorsList.h"

#include "data/JsonResource.h"
#include "economy/paint/PaintDecalList.h"
#include "economy/paint/PlaneColorSetup.h"

namespace game {
namespace {

constexpr int kColumnPixels = 5, kPictureHeight = 32;

std::vector<Color> ReadPaints(const engine::Json& list) {
  std::vector<Color> paints;
  for (const engine::Json& hex : engine::JsonItems(list))
    paints.push_back(PlaneColorSetup::Hex2RGBA(engine::JsonAsText(hex, "000000") + "FF"));
  return paints;
}

}  // namespace

BEHAVIOUR_TABLE(ColorsList) {}

glm::ivec2 ColorsList::PixelOf(int entry) const {
  // With three rows a cell is 5 pixels wide and 32 / 3 = 10 high. Entry 4 is in column 1, row 1,
  // so its pixel is (8, 13).
  return {entry / rows * kColumnPixels + 3, entry % rows * (kPictureHeight / rows) + 3};
}

void ColorsList::LoadPalette() {
  const engine::Json& file = engine::JsonResource("ui/palette");
  colors = ReadPaints(engine::JsonMember(file, "colors"));
  colorsB = ReadPaints(engine::JsonMember(file, "colorsB"));
  colorTexture = std::make_shared<engine::Texture>(columns * kColumnPixels, kPictureHeight);
  int entry = 0;
  for (const std::vector<Color>* list : {&colors, &colorsB}) {
    for (const Color paint : *list) {
      const glm::ivec2 pixel = PixelOf(entry++);
      colorTexture->SetPixel(pixel.x, pixel.y, paint);
    }
  }
}

void ColorsList::OnCreate() {
  instance = this;
  fullList.clear();
  for (int entry = 0; colorTexture && entry < rows * columns; ++entry)
    fullList.push_back(colorTexture->GetPixel(PixelOf(entry).x, PixelOf(entry).y));
  SetColorsAlpha(128);
}

void ColorsList::SetColorsAlpha(int alpha) {
  for (Color& paint : fullList) paint.a = float(alpha) / 255;
  PaintDecalList::RefreshAfterSetColorType();
}

void ColorsList::SetColorsBrightness(float change) {
  if (fullList.empty()) return;
  const float alpha = fullList.front().a;
  for (size_t i = 0; i < std::min(fullList.size(), colors.size() + colorsB.size()); ++i) {
    const Color plain = i < colors.size() ? colors[i] : colorsB[i - colors.size()];
    // Starts from the plain colours, so moving the slider repeatedly does not add up. The factor
    // runs from 0.6 to 1.4: at full brightness 0.8 becomes 1.12 and is held to 1.
    const Vec4 lit = glm::min(plain.AsVec4() * (change * 0.4f + 1), 1.0f);  // a save holds no more
    // Only the three colour channels are lit; the gloss set before is kept.
    fullList[i] = {lit.x, lit.y, lit.z, alpha};
  }
  PaintDecalList::RefreshAfterSetColorType();
}

void ColorsList::OnCloseColorsList() {
  if (PaintDecalList::instance) PaintDecalList::instance->Reset();
}

}  // namespace game
