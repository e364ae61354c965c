// The pictures of decals, white with their shape in alpha: first the sign for none, then the nations' emblems. Saves
// count on their order. One object holds them for all scenes.
#pragma once

#include "graphics/Texture.h"
#include "scene/Behaviour.h"

namespace game {

class DecalsManager : public engine::Behaviour {
  BEHAVIOUR(DecalsManager, Behaviour)

 public:
  static constexpr const char* kTemplate = "_PARAMETERS/DecalsManager";

  static void Init();
  static engine::TexturePtr GetTexture(int i);  // counts on from the start after the last one
  static int GetCount();

  void OnCreate() override;

  std::vector<engine::TexturePtr> tex;

 private:
  static inline engine::Ref<DecalsManager> instance;
};

}  // namespace game
