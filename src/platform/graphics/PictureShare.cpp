/*
 * Enters the component's three fields in its table, nothing more.
 */
#include "graphics/PictureShare.h"

namespace engine {

COMPONENT_TABLE(PictureShare) {
  table.Fields<&PictureShare::depths, &PictureShare::firstQueue, &PictureShare::lastQueue>();
}

}  // namespace engine
