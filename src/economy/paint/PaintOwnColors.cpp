// The paint screen's editor for the player's own colours.
#include "economy/paint/ColorButton.h"
#include "economy/paint/ColorTypePick.h"
#include "economy/paint/PaintDecalList.h"
#include "graphics/Camera.h"
#include "graphics/Renderer.h"
#include "graphics/Screen.h"
#include "state/player/Player.h"
#include "ui/common/MUI_Input.h"
#include "ui/controls/MUI_Slider.h"

namespace game {
namespace {

// A colour whose brightest channel is no higher counts as black: dividing by that channel would
// fail or blow up noise.
constexpr float kBlackBelow = 0.001f;

float BrightestChannel(Color c) {
  return std::max({c.r, c.g, c.b});
}

// Adding half shifts the square's own -0.5..0.5 to 0..1. A touch outside it gives values beyond
// that range, so callers clamp or reject them.
Vec2 TouchedPlace(const Renderer& square) {  // 0..1 inside it
  return Vec2(square.Place().PointFromWorld(MUI_Input::hitPointMUI)) + 0.5f;
}

// From red through yellow, green, cyan, blue and magenta, while `along` goes from 0 to 6.
Vec3 HueAt(float along) {
  // Three clipped ramps, one for each channel. At 1 they give 1, 1 and -1, clamped to (1, 1, 0),
  // which is yellow.
  return glm::clamp(Vec3(std::abs(along - 3) - 1, 2 - std::abs(along - 2), 2 - std::abs(along - 4)), 0.0f, 1.0f);
}

// White at the top, the pure hues in the middle, black at the bottom.
engine::TexturePtr DrawHues(int width, int height) {
  // Filled with 255 because the loop writes three channels only; alpha thus stays opaque.
  std::vector<uint8_t> pixels(size_t(width) * size_t(height) * 4, 255);
  for (int x = 0; x < width; ++x) {
    const Vec3 hue = HueAt(6 * float(x) / float(width));
    for (int fromTop = 0; fromTop < height; ++fromTop) {
      const float t = float(fromTop) / (float(height) / 2);
      // The root brings the hue in early: at t = 0.25 the mix is already half hue. Past t = 1 the
      // hue is scaled down towards black.
      const Vec3 colour = t < 1 ? glm::mix(Vec3(1), hue, std::sqrt(t)) : hue * (2 - t);
      // Rows are stored from the bottom up, so the top one goes last;
      // OnClickCustomizedPaletteColor reads them by the same rule.
      const size_t first = (size_t(height - 1 - fromTop) * size_t(width) + size_t(x)) * 4;
      for (int channel = 0; channel < 3; ++channel) pixels[first + size_t(channel)] = uint8_t(colour[channel] * 255);
    }
  }
  const auto picture = std::make_shared<engine::Texture>(width, height);
  picture->SetPixels(pixels);
  return picture;
}

}  // namespace

void PaintDecalList::CreateCustomColorButtons() {
  const float room = customWidthLimit ? RoomBefore(*customWidthLimit, *colorCustomizeButtonTemplate) : INFINITY;
  for (int i = 0; i < customButtonsCount; ++i) {
    const Vec2 offset = distY_org * Vec2(i / kRows, i % kRows);
    // The first column is made even without room. With a spacing of 1 and room for 3, column 2
    // needs 2.5 and fits, while column 3 needs 3.5 and ends the loop.
    if (i >= kRows && room < offset.x + distY_org / 2) break;
    colorCustomizedButtons
        .emplace_back(AddButton(*colorCustomizeButtonTemplate, offset, fmt::format("Own colour {}", i)))
        ->SetCustomColor();
  }
  // Lowered to what was really made, as InitCustomColorButtons uses it to index the buttons.
  customButtonsCount = int(colorCustomizedButtons.size());
}

void PaintDecalList::InitCustomColorButtons() {
  if (colorCustomizedButtons.empty()) CreateCustomColorButtons();
  for (int i = 0; i < customButtonsCount; ++i)
    colorCustomizedButtons[size_t(i)]->SetPaintColor(Player::GetCustomizedShipColor(i));
}

// Chooses which own colour is edited. The index must be set before SetCurrCustomColor, which
// writes to that slot; `paintObject` is false, so choosing alone paints nothing here.
void PaintDecalList::OnClickCustomColor(ColorButton& btn) {
  const auto found = std::ranges::find(colorCustomizedButtons, &btn, &Ref<ColorButton>::Get);
  if (found == colorCustomizedButtons.end()) return;
  currCustomizeIndex = int(found - colorCustomizedButtons.begin());
  engine::Transform& frame = currCustomButtonSelection->Place();
  frame.SetLocalPosition({Vec2(btn.Place().LocalPosition()), frame.LocalPosition().z});
  SetCurrCustomColor(btn.GetColor(), true, false);
}

// Clicks, sliders, gradient and palette all end here. The colour is stored first because
// UpdateCustomizeSliders reads it back from Player. `setGradientTex` is false while a shade is
// picked on the gradient, which must keep its hue meanwhile.
void PaintDecalList::SetCurrCustomColor(Color colour, bool setGradientTex, bool paintObject) {
  Player::SetCustomizedShipColor(currCustomizeIndex, colour);
  if (paintObject) {
    PaintColor(colour);
    ColorTypePick::SetColor(colour);
  }
  colorCustomizedButtons[size_t(currCustomizeIndex)]->SetPaintColor(colour);
  UpdateCustomizeSliders(setGradientTex);
}

void PaintDecalList::UpdateCustomizeSliders(bool setGradientTex) {
  const Vec4 colour = Player::GetCustomizedShipColor(currCustomizeIndex).AsVec4();
  int channel = 0;
  for (const Ref<MUI_Slider>& slider : {customizeRSlider, customizeGSlider, customizeBSlider, customizeASlider}) {
    slider->SetCustomVal(colour[channel++]);
    slider->SetValChangedCallback({this, &PaintDecalList::OnCustomColorSliderChanged});
  }
  UpdateCustomizeSlidersTexture(setGradientTex);
  if (!setGradientTex) return;
  const float brightest = BrightestChannel(currCustomizeColorForGradient);
  engine::Transform& marker = customizeGradientMarker->Place();
  // The right edge holds the unmixed full colour, so only height matters: a brightest channel of
  // 0.75 gives y = 0.25. For black that whole edge is black, and the middle serves.
  marker.SetLocalPosition({0.5f, brightest > kBlackBelow ? brightest - 0.5f : 0, marker.LocalPosition().z});
}

// Each colour bar starts from the current colour with its own channel at 0, and its delta is that
// channel alone. For (0.2, 0.5, 0.8) the green bar starts at (0.2, 0, 0.8).
void PaintDecalList::UpdateCustomizeSlidersTexture(bool setGradientTex) {
  static const Name kStart("_ColorStart"), kDelta("_ColorDelta"), kFull("_ColorFull");
  const auto shade = [](Renderer& bar, Color start, Color delta) {
    bar.SetColor(kStart, start);
    bar.SetColor(kDelta, delta);
  };
  const Color c = Player::GetCustomizedShipColor(currCustomizeIndex);
  shade(*customizeRColor, {0, c.g, c.b, 1}, {1, 0, 0, 1});
  shade(*customizeGColor, {c.r, 0, c.b, 1}, {0, 1, 0, 1});
  shade(*customizeBColor, {c.r, c.g, 0, 1}, {0, 0, 1, 1});
  shade(*customizeAColor, {0, 0, 0, 1}, {1, 1, 1, 1});
  if (!setGradientTex) return;
  currCustomizeColorForGradient = c;
  currCustomizeFullColorForGradient = GetFullColorForGradient(c);
  customizeGradientColor->SetColor(kFull, currCustomizeFullColorForGradient);
}

// Scales the brightest channel up to 1 and keeps the hue: (0.2, 0.4, 0.1) becomes (0.5, 1, 0.25).
// Near black there is no hue to find, and the colour returns unchanged.
Color PaintDecalList::GetFullColorForGradient(Color colour) {
  const float m = BrightestChannel(colour);
  return m > kBlackBelow ? Color{colour.r / m, colour.g / m, colour.b / m, colour.a / m} : colour;
}

void PaintDecalList::OnCustomColorSliderChanged(MUI_Slider& slider, float val) {
  Color colour = Player::GetCustomizedShipColor(currCustomizeIndex);
  if (&slider == customizeRSlider.Get()) colour.r = val;
  if (&slider == customizeGSlider.Get()) colour.g = val;
  if (&slider == customizeBSlider.Get()) colour.b = val;
  if (&slider == customizeASlider.Get()) colour.a = val;
  SetCurrCustomColor(colour, true, true);
}

void PaintDecalList::OnCustomizedGradientColorFromInput(bool clamp) {
  const Vec2 touched = TouchedPlace(*customizeGradientColor), place = glm::clamp(touched, 0.0f, 1.0f);
  // A drag that leaves the square is ignored, whereas a click is moved to the nearest edge.
  if (!clamp && place != touched) return;
  engine::Transform& marker = customizeGradientMarker->Place();
  marker.SetLocalPosition({place - 0.5f, marker.LocalPosition().z});
  // Across runs from white to the full colour, upwards from black to bright. For pure red at (0.5,
  // 0.8) the mix (1, 0.5, 0.5) becomes (0.8, 0.4, 0.4).
  const Vec3 shade = glm::mix(Vec3(1), Vec3(currCustomizeFullColorForGradient.AsVec4()), place.x) * place.y;
  SetCurrCustomColor({shade.x, shade.y, shade.z, Player::GetCustomizedShipColor(currCustomizeIndex).a}, false, true);
}

void PaintDecalList::OnClickCustomizedPaletteColor() {
  if (!customizePaletteColor || !customizePaletteTexture) return;
  const engine::Texture& hues = *customizePaletteTexture;
  // Kept below 1 so that the pixel index stays inside: at a width of 256, 1 would give 256, but
  // 0.9999 gives 255.
  const Vec2 place = glm::clamp(TouchedPlace(*customizePaletteColor), 0.0f, 0.9999f);
  const Color picked = hues.GetPixel(int(place.x * float(hues.Width())), int(place.y * float(hues.Height())));
  // The picture is opaque, so gloss comes from the colour being edited.
  SetCurrCustomColor(picked.WithAlpha(Player::GetCustomizedShipColor(currCustomizeIndex).a), true, true);
}

// One pixel of the picture for each of the screen.
void PaintDecalList::CreateCustomizePaletteTexture() {
  const Camera* const camera = MUI_Input::GetCamera();
  if (customizePaletteTexture || !customizePaletteColor || !camera) return;
  // Dividing by half the view's height gives half screens: a size of 2 at a half height of 5 on
  // 1000 pixels is 200 pixels.
  const Vec2 pixels =
      Vec2(customizePaletteColor->WorldBounds().Size()) / camera->halfHeight * (float(engine::Screen::Height()) / 2);
  // Rounded up to even, 7 to 8, so that one row falls exactly on t = 1, the pure hue.
  const glm::ivec2 size = glm::max((glm::ivec2(pixels) + 1) / 2 * 2, 6);
  customizePaletteTexture = DrawHues(size.x, size.y);
  customizePaletteColor->SetTexture(customizePaletteTexture);
}

}  // namespace game
