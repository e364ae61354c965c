// What a player would miss, by what it is, and how far it has come:
//
//   flight 4 of 28816       of a campaign, one playthrough: the hour, and the changes within it
//   word w12                written in a project of the workshop, whichever version of it
//   finished, vote, score   by the campaign's number on the server; a score that waits to be sent
//
// Two more tell what devices have to agree on: "download 77" with its version, and "copy of Tale 3".
#pragma once

#include <map>
#include <string>
#include <utility>

#include "online/cloud/CloudSave_Saves.h"

namespace game {

class Belongings {
 public:
  using Amount = std::pair<int, int>;
  using Things = std::map<std::string, Amount>;

  static Things OnThisDevice();  // as it is stored
  static Things In(const CloudSave_Saves& cloud);
  // Another playthrough of the same campaign; "" for none, and for what is no flight. The player is asked about both.
  static std::string OtherFlight(const std::string& flight, const Things& things);

  static constexpr const char *kFlight = "flight ", *kWord = "word ", *kScore = "score ", *kDownload = "download ",
                              *kCopy = "copy of ";
};

}  // namespace game
