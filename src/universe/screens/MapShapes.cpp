/*
 * Builds the visible things of the maps. Put makes a child object with its place and size, and
 * Show gives it a renderer with a mesh and a material; nearly every shape is these two in a row,
 * while AddDot only adds corners to a mesh of the caller. The mesh of the brackets and the picture
 * of the sky are made at their first use and then shared.
 */
#include "universe/screens/MapShapes.h"

#include "base/Xorshift.h"
#include "graphics/Atlas.h"
#include "ui/layout/SlicedMesh.h"

namespace game {
namespace {

using engine::Material;
using engine::Mesh;

// The layer comes from the parent, as a camera that draws a single layer, like the galaxy's, would
// miss the object otherwise. The size is a scale, so it also applies to whatever is hung below the
// object.
SceneObject& Put(SceneObject& parent, std::string_view name, Vec3 place, Vec2 size) {
  SceneObject& object = SceneObject::Create(name, &parent);
  object.SetLayer(parent.Layer());
  object.Place().SetLocalPosition(place);
  object.Place().SetLocalScale({size, 1});
  return object;
}

MeshRenderer& Show(SceneObject& object, const MeshPtr& mesh, MaterialPtr material) {
  auto& renderer = object.Add<MeshRenderer>();
  renderer.mesh = mesh;
  renderer.SetMaterial(std::move(material));
  return renderer;
}

MaterialPtr Tinted(const char* shader, Color color) {
  auto material = std::make_shared<Material>(shader);
  material->SetColor(color);
  return material;
}

// The corners of the sign for a target, without what it has in its middle.
const MeshPtr& BracketsMesh() {
  static const MeshPtr brackets = [] {
    const engine::Atlas* const icons = engine::Atlas::Find("icons");
    const engine::Vec4 cell = icons ? icons->Place("map/target") : engine::Vec4(1, 1, 0, 0);
    constexpr float kPart = 0.36f;
    auto mesh = std::make_shared<Mesh>();
    std::vector<uint32_t>& triangles = mesh->submeshes.emplace_back();
    for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
      const auto first = uint32_t(mesh->positions.size());
      for (const Vec2 side : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
        // Each square is 0.36 wide: for corner 0 it runs from 0 to 0.36, for corner 1 from 0.64 to
        // 1. The strip of 0.28 between them stays empty, and with it the middle of the icon.
        const Vec2 point = corner * (1 - kPart) + side * kPart;
        mesh->positions.emplace_back(point - 0.5f, 0);
        mesh->uv.push_back(point * Vec2(cell.x, cell.y) + Vec2(cell.z, cell.w));
      }
      for (const uint32_t i : {0u, 1u, 2u, 0u, 2u, 3u}) triangles.push_back(first + i);
    }
    return mesh;
  }();
  return brackets;
}

// Most stars are faint and small, as in the night sky; some have a colour.
engine::TexturePtr DrawSky() {
  constexpr int kWidth = 1024, kHeight = 512, kStars = 1500;
  std::vector<uint8_t> pixels(size_t(kWidth) * kHeight * 4, 0);
  for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
  // A fixed seed, so that the sky is the same at each start.
  engine::Xorshift draws(5);
  for (int star = 0; star < kStars; ++star) {
    const Vec2 place(draws.Float() * kWidth, draws.Float() * kHeight);
    // The fifth power makes bright stars rare: a draw of 0.5 gives a light of about 0.03 and a
    // radius of 0.58 pixels, while the largest possible radius is 1.45.
    const float light = std::pow(draws.Float(), 5.0f), radius = 0.55f + light * 0.9f, warmth = draws.Float();
    const Vec3 color = Vec3(0.72f + 0.28f * warmth, 0.84f, 1.0f - 0.3f * warmth) * (0.16f + light * 0.8f) * 255.0f;
    // Seven by seven pixels are enough: those outside are at least 3.5 away, where even the
    // largest star adds less than one step of 255.
    for (int y = -3; y <= 3; ++y) {
      for (int x = -3; x <= 3; ++x) {
        const Vec2 pixel = glm::floor(place) + Vec2(x, y);
        const Vec2 away = pixel + 0.5f - place;
        const float seen = std::exp(-glm::dot(away, away) / (radius * radius));
        // A star at the edge goes on at the opposite one, so that repeats of the picture join
        // without a seam. The width is added first because the remainder of a negative number
        // would be negative: column -2 becomes 1022.
        const size_t column = size_t(int(pixel.x + kWidth) % kWidth), row = size_t(int(pixel.y + kHeight) % kHeight);
        for (size_t channel = 0; channel < 3; ++channel) {
          uint8_t& value = pixels[(row * kWidth + column) * 4 + channel];
          // Light adds up where stars overlap, and the sum may not fit in a byte.
          value = uint8_t(std::min(255.0f, float(value) + color[int(channel)] * seen));
        }
      }
    }
  }
  auto sky = std::make_shared<engine::Texture>(
      kWidth, kHeight, engine::Texture::Options{.wrap = engine::Texture::Wrap::repeat, .mipMaps = true});
  sky->SetPixels(pixels);
  return sky;
}

}  // namespace

MeshRenderer& MapShapes::Picture(SceneObject& parent, std::string_view name, Vec3 place, float size,
                                 const MaterialPtr& material) {
  return Show(Put(parent, name, place, Vec2(size)), SlicedMesh::Square(), material);
}

MeshRenderer& MapShapes::Icon(SceneObject& parent, const std::string& icon, Vec3 place, float size, Color color) {
  const engine::Atlas* const icons = engine::Atlas::Find("icons");
  return Show(Put(parent, icon, place, Vec2(size)), icons ? icons->GetMesh(icon) : nullptr, Theme::IconMaterial(color));
}

MeshRenderer& MapShapes::Star(SceneObject& parent, Vec3 place, float radius, Color color) {
  constexpr float kDisc = 0.125f;  // of the picture; the rest is its glow
  // The picture is eight times as wide as the disc: a radius of 1 makes it 16 wide.
  return Picture(parent, "Star", place, 2 * radius / kDisc, Tinted("map_star", color));
}

MeshRenderer& MapShapes::Spark(SceneObject& parent, float radius, Color color) {
  constexpr float kDisc = 0.25f;
  return Picture(parent, "Star", Vec3(0), 2 * radius / kDisc, Tinted("map_spark", color));
}

void MapShapes::AddDot(Mesh& mesh, Vec3 place, float radius) {
  if (mesh.submeshes.empty()) mesh.submeshes.emplace_back();
  // The indices must go in before the corners, while the count of positions is still the number of
  // this dot's first corner. A second dot gets 4, 5, 6 and 4, 6, 7.
  for (const uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u})
    mesh.submeshes[0].push_back(uint32_t(mesh.positions.size()) + corner);
  for (const Vec2 side : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
    mesh.positions.push_back(place + Vec3(side * 2.0f - 1.0f, 0) * radius);
    mesh.uv.push_back(side);
  }
}

MeshRenderer& MapShapes::Disc(SceneObject& parent, Vec3 place, float size, Color color) {
  static std::vector<MaterialPtr> looks;  // shared, so that all discs of a colour are drawn together
  const auto known =
      std::ranges::find_if(looks, [color](const MaterialPtr& look) { return look->GetColor() == color; });
  return Picture(parent, "Disc", place, size,
                 known == looks.end() ? looks.emplace_back(Tinted("map_disc", color)) : *known);
}

MeshRenderer& MapShapes::Brackets(SceneObject& parent, float size, Color color) {
  return Show(Put(parent, "Brackets", Vec3(0), Vec2(size)), BracketsMesh(), Theme::IconMaterial(color));
}

Text3D& MapShapes::Label(SceneObject& parent, Vec3 place, const std::string& text, Color color) {
  auto& label = Put(parent, "Label", place, Vec2(1)).Add<Text3D>();
  label.text = text;
  label.format = Theme::Text(Theme::Get().texts.label, color);
  label.format.anchor = engine::TextAnchor::upperCenter;
  label.format.alignment = engine::TextAlignment::center;
  label.format.outline = Theme::Get().texts.outline;
  return label;
}

// Measures with the same style that Label uses; if only one of them changes, names get room of the
// wrong size. The height is that of a single line, whatever the text.
Vec2 MapShapes::SizeOfLabel(const std::string& text) {
  const auto format = Theme::Text(Theme::Get().texts.label, {});
  return {engine::TextLayout::Size(text, format).x + 0.06f, format.EmHeight() + 0.04f};
}

MapPath& MapShapes::Path(SceneObject& parent, std::string_view name, Color color, bool withArrows) {
  SceneObject& object = Put(parent, name, Vec3(0), Vec2(1));
  const MaterialPtr material = Tinted("map_path", color);
  material->SetFloat("uArrows", withArrows);
  // The renderer has no mesh yet, but must be there: MapPath looks for it on its own object when
  // the line is built.
  Show(object, nullptr, material);
  return object.Add<MapPath>();
}

MeshRenderer& MapShapes::Sky(SceneObject& parent, Vec3 place, Vec2 size, float unit) {
  static const engine::TexturePtr sky = DrawSky();
  constexpr float kPictureHeight = 7.1f;  // in units of the screen
  auto material = std::make_shared<Material>("ui", "map sky");
  material->SetTexture(sky);
  // One repeat is 7.1 units high and 14.2 wide, since the picture is twice as wide as high. A sky
  // of 100 by 70 with a unit of 1 gets about 7.0 by 9.9 repeats; a larger unit makes the stars
  // larger.
  material->SetTextureScale(size / (unit * kPictureHeight) * Vec2(0.5f, 1));
  return Show(Put(parent, "Sky", place, size), SlicedMesh::Square(), material);
}

}  // namespace game
