// Finds the nodes that refer to a nation. It stands on the notice that the canvas shows for as long as they are
// highlighted.
#pragma once

#include "state/nations/eNation.h"
#include "ui/builders/Area.h"

namespace game {

class LogicEditorNode;

class LogicEditorNodeNationsLinker : public Behaviour {
  BEHAVIOUR(LogicEditorNodeNationsLinker, Behaviour)

 public:
  static void Create(const Area& canvas);  // hidden

  static std::vector<Ref<LogicEditorNode>> FetchNodes(eNation nation);
  static bool IsUsed(eNation nation) { return !FetchNodes(nation).empty(); }
  static void MarkNodes(eNation nation);

  void Close() { Object().SetActive(false); }
  void OnDisable() override;

 private:
  static inline Ref<LogicEditorNodeNationsLinker> instance;
};

}  // namespace game
