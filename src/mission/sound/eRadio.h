// What can be said over the radio. The names lead to the recordings and to the subtitles; ships refer to their last
// words by these numbers.
#pragma once

#include "base/EnumNames.h"

namespace game {

// clang-format off
NAMED_ENUM(eRadio,
  none, Squadron_Flying_Away = 4,
  Player_Intro = 50, Player_Intro_No_Enemies, Player_Intro_Solo, Player_Intro_Solo_No_Enemies, Player_Intro_Pirates,
  Player_Intro_Pirates_Solo, Squadron_Intro_Comment, Squadron_Intro_Comment_Interceptors,
  Squadron_Intro_Comment_Class_1, Squadron_Intro_Comment_Class_2, Squadron_Intro_Comment_Class_3,
  Squadron_Intro_Comment_Class_4, Squadron_Intro_Comment_Class_5, Squadron_Intro_Comment_Frigate,
  Squadron_Intro_Comment_Heavy_Frigate, Squadron_Intro_Comment_Destroyer, Squadron_Intro_Light_Carrier,
  Squadron_Intro_Dreadnough, Squadron_Intro_Cruiser, Squadron_Intro_Carrier, Squadron_Intro_Outpost,
  Squadron_Intro_Depot, Squadron_All_Interceptors_Destroyed, Player_Target_Locked, Player_Ship_Attacked,
  Computer_Shields_Down, Computer_Low_HP, Computer_No_Ammo, Computer_No_Chaingun, Computer_No_Railgun,
  Computer_No_Rockets, Computer_No_Torpedos, NPC_Docking_Enemies, NPC_Docking_Possible, NPC_Docking_Possible_Solo,
  NPC_Docking_Possible_No_Enemies, NPC_Docking_Start, NPC_Docking_Start_Player_Station, Player_Takeoff,
  NPC_Docking_Not_Allowed,
  Squadron_New_Ships_Approaching = 101, Squadron_Intro_Alien_Ship,
  Squadron_Intro_Alien_Big_Ship,
  Target_Destroyed = 201, Corvette_Destroyed, Frigate_Destroyed, Heavy_Frigate_Destroyed,
  Destroyer_Destroyed, Transporter_Destroyed, Passenger_Ship_Destroyed, Light_Carrier_Destroyed, Outpost_Destroyed,
  Fuel_Ship_Destroyed, Dreadnought_Destroyed, Cruiser_Destroyed, Depot_Destroyed, Carrier_Destroyed,
  Fighter_Destroyed, Space_Fighter_Destroyed, Bomber_Destroyed, Gunboat_Destroyed, Interceptor_Destroyed,
  Turret_Destroyed = 221, Cannon_Destoyed, Launcher_Destroyed, Fuel_TankDestroyed, Engine_Destoyed,
  Alien_Ship_Destroyed, num)
// clang-format on

}  // namespace game
