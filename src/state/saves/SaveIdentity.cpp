/*
 * Makes numbers for new saves and copies unreadable ones to a second key, reporting a text only if
 * that key does not hold it yet.
 */
#include "state/saves/SaveIdentity.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/SystemRandom.h"
#include "core/services/SaveWrapper.h"
#include "state/saves/SaveTrouble.h"

namespace game {

uint32_t SaveIdentity::Create() {
  const engine::DateTime::Parts now = engine::Clock::Now().GetParts();
  const float random = float(engine::SystemRandom::Int(0, 1 << 20)) / float(1 << 20);
  // The sum stays below 3, so the product of less than 3e8 fits into 32 bits. The 1 matters when
  // random number and time are all 0.
  return uint32_t((random + float(now.second) / 60 + float(now.millisecond) / 1000) * 1e8f + 1);
}

void SaveIdentity::KeepUnreadable(const std::string& key, std::string_view reason) {
  engine::Log::Error(fmt::format("{} cannot be read and is kept as {}_unreadable: {}", key, key, reason));
  if (IsKeptAsUnreadable(key)) return;
  KeepCopy(key);
  SaveTrouble::ReportUnreadableSave();
}

void SaveIdentity::KeepCopy(const std::string& key) {
  SaveWrapper::SetString(key + kUnreadable, SaveWrapper::GetString(key));
  SaveWrapper::Save();
}

bool SaveIdentity::IsKeptAsUnreadable(const std::string& key) {
  const std::string kept = key + kUnreadable;
  return SaveWrapper::HasKey(kept) && SaveWrapper::GetString(kept) == SaveWrapper::GetString(key);
}

}  // namespace game
