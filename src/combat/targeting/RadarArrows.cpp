#include "combat/targeting/RadarArrows.h"

#include "combat/hulls/Hull.h"
#include "combat/targeting/AimComputer.h"
#include "flight/hud/TutorialSigns.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Screen.h"
#include "mission/effects/L_O_D.h"
#include "scene/Time.h"
#include "ui/builders/Build.h"
#include "ui/game/Message.h"

namespace game {
namespace {

constexpr float kArrowSize = 0.95f;

// Dark copies round it are its rim.
engine::Renderer& BuildEdgeArrow(SceneObject& arrow) {
  constexpr float kRim = 0.025f;
  const Area area(arrow, Vec2(kArrowSize));
  for (const Vec2 side : {Vec2(1, 1), Vec2(1, -1), Vec2(-1, 1), Vec2(-1, -1)}) {
    Build::Icon(area.Moved(side * kRim), "hud/edge_arrow").SetColor(engine::Color::Hex(0x04070C, 0.5f));
  }
  engine::Renderer& face = Build::Icon(area, "hud/edge_arrow");
  face.SetColor(engine::Color::Hex(0xFF5A50));
  return face;
}

// From the screen's middle, which lies outside of the box; endless when that is not in the way.
float WayToBox(Vec2 way, Vec2 low, Vec2 high) {
  const Vec2 one = low / way, other = high / way;
  const Vec2 in = glm::min(one, other), out = glm::max(one, other);
  const float entry = std::max(in.x, in.y);
  return entry > 0 && entry < std::min(out.x, out.y) ? entry : std::numeric_limits<float>::max();
}

// From the screen's middle to where the arrow touches the circle in a box; endless when that is not in the way.
float WayToCircle(Vec2 way, Vec2 low, Vec2 high) {
  const Vec2 centre = (low + high) / 2.0f, half = glm::abs(high - low) / 2.0f;
  const float radius = std::max(half.x, half.y) + kArrowSize * 0.35f, along = glm::dot(centre, way);
  const float halfChordSquared = radius * radius - (glm::dot(centre, centre) - along * along);
  return along > 0 && halfChordSquared > 0 ? along - std::sqrt(halfChordSquared) : std::numeric_limits<float>::max();
}

// There the arrow would jump from side to side.
bool IsInTheSight(const SceneObject& target) {
  constexpr float kCone = 0.99f;  // the cosine of 8 degrees
  const engine::Transform& camera = PlaneCamera::t->Place();
  return glm::dot(engine::Normalized(target.Place().Position() - camera.Position()), camera.Forward()) > kCone;
}

}  // namespace

BEHAVIOUR_TABLE(RadarArrows) {
  table.Fields<&RadarArrows::arrow, &RadarArrows::hangarColor, &RadarArrows::face, &RadarArrows::screenHeight>();
  table.Order(2);  // after all that offer themselves
}

RadarArrows& RadarArrows::Create(const Area& screen, std::span<SceneObject* const> controls,
                                 std::span<SceneObject* const> sticks) {
  SceneObject& object = SceneObject::Create("RadarArrows", &screen.Object());
  object.Place().SetLocalPosition({0, 0, -0.5f});  // over the hints that it passes
  auto& arrows = object.Add<RadarArrows>();
  arrows.arrow = SceneObject::Create("Arrow", &object);
  arrows.face = BuildEdgeArrow(*arrows.arrow);
  arrows.arrow->SetActive(false);
  arrows.hangarColor = engine::Color::Hex(0x6BD36B);
  arrows.screenHeight = screen.Height();
  for (SceneObject* const control : controls)
    for (engine::Collider* const button : control->GetAllBelow<engine::Collider>(engine::Search::all))
      arrows.buttons.emplace_back(button);
  for (SceneObject* const stick : sticks) arrows.sticks.emplace_back(stick->GetBelow<Renderer>(engine::Search::all));
  return arrows;
}

void RadarArrows::OnCreate() {
  instance = this;
  hangar = false;
}

void RadarArrows::AddNearest(engine::Ref<SceneObject> n) {
  if (!n || AimComputer::GetAimTarget()) return;
  if (!nearest || L_O_D::SquaredDistance(*n, 1) <= L_O_D::SquaredDistance(*nearest, 1)) nearest = n;
}

void RadarArrows::AddNearestHangar(engine::Ref<SceneObject> n) {
  if (!instance) return;
  AddNearest(n);
  if (!std::exchange(hangar, true) && instance->face) instance->face->SetColor(instance->hangarColor);
}

void RadarArrows::OnFrame() {
  direction = 0;
  nearest = nullptr;
  show = true;
}

void RadarArrows::OnLateFrame() {
  if (!arrow) return;
  const bool isNew = !arrow->IsActive();
  arrow->SetActive(IsNeeded());
  if (arrow->IsActive()) PutAtEdge(DegreesTo(*nearest), isNew);
}

bool RadarArrows::IsNeeded() {
  if (!PlaneCamera::t) return false;
  const Hull* const locked = AimComputer::GetAimTarget();
  if (!locked) return nearest && show && !IsInTheSight(*nearest);
  nearest = locked->Object();
  return PlaneCamera::FOVToShow(locked->Center()) > PlaneCamera::currentFOV;
}

float RadarArrows::DegreesTo(const SceneObject& target) {
  const engine::Transform& camera = PlaneCamera::t->Place();
  const Vec3 v = camera.Position() - target.Place().Position();
  direction = glm::dot(camera.Right(), v) < 0 ? -1 : 1;
  if (AimComputer::GetAimTarget()) {  // it may be just beyond a side of the narrow view
    const Vec3 seen = camera.DirectionFromWorld(-v);
    return std::atan2(seen.y, seen.x) / engine::kDegrees;
  }
  // Counted from the nose, not from the horizon: in a dive, what lies less deep is above.
  const float a = std::clamp(engine::Normalized(v).y + camera.Forward().y, -1.0f, 1.0f) * 90;
  return direction < 0 ? -a : a + 180;
}

// On an oval that keeps clear of the texts above and the bars below, or nearer where a button is in the way. To what is
// deep below it points from the side: the player's ship is in the middle.
void RadarArrows::PutAtEdge(float degrees, bool atOnce) {
  constexpr float kNearest = 1.2f, kGlide = 20;  // units; units a second
  constexpr float kLowest = 35;                  // degrees below the horizontal
  const Vec2 reach(screenHeight * engine::Screen::Aspect() / 2 - kArrowSize * 0.7f, screenHeight * 0.3f);
  const float below = std::remainder(degrees + 90, 360.0f);  // 0: straight down
  const float place = std::abs(below) < 90 - kLowest ? std::copysign(90 - kLowest, below) - 90 : degrees;
  const Vec2 way(std::cos(place * engine::kDegrees), std::sin(place * engine::kDegrees));
  Place().SetLocalEuler({0, 0, place});
  arrow->Place().SetLocalEuler({0, 0, degrees - place});
  const float wanted = std::min(1 / glm::length(way / glm::max(reach, Vec2(1))), std::max(FreeLength(way), kNearest));
  const float now = atOnce ? wanted : arrow->Place().LocalPosition().x, step = kGlide * engine::Time::UnscaledDelta();
  arrow->Place().SetLocalPosition({std::clamp(wanted, now - step, now + step), 0, 0});
}

// How far the arrow can go from the screen's middle before it touches the tutorial or the circle round a button or
// stick.
float RadarArrows::FreeLength(Vec2 way) const {
  const engine::Transform& screen = Object().Parent()->Place();
  float free = std::numeric_limits<float>::max();
  const Renderer* const hint =
      Message::IsVisible() && Message::inst->bkg ? Message::inst->bkg->Get<Renderer>() : nullptr;
  for (const Renderer* const plate : {hint, TutorialSigns::ShownPlate()}) {
    if (!plate) continue;
    const engine::Bounds bounds = plate->WorldBounds();
    free = std::min(free, WayToBox(way, Vec2(screen.PointFromWorld(bounds.min)) - kArrowSize / 2,
                                   Vec2(screen.PointFromWorld(bounds.max)) + kArrowSize / 2));
  }
  const auto goRound = [&](const auto& round) {
    if (!round || !round->Object().IsActiveInHierarchy()) return;
    const engine::Bounds bounds = round->WorldBounds();
    free = std::min(free,
                    WayToCircle(way, Vec2(screen.PointFromWorld(bounds.min)), Vec2(screen.PointFromWorld(bounds.max))));
  };
  std::ranges::for_each(buttons, goRound);
  std::ranges::for_each(sticks, goRound);
  return free;
}

}  // namespace game
