// The player's credits.
#pragma once

#include <string>
#include <string_view>

namespace game {

class GoldManager {
 public:
  static void Add(int amount);
  static void Pay(int amount);       // whatever is there
  static void TryToPay(int amount);  // ask PaymentFailed next
  static bool PaymentFailed() { return !lastPaymentSucceded; }
  static bool CanPay(int amount) { return gold >= amount; }
  static int Get() { return gold; }
  static int Limit(int64_t credits);  // to what an account, and its save, can hold

  static void Reset() { gold = 0; }
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static inline int gold = 0;
  static inline bool lastPaymentSucceded = true;
};

}  // namespace game
