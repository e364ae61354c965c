#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <thread>

#include "base/Log.h"
#include "base/Numbers.h"
#include "net/Http.h"

namespace engine {
namespace {

using testing::HasSubstr;
using testing::Not;

// A server on this machine that answers one request after the other: with the request itself, or what its path says.
class LocalServer {
 public:
  LocalServer() {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    bind(socket_, reinterpret_cast<sockaddr*>(&address), size);
    getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &size);
    listen(socket_, 8);
    address_ = "127.0.0.1:" + ToText(ntohs(address.sin_port));
    thread_ = std::thread([this] { Serve(); });
  }
  ~LocalServer() {
    shutdown(socket_, SHUT_RDWR);
    thread_.join();
    close(socket_);
  }
  const std::string& Address() const { return address_; }
  bool SawAbort() const { return sawAbort_; }

 private:
  void Serve() {
    for (int peer; (peer = accept(socket_, nullptr, nullptr)) >= 0; close(peer)) {
      const std::string request = Receive(peer);
      if (request.find(" /silent") != std::string::npos) {
        char byte;
        sawAbort_ = recv(peer, &byte, 1, 0) == 0;
        continue;
      }
      std::string head = "HTTP/1.1 200 OK\r\n";
      if (request.find(" /missing") != std::string::npos) head = "HTTP/1.1 404 Not Found\r\n";
      if (request.find(" /moved") != std::string::npos)
        head = "HTTP/1.1 302 Found\r\nLocation: http://" + address_ + "/\r\n";
      const std::string reply = head +
                                "Connection: close\r\nContent-Length: " + ToText(static_cast<int>(request.size() + 1)) +
                                "\r\n\r\n" + request + "\xFF";
      send(peer, reply.data(), reply.size(), MSG_NOSIGNAL);
    }
  }

  static std::string Receive(int peer) {
    std::string request;
    char buffer[4096];
    for (ssize_t size; !IsWhole(request) && (size = recv(peer, buffer, sizeof buffer, 0)) > 0;)
      request.append(buffer, static_cast<size_t>(size));
    return request;
  }

  static bool IsWhole(const std::string& request) {
    const size_t headEnd = request.find("\r\n\r\n");
    if (headEnd == std::string::npos) return false;
    constexpr std::string_view kLength = "Content-Length: ";
    const size_t length = request.find(kLength);
    return length == std::string::npos ||
           request.size() >= headEnd + 4 + std::stoul(request.substr(length + kLength.size()));
  }

  int socket_ = socket(AF_INET, SOCK_STREAM, 0);
  std::string address_;
  std::atomic<bool> sawAbort_ = false;
  std::thread thread_;
};

void WaitFor(const HttpRequest& request) {
  for (int i = 0; i < 5000 && !request.IsDone(); ++i) {
    Http::Update();
    usleep(1000);
  }
}

TEST(Http, SendsFormsInOrderAndReadsTheReply) {
  const LocalServer server;
  ASSERT_TRUE(Http::MapHost("game.example", server.Address()));
  const auto post =
      Http::Post("https://Game.Example/Server.php?x=1", {{"Z", "ö & b"}, {"SID", ""}, {"A", "1"}}, {{"X-Test", "yes"}});
  EXPECT_FALSE(post->IsDone());
  WaitFor(*post);
  EXPECT_EQ("", post->Error());
  EXPECT_THAT(post->Text(), HasSubstr("POST /Server.php?x=1 "));
  EXPECT_THAT(post->Text(), HasSubstr("X-Test: yes\r\n"));
  EXPECT_THAT(post->Text(), HasSubstr("Content-Type: application/x-www-form-urlencoded\r\n"));
  EXPECT_THAT(post->Text(), HasSubstr("\r\n\r\nZ=%C3%B6%20%26%20b&SID=&A=1\xEF\xBF\xBD"));
  EXPECT_EQ('\xFF', post->Bytes().back());
}

TEST(Http, ReportsErrors) {
  const LocalServer server;
  ASSERT_TRUE(Http::MapHost("game.example", server.Address()));
  const auto missing = Http::Get("https://game.example/missing.txt");
  const auto moved = Http::Get("https://game.example/moved");
  const auto file = Http::Get("file:///etc/hostname");
  const auto split = Http::Get("https://game.example/", {{"A", "b\r\nC: d"}});
  for (const auto& request : {missing, moved, file, split}) WaitFor(*request);
  EXPECT_THAT(missing->Error(), HasSubstr("404"));
  EXPECT_NE("", moved->Error());  // from https to http
  EXPECT_NE("", file->Error());
  EXPECT_EQ("", file->Bytes());
  EXPECT_NE("", split->Error());
}

TEST(Http, ADroppedRequestIsAborted) {
  const LocalServer server;
  ASSERT_TRUE(Http::MapHost("game.example", server.Address()));
  auto request = Http::Get("https://game.example/silent");
  for (int i = 0; i < 50; ++i) {
    Http::Update();
    usleep(1000);
  }
  EXPECT_FALSE(request->IsDone());
  request.reset();
  const auto next = Http::Get("https://game.example/");  // the server answers one after the other
  WaitFor(*next);
  EXPECT_TRUE(server.SawAbort());
}

TEST(Http, OnlyThisMachineStandsInForAHost) {
  Log::SetPrinting(false);
  EXPECT_TRUE(Http::MapHost("game.example", "localhost:80"));
  for (const char* address : {"192.168.0.1:80", "127.evil.example", "example.org", ""})
    EXPECT_FALSE(Http::MapHost("game.example", address)) << address;
}

TEST(Http, TestsCanAnswer) {
  bool isOnline = false;
  Http::AnswerWith([&](const HttpRequest& request) -> std::optional<HttpReply> {
    if (!isOnline) return std::nullopt;
    if (request.IsPost()) return HttpReply{request.Form()[0].second};
    return HttpReply{.bytes = "", .status = 503};
  });
  const auto post = Http::Post("https://game.example", {{"Action", "LoginV2"}});
  const auto get = Http::Get("https://game.example");
  Http::Update();
  EXPECT_FALSE(post->IsDone());
  isOnline = true;
  Http::Update();
  EXPECT_EQ("LoginV2", post->Text());
  EXPECT_THAT(get->Error(), HasSubstr("503"));
}

}  // namespace
}  // namespace engine
