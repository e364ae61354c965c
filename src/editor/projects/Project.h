// A campaign that a player is building: what the game knows of every campaign, and the groups on its canvas. It is
// stored as one JSON text, which is also what the game plays and what the cloud gets.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/Callbacks.h"
#include "logic/campaigns/CampaignData.h"
#include "online/cloud/CloudSave_Saves.h"

namespace game {

class Project {
 public:
  using ProjectLoaded = engine::Callbacks<const Project&>;

  explicit Project(std::string id);

  // These three make it the current project and the current campaign, and put its graph on the canvas.
  static std::shared_ptr<Project> Create(const std::string& name);
  static std::shared_ptr<Project> CreateBase(const std::string& uid, const std::string& name);
  static bool Load(std::string uid);  // false, and nothing changed, when it cannot be read

  static void DeleteCurrent();  // here, and on the player's other devices once they hear of it

  static void RegisterProject(const Project& project);
  static std::vector<std::string> GetList();  // ids

  const std::string& GetName() const { return campaignData->name; }
  void SetName(const std::string& name);
  const std::string& GetTagline() const { return campaignData->tagline; }

  engine::Json GetSave() const;
  bool Save();  // false when the device did not take it
  bool AutoSaveLogic(engine::Json logic);

  static inline std::shared_ptr<Project> Current;  // none until the first one is made or opened
  static inline bool IsTesting = false;            // Current is being tried out in flight
  static inline ProjectLoaded OnProjectLoaded, OnProjectCreated;

  const std::string ID;
  const CampaignDataPtr campaignData;
  int saveVersion = 0;
  engine::Callbacks<const std::string&> nameChanged;

 private:
  void LoadFrom(const engine::Json& save);

  std::string groups;  // as they were when the graph was written
};

// Reads stored projects without opening them.
class ProjectUtility {
 public:
  static std::string GetProjectData(const std::string& uid);
  static void SetProjectData(const std::string& uid, const std::string& text);  // made from the one that is stored
  static std::optional<std::string> GetProjectName(const std::string& uid);     // none when nothing is stored
  static bool GetProjectInfo(const std::string& uid, std::string& title, bool& ready);
  static bool IsOnline(const std::string& uid);  // the server has it, and offers it to other players
  static bool IsValidName(const std::string& name, std::string& validationError);  // the error is translated
  // A project of its own with the same content. Its name tells of this device, and players are not offered it yet.
  struct Copy {
    std::string id, text;
  };
  static Copy CopyFromThisDevice(const std::string& stored, const std::string& origin);  // the same id for each origin
  static bool IsCopy(const std::string& name);  // one that still has the name it was given there
  // What the server and other devices are told about it.
  static CloudSave_Save::Properties GetSaveCloudProperties(const std::string& uid);
  static CloudSave_Save::Properties GetPropertiesOf(const std::string& stored);

 private:
  static bool ReadInfo(const std::string& stored, std::string& title, bool& ready);
};

}  // namespace game
