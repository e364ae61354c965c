// The game on one of a player's devices, in a process that stays alive: what is locked keeps its memory, as on a phone.
// The test sends it one deed after the other.
//
//   DeviceProcess phone(server, "phone");
//   phone.Do([](OnlineGame& game) { game.SignUp(); });
//   phone.Lock();
//   engine::Clock::Set(tomorrow);  // all devices have the time of the test
//   phone.Unlock();
//   const std::string hour = phone.Do([](OnlineGame&) { return std::to_string(Player::GetTime()); });
//
// A deed goes there as it lies in memory, which the processes have in common from before the device was started. So it
// may hold numbers and literals, but nothing that the test has made since. Nothing of the game may run in the test
// itself (OwnProcess.h).
#pragma once

#include <array>
#include <cstring>
#include <string>
#include <type_traits>

#include "base/DateTime.h"
#include "online/OnlineGame.h"

namespace game {

class DeviceProcess {
 public:
  DeviceProcess(const TestServer& itsServer, const char* itsName) : server(itsServer), name(itsName) { Start(); }
  ~DeviceProcess() { Kill(); }
  DeviceProcess(const DeviceProcess&) = delete;

  template <class Deed>
  std::string Do(Deed deed) {  // returns what the deed returns, if anything
    Order order{.run = &Run<Deed>};
    static_assert(std::is_trivially_copyable_v<Deed> && sizeof deed <= sizeof order.deed);
    std::memcpy(order.deed.data(), &deed, sizeof deed);
    return Send(order);
  }

  void Lock();
  void Unlock();
  void Close();  // as a player does
  void Kill();   // as a phone does with a game in the background
  void Start();  // anew, on what was stored

 private:
  struct Order {
    std::string (*run)(OnlineGame& game, const void* deed) = nullptr;  // none: close the game
    engine::DateTime now;
    alignas(std::max_align_t) std::array<std::byte, 64> deed{};
  };
  template <class Deed>
  static std::string Run(OnlineGame& game, const void* deed) {
    const Deed& known = *static_cast<const Deed*>(deed);
    if constexpr (std::is_void_v<std::invoke_result_t<const Deed&, OnlineGame&>>) {
      known(game);
      return "";
    } else {
      return known(game);
    }
  }

  std::string Send(Order order);
  [[noreturn]] void Serve(int orders) const;
  void AwaitEnd();

  const TestServer& server;
  const char* const name;
  pid_t process_ = 0;  // while the game is not open
  int orders_ = -1;
};

}  // namespace game
