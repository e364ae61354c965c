/*
 * Makes the materials of a nation when they are first asked for and then hands out the same ones
 * again. The public methods go through Of, which fills a Set from the look of the nation, and then
 * choose between its hull and its alien variant. Emblem pictures have a store of their own, since
 * they are also wanted without a model. The constructor publishes the plate and grain pictures for
 * the shaders, which happens once, on the first Get.
 */
#include "scenery/models/ModelMaterials.h"

#include "base/Log.h"
#include "data/Resources.h"
#include "scenery/models/GrainPicture.h"
#include "scenery/models/NationLooks.h"
#include "scenery/models/PlatePicture.h"

namespace game {
namespace {

using engine::Material;
using engine::MaterialPtr;
using engine::Texture;

constexpr int kEmblemSize = 64;
constexpr engine::Color kEngineLight = engine::Color::Hex(0x37C8FF);

MaterialPtr MakeMaterial(const char* shader, const std::string& nation, const std::array<engine::Color, 3>& paint) {
  auto material = std::make_shared<Material>(shader, fmt::format("{} {}", shader, nation));
  material->SetColor("_Color1", paint[0].WithAlpha(kSatin));
  material->SetColor("_Color2", paint[1].WithAlpha(kSatin));
  material->SetColor("_Color3", paint[2].WithAlpha(kSatin));
  return material;
}

MaterialPtr MakeLamps(const std::string& nation, engine::Color engines) {
  auto material = std::make_shared<Material>("lamps", fmt::format("lamps {}", nation));
  material->SetColor(engines);
  return material;
}

}  // namespace

ModelMaterials& ModelMaterials::Get() {
  static ModelMaterials materials;
  return materials;
}

ModelMaterials::ModelMaterials() {
  const PlatePicture plates(engine::Resources::Folder() + "/art/panel.json");
  // The picture has to repeat, as one sheet of plates covers hulls of any size.
  const auto picture = std::make_shared<Texture>(PlatePicture::kSize, PlatePicture::kSize,
                                                 Texture::Options{.wrap = Texture::Wrap::repeat, .mipMaps = true});
  picture->SetPixels(plates.Pixels());
  Material::SetGlobalTexture("uPanel", picture);
  GrainPicture::Publish();
}

// The hull tells whether the set is filled already. The reference stays good when other nations
// are added, because a std::map does not move its values; InPaintOf relies on this when it holds
// two sets at once.
ModelMaterials::Set& ModelMaterials::Of(const std::string& nation) {
  Set& set = sets_[nation];
  if (set.hull) return set;
  const NationLook& look = NationLooks::Get().Of(nation);
  set.hull = MakeMaterial("hull", nation, look.paint);
  set.farHull = MakeMaterial("hull_far", nation, look.paint);
  set.emblem = MakeMaterial("decal", nation, look.paint);
  set.emblem->SetTexture(Emblem(nation));
  set.lamps = MakeLamps(nation, kEngineLight);
  // A nation without a skin of its own borrows that of "alien1", so alien models can be shown in
  // its service too. If that one has none either, the alien materials stay null and the callers
  // fall back on the hull ones.
  const auto skin = look.skin ? look.skin : NationLooks::Get().Of("alien1").skin;
  if (skin) {
    set.alien = MakeMaterial("alien", nation, {skin->chitin, skin->bone, skin->rim});
    set.alien->SetColor("_Glow", skin->glow);
    // A copy takes over paints and glow, so only name and shader differ from the near one.
    set.farAlien = std::make_shared<Material>(*set.alien);
    set.farAlien->name = fmt::format("alien_far {}", nation);
    set.farAlien->SetShader(engine::Shader::Find("alien_far"));
    set.alienLamps = MakeLamps(nation, skin->engine);
  }
  return set;
}

std::vector<MaterialPtr> ModelMaterials::For(const Model& model, const std::string& nation) {
  const Set& set = Of(nation);
  // The order is that of the submeshes: the hull or alien skin first, then the emblem, which is
  // left out for a mesh with a single submesh.
  std::vector<MaterialPtr> materials = {model.recipe->alien && set.alien ? set.alien : set.hull};
  if (model.mesh->submeshes.size() > 1) materials.push_back(set.emblem);
  return materials;
}

MaterialPtr ModelMaterials::Far(const Model& model, const std::string& nation) {
  const Set& set = Of(nation);
  return model.recipe->alien && set.farAlien ? set.farAlien : set.farHull;
}

MaterialPtr ModelMaterials::Lamps(const Model& model, const std::string& nation) {
  const Set& set = Of(nation);
  return model.recipe->alien && set.alienLamps ? set.alienLamps : set.lamps;
}

// Finds the place of the material in the player's set and returns the one in the same place of the
// other set, such as farHull for farHull. Pointers are compared, so a copy with changed paints is
// not recognised. The test for null keeps an empty slot from matching an empty argument.
MaterialPtr ModelMaterials::InPaintOf(const std::string& nation, const MaterialPtr& players) {
  const Set &from = Of("player"), &to = Of(nation);
  for (const auto part :
       {&Set::hull, &Set::farHull, &Set::emblem, &Set::lamps, &Set::alien, &Set::farAlien, &Set::alienLamps})
    if (players && from.*part == players) return to.*part;
  return nullptr;
}

engine::TexturePtr ModelMaterials::Emblem(const std::string& nation) {
  auto& emblem = emblems_[nation];
  if (emblem) return emblem;
  emblem = std::make_shared<Texture>(kEmblemSize, kEmblemSize, Texture::Options{.mipMaps = true});
  emblem->SetPixels(EmblemPicture(NationLooks::Get().Of(nation).emblem, kEmblemSize));
  return emblem;
}

}  // namespace game
