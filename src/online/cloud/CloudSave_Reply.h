// A reply of the server, parted into its saves and its tags. A save is a block
//
//   <##SAVE_name=digest key=value key=value>data</##SAVE>
//
// Authors may have typed anything into the data, also tags and the block's own end: only the digest tells where it
// ends, and only what stands outside the blocks counts as a tag.
#pragma once

#include "online/cloud/CloudSave_Saves.h"

namespace game {

struct CloudSave_Reply {
  // A block without data stands for the local save of its name.
  static CloudSave_Reply ParseSavesFromServer(std::string_view text, const CloudSave_Saves& localSaves = {});

  bool Has(std::string_view flag) const { return tags.find(flag) != tags.npos; }
  // The saves are what the account holds, and it may hold none.
  bool TellsSaves() const;
  bool IsWhole() const { return TellsSaves() && saves.GetSavesCount() == blocks; }

  std::string tags;
  CloudSave_Saves saves;  // those whose digest is right
  int blocks = 0;         // right or not
};

}  // namespace game
