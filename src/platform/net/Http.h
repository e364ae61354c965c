// Sends requests to servers without ever waiting for them. Certificates are always checked, and no redirect leads from
// https to http.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "net/HttpRequest.h"

namespace engine {

struct HttpReply {
  std::string bytes;
  int status = 200;
  std::string error = {};  // a failure without any reply, such as "no connection"
};

class Http {
 public:
  static std::shared_ptr<HttpRequest> Get(std::string url, HttpFields headers = {});
  static std::shared_ptr<HttpRequest> Post(std::string url, HttpFields form, HttpFields headers = {});

  static void Update();  // once a frame: requests become done in here only
  static bool IsIdle();  // the last Update() left no request under way, and none was made since

  // Requests to https://`host` go to a plain http server on this machine instead ("127.0.0.1:8123"): for development.
  // False when the address is not on this machine.
  static bool MapHost(const std::string& host, const std::string& localAddress);

  // For tests: answers every request in place of the network, at the next Update(). None leaves it waiting; it is asked
  // again each time.
  static void AnswerWith(std::function<std::optional<HttpReply>(const HttpRequest&)> answer);

 private:
  static std::shared_ptr<HttpRequest> Start(std::shared_ptr<HttpRequest> request);
  static bool Finish(HttpRequest& request);  // true when it is done
};

}  // namespace engine
