#include "base/ProjectFolder.h"

namespace engine {

std::string ProjectFolder() { return PROJECT_FOLDER; }

}  // namespace engine
