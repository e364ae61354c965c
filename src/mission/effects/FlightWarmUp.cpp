/*
 * Does the costly first-time work of a flight scene behind the black fade. OnCreate sets the
 * shader detail, which must be settled before anything is drawn here. The routine started by
 * OnStart then waits some frames, fills the pools, bakes the map's icons, and gathers models,
 * effects and scene objects in one WarmUp, which it draws at the end.
 */
#include "mission/effects/FlightWarmUp.h"

#include "combat/squadrons/Squadron.h"
#include "combat/weapons/Cannon.h"
#include "combat/weapons/MissileManager.h"
#include "core/services/MUI_data.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Quality.h"
#include "graphics/WarmUp.h"
#include "mission/effects/FX_Manager.h"
#include "mission/effects/Sprites.h"
#include "mission/sound/Radio.h"
#include "physics/MeshCollider.h"
#include "scene/Templates.h"
#include "scenery/light/GraphicQuality.h"
#include "scenery/models/ModelMaterials.h"
#include "scenery/space/DrawPicture.h"
#include "scenery/space/PlanetPictures.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/ships/ShipModel.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::WarmUp;

// The fade stays black for 15 frames; the place and the player's ships are there after the first few.
constexpr int kFramesBeforeWarmUp = 10;

// Adds the parts of one model in the materials of a nation and then calls itself for each turret,
// whose model is looked up by its own name. A name that the store does not know is passed over.
// The recursion ends at models without turrets, so no model may name itself among them, directly
// or through others.
void WarmModel(WarmUp& warmUp, const std::string& name, const std::string& nation) {
  const Model* model = ModelStore::Get().Find(name);
  if (!model) return;
  ModelMaterials& materials = ModelMaterials::Get();
  for (const engine::MeshPtr& mesh : {model->mesh, model->fixed, model->barrels}) {
    if (mesh) warmUp.Add(mesh, materials.For(*model, nation));
  }
  warmUp.Add(model->far, {materials.Far(*model, nation)});
  if (model->lamps) warmUp.Add(model->lamps, {materials.Lamps(*model, nation)});
  for (const auto& turret : model->anchors.turrets) WarmModel(warmUp, turret.model, nation);
}

// Takes the ship template of each squadron, and besides the template itself warms the models that
// its ShipModel parts name, in the colours of the squadron's nation. Squadrons without a template
// add nothing.
void WarmWaves(WarmUp& warmUp) {
  for (const Squadron* squadron : SceneObject::FindAll<Squadron>()) {
    if (!squadron->shipTemplate) continue;
    warmUp.Add(*squadron->shipTemplate);
    for (const ShipModel* ship : squadron->shipTemplate->GetAllBelow<ShipModel>(engine::Search::all)) {
      WarmModel(warmUp, ship->model, engine::NameOf(squadron->nation));
    }
  }
}

void WarmEffects(WarmUp& warmUp) {
  warmUp.Add(nullptr, {Sprites::Light(), Sprites::Fire()});
  if (const SceneObject* shots = engine::Templates::Find(MissileManager::kCatalogue)) warmUp.Add(*shots);
  if (const SceneObject* symbol = engine::Templates::Find("RadarSymbol")) {
    warmUp.Add(MakeSquare(1), symbol->Get<engine::Renderer>()->Materials());
  }
}

// As many of each type as are under way when all guns fire without a pause, and hit nothing.
void StockShots() {
  std::map<eMissile, int> counts;
  for (const Cannon* cannon : SceneObject::FindAll<Cannon>(engine::Search::all)) {
    if (const Missile* shot = MissileManager::TemplateOf(cannon->missileType)) {
      // Flight time divided by the delay between shots, plus the one just fired: a range of 3000
      // at speed 600 takes 5 seconds, and a delay of 0.5 gives 1 + 10 = 11 shots. A launcher with
      // 4 rounds needs only 4.
      const int underWay = 1 + int(shot->range / shot->speed / cannon->GetShootDelay());
      counts[shot->type] += cannon->IsLauncher() ? std::min(underWay, cannon->maxAmmo) : underWay;
    }
  }
  // Stocked once for each type, after the needs of all cannons that fire it have been added up.
  for (const auto& [type, count] : counts) MissileManager::Stock(type, count);
}

void BakeStarMap() {
  const StarSystemPtr system = SpaceMap::GetCurrentStarSystem();
  if (!system) return;
  // The result is dropped: the call is made for the baking alone.
  for (const SpaceLocationPtr& place : system->loc) PlanetPictures::Get(engine::NameOf(place->icon));
}

}  // namespace

BEHAVIOUR_TABLE(FlightWarmUp) {}

// The graphics quality is applied only after the fade has begun to lift: too late for shaders that are made now.
void FlightWarmUp::OnCreate() {
  using engine::Quality;
  Quality::SetShaderDetail(MUI_data::Get(eCheck::optimizedMode) ? Quality::kSimpleShaders
                                                                : GraphicQuality::maxShadersLOD);
}

void FlightWarmUp::PrepareForBattle() {
  FX_Manager::Stock();
  StockShots();
  Radio::PrepareSubtitles();
  engine::MeshCollider::PrepareAll();
}

engine::Routine FlightWarmUp::WhenSceneStands() {
  co_await engine::Frames(kFramesBeforeWarmUp);
  // Without a graphics device the routine ends before the stocking too. PrepareForBattle is public
  // and can be called by itself.
  if (!engine::GraphicsDevice::IsOpen()) co_return;
  PrepareForBattle();
  BakeStarMap();
  WarmUp warmUp;
  WarmWaves(warmUp);
  WarmEffects(warmUp);
  // The scene's own objects join after the stocking and the waves, so that a single Draw covers
  // everything gathered.
  for (const SceneObject* top : SceneObject::TopObjects()) warmUp.Add(*top);
  warmUp.Draw();
}

}  // namespace game
