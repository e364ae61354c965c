/*
 * Answers what a nation may do, whether it takes part, what it is called and which colour it has.
 * Rights come from a fixed table and the usual names and colours from JSON read on first use,
 * while the flags and given names below are the state that changes during play. Reset, the setters
 * and LoadFromString write that state, and GetSaveString turns it into text. War and peace are
 * passed on to Relations, which may also move the player's reputation.
 */
#include "state/nations/Nations.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "core/services/Trl.h"
#include "data/JsonResource.h"
#include "scenery/models/ModelMaterials.h"
#include "state/nations/Relations.h"
#include "state/saves/SaveFields.h"

namespace game {
namespace {

struct Rights {
  bool canChangeRelations, canChangeName, canDisable, canCreateFleet, hasReputation;
};
// Rows are found by the nation's number, so their order must follow eNation.
constexpr std::array<Rights, Nations::Count> kRights{{
    {true, true, false, true, false},    // player
    {false, false, false, true, true},   // concordia
    {false, false, false, true, false},  // pirates
    {true, true, true, true, true},      // black
    {true, true, true, true, true},      // green
    {true, true, true, true, true},      // yellow
    {true, true, true, true, true},      // orange
    {true, true, true, true, true},      // red
    {true, false, false, true, true},    // syndicate
    {false, false, false, false, true},  // security
    {false, false, false, false, true},  // transport
    {true, true, true, true, true},      // alien1
    {true, true, true, true, true},      // alien2
}};
constexpr Rights kAllRights{true, true, true, true, true};  // of the spare place behind the nations

// A value outside the table, eNation::num included, gets all rights. A negative number would
// become a huge size_t and fall outside as well.
Rights RightsOf(eNation n) {
  const auto index = size_t(n);
  return index < kRights.size() ? kRights[index] : kAllRights;
}

constexpr size_t kFlags = Nations::Count + 1;  // one to spare, as saves have it
// All 14 flags start as true, so nations take part before any save is loaded.
std::array<bool, kFlags> exist = [] {
  std::array<bool, kFlags> all{};
  all.fill(true);
  return all;
}();
std::array<std::string, Nations::Count> names;  // that the campaign gives

struct Look {
  std::string name;  // the key of its text
  engine::Color color;
};

// Skips a leading '#', so "#FF8000" and "FF8000" both give 0xFF8000. Text without hex digits gives
// 0.
engine::Color ReadColor(const std::string& hex) {
  return engine::Color::Hex(uint32_t(std::strtoul(hex.c_str() + (hex.starts_with('#') ? 1 : 0), nullptr, 16)));
}

std::vector<Look> ReadLooks() {
  std::vector<Look> looks(Nations::Count);
  const engine::Json& keys = engine::JsonMember(engine::JsonResource("balance/economy"), "defaultNames");
  const engine::Json& nations = engine::JsonResource("ui/nation_colours");
  // A wrong count is only logged. The loop below stops at the shorter list, and nations without a
  // key keep an empty name.
  if (keys.size() != looks.size()) engine::Log::Error("balance/economy: defaultNames must name 13 nations");
  for (size_t i = 0; i < looks.size() && i < keys.size(); ++i)
    if (keys[i].is_string()) looks[i].name = keys[i].get<std::string>();
  for (size_t i = 0; i < looks.size(); ++i)
    looks[i].color = ReadColor(engine::JsonText(nations, engine::NameOf(eNation(i))));
  return looks;
}

// The looks are read once, at the first call, so the JSON resources must be available by then. The
// references stay valid afterwards because both objects are static.
const Look& LookOf(eNation n) {
  static const std::vector<Look> looks = ReadLooks();
  static const Look none;
  return size_t(n) < looks.size() ? looks[size_t(n)] : none;
}

}  // namespace

bool Nations::CanChangeRelation(eNation n) {
  return RightsOf(n).canChangeRelations;
}
bool Nations::CanChangeName(eNation n) {
  return RightsOf(n).canChangeName;
}
bool Nations::CanDisable(eNation n) {
  return RightsOf(n).canDisable;
}
bool Nations::CanCreateFleet(eNation n) {
  return RightsOf(n).canCreateFleet;
}
bool Nations::HasReputation(eNation n) {
  return RightsOf(n).hasReputation;
}

bool Nations::Exist(eNation n) {
  return size_t(n) < kFlags && exist[size_t(n)];
}
void Nations::SetExist(eNation n, bool exists) {
  if (size_t(n) < kFlags) exist[size_t(n)] = exists;
}

// The name given by the campaign goes before the usual one, and both pass through Trl::Get as
// keys. An unknown nation ends with an empty key and gets "".
std::string Nations::GetName(eNation n) {
  const std::string& given = size_t(n) < names.size() ? names[size_t(n)] : std::string();
  const std::string& key = given.empty() ? LookOf(n).name : given;
  return key.empty() ? "" : Trl::Get(key);
}

void Nations::SetName(eNation n, const std::string& name) {
  if (size_t(n) < names.size()) names[size_t(n)] = name;
}

engine::Color Nations::GetColor(eNation n) {
  return LookOf(n).color;
}

std::shared_ptr<engine::Material> Nations::GetNationMaterial(eNation n, const std::shared_ptr<engine::Material>& m) {
  return size_t(n) < size_t(Count) ? ModelMaterials::Get().InPaintOf(engine::NameOf(n), m) : nullptr;
}

void Nations::SetEnemy(eNation a, eNation b) {
  Relations::SetRelation(a, b, eRelation::war);
}
void Nations::SetNeutral(eNation a, eNation b) {
  Relations::SetRelation(a, b, eRelation::neutral);
}
bool Nations::AreEnemy(eNation a, eNation b) {
  return Relations::GetRelationVal(a, b) == eRelation::war;
}

// Relations and reputation are kept elsewhere and are not reset here.
void Nations::Reset() {
  exist.fill(true);
  names.fill("");
}

std::string Nations::GetSaveString() {
  std::string saved;
  for (const bool exists : exist) saved += exists ? 'O' : 'x';
  // Names that the campaign gave stand behind the flags, where older readers do not look.
  for (size_t i = 0; i < names.size(); ++i)
    if (!names[i].empty()) saved += fmt::format("|{}@{}", i, WithoutSeparators(names[i]));
  return saved;
}

// Anything but 'O' switches a nation off. Text shorter than 14 flags changes the flags it has and
// leaves the names as they were.
void Nations::LoadFromString(std::string_view s) {
  for (size_t i = 0; i < s.size() && i < kFlags; ++i) exist[i] = s[i] == 'O';
  if (s.size() < kFlags) return;
  names.fill("");
  // Field 0 holds the flags, so names start at field 1. SetName ignores numbers outside the table.
  const SaveFields given(s, '|');
  for (int i = 1; i < given.Count(); ++i) {
    const SaveFields pair(given.View(i), '@');
    if (pair.Count() == 2) SetName(eNation(pair.Int(0)), pair.Text(1));
  }
}

}  // namespace game
