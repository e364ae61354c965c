#include "online/cloud/CloudSave_StoreLogin.h"

#include "data/Secrets.h"
#include "data/Store.h"

namespace game {
namespace {

engine::Store& LoginValues() {
  return CloudSave_StoreLogin::useObscured ? engine::Store::Protected() : engine::Store::Plain();
}

}  // namespace

bool CloudSave_StoreLogin::HasKey(std::string_view key) {
  return LoginValues().Has(key);
}

std::string CloudSave_StoreLogin::GetString(std::string_view key) {
  const std::string stored = LoginValues().GetText(key);
  return key == prefsKeyPassword && !stored.empty() ? engine::Secrets::Open(stored).value_or("") : stored;
}

void CloudSave_StoreLogin::SetString(std::string_view key, std::string val) {
  const std::optional<std::string> stored = key == prefsKeyPassword ? engine::Secrets::Seal(val) : std::move(val);
  if (!stored) return DeleteKey(key);
  LoginValues().SetText(key, *stored);
}

int CloudSave_StoreLogin::GetInt(std::string_view key) {
  return LoginValues().GetInt(key);
}

void CloudSave_StoreLogin::SetInt(std::string_view key, int val) {
  LoginValues().SetInt(key, val);
}

void CloudSave_StoreLogin::DeleteKey(std::string_view key) {
  LoginValues().Delete(key);
}

void CloudSave_StoreLogin::Save() {
  engine::Store::Flush();
}

}  // namespace game
