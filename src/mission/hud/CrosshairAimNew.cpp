/*
 * Draws a mark over the target that AimComputer has locked. OnLateFrame follows the target: it
 * sets up a new one, refreshes rings and distance, and places the mark before the camera. OnFrame
 * moves the brackets, and it alone makes a hidden mark visible, once SetupNewTarget has set the
 * target and the closing time. Values already shown are remembered, so that rings and distance are
 * written only when they change.
 */
#include "mission/hud/CrosshairAimNew.h"

#include "base/Numbers.h"
#include "combat/hulls/EnergyShieldGenerator.h"
#include "combat/hulls/Hull.h"
#include "combat/targeting/AimComputer.h"
#include "core/services/Trl.h"
#include "flight/hud/Gauges.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "physics/Layers.h"
#include "scene/Time.h"
#include "ui/layout/SlicedMesh.h"

namespace game {

using engine::Time;

namespace {

constexpr float kMarkDistance = 50, kMarkScale = 3;
constexpr int kOverScene = 4000;  // a place in the order of drawing
constexpr float kNameAbove = 1, kNameBelow = -1.4f;
constexpr float kHighMark = 2.1f;  // from the screen's middle: above it, the radio's line would cover the name

// A side of -1 mirrors the same mesh for the right bracket.
SceneObject& BuildBracket(SceneObject& face, float side) {
  SceneObject& bracket = SceneObject::Create("Bracket", &face);
  bracket.Place().SetLocalScale({side, 1, 1});
  auto& renderer = bracket.Add<MeshRenderer>();
  renderer.mesh = SlicedMesh::Frame({0.8f, 1.5f});
  renderer.SetMaterial(std::make_shared<engine::Material>("bracket", "bracket"));
  renderer.GetMaterial()->SetColor(Build::ColourOf(Tone::text));
  return bracket;
}

// A ship gives its short name. Another hull gives its own translated name, with the name of the
// ship that carries it on a line above; without a name of its own the label stays empty.
std::string NameOfTarget(const Hull& target) {
  if (const PlaneBody* ship = target.Object().Get<PlaneBody>()) return ship->GetPlaneNameShort();
  if (target.myName.empty()) return "";
  const PlaneBody* const carrier = PlaneBody::GetPlaneBody(&target.Object());
  return (carrier ? carrier->GetPlaneName() + "\n" : "") + Trl::Get(target.myName);
}

}  // namespace

BEHAVIOUR_TABLE(CrosshairAimNew) {}

CrosshairAimNew& CrosshairAimNew::Create() {
  SceneObject& object = SceneObject::Create("CrosshairAim");
  auto& mark = object.Add<CrosshairAimNew>();
  mark.face = SceneObject::Create("Face", &object);
  mark.left = BuildBracket(*mark.face, 1);
  mark.right = BuildBracket(*mark.face, -1);
  const Area face(*mark.face, Vec2(1.86f));
  mark.hp = Gauges::Ring(face, Tone::danger, 0.3f);
  mark.shield = Gauges::Ring(face.Inside(0.15f), Tone::information, 0.3f);
  const auto write = [&face](float height, Letters size) -> Text3D& {
    Text3D& text =
        Build::Label(face.Middle({6, 0.5f}).Moved({0, height}), "", {size, Tone::text, true, Build::kMiddle, true});
    text.SetMaterial(Text3D::DefaultMaterial());
    return text;
  };
  mark.distance = write(-1.16f, Letters::row);
  mark.name = write(kNameAbove, Letters::label);
  // Must come after all parts are built, since it reaches only the renderers that exist by now.
  for (Renderer* const part : object.GetAllBelow<Renderer>(engine::Search::all))
    part->OwnMaterial()->SetQueue(kOverScene);
  object.SetLayerOfAll(engine::Layers::kDefault);
  mark.SetShown(false);
  return mark;
}

void CrosshairAimNew::OnStart() {
  Place().SetLocalScale(kMarkScale);
}

void CrosshairAimNew::SetShown(bool shown) {
  left->SetActive(shown);
  right->SetActive(shown);
  hp->SetEnabled(shown);
  shield->SetEnabled(shown);
  distance->SetEnabled(shown);
  name->SetEnabled(shown);
}

void CrosshairAimNew::OnFrame() {
  if (Time::Now() > time || !shownTarget) return;
  const float rest = float(time - Time::Now());
  // With 0.6 seconds left x is 15 * 0.216 + 1.2 = 4.44, and at the end 1.2. The cube makes the
  // brackets rush in and then settle.
  const float x = 15 * rest * rest * rest + 1.2f;
  left->Place().SetLocalPosition({x, pos.y, pos.z});
  right->Place().SetLocalPosition({-x, pos.y, pos.z});
  if (!right->IsActive()) SetShown(true);
}

void CrosshairAimNew::OnLateFrame() {
  Hull* const target = AimComputer::GetAimTarget();
  if (!target) {
    shownTarget = nullptr;
    // The right bracket stands for the whole mark, because SetShown switches all parts together.
    if (right->IsActive()) SetShown(false);
    return;
  }
  if (shownTarget != target) SetupNewTarget(*target);
  ShowState(*target);
  ShowDistance();
  StandBefore(*target);
}

void CrosshairAimNew::SetupNewTarget(Hull& target) {
  shownTarget = target;
  time = Time::Now() + 0.6;
  esg = target.Object().Get<EnergyShieldGenerator>();
  // Resets both remembered levels, so that ShowState writes the new target's even if they equal
  // the old one's.
  oldHp = oldSh = kNotShown;
  // ShowState leaves this ring alone when there is no generator, so the last target's level is
  // cleared here.
  shield->SetFloat(Gauges::kProgress, 0);
  name->text = NameOfTarget(target);
}

// One ring in a frame.
void CrosshairAimNew::ShowState(const Hull& target) {
  const float level = esg && esg->IsOn() ? esg->GetPercentF() : 0;
  // Damage goes first; a shield change in the same frame is still unequal to oldSh and is written
  // in a later one.
  if (target.GetDamage() != oldHp) {
    oldHp = target.GetDamage();
    hp->SetFloat(Gauges::kProgress, oldHp);
  } else if (esg && level != oldSh) {
    oldSh = level;
    shield->SetFloat(Gauges::kProgress, oldSh);
  }
}

void CrosshairAimNew::ShowDistance() {
  // Whole tens, with a 0 appended in the text: 187 becomes 18, shown as 180 in green. The text is
  // built again only when the tens change.
  const int tens = engine::ToInt(AimComputer::GetDistance()) / 10;
  if (tens == std::exchange(shownTens, tens)) return;
  const char* const colour = tens < 20 ? "22FF22" : tens < 40 ? "FFFF22" : "FF2222";
  distance->text = fmt::format("<color=#{}>{}0{}</color>", colour, tens, Trl::Get("tDistanceValue_meter_letter"));
}

void CrosshairAimNew::StandBefore(const Hull& target) {
  if (!PlaneCamera::t) return;
  const engine::Transform& eye = PlaneCamera::t->Place();
  const Vec3 seen = eye.PointFromWorld(target.Place().Position() + target.Place().Up() * target.centerUpOffset);
  // Moves the point along the line of sight to a depth of 50: (100, 20, 500) becomes (10, 2, 50).
  // The absolute value keeps the sign of z, and the least depth of 1 prevents a division by zero.
  const Vec3 place = seen * (kMarkDistance / std::max(std::abs(seen.z), 1.0f));  // behind the camera it stays there
  Place().SetPlace(eye.PointToWorld(place), eye.Turn());
  const float screenHeight = 2 * kMarkDistance * std::tan(PlaneCamera::currentFOV * engine::kDegrees / 2);
  // The parent is already scaled by kMarkScale, which is divided out here. At a field of view of
  // 60 degrees the screen is 57.7 high at this depth, and the face gets about 1.83.
  face->Place().SetLocalScale(screenHeight / 10.5f / kMarkScale);

  // Counts the screen as ten units high, so its top edge is at 5.
  const bool isHigh = place.y / screenHeight * 10 > kHighMark;
  name->Place().SetLocalPosition({0, isHigh ? kNameBelow : kNameAbove, name->Place().LocalPosition().z});
  // The anchor lets a name of two lines grow away from the mark, downward when it stands below.
  name->format.anchor = isHigh ? engine::TextAnchor::upperCenter : engine::TextAnchor::lowerCenter;  // of all its lines
}

}  // namespace game
