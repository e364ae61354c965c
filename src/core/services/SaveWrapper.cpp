/*
 * Reads and writes single values in the protected store, and separately keeps one JSON object that
 * is stored there as text under its own key. LoadWrapper has to succeed before StoreWrapper does
 * anything.
 */
#include "core/services/SaveWrapper.h"

#include "data/Json.h"
#include "data/Store.h"

namespace game {

using engine::Store;

namespace {

constexpr const char* kWrapperKey = "saveGame";
// Null until LoadWrapper has read a JSON object; both wrapper methods take that as their sign of
// whether a save is loaded.
std::shared_ptr<const engine::Json> jsonSave;

}  // namespace

int SaveWrapper::GetInt(std::string_view key, int defval) {
  return Store::Protected().GetInt(key, defval);
}
float SaveWrapper::GetFloat(std::string_view key, float defval) {
  return Store::Protected().GetFloat(key, defval);
}
std::string SaveWrapper::GetString(std::string_view key, std::string defval) {
  return Store::Protected().GetText(key, std::move(defval));
}

void SaveWrapper::SetInt(std::string_view key, int val) {
  Store::Protected().SetInt(key, val);
}
void SaveWrapper::SetFloat(std::string_view key, float val) {
  Store::Protected().SetFloat(key, val);
}
void SaveWrapper::SetString(std::string_view key, std::string val) {
  Store::Protected().SetText(key, std::move(val));
}

bool SaveWrapper::HasKey(std::string_view key) {
  return Store::Protected().Has(key);
}
void SaveWrapper::DeleteKey(std::string_view key) {
  Store::Protected().Delete(key);
}
bool SaveWrapper::Save() {
  return Store::Flush();
}

// A text that is no JSON object loads nothing, and so is never written over.
void SaveWrapper::LoadWrapper() {
  // Once loaded, the object in memory stays in force and the store is not read again.
  if (jsonSave) return;
  const std::string text = Store::Protected().GetText(kWrapperKey);
  // An empty text counts as an empty object, so a first start without a save still ends up loaded.
  std::shared_ptr<const engine::Json> read = engine::ReadJson(text.empty() ? "{}" : text);
  if (engine::KindOfJson(*read) == engine::JsonKind::object) jsonSave = std::move(read);
}

void SaveWrapper::StoreWrapper() {
  // Nothing loaded means nothing to write, and the stored text stays as it is.
  if (!jsonSave) return;
  Store::Protected().SetText(kWrapperKey, engine::WriteJson(*jsonSave));
  Store::Flush();
}

}  // namespace game
