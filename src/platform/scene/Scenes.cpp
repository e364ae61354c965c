/*
 * Scene switches are put off: Load only notes a name, and Switch later takes down the old scene,
 * runs the registered builder and calls the listeners. All of it shares one State, made on first
 * use. A switch takes down only what is below Holder(), while KeptHolder() and its objects last
 * until TakeDownAll. A builder has to be registered before Load can name it.
 */
#include "scene/Scenes.h"

#include <map>
#include <optional>
#include <utility>

#include "base/Log.h"
#include "scene/Lifecycle.h"
#include "scene/ObjectMemory.h"
#include "scene/SceneLoop.h"
#include "scene/SceneObject.h"
#include "scene/Time.h"

namespace engine {
namespace {

struct State {
  std::map<std::string, std::function<void()>, std::less<>> builders;
  std::map<int, std::function<void()>> listeners;
  int lastListener = 0;
  std::string current;
  std::optional<std::string> wanted;
  double loadedAt = 0;
  SceneObject* holder = nullptr;
  SceneObject* keptHolder = nullptr;
};

State& The() {
  static State& state = *new State();  // scene objects may look at it to the very end
  return state;
}

}  // namespace

SceneObject& Scenes::Holder() {
  State& state = The();
  if (!state.holder) {
    state.holder = new SceneObject("");
    state.holder->isHolder_ = true;
    Lifecycle::Refresh(*state.holder);
  }
  return *state.holder;
}

SceneObject& Scenes::KeptHolder() {
  State& state = The();
  if (!state.keptHolder) {
    state.keptHolder = new SceneObject("");
    state.keptHolder->isHolder_ = true;
    Lifecycle::Refresh(*state.keptHolder);
  }
  return *state.keptHolder;
}

void Scenes::Register(std::string_view name, std::function<void()> build) {
  The().builders[std::string(name)] = std::move(build);
}

void Scenes::Load(std::string_view name) {
  // No builder is taken out of the map again, so a name that passes here is still there for at()
  // in Switch. An unknown one leaves an earlier request standing.
  if (!The().builders.contains(name)) return Log::Error(fmt::format("there is no scene \"{}\"", name));
  The().wanted = std::string(name);
}

const std::string& Scenes::Current() {
  return The().current;
}
double Scenes::SecondsSinceLoad() {
  return Time::Unscaled() - The().loadedAt;
}

int Scenes::OnLoaded(std::function<void()> listener) {
  // Numbers count up from 1 and the map is sorted by them, so listeners are called in the order
  // they were added.
  The().listeners[++The().lastListener] = std::move(listener);
  return The().lastListener;
}

void Scenes::RemoveListener(int number) {
  The().listeners.erase(number);
}

void Scenes::Switch() {
  State& state = The();
  while (state.wanted) {
    // The request is cleared before the work starts, so a Load made by a builder, hook or listener
    // sends the loop round again. If the builder of A asks for B, A is still finished and its
    // listeners called before B is built.
    const std::string name = *std::exchange(state.wanted, std::nullopt);
    Lifecycle::TakeDown(Holder());
    Lifecycle::FreeMemory();
    ObjectMemory::Trim();
    state.current = name;
    state.loadedAt = Time::Unscaled();
    // Off while the builder runs, so that no hook meets a half-built scene. It is switched on
    // again even after an exception, and then whatever was built until that point comes to life.
    Holder().active_ = false;
    Lifecycle::Refresh(Holder());
    try {
      state.builders.at(name)();
    } catch (...) {
      LogCaught(fmt::format("scene \"{}\"", name));
    }
    Holder().active_ = true;
    Lifecycle::Refresh(Holder());
    const auto listeners = state.listeners;  // a listener may take itself away
    for (const auto& [number, listener] : listeners) {
      // The copy still holds those that an earlier listener has just removed, and they must not be
      // called. One added meanwhile waits for the next switch.
      if (!state.listeners.contains(number)) continue;
      try {
        listener();
      } catch (...) {
        LogCaught("a listener to scene loads");
      }
    }
  }
}

void Scenes::TakeDownAll() {
  The().wanted.reset();
  Lifecycle::TakeDown(Holder());
  Lifecycle::TakeDown(KeptHolder());
  Lifecycle::TakeDown(Holder());  // what the last hooks of kept objects left behind
  Lifecycle::FreeMemory();
  ObjectMemory::Trim();
  Lifecycle::Refresh(Holder());  // a test may start anew
  Lifecycle::Refresh(KeptHolder());
}

}  // namespace engine
