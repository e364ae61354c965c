/*
 * Runs HTTP transfers side by side through one shared curl multi handle. The constructor sets up
 * an easy handle and adds it there; Step moves them all on and notes the result of each completed
 * one, which End then shows. Reply bytes go straight into the caller's string as they arrive.
 */
#include "net/HttpTransfer.h"

#include "base/Text.h"

namespace engine {
namespace {

constexpr long kConnectSeconds = 20;
constexpr long kTotalSeconds = 60;
constexpr long kMostRedirects = 5;
constexpr size_t kLargestReply = 64 << 20;  // hundreds of downloaded campaigns, each with its save

std::string Encoded(CURL* curl, const std::string& text) {
  if (text.empty()) return {};  // curl would take a length of 0 as "measure it"
  char* encoded = curl_easy_escape(curl, text.data(), static_cast<int>(text.size()));
  std::string result = encoded ? encoded : "";
  curl_free(encoded);
  return result;
}

}  // namespace

CURLM* HttpTransfer::All() {
  // The comma runs curl's global set-up before the multi handle is made, and the static does both
  // only once.
  static CURLM* const all = (curl_global_init(CURL_GLOBAL_DEFAULT), curl_multi_init());  // for the process's life
  return all;
}

// All() comes first so that the global set-up precedes the first easy handle.
HttpTransfer::HttpTransfer(const std::string& url, const HttpRequest& request, std::string& bytes)
    : curl_((All(), curl_easy_init())) {
  curl_easy_setopt(curl_, CURLOPT_URL, url.c_str());
  curl_easy_setopt(curl_, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(curl_, CURLOPT_FOLLOWLOCATION, 1L);
  // The first address may be http, but a redirect is followed only to https.
  curl_easy_setopt(curl_, CURLOPT_REDIR_PROTOCOLS_STR, "https");
  curl_easy_setopt(curl_, CURLOPT_MAXREDIRS, kMostRedirects);
  curl_easy_setopt(curl_, CURLOPT_SSL_VERIFYPEER, 1L);
  curl_easy_setopt(curl_, CURLOPT_SSL_VERIFYHOST, 2L);
  curl_easy_setopt(curl_, CURLOPT_CONNECTTIMEOUT, kConnectSeconds);
  curl_easy_setopt(curl_, CURLOPT_TIMEOUT, kTotalSeconds);
  curl_easy_setopt(curl_, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(curl_, CURLOPT_QUICK_EXIT, 1L);  // an aborted request does not wait for its name look-up
  curl_easy_setopt(curl_, CURLOPT_ACCEPT_ENCODING, "");
  curl_easy_setopt(curl_, CURLOPT_ERRORBUFFER, problem_);
  curl_easy_setopt(curl_, CURLOPT_PRIVATE, this);
  curl_easy_setopt(curl_, CURLOPT_WRITEFUNCTION, &Receive);
  curl_easy_setopt(curl_, CURLOPT_WRITEDATA, &bytes);
  if (request.IsPost()) SetForm(request.Form());
  SetHeaders(request.Headers());
  curl_multi_add_handle(All(), curl_);
}

HttpTransfer::~HttpTransfer() {
  // The handle must leave the multi handle before its clean-up, and the header list goes last
  // because curl uses it without copying.
  curl_multi_remove_handle(All(), curl_);
  curl_easy_cleanup(curl_);
  curl_slist_free_all(headers_);
}

void HttpTransfer::SetForm(const HttpFields& form) {
  std::vector<std::string> fields;
  for (const auto& [name, value] : form) fields.push_back(Encoded(curl_, name) + "=" + Encoded(curl_, value));
  const std::string body = Join(fields, "&");
  // The size has to be set before COPYPOSTFIELDS, which copies that many bytes; body is gone after
  // this method.
  curl_easy_setopt(curl_, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
  curl_easy_setopt(curl_, CURLOPT_COPYPOSTFIELDS, body.c_str());
}

void HttpTransfer::SetHeaders(const HttpFields& headers) {
  headers_ = curl_slist_append(headers_, "Expect:");  // send a long form at once, without asking first
  // curl sends "Name;" as a header with an empty value, whereas "Name:" would remove the header.
  for (const auto& [name, value] : headers)
    headers_ = curl_slist_append(headers_, (name + (value.empty() ? ";" : ": " + value)).c_str());
  curl_easy_setopt(curl_, CURLOPT_HTTPHEADER, headers_);
}

size_t HttpTransfer::Receive(char* data, size_t size, size_t count, void* bytes) {
  auto& reply = *static_cast<std::string*>(bytes);
  if (reply.size() + size * count > kLargestReply) return 0;  // ends the transfer with an error
  reply.append(data, size * count);
  return size * count;
}

void HttpTransfer::Step() {
  int running = 0, waiting = 0;
  curl_multi_perform(All(), &running);
  while (const CURLMsg* message = curl_multi_info_read(All(), &waiting)) {
    if (message->msg != CURLMSG_DONE) continue;
    HttpTransfer* transfer = nullptr;
    curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
    // Finish only notes the result; the easy handle stays in the multi handle until the transfer
    // is destroyed.
    transfer->Finish(message->data.result);
  }
}

void HttpTransfer::Finish(CURLcode code) {
  long status = 0;
  curl_easy_getinfo(curl_, CURLINFO_RESPONSE_CODE, &status);
  end_ = Result{static_cast<int>(status), {}};
  // curl's detailed text is preferred, and the general one for the code stands in when there is
  // none. The status stays 0 if no response came.
  if (code != CURLE_OK) end_->error = *problem_ ? problem_ : curl_easy_strerror(code);
}

}  // namespace engine
