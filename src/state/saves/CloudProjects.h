// Brings the workshop's projects on this device and those in the cloud together, one by one, since a whole set of saves
// only tells which side has changed more often:
//
//   changed on one side           the other takes it over
//   changed on both               both stay: this device's text becomes a project of its own, which names the device
//   deleted on one side           deleted on both, unless the other side has changed it since
//   missing, but never deleted    comes back
//
// "Since" means since both sides last had the same text. What that was is remembered here as a digest and sent nowhere.
// Where nothing is remembered, as after a change of account, two texts that differ both stay.
#pragma once

#include <map>
#include <string>
#include <vector>

namespace game {

class CloudSave_Saves;

class CloudProjects {
 public:
  explicit CloudProjects(const CloudSave_Saves& cloud);  // changes nothing yet

  bool AreOfOtherPlayer() const { return areOfOtherPlayer_; }  // then they replace all that is here
  bool ChangesDevice() const { return changesDevice_; }
  bool ChangesCloud() const { return changesCloud_; }
  void StoreTexts() const;
  void StoreLists() const;  // in the common data, which the caller saves

  static void OnReceived(const CloudSave_Saves& cloud);
  // An answer may get lost, so what was sent counts as seen in the cloud from the start.
  static void OnSending(const CloudSave_Saves& saves);
  static void OnSent(const CloudSave_Saves& saves);
  static void Forget();

 private:
  // Digests of a project's texts: first the one that both sides had, or "", then those that were sent since.
  using Seen = std::map<std::string, std::vector<std::string>>;
  using Ids = std::vector<std::string>;

  static Seen ReadSeen();
  static void WriteSeen(const Seen& seen);
  void Decide(const std::string& id, const std::string& here, const std::string& there);
  void Keep(const std::string& id, const std::string& text);
  void KeepAsOwnProject(const std::string& text);

  Ids ids_;  // in the order of the lists
  std::map<std::string, std::string> texts_;
  Ids deletedHere_, deletedThere_;
  Seen seen_;
  bool areOfOtherPlayer_ = false, changesDevice_ = false, changesCloud_ = false;
};

}  // namespace game
