/*
 * Fills one module row from the factory's recipe, in which entries 0 and 1 are the inputs, 2 is
 * the output and 3 is the output's amount. Setup also gives the ship to the row's button, and Mark
 * later compares against it there.
 */
#include "economy/screens/station/ModuleTag.h"

#include "economy/screens/station/StationInfoButton.h"
#include "economy/stations/FactoryManager.h"
#include "economy/trade/WareIcons.h"
#include "graphics/Text3D.h"
#include "ui/common/Show.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(ModuleTag) {
  table.Fields<&ModuleTag::icon1, &ModuleTag::icon2, &ModuleTag::icon3, &ModuleTag::texts, &ModuleTag::creditsIcon,
               &ModuleTag::infoButton>();
}

void ModuleTag::Setup(eShip ship, int num) {
  const eFactory factory = FactoryManager::GetFactoryFromShip(ship);
  const auto entry = [factory](int i) { return FactoryManager::GetFactoryMaterial(factory, i); };
  const auto show = [](Renderer& icon, eWare ware, bool isShown) {
    icon.SetMaterial(WareIcons::GetIcon(ware));
    icon.Object().Parent()->SetActive(isShown);
  };
  infoButton->Setup(ship);
  Write(texts[0], (num > 1 ? fmt::format("{}x ", num) : "") + FactoryManager::GetFactoryName(factory));
  // Entry 3 is an amount although it comes as an eWare, hence the cast. Amounts are for one
  // module: 3 modules with an input of 2 show 6.
  const int amount = int(entry(3)), first = FactoryManager::GetInputAmount(factory, 0),
            second = FactoryManager::GetInputAmount(factory, 1);
  show(*icon1, entry(0), first > 0);
  show(*icon2, entry(1), second > 0);
  show(*icon3, entry(2), amount != 0);
  Show(creditsIcon, entry(2) == eWare::num);
  Write(texts[1], std::to_string(num * first));
  Write(texts[2], std::to_string(num * second));
  Write(texts[3], std::to_string(num * amount));
}

// Passing eShip::num clears the mark, as no row that was set up has it.
void ModuleTag::Mark(eShip opened) {
  const FrameLook look = infoButton->ship == opened ? FrameLook::selected : FrameLook::normal;
  Object().Get<Renderer>()->SetMaterial(Theme::FrameMaterial(FrameKind::row, look));
}

}  // namespace game
