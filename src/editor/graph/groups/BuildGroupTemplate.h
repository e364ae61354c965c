// What a group looks like: its frame, its bar with name and buttons, and its four handles.
#pragma once

#include "ui/common/Common.h"

namespace game {

class NodeGroup;

NodeGroup& BuildGroupTemplate(SceneObject& holder);  // hidden
// A frame that takes its size from its object's scale, and its look.
MeshRenderer& BuildGroupFrame(SceneObject& parent, MaterialPtr look);
MaterialPtr GroupFrameLook(Color fill, Color line);

}  // namespace game
