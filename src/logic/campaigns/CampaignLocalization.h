// Names and texts of any campaign by its id.
#pragma once

#include <string>

namespace engine {
class SceneObject;
}

namespace game {

class CampaignLocalization {
 public:
  static std::string GetName(const std::string& id);
  static std::string GetTagline(const std::string& id);
  static std::string GetIntro(const std::string& id, int idx);
  // Names the entities that stand as components below a built-in campaign's root. Compiled nodes are none of them.
  static void LoadLogicTranslations(const engine::SceneObject& root);
};

}  // namespace game
