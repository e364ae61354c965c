/*
 * Enters a row's lists of texts, renderers, meshes and objects in its behaviour table.
 */
#include "ui/windows/WindowItem.h"

#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(WindowItem) {
  table.Fields<&WindowItem::textMeshes, &WindowItem::renderers, &WindowItem::meshFilters, &WindowItem::objects>();
}

}  // namespace game
