/*
 * Picks the radio messages for an arrival, two seconds after the scene starts. A lone player gets
 * at most one, while a squadron also answers when there are pirates or targets. Both greetings ask
 * in the same order: pirates, then targets, then a quiet arrival, on which nobody speaks after a
 * start from the hangar. GetCommentOn chooses the answer from the enemy's ships.
 */
#include "universe/travel/RadioOnStart.h"

#include <array>

#include "flight/pilot/PlayerSquadron.h"
#include "mission/control/Mission.h"
#include "mission/sound/Radio.h"
#include "state/player/Player.h"
#include "universe/travel/Pirates.h"

namespace game {
namespace {

// A range of ship types with both ends included. It rests on the order of eShip: a type inserted
// between the ends joins the range.
struct Remark {
  eShip from, to;
  eRadio message;
};
constexpr std::array kRemarks{
    // the first one that applies counts
    Remark{eShip::station_A_builder, eShip::station_G_landing_hangar, eRadio::NPC_Docking_Not_Allowed},
    Remark{eShip::alien_cruiser, eShip::alien_cruiser, eRadio::Squadron_Intro_Alien_Big_Ship},
    Remark{eShip::A_interceptor, eShip::A_bomber, eRadio::Squadron_Intro_Alien_Ship},
    Remark{eShip::dreadgnought, eShip::dreadgnought, eRadio::Squadron_Intro_Dreadnough},
    Remark{eShip::cruiser, eShip::cruiser, eRadio::Squadron_Intro_Cruiser},
    Remark{eShip::carrier, eShip::carrier, eRadio::Squadron_Intro_Carrier},
    Remark{eShip::lightCarrier, eShip::lightCarrier, eRadio::Squadron_Intro_Light_Carrier},
    Remark{eShip::outpost, eShip::outpost, eRadio::Squadron_Intro_Outpost},
    Remark{eShip::depot, eShip::depot, eRadio::Squadron_Intro_Depot},
    Remark{eShip::destroyer, eShip::destroyer, eRadio::Squadron_Intro_Comment_Destroyer},
    Remark{eShip::frigate_heavy, eShip::frigate_heavy, eRadio::Squadron_Intro_Comment_Heavy_Frigate},
    Remark{eShip::frigate, eShip::frigate, eRadio::Squadron_Intro_Comment_Frigate}};

void GreetAlone() {
  // Asked before the targets, so that an interception keeps its own message when enemies are
  // present as well.
  if (Pirates::WasIntercepted()) {
    Radio::Message(eRadio::Player_Intro_Pirates_Solo);
  } else if (Mission::GetTargetsCount() > 0) {
    Radio::Message(eRadio::Player_Intro_Solo);
  } else if (!Mission::startFromHangar) {
    Radio::Message(eRadio::Player_Intro_Solo_No_Enemies);
  }
}

void GreetSquadron() {
  if (Pirates::WasIntercepted()) {
    Radio::Message(eRadio::Player_Intro_Pirates);
    Radio::Message(Mission::AreInterceptorsPresent() ? eRadio::Squadron_Intro_Comment_Interceptors
                                                     : eRadio::Squadron_Intro_Comment);
  } else if (Mission::GetTargetsCount() > 0) {
    Radio::Message(eRadio::Player_Intro);
    Radio::Message(RadioOnStart::GetCommentOn(Mission::GetEnemyShipsIDList()));
  } else if (!Mission::startFromHangar) {
    Radio::Message(eRadio::Player_Intro_No_Enemies);
  }
}

}  // namespace

BEHAVIOUR_TABLE(RadioOnStart) {}

eRadio RadioOnStart::GetCommentOn(const std::vector<eShip>& enemies) {
  // The order of the table decides, not that of the enemies: a frigate listed before a destroyer
  // still brings the remark on the destroyer.
  for (const Remark& remark : kRemarks)
    if (std::ranges::any_of(enemies, [&](eShip ship) { return ship >= remark.from && ship <= remark.to; }))
      return remark.message;
  // Without enemies this is 0, the lowest value, which leads to the general comment below.
  const int strongest = enemies.empty() ? 0 : int(*std::ranges::max_element(enemies));
  // Ten ids make one class: CI_interceptor + 23 gives 2, and from + 40 on it stays at 4. A
  // strongest ship below CI_interceptor gives no usable class, and the next line returns before it
  // is used.
  const int fighterClass = std::min((strongest - int(eShip::CI_interceptor)) / 10, 4);
  if (strongest < int(eShip::CI_interceptor)) return eRadio::Squadron_Intro_Comment;
  // Counts on five messages that follow each other in eRadio, beginning with Class_1.
  return eRadio(int(eRadio::Squadron_Intro_Comment_Class_1) + fighterClass);
}

engine::Routine RadioOnStart::Greet() {
  co_await engine::Seconds(2);
  // Nobody speaks while the clock stands at 0, before the first hour has passed.
  if (Player::GetTime() == 0) co_return;
  if (PlayerSquadron::GetShipsCount() < 2) {
    GreetAlone();
  } else {
    GreetSquadron();
  }
}

}  // namespace game
