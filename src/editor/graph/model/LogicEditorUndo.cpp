#include "editor/graph/model/LogicEditorUndo.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorUndo) {
  table.Operation<&LogicEditorUndo::Undo>("Undo");
  table.Operation<&LogicEditorUndo::Redo>("Redo");
}

void LogicEditorUndo::LogicUndo::RegisterUndo(std::string snapshot) {
  versions.resize(size_t(currentVersion + 1));
  if (versions.size() == kMostVersions) versions.pop_front();
  versions.push_back(std::move(snapshot));
  currentVersion = int(versions.size()) - 1;
}

void LogicEditorUndo::RegisterUndo() {}
void LogicEditorUndo::Undo() {}
void LogicEditorUndo::Redo() {}

void LogicEditorUndo::Clear() {
  logicUndo.Clear();
  nodeGroupUndo.Clear();
  Repaint();
}

void LogicEditorUndo::Repaint() {
  if (btnUndo) btnUndo->Toggle(CanUndo());
  if (btnRedo) btnRedo->Toggle(CanRedo());
}

}  // namespace game
