// The lines on which convoys carry wares between the player's stations. They are found by themselves, and the player
// switches them on. The component belongs to the flight: it looks after all lines once, shortly after each jump.
#pragma once

#include <memory>
#include <vector>

#include "economy/stations/FactoryManager.h"
#include "economy/stations/TransportLine.h"
#include "scene/Behaviour.h"

namespace game {

using TransportLinePtr = std::shared_ptr<TransportLine>;

class TransportLines : public engine::Behaviour {
  BEHAVIOUR(TransportLines, Behaviour)

 public:
  static void Process();
  static void FindAndAddNewLines();
  static void TryAddNewTransportLine(const std::string& idFrom, const std::string& idTo,
                                     const FactoryManager::WareAmounts& productionFrom,
                                     const FactoryManager::WareAmounts& demandTo);
  static void AddNewTransportLine(const std::string& idFrom, const std::string& idTo, eWare ware);
  static bool HasLine(const std::string& idFrom, const std::string& idTo, eWare ware);
  static void AddLine(TransportLinePtr l);
  static const std::vector<TransportLinePtr>& GetLines() { return lines; }

  static bool HasPirates();
  static std::string GetQuestLogText();  // a line for each convoy that is hunted

  static void Reset() { lines.clear(); }
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

  void OnStart() override { Run(LookAfterLines()); }

  static inline bool piratesPresent = false;  // no further ambush is laid in this round

 private:
  static engine::Routine LookAfterLines();

  static inline std::vector<TransportLinePtr> lines;
};

}  // namespace game
