// The objectives that the campaign has given to the player.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Callbacks.h"

namespace game {

class QuestLog {
 public:
  static void Add(const std::string& key, const std::string& text);
  static void Remove(const std::string& key);
  static void Reset();
  // All that the player has to do: the job, and so many other objectives below the newest. That is the title, unless
  // the job's place is here.
  static std::string GetText(size_t others = 100);
  static std::vector<std::string> GetObjectives();  // the campaign's share of that
  static inline engine::Callbacks<> changed;        // for screens that show it
  static std::string GetSaveString();
  static void LoadFromString(std::string_view s);

 private:
  static bool IsJobHere();

  using Entry = std::pair<std::string, std::string>;  // key and text
  static inline std::vector<Entry> quests;            // in the order in which they were given
};

}  // namespace game
