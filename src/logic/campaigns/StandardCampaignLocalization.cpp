/*
 * Looks up the texts of built-in campaigns in the translations and, for the campaign editor, reads
 * them from the text file itself. Load hands the block that GetData finds to LoadEditor, which
 * replaces the stored dialogues; without a valid editor manager it does nothing.
 */
#include "logic/campaigns/StandardCampaignLocalization.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "core/services/Trl.h"
#include "data/Resources.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/LogicEditorDialogs.h"

namespace game {
namespace {

std::optional<std::string> Find(const std::string& key) {
  return Trl::Has(key) ? std::optional(Trl::Get(key)) : std::nullopt;
}

}  // namespace

std::string StandardCampaignLocalization::GetTrl(const std::string& textID) {
  return Trl::Get(FormatKey(Campaign::GetCurrentId(), textID));
}
std::string StandardCampaignLocalization::KeyOr(const std::string& textID, const std::string& ownText) {
  const std::string key = FormatKey(Campaign::GetCurrentId(), textID);
  // A key without a translation would lead to no text later, so the own text is kept then.
  return Campaign::IsCurrentBuiltIn() && Trl::Has(key) ? key : ownText;
}
std::string StandardCampaignLocalization::GetTitleTrl(const std::string& cid) {
  return Trl::Get(FormatKey(cid, "Title"));
}
std::optional<std::string> StandardCampaignLocalization::GetTaglineTrl(const std::string& cid) {
  return Find(FormatKey(cid, "Tagline"));
}
std::optional<std::string> StandardCampaignLocalization::GetIntroTrl(const std::string& cid, int idx) {
  // Pages count from 0 here but from 1 in the keys: idx 0 asks for Intro_1.
  return Find(FormatKey(cid, fmt::format("Intro_{}", idx + 1)));
}

void StandardCampaignLocalization::Load(const std::string& pid) {
  if (LogicEditorManager::IsValid()) LoadEditor(pid, GetData(pid));
}

std::map<std::string, std::string> StandardCampaignLocalization::GetData(const std::string& projectId) {
  std::map<std::string, std::string> texts;
  auto file = projectId.empty() ? nullptr : engine::Resources::Text("Localization/locCamp" + projectId + "EN");
  if (!file) file = engine::Resources::Text("Localization/locEN");
  if (!file) return texts;

  std::string text = *file;
  std::erase(text, '\r');
  const std::vector<std::string_view> lines = engine::Split(text, '\n');
  const auto start = std::ranges::find(lines, fmt::format("//START_AUTO_SAVE_CAMPAIGN_{}//", projectId));
  const auto end = std::find(start, lines.end(), fmt::format("//END_AUTO_SAVE_CAMPAIGN_{}//", projectId));
  // This covers a missing start mark, too: the search for the end mark then begins behind the last
  // line and finds nothing.
  if (end == lines.end()) return texts;
  std::string* open = nullptr;
  for (auto line = start + 1; line != end; ++line) {
    if (line->starts_with(' ')) {  // it continues the text above, whatever signs it has
      if (open) *open += "\n" + std::string(engine::Trim(*line));
      continue;
    }
    const size_t equals = line->find('=');
    if (line->starts_with("//") || line->starts_with('[') || equals == std::string_view::npos) continue;
    // The pointer stays good while more texts are added, as a map does not move its elements. A
    // key that comes twice keeps its later text.
    open = &texts[std::string(engine::Trim(line->substr(0, equals)))];
    *open = engine::Trim(line->substr(equals + 1));
  }
  for (auto& [key, value] : texts) value = std::string(engine::Trim(value));
  return texts;
}

void StandardCampaignLocalization::LoadEditor(const std::string& pid, const std::map<std::string, std::string>& texts) {
  LogicEditorDialogs::Clear();
  const size_t prefix = FormatKey(pid, "").size();
  // Only keys that end in a number are dialogues. With the id "ab" the prefix has 6 characters, so
  // tQVab_12 becomes text 12 and tQVab_Title is skipped. The prefix is cut by length alone, so the
  // texts must be those of this campaign.
  for (const auto& [key, text] : texts)
    if (key.size() > prefix && engine::ParseInt(std::string_view(key).substr(prefix)))
      LogicEditorDialogs::Set(key.substr(prefix), text);
}

}  // namespace game
