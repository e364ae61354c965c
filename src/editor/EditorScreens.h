// The layers of the editor's scene, from the farthest to the nearest. Whoever builds a part of the editor is handed
// them; LevelEditorManager::SwitchUI says which are seen.
#pragma once

#include "ui/builders/Build.h"

namespace game {

struct EditorScreens {
  explicit EditorScreens(Camera& camera)
      : camera(camera),
        level(Build::Screen(camera, "Map mode")),
        logic(Build::Screen(camera, "Logic mode")),
        menu(Build::Screen(camera, "Menu mode")),
        panels(Build::Screen(camera, "Panels")),
        windows(Build::Screen(camera, "Windows")) {}

  Camera& camera;
  Area level;    // the map
  Area logic;    // the canvas with its bar
  Area menu;     // the projects
  Area panels;   // inspectors and pickers, over map and canvas alike
  Area windows;  // what may open in every mode: questions, the nations, the states of tests
};

}  // namespace game
