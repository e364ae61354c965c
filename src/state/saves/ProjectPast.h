// Which texts of a project came before one of its texts. The text itself tells that, so two devices need not guess
// which of theirs is the newer one:
//
//   {"ld":{...},"ng":"...","v":2,"past":"<name> <name>"}
//
// A text gets a name when it is sent, and whatever is made of it keeps the last 256. The name is the digest of the text
// as it was until then. Older versions of the game drop the member, so what they write has no past.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

class ProjectPast {
 public:
  explicit ProjectPast(std::string_view text);

  bool Holds(const ProjectPast& other) const;        // the other text came before this one
  bool IsRelatedTo(const ProjectPast& other) const;  // one text came before both. If not, their pasts tell nothing

  std::string GetForkFrom(const ProjectPast& other) const;  // the last name that both have; "" for none

  static std::string WithName(const std::string& text);
  static std::string WithPastOf(const std::string& text, const std::string& other);
  static std::string Continue(const std::string& before, const std::string& text);  // `text` was made of `before`

 private:
  std::string own_;                 // the name that the text has, or would get
  std::vector<std::string> names_;  // those in the text
};

}  // namespace game
