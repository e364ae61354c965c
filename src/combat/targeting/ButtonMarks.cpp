/*
 * Create makes a fixed set of hidden marks and collects the buttons that can cover a symbol.
 * During the late step Add carries a place in the scene through the scene's camera to a pixel and
 * from there into the display, and shows a mark if a button lies there. The late step of this
 * class closes the round, so it must come after all calls of Add for that frame.
 */
#include "combat/targeting/ButtonMarks.h"

#include "flight/pilot/PlaneCamera.h"
#include "graphics/Atlas.h"
#include "ui/builders/Build.h"

namespace game {

BEHAVIOUR_TABLE(ButtonMarks) {
  table.Order(2);  // after the symbols
}

ButtonMarks& ButtonMarks::Create(const Area& screen, std::span<SceneObject* const> controls) {
  constexpr std::array kColumns = {"triangle", "square", "intercept", "diamond"};  // see eRadarType
  auto& made = Build::Spot(screen.Middle(Vec2(0)), "Marks on buttons").Add<ButtonMarks>();
  made.Place().Move({0, 0, -0.1f});  // before all of the buttons: that costs no change of shader
  instance = made;
  made.display = screen.Object().GetUpwards<Camera>();
  for (SceneObject* const control : controls)
    for (engine::Collider* const button : control->GetAllBelow<engine::Collider>(engine::Search::all))
      made.buttons.emplace_back(button);
  for (auto& mark : made.marks) {
    mark = Build::Icon(Area(made.Object(), Vec2(0.42f)), "eRadarType/near/triangle", Tone::danger);
    mark->SetEnabled(false);
  }
  const engine::Atlas* const atlas = engine::Atlas::Find("icons");
  // The first index is 0 for near and 1 for far, so Put can use isFar as the index.
  for (size_t column = 0; atlas && column < kColumns.size(); ++column) {
    made.icons[0][column] = atlas->GetMesh(fmt::format("eRadarType/near/{}", kColumns[column]));
    made.icons[1][column] = atlas->GetMesh(fmt::format("eRadarType/far/{}", kColumns[column]));
  }
  return made;
}

void ButtonMarks::Add(Vec3 place, int column, bool isFar) {
  if (instance) instance->Put(place, column, isFar);
}

void ButtonMarks::Put(Vec3 place, int column, bool isFar) {
  if (!eye && PlaneCamera::t) eye = PlaneCamera::t->Get<Camera>();  // while the scene is built there is none yet
  // Symbols beyond the eighth in a frame get no mark.
  if (!eye || !display || shown >= kMost) return;
  const Vec3 pixel = eye->WorldToScreen(place);
  const Vec3 spot = display->ScreenToWorld({pixel.x, pixel.y, 1});
  if (!IsOnButton(spot)) return;
  MeshRenderer& mark = *marks[shown++];
  // The spot was computed at a depth chosen freely, so just its x and y count and the mark keeps
  // its own z in front of the buttons.
  const float depth = mark.Place().LocalPosition().z;
  const Vec3 local = Place().PointFromWorld(spot);
  mark.Place().SetLocalPosition({local.x, local.y, depth});
  mark.mesh = icons[isFar][size_t(column)];
  mark.SetEnabled(true);
}

bool ButtonMarks::IsOnButton(Vec3 spot) const {
  return std::ranges::any_of(buttons, [spot](const engine::Ref<engine::Collider>& button) {
    if (!button || !button->Object().IsActiveInHierarchy()) return false;
    const engine::Bounds bounds = button->WorldBounds();
    // Measured in half sizes, a length below 1 lies in the ellipse that fits the button. On one 2
    // wide and 1 high, (0.6, 0.3) gives 0.72 and is inside; (0.9, 0.4) gives 1.45 and falls in a
    // corner.
    const Vec2 way = Vec2(spot - bounds.Center()) / Vec2(bounds.Size()) * 2.0f;
    return glm::dot(way, way) < 1;
  });
}

void ButtonMarks::OnLateFrame() {
  // After five marks in the last frame and three in this one, marks 3 and 4 are switched off.
  for (size_t i = shown; i < wasShown; ++i) marks[i]->SetEnabled(false);
  wasShown = std::exchange(shown, 0);
}

}  // namespace game
