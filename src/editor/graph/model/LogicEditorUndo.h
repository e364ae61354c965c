// Undo and redo in the editor. Each change leaves a copy of the whole graph, of its groups and of its characters,
// as text. What leaves all as it was, like a node that is dropped where it came from, is no change.
#pragma once

#include <deque>
#include <string>

#include "ui/common/Common.h"

namespace game {

class LogicEditorManager;
class MUI_click_Effect;

class LogicEditorUndo : public Behaviour {
  BEHAVIOUR(LogicEditorUndo, Behaviour)

 public:
  class LogicUndo {
   public:
    static constexpr size_t kMostVersions = 100;

    bool CanUndo() const { return currentVersion > 0; }
    bool CanRedo() const { return currentVersion + 1 < int(versions.size()); }
    const std::string* Undo() { return CanUndo() ? &versions[size_t(--currentVersion)] : nullptr; }
    const std::string* Redo() { return CanRedo() ? &versions[size_t(++currentVersion)] : nullptr; }
    bool IsOnCanvas(const std::string& snapshot) const {
      return currentVersion >= 0 && versions[size_t(currentVersion)] == snapshot;
    }
    void RegisterUndo(std::string snapshot);  // what could be redone is lost
    void Clear() { *this = {}; }

   private:
    std::deque<std::string> versions;  // the oldest first
    int currentVersion = -1;           // the one on the canvas
  };

  Ref<LogicEditorManager> manager;
  Ref<MUI_click_Effect> btnUndo, btnRedo;  // may be none

  bool RegisterUndo();  // false when nothing has changed
  void Undo();
  void Redo();
  bool CanUndo() const { return logicUndo.CanUndo(); }
  bool CanRedo() const { return logicUndo.CanRedo(); }
  void Clear();
  void Repaint();

 private:
  void Restore(const std::string* groups, const std::string* characters, const std::string* logic);

  LogicUndo logicUndo, nodeGroupUndo, characterUndo;  // always in step
};

}  // namespace game
