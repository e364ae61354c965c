/*
 * Sends a GET or a POST on construction. A missing request counts as finished and failed, so
 * callers can wait for it and read it like any other.
 */
#include "online/services/WWWwrapper.h"

#include "net/Http.h"

namespace game {

WWWwrapper::WWWwrapper(const std::string& url, engine::HttpFields headers)
    : request(engine::Http::Get(url, std::move(headers))) {}

WWWwrapper::WWWwrapper(const std::string& url, engine::HttpFields form, engine::HttpFields headers) {
  if (!url.empty()) request = engine::Http::Post(url, std::move(form), std::move(headers));
}

std::optional<std::string> WWWwrapper::error() const {
  // Dispose also leaves no request, and so leads here.
  if (!request) return "no server is set";
  return request->Error().empty() ? std::nullopt : std::optional(request->Error());
}

}  // namespace game
