// What scenes have at hand beside their own screens. Each is added with one line:
//
//   Camera& camera = Build::UiCamera();
//   BuildFade(camera);
//   BuildDialogue(camera);
#pragma once

#include "ui/builders/Area.h"

namespace game {

class Dialogue;
class Fade;
class Message;

Dialogue& BuildDialogue(Camera& camera);      // messages, stories and questions; and the message box
Fade& BuildFade(Camera& camera);              // the scene brightens when it begins and darkens when it is left
Message& BuildHintBubble(const Area& place);  // hangs from the middle of that area

}  // namespace game
