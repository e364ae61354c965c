// Keeps what the random player has reached, what it did last, and the faults that it has met.
#pragma once

#include <deque>
#include <map>
#include <string>

namespace soak {

class Logbook {
 public:
  explicit Logbook(bool tellsDeeds) : tellsDeeds_(tellsDeeds) {}

  void Did(std::string deed);
  void Count(const std::string& heading, const std::string& what) { ++reached_[heading][what]; }
  // Printed at once with the deeds that led to it; only the first of its kind.
  void Fault(const std::string& what);
  void TakeErrorLines();  // of the game's log
  bool HasFaults() const { return !faults_.empty(); }

  std::string LastDeeds() const;  // a line for each
  void PrintLastDeeds() const;
  void PrintReached() const;
  void PrintFaults() const;

 private:
  const bool tellsDeeds_;
  bool wasOwnCampaign_ = false;  // when the log was last read
  std::deque<std::string> deeds_;
  std::map<std::string, std::map<std::string, int>> reached_;
  std::map<std::string, int> faults_;
};

}  // namespace soak
