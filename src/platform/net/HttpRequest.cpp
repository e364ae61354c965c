/*
 * Keeps what came of a request and ends it: Finish drops the transfer first, then stores status
 * and error.
 */
#include "net/HttpRequest.h"

#include "base/Text.h"
#include "net/HttpTransfer.h"

namespace engine {

HttpRequest::HttpRequest(std::string url, HttpFields headers) : url_(std::move(url)), headers_(std::move(headers)) {}
HttpRequest::~HttpRequest() = default;

std::string HttpRequest::Text() const {
  return SoundText(bytes_);
}

void HttpRequest::Finish(int status, std::string error) {
  transfer_.reset();
  status_ = status;
  // A given error wins; 404 without one becomes "HTTP status 404".
  error_ = error.empty() && status >= 400 ? fmt::format("HTTP status {}", status) : std::move(error);
  isDone_ = true;
}

}  // namespace engine
