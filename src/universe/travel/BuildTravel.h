// What scenes need for travelling, each added with one line: arrivals, wormholes, interceptors and the growth of the
// nations in flight; offers and what becomes of a destroyed station in the hangar.
#pragma once

namespace game {

void BuildTravelInFlight();
void BuildTravelInBase();

}  // namespace game
