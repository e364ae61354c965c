#include "editor/projects/Project.h"

#include <nlohmann/json.hpp>

#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "data/Crypto.h"
#include "data/Json.h"

namespace game {

CloudSave_Save::Properties ProjectUtility::GetSaveCloudProperties(const std::string& uid) {
  const engine::Json project = engine::ParseJson(SaveWrapper::GetString(ProjectKey(uid))).value_or(engine::Json());
  const engine::Json& campaign = engine::JsonMember(project, "ld");
  return {{"active", engine::JsonBool(campaign, "r") ? "1" : "0"},
          {"title", engine::Crypto::ToBase64(engine::JsonText(campaign, "n"))},
          {"author_difficulty", "1"},
          {"missions", "1"},
          {"nation", "1"}};
}

}  // namespace game
