/*
 * Puts together the space behind a screen from a view, a planet's name and perhaps a camera. The
 * view selects a composition, whose sun direction serves both the scene's light and the planet. In
 * the menu and the intro the planet hangs on the camera, is held in the picture by KeepInView and
 * gets a moving sun; at the base it stands in the world with its light baked in. The result refers
 * to the parts that were made, and what was left out stays empty in it.
 */
#include "scenery/space/SpaceBackdrop.h"

#include "physics/Layers.h"
#include "scenery/light/SceneLight.h"
#include "scenery/models/ModelObject.h"
#include "scenery/space/CruisingShip.h"
#include "scenery/space/KeepInView.h"
#include "scenery/space/PlanetPictures.h"
#include "scenery/space/SpaceSky.h"
#include "scenery/space/StarsGenerator.h"
#include "scenery/space/Sun.h"

namespace game {
namespace {

using engine::Camera;
using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec2;
using engine::Vec3;
using View = SpaceBackdropOptions::View;

constexpr int kMoonPixels = 128;
constexpr float kPlanetDistance = 900;
constexpr float kSunSize = 850;
constexpr Vec3 kSunrise{0.42f, 0.918f, 0.05f};  // just over the planet's edge, in its radii
constexpr Vec3 kBesideHangar{-56, -310, 750};
constexpr Vec3 kSunOnHangarPlanet{0.6f, 0.6f, -0.5f};
constexpr float kSizeBesideHangar = 400;

// Where the planet stands in the picture, see KeepInView, and where its sun is.
struct Composition {
  Vec2 middle;
  float leastLeft, radius;
  Vec3 toSun;
  float sunSpeed;  // radians a second
  float roll;      // of the planet, in degrees
};

const Composition& CompositionOf(View view) {
  static const Composition menu{{0.728f, 0.82f}, 1.295f, 0.589f, {-0.83f, 0.49f, -0.56f}, -0.002f, 0};
  static const Composition intro{{0.5f, 1.48f}, 0, 0.9f, {0.4f, 0.5f, 0.77f}, 0.01f, -38};
  // Only the sun's direction counts here: the base places its planet by the constants for the
  // hangar.
  static const Composition base{{}, 0, 0, {-0.15f, 0.55f, 0.82f}, 0, 0};
  return view == View::menu ? menu : view == View::intro ? intro : base;
}

Camera& MakeCamera() {
  Camera& camera = SceneObject::Create("Scene camera").Add<Camera>();
  camera.fieldOfView = 50;
  camera.near = 1;
  camera.background = {0, 0, 0, 1};
  // The interface layer is left out of the picture of a camera made here; a camera that the scene
  // brings keeps its own settings.
  camera.Sees(engine::Layers::kMui, false);
  return camera;
}

SceneObject& MakeStars(Camera& camera, SceneObject& parent) {
  static const auto material = std::make_shared<engine::Material>("stars");
  // The object stays inactive until renderer and camera are set, since StarsGenerator looks for
  // the renderer on creation and would follow the chase camera if it had none of its own.
  SceneObject& stars = SceneObject::CreateInactive("Stars", &parent);
  auto& renderer = stars.Add<MeshRenderer>();
  renderer.SetMaterial(material);
  renderer.margin = INFINITY;
  stars.Add<StarsGenerator>().camera = camera;
  stars.SetActive(true);
  return stars;
}

MeshRenderer& MakeBody(std::string_view name, const std::string& body, int pixels, SceneObject& parent, Vec3 toSun) {
  SceneObject& object = SceneObject::Create(name, &parent);
  auto& renderer = object.Add<MeshRenderer>();
  renderer.mesh = PlanetPictures::Square();
  renderer.SetMaterial(PlanetPictures::InSpace("Planets/planet_space_" + body, pixels));
  // An unknown body leaves the renderer without a material, and it is returned all the same.
  if (renderer.GetMaterial()) renderer.SetVector("_SunDir", engine::Vec4(toSun, 0));
  return renderer;
}

void KeepAt(SceneObject& object, Vec2 middle, float leastLeft, float radius, float distance) {
  auto& keep = object.Add<KeepInView>();
  keep.middle = middle;
  keep.leastLeft = leastLeft;
  keep.radius = radius;
  keep.distance = distance;
}

// LightPlanetInMenu replaces x and z by the sine and cosine of its angle, a direction of length 1
// on the level. The height is therefore divided by the level length of toSun, which keeps the
// sun's elevation. In the intro that length is 0.868, so the height 0.5 becomes 0.576 and the
// angle starts at 0.479.
LightPlanetInMenu& LetSunWander(SceneObject& planet, const Composition& look) {
  auto& sunlight = planet.Add<LightPlanetInMenu>();
  sunlight.speedX = look.sunSpeed;
  sunlight.angle = std::atan2(look.toSun.x, look.toSun.z);
  sunlight.offset.y = look.toSun.y / std::hypot(look.toSun.x, look.toSun.z);
  return sunlight;
}

void AddMoon(Camera& camera) {
  constexpr Vec3 kToSun{-0.93f, 0.3f, -0.2f};  // half of it is dark, which tells it from a planet
  MeshRenderer& moon = MakeBody("Moon", "moon", kMoonPixels, camera.Object(), kToSun);
  // The moon is held 50 further away than the planet.
  KeepAt(moon.Object(), {0.838f, 0.105f}, 0, 0.031f, kPlanetDistance + 50);
}

// Two that fly together.
void AddShips(SceneObject& parent) {
  // Both get the same path and the same time on it; the offset alone sets them apart, so they keep
  // formation.
  const auto add = [&](const char* model, Vec3 offset) {
    auto& ship = CreateModel(model, "player", &parent).Add<CruisingShip>();
    ship.centre = {25, -13, 190};
    ship.reach = {95, 13, 105};
    ship.secondsRound = 75;
    ship.time = 64;
    ship.offset = offset;
  };
  add("interceptor", {0, 0, 0});
  add("fighter", {17, -2, -16});
}

}  // namespace

SpaceBackdrop BuildSpaceBackdrop(const SpaceBackdropOptions& options) {
  const Composition& look = CompositionOf(options.view);
  Camera& camera = options.camera ? *options.camera : MakeCamera();
  SceneObject& space = SceneObject::Create("Space");
  CreateSceneLight("space", look.toSun, &space);
  SceneObject& far = SceneObject::Create("Sky and stars", &space);
  SceneObject::Create("Sky", &far).Add<SpaceSky>();
  MakeStars(camera, far);

  SpaceBackdrop backdrop{.camera = camera, .stars = far};
  if (!options.planet.empty()) {
    // A fixed planet belongs to the world, so the hangar's camera can move without taking it
    // along.
    const bool isFixed = options.view == View::base;
    MeshRenderer& planet =
        MakeBody("Planet", options.planet, PlanetPictures::kPixels, isFixed ? space : camera.Object(), look.toSun);
    backdrop.planet = planet;
    if (isFixed) {
      // The planet is turned along the line from the world's origin to its place.
      planet.Place().SetPlace(kBesideHangar, engine::LookAlong(kBesideHangar));
      planet.Place().SetLocalScale(kSizeBesideHangar);
      // Lit wants the sun in the square's own axes, so the turn has to be set before this
      // conversion.
      const Vec3 toSun = planet.Place().DirectionFromWorld(engine::Normalized(kSunOnHangarPlanet));
      // The baked light replaces the direction that MakeBody set, and no LightPlanetInMenu is
      // added: sunlight stays empty for this view.
      if (planet.GetMaterial()) planet.SetMaterial(PlanetPictures::Lit(*planet.GetMaterial(), toSun));
    } else {
      KeepAt(planet.Object(), look.middle, look.leastLeft, look.radius, kPlanetDistance);
      planet.Place().SetLocalTurn(engine::AngleAxis(look.roll, engine::kForward));
      backdrop.sunlight = LetSunWander(planet.Object(), look);
    }
  }
  if (options.view == View::intro && backdrop.planet) {
    // The planet's roll of -38 degrees would carry its child along. Turning the sun's place and
    // the sun itself by 38 cancels it, so kSunrise can be written as seen upright.
    const engine::Quat upright = engine::AngleAxis(-look.roll, engine::kForward);
    engine::Transform& sun = CreateSun(kSunSize, &backdrop.planet->Object()).Place();
    sun.SetLocalPosition(upright * kSunrise);
    sun.SetLocalTurn(upright);
  }
  if (options.view == View::menu) {
    AddMoon(camera);
    AddShips(space);
  }
  return backdrop;
}

}  // namespace game
