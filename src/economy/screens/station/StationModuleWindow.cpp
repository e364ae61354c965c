/*
 * Shows one kind of module and builds it for ship parts. Setup stores the module, its factory and
 * its price, which the printing methods and Build then rely on, and marks the row in the list. A
 * successful Build saves and loads the base scene anew.
 */
#include "economy/screens/station/StationModuleWindow.h"

#include "core/services/DevLog.h"
#include "core/services/Labelled.h"
#include "core/services/SceneName.h"
#include "economy/screens/station/StationOverviewWindow.h"
#include "economy/trade/AskedPrice.h"
#include "economy/trade/Credits.h"
#include "economy/trade/ShopManager.h"
#include "economy/trade/Ware.h"
#include "economy/trade/WareIcons.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

BEHAVIOUR_TABLE(StationModuleWindow) {}

void StationModuleWindow::Setup(eShip module) {
  ship = module;
  factory = FactoryManager::GetFactoryFromShip(ship);
  price = FactoryManager::GetModulePrice(factory);
  Write(mName, FactoryManager::GetFactoryName(factory));
  Write(descr, FactoryManager::GetFactoryDescription(factory));
  PrintStock();
  PrintChain(StationOverviewWindow::GetModuleCount(factory));
  if (list) list->Mark(ship);
}

// Without a shop the stock counts as 0. With 3 parts and a price of 5 the stock reads 3/5 in red;
// with enough parts it is just the number.
void StationModuleWindow::PrintStock() const {
  const ShopPtr shop = ShopManager::GetPermanentShop(Player::GetDockFleetID());
  const int parts = shop ? shop->GetNum(eWare::ship_parts) : 0;
  const std::string amount = parts < price ? fmt::format("<color=#FF5A4F>{}/{}</color>", parts, price) : Accent(parts);
  AskedPrice::Show(priceText, std::to_string(price), parts >= price);
  Write(stockText, Labelled("tWarehouse", amount));
}

void StationModuleWindow::PrintChain(int count) const {
  const auto print = [](const WareLine& line, eWare ware, int amount) {
    line.icon->SetMaterial(WareIcons::GetIcon(ware));
    Write(line.text, ware == eWare::num ? Credits(amount) : Accent(amount, "x") + " " + Ware::GetWareName(ware));
  };
  // An output of eWare::num means that the module earns credits, so print writes a sum instead of
  // a ware name.
  const eWare made = FactoryManager::GetFactoryMaterial(factory, 2);
  print(output, made, count * int(FactoryManager::GetFactoryMaterial(factory, 3)));
  Show(creditsIcon, made == eWare::num);
  size_t used = 0;
  for (size_t i = 0; i < inputs.size(); ++i) {
    const int amount = FactoryManager::GetInputAmount(factory, int(i));
    Show(inputs[i].line, amount > 0);
    if (amount < 1) continue;
    print(inputs[i], FactoryManager::GetFactoryMaterial(factory, int(i)), count * amount);
    ++used;
  }
  Show(usage, used > 0);
  // The number of inputs shown picks the place, so the description moves up into the room of
  // hidden lines.
  descr->Place().SetLocalPosition(descrPlaces[used]);
}

void StationModuleWindow::OnDisable() {
  if (list) list->Mark(eShip::num);
}

// All checks come before the first change, so a refusal costs nothing. Parts are taken and the
// module added before the save, which thus holds both. isBuilt is not reset here, so further
// presses do nothing while the message is open and the scene waits to be loaded.
void StationModuleWindow::Build() {
  const FleetPtr station = FleetManager::GetFleetByID(Player::GetDockFleetID());
  if (isBuilt || factory == eFactory::num || !station || !station->IsPlayerFleet()) return;
  if (station->IsFull()) return Dialogue::Refuse("tD_StationFull");
  Shop& shop = *ShopManager::AddShop(station->id);
  if (shop.GetNum(eWare::ship_parts) < price) return Dialogue::Refuse("tNotEnoughParts");
  shop.Add(eWare::ship_parts, -price);
  station->AddShips(ship, 1, 0);
  isBuilt = true;
  DevLog::Log("Game: Build module->Save");
  Player::Save();
  Run(ShowNewModule());
}

Routine StationModuleWindow::ShowNewModule() {
  Dialogue::Show("tD_ModuleConstructed");
  MUI_Sound::Play(UiSound::install);
  while (Dialogue::IsVisible()) co_await engine::NextFrame();
  engine::Scenes::Load(SceneName::base);
}

}  // namespace game
