// server.py, running on this machine for as long as the test does.
#pragma once

#include <sys/types.h>

#include "net/HttpRequest.h"

namespace game {

class TestServer {
 public:
  TestServer();
  ~TestServer();
  TestServer(const TestServer&) = delete;

  static constexpr const char* kHost = "cloud.test";
  void PointGameHere() const;

  void Misbehave(engine::HttpFields how) const;  // see Server.steer
  void Behave() const;
  void Serve(const std::string& path, const std::string& bytes) const;
  std::string Ask(const std::string& action, engine::HttpFields fields) const;  // as another player's game would

  struct Request {
    std::string path;
    engine::HttpFields fields;
    int open = 0;  // at that moment, itself included
  };
  std::vector<Request> Seen(std::string_view action = "") const;

 private:
  std::string Post(const std::string& path, engine::HttpFields form) const;

  pid_t process_ = 0;
  int input_ = -1;  // the server ends when it is closed
  std::string address_;
};

void AwaitAnswers();  // to all requests that are under way, however long a busy machine takes

}  // namespace game
