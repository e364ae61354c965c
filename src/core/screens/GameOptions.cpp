/*
 * Goes through the arguments once, acts on the game's own and collects the others in their order
 * for the caller.
 */
#include "core/screens/GameOptions.h"

#include <cstdio>

#include "logic/screens/CampaignList.h"
#include "online/services/CloudSave_Config.h"

namespace game {

std::optional<std::vector<const char*>> TakeGameOptions(std::span<char* const> arguments) {
  // Comes first, so that a --cloud option can replace the build's server.
  CloudSave_Config::SetServerOfBuild();
  std::vector<const char*> others;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string_view name = arguments[i];
    if (name == "--community") {
      CampaignList::showSocial = true;
    } else if (name == "--cloud") {
      // The increment also takes the value along, which is thus not read as an option itself.
      if (++i == arguments.size() || !CloudSave_Config::SetServer(arguments[i])) {
        std::fputs("--cloud needs HOST,HASH,SALT; see --help\n", stderr);
        return std::nullopt;
      }
    } else {
      others.push_back(arguments[i]);
    }
    // Outside the chain above: --help is passed on to the caller as well.
    if (name == "--help") {
      std::puts(
          "  --community          opens the campaign editor and the campaigns of other players\n"
          "  --cloud HOST,HASH,SALT   the server for accounts and the community, with what is agreed with it");
    }
  }
  return others;
}

}  // namespace game
