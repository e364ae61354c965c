// The two panels that say which of the three corporations take part: with their stories, or with jobs on the boards.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/actions/trade/A_SetupJobs.h"

namespace game {

class LE_LI_SetupJobs : public LogicEditorInspectorOf<A_SetupJobs> {
  BEHAVIOUR(LE_LI_SetupJobs, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  void CheckSecurity(bool on) { Check(A_SetupJobs::DeltaSecurity, on); }
  void CheckSyndicate(bool on) { Check(A_SetupJobs::Syndicate, on); }
  void CheckTransCorp(bool on) { Check(A_SetupJobs::TransCorp, on); }

 private:
  void Repaint() override;
  void Check(int flag, bool on);

  Ref<CloudSave_Checkbox> cbSecurity, cbSyndicate, cbTransCorp;
};

class LE_LI_EnableSideJobs : public LE_LI_SetupJobs {
  BEHAVIOUR(LE_LI_EnableSideJobs, LE_LI_SetupJobs)

 public:
  const LogicKind* InspectingType() const override;
};

}  // namespace game
