/*
 * Draws text as a mesh with one quad for each placed glyph, laid out again only when needed.
 * LocalBounds notices a new text or format, measures it and resets placedVersion_; PlaceLetters
 * then sees that this differs from the font's version and rebuilds the mesh. AddTo therefore needs
 * the measuring to come before the placing.
 */
#include "graphics/Text3D.h"

#include "base/Text.h"
#include "graphics/DrawList.h"
#include "graphics/letters/GlyphTexture.h"

namespace engine {
namespace {

constexpr int kMostLetters = 50'000;  // that are drawn. Each takes half a kilobyte, and a stranger's text may have any

}  // namespace

COMPONENT_TABLE(Text3D) {
  table.Fields<&Text3D::text, &Text3D::format>();
  table.Operation<&Text3D::SetColor>("SetColor");
}

const MaterialPtr& Text3D::DefaultMaterial() {
  static const MaterialPtr material = std::make_shared<Material>("text", "text");
  return material;
}

Bounds Text3D::LocalBounds() const {
  // The fields are public and written directly, so only a comparison with copies reveals a change.
  if (measuredText_ != text || measuredFormat_ != format) {
    box_ = TextLayout::Box(text, format);
    measuredText_ = text;
    measuredFormat_ = format;
    placedVersion_ = 0;
  }
  return box_;
}

void Text3D::PlaceLetters() const {
  if (placedVersion_ == Font::Version()) return;
  // Noted before the layout: should placing raise the font's version, the next draw places the
  // letters again.
  placedVersion_ = Font::Version();
  // Shared by all texts to reuse its memory, so only one may be placed at a time.
  static std::vector<GlyphQuad> quads;
  TextLayout::Place(CutCharacters(text, 0, kMostLetters), format, quads);
  const size_t corners = quads.size() * 4;
  letters_.positions.resize(corners);
  letters_.uv.resize(corners);
  letters_.uv2.resize(corners);
  letters_.colors.resize(corners);
  letters_.submeshes.resize(1);
  std::vector<uint32_t>& indices = letters_.submeshes[0];
  indices.resize(quads.size() * 6);
  for (size_t i = 0; i < quads.size(); ++i) {
    const GlyphQuad& quad = quads[i];
    const size_t first = i * 4;
    for (size_t k = 0; k < 4; ++k) {  // lower left, upper left, upper right, lower right
      const bool right = k >= 2, upper = k == 1 || k == 2;
      letters_.positions[first + k] = {right ? quad.max.x : quad.min.x, upper ? quad.max.y : quad.min.y, 0};
      letters_.uv[first + k] = {right ? quad.uvMax.x : quad.uvMin.x, upper ? quad.uvMax.y : quad.uvMin.y};
      // Equal in all four corners, so interpolation leaves page and outline unchanged across the
      // letter.
      letters_.uv2[first + k] = {float(quad.page), quad.outline, 0, 0};
      letters_.colors[first + k] = quad.color;
    }
    // Two triangles along the diagonal from 0 to 2; the second letter gets 4 5 6 and 4 6 7.
    constexpr std::array<uint32_t, 6> kCorners = {0, 1, 2, 0, 2, 3};
    for (size_t k = 0; k < 6; ++k) indices[i * 6 + k] = uint32_t(first) + kCorners[k];
  }
  letters_.Changed();
}

void Text3D::AddTo(DrawList& list, const View&, const Bounds& worldBounds) const {
  if (text.empty()) return;
  // Runs once, when the first text that is not empty is drawn.
  static const TexturePtr glyphs = [] {
    const auto texture = std::make_shared<GlyphTexture>();
    Material::SetGlobalTexture("_Glyphs", texture);
    return texture;
  }();
  DrawItem item = MakeItem(worldBounds);  // measures the text if that is due
  PlaceLetters();
  item.mesh = &letters_;
  const MaterialPtr own = GetMaterial();
  item.material = own && own->GetShader() ? own.get() : DefaultMaterial().get();
  // The default material may lack its shader too, so this is checked again after the choice.
  if (item.material->GetShader()) list.Add(item);
}

}  // namespace engine
