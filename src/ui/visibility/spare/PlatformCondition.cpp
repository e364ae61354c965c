/*
 * Decides at creation whether its object stays in the running build. IsShown pairs each platform
 * flag with what Platform reports, and one match is enough; OnCreate then switches the object on
 * or off and may destroy it.
 */
#include "ui/visibility/spare/PlatformCondition.h"

#include "core/services/Platform.h"

namespace game {

BEHAVIOUR_TABLE(PlatformCondition) {
  table.Fields<&PlatformCondition::showIfGoogle, &PlatformCondition::showIfAmazonAppstore,
               &PlatformCondition::showIfWindowsStore, &PlatformCondition::showIfWindowsSteam,
               &PlatformCondition::showIfWindowsOther, &PlatformCondition::showIfIOS,
               &PlatformCondition::showIfMacOsAppStore, &PlatformCondition::showIfMacOsSteam,
               &PlatformCondition::showIfLinuxSteam, &PlatformCondition::showIfNintendoSwitch,
               &PlatformCondition::destroyIfNotShow>();
}

// Steam splits the standalone builds: Windows and macOS have one flag with it and one without,
// Linux only the one with it. Where no term matches, as in a Linux build without Steam, the object
// is hidden even with all flags true.
bool PlatformCondition::IsShown() const {
  using P = Platform;
  return (showIfGoogle && P::google) || (showIfAmazonAppstore && P::amazon) || (showIfWindowsStore && P::winStore) ||
         (showIfWindowsSteam && P::winStandalone && P::steam) ||
         (showIfWindowsOther && P::winStandalone && !P::steam) || (showIfIOS && P::iOS) ||
         (showIfMacOsAppStore && P::macOsStandalone && !P::steam) ||
         (showIfMacOsSteam && P::macOsStandalone && P::steam) || (showIfLinuxSteam && P::linuxStandalone && P::steam) ||
         (showIfNintendoSwitch && P::nintendoSwitch);
}

void PlatformCondition::OnCreate() {
  const bool isShown = IsShown();
  Object().SetActive(isShown);
  if (!isShown && destroyIfNotShow) SceneObject::Destroy(&Object());
}

}  // namespace game
