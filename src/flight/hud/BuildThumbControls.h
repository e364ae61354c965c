// What the thumbs work with in flight: the stick at the left, and weapons, aim and boost at the right.
#pragma once

#include "ui/builders/Area.h"

namespace game {

class IO_MUI;
class SituationControls;
class Tutorial;

// `area` is the whole screen, up to its edges.
void BuildStick(const Area& area, Camera& uiCamera, SituationControls& situation);
std::vector<SceneObject*> BuildThumbButtons(const Area& area, IO_MUI& requests, SituationControls& situation,
                                            Tutorial& tutorial);

// Heat and ammunition without buttons, for keyboard and mouse.
void BuildWeaponReadouts(const Area& area);

}  // namespace game
