/*
 * Waits three seconds after the start, then grants at most one favour to a player with a syndicate
 * reputation of 6 or more. It gives up if a dialogue is open, if this hour has already had its
 * favour, or if the need of the hour is not there.
 */
#include "quests/story/CorporateHelpEvents.h"

#include <functional>
#include <optional>

#include "base/Random.h"
#include "core/services/Trl.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/hangar/ReloadAmmo.h"
#include "economy/hangar/RepairAll.h"
#include "economy/trade/GoldManager.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/story/CorporateStory.h"
#include "state/nations/Reputation.h"
#include "state/player/Player.h"

namespace game {
namespace {

constexpr double kHelpAfter = 3;  // seconds
constexpr int kFriendFrom = 6;    // reputation

struct Favour {
  std::string words;
  std::function<void()> grant;
};

std::optional<Favour> FavourOfTheHour() {
  // One need is looked at per hour: at time 9, 9 % 4 = 1, so ammunition counts and an empty tank
  // does not.
  const int hour = Player::GetTime() % 4;
  if (hour == 0 && RefuelAll::GetMissingFuelInAllships() > 30)
    return Favour{"tD_C_CRM_A_Low_Fuel_R1", RefuelAll::RefuelAllForFree};
  if (hour == 1 && ReloadAmmo::MissingAllAmmoCost() > 100)
    return Favour{"tD_C_CRM_A_Low_Ammo_R1", ReloadAmmo::ReloadAllForFree};
  if (hour == 2 && RepairAll::GetRepairCost() > 100)
    return Favour{fmt::format("tD_C_CRM_A_Ship_Damaged_R{}", engine::Random::Int(1, 3)), RepairAll::RepairAllForFree};
  // Hours 0 to 2 without their need also end here.
  if (hour != 3 || GoldManager::Get() >= 20) return std::nullopt;
  // Drawn once, so that the words and the later grant hold the same sum.
  const int gift = 10 * engine::Random::Int(12, 22);
  return Favour{Trl::GetFormat("tD_C_CRM_A_Low_Credits_R1", std::to_string(gift)), [gift] { GoldManager::Add(gift); }};
}

}  // namespace

BEHAVIOUR_TABLE(CorporateHelpEvents) {}

engine::Routine CorporateHelpEvents::Help() {
  co_await engine::Seconds(kHelpAfter);
  if (Dialogue::IsVisible() || Reputation::Get(eNation::syndicate) < kFriendFrom) co_return;
  if (CorporateStory::lastFavour == Player::GetTime()) co_return;
  const std::optional<Favour> favour = FavourOfTheHour();
  if (!favour) co_return;
  Dialogue::Show(favour->words);
  while (Dialogue::IsVisible()) co_await engine::NextFrame();
  // The hour is noted only with the grant, so the cases that gave up above leave it open.
  favour->grant();
  CorporateStory::lastFavour = Player::GetTime();
}

}  // namespace game
