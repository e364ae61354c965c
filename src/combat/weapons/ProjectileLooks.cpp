/*
 * Gives a missile its visible parts from the entry that bears its type's name. An entry with a
 * model makes a rocket with a flame, any other a number of bolts, and either may draw a trail. The
 * type must be set before, since it selects the entry. Dress belongs before Missile::OnCreate,
 * which would otherwise have put the missile itself into the empty list of bullets.
 */
#include "combat/weapons/ProjectileLooks.h"

#include "combat/weapons/Missile.h"
#include "data/JsonResource.h"
#include "mission/effects/EffectData.h"
#include "mission/effects/EngineTrail.h"
#include "mission/effects/Sprites.h"
#include "scenery/models/ModelObject.h"

namespace game {

namespace {

using engine::Color;
using engine::Json;
using engine::SceneObject;

const Json& LookOf(eMissile type) {
  return engine::JsonMember(engine::JsonResource("art/projectiles"), engine::NameOf(type));
}

Color ColorOf(const Json& look) {
  const Json& bolt = engine::JsonMember(EffectData("bolts"), engine::JsonText(look, "bolt"));
  // The projectile's own colour wins over that of its bolt.
  return EffectColor(look, "color", EffectColor(bolt, "color", {}));
}

void AddBolts(Missile& missile, const Json& look, int count) {
  for (int i = 0; i < count; ++i) {
    SceneObject& bullet = SceneObject::Create("Bullet", &missile.Object());
    engine::Sprite& bolt = Sprites::AddBolt(bullet, engine::JsonText(look, "bolt"));
    bolt.color = ColorOf(look);
    if (engine::KindOfJson(engine::JsonMember(look, "size")) == engine::JsonKind::array)
      bolt.size = EffectPair(look, "size");
    // The place in this list picks the offset in Missile::LayOutBullets.
    missile.bullets.push_back(bullet);
  }
}

// Flame and trail stand beside the model, which launchers also show on their rails.
void AddRocket(Missile& missile, const Json& look) {
  constexpr float kFlameSize = 4, kLeastAngle = 0.016f;
  const float scale = engine::JsonFloat(look, "scale", 1);
  // The list of bullets stays empty for a rocket, so Missile::OnCreate makes this model its only
  // one.
  missile.dummy = CreateModel(engine::JsonText(look, "model"), "player", &missile.Object());
  missile.dummy->Place().SetLocalScale(scale);
  SceneObject& flame = SceneObject::Create("Flame", &missile.Object());
  // At scale 1.5 the flame sits 3 units behind the centre and measures 6.
  flame.Place().SetLocalPosition({0, 0, -2 * scale});
  Sprites::Add(flame, eSprite::muzzle, ColorOf(look), engine::Vec2(kFlameSize * scale)).leastAngle = kLeastAngle;
}

}  // namespace

void ProjectileLooks::Dress(Missile& missile, int bullets) {
  constexpr float kTrailRadius = 0.5f, kTrailSeconds = 0.45f;
  const Json& look = LookOf(missile.type);
  if (missile.type < kFirstOfComputerPilots) missile.icon = "eMissile/" + engine::NameOf(missile.type);
  const bool isRocket = !engine::JsonText(look, "model").empty();
  if (isRocket) {
    AddRocket(missile, look);
  } else {
    AddBolts(missile, look, bullets);
  }
  // Rockets have a trail unless their entry denies it, bolts only if it asks for one.
  if (!engine::JsonBool(look, "trail", isRocket)) return;
  EngineTrail& trail = EngineTrail::Create(missile.Object(), {0, 0, -2},
                                           kTrailRadius * engine::JsonFloat(look, "scale", 1), ColorOf(look));
  trail.life = kTrailSeconds;
  missile.smoke = trail.Object();
}

void ProjectileLooks::AddMuzzleFlash(SceneObject& muzzle, eMissile shot, float scale) {
  // Takes the shot's colour, so flash and projectile match.
  Sprites::AddMuzzleFlash(muzzle, ColorOf(LookOf(shot))).size *= scale;
}

}  // namespace game
