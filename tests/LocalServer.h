// A web server on this machine, for tests: it answers one request after the other.
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <functional>
#include <optional>
#include <string>
#include <thread>

// Serves on a thread of its own, one connection at a time. The constructor returns when the socket
// is listening, so a test can use Address() at once. The answer function runs on the server's
// thread, so data it shares with the test needs protection.
class LocalServer {
 public:
  // The whole reply to a whole request. None: it stays silent until the other side gives up.
  using Answer = std::function<std::optional<std::string>(const std::string& request)>;

  explicit LocalServer(Answer answer) : answer_(std::move(answer)) {
    // The port is left at 0, so the system picks a free one and getsockname reads it back. Servers
    // running side by side thus get different ports.
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    bind(socket_, reinterpret_cast<sockaddr*>(&address), size);
    getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &size);
    listen(socket_, 8);
    address_ = "127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    thread_ = std::thread([this] { Serve(); });
  }
  ~LocalServer() {
    // Wakes the thread from accept, which then fails and ends the loop. The socket is closed only
    // after the join, so the thread cannot meet its number in another use.
    shutdown(socket_, SHUT_RDWR);
    thread_.join();
    close(socket_);
  }
  const std::string& Address() const { return address_; }
  bool SawAbort() const { return sawAbort_; }

  // The header is empty or made of whole lines, each with its own "\r\n", because the next header
  // follows directly.
  static std::string Reply(const std::string& status, const std::string& body, const std::string& header = "") {
    return "HTTP/1.1 " + status + "\r\n" + header +
           "Connection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
  }

 private:
  void Serve() {
    for (int peer; (peer = accept(socket_, nullptr, nullptr)) >= 0; close(peer)) {
      if (const std::optional<std::string> reply = answer_(Receive(peer))) {
        // Without MSG_NOSIGNAL a peer that has already left could end the whole test process with
        // SIGPIPE.
        send(peer, reply->data(), reply->size(), MSG_NOSIGNAL);
      } else {
        char byte;
        // Waits for the silent peer: 0 means that it closed the connection, while a further byte
        // or an error does not count as an abort.
        sawAbort_ = recv(peer, &byte, 1, 0) == 0;
      }
    }
  }

  static std::string Receive(int peer) {
    std::string request;
    char buffer[4096];
    // Asks IsWhole before each recv, since another read after a complete request would block. If
    // the peer closes early, the part received so far is returned.
    for (ssize_t size; !IsWhole(request) && (size = recv(peer, buffer, sizeof buffer, 0)) > 0;)
      request.append(buffer, static_cast<size_t>(size));
    return request;
  }

  static bool IsWhole(const std::string& request) {
    const size_t headEnd = request.find("\r\n\r\n");
    if (headEnd == std::string::npos) return false;
    constexpr std::string_view kLength = "Content-Length: ";
    const size_t length = request.find(kLength);
    // With the head's end found at 100 and a length of 20, the request is whole at 124 bytes; the
    // 4 are the blank line. Without a length the head alone is enough.
    return length == std::string::npos ||
           request.size() >= headEnd + 4 + std::stoul(request.substr(length + kLength.size()));
  }

  Answer answer_;
  int socket_ = socket(AF_INET, SOCK_STREAM, 0);
  std::string address_;
  std::atomic<bool> sawAbort_ = false;
  std::thread thread_;
};
