/*
 * Ends a flight by one of two ways, a direct fade or the scene's own loader, with the same
 * destination for both. Waiting dialogue messages are dropped before either starts.
 */
#include "ui/game/ClickGameExit.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/SceneName.h"
#include "editor/projects/Project.h"
#include "mission/dialogue/DialogueQueue.h"

namespace game {

BEHAVIOUR_TABLE(ClickGameExit) {
  table.Fields<&ClickGameExit::loader>();
  table.Operation<&ClickGameExit::Click>("Click");
}

const char* ClickGameExit::Destination() {
  return Project::IsTesting ? SceneName::editor : SceneName::menu;
}

const char* ClickGameExit::Caption() {
  return Project::IsTesting ? "tUI_Workshop" : "tUI_MainMenu";
}

void ClickGameExit::Leave() {
  DialogueQueue::DropMessages();
  MUI_click_LoadScene_Fade::LoadScane(Destination(), 0.5f, false);
}

void ClickGameExit::Click() {
  if (!loader) return;
  DialogueQueue::DropMessages();
  // Set at each click, before the loader starts, since the destination depends on whether a
  // campaign is being tested.
  loader->sceneName = Destination();
  loader->Click();
}

}  // namespace game
