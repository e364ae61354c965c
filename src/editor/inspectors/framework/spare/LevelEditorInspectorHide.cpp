/*
 * A Click hands over to the static LevelEditorInspector::HideAll, so this needs no reference to a
 * panel.
 */
#include "editor/inspectors/framework/spare/LevelEditorInspectorHide.h"

#include "editor/inspectors/framework/LevelEditorInspector.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorInspectorHide) {
  table.Operation<&LevelEditorInspectorHide::Click>("Click");
}

void LevelEditorInspectorHide::Click() {
  LevelEditorInspector::HideAll();
}

}  // namespace game
