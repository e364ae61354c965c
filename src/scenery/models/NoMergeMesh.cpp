#include "scenery/models/NoMergeMesh.h"

namespace game {

BEHAVIOUR_TABLE(NoMergeMesh) {}

void NoMergeMesh::OnCreate() {
  Object().SetName(std::string(kName));  // without the copy, GCC 12 warns of an overlap that cannot be
}

}  // namespace game
