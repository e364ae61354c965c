// How each nation looks: its three paints, its emblem, and the skin of alien ships.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "scenery/models/EmblemPicture.h"

namespace game {

struct NationLook {
  struct Skin {
    engine::Color chitin, bone, rim, glow, engine;
  };
  std::string name;
  std::array<engine::Color, 3> paint;  // main, second, accent
  std::optional<Skin> skin;
  Emblem emblem;
};

class NationLooks {
 public:
  // Reads nations.json and emblems.json; throws std::runtime_error with file, line and fault.
  static NationLooks Load(const std::string& folder);
  static const NationLooks& Get();

  // The player's look for an unknown nation.
  const NationLook& Of(const std::string& nation) const;
  const std::map<std::string, NationLook>& All() const { return looks_; }

 private:
  std::map<std::string, NationLook> looks_;
};

}  // namespace game
