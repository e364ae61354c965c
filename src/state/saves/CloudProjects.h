// Brings the workshop's projects on this device and those in the cloud together, one by one, since a whole set of saves
// only tells which side has changed more often:
//
//   changed on one side           the other takes it over
//   changed on both               both stay: this device's text becomes a project of its own, which names the device
//   deleted on one side           deleted on both, unless the other side has changed it since
//   missing, but never deleted    comes back
//
// Two texts tell themselves which of them was made from the other one: see ProjectPast. What both sides had last
// decides about a deleted project, and about texts whose pasts have nothing in common.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "online/cloud/CloudSave_Saves.h"
#include "state/saves/CommonData.h"
#include "state/saves/LastShared.h"

namespace game {

class CloudProjects {
 public:
  CloudProjects(const CloudSave_Saves& cloud, const CommonData& there);  // changes nothing yet

  bool AreOfOtherPlayer() const { return areOfOtherPlayer_; }  // then they replace all that is here
  bool ChangesDevice() const { return changesDevice_; }
  bool ChangesCloud() const { return changesCloud_; }
  void List(CommonData& data) const;
  void Store() const;                         // on this device
  void AddTo(CloudSave_Saves& upload) const;  // leaves this device's own as they are, but for their pasts

  static LastShared::Things GetThings(const CloudSave_Saves& saves);

 private:
  using Ids = std::vector<std::string>;
  using Texts = std::map<std::string, std::string>;  // by id

  enum class Newer { here, there, both };  // both: each was changed by itself

  Newer Compare(const std::string& id, const std::string& here, const std::string& there) const;
  void Decide(const std::string& id, const std::string& here);
  void Keep(const std::string& id, const std::string& text);
  void KeepAsOwnProject(const std::string& id, const std::string& text);
  void StorePast(const std::string& id, const std::string& sent) const;

  CloudSave_Saves cloud_;
  Texts here_, there_;
  Ids ids_;  // in the order of the lists
  Texts texts_;
  std::map<std::string, std::string> originals_;  // of copies
  Ids deletedHere_, deletedThere_;
  LastShared before_;
  bool areOfOtherPlayer_ = false, changesDevice_ = false, changesCloud_ = false;
};

}  // namespace game
