/*
 * Edits a bit mask in the action, with one bit for each of three switches. Repaint reads the bits
 * into the switches, and Check writes a single one back. The second panel inherits all of this and
 * differs only in the kind of action it names.
 */
#include "editor/inspectors/trade/LE_LI_SetupJobs.h"

#include "logic/actions/trade/A_EnableStationJobs.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_SetupJobs) {}

BEHAVIOUR_TABLE(LE_LI_EnableSideJobs) {}

void LE_LI_SetupJobs::Furnish(const Area& room) {
  Area area = Frame(room);
  cbSecurity = BuildPanel::Switch(area, "tNation_security", {this, &Self::CheckSecurity});
  cbSyndicate = BuildPanel::Switch(area, "tNation_syndicate", {this, &Self::CheckSyndicate});
  cbTransCorp = BuildPanel::Switch(area, "tNation_transport", {this, &Self::CheckTransCorp});
  Explain(area);
}

void LE_LI_SetupJobs::Repaint() {
  cbSecurity->SetChecked(action->jobType & A_SetupJobs::DeltaSecurity);
  cbSyndicate->SetChecked(action->jobType & A_SetupJobs::Syndicate);
  cbTransCorp->SetChecked(action->jobType & A_SetupJobs::TransCorp);
}

void LE_LI_SetupJobs::Check(int flag, bool on) {
  // Touches only the given bit: a mask of 5 with flag 4 switched off becomes 1, and switched on
  // again it is 5.
  action->jobType = on ? action->jobType | flag : action->jobType & ~flag;
  Changed();
}

const LogicKind* LE_LI_EnableSideJobs::InspectingType() const {
  return &A_EnableStationJobs::StaticKind();
}

}  // namespace game
