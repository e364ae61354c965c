/*
 * Reads the pad's actions each frame and adds them to the requests in the steering interface. They
 * are or-ed in, so a request that another source has already made is kept.
 */
#include "flight/pilot/IO_Controller.h"

#include "flight/pad/ControllerInput.h"
#include "flight/pilot/PlaneSteering.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"

namespace game {

BEHAVIOUR_TABLE(IO_Controller) {
  table.Fields<&IO_Controller::on, &IO_Controller::ssi, &IO_Controller::ingameUI>();
}

void IO_Controller::OnFrame() {
  // Screens and flight share their buttons: the press that has just closed a window or answered a question is used up.
  const bool isFlying = ingameUI && ingameUI->IsActiveInHierarchy() && !Dialogue::IsVisible();
  // The exchange stands first so that wasFlying is updated in every frame, whatever the other
  // tests say. The first frame of flying after a break is skipped too, and requests pass from the
  // second on.
  if (!std::exchange(wasFlying, isFlying) || !isFlying || !on || !ssi || Fade::IsFadingIn()) return;

  SteeringRequests& asked = *ssi;
  asked.firePlasma |= ControllerInput::GetShootPlasma();
  asked.fireRocket |= ControllerInput::GetLaunchRocket();
  asked.fireGun |= ControllerInput::GetShootGun();
  asked.fireIon |= ControllerInput::GetShootIon();
  if (ControllerInput::GetShootGunOrIon()) {
    // One button serves both weapons: guns if the current mode has them, otherwise ion, also when
    // there is no steering instance.
    const bool hasGuns = PlaneSteering::instance && PlaneSteering::instance->HaveGunsInCurrMode();
    (hasGuns ? asked.fireGun : asked.fireIon) = true;
  }
  asked.aim |= ControllerInput::GetAim();
  asked.boost |= ControllerInput::GetAccelerate();
  asked.autoDock |= ControllerInput::GetAutoDock();
  asked.switchBackMode |= ControllerInput::GetSwitchBackCannons();
  asked.switchPause |= ControllerInput::GetPause();
  asked.nextShip |= ControllerInput::GetNextPlane();
  asked.openList |= ControllerInput::GetPlanesList();
  asked.openMenu |= ControllerInput::GetMenu();
  asked.openMap |= ControllerInput::GetMap();
  asked.openControlsHelp |= ControllerInput::GetControlsHelp();
}

}  // namespace game
