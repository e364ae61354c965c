// What a player does with a device, as short as tests of several devices need it. A flight goes on in its scene and a
// workshop stays open until something else is done.
#pragma once

#include <string>

#include "online/OnlineGame.h"

namespace game {

class Deeds {
 public:
  static void GoToMenu(OnlineGame& game);
  static void Upload(OnlineGame& game);  // as after an important change

  static void TakeOff(OnlineGame& game, const std::string& campaign);  // through the menu
  static void Finish(int score);                                       // the campaign that is being flown
  static void Delete(const std::string& campaign);                     // its save
  static void Download(int guid, int version);                         // a campaign of another player
  static void Remove(const std::string& downloaded);

  static void OpenWorkshop(OnlineGame& game, const std::string& project);  // a new one is called "Tale <id>"
  static void Write(const std::string& word);                              // in the open project
  static void TryOut(OnlineGame& game);                                    // the open project
};

}  // namespace game
