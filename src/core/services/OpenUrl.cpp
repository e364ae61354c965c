/*
 * Passes a link on to the device unless it is empty.
 */
#include "core/services/OpenUrl.h"

#include "device/Device.h"

namespace game {

void OpenUrl::Open(const std::string& url, const std::string& /*steamBundleID*/) {
  if (!url.empty()) engine::Device::OpenLink(url);
}

}  // namespace game
