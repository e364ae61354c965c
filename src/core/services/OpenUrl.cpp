#include "core/services/OpenUrl.h"

#include "device/Device.h"

namespace game {

void OpenUrl::Open(const std::string& url) {
  if (!url.empty()) engine::Device::OpenLink(url);
}

}  // namespace game
