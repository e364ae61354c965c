/*
 * Holds the dialogue texts in one static map that all callers share. GetSave joins them as
 * number@text with '|' between, in rising order of the numbers, and Load takes that apart again:
 * "3@Hello|7@Bye" gives the texts 3 and 7. Ids arrive as strings; one that is no number finds,
 * stores and removes nothing.
 */
#include "logic/campaigns/LogicEditorDialogs.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "logic/campaigns/DialogueScript.h"

namespace game {

std::string LogicEditorDialogs::GetSave() {
  std::string saved;
  for (const auto& [id, text] : dialogs) {
    if (!saved.empty()) saved += '|';
    saved += fmt::format("{}@{}", id, text);
  }
  return saved;
}

void LogicEditorDialogs::Load(std::string_view save) {
  dialogs.clear();
  for (const std::string_view piece : engine::Split(save, '|')) {
    const std::vector<std::string_view> parts = engine::Split(piece, '@');
    const std::optional<int> id = engine::ParseInt(parts[0]);
    // Pieces without a number or an '@' are passed over. Of two with the same number the first
    // stays.
    if (id && parts.size() > 1) dialogs.emplace(*id, parts[1]);
  }
}

std::string LogicEditorDialogs::Get(const std::string& id) {
  const std::optional<int> number = engine::ParseInt(id);
  const auto found = number ? dialogs.find(*number) : dialogs.end();
  return found == dialogs.end() ? "" : found->second;
}

void LogicEditorDialogs::Set(const std::string& id, const std::string& text) {
  const std::optional<int> number = engine::ParseInt(id);
  if (!number) return;
  std::string& stored = dialogs[*number] = text;
  // The file separates texts by these two.
  std::ranges::replace_if(
      stored, [](char c) { return c == '@' || c == '|'; }, ' ');
}

void LogicEditorDialogs::RenameSpeaker(const std::string& from, const std::string& to) {
  for (auto& [id, text] : dialogs) text = DialogueScript::RenameSpeaker(text, from, to);
}

void LogicEditorDialogs::Remove(const std::string& id) {
  if (const std::optional<int> number = engine::ParseInt(id)) dialogs.erase(*number);
}

}  // namespace game
