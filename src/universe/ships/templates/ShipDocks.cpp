/*
 * Builds the places that ships fly into. A dock is a trigger zone at the hangar's mouth, with a
 * separate object for where the ship is parked, and lights under a "Hangar" object that the
 * trigger refers to. A gate gets one object for each phase of its construction, plus a passage,
 * and hands all of them to JumpGateConstruction, which picks what to show when it is created.
 */
#include "universe/ships/templates/ShipDocks.h"

#include "graphics/MeshRenderer.h"
#include "mission/effects/Sprites.h"
#include "physics/BoxCollider.h"
#include "physics/CapsuleCollider.h"
#include "scenery/behaviours/moving/DockingLight.h"
#include "scenery/behaviours/moving/RotateStationRing.h"
#include "universe/docking/DockingTrigger.h"
#include "universe/ships/ShipModel.h"
#include "universe/travel/JumpGateConstruction.h"
#include "universe/travel/JumpGateTrigger.h"
#include "universe/travel/PassageTemplates.h"

namespace game {

namespace {

using engine::SceneObject;

SceneObject& PutAt(SceneObject& parent, std::string_view name, const ModelPlace& place) {
  SceneObject& object = SceneObject::Create(name, &parent);
  object.Place().SetLocalPosition(place.at);
  object.Place().SetLocalEuler(place.turn);
  return object;
}

constexpr engine::Color kOpenHangar = engine::Color::Hex(0x6BD36B);

// Two rows of lights that widen away from the mouth and show the way in.
void AddApproachLights(SceneObject& hangar, engine::Vec2 mouth) {
  constexpr int kPairs = 8;
  constexpr float kApart = 45, kWidening = 2, kSize = 9;
  for (int pair = 1; pair <= kPairs; ++pair) {
    for (const float side : {-1.0f, 1.0f}) {
      // With a mouth 40 wide, the first pair stands at x = -22 and 22, 45 ahead of it, and the
      // eighth at x = -36 and 36, 360 ahead. They lie halfway between the middle of the mouth and
      // its lower edge.
      const engine::Vec3 at(side * (mouth.x / 2 + kWidening * float(pair)), -mouth.y / 4, kApart * float(pair));
      SceneObject& lamp = PutAt(hangar, "Approach light", {at});
      Sprites::Add(lamp, eSprite::glow, kOpenHangar, engine::Vec2(kSize));
      lamp.Add<DockingLight>();
    }
  }
}

// The lights of an open hangar, over its mouth and before it.
void AddHangarLight(SceneObject& zone, engine::Vec2 size) {
  SceneObject& hangar = SceneObject::Create("Hangar", &zone);
  AddApproachLights(hangar, size);
  SceneObject& light = SceneObject::Create("Mouth", &hangar);
  auto& renderer = light.Add<engine::MeshRenderer>();
  renderer.mesh = PassageTemplates::Square();
  renderer.SetMaterial(std::make_shared<engine::Material>("unlit_add", "open hangar"));
  renderer.GetMaterial()->SetColor(kOpenHangar.WithAlpha(0.25f));
  light.Place().SetLocalScale({size.x / 2, size.y / 2, 1});
  // The zone must have its DockingTrigger by now, which is why AddDock adds the lights last.
  zone.Get<DockingTrigger>()->hangar = hangar;
}

}  // namespace

SceneObject& AddDock(SceneObject& top, const CatalogueEntry::Dock& dock) {
  // A thumb is not as exact as the mouth is small: the zone is wider, and stands out of it.
  constexpr float kDepth = 50, kStandsOut = 10, kLeeway = 24;
  SceneObject& zone = PutAt(top, "Dock", dock.mouth);
  auto& box = zone.Add<engine::BoxCollider>();
  box.SetTrigger(true);
  // A mouth of 40 x 20 with 10 above gives a box of 64 x 54 x 50. Its centre is raised by half of
  // `above`, so it reaches 12 past the mouth at the sides and below, and 22 at the top. In depth
  // it runs from -15 to 35.
  box.SetSize({dock.size.x + kLeeway, dock.size.y + kLeeway + dock.above, kDepth});
  box.SetCenter({0, dock.above / 2, kStandsOut});
  auto& capsule = zone.Add<engine::CapsuleCollider>();
  capsule.SetTrigger(true);
  capsule.SetAlong(engine::CapsuleCollider::Axis::x);
  capsule.SetHeight(dock.size.x);
  capsule.SetRadius(dock.size.y / 2);
  // The parked place is a child of the top object, not of the zone, because it is given in the
  // same space as the mouth.
  zone.Add<DockingTrigger>().dockedPosition = PutAt(top, "Docked position", dock.parked);
  AddHangarLight(zone, dock.size);
  return zone;
}

void BuildGate(SceneObject& top, SceneObject* dock) {
  constexpr int kPhases = 10;
  constexpr float kInnerRadius = 88;
  auto& construction = top.Add<JumpGateConstruction>();
  // The dock may be null: JumpGateConstruction tests it before use.
  construction.dockingTrigger = dock;
  for (int segments = 1; segments <= kPhases; ++segments) {
    SceneObject& phase = SceneObject::CreateInactive("Phase", &top);  // only the one that is shown gets its models
    for (int i = 0; i < segments; ++i) {
      SceneObject& segment = SceneObject::Create("Segment", &phase);
      // Segments are 36 degrees apart whatever the phase, so the third phase has them at 0, 36 and
      // 72, and only the tenth closes the ring.
      segment.Place().SetLocalEuler({0, 0, 360.0f / kPhases * float(i)});
      segment.Add<ShipModel>().model = "gate_seg";
    }
    if (segments == kPhases) phase.Add<RotateStationRing>();  // once the ring is closed
    // The order matters: JumpGateConstruction chooses a phase by its index, and index 0 has one
    // segment.
    construction.phases.push_back(phase);
  }
  construction.jumpGateTrigger = PassageTemplates::AddPassage(SceneObject::Create("Passage", &top), kInnerRadius, true);
}

}  // namespace game
