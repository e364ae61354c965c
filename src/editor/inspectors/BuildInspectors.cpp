#include "editor/inspectors/BuildInspectors.h"

#include "editor/inspectors/framework/BuildPanel.h"
#include "editor/inspectors/framework/LevelEditorAlert.h"
#include "editor/inspectors/lists/LE_LI_CustomList.h"

namespace game {
namespace {

template <class... Panels>
void AddPanels(const Area& screen) {
  (BuildPanel::Add<Panels>(screen), ...);
}

}  // namespace

void BuildInspectors(const Area& screen) {
  AddPanels<LE_LI_CustomList>(screen);
  AddPanels<LevelEditorAlert>(screen);
}

}  // namespace game
