// One ware's way from a station of the player that makes it to one that needs it, and the convoy that travels there.
#pragma once

#include <string>
#include <string_view>

#include "economy/trade/eWare.h"
#include "state/player/Handles.h"

namespace game {

class TransportLine {
 public:
  explicit TransportLine(std::string_view save) { LoadFromString(save); }
  TransportLine(std::string idFrom, std::string idTo, eWare ware);

  bool IsEqual(const std::string& idFrom, const std::string& idTo, eWare ware) const;
  bool IsActive() const { return isActive; }
  void Switch() { isActive = !isActive; }
  eWare Getware() const { return ware; }
  const std::string& GetFrom() const { return from; }
  const std::string& GetTo() const { return to; }
  int GetAmount() const { return amount; }

  std::string GetFleetID() const { return amount > 0 ? ConvoyID() : ""; }
  std::string GetPirateFleetID() const { return GetFleetID() + "_pirates"; }
  bool HasPirates() const;
  static std::string GetLogText();

  void Process();  // a convoy under way is looked after; else an active line sends one

  std::string GetSaveString() const;
  void LoadFromString(std::string_view s);

 private:
  std::string ConvoyID() const { return "_TF_" + from + "_" + to; }  // all lines between two stations share it
  bool IsRouteTaken() const;
  void Depart();
  void Ambush(Fleet& convoy, Fleet& target) const;
  void FollowConvoy();
  void MeetPirates(Fleet& convoy, const Fleet& target);

  std::string from, to;  // fleet ids
  eWare ware = eWare::oxygen;
  bool isActive = false;
  int amount = 0;  // aboard the convoy; 0 while none travels
};

}  // namespace game
