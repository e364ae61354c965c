/*
 * Takes a big ship apart at its middle. OnCreate hangs Destroy on the end of the hull; Destroy
 * then darkens the sections, tears open the two ends that face each other, moves each half below a
 * wreck object of its own and removes the ship. The steps pass nothing on but the scene tree
 * itself, where the sections stand back first, so a section's place in that order decides its
 * half. GoDark and ChangeTextures work on whatever object they are given, without a break-up.
 */
#include "scenery/ships/DestroyBigShip.h"

#include "combat/hulls/Bystander.h"
#include "combat/hulls/Hull.h"
#include "combat/hulls/RandomTimeHullDestroy.h"
#include "combat/squadrons/BigShipWreck.h"
#include "combat/targeting/CannonAI.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/MeshRenderer.h"
#include "mission/effects/FX_Effect.h"
#include "physics/Layers.h"
#include "physics/MeshCollider.h"
#include "scenery/ships/BigShipSlot.h"
#include "scenery/ships/HideObjectsOnShipDestroy.h"
#include "scenery/ships/ModelPieces.h"
#include "scenery/ships/Sections.h"

namespace game {

using engine::MeshRenderer;
using engine::Renderer;
using engine::SceneObject;

BEHAVIOUR_TABLE(DestroyBigShip) {
  table.Fields<&DestroyBigShip::explosion, &DestroyBigShip::goodMaterial, &DestroyBigShip::brokenMaterial,
               &DestroyBigShip::outpost>();
}

void DestroyBigShip::OnCreate() {
  if (Hull* hull = Hull::Get(&Object())) hull->SetDestroyCallback({this, &DestroyBigShip::Destroy});
}

void DestroyBigShip::Destroy() {
  const SceneObject* const body = FindBody(Object());
  // A hull in one piece has no joint to break at, so such a ship just vanishes.
  if (body && body->ChildCount() >= 2) {
    HideEngines(Object());
    GoDark(*body);
    // A copy, because SetAdrift gives the sections new parents and so changes the list of
    // children.
    const std::vector<SceneObject*> sections(body->Children().begin(), body->Children().end());
    // With five sections the rear half gets two and the front half three. From two sections up
    // neither half is empty, which front() and back() below rely on.
    const auto rear = std::span(sections).first(sections.size() / 2), front = std::span(sections).subspan(rear.size());
    // The wall at a back end gets a half turn against the one at a front end, as the slots at both
    // ends are turned alike.
    TearOpen(front.front()->Child(Sections::kBackSlot), 180);
    TearOpen(rear.back()->Child(Sections::kFrontSlot), 0);
    SetAdrift(front, true);
    SetAdrift(rear, false);
  }
  // By now the sections hang below the wrecks, so they outlast the ship.
  SceneObject::Destroy(&Object());
}

void DestroyBigShip::GoDark(const SceneObject& body) {
  HideEngines(body);
  TimelyDestroyAllHulls(body);
  LightsOff(body);
}

SceneObject* DestroyBigShip::FindBody(const SceneObject& t0) {
  return t0.FindBelow(Sections::kHull);
}

// Models from recipes have their flames and position lights in one mesh.
void DestroyBigShip::HideEngines(const SceneObject& t0) {
  for (const char* glow : {"_Engines", ModelPieces::kLamps}) HideObjectsOnShipDestroy::HideAll(t0, glow);
}

// Until then they are neither armed nor hunted.
void DestroyBigShip::TimelyDestroyAllHulls(const SceneObject& t0) {
  for (SceneObject* child : t0.Children()) {
    // The search stops at a child with a hull: hulls further below it are not prepared here.
    if (child->Get<Hull>()) {
      if (auto* const gunner = child->Get<CannonAI>()) gunner->SetEnabled(false);
      child->Add<Bystander>();
      child->Add<RandomTimeHullDestroy>();
    } else {
      TimelyDestroyAllHulls(*child);
    }
  }
}

void DestroyBigShip::LightsOff(const SceneObject& t0) {
  const engine::Name lights("_ColorL");
  for (Renderer* renderer : t0.GetAllBelow<Renderer>(engine::Search::all))
    ChangeShaderColorInMaterials(*renderer, lights, {0, 0, 0, 1});
}

void DestroyBigShip::ChangeShaderColorInMaterials(Renderer& r, engine::Name id, engine::Color color) {
  // Slots without a material, and materials without this property, are passed over.
  for (size_t slot = 0; slot < r.Materials().size(); ++slot)
    if (r.GetMaterial(slot) && r.GetMaterial(slot)->Has(id)) r.SetColor(id, color, slot);
}

void DestroyBigShip::TearOpen(SceneObject* slot, float wallYaw) const {
  // A section without this slot breaks without effect or wall.
  if (!slot) return;
  if (FX_Effect* effect = FX_Effect::Get(explosion, slot->Place().Position())) {
    effect->Place().SetTurn(slot->Place().Turn());
    effect->Follow(slot);
  }
  const BigShipSlot* const end = slot->Get<BigShipSlot>();
  // The wall becomes a child of the slot, so it drifts along with the section. A slot without a
  // wall template stays open.
  if (SceneObject* wall = Sections::Put(end ? end->damagedWall.Get() : nullptr, slot->Place(), slot))
    wall->Place().RotateLocally({0, wallYaw, 0});
}

// A half turns about its section at the break. The ship's collider goes with the ship, so each section gets its own.
void DestroyBigShip::SetAdrift(std::span<SceneObject* const> sections, bool front) const {
  SceneObject& half = SceneObject::Create(front ? "Destroyed f" : "Destroyed b");
  const engine::Transform& pivot = (front ? sections.front() : sections.back())->Place();
  // The half is placed while it is still empty; moved later, it would drag its sections along.
  half.Place().SetPlace(pivot.Position(), pivot.Turn());
  for (SceneObject* section : sections) {
    section->SetParent(&half);
    section->SetLayer(engine::Layers::kHull);
    if (const auto* shown = section->Get<MeshRenderer>()) section->Add<engine::MeshCollider>().SetMesh(shown->mesh);
  }
  const PlaneBody* const ship = Object().Get<PlaneBody>();
  auto& wreck = half.Add<BigShipWreck>();
  // A ship hands its course times its speed to both wrecks, or a zero vector if it has no
  // PlaneBody. An outpost hands over the upward direction instead.
  wreck.Setup(outpost ? engine::kUp : Place().Forward() * (ship ? ship->speed : 0), front);
  if (outpost) wreck.OutpostRotation();
}

void DestroyBigShip::ChangeTextures(const SceneObject& t0) const {
  // A renderer on t0 itself is left out.
  for (Renderer* renderer : t0.GetAllBelow<Renderer>(engine::Search::all))
    if (&renderer->Object() != &t0) ChangeMaterials(*renderer);
}

void DestroyBigShip::ChangeMaterials(Renderer& r) const {
  // Materials are compared by pointer, so a copy of the good one is not replaced.
  for (size_t slot = 0; slot < r.Materials().size(); ++slot)
    if (r.GetMaterial(slot) == goodMaterial) r.SetMaterial(brokenMaterial, slot);
}

}  // namespace game
