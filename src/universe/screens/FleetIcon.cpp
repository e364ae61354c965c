/*
 * Draws one fleet on the map as a tappable sign, with a path for its flight. Create builds the
 * parts, and SetFleet must follow before the colour, the path or a click is asked for, as these
 * read the fleet. The colour is worked out from the quest and the fleet's side each time it is
 * needed. The path hangs on the icon's parent and not on the icon, so it is placed and scaled
 * separately.
 */
#include "universe/screens/FleetIcon.h"

#include "editor/graph/model/LogicEditorManager.h"
#include "flight/pad/ControllerSelectable.h"
#include "graphics/Atlas.h"
#include "graphics/Text3D.h"
#include "physics/BoxCollider.h"
#include "quests/jobs/Quest.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/screens/FleetWindow.h"
#include "universe/screens/FleetsPaths.h"
#include "universe/screens/MapLayout.h"
#include "universe/screens/MapShapes.h"
#include "universe/screens/ZoomMap.h"

namespace game {
namespace {

constexpr float kDepth = 0.4f;
constexpr float kSize = 0.48f, kDisc = 0.72f, kTouch = 0.8f;
constexpr float kPathWidth = 0.07f;
constexpr int kMostSteps = 31;

const Theme::Colours& Colours() {
  return Theme::Get().colours;
}

}  // namespace

BEHAVIOUR_TABLE(FleetIcon) {
  table.Operation<&FleetIcon::Click>("Click");
}

FleetIcon& FleetIcon::Create(SceneObject& parent, FleetWindow* fleetWindow) {
  SceneObject& object = SceneObject::Create("Fleet", &parent);
  object.SetLayer(parent.Layer());
  object.SetTag(ZoomMap::kSign);
  object.Place().SetLocalScale(MapLayout::SignScale());
  object.Add<BoxCollider>().SetSize({kTouch, kTouch, 0});
  MapShapes::Disc(object, {0, 0, 0.001f}, kDisc, Color::Hex(0x04070C, 0.7f));
  object.Add<ControllerSelectable>();
  auto& icon = object.Add<FleetIcon>();
  icon._renderer = MapShapes::Icon(object, "eFleetType/near/uninspected", Vec3(0), kSize, Color());
  icon.path = MapShapes::Path(parent, "Path", Color(), false);
  icon.path->Object().SetActive(false);
  icon.fleetWindow = fleetWindow;
  return icon;
}

void FleetIcon::SetFleet(FleetPtr f) {
  fleet = std::move(f);
  Object().SetName(fleet->id);
  Show();
  if (const engine::Atlas* const icons = engine::Atlas::Find("icons")) {
    farLook = icons->GetMesh("eFleetType/far/" + engine::NameOf(fleet->GetFleetType()));
    nearLook = icons->GetMesh("eFleetType/near/" + engine::NameOf(fleet->GetFleetType()));
  }
  AddName();
  // Comes after AddName, so that the new name is hidden too until the map is near.
  ShowNear(false);
  const Color color = GetColor();
  const bool isObjective = FleetMapSelection::Exist(fleet->id) || color == Colours().hot;
  if (isObjective && !LogicEditorManager::IsValid()) Ping(color);
  ShowAs(color);
}

void FleetIcon::AddName() {
  using enum eFleetType;
  const std::array named{station_A, station_B, station_G, outpost, depot, carrier, jumpGate};
  // Other types and fleets without a name of their own take up no room for a label.
  if (fleet->nameID.empty() || std::ranges::find(named, fleet->GetFleetType()) == named.end()) return;
  const std::string text = fleet->GetMyName();
  const std::optional<Vec2> way =
      MapLayout::TakeRoomForName(*fleet, MapShapes::SizeOfLabel(text), ZoomMap::kFarthestWithDetails);
  // No free spot was found, so the fleet stays without a label.
  if (!way) return;
  name = MapShapes::Label(Object(), Vec3(*way, 0), text, GetColor());
  name->format.anchor = engine::TextAnchor::middleCenter;
}

void FleetIcon::ShowNear(bool isNear) {
  if (name) name->Object().SetActive(isNear);
  if (_renderer) _renderer->mesh = isNear ? nearLook : farLook;
}

void FleetIcon::ShowAs(Color color) {
  if (_renderer) _renderer->SetMaterial(Theme::IconMaterial(color));
}

Color FleetIcon::GetColor() const {
  // The order decides: an objective is hot even if it is uninspected or hostile, and an
  // uninspected fleet does not give away its side.
  if (Quest::IsQuestActive() && Quest::GetCurrentQuest()->IsFleetObjective(*fleet)) return Colours().hot;
  if (fleet->GetFleetType() == eFleetType::uninspected) return Colours().secondText;
  if (fleet->IsEnemy()) return Colours().danger;
  return fleet->IsPlayerFleet() ? Colours().accent : Colours().success;
}

void FleetIcon::Show() {
  const Vec3 place = MapLayout::PlaceOf(*fleet);
  Place().SetLocalPosition({place.x, place.y, kDepth});
  if (!fleet->IsMoving() || fleet->GetTimeToDestignation() < 1) return;
  FleetsPaths::AddIcon(*this);
  // One hour is too short for a line, so this leaves the path hidden until a longer time is asked
  // for.
  UpdatePath(1);
}

void FleetIcon::Ping(Color c) {
  // The flag is never cleared, so one loop runs per icon and a later call with another colour
  // changes nothing.
  if (!blinkFlag) Run(Blink(c, Color()));
}

Routine FleetIcon::Blink(Color c1, Color c2) {
  blinkFlag = true;
  while (true) {
    ShowAs(c1);
    co_await engine::UnscaledSeconds(0.6);
    ShowAs(c2);
    if (_renderer) _renderer->Place().SetLocalScale(2 * kSize);
    co_await engine::UnscaledSeconds(0.15);
    if (_renderer) _renderer->Place().SetLocalScale(kSize);
  }
}

void FleetIcon::UpdatePath(int flyTime) {
  if (!path) return;
  // The path ends at the destination, however many hours are asked for.
  flyTime = std::min(flyTime, fleet->GetTimeToDestignation());
  path->Object().SetActive(flyTime >= 2);
  if (flyTime < 2) return;
  // One step per hour up to 31 hours; a flight of 62 hours gets 31 steps of two hours each.
  const int steps = std::clamp(flyTime, 2, kMostSteps);
  const auto placeAfter = [&](int step) {
    return MapLayout::FromSpace(fleet->GetPositionInTime(float(step * flyTime) / float(steps), 0));
  };
  // Its ends stand where the map draws the places there.
  const Vec3 fromStart = Place().LocalPosition() - placeAfter(0);
  const Vec3 end = fleet->GetPositionInTime(float(flyTime), 0);
  const Vec3 fromEnd = MapLayout::PlaceAt(end) - MapLayout::FromSpace(end);
  std::array<Vec3, kMostSteps + 1> points;
  for (int i = 0; i <= steps; ++i) {
    // The correction slides from the start's to the end's. Point 0 falls exactly on the icon and
    // the last one exactly on PlaceAt(end), with no kink between.
    points[size_t(i)] = placeAfter(i) + glm::mix(fromStart, fromEnd, float(i) / float(steps));
    points[size_t(i)].z = kDepth + 0.1f;
  }
  // The icon's scale does not reach the path, so its width takes the sign scale here.
  path->width = kPathWidth * MapLayout::SignScale();
  path->Object().Get<MeshRenderer>()->SetColor(GetColor().WithAlpha(0.85f));
  path->BuildPath({points.data(), size_t(steps) + 1});
}

void FleetIcon::Click() {
  if (fleetWindow && !LogicEditorManager::IsValid()) fleetWindow->Open(fleet);
}

}  // namespace game
