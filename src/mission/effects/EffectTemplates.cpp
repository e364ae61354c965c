// The templates "FX/FX_1" and so on: particle systems after the numbers and rules of assets/art/effects.json.
#include "base/Numbers.h"
#include "core/services/SoundData.h"
#include "data/JsonResource.h"
#include "graphics/ParticleSystem.h"
#include "mission/effects/EffectData.h"
#include "mission/effects/FX_Effect.h"
#include "mission/effects/Sprites.h"
#include "scene/Templates.h"

namespace game {
namespace {

using engine::Color;
using engine::Json;
using engine::ParticleSystem;
using engine::SceneObject;
using engine::Vec3;

// The first and the last picture that a particle passes through, as the shader "fire_sheet" bakes them.
constexpr Vec3 kFireball{0, 15, 0}, kFlame{3, 9, 0}, kPuff{20, 31, 0}, kThickPuff{17, 22, 0};

// The settings of one effect, read once from its entry and then shared by the functions that add
// its particle systems.
struct EffectRecipe {
  explicit EffectRecipe(const Json& own) {
    const Json& like = EffectData(engine::JsonText(own, "like"));
    // The entry's own number wins, then that of the entry named in "like". A "like" in that second
    // entry is not followed, and colours are not inherited at all.
    const auto number = [&](const char* key) { return engine::JsonFloat(own, key, engine::JsonFloat(like, key)); };
    life = number("life");
    size = number("S");
    fireballs = int(number("fireballs"));
    sparks = int(number("sparks"));
    dust = int(number("dust"));
    ring = number("ring") > 0;
    light = EffectColor(own, "color", Color::Hex(0xFFB066));
    puffs = EffectColor(own, "puffs", Color::Hex(0x8C8072));
  }

  float life, size;
  int fireballs, sparks, dust;
  bool ring;
  Color light, puffs;
};

// The common start of all systems here: entered in the effect's list, not playing by itself, and
// silent, since the rate is 0 until a caller adds bursts or a rate.
ParticleSystem& AddSystem(FX_Effect& effect, SceneObject& holder, const engine::MaterialPtr& material, Vec3 values) {
  auto& system = holder.Add<ParticleSystem>();
  system.SetMaterial(material);
  system.values = values;
  system.playOnEnable = system.loop = system.inWorld = false;
  system.rate = 0;
  system.speed = 0;
  system.spread = 180;
  // The effect's `lifeTime` must be set before the first system is added; both build functions
  // begin with it.
  system.duration = effect.lifeTime / 4;
  effect.particle.emplace_back(system);
  return system;
}

// One picture that is born with the effect and fades until `until` of its life.
ParticleSystem& AddLight(FX_Effect& effect, eSprite shape, Color color, float size, float until) {
  ParticleSystem& light = AddSystem(effect, effect.Object(), Sprites::Light(), Sprites::ValuesOf(shape));
  light.bursts = {{0, 1}};
  light.lifetime = effect.lifeTime * until;
  light.size = size;
  light.colors = {{0, color}, {0.4f, color.WithAlpha(0.6f)}, {1, color.WithAlpha(0)}};
  return light;
}

void AddFlash(FX_Effect& effect, const EffectRecipe& recipe) {
  // Without fireballs it is a mere hit, which gets another picture and a flash that lasts 0.5 of
  // the life instead of 0.3.
  const bool isHit = recipe.fireballs == 0;
  ParticleSystem& glow =
      AddLight(effect, isHit ? eSprite::muzzle : eSprite::glow, recipe.light, 2.6f * recipe.size, isHit ? 0.5f : 0.3f);
  glow.endSize = 1.45f;
  glow.toEye = recipe.size / 2;
  glow.rotation = {0, engine::kPi};
  glow.fadesNear = true;
  // From three fireballs on a streak is added, twice as large as the glow and gone in half its
  // time.
  if (recipe.fireballs > 2) AddLight(effect, eSprite::streak, recipe.light, 5.2f * recipe.size, 0.15f).aspect = 0.03f;
}

void AddSparks(FX_Effect& effect, const EffectRecipe& recipe) {
  // The fixed 0.35 keeps the sparks of small effects from vanishing: size 10 gives 0.7, size 1
  // still 0.385.
  ParticleSystem& sparks = AddLight(effect, eSprite::spark, recipe.light, 0.035f * recipe.size + 0.35f, 0.62f);
  sparks.values.y = 0;  // they only add light, or they would be dark lines on the fire
  sparks.bursts = {{0, recipe.sparks}};
  sparks.drag = 3.4f / recipe.life;
  // Where drag slows in proportion to speed, a particle travels speed / drag in all, so this
  // factor ties the reach to the size and not to the life. Size 10 and life 2 give a drag of 1.7
  // and a speed of 32.3, spread from about 16 to 45.
  const float speed = 1.9f * recipe.size * sparks.drag;
  sparks.speed = {0.5f * speed, 1.4f * speed};
  sparks.stretch = 0.09f * recipe.life;
}

void AddRing(FX_Effect& effect, const EffectRecipe& recipe) {
  ParticleSystem& ring = AddLight(effect, eSprite::shockRing, recipe.light, 1.7f * recipe.size, 0.38f);
  // The ring comes 0.04 of the life after the flash and lasts 0.38 of it, so it is gone at 0.42.
  ring.bursts = {{0.04f * recipe.life, 1}};
  ring.endSize = 2.1f;
  ring.aspect = 0.34f;
  ring.rotation = {-0.5f, 0.5f};
}

ParticleSystem& AddPuffs(FX_Effect& effect, SceneObject& holder, Vec3 pictures, Color color) {
  ParticleSystem& puffs = AddSystem(effect, holder, Sprites::Fire(), pictures);
  puffs.rotation = {0, 2 * engine::kPi};
  puffs.spin = {-0.3f, 0.3f};
  puffs.colors = {{0, color}};
  puffs.fadesNear = true;
  return puffs;
}

void AddFireballs(FX_Effect& effect, const EffectRecipe& recipe) {
  constexpr float kLatest = 0.16f;
  ParticleSystem& balls = AddPuffs(effect, effect.Object(), kFireball, {});
  for (int i = 0; i < recipe.fireballs; ++i) {
    const float share = float(i) / float(recipe.fireballs);
    // The square crowds the births at the start: four fireballs with a life of 1 come at 0, 0.01,
    // 0.04 and 0.09. As the share stays below 1, none comes as late as 0.16.
    balls.bursts.push_back({kLatest * recipe.life * share * share, 1});
  }
  // The longest lifetime is what remains after the latest birth, so no fireball outlives the
  // effect.
  balls.lifetime = {0.75f * recipe.life, (1 - kLatest) * recipe.life};
  balls.size = {0.85f * recipe.size, 1.35f * recipe.size};
  balls.endSize = 1.25f;
  balls.radius = 0.2f * recipe.size;
  balls.drag = 3 / recipe.life;
  // Multiplied by the drag for the same reason as with the sparks; the reach is at most about half
  // the size.
  balls.speed = {0, 0.5f * recipe.size * balls.drag};
  balls.toEye = recipe.size / 4;
}

// Earth or water, thrown up and falling back.
void AddDust(FX_Effect& effect, const EffectRecipe& recipe) {
  // Only the dust has a direction, so it gets a child object that is turned upward while the other
  // systems stay on the effect itself.
  SceneObject& upward = SceneObject::Create("Upward", &effect.Object());
  upward.Place().SetLocalEuler({-90, 0, 0});
  ParticleSystem& dust = AddPuffs(effect, upward, kPuff, recipe.puffs);
  dust.inWorld = true;
  dust.bursts = {{0, recipe.dust}};
  dust.lifetime = {0.7f * recipe.life, recipe.life};
  dust.size = {0.6f * recipe.size, recipe.size};
  dust.endSize = 1.7f;
  dust.spread = 22;
  const float speed = recipe.size / recipe.life;
  dust.speed = {1.5f * speed, 5 * speed};
  // Without drag, a particle thrown straight up at 5 * speed would come to rest just at the end of
  // the life, and one at 1.5 * speed would turn at 0.3 of it and be back at its start at 0.6.
  dust.pull = {0, -5 * speed / recipe.life, 0};
}

void BuildExplosion(FX_Effect& effect, const EffectRecipe& recipe) {
  effect.lifeTime = recipe.life;
  if (recipe.dust > 0) AddDust(effect, recipe);
  if (recipe.fireballs > 0) AddFireballs(effect, recipe);
  // Dust alone makes no flash.
  if (recipe.fireballs + recipe.sparks > 0) AddFlash(effect, recipe);
  if (recipe.sparks > 0) AddSparks(effect, recipe);
  if (recipe.ring) AddRing(effect, recipe);
}

// Puffs keep much of their ship's speed at first, or a fast one would leave a dotted line. They thin out by their
// colour: the pictures of a puff that ends have holes.
ParticleSystem& AddStream(FX_Effect& effect, Vec3 pictures, Color color, float scale, float shareOfLife) {
  const Json& smoke = EffectData("smoke");
  const engine::Vec2 size = EffectPair(smoke, "size");
  ParticleSystem& stream = AddPuffs(effect, effect.Object(), pictures, color);
  stream.loop = stream.inWorld = true;
  // The file gives the time between puffs: 0.05 s means 20 a second. The default of 1 keeps the
  // division valid when the entry is missing.
  stream.rate = 1 / engine::JsonFloat(smoke, "puff_every", 1);
  stream.lifetime = engine::JsonFloat(smoke, "life") * shareOfLife;
  stream.size = {1.8f * size.x * scale, 3 * size.x * scale};
  // A stream with a shorter life also grows less. If the sizes are 2 and 8, the full life ends at
  // 3 times the first size, and half the life at 2 times.
  stream.endSize = engine::Lerp(1, size.y / size.x * 0.75f, shareOfLife);
  stream.speed = {0, 2};
  stream.colors = {{0, color.WithAlpha(0.75f)}, {0.4f, color.WithAlpha(0.6f)}, {1, color.WithAlpha(0)}};
  stream.inherit = 0.78f;
  stream.drag = 0.8f;
  return stream;
}

void BuildPlume(FX_Effect& effect, const EffectRecipe& recipe, bool burns) {
  effect.lifeTime = 3600;  // its ship hides it
  AddStream(effect, kThickPuff, recipe.puffs, recipe.size, 1);
  if (!burns) return;
  const float until = engine::JsonFloat(EffectData("smoke"), "fire_until");
  // The flame lives only for the share `until` of the smoke's life. Its colours replace those
  // AddStream has set: full until 0.6 of its own life, then fading out.
  AddStream(effect, kFlame, {}, recipe.size, until).colors = {{0.6f, {}}, {1, Color().WithAlpha(0)}};
}

eSoundFX SoundOfEffect(eFX kind) {
  return engine::JsonEnum(SoundData("effectSounds"), engine::NameOf(kind), eSoundFX::none);
}

bool BuildEffect(std::string_view name, SceneObject& top) {
  constexpr std::string_view kPrefix = "FX_";
  // "FX_12" gives 12. The smaller of the two lengths keeps substr from throwing on a name shorter
  // than the prefix, and a rest that is no number counts as 0.
  const auto kind = engine::EnumByNumber<eFX>(engine::IntOr(name.substr(std::min(kPrefix.size(), name.size())), 0));
  if (!kind) return false;
  const Json& data = engine::JsonMember(EffectData("kinds"), engine::NameOf(*kind));
  // A kind without an object in the data is refused before anything is added to `top`.
  if (engine::KindOfJson(data) != engine::JsonKind::object) return false;
  auto& effect = top.Add<FX_Effect>();
  effect.sound = SoundOfEffect(*kind);
  if (engine::JsonBool(data, "plume")) {
    BuildPlume(effect, EffectRecipe(data), engine::JsonBool(data, "burns"));
  } else {
    BuildExplosion(effect, EffectRecipe(data));
  }
  return true;
}

// The comma expression registers the builder while the program's static objects are set up; the
// constant exists only to make that call happen.
[[maybe_unused]] const bool effectsRegistered = (engine::Templates::RegisterFolder("FX", BuildEffect), true);

}  // namespace
}  // namespace game
