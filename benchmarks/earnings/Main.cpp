// Measures the credits that an hour brings at the first tier, for the table in assets/balance/README.md:
//
//   game_earnings trade|jobs|fights [SEED]
#include "Earner.h"
#include "ScratchFolder.h"
#include "economy/trade/GoldManager.h"
#include "state/player/Skills.h"

int main(int count, char** arguments) {
  using namespace game;
  constexpr double kFirstTier = 25 * 60;  // seconds, after which a better ship would be bought
  constexpr std::string_view kWays[] = {"trade", "jobs", "fights"};
  const auto way = std::ranges::find(kWays, count > 1 ? arguments[1] : "");
  if (way == std::end(kWays)) return std::fputs("game_earnings trade|jobs|fights [SEED]\n", stderr), 2;
  const int seed = count > 2 ? std::atoi(arguments[2]) : 1;

  const ScratchFolder folder("game_earnings");
  Earner earner(seed);
  const int before = GoldManager::Get();
  while (earner.Seconds() < kFirstTier) earner.Work(Earner::Way(way - kWays));
  std::printf("%s, seed %d: %.0f credits an hour; %d paid in %.0f minutes, %d ships lost, level %d\n", arguments[1],
              seed, (GoldManager::Get() - before) * 3600 / earner.Seconds(), earner.done, earner.Seconds() / 60,
              earner.shipsLost, Skills::GetLevel());
}
