// The jump gates of the campaign: price, progress of their construction, delivered parts.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// One gate, bound to a fleet by fleetID. It counts as finished at exactly 100 percent, and the
// setters store what they get without a check, so callers must keep to the range.
class JumpGate {
 public:
  JumpGate(std::string fleetID, int jumpPrice, int percent, int partsNum);
  explicit JumpGate(std::string_view saved) { LoadFromString(saved); }

  std::string fleetID;
  int jumpPrice = 0;
  int percent = 0;
  int partsNum = 0;

  int GetPrice() const { return jumpPrice; }
  int GetPercent() const { return percent; }
  int GetPartsNum() const { return partsNum; }
  bool IsCompleted() const { return percent == 100; }
  void SetPercent(int i) { percent = i; }
  void SetPartsNum(int i) { partsNum = i; }
  bool IsEqal(std::string_view fleet) const { return fleetID == fleet; }
  bool IsEqal(const JumpGate& gate) const { return fleetID == gate.fleetID; }

  std::string GetSaveString() const;
  void LoadFromString(std::string_view s);
};
using JumpGatePtr = std::shared_ptr<JumpGate>;

// The list is static and has to be emptied with Init for another game; LoadFromString does so
// itself. Callers get shared pointers to the listed gates, so a change made through one goes into
// the next save.
class JumpGates {
 public:
  static void Init() { gates.clear(); }
  static void Add(JumpGatePtr gate);
  // Null when no gate belongs to this fleet.
  static JumpGatePtr Get(std::string_view fleetID);
  static JumpGatePtr GetCurrent();  // where the player is
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static inline std::vector<JumpGatePtr> gates;
};

}  // namespace game
