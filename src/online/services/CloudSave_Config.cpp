/*
 * Splits the server setting at its commas and fills the three fields together. With a part
 * missing, empty or too many, it changes none of them.
 */
#include "online/services/CloudSave_Config.h"

#include "base/Text.h"

namespace game {

bool CloudSave_Config::SetServer(std::string_view hostHashSalt) {
  const std::vector<std::string_view> parts = engine::Split(hostHashSalt, ',');
  if (parts.size() != 3 || std::ranges::any_of(parts, &std::string_view::empty)) return false;
  URLtoServer = fmt::format("http://{}/Game/Server.php", parts[0]);
  gameHashCode = parts[1];
  md5salt = parts[2];
  return true;
}

void CloudSave_Config::SetServerOfBuild() {
  SetServer(CLOUD_SERVER);
}

}  // namespace game
