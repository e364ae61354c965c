// Weather, sun, stars, air and clouds. They are drawn in this order: space or black, stars, planets, all that is solid,
// the air, the sun, the distant clouds. The last three stand at the greatest depth, and cost nothing where land is.
#include "graphics/Light.h"
#include "mission/effects/LensFlare2.h"
#include "mission/effects/MoveSky.h"
#include "mission/effects/PlanetSprite.h"
#include "physics/Layers.h"
#include "scenery/light/Cirrus.h"
#include "scenery/light/CloudArea.h"
#include "scenery/light/DistantClouds.h"
#include "scenery/light/RenderCubemap.h"
#include "scenery/light/SunFlare.h"
#include "scenery/light/SunMoonTexture.h"
#include "scenery/light/Weather.h"
#include "scenery/places/BuildPlace.h"
#include "scenery/places/SkyBody.h"
#include "scenery/space/DrawPicture.h"
#include "scenery/space/SpaceSky.h"
#include "scenery/space/StarsGeneratorForPlanet.h"

namespace game::places {
namespace {

using engine::Layers;
using engine::Material;

// Intensity of the light where a place has air; the place's own "power" then reaches only Weather.
constexpr float kSunOnModels = 1.8f;
constexpr float kBodyDistance = 6000;
constexpr int kSunBehindPlanets = 1980;  // in space: a place in the drawing order

// For what surrounds the viewer or has no mesh yet: the margin without limit keeps the renderer
// from being judged by its mesh's own bounds.
MeshRenderer& AddAllRound(SceneObject& parent, std::string_view name, MeshPtr mesh, MaterialPtr material) {
  MeshRenderer& renderer = AddShown(parent, name, std::move(mesh), std::move(material));
  renderer.margin = INFINITY;
  return renderer;
}

// The renderer starts without a mesh, with only its material. The caller picks the generator:
// StarsGeneratorForPlanet under air, StarsGenerator in space.
template <class Generator>
void AddStars(SceneObject& sky) {
  SceneObject& stars = AddAllRound(sky, "Stars", nullptr, std::make_shared<Material>("stars")).Object();
  stars.SetLayer(Layers::kStars);
  stars.Add<Generator>();
}

MaterialPtr MakeSunDisc(PlaceData place, bool isMoon) {
  const auto bake = [](float moon) {
    const auto picture = std::make_shared<Material>("sun_picture");
    picture->SetFloat("uMoon", moon);
    return DrawPicture(MakeSquare(1), picture, 512);
  };
  // Both pictures are baked at the first call and then shared by all places, so nothing that
  // belongs to one place may go into them. Colour and size are set on the material below, which is
  // new at each call.
  static const engine::TexturePtr sun = bake(0), moon = bake(1);
  auto disc = std::make_shared<Material>("sun_disc");
  disc->SetTexture(isMoon ? moon : sun);
  disc->SetColor(place["sun"]["color"].Light());
  disc->SetFloat("uSize", place["sun"]["size"].Number());
  // Only space moves the disc to another place in the drawing order; under air it keeps the one
  // its shader gives.
  if (!place["sky"]) disc->SetQueue(kSunBehindPlanets);
  return disc;
}

// The renderer begins with the sun's picture even where the place asks for a moon; the moon waits
// in SunMoonTexture. Without "moon" both materials carry the same picture.
void AddSun(SceneObject& sky, PlaceData place) {
  SceneObject& sun = AddAllRound(sky, "Sun", MakeSquare(0.5f), MakeSunDisc(place, false)).Object();
  sun.Add<SunFlare>();
  sun.Add<SunMoonTexture>().moonMaterial = MakeSunDisc(place, bool(place["sun"]["moon"]));
}

// "radius" is an angle in degrees as seen from the middle. The scale is distance times its
// tangent, so a radius of 3 gives about 314 at a distance of 6000, and changing kBodyDistance
// leaves the apparent size as it was.
void AddBody(SceneObject& sky, PlaceData data, Vec3 toSun) {
  const float radius = data["radius"].Number();
  SceneObject& object = SceneObject::Create("Planet", &sky);
  object.SetLayer(Layers::kSky);
  object.Place().SetLocalPosition(data.Direction() * kBodyDistance);
  object.Place().SetLocalTurn(engine::LookAlong(data.Direction()));
  object.Place().SetLocalScale(kBodyDistance * std::tan(radius * engine::kDegrees));
  auto& body = object.Add<SkyBody>();
  body.body = data["body"].Text();
  body.isOwnPlanet = bool(data["ownPlanet"]);
  // The limits themselves belong to the smaller picture: a radius of 15 gets 512 pixels, and one
  // of 3 gets 128.
  body.pixels = radius > 15 ? 1024 : radius > 3 ? 512 : 128;
  body.light = data["light"].Light();
  const Vec2 litFrom(data["litFrom"].Vector());
  // A body may have a light direction of its own, as heading and elevation; otherwise it is lit
  // from the place's sun.
  body.toSun = data["litFrom"] ? PlaceData::Direction(litFrom.x, litFrom.y) : toSun;

  if (const PlaceData ring = data["ring"])
    body.AddRings(ring["color"].Paint(), ring["open"].Number(), ring["roll"].Number());
}

// The shader's name is put together from two independent choices, so four must exist: "dome",
// "dome_arch", "dome_bare" and "dome_arch_bare". The arch's values are set only on the two that
// have one.
MaterialPtr MakeAir(PlaceData place) {
  const PlaceData arch = place["sky"]["arch"];
  const bool isBare = bool(place["sky"]["uLandEnds"]);
  MaterialPtr air = place["sky"].MaterialOf(fmt::format("dome{}{}", arch ? "_arch" : "", isBare ? "_bare" : ""));
  if (!arch) return air;
  // The fourth number tells the shader the kind of arch: 1 for "rings", 2 for any other text.
  air->SetVector("uArch", engine::Vec4(arch.Direction(), arch["kind"].Text() == "rings" ? 1 : 2));
  // Edges are given in degrees but handed over as cosines: 60 becomes 0.5. A wider angle gives a
  // smaller number, so their order turns round.
  air->SetVector("uArchAt", glm::cos(arch["edges"].Vector() * engine::kDegrees));
  size_t i = 0;
  for (const PlaceData color : arch["colors"].Items()) air->SetColor(fmt::format("uArchCol[{}]", i++), color.Light());
  return air;
}

// The air fills the whole box, or only its upper half when a deck of clouds fills the lower one.
// Stars and bodies go below `sky`, while air and deck go directly below `top`.
void AddAir(SceneObject& top, SceneObject& sky, PlaceData place) {
  constexpr engine::DrawState kOpaque{engine::Blend::none, engine::Depth::read, engine::Cull::none};
  const PlaceData data = place["sky"], sun = place["sun"];
  const MaterialPtr air = MakeAir(place);
  SceneObject& dome = AddAllRound(top, "Air", place["deck"] ? SpaceSky::UpperBox() : SpaceSky::Box(), air).Object();
  dome.SetLayer(Layers::kSky);
  if (place["deck"]) {
    const MaterialPtr clouds = data.MaterialOf("dome_deck");
    place["deck"].Furnish(*clouds);
    // The deck covers what is behind it even when the air above it blends. Depth is still read, so
    // that solid things stay in front.
    clouds->SetState(kOpaque);
    AddAllRound(top, "Deck", SpaceSky::LowerBox(), clouds).Object().SetLayer(Layers::kSky);
  }
  dome.Add<Cirrus>();
  // Stars and bodies must show through the air, so it keeps its blending and a night box is laid
  // behind it. With neither of them nothing lies behind, and the air can be drawn opaque without
  // that box.
  if (data["stars"] || data["bodies"]) {
    AddAllRound(sky, "Night", SpaceSky::Box(), std::make_shared<Material>("night"));
  } else {
    air->SetState(kOpaque);
  }
  if (data["stars"]) AddStars<StarsGeneratorForPlanet>(sky);
  // The sun's "heading" says where its light goes, so the sun itself stands opposite: light toward
  // 90 comes from 270, at the same elevation.
  for (const PlaceData body : data["bodies"].Items())
    AddBody(sky, body, PlaceData::Direction(sun["heading"].Number() + 180, sun["elevation"].Number()));
}

void AddSpace(SceneObject& sky, PlaceData place) {
  SceneObject& gas = SceneObject::Create("Gas and dust", &sky);
  gas.SetLayer(Layers::kSky);
  gas.Add<SpaceSky>().rich = true;
  AddStars<StarsGenerator>(sky);
  PlanetSprite::Create(sky, place["planetRadius"].Number());
}

}  // namespace

void BuildWeather(SceneObject& top, PlaceData place) {
  const PlaceData data = place["weather"], sun = place["sun"];
  const bool hasAir = bool(place["sky"]);
  SceneObject& light = SceneObject::Create("Sunlight", &top);
  light.Place().SetLocalEuler({sun["elevation"].Number(), sun["heading"].Number(), 0});
  // With air, the light has a fixed strength and the true power goes to weather.sunPower; without
  // air, the power is the light's strength.
  light.Add<engine::Light>().intensity = hasAir ? kSunOnModels : sun["power"].Number();

  auto& weather = SceneObject::Create("Weather", &top).Add<Weather>();
  weather.type = data["type"].Kind(eWeather::noon);
  // The keys in the data equal the names of the fields, so a new colour needs only one more pair.
  // The first is written out as std::pair because the list's type is deduced from it, which bare
  // braces don't allow.
  for (const auto& [name, color] : {std::pair("colorLight", &Weather::colorLight),
                                    {"colorAmbient", &Weather::colorAmbient},
                                    {"colorBottomLight", &Weather::colorBottomLight},
                                    {"colorBackLight", &Weather::colorBackLight},
                                    {"colorSky", &Weather::colorSky},
                                    {"colorSkySun", &Weather::colorSkySun},
                                    {"colorHorizon", &Weather::colorHorizon},
                                    {"colorHorizonSun", &Weather::colorHorizonSun},
                                    {"colorClouds", &Weather::colorClouds},
                                    {"colorWater", &Weather::colorWater}})
    weather.*color = data[name].Light();
  weather.fogStart = data["fogStart"].Number();
  weather.fogEnd = data["fogEnd"].Number();
  weather.closeCloudsNum = data["closeCloudsNum"].Whole();
  weather.distantCloudsNum = data["distantCloudsNum"].Whole();
  weather.lensFlareMul = data["lensFlareMul"].Number();
  weather.sunLight = light;
  weather.sunPower = sun["power"].Number();
  weather.thin = place["sky"]["uThin"].Vector();
  weather.brightenModels = hasAir;
}

// A "sky" entry decides between air and space; exactly one of them is built. The order of these
// calls is not the drawing order: the sun is made first, yet under air it is drawn after nearly
// everything.
void BuildSky(SceneObject& top, PlaceData place) {
  SceneObject& sky = SceneObject::Create("Sky", &top);
  sky.SetLayer(Layers::kSky);
  sky.Add<MoveSky>();
  AddSun(sky, place);
  if (place["sky"]) {
    AddAir(top, sky, place);
  } else {
    AddSpace(sky, place);
  }
  LensFlare2::Create(sky);

  MeshRenderer& blur = AddAllRound(top, "Reflections", SpaceSky::Box(), std::make_shared<Material>("cube_blur"));
  // Switched off, since this box would otherwise be drawn all round the viewer; it only holds mesh
  // and material beside RenderCubemap.
  blur.SetEnabled(false);
  blur.Object().Add<RenderCubemap>();
}

void BuildClouds(SceneObject& top, PlaceData place) {
  const PlaceData data = place["clouds"];
  // Close and distant clouds get separate materials but the same three colours, the first being
  // the one that Weather also receives, so the two kinds match.
  const auto add = [&](const char* name, const char* shader) -> SceneObject& {
    const MaterialPtr material = data.MaterialOf(shader);
    material->SetColor("uL[0]", place["weather"]["colorClouds"].Light());
    material->SetColor("uL[1]", data["shade"].Light());
    material->SetColor("uL[2]", data["foot"].Light());
    return AddAllRound(top, name, nullptr, material).Object();
  };
  add("Close clouds", "cloud").Add<CloudArea>().spread = data["spread"].Number();

  const float height = data["farHeight"].Number();
  SceneObject& distant = add("Distant clouds", "cloud_far");
  distant.SetLayer(Layers::kSky);
  // Position and scale belong together: a point 260 up in the mesh stays at 450 whatever the
  // height. Flatter clouds therefore rise at their foot, which is at 190 for a height of 1 and at
  // 320 for 0.5.
  distant.Place().SetLocalPosition({0, 450 - 260 * height, 0});
  distant.Place().SetLocalScale({1, height, 1});
  distant.Add<DistantClouds>();
}

}  // namespace game::places
