/*
 * Keeps the campaign's objectives as pairs of key and text in one static list, and joins them with
 * the current job and the pirates' line into one tagged text for the screens. Add, Remove and
 * Reset change the list and call changed, so that screens can fetch GetText again. The texts are
 * stored as given and go through Trl only when they are read. The save holds the same pairs in the
 * same order.
 */
#include "quests/story/QuestLog.h"

#include <fmt/ranges.h>

#include <ranges>

#include "base/Text.h"
#include "core/services/Trl.h"
#include "economy/stations/TransportLines.h"
#include "quests/jobs/Quest.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

// Of an objective, with its tags: a stranger's may be of any length, and each flight wraps it.
constexpr int kMostLetters = 10'000;

bool HasSeparator(const std::string& text) {
  return text.find_first_of(";|@") != std::string::npos;
}

}  // namespace

void QuestLog::Add(const std::string& key, const std::string& text) {
  if (HasSeparator(key) || HasSeparator(text)) return;  // it would shift all that follows in the save
  // A key that is already there keeps its old text and its place.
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

bool QuestLog::IsJobHere() {
  const IQuestPtr job = Quest::GetCurrentQuest();
  // Without a job the answer is false, and empty entries among the fleets are passed over.
  return job && std::ranges::any_of(FleetManager::fleetsAround,
                                    [&](const FleetPtr& fleet) { return fleet && job->IsFleetObjective(*fleet); });
}

std::string QuestLog::GetText(size_t others) {
  std::vector<std::string> lines;
  // The list runs from oldest to newest, so it is read backwards: with others at 2, the three
  // newest are shown.
  for (const std::string& objective : GetObjectives() | std::views::reverse | std::views::take(1 + others))
    lines.push_back(lines.empty() ? objective : "<size=28>" + objective + "</size>");
  // A job whose objective is around goes to the top and so becomes the title; otherwise it follows
  // the objectives.
  if (const IQuestPtr job = Quest::GetCurrentQuest())
    lines.insert(IsJobHere() ? lines.begin() : lines.end(), "<color=#FFD33B>" + job->GetQuestLog() + "</color>");
  if (TransportLines::HasPirates())
    lines.push_back("<color=#FFBBBB>" + std::string(engine::Trim(TransportLines::GetQuestLogText())) + "</color>");
  if (lines.empty()) return "";
  // Whichever line came first becomes the title, even the pirates' line when it is alone. Its own
  // tags stay inside.
  lines.front() = "<color=#E8F1FA><b>" + lines.front() + "</b></color>";
  return fmt::format("{}", fmt::join(lines, "\n"));
}

std::vector<std::string> QuestLog::GetObjectives() {
  std::vector<std::string> objectives;
  for (const auto& [key, objective] : quests)
    objectives.emplace_back(engine::CutCharacters(Trl::Get(objective), 0, kMostLetters));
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
  // Reads key and text in twos, so "a|b|c|d|" gives two entries; a last field without a partner is
  // left out.
  for (int i = 0; i + 1 < fields.Count(); i += 2) quests.emplace_back(fields.Text(i), fields.Text(i + 1));
}

}  // namespace game
