/*
 * Turns a named description into a light object and the global ambient and window colours. Missing
 * or malformed colours keep the value they had before Read, so each default must be set first.
 */
#include "scenery/light/SceneLight.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "data/JsonResource.h"
#include "graphics/Light.h"
#include "graphics/Material.h"

namespace game {
namespace {

using engine::Color;
using engine::Json;
using engine::Light;

const Json& Describe(std::string_view kind) {
  const Json& found = engine::JsonMember(engine::JsonResource("art/light"), kind);
  if (!found.is_object()) engine::Log::Error(fmt::format("art/light describes no light \"{}\"", kind));
  return found;
}

void Read(const Json& light, std::string_view name, Color& color) {
  const Json& value = engine::JsonMember(light, name);
  // Only an array of exactly three numbers is taken; alpha then becomes 1.
  if (!value.is_array() || value.size() != 3) return;
  for (const Json& part : value)
    if (!part.is_number()) return;
  color = {value[0].get<float>(), value[1].get<float>(), value[2].get<float>(), 1};
}

}  // namespace

engine::SceneObject& CreateSceneLight(std::string_view kind, engine::Vec3 toSun, engine::SceneObject* parent) {
  const Json& light = Describe(kind);
  engine::SceneObject& object = engine::SceneObject::Create("Sunlight", parent);
  // A light looks along its rays, hence away from the sun.
  object.Place().SetTurn(engine::LookAlong(-toSun));
  Read(light, "sun", object.Add<Light>().color);
  // Reset first, or colours absent from this description would stay from the last scene.
  Light::ambient = {};
  Read(light, "top", Light::ambient.above);
  Read(light, "bottom", Light::ambient.below);
  Read(light, "rim", Light::ambient.rim);
  Color windows{1, 0.82f, 0.5f, 1};
  Read(light, "windows", windows);
  engine::Material::SetGlobalColor("uLights", windows);
  return object;
}

}  // namespace game
