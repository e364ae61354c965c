/*
 * Turns a campaign into JSON and back. Load hands the current values along as fallbacks and
 * branches on type, which must therefore be set before the call. A built-in campaign draws its
 * name, tagline and introduction from the translations, so GetSave leaves those three out; a
 * social one carries them in its file.
 */
#include "logic/campaigns/CampaignData.h"

#include <nlohmann/json.hpp>

#include "logic/campaigns/StandardCampaignLocalization.h"
#include "quests/characters/DialogCharacterList.h"

namespace game {
namespace {

constexpr int kMostIntroPages = 10;

std::vector<std::string> ReadPages(const engine::Json& pages) {
  std::vector<std::string> read;
  if (!pages.is_array()) return read;
  for (const engine::Json& page : pages)
    if (page.is_string()) read.push_back(page.get<std::string>());
  return read;
}

// Asks for page after page and stops at the first one without a translation: with texts for
// Intro_1, Intro_2 and Intro_4 the result has two pages.
std::vector<std::string> PagesOf(const std::string& builtIn) {
  std::vector<std::string> pages;
  while (int(pages.size()) < kMostIntroPages) {
    const auto page = StandardCampaignLocalization::GetIntroTrl(builtIn, int(pages.size()));
    if (!page) break;
    pages.push_back(*page);
  }
  return pages;
}

}  // namespace

void CampaignData::Load(const engine::Json& save) {
  // Read first, because the translations below are looked up by this id.
  saveID = engine::JsonText(save, "u", saveID);
  ready = engine::JsonBool(save, "r", ready);
  useLeaderboard = engine::JsonBool(save, "l", useLeaderboard);
  const engine::Json& logic = engine::JsonMember(save, "s");
  logicData = logic.is_object() ? std::make_shared<engine::Json>(logic) : nullptr;
  characters = engine::JsonText(save, "ch", characters);
  introBkg.Read(engine::JsonInt(save, "ib", int(introBkg)));
  planetIcon.Read(engine::JsonInt(save, "ip", int(planetIcon)));

  if (type == eCampaignType::Standard) {
    name = StandardCampaignLocalization::GetTitleTrl(saveID);
    tagline = StandardCampaignLocalization::GetTaglineTrl(saveID).value_or(tagline);
    intro = PagesOf(saveID);
  } else {
    name = engine::JsonText(save, "n", name);
    tagline = engine::JsonText(save, "tl", tagline);
    intro = ReadPages(engine::JsonMember(save, "i"));
  }
}

engine::Json CampaignData::GetSave() const {
  engine::Json save = engine::Json::object();
  save["u"] = saveID;
  save["r"] = ready;
  save["l"] = useLeaderboard;
  save["s"] = logicData ? *logicData : engine::Json();
  save["ib"] = introBkg.Number();
  save["ip"] = planetIcon.Number();
  if (type == eCampaignType::Social) {
    save["n"] = name;
    save["tl"] = tagline;
    engine::Json& pages = save["i"] = engine::Json::array();
    for (const std::string& page : intro)
      if (!page.empty()) pages.push_back(page);
  }
  // Taken from the list of characters, not from the member that Load filled.
  save["ch"] = DialogCharacterList::GetSaveString();
  return save;
}

}  // namespace game
