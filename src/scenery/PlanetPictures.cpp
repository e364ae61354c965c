/*
 * Turns the JSON descriptions of planets and moons into materials, and draws each into a small
 * texture for the user interface. Look merges the values of a body's kind with its own; Get adds
 * sunlight and pixel size, has Draw render the result once, and keeps the picture by name. Draw
 * builds a camera and a square for the purpose and removes them at once.
 */
#include "scenery/PlanetPictures.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "data/Json.h"
#include "data/Resources.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "scene/SceneObject.h"

namespace game {
namespace {

using engine::Json;
using engine::Material;
using engine::MaterialPtr;
using engine::SceneObject;
using engine::Vec3;

constexpr int kPixels = 256;
constexpr int kLayer = 31;  // nothing else is on it
constexpr Vec3 kSunlight{1.66f, 1.50f, 1.28f};

// A file that is missing or unreadable is logged and counts as an empty object, so that later
// lookups find no bodies instead of failing.
Json ReadFile(const char* path) {
  const auto text = engine::Resources::Text(path);
  auto json = engine::ParseJson(text ? *text : "");
  if (!json) engine::Log::Error(fmt::format("{} is missing or no JSON", path));
  return json.value_or(Json::object());
}

// Colours are written as people see them, and reach the shader as light.
Vec3 ReadLight(const std::string& hex) {
  // The first character, the # of "#FFD33B", is dropped before the hex digits are read.
  const engine::Color colour = engine::Color::Hex(uint32_t(std::strtoul(hex.substr(1).c_str(), nullptr, 16)));
  // A channel of 0.5 becomes about 0.22.
  return glm::pow(Vec3(colour.r, colour.g, colour.b), Vec3(2.2f));
}

// The JSON type decides what is set: a string is a colour, a number a float, a list of strings an
// array of colours, and another list a vector.
void SetValue(Material& material, const std::string& name, const Json& value) {
  if (value.is_string()) {
    // "like" names the kind of the body and is no value for the shader.
    if (name != "like") material.SetVector(name, ReadLight(value.get<std::string>()));
  } else if (value.is_number()) {
    material.SetFloat(name, value.get<float>());
  } else if (value.is_array() && !value.empty() && value[0].is_string()) {
    for (size_t i = 0; i < value.size(); ++i)
      material.SetVector(fmt::format("{}[{}]", name, i), ReadLight(value[i].get<std::string>()));
  } else if (value.is_array()) {
    // Numbers that are not given stay 0, and those after the fourth are ignored: [1, 2] becomes
    // (1, 2, 0, 0).
    engine::Vec4 numbers(0);
    for (size_t i = 0; i < value.size() && i < 4; ++i) numbers[int(i)] = value[i].get<float>();
    material.SetVector(name, numbers);
  }
}

const engine::MeshPtr& Square() {
  static const engine::MeshPtr square = [] {
    auto mesh = std::make_shared<engine::Mesh>();
    // Reaches 1.2 to each side, a little more than the 1.144 that the camera in Draw sees, so that
    // it fills the picture.
    mesh->positions = {{-1.2f, -1.2f, 0}, {-1.2f, 1.2f, 0}, {1.2f, 1.2f, 0}, {1.2f, -1.2f, 0}};
    mesh->uv = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    mesh->submeshes = {{0, 1, 2, 0, 2, 3}};
    return mesh;
  }();
  return square;
}

engine::TexturePtr Draw(const MaterialPtr& look) {
  auto picture =
      std::make_shared<engine::RenderTexture>(kPixels, kPixels, false, engine::Texture::Options{.premultiply = true});
  SceneObject& studio = SceneObject::Create("Picture of a planet");
  auto& camera = studio.Add<engine::Camera>();
  // Switched off, as it is to draw only when RenderNow asks for it.
  camera.SetEnabled(false);
  camera.orthographic = true;
  camera.halfHeight = 1 / PlanetPictures::kRadius;
  // Unsigned, since bit 31 is the sign bit of an int.
  camera.layers = 1u << kLayer;
  camera.background = {0, 0, 0, 0};
  camera.target = picture;
  SceneObject& planet = SceneObject::Create("Planet", &studio);
  planet.SetLayer(kLayer);
  planet.Place().SetLocalPosition({0, 0, 10});
  auto& renderer = planet.Add<engine::MeshRenderer>();
  renderer.mesh = Square();
  renderer.SetMaterial(look);
  camera.RenderNow();
  // Takes the planet, its child, along. It goes at once, so that it isn't in the next picture,
  // which uses the same layer. The texture is held by `picture` and stays.
  SceneObject::DestroyNow(&studio);
  return picture;
}

}  // namespace

MaterialPtr PlanetPictures::Look(const std::string& body) {
  static const Json kinds = ReadFile("art/planets"), bodies = ReadFile("art/bodies");
  const Json& own = engine::JsonMember(bodies, body);
  if (!own.is_object()) return nullptr;
  auto look = std::make_shared<Material>("planet", body);
  const Json& kind = engine::JsonMember(kinds, engine::JsonText(own, "like"));
  if (!kind.is_object()) engine::Log::Error(fmt::format("art/bodies: {} is like nothing that is known", body));
  // The kind comes first, so that the body's own values replace those of the same name.
  for (const Json* values : {&kind, &own})
    if (values->is_object())
      for (const auto& [name, value] : values->items()) SetValue(*look, name, value);
  // Set after the values, so that a ring from the files is cancelled.
  look->SetVector("uRing", engine::Vec4(0));  // rings are objects of their own
  return look;
}

MaterialPtr PlanetPictures::Get(const std::string& body) {
  static std::map<std::string, MaterialPtr> pictures;
  const auto known = pictures.find(body);
  if (known != pictures.end()) return known->second;
  MaterialPtr picture;
  if (const MaterialPtr look = Look(body)) {
    look->SetVector("uSunCol", kSunlight);
    // The size of a pixel in radii of the body: the view is 2.288 wide, and 2.288 / 256 is about
    // 0.009.
    look->SetFloat("uPx", 2 / kRadius / float(kPixels));
    picture = std::make_shared<Material>("ui", "planet_" + body);
    picture->SetTexture(Draw(look));
  }
  // An unknown body is kept too, as an empty picture, and isn't looked up again.
  return pictures[body] = picture;
}

}  // namespace game
