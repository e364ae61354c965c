// The rocks that one can hit: a few big ones that tumble and many small ones, each kind on a spiral of three turns.
#pragma once

#include "graphics/Material.h"
#include "scene/Behaviour.h"

namespace game {

class AsteroidField : public engine::Behaviour {
  BEHAVIOUR(AsteroidField, Behaviour)

 public:
  using Rocks = std::vector<engine::Ref<engine::SceneObject>>;

  static void RemoveBigAstroids();  // switches the whole field off

  void Clear(engine::Vec3 middle, float radius) const;  // switches off the rocks that reach into this ball

  void OnCreate() override { instance = this; }
  void OnStart() override;

  int bigNum = 20, smallNum = 200;
  int bigScale = 80, smallScale = 20;
  Rocks prefabBig, prefabSmall;
  engine::MaterialPtr matBig, matSmall;

  static inline engine::Ref<AsteroidField> instance;

 private:
  void PlaceBig();
  void PlaceSmall();
  engine::SceneObject& AddRock(const engine::SceneObject& prefab, const engine::MaterialPtr& material);
};

}  // namespace game
