// Everything that shines and is no model: bolts, flashes, glows, flares. All of it shares one material and is drawn in
// one call, so change a sprite's own fields (color, size, turn) and never its material.
//
//   Sprites::AddBolt(bullet, "plasma");
//   Sprites::Add(lamp, eSprite::glow, Color::Hex(0xFF4A3A), {4, 4}).toEye = 1;
#pragma once

#include "base/EnumNames.h"
#include "graphics/Sprite.h"
#include "scene/SceneObject.h"

namespace game {

// In the order in which the shader "light_sheet" bakes them.
NAMED_ENUM(eSprite, plasma, redPlasma, ion, tachyon, glow, spark, streak, shockRing, flareHex, flareRing, trail, muzzle)

namespace Sprites {

engine::Sprite& Add(engine::SceneObject& object, eSprite shape, engine::Color color, engine::Vec2 size);
// Lies along the object's forward axis. `look` is one of the "bolts" of assets/art/effects.json.
engine::Sprite& AddBolt(engine::SceneObject& object, std::string_view look);
// A star at the object's place; whoever fires shows it for a moment.
engine::Sprite& AddMuzzleFlash(engine::SceneObject& object, engine::Color color = engine::Color::Hex(0xFFA040));

// For particle systems and ribbons. The pictures are baked when they are first asked for.
const engine::MaterialPtr& Light();  // takes the values of a shape
const engine::MaterialPtr& Fire();   // takes the first and the last picture of a life
engine::Vec3 ValuesOf(eSprite shape);

}  // namespace Sprites
}  // namespace game
