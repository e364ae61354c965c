// What scenes have at hand over their own screens, so it is built after those:
//
//   Camera& camera = Build::UiCamera();
//   ...
//   BuildDialogue(camera);
//   BuildFade(camera);
#pragma once

#include "ui/builders/Area.h"

namespace game {

class Dialogue;
class Fade;
class Message;

// Messages, stories and questions; and the message box. A low one leaves the middle of the picture free.
enum class DialogueForm { high, low };
Dialogue& BuildDialogue(Camera& camera, DialogueForm form = DialogueForm::high);
Fade& BuildFade(Camera& camera);              // the scene brightens when it begins and darkens when it is left
Message& BuildHintBubble(const Area& place);  // hangs from the middle of that area

}  // namespace game
