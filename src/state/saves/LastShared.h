// Remembers what this device and the cloud both had last. So of what only one of them has, it is known whether that is
// new there, or was removed from the other one.
#pragma once

#include <map>
#include <string>

namespace game {

class LastShared {
 public:
  using Things = std::map<std::string, std::string>;  // their content, by name

  static LastShared Read();
  bool Had(const std::string& name, const std::string& content) const;
  static void Learn(const Things& here, const Things& there);                 // that is how they are now
  static void Remember(const std::string& name, const std::string& content);  // so it counts as removed, once it is
  static void Forget();
  static void ForgetIfHad(const std::string& name, const std::string& content);  // so it counts as new here

 private:
  Things digests_;  // by name
};

}  // namespace game
