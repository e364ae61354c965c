// A request to a server, on its way since it was made. Ask once a frame whether it is done; letting go of it aborts it.
#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {

class HttpTransfer;
using HttpFields = std::vector<std::pair<std::string, std::string>>;  // in the order in which they are sent

class HttpRequest {
 public:
  ~HttpRequest();
  HttpRequest(const HttpRequest&) = delete;

  bool IsDone() const { return isDone_; }
  // Empty after a success; a status of 400 or above is an error whose text holds the number.
  const std::string& Error() const { return error_; }
  int Status() const { return status_; }
  const std::string& Bytes() const { return bytes_; }
  std::string Text() const;  // as UTF-8, whatever the server sent

  const std::string& Url() const { return url_; }
  const HttpFields& Form() const { return form_; }
  const HttpFields& Headers() const { return headers_; }
  bool IsPost() const { return isPost_; }

 private:
  friend class Http;

  HttpRequest(std::string url, HttpFields headers);
  void Finish(int status, std::string error);

  std::string url_;
  HttpFields headers_;
  HttpFields form_;
  bool isPost_ = false;

  bool isDone_ = false;
  int status_ = 0;
  std::string error_;
  std::string bytes_;
  std::unique_ptr<HttpTransfer> transfer_;  // writes to bytes_, so it has to go first
};

}  // namespace engine
