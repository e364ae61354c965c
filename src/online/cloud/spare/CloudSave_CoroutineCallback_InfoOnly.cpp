#include "online/cloud/spare/CloudSave_CoroutineCallback_InfoOnly.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_CoroutineCallback_InfoOnly) {}

void CloudSave_CoroutineCallback_InfoOnly::OnInfoMessage(const std::string& first, const std::string& second,
                                                         bool warning) {
  if (baseCallback) baseCallback->InfoMessage(first, second, warning);
}

}  // namespace game
