/*
 * Reads and writes the list of digests at the end of a project's text and compares two such lists.
 * Cut splits a text into content and names, and Join puts them together again, without parsing the
 * JSON. Continue hands the names on to a changed text, and WithName adds the text's own.
 */
#include "state/saves/ProjectPast.h"

#include "base/Text.h"
#include "data/Crypto.h"
#include "state/saves/CommonData.h"

namespace game {
namespace {

using engine::Crypto;

constexpr size_t kMostNames = 256, kLettersOfName = 12;
constexpr std::string_view kStart = R"(,"past":")", kEnd = R"("})";

std::string NameOf(std::string_view text) {
  return Crypto::Md5(text).substr(0, kLettersOfName);
}

// A text, cut where the member begins. Reading megabytes of JSON would take long, and writing them again might change a
// letter, and with it the digest.
struct Parts {
  std::string_view content;  // without the last brace
  std::vector<std::string> names;
};

Parts Cut(std::string_view text) {
  const std::string_view untilEnd = text.ends_with(kEnd) ? text.substr(0, text.size() - kEnd.size()) : "";
  const size_t start = untilEnd.rfind(kStart);
  // The member must lie within 256 * 13 = 3328 letters after its start; farther from the end, it
  // is taken as part of the content.
  const bool hasPast =
      start != text.npos && untilEnd.size() - start <= kStart.size() + kMostNames * (kLettersOfName + 1);
  if (!hasPast) return {text.substr(0, text.find_last_of('}')), {}};
  Parts parts{text.substr(0, start), {}};
  for (const std::string_view name : engine::Split(untilEnd.substr(start + kStart.size()), ' '))
    parts.names.emplace_back(name);
  return parts;
}

std::string Join(const Parts& parts) {
  std::string text(parts.content);
  if (!parts.names.empty()) text.append(kStart).append(engine::Join(parts.names, " ")).append("\"");
  return text + "}";
}

}  // namespace

ProjectPast::ProjectPast(std::string_view text) {
  Parts parts = Cut(text);
  names_ = parts.names;
  own_ = NameOf(text);
  if (parts.names.empty()) return;
  parts.names.pop_back();
  // Without its last name, an unchanged text has just that digest, so the name is its own. Once
  // the content was changed the digests differ, and own_ stays the digest of the whole text.
  if (NameOf(Join(parts)) == names_.back()) own_ = names_.back();
}

bool ProjectPast::Holds(const ProjectPast& other) const {
  return Contains(names_, other.own_);
}

bool ProjectPast::IsRelatedTo(const ProjectPast& other) const {
  return std::ranges::any_of(names_, [&other](const std::string& name) { return Contains(other.names_, name); });
}

std::string ProjectPast::WithName(const std::string& text) {
  const ProjectPast past(text);
  const bool hasMembers = text.starts_with("{\"") && text.ends_with('}');
  // A text that already carries its own name is returned as it is, so naming it twice adds
  // nothing.
  if (!hasMembers || Contains(past.names_, past.own_)) return text;
  Parts parts = Cut(text);
  parts.names.push_back(past.own_);
  return Join(parts);
}

std::string ProjectPast::GetForkFrom(const ProjectPast& other) const {
  const auto isShared = [&other](const std::string& name) { return Contains(other.names_, name); };
  const auto last = std::find_if(names_.rbegin(), names_.rend(), isShared);
  return last == names_.rend() ? "" : *last;
}

std::string ProjectPast::WithPastOf(const std::string& text, const std::string& other) {
  const Parts parts{Cut(text).content, Cut(other).names};
  return parts.names.empty() ? text : Join(parts);
}

std::string ProjectPast::Continue(const std::string& before, const std::string& text) {
  const Parts old = Cut(before);
  Parts parts = Cut(text);
  // With equal content the old text is returned, names included, so saving without a change does
  // not make a new version.
  if (old.content == parts.content) return before;
  parts.names = old.names;
  if (parts.names.empty() && !before.empty()) parts.names.push_back(NameOf(before));
  while (parts.names.size() >= kMostNames) parts.names.erase(parts.names.begin());  // one of its own will follow
  return Join(parts);
}

}  // namespace game
