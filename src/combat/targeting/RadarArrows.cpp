#include "combat/targeting/RadarArrows.h"

#include "combat/targeting/AimComputer.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Screen.h"
#include "mission/effects/L_O_D.h"
#include "ui/builders/Build.h"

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

}  // namespace

BEHAVIOUR_TABLE(RadarArrows) {
  table.Fields<&RadarArrows::arrow, &RadarArrows::hangarColor, &RadarArrows::face, &RadarArrows::screenHeight>();
  table.Order(2);  // after all that offer themselves
}

RadarArrows& RadarArrows::Create(const Area& screen) {
  SceneObject& object = SceneObject::Create("RadarArrows", &screen.Object());
  object.Place().SetLocalPosition({0, 0, -0.5f});  // over the hints and buttons that it passes
  auto& arrows = object.Add<RadarArrows>();
  arrows.arrow = SceneObject::Create("Arrow", &object);
  arrows.face = BuildEdgeArrow(*arrows.arrow);
  arrows.arrow->SetActive(false);
  arrows.hangarColor = engine::Color::Hex(0x6BD36B);
  arrows.screenHeight = screen.Height();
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
  arrow->SetActive(nearest && PlaneCamera::t && show);
  if (!arrow->IsActive()) return;
  const engine::Transform& camera = PlaneCamera::t->Place();
  const Vec3 v = camera.Position() - nearest->Place().Position();
  direction = glm::dot(camera.Right(), v) < 0 ? -1 : 1;
  const float a = engine::Normalized(v).y * 90;
  PutAtEdge(direction < 0 ? -a : a + 180);
}

// On an oval that keeps clear of the texts above and the bars below.
void RadarArrows::PutAtEdge(float degrees) {
  const Vec2 reach(screenHeight * engine::Screen::Aspect() / 2 - kArrowSize * 0.7f, screenHeight * 0.3f);
  const Vec2 way(std::cos(degrees * engine::kDegrees), std::sin(degrees * engine::kDegrees));
  Place().SetLocalEuler({0, 0, degrees});
  arrow->Place().SetLocalPosition({1 / glm::length(way / glm::max(reach, Vec2(1))), 0, 0});
}

}  // namespace game
