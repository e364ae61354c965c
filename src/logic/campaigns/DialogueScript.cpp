/*
 * Splits a conversation into lines of head and body, joins them again and renames speakers. Read
 * and RenameSpeaker share GetHeadsPosition, whose positions they take in pairs. Write passes each
 * body through WithoutSeparators, to keep a stray '#' from being read as a head later.
 */
#include "logic/campaigns/DialogueScript.h"

#include "base/Text.h"

namespace game {
namespace {

bool FollowsOpenTag(std::string_view text, size_t place) {
  const size_t before = text.find_last_of("<>\n\r", place);
  return before != text.npos && text[before] == '<';
}

// A tag never reaches over the end of its line.
bool IsInsideTag(std::string_view text, size_t place) {
  const size_t behind = text.find_first_of(">\n\r", place);
  return FollowsOpenTag(text, place) && behind != text.npos && text[behind] == '>';
}

// Where the heads begin and end, in turns: "#" opens one, the line's end closes it.
std::vector<size_t> GetHeadsPosition(std::string_view text) {
  std::vector<size_t> places;
  bool isOpen = false;
  size_t searched = 0;  // up to here it is known where tags end: a stranger's text may be long and full of "<"
  for (size_t i = 0; i < text.size(); ++i) {
    // A closed tag is jumped over whole, so the '#' of a colour in it opens no head.
    if (text[i] == '<' && i >= searched) {
      searched = std::min(text.find_first_of(">\n\r", i), text.size());
      if (searched < text.size() && text[searched] == '>') i = searched;
    }
    const bool ends = isOpen && (text[i] == '\n' || text[i] == '\r');
    if (!ends && text[i] != '#') continue;
    places.push_back(i);
    isOpen = !ends;
  }
  return places;
}

}  // namespace

std::vector<DialogueScript::Line> DialogueScript::Read(std::string_view script) {
  const std::vector<size_t> heads = GetHeadsPosition(script);
  std::vector<Line> lines;
  for (size_t i = 0; i + 1 < heads.size(); i += 2) {
    const size_t begin = heads[i], end = heads[i + 1];
    // A last head without a line end has no partner and stays in the body before it: "#A", "hi"
    // and "#B" on three lines, with nothing after "#B", give one line whose body is "hi" and "#B".
    const size_t next = i + 3 < heads.size() ? heads[i + 2] : script.size();
    lines.push_back({std::string(engine::Trim(script.substr(begin, end - begin))),
                     std::string(engine::Trim(script.substr(end + 1, next - end - 1)))});
  }
  return lines;
}

std::string DialogueScript::Write(const std::vector<Line>& lines) {
  std::string script;
  for (const Line& line : lines) {
    // Stripped before the test, since what is left must be long enough: "a#" shrinks to one
    // character and is dropped.
    const std::string body = WithoutSeparators(line.body);
    if (IsWorthKeeping(body)) script += fmt::format("{}\n{}\n", line.head, engine::Trim(body));
  }
  return script;
}

bool DialogueScript::IsWorthKeeping(std::string_view body) {
  return engine::CountCharacters(engine::Trim(body)) >= 2;
}

std::string DialogueScript::WithoutSeparators(std::string_view body, bool isBeingTyped) {
  const auto isColour = [&](size_t i) {
    // FollowsOpenTag has to be asked first: for a '#' it is true only when a '<' stands before it,
    // so i is at least 1 and body[i - 1] exists.
    return IsInsideTag(body, i) || (isBeingTyped && FollowsOpenTag(body, i) && body[i - 1] == '=');
  };
  std::string kept;
  for (size_t i = 0; i < body.size(); ++i)
    if (body[i] != '|' && body[i] != '@' && (body[i] != '#' || isColour(i))) kept += body[i];
  return kept;
}

std::string DialogueScript::RenameSpeaker(const std::string& script, const std::string& from, const std::string& to) {
  const std::vector<size_t> heads = GetHeadsPosition(script);
  std::string renamed = script;
  // From the last head to the first, so that a name of another length does not shift the positions
  // still to be used. The compared piece begins with the '#', so both names must bring it.
  for (size_t pair = heads.size() / 2; pair-- > 0;) {
    const size_t begin = heads[2 * pair], length = heads[2 * pair + 1] - begin;
    if (engine::Trim(std::string_view(script).substr(begin, length)) == from) renamed.replace(begin, length, to);
  }
  return renamed;
}

}  // namespace game
