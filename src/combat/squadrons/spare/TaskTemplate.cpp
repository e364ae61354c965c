/*
 * Turns the kind of a task and the kind of its units into a text, a briefing key, a symbol number
 * and the object's name. The unit's part of each comes from the table kUnitKinds by way of
 * UnitKindOf, so a new kind in eqType needs a row there to get a word. UpdateName has to be called
 * again after a change of the fields, as the name is not kept up to date here.
 */
#include "combat/squadrons/spare/TaskTemplate.h"

#include <fmt/format.h>

#include "core/services/Trl.h"

namespace game {
namespace {

// The same word also ends the key of the briefing, so a change to it affects both keys.
struct UnitKind {
  eqType type;
  std::string_view word;  // its text's key is "t" and this
  int symbol;
};

// clang-format off
constexpr UnitKind kUnitKinds[] = {
    {eqType::fighter, "Fighters", 0},         {eqType::hBomber, "Bombers", 1},
    {eqType::zBomber, "Bombers", 1},          {eqType::zeppelin, "Zeppelins", 1},
    {eqType::baloon, "Baloons", 2},           {eqType::tank, "Tanks", 2},
    {eqType::static_aa, "AAguns", 3},         {eqType::vehicle_aa, "AAvechicles", 0},
    {eqType::truck, "Trucks", 0},             {eqType::convoyAmmo, "AmmoConvoy", 2},
    {eqType::convoyFuel, "FuelConvoy", 2},    {eqType::convoyTanks, "TanksConvoy", 1},
    {eqType::train, "Train", 2},              {eqType::trainFuel, "FuelTrain", 2},
    {eqType::trainAmmo, "AmmoTrain", 2},      {eqType::trainTanks, "TanksTrain", 2},
    {eqType::boat, "Boat", 0},                {eqType::cutter, "Cutter", 0},
    {eqType::destroyer, "Destroyer", 1},      {eqType::cruiser, "Cruiser", 1},
    {eqType::carrier, "Carrier", 1},          {eqType::ship, "Ship", 2},
    {eqType::bridge, "Bridge", 1},            {eqType::refinery, "Refinery", 1},
    {eqType::storage, "Storage", 1},          {eqType::fuelTank, "FuelTanks", 1},
    {eqType::factory, "AmmoFactory", 1},      {eqType::airfield, "Airfield", 1},
    {eqType::townAA, "TownAA", 3},            {eqType::headquaters, "Artillery", 1},
    {eqType::coalMine, "CoalMine", 0},        {eqType::ourBase, "OurBase", 0}};
// clang-format on

UnitKind UnitKindOf(eqType type) {
  for (const UnitKind& kind : kUnitKinds)
    if (kind.type == type) return kind;
  // A kind without a row, such as spotlight_AA, gets an empty word and symbol 0 instead of an
  // error.
  return {type, "", 0};
}

}  // namespace

BEHAVIOUR_TABLE(TaskTemplate) {
  table.Fields<&TaskTemplate::type, &TaskTemplate::eType, &TaskTemplate::num, &TaskTemplate::waves>();
}

std::string TaskTemplate::GetTaskText(eTask type, eqType eqType, bool showIgnore) {
  const std::string units = " " + GetEqTypeText(eqType);
  if (type == eTask::destroyEnemy) return Trl::Get("tDestroy") + units;
  if (type == eTask::protectFriend) return Trl::Get("tProtect") + units;
  // Tasks to ignore something give an empty text unless the caller asks for them; their first word
  // is fixed and doesn't go through Trl.
  if (!showIgnore) return "";
  return (type == eTask::ignoreEnemy ? "Enemy" : "Friend") + units;
}

std::string TaskTemplate::GetEqTypeText(eqType eqType) {
  const std::string_view word = UnitKindOf(eqType).word;
  // Without this test a kind that has no word would ask Trl for the bare key "t".
  return word.empty() ? "" : Trl::Get(fmt::format("t{}", word));
}

std::string TaskTemplate::GetTaskBriefing(eTask type, eqType eqType) {
  if (type != eTask::destroyEnemy && type != eTask::protectFriend) return "";
  // Destroying a tank gives "BD_Tanks", protecting a bridge "BP_Bridge". A kind without a word
  // leaves just the prefix.
  return fmt::format("{}{}", type == eTask::destroyEnemy ? "BD_" : "BP_", UnitKindOf(eqType).word);
}

int TaskTemplate::GetSymbol(eqType et) {
  return UnitKindOf(et).symbol;
}

void TaskTemplate::UpdateName() {
  std::string name = GetTaskText(type, eType, true);
  // The test relies on the order of the values in eqType: kinds up to truck and from cutter to
  // bridge carry a number, while convoys, trains, boat and the structures after bridge don't.
  // Moving a kind in the enum can change its name here.
  const bool isCounted = eType <= eqType::truck || (eType >= eqType::cutter && eType <= eqType::bridge);
  if (isCounted) name += fmt::format(" {}", num);
  // With num 3 and waves 2 the name ends in " 3 x 2", with a single wave in " 3".
  if (isCounted && waves > 1) name += fmt::format(" x {}", waves);
  Object().SetName(name);
}

}  // namespace game
