/*
 * Keeps three histories side by side, for the graph, its groups and its characters. RegisterUndo
 * adds a version to all three or to none, so their positions stay equal and CanUndo and CanRedo
 * need to ask the graph's history alone. Undo and Redo move each history by one and hand the three
 * texts to Restore.
 */
#include "editor/graph/model/LogicEditorUndo.h"

#include <nlohmann/json.hpp>

#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "quests/characters/DialogCharacterList.h"
#include "ui/buttons/MUI_click_Effect.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorUndo) {
  table.Operation<&LogicEditorUndo::Undo>("Undo");
  table.Operation<&LogicEditorUndo::Redo>("Redo");
}

void LogicEditorUndo::LogicUndo::RegisterUndo(std::string snapshot) {
  // Drops the versions after the current one. After Clear, currentVersion is -1, so the list
  // becomes empty.
  versions.resize(size_t(currentVersion + 1));
  // With 100 versions the oldest goes first, so the new one lands at 99 again.
  if (versions.size() == kMostVersions) versions.pop_front();
  versions.push_back(std::move(snapshot));
  currentVersion = int(versions.size()) - 1;
}

bool LogicEditorUndo::RegisterUndo() {
  if (!manager) return false;
  std::string logic = engine::WriteJson(manager->GetSave()), groups = NodeGroupUtility::GetSave(),
              characters = DialogCharacterList::GetSaveString();
  // All three must match: a change to a group alone still makes a step, with an equal copy of the
  // other two.
  if (logicUndo.IsOnCanvas(logic) && nodeGroupUndo.IsOnCanvas(groups) && characterUndo.IsOnCanvas(characters))
    return false;
  logicUndo.RegisterUndo(std::move(logic));
  nodeGroupUndo.RegisterUndo(std::move(groups));
  characterUndo.RegisterUndo(std::move(characters));
  Repaint();
  return true;
}

// A panel that closes records its changes, so the step is only taken after that.
void LogicEditorUndo::Undo() {
  if (!CanUndo()) return;
  LevelEditorInspector::HideAll();
  Restore(nodeGroupUndo.Undo(), characterUndo.Undo(), logicUndo.Undo());
}

void LogicEditorUndo::Redo() {
  if (!CanRedo()) return;
  // A change that a closing panel records cuts off the later versions; Redo() below then returns
  // null and Restore does nothing.
  LevelEditorInspector::HideAll();
  Restore(nodeGroupUndo.Redo(), characterUndo.Redo(), logicUndo.Redo());
}

void LogicEditorUndo::Restore(const std::string* groups, const std::string* characters, const std::string* logic) {
  if (!groups || !characters || !logic) return;
  DialogCharacterList::LoadFromString(*characters);  // the scripts name them by ids that follow their names
  NodeGroupUtility::Load(*groups);
  LogicEditorManager::Load(*engine::ReadJson(*logic), true);
  Repaint();
}

void LogicEditorUndo::Clear() {
  logicUndo.Clear();
  nodeGroupUndo.Clear();
  characterUndo.Clear();
  Repaint();
}

void LogicEditorUndo::Repaint() {
  if (btnUndo) btnUndo->SetEnabled(CanUndo());
  if (btnRedo) btnRedo->SetEnabled(CanRedo());
}

}  // namespace game
