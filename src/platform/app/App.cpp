#include "app/App.h"

#include "audio/Audio.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/ParticleSystem.h"
#include "graphics/RenderFrame.h"
#include "input/Input.h"
#include "physics/Physics.h"
#include "scene/Routine.h"
#include "scene/SceneLoop.h"
#include "scene/Scenes.h"
#include "scene/Time.h"

namespace engine {

void App::Frame(double seconds) {
  Input::Advance();
  Time::Advance(seconds);
  Audio::Advance(Time::UnscaledDelta());
  while (Time::TakePhysicsStep()) {
    SceneLoop::PhysicsStep();
    Physics::RaiseTriggers();
  }
  SceneLoop::Starts();
  SceneLoop::FrameStep();
  Routines::Advance();
  SceneLoop::Starts();
  SceneLoop::LateStep();
  SceneLoop::Clean();
  ParticleSystem::AdvanceAll(Time::Delta());
  RenderFrame::Draw();
  Routines::AdvanceAtFrameEnd();
  GraphicsDevice::Present();
  Scenes::Switch();
}

void App::Shutdown() {
  SceneLoop::TellQuit();
  Scenes::TakeDownAll();
}

}  // namespace engine
