// The panel that names the two nations who go to war or make peace.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "editor/inspectors/lists/ListColumn.h"
#include "logic/actions/world/A_Set_Relation.h"

namespace game {

class LE_LI_NationRelation : public LogicEditorInspectorOf<A_Set_Relation> {
  BEHAVIOUR(LE_LI_NationRelation, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  void SelectFrom(const std::string& id);
  void SelectTo(const std::string& id);

 private:
  void Repaint() override;
  void SelectCommon();
  void BuildList(const PlainColumn& column, eNation own, eNation other) const;
  bool ExcludeNonChangeable(eNation nation) const;  // false for one that is excluded

  PlainColumn from, to;
};

}  // namespace game
