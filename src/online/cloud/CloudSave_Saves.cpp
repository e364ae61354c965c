/*
 * Holds the saves in a vector, in the order in which they were first added. Lookups by name go
 * through Find and those by index through At; only At logs a miss, since a name may well be
 * absent.
 */
#include "online/cloud/CloudSave_Saves.h"

#include "base/Log.h"
#include "base/Text.h"

namespace game {
namespace {

// The getters return references, so the empty result has to outlive the call.
const std::string kNone;

}  // namespace

// The pointer leads into the vector and holds only until the set is next changed.
const CloudSave_Saves::Entry* CloudSave_Saves::Find(std::string_view name) const {
  const auto found =
      std::ranges::find_if(saves, [name](const Entry& entry) { return engine::EqualIgnoringCase(entry.first, name); });
  return found == saves.end() ? nullptr : &*found;
}

const CloudSave_Saves::Entry* CloudSave_Saves::At(int idx, std::string_view operation) const {
  if (idx >= 0 && idx < GetSavesCount()) return &saves[size_t(idx)];
  engine::Log::Error(fmt::format("CloudSave_Saves.{} - index {} outside size {}", operation, idx, saves.size()));
  return nullptr;
}

void CloudSave_Saves::AddSave(const std::string& name, std::string save, CloudSave_Save::Properties properties) {
  Entry entry{name, {std::move(save), std::move(properties)}};
  if (const Entry* known = Find(name)) {
    // The new entry takes the old one's place: adding "Gameplay" over "gameplay" keeps the index
    // and the count, but takes the new spelling, data and properties.
    saves[size_t(known - saves.data())] = std::move(entry);
  } else {
    saves.push_back(std::move(entry));
  }
}

const std::string& CloudSave_Saves::GetSaveName(int idx) const {
  const Entry* entry = At(idx, "GetSaveName");
  return entry ? entry->first : kNone;
}

const std::string& CloudSave_Saves::GetSave(int idx) const {
  const Entry* entry = At(idx, "GetSaveData");
  return entry ? entry->second.save : kNone;
}

const std::string& CloudSave_Saves::GetSave(std::string_view name) const {
  const Entry* entry = Find(name);
  return entry ? entry->second.save : kNone;
}

const CloudSave_Save::Properties& CloudSave_Saves::GetSaveProperties(int idx) const {
  static const CloudSave_Save::Properties none;
  const Entry* entry = At(idx, "GetSavePropertis");
  return entry ? entry->second.properties : none;
}

// Returns a copy, unlike the getter by index, so it stays valid when the set changes.
CloudSave_Save::Properties CloudSave_Saves::GetSaveProperties(std::string_view name) const {
  const Entry* entry = Find(name);
  return entry ? entry->second.properties : CloudSave_Save::Properties();
}

}  // namespace game
