/*
 * Keeps the credits as one shared number and moves them through a save as text with a check value.
 * Add and Pay reckon in 64 bits and let Limit cut the result, while TryToPay refuses what is not
 * covered and leaves its outcome for PaymentFailed.
 */
#include "economy/trade/GoldManager.h"

#include "base/Log.h"
#include "base/Random.h"
#include "economy/trade/GoldIncentive.h"
#include "state/saves/SaveFields.h"

namespace game {
namespace {

// Written into each save beside the credits, so that an amount changed by hand does not fit. Saves count on them.
constexpr int64_t kFirst = 48271;
constexpr int64_t kSecond = 1583062;
constexpr int64_t kOffset = kSecond - kFirst;
constexpr int64_t kModulus = 251;

}  // namespace

// The lower end is raised by kOffset so that the amount less kOffset, as a save holds it, still
// fits 32 bits.
int GoldManager::Limit(int64_t credits) {
  return int(std::clamp<int64_t>(credits, INT32_MIN + kOffset, INT32_MAX));
}

void GoldManager::Add(int amount) {
  if (amount < 0) return engine::Log::Error("minus amount in GoldManager.Add(), use GoldManager.TryToPay() instead");
  gold = Limit(int64_t(gold) + amount);
}

void GoldManager::Pay(int amount) {
  gold = Limit(int64_t(gold) - amount);
}

void GoldManager::TryToPay(int amount) {
  lastPaymentSucceded = false;
  if (amount < 0) return engine::Log::Error("minus amount in GoldManager.TryToPay(amount). amount must be > 0");
  // With credits below zero the difference can exceed an int, hence the wider sum.
  if (gold < amount) return GoldIncentive::Show(Limit(int64_t(amount) - gold));
  gold -= amount;
  lastPaymentSucceded = true;
}

std::string GoldManager::GetSaveString() {
  const int64_t rest = gold - kOffset;
  // 100 credits give 48271@1583062@-1534691@7, as the three add up to 96642.
  return fmt::format("{}@{}@{}@{}", kFirst, kSecond, rest, (kFirst + kSecond + rest) % kModulus);
}

void GoldManager::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '@');
  const int64_t first = fields.Int(0), second = fields.Int(1), rest = fields.Int(2);
  const bool isAsWritten = fields.Int(3) == (first + second + rest) % kModulus;
  gold = isAsWritten ? Limit(second + rest - first) : engine::Random::Int(12, 88);
  lastPaymentSucceded = false;
}

}  // namespace game
