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

  static void Reset() { gold = 0; }
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static inline int gold = 0;
  static inline bool lastPaymentSucceded = true;
};

}  // namespace game
