/*
 * Takes the process from its arguments to its exit code: prepare, lock the data, open a window if
 * one is needed, load a scene, loop, shut down. RunWithPlayer measures real time and RunAlone
 * hands out fixed steps, but both drive the same Frame, which simulates, draws and then switches
 * scenes. The other methods pass changes of the window's state, or the end, on to the services.
 */
#include "app/App.h"

#include <chrono>
#include <cstdio>
#include <thread>

#include "app/DisplayChoice.h"
#include "app/StartOptions.h"
#include "app/WindowEvents.h"
#include "audio/Audio.h"
#include "base/Log.h"
#include "base/Random.h"
#include "base/SystemRandom.h"
#include "data/Folders.h"
#include "data/Store.h"
#include "device/Device.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/ParticleSystem.h"
#include "graphics/RenderFrame.h"
#include "graphics/Screen.h"
#include "input/Input.h"
#include "net/Http.h"
#include "physics/Physics.h"
#include "scene/Routine.h"
#include "scene/SceneLoop.h"
#include "scene/Scenes.h"
#include "scene/Time.h"

namespace engine {
namespace {

using SteadyClock = std::chrono::steady_clock;
constexpr double kFixedFrame = 1.0 / 60;

bool Prepare(const StartOptions& options) {
  // The folder comes first: Run locks the store and OpenWindow reads the stored display choice
  // only after this.
  if (!options.dataFolder.empty()) Folders::MoveTo(options.dataFolder);
  if (!options.language.empty()) Device::SetLanguage(options.language);
  Random::Seed(options.seed ? *options.seed : SystemRandom::Int(0, INT32_MAX));
  Screen::SetHeadlessSize(options.width, options.height);
  for (const auto& [host, address] : options.mappedHosts)
    if (!Http::MapHost(host, address)) return false;
  return true;
}

bool TakePlayersChoice(GraphicsDevice::Settings& settings) {
  const DisplayChoice choice = DisplayChoice::Stored();
  // Without a stored size the settings stay as they were, and the caller learns that nothing was
  // chosen.
  if (choice.width <= 0 || choice.height <= 0) return false;
  settings.width = choice.width;
  settings.height = choice.height;
  settings.fullScreen = choice.fullScreen;
  settings.display = choice.display;
  return true;
}

bool OpenWindow(const StartOptions& options) {
  // A run that takes a picture gets a hidden window, no window events, no sound and no waiting for
  // the display.
  const bool isForPlayer = options.picture.empty();
  if (isForPlayer) WindowEvents::Open();
  GraphicsDevice::Settings settings;
  settings.width = options.width;
  settings.height = options.height;
  settings.visible = settings.waitForDisplay = isForPlayer;
  // A size given on the command line outranks the stored choice.
  const bool isChosen = isForPlayer && !options.isSizeGiven && TakePlayersChoice(settings);
  if (!GraphicsDevice::Open(settings)) return false;
  // A full screen opens at the desktop's size, and a window may be too large for it.
  if (isChosen) Screen::SetMode(settings.width, settings.height, settings.fullScreen);
  if (isForPlayer) Audio::Open();
  return true;
}

double SecondsSince(SteadyClock::time_point time) {
  return std::chrono::duration<double>(SteadyClock::now() - time).count();
}

// Frames as long as they take, but no more of them than the cap allows.
void RunWithPlayer(int frames) {
  SteadyClock::time_point last = SteadyClock::now();
  for (int frame = 0; !App::IsQuitting() && (frames == 0 || frame < frames); ++frame) {
    WindowEvents::Take();
    while (WindowEvents::IsInBackground() && !App::IsQuitting()) {
      WindowEvents::WaitForMore();
      WindowEvents::Take();
      // Starting the clock anew keeps the time in the background out of the next frame's length.
      last = SteadyClock::now();
    }
    const int cap = Screen::FrameRateCap();
    // At a cap of 50 a frame has 20 ms; if 12 are gone, 8 are slept. A rest of 1 ms or less is
    // not.
    const double early = cap > 0 ? 1.0 / cap - SecondsSince(last) : 0;
    if (early > 0.001) std::this_thread::sleep_for(std::chrono::duration<double>(early));
    // Measured again, as a sleep may last longer than asked.
    const double seconds = SecondsSince(last);
    last = SteadyClock::now();
    App::Frame(seconds);
  }
}

void RunAlone(int frames) {
  // Nothing sleeps here: 60 frames are one second in the game, however fast they run. 0 frames
  // means until something quits.
  for (int frame = 0; !App::IsQuitting() && (frames == 0 || frame < frames); ++frame) App::Frame(kFixedFrame);
}

// A run of so many frames is a check. Whoever watches it learns how far it has come.
void ReportScene() {
  std::printf("scene %s\n", Scenes::Current().c_str());
  // Without the flush, a watcher behind a pipe would get the line late.
  std::fflush(stdout);
}

// A check must not end well when something went wrong on the way.
bool ReportErrors() {
  bool isFine = true;
  for (const Log::Line& line : Log::Lines()) {
    if (line.level != LogLevel::error) continue;
    // The exchange prints the heading before the first error only.
    if (std::exchange(isFine, false)) std::fputs("errors in this run:\n", stderr);
    std::fprintf(stderr, "  %s\n", line.text.c_str());
  }
  return isFine;
}

}  // namespace

int App::Run(std::span<const char* const> arguments, std::string_view firstScene, std::string_view secondGameScene) {
  std::string problem;
  const std::optional<StartOptions> options = StartOptions::Parse(arguments, problem);
  if (!options) {
    if (problem.empty()) return std::puts(StartOptions::Help()) < 0;
    std::fprintf(stderr, "%s; see --help\n", problem.c_str());
    return 2;
  }
  if (!Prepare(*options)) return 1;
  const bool isSecond = !Store::Lock();
  if (isSecond) {
    std::fprintf(stderr, "the game is running already on %s; see --data in --help\n", Folders::Data().c_str());
    // A run with nobody watching stops here. With a window the second scene is shown instead, and
    // the exit code is still 1.
    if (options->headless || !options->picture.empty()) return 1;
  }
  if (!options->headless && !OpenWindow(*options)) return 1;

  // Must come before the load, or the first scene would go unreported.
  if (options->frames > 0) Scenes::OnLoaded(ReportScene);
  Scenes::Load(isSecond ? secondGameScene : options->scene.empty() ? firstScene : options->scene);
  Scenes::Switch();
  if (options->headless || !options->picture.empty()) {
    RunAlone(options->frames);
  } else {
    RunWithPlayer(options->frames);
  }
  // The picture is taken while the scene still stands; Shutdown takes it down.
  const bool hasPicture = options->picture.empty() || Screen::Capture(options->picture);
  Shutdown();
  // Asked after Shutdown, so errors from taking the scenes down count too.
  const bool isFine = options->frames == 0 || ReportErrors();
  Audio::Close();
  GraphicsDevice::Close();
  return hasPicture && isFine && !isSecond ? 0 : 1;
}

void App::Simulate(double seconds) {
  Input::Advance();
  Time::Advance(seconds);
  Audio::Advance(Time::UnscaledDelta());
  Http::Update();
  // Runs as often as the time passed demands, which may be not at all or several times in a frame.
  while (Time::TakePhysicsStep()) {
    SceneLoop::PhysicsStep();
    Physics::RaiseTriggers();
  }
  SceneLoop::Starts();
  SceneLoop::FrameStep();
  Routines::Advance();
  // Objects made by the frame steps or routines get their start before the late steps reach them.
  SceneLoop::Starts();
  SceneLoop::LateStep();
  SceneLoop::Clean();
  ParticleSystem::AdvanceAll(Time::Delta());
}

void App::Frame(double seconds) {
  Simulate(seconds);
  RenderFrame::Draw();
  Routines::AdvanceAtFrameEnd();
  GraphicsDevice::Present();
  // Last of all, so no scene is replaced in the middle of a frame.
  Scenes::Switch();
}

void App::TellBackground(bool into) {
  Audio::SetSuspended(into);
  SceneLoop::TellBackground(into);
  if (into) Store::Flush();
}

void App::TellFocus(bool gained) {
  hasFocus_ = gained;
  SceneLoop::TellFocus(gained);
}

void App::Shutdown() {
  // Quit notices go out while the objects still exist, and the flush comes after them to catch
  // what they store.
  SceneLoop::TellQuit();
  Scenes::TakeDownAll();
  Store::Flush();
  Store::KeepCopy();
}

}  // namespace engine
