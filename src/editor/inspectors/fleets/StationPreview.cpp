/*
 * Films the modules of a station with a camera of its own and shows the picture on the panel.
 * Show() builds a studio, puts copies of the modules in it and starts TakeModel(), which waits for
 * the StationBuilder and then takes over the finished model. Hide() removes all of this and runs
 * first in each Show(), so two studios never stand side by side.
 */
#include "editor/inspectors/fleets/StationPreview.h"

#include "core/services/GameExtensions.h"
#include "economy/stations/StationBuilder.h"
#include "editor/map/EditorCameraRotator.h"
#include "editor/map/LevelEditorManager.h"
#include "editor/map/ShipPreview.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "logic/actions/fleets/LogicStation.h"
#include "ui/builders/BuildParts.h"
#include "ui/layout/SlicedMesh.h"
#include "universe/ships/ShipsManager.h"

namespace game {

BEHAVIOUR_TABLE(StationPreview) {}

StationPreview& StationPreview::Create(const Area& area) {
  Build::Frame(area, FrameKind::row, FrameLook::field);
  SceneObject& object = parts::Child(area, "Preview", parts::kIconDepth);
  parts::Show(object, SlicedMesh::Square(), std::make_shared<engine::Material>("ui", "station preview"));
  auto& preview = object.Add<StationPreview>();
  // The size is kept because BuildStudio() needs it later for the shape of the picture.
  preview.size = area.Size();
  object.Place().SetLocalScale({area.Size(), 1});
  return parts::Finish(preview);
}

void StationPreview::BuildStudio() {
  constexpr int kPixels = 1024;
  // The width is fixed and the height follows the area, so nothing is stretched: an area of 10 by
  // 5 gives 1024 by 512 pixels.
  const auto picture = std::make_shared<engine::RenderTexture>(kPixels, int(kPixels * size.y / size.x), true,
                                                               engine::Texture::Options{.premultiply = true});
  Object().Get<MeshRenderer>()->GetMaterial()->SetTexture(picture);
  studio = SceneObject::Create("Station preview");
  auto& cam = SceneObject::Create("Eye", studio.Get()).Add<Camera>();
  cam.fieldOfView = 50;
  cam.near = 0.05f;
  cam.far = 20;
  // A mask with the one bit of the preview layer: the camera leaves out what is on the other
  // layers.
  cam.layers = 1u << LevelEditorManager::kPreviewLayer;
  cam.background = {0, 0, 0, 0};
  cam.target = picture;
  rotator = cam.Object().Add<EditorCameraRotator>();
  rotator->pivot = SceneObject::Create("Pivot", studio.Get());
  rotator->targetRot = engine::FromEuler({22, 30, 0});
  // The camera starts at the turn it is aiming for, so it has no way to go at first.
  cam.Place().SetTurn(rotator->targetRot);
}

void StationPreview::Show(const LogicStation& station) {
  Hide();
  BuildStudio();
  const bool isOnGround = station.StationType() == LogicStation::Type::Ground;
  // The lower limit is 0 for a station on the ground, so the view does not go below it.
  rotator->cameraAngleLimit = {isOnGround ? 0 : -30, 30};
  rotator->cameraDistance = isOnGround ? 1.1f : 1.4f;
  // A module without a prefab is left out of the picture.
  for (const eShip part : station.segments)
    if (const SceneObject* const prefab = ShipsManager::GetPrefab(part, true))
      SceneObject::Copy(*prefab, studio.Get()).SetActive(true);
  taking = Run(TakeModel());
}

// The modules hand themselves to a builder when they start, and that puts them together a frame later.
Routine StationPreview::TakeModel() {
  co_await engine::Frames(3);
  const auto* const builder = SceneObject::FindFirst<StationBuilder>();
  if (!builder) co_return;
  SceneObject& model = builder->Object();
  ShipPreview::StripToModel(model);
  // The model becomes a child of the studio so that it is destroyed with it. The pivot then moves
  // to the middle of the model, which is what the camera turns round.
  model.SetParent(studio.Get());
  GameExtensions::SetupObjectToRenderView(model);
  rotator->pivot->Place().SetPosition(GameExtensions::CalculateObjectBounds(model).Center());
}

void StationPreview::Hide() {
  if (!studio) return;
  // The routine is stopped first, or it could go on with a studio that is gone. The builder is
  // destroyed by itself because it is not a child of the studio until TakeModel() has run that
  // far.
  taking.Stop();
  if (auto* const builder = SceneObject::FindFirst<StationBuilder>()) SceneObject::DestroyNow(&builder->Object());
  SceneObject::DestroyNow(studio.Get());
}

}  // namespace game
