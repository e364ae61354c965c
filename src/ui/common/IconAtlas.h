// The icons of enum values: a mesh for each, named after the value, in a folder named after the enum.
#pragma once

#include "ui/common/Common.h"

namespace game {

class IconAtlas {
 public:
  static MeshPtr GetMesh(AnyEnum enm);  // none when the value has no icon
};

}  // namespace game
