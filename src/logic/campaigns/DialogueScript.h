// The text of a conversation: a head that names the speaker, then what they say, and so on.
//
//   #MECHANIC
//   She flies. <color=#FFD33B>Mostly.</color>
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

class DialogueScript {
 public:
  static constexpr const char* kNobody = "#0";  // the head of a line whose speaker was never chosen

  struct Line {
    std::string head, body;
    bool operator==(const Line&) const = default;
  };

  static std::vector<Line> Read(std::string_view script);  // what stands before the first head is left out
  static std::string Write(const std::vector<Line>& lines);
  static bool IsWorthKeeping(std::string_view body);  // at least two characters, without the blanks around them
  // Without what would cut the store of texts or begin a head. While it is typed, a colour's tag may still be open.
  static std::string WithoutSeparators(std::string_view body, bool isBeingTyped = false);
  static std::string RenameSpeaker(const std::string& script, const std::string& from, const std::string& to);
};

}  // namespace game
