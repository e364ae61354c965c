/*
 * Builds the help of a screen: a general text, and one text for each explained control, found by
 * the control's collider. The controls must therefore have their colliders before Help is called.
 */
#include "physics/Collider.h"
#include "ui/builders/BuildParts.h"
#include "ui/help/WindowHelper.h"

namespace game {

using namespace parts;

WindowHelper& Build::Help(const Area& screen, const std::string& overview, const std::vector<Explained>& controls) {
  SceneObject& object = Child(screen, "Help", 0);
  WindowHelper& help = object.Add<WindowHelper>();
  help.defaultDescriptor.desc = overview;
  for (const Explained& item : controls)
    help.clickableItems.push_back({item.control.Object().Get<Collider>(), item.text});
  // Three tenths of the height below the middle: at -3 on a screen 10 high.
  SceneObject& texts = Child(Area(object, screen.Size(), {0, -screen.Height() * 0.3f}), "Texts", 0);
  help.container = texts;
  Navigable(object);
  BackKey(Area(object, {}), {&help, &WindowHelper::Hide});
  return help;  // it comes to life when it is first shown
}

}  // namespace game
