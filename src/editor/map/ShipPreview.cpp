/*
 * Shows a ship in a small studio of its own: a turntable and a camera that draws into a texture on
 * the preview's square. The studio is built when the preview is first enabled, and later just
 * switched on and off. Show replaces the model, strips it to its meshes, centres it on the
 * turntable and moves the camera back until it fits. It needs an enabled preview, because the
 * turntable does not exist before.
 */
#include "editor/map/ShipPreview.h"

#include "base/Text.h"
#include "core/services/GameExtensions.h"
#include "editor/map/LevelEditorManager.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "scenery/behaviours/moving/RotateObject.h"
#include "ui/builders/BuildParts.h"
#include "ui/common/Show.h"
#include "ui/layout/SlicedMesh.h"
#include "universe/fleets/Fleet.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

constexpr int kPreviewPixels = 512;
constexpr float kPreviewPitch = 26, kPreviewView = 24, kFirstAngle = 140;  // degrees

}  // namespace

BEHAVIOUR_TABLE(ShipPreview) {}

ShipPreview& ShipPreview::Create(const Area& area) {
  const Vec2 size(std::min(area.Width(), area.Height()));
  SceneObject& stand = parts::Child(area, "Stand", parts::kIconDepth / 2);
  parts::Finish(parts::Show(stand, SlicedMesh::Square(), std::make_shared<engine::Material>("preview_stand", "stand")));
  stand.Place().SetLocalScale({size, 1});
  SceneObject& object = parts::Child(area, "Preview", parts::kIconDepth);
  parts::Show(object, SlicedMesh::Square(), std::make_shared<engine::Material>("ui", "ship preview"));
  object.Place().SetLocalScale({size, 1});
  // Added last, as BuildStudio looks for the MeshRenderer that the square has just received.
  return parts::Finish(object.Add<ShipPreview>());
}

// Flames and lamps go, too: they would count for its size.
void ShipPreview::StripToModel(SceneObject& model) {
  const std::vector<Component*> all = model.GetAllBelow<Component>(engine::Search::all);
  // Held by Refs, because destroying one part may take others along, and the test below then skips
  // those.
  for (const Ref<Component>& part : std::vector<Ref<Component>>(all.begin(), all.end()))
    if (part && (!part->GetKind().Is(MeshRenderer::StaticKind()) || part->Object().GetName() == "Lamps"))
      SceneObject::DestroyNow(part.Get());
  model.SetLayerOfAll(LevelEditorManager::kPreviewLayer);
}

void ShipPreview::BuildStudio() {
  const auto picture = std::make_shared<engine::RenderTexture>(kPreviewPixels, kPreviewPixels, true,
                                                               engine::Texture::Options{.premultiply = true});
  Object().Get<MeshRenderer>()->GetMaterial()->SetTexture(picture);
  // Stands apart from the preview's own object, so OnEnable and OnDisable have to switch it along.
  studio = SceneObject::Create("Ship preview");
  turntable = SceneObject::Create("Turntable", studio.Get());
  turntable->Place().SetLocalEuler({0, kFirstAngle, 0});
  auto& turning = turntable->Add<RotateObject>();
  turning.rotateAxis = {0, 1, 0};
  turning.rotateSpeed = 20;

  auto& cam = SceneObject::Create("Eye", studio.Get()).Add<Camera>();
  cam.fieldOfView = kPreviewView;
  cam.layers = 1u << LevelEditorManager::kPreviewLayer;
  // Fully transparent, so the stand behind the picture shows around the ship.
  cam.background = {0, 0, 0, 0};
  cam.target = picture;
}

void ShipPreview::OnEnable() {
  if (!studio) BuildStudio();
  studio->SetActive(true);
}

void ShipPreview::OnDisable() {
  game::Show(studio, false);
}

void ShipPreview::Clear() {
  SceneObject::DestroyNow(modelHolder.Get());
}

// The camera moves away as far as the ship needs: scaling the ship would scale its plates and lights, too.
void ShipPreview::Show(eShip ship, int preset) {
  // Done before the checks, so the old ship disappears even if the new one has no prefab.
  Clear();
  const SceneObject* const prefab = ShipsManager::GetPrefab(ship, true);
  if (!prefab || !IsActive()) return;
  // Has to be set before the copy is made, as it decides how a big ship is put together.
  Fleet::currentShipModel = preset;
  modelHolder = SceneObject::Copy(*prefab);
  modelHolder->SetActive(true);
  StripToModel(*modelHolder);
  // Measured after stripping and before the model joins the turntable, whose current angle would
  // change the box.
  const engine::Bounds box = GameExtensions::CalculateObjectBounds(*modelHolder);
  modelHolder->SetParent(turntable.Get(), engine::KeepPlace::local);
  // Puts the middle of the box on the axis: a centre at (0, 1, 2) moves the model to (0, -1, -2).
  modelHolder->Place().SetLocalPosition(-box.Center());

  // Its longest side has to fit, and the wing tips of a broad ship as it turns.
  const float radius =
      std::max(0.54f * std::max({box.Size().x, box.Size().y, box.Size().z, 1.0f}), 0.47f * glm::length(box.Size()));
  // A ball of this radius just touches the edges of the view. A ship of 10 by 2 by 8 has a
  // diagonal of about 12.96, so the radius is the larger of 5.4 and 6.09. Divided by the sine of
  // 12 degrees, that gives a distance of about 29.3, with near at 8.8 and far at 58.6.
  const float distance = radius / std::sin(kPreviewView / 2 * engine::kDegrees);
  Camera& cam = *studio->GetBelow<Camera>();
  cam.near = distance * 0.3f;
  cam.far = distance * 2;
  cam.Place().SetLocalEuler({kPreviewPitch, 0, 0});
  // Needs the angle set above, since Forward follows from it. The camera backs away along its own
  // line of sight and so keeps looking at the centre.
  cam.Place().SetLocalPosition(-distance * cam.Place().Forward());
}

}  // namespace game
