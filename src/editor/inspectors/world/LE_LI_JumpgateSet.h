// The two panels that set how far the building of a jump gate is: in percent, or in parts delivered.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "editor/inspectors/lists/ListColumn.h"
#include "logic/actions/world/A_JumpgateSetParts.h"
#include "logic/actions/world/A_JumpgateSetProgress.h"

namespace game {

class LE_LI_JumpgateSet : public LogicEditorInspector {
  BEHAVIOUR(LE_LI_JumpgateSet, LogicEditorInspector)

 public:
  void Add(int amount);

 protected:
  // The references lead into the action, so a write through them changes it directly and nothing
  // has to be stored back. A Values must not outlive the action it was made from.
  struct Values {
    std::string& gate;
    int& value;
    bool isPercent;
    // Percent ends at 100; parts have no bound but the largest int.
    int Most() const { return isPercent ? 100 : INT_MAX; }
  };

  virtual Values GetValues() const = 0;
  void FurnishGate(const Area& room, const std::string& caption);

 private:
  void Prepare() override;
  void Repaint() override;
  void SelectGate(const std::string& id);

  PlainColumn gates;
  NumberRows number;
};

// The true in GetValues() sets the limit to 100 and makes Repaint() add the sign, so a progress of
// 40 reads 40%.
class LE_LI_JumpgateSetProgress : public LogicEditorInspectorOf<A_JumpgateSetProgress, LE_LI_JumpgateSet> {
  BEHAVIOUR(LE_LI_JumpgateSetProgress, LE_LI_JumpgateSet)
  Values GetValues() const override { return {action->fleetID, action->progress, true}; }

 public:
  void Furnish(const Area& room) { FurnishGate(room, "tUI_Progress"); }
};

// With false the number is a plain count: 40 parts read 40.
class LE_LI_JumpgateSetParts : public LogicEditorInspectorOf<A_JumpgateSetParts, LE_LI_JumpgateSet> {
  BEHAVIOUR(LE_LI_JumpgateSetParts, LE_LI_JumpgateSet)
  Values GetValues() const override { return {action->fleetID, action->parts, false}; }

 public:
  void Furnish(const Area& room) { FurnishGate(room, "tUI_HowMany"); }
};

}  // namespace game
