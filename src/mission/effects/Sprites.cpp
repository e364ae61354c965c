/*
 * Makes the sprites for bolts, flashes and other lights, and the two materials behind them.
 * AddBolt and AddMuzzleFlash read their measures from the effect data and go through Add, which
 * sets the shared Light material and tells the shapes apart by the sprite's values alone.
 */
#include "mission/effects/Sprites.h"

#include "base/Log.h"
#include "mission/effects/EffectData.h"
#include "scenery/space/DrawPicture.h"

namespace game::Sprites {
namespace {

using engine::Color;
using engine::Material;
using engine::MaterialPtr;
using engine::SceneObject;
using engine::Sprite;
using engine::Vec2;

// Draws the sheet once on a square into a texture, which the returned material then uses.
MaterialPtr WithSheet(const char* shader, const char* sheet, int pixels) {
  auto material = std::make_shared<Material>(shader, shader);
  material->SetTexture(DrawPicture(MakeSquare(1), std::make_shared<Material>(sheet), pixels, {.mipMaps = true}));
  return material;
}

// How much of a bright sky it hides.
float CoverOf(eSprite shape) {
  // This counts on the order of the enum: the four bolts come first, so a shape inserted among
  // them would get full cover too.
  if (shape <= eSprite::tachyon || shape == eSprite::spark) return 1;
  return shape == eSprite::muzzle || shape == eSprite::shockRing ? 0.4f : 0;
}

}  // namespace

const MaterialPtr& Light() {
  static const MaterialPtr material = WithSheet("light_quad", "light_sheet", 1024);
  return material;
}

const MaterialPtr& Fire() {
  static const MaterialPtr material = WithSheet("fire_quad", "fire_sheet", 1152);
  return material;
}

engine::Vec3 ValuesOf(eSprite shape) {
  return {float(shape), CoverOf(shape), 0};
}

Sprite& Add(SceneObject& object, eSprite shape, Color color, Vec2 size) {
  Sprite& sprite = object.Add<Sprite>();
  sprite.SetMaterial(Light());
  sprite.color = color;
  sprite.size = size;
  // The shape goes second and its cover third: ion, number 2, gives (0, 2, 1, 0).
  sprite.values = engine::Vec4(0, ValuesOf(shape));
  return sprite;
}

Sprite& AddBolt(SceneObject& object, std::string_view look) {
  constexpr float kLeastAngle = 0.014f;  // nine pixels of 720, of which the core is two
  const engine::Json& data = engine::JsonMember(EffectData("bolts"), look);
  const auto shape = engine::EnumByName<eSprite>(engine::JsonText(data, "shape"));
  // An unknown shape is only logged; the bolt is then made as plasma.
  if (!shape) engine::Log::Error(fmt::format("art/effects.json has no bolt \"{}\"", look));
  Sprite& bolt = Add(object, shape.value_or(eSprite::plasma), EffectColor(data, "color", {}), EffectPair(data, "size"));
  bolt.alongForward = true;
  bolt.leastAngle = kLeastAngle;
  return bolt;
}

Sprite& AddMuzzleFlash(SceneObject& object, Color color) {
  const engine::Json& data = EffectData("muzzle_flash");
  const float size = engine::JsonFloat(data, "size");
  // The tongue lengthens only the first side: a size of 4 and a tongue of 2 give 6 by 4, moved 1
  // toward the eye.
  Sprite& flash = Add(object, eSprite::muzzle, color, {size + engine::JsonFloat(data, "tongue"), size});
  flash.alongForward = true;
  flash.toEye = size / 4;
  return flash;
}

}  // namespace game::Sprites
