/*
 * Builds the hangar scene round the docked ship and keeps its picture wide enough for that ship.
 * Create makes three cameras on one pivot, then the room with its docking place, then the shadow.
 * BuildOutside fills the view past the mouth with a copied location or a space backdrop; for a
 * location it also moves the room there. OnFrame gives the three cameras one field of view,
 * without which room and place would not fit together.
 */
#include "economy/hangar/HangarRoom.h"

#include "core/touch/BaseCamera.h"
#include "data/JsonResource.h"
#include "economy/hangar/PlaneShadowHangar.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/DrawList.h"
#include "graphics/MeshRenderer.h"
#include "graphics/PictureShare.h"
#include "graphics/Screen.h"
#include "mission/control/Mission.h"
#include "mission/effects/PlanetSprite.h"
#include "physics/Layers.h"
#include "physics/Physics.h"
#include "scenery/ground/Location.h"
#include "scenery/light/ColorSetup.h"
#include "scenery/light/GraphicQuality.h"
#include "scenery/models/ModelObject.h"
#include "scenery/places/PlaceData.h"
#include "scenery/space/SpaceBackdrop.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {
namespace {

using engine::Layers;
using engine::PictureShare;

constexpr float kHangarFieldOfView = 46, kShipYaw = 225;  // degrees
constexpr Vec3 kFirstView{12, 22, 0};
constexpr float kAboveGround = 45;
// Room cameras draw into depths 0 to 0.1 and the outside camera into 0.1 to 1, so the room covers
// the place even where land lies nearer to the eye.
constexpr float kRoomsDepth = 0.1f;  // its part of the picture's

// Members of "hangar" in art/light.json.
PlaceData HangarLight(std::string_view member) {
  return PlaceData(engine::JsonResource("art/light"))["hangar"][member];
}

// `light` lists values of the shaders.
void Illuminate(const SceneObject& object, const PlaceData& light) {
  for (MeshRenderer* const renderer : object.GetAllBelow<MeshRenderer>(engine::Search::all))
    for (size_t slot = 0; slot < renderer->Materials().size(); ++slot)
      if (renderer->GetMaterial(slot)) light.Furnish(*renderer->OwnMaterial(slot));
}

void SetLamps(const SceneObject& object, Name value, float number) {
  for (MeshRenderer* const renderer : object.GetAllBelow<MeshRenderer>(engine::Search::all))
    if (renderer->Object().GetName() == "Lamps") renderer->SetFloat(value, number);
}

}  // namespace

BEHAVIOUR_TABLE(HangarRoom) {}

HangarRoom& HangarRoom::Create(Camera& interfaceCamera) {
  HangarRoom& room = SceneObject::Create("Hangar room").Add<HangarRoom>();
  room.BuildCameras(interfaceCamera);
  room.BuildDock();
  PlaneShadowHangar::Create();
  return room;
}

// They turn round the place where the ship stands.
void HangarRoom::BuildCameras(Camera& interfaceCamera) {
  SceneObject& pivot = SceneObject::Create("Camera pivot", &Object());
  pivot.Place().SetLocalEuler(kFirstView);
  SceneObject& eye = SceneObject::Create("Scene camera", &pivot);
  eye.Place().SetLocalPosition({0, 1, -BaseCamera::zoom});
  pivot.Add<BaseCamera>().cam = eye;

  solid = AddRoomCamera(eye, 0);
  // Here the room is drawn up to the last opaque queue; lights starts at the next one, so the two
  // neither overlap nor leave a gap.
  solid->Object().Get<PictureShare>()->lastQueue = engine::DrawList::kLastOpaqueQueue;
  outside = eye.Add<Camera>();
  outside->order = 1;
  outside->fieldOfView = kHangarFieldOfView;
  // Clearing here would wipe the room that solid has drawn before.
  outside->clear = Camera::Clear::nothing;
  eye.Add<PictureShare>().depths = {kRoomsDepth, 1};
  outside->near = 20;
  outside->far = 20000;
  outside->Sees(Layers::kMui, false);
  outside->Sees(Layers::kHangar, false);
  lights = AddRoomCamera(eye, 2);
  lights->clear = Camera::Clear::nothing;
  lights->Object().Get<PictureShare>()->firstQueue = engine::DrawList::kLastOpaqueQueue + 1;

  ColorSetup& picture = ColorSetup::Create(*solid, interfaceCamera);
  picture.cam2 = outside;
  picture.cam3 = lights;
  picture.Object().Add<GraphicQuality>();
}

Camera& HangarRoom::AddRoomCamera(SceneObject& eye, int order) {
  auto& camera = SceneObject::Create("Room camera", &eye).Add<Camera>();
  camera.order = order;
  camera.fieldOfView = kHangarFieldOfView;
  camera.Object().Add<PictureShare>().depths = {0, kRoomsDepth};
  camera.near = 1;
  camera.far = 150;
  camera.layers = Layers::Mask(Layers::kHangar);
  return camera;
}

void HangarRoom::BuildDock() {
  SceneObject& dock = SceneObject::Create("Dock", &Object());
  SceneObject& room = CreateModel("hangar_room", "player", &dock);
  room.SetLayerOfAll(Layers::kHangar);
  // Ships get this same list in Shelter, so that room and ship are lit alike; the room's own
  // values come after it.
  Illuminate(room, HangarLight("all"));
  Illuminate(room, HangarLight("room"));
  if (auto* const walls = room.Get<MeshRenderer>()) walls->OwnMaterial()->SetShader(engine::Shader::Find("hull_even"));
  SetLamps(room, "_Lamps", HangarLight("lamps").Number());
  SceneObject& pad = SceneObject::Create("Docked position", &dock);
  pad.Place().SetLocalEuler({0, kShipYaw, 0});
  auto& zone = dock.Add<DockingTrigger>();
  zone.inBase = room;
  zone.dockedPosition = pad;
}

// Needed for each new copy of a ship: the outside camera does not see this layer, and the room
// cameras see nothing else.
void HangarRoom::Shelter(SceneObject& ship) {
  ship.SetLayerOfAll(Layers::kHangar);
  Illuminate(ship, HangarLight("all"));
  SetLamps(ship, "_Thrust", 0);
}

float HangarRoom::WholeShipDistance() {
  constexpr float kOfLeastDistance = 1.7f;
  return PlayerShipsInBase::planeBody ? PlayerShipsInBase::planeBody->zoom * kOfLeastDistance : 0;
}

// The view widens where the ship would reach behind the side panels: on narrow screens, and for a ship from which the
// camera cannot go far enough.
void HangarRoom::OnFrame() {
  constexpr float kUsualShip = 6, kPanels = 9.5f, kScreenHeight = 10;  // in units of the screen
  constexpr float kMostWidening = 2.6f;
  // A whole-ship distance of 18 with a limit of 15 gives 1.2, and the ship counts as 6 * 1.44 =
  // 8.64 units. Within the limit, or with no ship, it stays 6.
  const float tooNear = std::max(WholeShipDistance() / float(BaseCamera::zoomHMax), 1.0f);
  const float ship = kUsualShip * tooNear * tooNear;  // its nearer end grows faster than the whole
  const float between = kScreenHeight * engine::Screen::Aspect() - kPanels;
  // At 16:9 there are 17.8 - 9.5 = 8.3 units between the panels, so a ship of 6 needs no widening.
  // At 4:3 there are 3.8, which gives 1.57. The floor of 1 keeps the divisor positive on screens
  // narrower than the panels.
  const float widening = std::clamp(ship / std::max(between, 1.0f), 1.0f, kMostWidening);
  // The tangent is scaled and not the angle, since the width seen grows with it: 1.57 turns 46
  // degrees into about 67.
  const float half = std::atan(widening * std::tan(kHangarFieldOfView / 2 * engine::kDegrees));
  for (const Ref<Camera>& camera : {solid, outside, lights})
    if (camera) camera->fieldOfView = 2 * half / engine::kDegrees;
}

Routine HangarRoom::BuildOutside() {
  SpaceMap::BuildWorld();
  SpaceMap::OrbitPlanets();
  const eLocation kind = Mission::FindSite().kind;
  // A range test over the enum: the kinds from lo_orbit to space_close have to stay together in
  // it.
  const bool isOrbit = kind >= eLocation::lo_orbit && kind <= eLocation::space_close;
  const SceneObject* const place = isOrbit || kind == eLocation::space ? nullptr : Location::GetLocationPrefab(kind);
  if (!place) {
    BuildOrbit(isOrbit);
    co_return;
  }
  // The room never turns, as its light would have to turn with it.
  Place().SetPosition(Vec3(PlaceData::Of(kind)["view"].Vector()));
  SceneObject::CopyAt(*place, Vec3(0), engine::kNoTurn);
  // The ray in SettleOnGround has to find the copied ground. PlayerShipsInBase waits 9 frames,
  // longer than these 4, before it reads the docking place.
  co_await engine::Frames(4);
  SettleOnGround();
}

// In flight the planet lies below the ship, where the mouth would not show it.
void HangarRoom::BuildOrbit(bool hasPlanet) {
  const std::vector<SpaceLocationPtr> planets = PlanetSprite::FindPlanets(hasPlanet ? 1 : 0);
  BuildSpaceBackdrop({.view = SpaceBackdropOptions::View::base,
                      .planet = planets.empty() ? "" : engine::NameOf(planets.front()->icon),
                      .camera = outside.Get()});
}

void HangarRoom::SettleOnGround() {
  constexpr float kSky = 2000;
  const Vec3 at = Place().Position();
  engine::RayHit hit;
  if (!Location::HasTerrain()) return;
  // The ray covers heights from 2000 to -2000. Ground at 12 puts the room at 57, ground below zero
  // at 45; with no hit the height from "view" stays.
  if (engine::Physics::Raycast({{at.x, kSky, at.z}, -engine::kUp}, 2 * kSky, Layers::Mask(Layers::kGround), hit))
    Place().SetPosition({at.x, std::max(hit.point.y, 0.0f) + kAboveGround, at.z});
}

}  // namespace game
