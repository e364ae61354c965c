/*
 * Keeps a game alive in a forked process and sends it work over a pair of sockets. The child stays
 * in Serve: it reads an order, takes over the test's time, runs the deed on its one game and
 * answers with a head, which holds the length, and then the text. Send waits for that answer, so
 * deeds run one after the other. Close sends an order without a function, Kill a signal; both wait
 * for the end of the child, after which Start can fork a new one.
 */
#include "online/DeviceProcess.h"

#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "app/App.h"
#include "base/Clock.h"

namespace game {
namespace {

constexpr unsigned kLongestDeed = 60;  // seconds, on a busy machine

struct AnswerHead {
  bool hasFailed = false;
  size_t length = 0;
};

bool ReadAll(int socket, void* bytes, size_t size) {
  return size == 0 || recv(socket, bytes, size, MSG_WAITALL) == ssize_t(size);
}

// Whoever has ended meanwhile takes nobody along.
void WriteAll(int socket, const void* bytes, size_t size) {
  const char* next = static_cast<const char*>(bytes);
  for (ssize_t sent = 0; size > 0 && (sent = send(socket, next, size, MSG_NOSIGNAL)) > 0; size -= size_t(sent))
    next += sent;
}

int FailuresSoFar() {
  return testing::UnitTest::GetInstance()->current_test_info()->result()->total_part_count();
}

}  // namespace

void DeviceProcess::Start() {
  int sockets[2];
  if (process_ != 0 || socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, sockets) != 0) return;
  // Output that is still buffered would be copied by the fork and printed twice.
  std::fflush(nullptr);
  process_ = fork();
  // Each side gives up the other's end. Otherwise the child would hold the test's end open itself
  // and never notice that the test has gone.
  close(sockets[process_ == 0 ? 0 : 1]);
  orders_ = sockets[0];
  if (process_ == 0) Serve(sockets[1]);
  Do([](OnlineGame&) {});  // it has started when that was answered
}

// Until the game is closed, or the test has ended and with it the other end of the line.
void DeviceProcess::Serve(int orders) const {
  try {
    // A game that hangs is ended by SIGALRM, and Send then finds the line closed. Between two
    // orders the alarm is off, as a device may lie idle for as long as the test likes.
    alarm(kLongestDeed);
    int failures = FailuresSoFar();
    OnlineGame game(server, name);
    for (Order order; ReadAll(orders, &order, sizeof order) && order.run; alarm(0)) {
      alarm(kLongestDeed);
      engine::Clock::Set(order.now);
      const std::string answer = order.run(game, order.deed.data());
      std::fflush(nullptr);
      const AnswerHead head{FailuresSoFar() > failures, answer.size()};
      failures = FailuresSoFar();
      WriteAll(orders, &head, sizeof head);
      WriteAll(orders, answer.data(), answer.size());
    }
    alarm(kLongestDeed);
  } catch (const std::exception& problem) {
    ADD_FAILURE() << problem.what();
  }
  std::fflush(nullptr);
  _exit(0);
}

std::string DeviceProcess::Send(Order order) {
  order.now = engine::Clock::Now();
  WriteAll(orders_, &order, sizeof order);
  AnswerHead head;
  std::string answer;
  if (ReadAll(orders_, &head, sizeof head)) {
    answer.resize(head.length);
    if (ReadAll(orders_, answer.data(), answer.size())) {
      EXPECT_FALSE(head.hasFailed) << "on the " << name << "; see above";
      return answer;
    }
  }
  ADD_FAILURE() << "the game on the " << name << " has ended, or does not go on";
  Kill();
  return "";
}

void DeviceProcess::Lock() {
  Do([](OnlineGame&) { engine::App::TellBackground(true); });
}

void DeviceProcess::Unlock() {
  Do([](OnlineGame& game) {
    engine::App::TellBackground(false);
    game.Play();
  });
}

void DeviceProcess::Close() {
  if (process_ == 0) return;
  const Order order{};
  WriteAll(orders_, &order, sizeof order);
  AwaitEnd();
}

void DeviceProcess::Kill() {
  if (process_ == 0) return;
  kill(process_, SIGKILL);
  AwaitEnd();
}

void DeviceProcess::AwaitEnd() {
  // Both members are back at their first values afterwards, which is what lets Start work again
  // and makes a second Kill do nothing.
  close(std::exchange(orders_, -1));
  waitpid(std::exchange(process_, 0), nullptr, 0);
}

}  // namespace game
