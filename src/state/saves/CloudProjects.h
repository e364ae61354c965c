// Brings the workshop's projects on this device and those in the cloud together, one by one, since a whole set of saves
// only tells which side has changed more often:
//
//   changed on one side           the other takes it over
//   changed on both               both stay: this device's text becomes a project of its own, which names the device
//   deleted on one side           deleted on both, unless the other side has changed it since
//   missing, but never deleted    comes back
//
// Two texts tell themselves which of them was made from the other one: see ProjectPast. Remembered is a digest of what
// both sides last had. It decides about a deleted project, and about texts whose pasts have nothing in common.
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

  static void NameTexts(const CloudSave_Saves& cloud);  // before those that the cloud does not have are sent
  static void OnEqual(const CloudSave_Saves& saves);    // both sides hold these
  static void Forget();

 private:
  using Digests = std::map<std::string, std::string>;  // by id
  using Ids = std::vector<std::string>;

  enum class Newer { here, there, both };  // both: each was changed by itself

  static Digests ReadShared();
  static void WriteShared(const Digests& shared);
  bool HadBoth(const std::string& id, const std::string& text) const;  // last
  Newer Compare(const std::string& id, const std::string& here, const std::string& there) const;
  void Decide(const std::string& id, const std::string& here, const std::string& there);
  void Keep(const std::string& id, const std::string& text);
  void KeepAsOwnProject(const std::string& text);

  Ids ids_;  // in the order of the lists
  std::map<std::string, std::string> texts_;
  Ids deletedHere_, deletedThere_;
  Digests shared_;  // of what both sides last had
  bool areOfOtherPlayer_ = false, changesDevice_ = false, changesCloud_ = false;
};

}  // namespace game
