/*
 * Puts together the nodes of both maps: a view, a sky on it, and beside the sky a content node
 * that scrolls with all that hangs below it. MapNode copies the layer of the parent at that
 * moment, so nodes are made from the top down. Components that need each other are linked once
 * their nodes exist.
 */
#include "universe/screens/MapViews.h"

#include "graphics/Camera.h"
#include "physics/Layers.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "universe/screens/GalaxyMap.h"
#include "universe/screens/GalaxyPicture.h"
#include "universe/screens/MapBackground.h"
#include "universe/screens/MapShapes.h"
#include "universe/screens/RestoreMapScroll.h"
#include "universe/screens/UniverseStarmap.h"
#include "universe/screens/ZoomGalaxy.h"
#include "universe/screens/ZoomMap.h"

namespace game {
namespace {

constexpr float kSkyDepth = 3, kSystemDepth = 1;
constexpr Vec3 kGalaxyPlace{0, -20000, 0};
constexpr int kGalaxyLayer = engine::Layers::kUiEditor;

MUI_Scroll& LetDragsMove(SceneObject& content, Vec2 range) {
  auto& moving = content.Add<MUI_Scroll>();
  moving.size = range;
  moving.startOffset = Vec2(0);
  moving.useMouseRoll = false;
  return moving;
}

}  // namespace

SceneObject& MapNode(SceneObject& parent, std::string_view name, Vec3 place) {
  SceneObject& object = SceneObject::Create(name, &parent);
  object.SetLayer(parent.Layer());
  object.Place().SetLocalPosition(place);
  return object;
}

// The members are made in the order of the header, each on nodes made before it. The sky is
// shifted back by the field's centre, so that it lies around the middle of the screen although the
// map does not.
SystemView::SystemView(SceneObject& screen, const Area& field)
    : view(MapNode(screen, "System", Vec3(field.Center(), kSystemDepth))),
      sky(MapShapes::Sky(view, Vec3(-field.Center(), kSkyDepth), {100, 70}).Object()),
      content(MapNode(view, "Scroll")),
      zoom(MapNode(content, "Map").Add<ZoomMap>()) {
  LetDragsMove(content, Vec2(0)).scaleSpeed = true;
  sky.Add<MapBackground>().map = content;
  zoom.room = field.Size();
}

// The layer must be set before any child is made; a child on another layer would be missed by this
// camera. The view starts inactive, and with it the camera and all that is below.
GalaxyView::GalaxyView() : view(SceneObject::CreateInactive("Galaxy")) {
  view.SetLayer(kGalaxyLayer);
  view.Place().SetPosition(kGalaxyPlace);
  auto& camera = view.Add<Camera>();
  camera.layers = engine::Layers::Mask(kGalaxyLayer);
  camera.order = 99;
  MeshRenderer& sky = MapShapes::Sky(view, {0, 0, 200}, {760, 480}, 23);
  sky.SetColor(Color(0.6f, 0.65f, 0.8f, 1));

  SceneObject& depth = MapNode(view, "Depth");
  auto& zooming = depth.Add<ZoomGalaxy>();
  SceneObject& content = MapNode(depth, "Scroll");
  zooming.scroll = LetDragsMove(content, {120, 120});
  scroll = content.Add<RestoreMapScroll>();
  scroll->type = RestoreMapScroll::eMapScroll::galaxyMap;
  scroll->galaxyZoom = zooming;

  sky.Object().Add<MapBackground>().map = content;
  MapNode(content, "Spiral").Add<GalaxyPicture>();
  SceneObject& lines = MapNode(content, "Wormholes");
  lines.Add<MeshRenderer>().SetMaterial(std::make_shared<engine::Material>("map_marks"));
  lines.Get<MeshRenderer>()->GetMaterial()->SetColor(kLinkColour);
  lines.Add<UniverseStarmap>();
  stars = MapNode(content, "Stars").Add<GalaxyMap>();
  // This has to wait until here, as the node of the stars is made last.
  zooming.signs = stars->Object();
}

}  // namespace game
