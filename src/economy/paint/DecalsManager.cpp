/*
 * Builds the list of decal pictures once and serves them by number. A template is registered at
 * program start; the first request copies it, and that copy stays across scenes as the single
 * instance. Callers need no setup, since GetTexture goes through GetCount, which calls Init.
 */
#include "economy/paint/DecalsManager.h"

#include "scene/SceneObject.h"
#include "scene/Templates.h"
#include "scenery/models/EmblemPicture.h"
#include "scenery/models/ModelMaterials.h"
#include "state/nations/eNation.h"

namespace game {
namespace {

// A ring with a stroke through it.
engine::TexturePtr DrawNoDecal() {
  constexpr int kSize = 64, kCorners = 24;
  Emblem sign(2);
  // A corner every 15 degrees. The inner edge lies at 0.85 * 0.84 = 0.714, and the stroke's
  // corners at about 0.703, so the stroke ends just inside the ring.
  for (int i = 0; i < kCorners; ++i) {
    const float angle = glm::radians(360.0f / kCorners * float(i));
    sign[0].emplace_back(0.85f * std::cos(angle), 0.85f * std::sin(angle));
    sign[1].push_back(sign[0].back() * 0.84f);
  }
  sign.push_back({{-0.54f, -0.45f}, {0.45f, 0.54f}, {0.54f, 0.45f}, {-0.45f, -0.54f}});
  const auto picture = std::make_shared<engine::Texture>(kSize, kSize, engine::Texture::Options{.mipMaps = true});
  picture->SetPixels(EmblemPicture(sign, kSize));
  return picture;
}

void BuildDecals(engine::SceneObject& top) {
  std::vector<engine::TexturePtr>& tex = top.Add<DecalsManager>().tex;
  // The sign comes first, so a saved 0 means no decal and nation n has number n + 1; adding a
  // picture in between would change what saves show.
  tex = {DrawNoDecal()};
  for (int nation = 0; nation < int(eNation::num); ++nation)
    tex.push_back(ModelMaterials::Get().Emblem(engine::NameOf(eNation(nation))));
}

// The variable exists only to have the registration run during static initialisation; the comma
// expression yields true whatever Register returns.
[[maybe_unused]] const bool decalsRegistered =
    (engine::Templates::Register(DecalsManager::kTemplate, BuildDecals), true);

}  // namespace

BEHAVIOUR_TABLE(DecalsManager) {
  table.Fields<&DecalsManager::tex>();
}

void DecalsManager::OnCreate() {
  // A second object removes itself, so the first keeps its place and its pictures.
  if (instance) return engine::SceneObject::Destroy(&Object());
  instance = this;
  Object().KeepAcrossScenes();
}

void DecalsManager::Init() {
  if (!instance) engine::SceneObject::Copy(*engine::Templates::Find(kTemplate));
}

int DecalsManager::GetCount() {
  Init();
  return instance ? int(instance->tex.size()) : 0;
}

engine::TexturePtr DecalsManager::GetTexture(int i) {
  const int count = GetCount();
  // With 11 pictures, number 12 gives picture 1; a negative number gives none.
  return i >= 0 && count > 0 ? instance->tex[size_t(i % count)] : nullptr;
}

}  // namespace game
