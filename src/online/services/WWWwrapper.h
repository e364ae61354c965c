// A web request as routines use it. It is sent when it is made, never repeated, and aborted when it is dropped.
//
//   WWWwrapper www(url);
//   co_await www.Finished();
//   if (!www.error()) Read(www.text());
#pragma once

#include <optional>

#include "net/HttpRequest.h"
#include "scene/Routine.h"

namespace game {

class WWWwrapper {
 public:
  explicit WWWwrapper(const std::string& url, engine::HttpFields headers = {});
  // Without an address it fails at once, and nothing is sent.
  WWWwrapper(const std::string& url, engine::HttpFields form, engine::HttpFields headers);

  bool isDone() const { return !request || request->IsDone(); }
  bool keepWaiting() const { return !isDone(); }
  auto Finished() const {
    return engine::Until([this] { return isDone(); });
  }

  std::optional<std::string> error() const;  // none after a success; a status of 400 or above is an error
  std::string text() const { return request ? request->Text() : ""; }
  std::string data2string() const { return request ? request->Bytes() : ""; }  // not decoded
  void Dispose() { request.reset(); }

 private:
  std::shared_ptr<engine::HttpRequest> request;
};

}  // namespace game
