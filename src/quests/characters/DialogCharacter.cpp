/*
 * Turns a character's letter code into a portrait: letter 0 picks the set of heads, letter i + 1
 * the variant of layer i. FillMaterial puts the layers into the shared material or into the
 * character's own copy. LoadTexture corrects the code on the way, so showing a character can
 * change its materialID.
 */
#include "quests/characters/DialogCharacter.h"

#include "core/services/Trl.h"
#include "quests/characters/DialogCharacterMaterial.h"

namespace game {
namespace {

constexpr const char* kLayerNames[] = {"Body", "Mouth", "Nose", "Eyes", "Addon", "Hair", "Cloth"};

}  // namespace

std::string DialogCharacter::ShownName() const {
  // Drops the leading sign, so "#DELTA" looks up "tChar_DELTA". The min keeps substr from throwing
  // on an empty id.
  const std::string key = "tChar_" + id.substr(std::min<size_t>(1, id.size()));
  return Trl::Has(key) ? Trl::Get(key) : name;
}

engine::TexturePtr DialogCharacter::Find(char set, int layer, char variant) {
  return engine::Texture::Find(fmt::format("Heads/{}/{}_{}", set, kLayerNames[layer], variant));
}

void DialogCharacter::Next(int i) {
  Step(i, 1);
}

void DialogCharacter::Previous(int i) {
  Step(i, -1);
}

void DialogCharacter::Step(int i, int by) {
  if (i < 0 || i >= int(materialID.size())) return;
  char& letter = materialID[size_t(i)];
  const char next = char(std::max<int>(letter + by, i == 0 ? 'B' : 'A'));  // set A holds the finished characters
  // A set must have a first body texture to be taken. Layer letters move unchecked, since
  // LoadTexture brings them back to a variant that exists.
  if (i > 0 || Find(next, 0, 'A')) letter = next;
}

engine::TexturePtr DialogCharacter::LoadTexture(int i) {
  // Eight letters are needed, the set and seven layers; a shorter code is filled up with A.
  if (materialID.size() <= kLayers) materialID.resize(kLayers + 1, 'A');
  for (char& letter : materialID) letter = std::clamp(letter, 'A', 'Z');  // they come from campaigns, and go into paths
  char& variant = materialID[size_t(i) + 1];
  // The letter itself is stepped down: where the variants end at C, a stored F becomes C. If even
  // A is missing, the result is null.
  engine::TexturePtr texture = Find(materialID[0], i, variant);
  while (!texture && variant > 'A') texture = Find(materialID[0], i, --variant);
  return texture;
}

void DialogCharacter::FillMaterial(engine::Material& m) {
  static const std::array<engine::Name, kLayers> slots = {"_MainTex",  "_MainTex2", "_MainTex3", "_MainTex4",
                                                          "_MainTex5", "_MainTex6", "_MainTex7"};
  for (int i = 0; i < kLayers; ++i) {
    const engine::TexturePtr texture = LoadTexture(i);
    // Without the clear texture, a missing layer would go on showing that of the character who
    // used the material before.
    m.SetTexture(slots[size_t(i)], texture ? texture : engine::Texture::Clear());
  }
}

engine::MaterialPtr DialogCharacter::GetSharedMaterial() {
  const engine::MaterialPtr& shared = DialogCharacterMaterial::material;
  if (shared) FillMaterial(*shared);
  return shared;
}

engine::MaterialPtr DialogCharacter::GetMaterial() {
  // Copied once and kept until Dispose; later calls refill the same copy, so a changed code shows.
  if (!selfMaterial && DialogCharacterMaterial::material)
    selfMaterial = std::make_shared<engine::Material>(*DialogCharacterMaterial::material);
  if (selfMaterial) FillMaterial(*selfMaterial);
  return selfMaterial;
}

}  // namespace game
