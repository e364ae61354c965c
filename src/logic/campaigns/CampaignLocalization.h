// Names and texts of any campaign by its id.
#pragma once

#include <string>

namespace game {

class CampaignLocalization {
 public:
  static std::string GetName(const std::string& id);
  static std::string GetTagline(const std::string& id);
  static std::string GetIntro(const std::string& id, int idx);
};

}  // namespace game
