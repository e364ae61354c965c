// Somebody who speaks in dialogues: a name, and a portrait put together from seven layers.
#pragma once

#include <string>

#include "graphics/Material.h"

namespace game {

class DialogCharacter {
 public:
  static constexpr int kLayers = 7;

  explicit DialogCharacter(std::string id, std::string materialID = "BAAAAAAA")
      : id(std::move(id)), materialID(std::move(materialID)) {}

  std::string id;  // "#Old_Trader"
  std::string name = "not initialized";
  std::string materialID;  // letters: the set of heads, then one for each layer

  std::string ShownName() const;  // the built-in ones have theirs in the language files
  bool IsEditable() const { return !materialID.starts_with('A'); }

  // Step a letter of the portrait's code.
  void Next(int i);
  void Previous(int i);

  engine::TexturePtr LoadTexture(int i);  // a letter behind the last variant becomes that one's
  void FillMaterial(engine::Material& m);
  engine::MaterialPtr GetSharedMaterial();  // that of the screen, showing this character
  engine::MaterialPtr GetMaterial();        // the character's own, where several are seen at once
  void Dispose() { selfMaterial.reset(); }

 private:
  static engine::TexturePtr Find(char set, int layer, char variant);
  void Step(int i, int by);

  engine::MaterialPtr selfMaterial;
};

}  // namespace game
