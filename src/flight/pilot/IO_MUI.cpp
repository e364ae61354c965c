/*
 * Registers by name the operations that set single requests in the steering interface, along with
 * the field that points to it. That field has to be set before an operation is called, as each
 * writes straight through it.
 */
#include "flight/pilot/IO_MUI.h"

namespace game {

BEHAVIOUR_TABLE(IO_MUI) {
  table.Fields<&IO_MUI::ssi>();
  table.Operation<&IO_MUI::Accelerate>("Accelerate");
  table.Operation<&IO_MUI::LaunchRocket>("LaunchRocket");
  table.Operation<&IO_MUI::ShootPlasma>("ShootPlasma");
  table.Operation<&IO_MUI::ShootIon>("ShootIon");
  table.Operation<&IO_MUI::ShootGun>("ShootGun");
  table.Operation<&IO_MUI::DropBomb>("DropBomb");
  table.Operation<&IO_MUI::Aim>("Aim");
  table.Operation<&IO_MUI::SwitchBackMode>("SwitchBackMode");
  table.Operation<&IO_MUI::AutoDock>("AutoDock");
  table.Operation<&IO_MUI::OpenList>("OpenList");
  table.Operation<&IO_MUI::OpenMenu>("OpenMenu");
  table.Operation<&IO_MUI::OpenMap>("OpenMap");
  table.Operation<&IO_MUI::OpenControlsHelp>("OpenControlsHelp");
}

}  // namespace game
