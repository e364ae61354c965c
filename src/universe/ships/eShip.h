// The ids of all ships, station modules and the gate. Saves and campaign files hold these numbers, and their ranges say
// what a thing is.
#pragma once

#include "base/EnumNames.h"

namespace game {

// clang-format off
NAMED_ENUM(eShip,
  jumpGate = 1,
  // Modules of space stations in two styles, and of ground stations.
  station_A_builder = 20, station_A_farm, station_A_clothes_factory, station_A_lab, station_A_electronic,
  station_A_toolshop, station_A_military, station_A_shipyard, station_A_habitat, station_A_landing_hangar,
  station_B_builder = 30, station_B_farm, station_B_clothes_factory, station_B_lab, station_B_electronic,
  station_B_toolshop, station_B_military, station_B_shipyard, station_B_habitat, station_B_landing_hangar,
  station_G_builder = 100, station_G_farm, station_G_mine_oxygen, station_G_mine_water, station_G_mine_metal,
  station_G_mine_minerals, station_G_mine_uranium, station_G_forge, station_G_chemical_plants,
  station_G_fuel_refinery, station_G_habitat, station_G_landing_hangar,
  // Big ships.
  lightCarrier = 200, carrier = 201, fuelShip = 250, outpost = 290,
  destroyer = 300, frigate, dreadgnought, frigate_heavy, cruiser, corvette, alien_cruiser = 310, alien_corvette = 311,
  transporter = 320, passengerShip = 330, depot = 390,
  // Ships that players can own.
  P_interceptor_A = 460, P_interceptor_B, P_interceptor_C, P_interceptor_D,
  P_fighter_A = 470, P_fighter_B, P_fighter_C, P_fighter_D, P_fighter_E,
  P_space_fighter_A = 480, P_space_fighter_B, P_space_fighter_C, P_space_fighter_D, P_space_fighter_E,
  P_bomber_A = 490, P_bomber_B, P_bomber_C, P_gunboat_A = 500, P_gunboat_B, P_gunboat_C,
  P_trasporter_A = 600, P_trasporter_B, P_trasporter_C,
  P_space_trasporter_A = 610, P_space_trasporter_B, P_space_trasporter_C,
  // Fighters of the nations in five classes, and of the aliens.
  alien_Fighter = 700,
  CI_interceptor = 730, CI_fighter, CI_heavy_fighter, CI_gunboat, CI_bomber,
  CII_interceptor = 740, CII_fighter, CII_heavy_fighter, CII_gunboat, CII_bomber,
  CIII_interceptor = 750, CIII_fighter, CIII_heavy_fighter, CIII_gunboat, CIII_bomber,
  CIV_interceptor = 760, CIV_fighter, CIV_heavy_fighter, CIV_gunboat, CIV_bomber,
  CV_interceptor = 770, CV_fighter, CV_heavy_fighter, CV_gunboat, CV_bomber,
  A_interceptor = 780, A_fighter, A_heavy_fighter, A_gunboat, A_bomber,
  num = 785)

// The ships that players can own, with the same numbers.
NAMED_ENUM(ePlayerShip,
  P_interceptor_A = 460, P_interceptor_B, P_interceptor_C, P_interceptor_D,
  P_fighter_A = 470, P_fighter_B, P_fighter_C, P_fighter_D, P_fighter_E,
  P_space_fighter_A = 480, P_space_fighter_B, P_space_fighter_C, P_space_fighter_D, P_space_fighter_E,
  P_bomber_A = 490, P_bomber_B, P_bomber_C, P_gunboat_A = 500, P_gunboat_B, P_gunboat_C,
  P_trasporter_A = 600, P_trasporter_B, P_trasporter_C,
  P_space_trasporter_A = 610, P_space_trasporter_B, P_space_trasporter_C, num)

// The modules that campaigns build stations from, with the same numbers.
NAMED_ENUM(eStation,
  station_A_farm = 21, station_A_clothes_factory, station_A_lab, station_A_electronic, station_A_toolshop,
  station_A_military, station_A_shipyard, station_A_habitat, station_A_landing_hangar,
  station_B_farm = 31, station_B_clothes_factory, station_B_lab, station_B_electronic, station_B_toolshop,
  station_B_military, station_B_shipyard, station_B_habitat, station_B_landing_hangar)
NAMED_ENUM(eGroundStation,
  station_G_farm = 101, station_G_mine_oxygen, station_G_mine_water, station_G_mine_metal, station_G_mine_minerals,
  station_G_mine_uranium, station_G_forge, station_G_chemical_plants, station_G_fuel_refinery, station_G_habitat,
  station_G_landing_hangar)
// clang-format on

}  // namespace game
