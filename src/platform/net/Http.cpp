/*
 * Keeps a list of requests under way and moves them on once a frame. Get() and Post() build a
 * request and pass it to Start(), which gives it a transfer unless a header is refused or a test
 * answers instead. Update() then lets all transfers take a step and removes the requests that
 * Finish() reports as done.
 */
#include "net/Http.h"

#include <arpa/inet.h>

#include "base/Log.h"
#include "base/Text.h"
#include "net/HttpTransfer.h"

namespace engine {
namespace {

// Weak, so the list keeps no request alive: one that its owner lets go is removed at the next
// Update().
std::vector<std::weak_ptr<HttpRequest>> underWay;
std::map<std::string, std::string, LessIgnoringCase> localAddresses;  // by host
std::function<std::optional<HttpReply>(const HttpRequest&)> answers;

// Takes "localhost" or an IPv4 address whose first number is 127, with or without a port.
bool IsOnThisMachine(const std::string& address) {
  const std::string host = address.substr(0, address.find(':'));
  in_addr number{};
  return host == "localhost" || (inet_pton(AF_INET, host.c_str(), &number) == 1 && ntohl(number.s_addr) >> 24 == 127);
}

// Swaps scheme and host but keeps everything from the first '/', '?' or '#' on. A port in the url
// counts as part of the host that is looked up.
std::string Mapped(const std::string& url) {
  constexpr std::string_view kSecure = "https://";
  if (!StartsWithIgnoringCase(url, kSecure)) return url;
  const size_t hostEnd = std::min(url.find_first_of("/?#", kSecure.size()), url.size());
  const auto local = localAddresses.find(std::string_view(url).substr(kSecure.size(), hostEnd - kSecure.size()));
  return local == localAddresses.end() ? url : "http://" + local->second + url.substr(hostEnd);
}

// A line break would end the header early and make the rest of it a line of its own.
bool HasLineBreak(const HttpFields& headers) {
  return std::ranges::any_of(headers, [](const auto& header) {
    return (header.first + header.second).find_first_of("\r\n") != std::string::npos;
  });
}

}  // namespace

std::shared_ptr<HttpRequest> Http::Get(std::string url, HttpFields headers) {
  return Start(std::shared_ptr<HttpRequest>(new HttpRequest(std::move(url), std::move(headers))));
}

std::shared_ptr<HttpRequest> Http::Post(std::string url, HttpFields form, HttpFields headers) {
  std::shared_ptr<HttpRequest> request(new HttpRequest(std::move(url), std::move(headers)));
  request->isPost_ = true;
  request->form_ = std::move(form);
  return Start(std::move(request));
}

// An error is only noted here; Finish() reports it, so that even a refused request becomes done in
// Update().
std::shared_ptr<HttpRequest> Http::Start(std::shared_ptr<HttpRequest> request) {
  if (HasLineBreak(request->headers_)) {
    request->error_ = "a header cannot hold a line break";
  } else if (!answers) {
    request->transfer_ = std::make_unique<HttpTransfer>(Mapped(request->url_), *request, request->bytes_);
  }
  underWay.push_back(request);
  return request;
}

void Http::Update() {
  if (underWay.empty()) return;
  HttpTransfer::Step();
  const auto isOver = [](const std::weak_ptr<HttpRequest>& waiting) {
    const std::shared_ptr<HttpRequest> request = waiting.lock();
    return !request || Finish(*request);
  };
  // Emptying the list first keeps it from growing while it is being walked through.
  std::vector<std::weak_ptr<HttpRequest>> asked = std::exchange(underWay, {});  // an answer may start another request
  std::erase_if(asked, isOver);
  // Older requests go back in front of those started meanwhile, which keeps the order of their
  // start.
  underWay.insert(underWay.begin(), asked.begin(), asked.end());
}

bool Http::IsIdle() {
  return underWay.empty();
}

// A request has a transfer, a noted error, or an answer to wait for. One that was left to
// `answers` ends as "aborted" if that function has been taken away since.
bool Http::Finish(HttpRequest& request) {
  if (request.transfer_) {
    const auto end = request.transfer_->End();
    if (end) request.Finish(end->status, end->error);
  } else if (!request.error_.empty()) {
    request.Finish(0, request.error_);
  } else if (std::optional<HttpReply> reply = answers ? answers(request) : HttpReply{.status = 0, .error = "aborted"}) {
    request.bytes_ = std::move(reply->bytes);
    request.Finish(reply->error.empty() ? reply->status : 0, std::move(reply->error));
  }
  return request.IsDone();
}

// A second call for the same host replaces the first; a refused address leaves the map as it was.
bool Http::MapHost(const std::string& host, const std::string& localAddress) {
  if (!IsOnThisMachine(localAddress)) {
    Log::Error(fmt::format("Http: {} is not on this machine", localAddress));
    return false;
  }
  localAddresses[host] = localAddress;
  return true;
}

// Requests that already have a transfer stay with it; an empty function sends later ones to the
// network again.
void Http::AnswerWith(std::function<std::optional<HttpReply>(const HttpRequest&)> answer) {
  answers = std::move(answer);
}

}  // namespace engine
