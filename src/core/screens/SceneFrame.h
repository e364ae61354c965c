// What all scenes of the game have in common. A scene begins with the player's state, the music and the interface's
// camera; it ends with the boxes that lie over everything.
#pragma once

#include "mission/dialogue/BuildBoxes.h"
#include "mission/sound/MusicManager2.h"
#include "ui/builders/Build.h"

namespace game {

Camera& BeginScene(eMusic mood);
void EndScene(Camera& camera, DialogueForm form = DialogueForm::high);

// A drawing as it is, without the frame and the cut corners of pictures.
MeshRenderer& BuildDrawing(const Area& area, const std::string& texture, Tone tone = Tone::text);

// Hides one screen and shows another.
Callback<> SwitchScreens(SceneObject& from, SceneObject& to);

}  // namespace game
