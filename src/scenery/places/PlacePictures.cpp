/*
 * Bakes and draws the textures of a place and hands them to shaders as global values. OnCreate
 * does the work only if the kind differs from the one drawn last, which is kept in static members
 * shared by all instances. The height picture goes straight to the terrain instead, and OnStart
 * then sends the message that follows. ForgetOtherThan clears the shared state, so the next place
 * is drawn anew.
 */
#include "scenery/places/PlacePictures.h"

#include "graphics/GraphicsDevice.h"
#include "scenery/ground/TerrainGen4.h"
#include "scenery/places/HeightPicture.h"
#include "scenery/places/HousePicture.h"
#include "scenery/places/TreePicture.h"
#include "scenery/space/DrawPicture.h"

namespace game {
namespace {

using engine::Material;
using engine::MaterialPtr;

constexpr int kPatternPixels = 1024, kGrainPixels = 512;

// Without an open graphics device there is no picture, and the global texture is set to null.
engine::TexturePtr BakePattern(const MaterialPtr& material, int pixels) {
  static const engine::MeshPtr square = MakeSquare(1);
  if (!engine::GraphicsDevice::IsOpen()) return nullptr;
  return DrawPicture(square, material, pixels, {.wrap = engine::Texture::Wrap::repeat, .mipMaps = true});
}

// The relief in these patterns is lit by the place's own sun.
void BakeMarks(const MaterialPtr& material, PlaceData sun) {
  // The heading is turned half round and the elevation kept: a sun at heading 30 is passed on as
  // 210.
  material->SetVector("uSun", PlaceData::Direction(sun["heading"].Number() + 180, sun["elevation"].Number()));
  Material::SetGlobalTexture("uMarks", BakePattern(material, kPatternPixels));
}

}  // namespace

BEHAVIOUR_TABLE(PlacePictures) {
  table.Fields<&PlacePictures::kind>();
}

void PlacePictures::OnCreate() {
  // The grain is the same for all places, so it is baked once and kept. If no device was open, the
  // next place tries again.
  if (!Material::GetGlobalTexture("uLandGrain"))
    Material::SetGlobalTexture("uLandGrain", BakePattern(std::make_shared<Material>("land_grain"), kGrainPixels));
  // An empty `drawnKind` differs from every kind, so the first place is drawn too.
  if (std::exchange(drawnKind, kind) != kind) {
    const PlaceData place = PlaceData::Of(kind);
    if (place["height"]) DrawLand(place);
    // Land and deck share "uMarks", so the deck's pattern stays if a place has both.
    if (place["deck"]) BakeMarks(place["deck"].MaterialOf("deck"), place["sun"]);
    if (place["clouds"]) DrawClouds(place["clouds"]);
  }
  // This stands outside the check because a terrain created on a return to the same place needs
  // the kept heights as well.
  if (auto* const terrain = Object().GetBelow<TerrainGen4>()) terrain->hmap = heights;
}

void PlacePictures::OnStart() {
  Object().Broadcast("StartYielded");
}

// Resetting `drawnKind` matters as much as freeing: without it, a return to the forgotten place
// would skip the drawing and find no pictures.
void PlacePictures::ForgetOtherThan(eLocation kind) {
  if (drawnKind == kind) return;
  drawnKind.reset();
  heights = nullptr;
  for (const char* const name : {"uHills", "uTrees", "uHouses"}) Material::SetGlobalTexture(name, nullptr);
}

void PlacePictures::DrawLand(PlaceData place) {
  const HeightPicture land(place);
  heights = land.Heights();
  Material::SetGlobalTexture("uHills", land.HillShadows());
  BakeMarks(place["ground"].MaterialOf("marks"), place["sun"]);
  if (place["forest"]) Material::SetGlobalTexture("uTrees", DrawTreePicture(place["forest"]));
  if (place["towns"]) Material::SetGlobalTexture("uHouses", DrawHousePicture(place["towns"]));
}

void PlacePictures::DrawClouds(PlaceData clouds) {
  // Each pixel of a cloud meets a hundred balls, which takes a processor seconds.
  const int pixels = engine::GraphicsDevice::IsSoftware() ? kPatternPixels / 2 : kPatternPixels;
  // `form` holds just a name, which is looked up in the "forms" that all places share.
  const auto bake = [&](const char* name, PlaceData form, engine::Vec4 grid) {
    const MaterialPtr puffs = PlaceData::All()["forms"][form.Text()].MaterialOf("puffs");
    puffs->SetVector("uGrid", grid);
    Material::SetGlobalTexture(name, BakePattern(puffs, pixels));
  };
  // Both divisions below need values other than zero: y of "uS", and "farHeight".
  const engine::Vec4 size = clouds["uS"].Vector();
  bake("uPuffs", clouds["close"], {4, 4, size.x / size.y, 1});
  bake("uFarPuffs", clouds["far"], {2, 4, 5 / clouds["farHeight"].Number(), clouds["farClouds"].Number()});
}

}  // namespace game
