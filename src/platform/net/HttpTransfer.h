// One running transfer of libcurl: made to start, destroyed to end it at any time.
#pragma once

#include <curl/curl.h>

#include <optional>
#include <string>

#include "net/HttpRequest.h"

namespace engine {

class HttpTransfer {
 public:
  struct Result {
    int status = 0;
    std::string error;
  };

  // The reply is appended to `bytes`, which must outlive this.
  HttpTransfer(const std::string& url, const HttpRequest& request, std::string& bytes);
  ~HttpTransfer();
  HttpTransfer(const HttpTransfer&) = delete;

  static void Step();  // moves all transfers on, without waiting
  const std::optional<Result>& End() const { return end_; }

 private:
  static CURLM* All();
  static size_t Receive(char* data, size_t size, size_t count, void* bytes);
  void SetForm(const HttpFields& form);
  void SetHeaders(const HttpFields& headers);
  void Finish(CURLcode code);

  CURL* curl_;
  curl_slist* headers_ = nullptr;
  char problem_[CURL_ERROR_SIZE] = "";
  std::optional<Result> end_;
};

}  // namespace engine
