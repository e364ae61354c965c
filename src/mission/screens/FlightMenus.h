// The windows that interrupt a flight. Each is a screen of its own, hidden at first; while it is shown, the flight
// stands still and its display is hidden.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class FlightMenus {
 public:
  FlightMenus(Camera& camera, SceneObject& display) : camera_(camera), display_(display) {}

  struct Ways {  // where the menu leads; it hides itself first
    SceneObject *settings = nullptr, *controls = nullptr, *arranging = nullptr, *hiddenDisplay = nullptr;
  };
  struct Failure {
    SceneObject& opener;  // on "Click"
    Text3D& reason;
  };

  Area NewScreen(std::string_view name) const;
  void Interrupts(SceneObject& screen) const;  // makes one of them out of a screen that was built elsewhere

  static void BuildMenu(const Area& screen, const Ways& ways);
  SceneObject& BuildSettingsOf(SceneObject& menu) const;
  SceneObject& BuildPadLost() const;
  Failure BuildFailure() const;

 private:
  Camera& camera_;
  SceneObject& display_;
};

}  // namespace game
