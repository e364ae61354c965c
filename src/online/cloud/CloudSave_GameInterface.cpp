/*
 * Keeps the first object created as the shared instance across scenes, destroys later ones, and
 * writes a set of saves to the developer log as one line.
 */
#include "online/cloud/CloudSave_GameInterface.h"

#include "base/Text.h"
#include "core/services/DevLog.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_GameInterface) {}

void CloudSave_GameInterface::OnCreate() {
  if (instance) return SceneObject::Destroy(&Object());
  instance = this;
  Object().KeepAcrossScenes();
}

void CloudSave_GameInterface::LogSaves(std::string_view what, const CloudSave_Saves& saves) const {
  if (!DevLog::active) return;
  DevLog::Log(fmt::format("Cloud: {} [{}]", what, engine::ReplaceAll(GetSavePreview(saves, false), "\n", " ")));
}

}  // namespace game
