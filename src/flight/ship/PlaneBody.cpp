// A ship's creation, names, upgrades and end.
#include "flight/ship/PlaneBody.h"

#include "audio/AudioSource.h"
#include "base/Log.h"
#include "combat/hulls/Hull.h"
#include "combat/weapons/Weapons.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/ship/BoostFlame.h"
#include "flight/ship/PlaneDestroyed.h"
#include "flight/ship/PlaneSmoke.h"
#include "graphics/MeshRenderer.h"
#include "mission/control/Mission.h"
#include "mission/effects/EngineHeatMaterial.h"
#include "mission/effects/FX_Effect.h"
#include "mission/effects/L_O_D_Fighter.h"
#include "scene/Time.h"
#include "scenery/models/MergeMesh.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {

using engine::Log;
using engine::SceneObject;

BEHAVIOUR_TABLE(PlaneBody) {
  table.Fields<&PlaneBody::myName, &PlaneBody::myClass, &PlaneBody::shipType, &PlaneBody::spaceSpeed,
               &PlaneBody::turnSpeed, &PlaneBody::overdrive, &PlaneBody::shootTime, &PlaneBody::zoom,
               &PlaneBody::decalsNum, &PlaneBody::explHit, &PlaneBody::explGround, &PlaneBody::initLOD,
               &PlaneBody::mainBone, &PlaneBody::smoke>();
  table.Operation<&PlaneBody::SetPlayerPlane>("SetPlayerPlane");
  table.Operation<&PlaneBody::SetHeading>("SetHeading");
}

PlaneBody* PlaneBody::GetPlaneBody(const SceneObject* node) {
  return node ? node->GetUpwards<PlaneBody>() : nullptr;
}

std::string PlaneBody::GetShipTypeName(eShipType t) {
  return Trl::Get("tShipType_" + engine::NameOf(t));
}

std::string PlaneBody::GetPlaneName() const {
  return myClass.empty() ? Trl::Get(myName) : Trl::Get(myClass) + "\n" + Trl::Get(myName);
}

std::string PlaneBody::GetPlaneNameShort() const {
  // For "tSpitfire" the key is "tSpitfire_S". Without such a text the full name is used, which may
  // have two lines.
  const std::string key = myName + "_S";
  return Trl::Has(key) ? Trl::Get(key) : GetPlaneName();
}

engine::TexturePtr PlaneBody::GetPicture() const {
  return ShipRig::PictureOf(Object());
}

// --- Creation.

void PlaneBody::OnCreate() {
  // Added if the template lacks it, so CallbackHit can use sii without a check.
  sii = Object().GetOrAdd<ShipInputInterface>();
  weapons = Object().GetOrAdd<Weapons>();
  // Relies on the order of eShipType: capital, carrier and station come after spaceTransporter and
  // may lack smoke without a warning.
  if (!smoke && shipType <= eShipType::spaceTransporter)
    Log::Warning(myName + " smoke slot not attached, ship will not show smoke");
  audios = Object().Get<engine::AudioSource>();
  if (audios) {
    audios->Stop();
    audios->volume = 0;
  }
  climbAngle = 70;
  climbAngleAI = 35;
  // The starting value to which ApplyUpgrades adds, so upgrades have to come after creation.
  maxSpeed = spaceSpeed;
  flames = ShipFlames::FindAndHide(Object());
  if (shipType != eShipType::station) {
    FindEngines(Object());
    // No model has an "_Engines" part yet: one from a recipe has the glow of all its engines in one mesh.
    if (!firstEngineParentMerge && !Object().FindBelow("Lamps"))
      Log::Warning("Cannot find _Engines in ship " + Object().GetName());
  }
  ShipRig::HidePartsOfOtherScene(Object());
  if (initLOD) Object().GetOrAdd<L_O_D_Fighter>().SetCloseLOD();
}

// Walks down the tree until it meets a part called "_Engines" and merges the meshes in it. Only
// the first such part is handled; further ones are passed over together with what is below them.
void PlaneBody::FindEngines(SceneObject& node) {
  for (SceneObject* const child : node.Children()) {
    if (child->GetName() != "_Engines") {
      FindEngines(*child);
      continue;
    }
    if (std::exchange(firstEngineParentMerge, true)) continue;
    MergeMesh& merger = child->Add<MergeMesh>();
    // The merge has to wait until the heat copies exist, so it is called by hand below.
    merger.mergeOnStart = false;
    merger.maxObjectsToMerge = 32;
    merger.vertexColors = false;
    // A list of its own, because CreateEngineHeat adds children to this same parent. The new
    // copies are thus not copied in their turn.
    const std::vector<SceneObject*> engines(child->Children().begin(), child->Children().end());
    // Counts instead of asking whether there is one, since every part has to be visited to get its
    // heat.
    if (std::ranges::count_if(engines, [](SceneObject* part) { return CreateEngineHeat(*part); }) > 0) {
      merger.MergeMeshNow();
    } else {
      Log::Warning("Found _Engines but no engines inside in " + Object().GetName());
    }
  }
}

// Puts a copy of twice the size, with the heat material, beside a part that has the animated
// engine shader. For other parts it adds nothing and returns false.
bool PlaneBody::CreateEngineHeat(SceneObject& part) {
  const auto* const renderer = part.Get<engine::MeshRenderer>();
  const engine::MaterialPtr glow = renderer ? renderer->GetMaterial() : nullptr;
  if (!glow || !glow->GetShader() || glow->GetShader()->GetName() != "Custom/Engine_animated") return false;
  SceneObject& heat = SceneObject::Copy(part, part.Parent());
  heat.Place().SetLocalScale(part.Place().LocalScale() * 2.0f);
  heat.Get<engine::MeshRenderer>()->SetMaterial(EngineHeatMaterial::Get(glow));
  return true;
}

void PlaneBody::OnStart() {
  // In the base a ship gets no callbacks, roll node or bank speed, so rollNode can be empty for a
  // ship's whole life.
  if (Player::IsInBase()) return;
  hull = Object().Get<Hull>();
  if (hull) {
    hull->SetDestroyCallback({this, &PlaneBody::CallbackDie});
    hull->SetHitCallback({this, &PlaneBody::CallbackHit});
    // The object has to outlast its hull's end, as Dead still works with it and decides whether it
    // goes at once.
    hull->destroyOnDead = false;
  }
  rollNode = ShipRig::MakeRollNode(Object());
  if (auto* const flame = flames.engineBoost ? flames.engineBoost->Get<BoostFlame>() : nullptr) flame->FindLamps();
  speed = 0;
  Run(SetBankLater());
}

engine::Routine PlaneBody::SetBankLater() {
  co_await engine::NextFrame();
  // Read one frame late, so changes made to turnSpeed in the meantime count. A turnSpeed of 1
  // means no bank at all; 2 gives 9, 11 stays 11 and 20 gives 12.
  rollSpeed = turnSpeed == 1 ? 0 : float(std::clamp(turnSpeed, 9, 12));
}

void PlaneBody::ApplyUpgrades() {
  // This may run before OnStart has set the hull.
  if (!hull) hull = Hull::Get(&Object());
  if (!hull || !playerPlane) return;
  ShipRig::UpgradeParts(Object(), *hull, *playerPlane);
  // These are added to the present values, so a second call would count them twice. Speed 150 with
  // an upgrade of 3 becomes 180.
  maxSpeed += 10 * playerPlane->GetUpgrade(eShipParam::speed_battle);
  turnSpeed += playerPlane->GetUpgrade(eShipParam::speed_turn);
  overdrive += playerPlane->GetUpgrade(eShipParam::boost);
}

// --- Damage and the end.

void PlaneBody::CallbackHit() {
  // Smoke starts above 60 percent damage for whoever flies the ship; the shake and the pad's
  // response are for the player alone.
  if (hull && hull->GetDamage() > 0.6f) ActivateSmoke();
  if (sii->controlledBy != ShipInputInterface::eContolledBy::player) return;
  PlaneCamera::Shake(8);
  ControllerInput::OnPlaneHit();
}

void PlaneBody::ActivateSmoke() {
  if (smoke) smoke->Smoke1();
}

void PlaneBody::Dead() {
  // Further calls do nothing, so the blast is shown and the mission is told only once.
  if (dead) return;
  if (IsFlownByPlayer()) PlaneCamera::WatchLoss(Place().Position(), Place().Forward() * speed);
  if (explHit != eFX::none) PlaneDestroyed::ShowDriftingBlast(explHit, Object(), speed);
  if (smoke) smoke->Smoke2();
  dead = true;
  deadTime = engine::Time::Now();
  // Told after dead is set and before the object may be destroyed: the mission can still look at
  // the ship, and IsAlive already says false.
  Mission::OnShipFell(*this);
  // When SetupWreck returns true, the ship's own object is no longer needed. In the other cases it
  // stays in the scene, marked as dead.
  if (!dontFlyWhenDead && PlaneDestroyed::SetupWreck(this)) SceneObject::Destroy(&Object());
}

void PlaneBody::Bum(bool onGround) {
  // Let go before the ship is destroyed below, or the smoke would vanish with it.
  if (smoke) smoke->Detatch();
  const engine::Vec3 at = Place().Position();
  if (onGround) {
    PlaneDestroyed::ShowCrash(explGround, at, 5);
  } else if (explHit != eFX::none) {
    FX_Effect::Get(explHit, at);
  }
  audios = nullptr;
  SceneObject::Destroy(&Object());
}

}  // namespace game
