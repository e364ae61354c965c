#include "quests/story/QuestLog.h"

#include "core/services/Labelled.h"
#include "core/services/Trl.h"
#include "economy/stations/TransportLines.h"
#include "quests/jobs/Quest.h"
#include "state/saves/SaveFields.h"

namespace game {
namespace {

bool HasSeparator(const std::string& text) {
  return text.find_first_of(";|@") != std::string::npos;
}

}  // namespace

void QuestLog::Add(const std::string& key, const std::string& text) {
  if (HasSeparator(key) || HasSeparator(text)) return;  // it would shift all that follows in the save
  if (std::ranges::find(quests, key, &Entry::first) != quests.end()) return;
  quests.emplace_back(key, text);
  changed();
}

void QuestLog::Remove(const std::string& key) {
  if (std::erase_if(quests, [&key](const Entry& entry) { return entry.first == key; }) > 0) changed();
}

void QuestLog::Reset() {
  quests.clear();
  changed();
}

std::string QuestLog::GetText(bool showHeader) {
  std::string text = showHeader ? Labelled("tQuestLog") + "\n" : "";
  const IQuestPtr job = Quest::GetCurrentQuest();
  for (const Entry& entry : quests) {
    const bool isNewest = &entry == &quests.back();  // it stands last, and is what matters now
    text += fmt::format("- {}{}{}\n", isNewest ? "<b>" : "", Trl::Get(entry.second), isNewest ? "</b>" : "");
  }
  if (job) text += "- <color=#CCAA22>" + job->GetQuestLog() + "</color>";
  const bool hasPirates = TransportLines::HasPirates();
  if (hasPirates)
    text += fmt::format("{}<color=#FFBBBB>{}</color>", job ? "\n" : "", TransportLines::GetQuestLogText());
  if (job || hasPirates || !quests.empty()) return text;
  return Quest::IsEnabled() ? text + "<color=#FFFFFF88>" + Trl::Get("tQuestLogEmpty") + "</color>" : "";
}

std::vector<std::string> QuestLog::GetObjectives() {
  std::vector<std::string> objectives;
  for (const auto& [key, objective] : quests) objectives.push_back(Trl::Get(objective));
  return objectives;
}

std::string QuestLog::GetSaveString() {
  std::string saved;
  for (const auto& [key, text] : quests) saved += key + "|" + text + "|";
  return saved;
}

void QuestLog::LoadFromString(std::string_view s) {
  if (s.empty()) return;
  quests.clear();
  const SaveFields fields(s, '|');
  for (int i = 0; i + 1 < fields.Count(); i += 2) quests.emplace_back(fields.Text(i), fields.Text(i + 1));
}

}  // namespace game
