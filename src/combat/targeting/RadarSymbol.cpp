/*
 * Places, scales and shows a hull's symbol anew in each late step, and tells the arrow and the
 * button marks about hostile hulls as it goes. SetColor and SetType, sent once the copy is made,
 * choose colour and icon and find the hull. OnLateFrame then asks IsWanted and Track, in that
 * order; Track turns the symbol to the camera, sizes it through Fit and feeds its bars through
 * RefreshBars. The symbol destroys itself once it has no parent, or its hull is dead or of no
 * party.
 */
#include "combat/targeting/RadarSymbol.h"

#include "base/Log.h"
#include "combat/hulls/EnergyShieldGenerator.h"
#include "combat/hulls/Hull.h"
#include "combat/targeting/AimComputer.h"
#include "combat/targeting/ButtonMarks.h"
#include "combat/targeting/RadarArrows.h"
#include "core/services/MUI_data.h"
#include "core/testers/TestingHelper.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlayerSquadron.h"
#include "scene/Templates.h"
#include "scenery/space/DrawPicture.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Vec3;

constexpr float kFarIconsFrom = 650, kSystemsSeenTo = 800;
constexpr float kIconHeight = 0.56f;  // above its place; its shader knows it, too
constexpr float kInFront = 0.85f;     // cosine of the cone in which an enemy needs no arrow
const engine::Name kHullBar("_HP"), kShieldBar("_SH");

void BuildRadarSymbol(SceneObject& top) {
  constexpr int kSheetPixels = 512;
  const auto material = std::make_shared<engine::Material>("radar_symbol", "radar symbol");
  material->SetTexture(
      DrawPicture(MakeSquare(1), std::make_shared<engine::Material>("radar_sheet"), kSheetPixels, {.mipMaps = true}));
  top.Add<engine::MeshRenderer>().SetMaterial(material);
  top.Add<RadarSymbol>();
}

[[maybe_unused]] const bool symbolRegistered = (engine::Templates::Register("RadarSymbol", BuildRadarSymbol), true);

}  // namespace

BEHAVIOUR_TABLE(RadarSymbol) {
  table.Fields<&RadarSymbol::limit, &RadarSymbol::iconScale>();
  table.Operation<&RadarSymbol::SetColor>("SetColor");
  table.Operation<&RadarSymbol::SetType>("SetType");
  table.Order(1);  // after the camera has moved
}

void RadarSymbol::OnCreate() {
  r = Object().Get<engine::MeshRenderer>();
}

void RadarSymbol::OnStart() {
  if (!Object().Parent()) return SceneObject::Destroy(&Object());
  if (!mesh) CreateMesh();
  UpdateMesh();
}

void RadarSymbol::CreateMesh() {
  mesh = MakeSquare(0.5f);
  mesh->RecalculateNormals();
}

void RadarSymbol::UpdateMesh() {
  if (!r) return engine::Log::Error("MeshFilter not found!");
  r->mesh = mesh;
}

// A message reaches a symbol under a hull that is switched off, too: before its creation.
void RadarSymbol::SetColor(engine::Color c) {
  if (auto* renderer = Object().Get<engine::MeshRenderer>()) renderer->SetColor(c);
}

void RadarSymbol::SetType(eRadarType typei) {
  r = Object().Get<engine::MeshRenderer>();
  if (!r) return;
  // Values beyond the four columns take the nearest one: 0 shares column 0 with 1, and 5 shares
  // column 3 with 4.
  type = std::clamp(int(typei) - 1, 0, 3);
  far = false;
  ShowIcon();
  hull = Hull::Get(&Object());
  if (hull) {
    Place().Move(hull->Place().Up() * hull->centerUpOffset * 0.5f);
    esg = hull->Object().Get<EnergyShieldGenerator>();
  }
  r->SetFloat(kHullBar, 1);
  r->SetFloat(kShieldBar, 0);
}

void RadarSymbol::OnLateFrame() {
  const bool isOfInterest = !hull || (hull->IsAlive() && hull->party != eParty::none);
  if (!Object().Parent() || !isOfInterest) return SceneObject::Destroy(&Object());
  // Track runs only for a wanted symbol, so one hidden by a setting or a locked target offers
  // nothing to the arrow or the marks either.
  if (PlaneCamera::t && hull && r) r->SetEnabled(IsWanted() && Track(PlaneCamera::t->Place()));
}

bool RadarSymbol::IsWanted() const {
  if (TestingHelper::instance && TestingHelper::instance->AreObjectsIconsHidden()) return false;
  if (hull->party == eParty::friend_ && !MUI_data::Get(eCheck::friendsOnRadar)) return false;
  return hull != PlayerSquadron::GetPlayerShipHull() && !AimComputer::GetAimTarget();
}

bool RadarSymbol::Track(const engine::Transform& camera) {
  const Vec3 d = Place().Position() - camera.Position();
  const bool isSystem = hull->IsShipSystem(), isHostile = hull->party != eParty::friend_;
  // Column 1 of the matrix is the system's up axis, which points away from the camera when this
  // product is positive.
  if (isSystem && glm::dot(d, Vec3(hull->Place().ToWorld()[1])) > 0) return false;  // on the far side of its ship
  const float m = glm::length(d), ahead = glm::dot(engine::Normalized(Vec3(camera.ToWorld()[2])), d);
  if (ahead < 0) {
    if (isHostile) RadarArrows::AddNearest(Object());
    close = 2;
    return false;
  }
  if (isSystem && m > kSystemsSeenTo) return false;
  // `ahead` is m times the cosine of the angle off the camera's axis: at 1000 units, a hostile
  // hull with `ahead` below 850 asks for the arrow, and one above that hides it for this frame.
  if (isHostile && ahead < kInFront * m) {
    RadarArrows::AddNearest(Object());
  } else if (isHostile) {
    RadarArrows::Hide();
  }
  if (m < limit.x || m > limit.y) return false;
  Place().SetTurn(camera.Turn());
  Fit(m);
  RefreshBars(m);
  if (isHostile) ButtonMarks::Add(Place().Position() + Place().Up() * Place().Scale().y * kIconHeight, type, far);
  return true;
}

void RadarSymbol::Fit(float distance) {
  constexpr float kPlainFOV = 60;
  const bool isFar = distance > kFarIconsFrom;
  // Growing with distance and field of view keeps the size on the screen steady. At a field of 60,
  // 600 units give 600 * 0.13 = 78, while 1000 give only 65, because far icons are halved.
  // Dividing by the parent's scale below undoes what the symbol inherits.
  const float size = distance * PlaneCamera::currentFOV / kPlainFOV * iconScale * (isFar ? 0.5f : 1);
  const float parentScale = std::abs(Object().Parent()->Place().Scale().x);
  if (parentScale > 0) Place().SetLocalScale(size / parentScale * MUI_data::scale);
  if (std::exchange(far, isFar) != isFar) ShowIcon();
}

void RadarSymbol::ShowIcon() {
  r->OwnMaterial()->SetTextureOffset({float(type) * 0.25f, far ? 0 : 0.5f});
}

// Every third frame.
void RadarSymbol::RefreshBars(float distance) {
  // Counts down from 3 and refreshes on reaching 0. A far symbol drops the wait, so its bars are
  // not held back once it is near again; Fit must have set `far` before.
  if (close > 0 && --close > 0) {
    if (far) close = 0;
    return;
  }
  if (distance >= kFarIconsFrom) return;
  r->SetFloat(kHullBar, hull->GetHPForRadar());
  if (esg) r->SetFloat(kShieldBar, esg->GetShieldForRadar());
  close = 3;
}

}  // namespace game
