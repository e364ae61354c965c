// What places cost: to arrive on a surface, to keep in memory, and to draw with the software renderer.
#include <SDL2/SDL_stdinc.h>
#include <malloc.h>

#include <ctime>

#include "Comparison.h"
#include "app/App.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Quality.h"
#include "scenery/ground/Location.h"
#include "scenery/space/DrawPicture.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Vec3;

constexpr int kFramesToArrive = 12;

void PassFrames(int count) {
  for (int i = 0; i < count; ++i) engine::App::Frame(0.02);
}

void LeavePlace() {
  for (SceneObject* object : SceneObject::TopObjects()) SceneObject::Destroy(object);
  PassFrames(1);
}

void ArriveAt(eLocation kind) {
  PlaneCamera::t = SceneObject::Create("Eye");
  SceneObject::Copy(*Location::GetLocationPrefab(kind));
  PassFrames(kFramesToArrive);
}

// From another place, so that its pictures are made anew.
template <eLocation Kind>
void Arrive(benchmark::State& state) {
  for (auto _ : state) {
    state.PauseTiming();
    ArriveAt(eLocation::saturn_clouds);
    LeavePlace();
    state.ResumeTiming();
    ArriveAt(Kind);
    state.PauseTiming();
    LeavePlace();
    state.ResumeTiming();
  }
}

const bench::Budget arrivingOnIslands("the surface with most triangles is built", 300,
                                      Arrive<eLocation::earth_pacific>);
const bench::Budget arrivingInFields("a surface with forests and two towns is built", 300,
                                     Arrive<eLocation::earth_europe>);

}  // namespace
}  // namespace game
