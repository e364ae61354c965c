/*
 * Edits which star system an action concerns and whether it is blocked. Choosing the system leaves
 * the panel for the galaxy map: ChooseStar registers for a click there, and StarClicked returns to
 * the panel and stores the id.
 */
#include "editor/inspectors/world/LE_LI_BlockExpanseStar.h"

#include "core/services/Trl.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/map/LevelEditorManager.h"
#include "editor/map/StarsForPad.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_BlockExpanseStar) {}

void LE_LI_BlockExpanseStar::Furnish(const Area& room) {
  Area area = Frame(room);
  star = BuildPanel::Choice(area, "", {this, &Self::ChooseStar});
  block = BuildPanel::Switch(area, {this, &Self::StateChanged});
  Explain(area);
}

void LE_LI_BlockExpanseStar::Repaint() {
  // An empty id is not looked up. A system that is not found leads to the same prompt as none
  // chosen.
  const StarSystemPtr system = action->starID.empty() ? nullptr : SpaceMap::GetStarSystem(action->starID);
  system ? star.Show(system->GetMyName()) : star.Ask("tChooseStar");
  block.Show(Trl::Get(action->block ? "tBlockExpanseCTA" : "tAllowExpanseCTA"), action->block);
}

void LE_LI_BlockExpanseStar::StateChanged(bool state) {
  action->block = state;
  // The node's icon is refreshed along with the state; the panel may have no node.
  if (node) node->UpdateIcon();
  Changed();
}

void LE_LI_BlockExpanseStar::ChooseStar() {
  LevelEditorManager::AskOnMap(*this);
  LevelEditorManager::OnStarClick.Add(this, &Self::StarClicked);  // first: the galaxy's title then asks for a star
  LevelEditorManager::SetMapType(LevelEditorManager::MapType::Galaxy);
  // Without this object the map still opens, only not set to the current star.
  if (auto* const stars = SceneObject::FindFirst<StarsForPad>()) stars->StartOn(action->starID);
}

void LE_LI_BlockExpanseStar::StarClicked(const std::string& ssId) {
  LevelEditorManager::ReturnToAsker();
  action->starID = ssId;
  Changed();
}

}  // namespace game
