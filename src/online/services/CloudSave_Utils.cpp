#include "online/services/CloudSave_Utils.h"

#include "base/Text.h"

namespace game {

std::string CloudSave_Utils::GetUrlWithSecureProtocol(std::string_view url) {
  if (engine::StartsWithIgnoringCase(url, "https://")) return std::string(url);
  if (engine::StartsWithIgnoringCase(url, "http://")) url.remove_prefix(7);
  return "https://" + std::string(url);
}

}  // namespace game
