/*
 * Paints planets from their descriptions in two JSON resources. Describe fills a material with a
 * body's values, and Bake uses such materials to draw relief, ground and shape into textures for
 * the final planet material. InSpace keeps a few of these for the sky, Lit turns one into a plain
 * picture under a fixed sun, and Get makes icons that stay for the whole run. The caches are
 * static and shared by all callers.
 */
#include "scenery/space/PlanetPictures.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "data/JsonResource.h"
#include "scenery/space/DrawPicture.h"

namespace game {
namespace {

using engine::Json;
using engine::Material;
using engine::MaterialPtr;
using engine::Vec3;

constexpr std::string_view kInSpace = "planet_space_";
constexpr int kIconPixels = 256;
constexpr size_t kKept = 6;  // planets in the sky at the same time, or soon again
constexpr Vec3 kSunlight{1.66f, 1.50f, 1.28f};

// Colours are written as people see them, and reach the shader as light.
Vec3 ReadLight(const std::string& hex) {
  // The first character is the sign before the digits and is skipped; an empty string makes substr
  // throw.
  const engine::Color colour = engine::Color::Hex(uint32_t(std::strtoul(hex.substr(1).c_str(), nullptr, 16)));
  // The power darkens the middle tones: 0.5 becomes about 0.22, while 0 and 1 stay.
  return glm::pow(Vec3(colour.r, colour.g, colour.b), Vec3(2.2f));
}

// The JSON type decides what the shader gets: text is a colour, a number a float, a list of texts
// an array of colours. Other lists become one vector, with zeros for what they lack and nothing
// taken beyond the fourth number. Booleans and nulls are passed over.
void SetValue(Material& material, const std::string& name, const Json& value) {
  if (value.is_string()) {
    // This entry names the body's kind and is no value for the shader.
    if (name != "like") material.SetVector(name, ReadLight(value.get<std::string>()));
  } else if (value.is_number()) {
    material.SetFloat(name, value.get<float>());
  } else if (value.is_array() && !value.empty() && value[0].is_string()) {
    for (size_t i = 0; i < value.size(); ++i)
      material.SetVector(fmt::format("{}[{}]", name, i), ReadLight(value[i].get<std::string>()));
  } else if (value.is_array()) {
    engine::Vec4 numbers(0);
    for (size_t i = 0; i < value.size() && i < 4; ++i) numbers[int(i)] = value[i].get<float>();
    material.SetVector(name, numbers);
  }
}

// A material with all that the files say of the body; none for an unknown name.
MaterialPtr Describe(const std::string& body, const char* shader) {
  const Json& kinds = engine::JsonResource("art/planets");
  const Json& bodies = engine::JsonResource("art/bodies");
  const Json& own = engine::JsonMember(bodies, body);
  if (!own.is_object()) return nullptr;
  const Json& kind = engine::JsonMember(kinds, engine::JsonText(own, "like"));
  // An unknown kind is only logged: the body still gets a material from its own values.
  if (!kind.is_object()) engine::Log::Error(fmt::format("art/bodies: {} is like nothing that is known", body));
  auto material = std::make_shared<Material>(shader, body);
  // The kind goes first, so that the body's own values replace those they share.
  for (const Json* values : {&kind, &own})
    if (values->is_object())
      for (const auto& [name, value] : values->items()) SetValue(*material, name, value);
  return material;
}

// Relief must be drawn before ground and shape, since both read it. The steps need no check of
// their own for an unknown name, as the first Describe has already found the body.
MaterialPtr Bake(const std::string& body, int pixels) {
  const MaterialPtr planet = Describe(body, "planet");
  if (!planet) return nullptr;
  const auto draw = [&](const char* shader, const engine::TexturePtr& relief, bool mipMaps) {
    const MaterialPtr step = Describe(body, shader);
    if (relief) step->SetTexture("uRelief", relief);
    return DrawPicture(PlanetPictures::Square(), step, pixels, {.mipMaps = mipMaps});
  };
  const engine::TexturePtr relief = draw("planet_relief", nullptr, false);
  planet->SetTexture("uGround", draw("planet_ground", relief, true));
  planet->SetTexture("uShape", draw("planet_shape", relief, true));
  // ReadLight raised this colour to 2.2; the inverse power brings it back to the way it was
  // written.
  planet->SetVector("_ColDay", glm::pow(Vec3(planet->GetVector("uC[4]")), Vec3(1 / 2.2f)));  // its rings take it on
  return planet;
}

}  // namespace

const engine::MeshPtr& PlanetPictures::Square() {
  // The argument is 1.144: enlarged by that much, a body that reaches 1/1.144 of the way to the
  // picture's edge gets a radius of 1.
  static const engine::MeshPtr square = MakeSquare(1 / kRadius);
  return square;
}

MaterialPtr PlanetPictures::InSpace(std::string_view path, int pixels) {
  struct Kept {
    std::string body;
    int pixels;
    MaterialPtr material;
  };
  static std::vector<Kept> kept;  // the one used last is the last
  const size_t name = path.rfind(kInSpace);
  if (name == std::string_view::npos) return nullptr;
  // All that follows the last marker is the body: "Planets/planet_space_earth" gives "earth".
  const std::string body(path.substr(name + kInSpace.size()));
  const auto known =
      std::ranges::find_if(kept, [&](const Kept& one) { return one.body == body && one.pixels == pixels; });
  if (known != kept.end()) {
    // A hit moves to the back and the others keep their order: a, b, c becomes b, c, a after a hit
    // on a.
    std::rotate(known, known + 1, kept.end());
    return kept.back().material;
  }
  const MaterialPtr material = Bake(body, pixels);
  if (!material) return nullptr;
  // The front is the one unused for longest. Dropping it here doesn't end a material that a scene
  // still holds.
  if (kept.size() == kKept) kept.erase(kept.begin());
  kept.push_back({body, pixels, material});
  return material;
}

MaterialPtr PlanetPictures::Lit(const Material& planet, Vec3 toSun) {
  // The cached planet keeps its shader and its sun, since the changes go to a copy.
  const auto lit = std::make_shared<Material>(planet);
  const engine::TexturePtr ground = planet.GetTexture("uGround");
  lit->SetVector("_SunDir", toSun);
  const engine::TexturePtr picture =
      DrawPicture(Square(), lit, ground ? ground->Width() : kIconPixels, {.mipMaps = true});
  // The shader changes after the picture is drawn, because the drawing still needs the planet's
  // own shader.
  lit->SetShader(engine::Shader::Find("planet_lit"));
  lit->SetTexture(picture);
  return lit;
}

MaterialPtr PlanetPictures::Get(const std::string& body) {
  static std::map<std::string, MaterialPtr> pictures;
  const auto known = pictures.find(body);
  if (known != pictures.end()) return known->second;
  MaterialPtr picture;
  if (const MaterialPtr planet = Bake(body, kIconPixels)) {
    planet->SetVector("uSunCol", kSunlight);
    planet->SetVector("_SunDir", planet->GetShader()->FindValue("_SunDir")->initial);  // not that of the last flight
    picture = std::make_shared<Material>("ui", "planet_" + body);
    picture->SetTexture(DrawPicture(Square(), planet, kIconPixels, {.premultiply = true}));
  }
  // A failed name is remembered too, as an empty pointer, and isn't baked again.
  return pictures[body] = picture;
}

}  // namespace game
