// The scenes of the game by name, and the switch from one to the next.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

class SceneObject;

class Scenes {
 public:
  // The function builds the scene's objects in order; none of their hooks runs before all are there.
  static void Register(std::string_view name, std::function<void()> build);
  // Asks for a scene: it is built at the end of the frame. The last request wins; an unknown name is an error line.
  static void Load(std::string_view name);
  static const std::string& Current();
  static double SecondsSinceLoad();

  // Called after a scene was built and its creation hooks have run. Returns a number for taking the listener away.
  static int OnLoaded(std::function<void()> listener);
  static void RemoveListener(int number);

  // Carries out what was asked for, and what that asks for in turn.
  static void Switch();
  static void TakeDownAll();  // at the end of the process

 private:
  friend class SceneObject;
  friend class Lifecycle;
  friend class Templates;
  static SceneObject& Holder();
  static SceneObject& KeptHolder();
};

}  // namespace engine
