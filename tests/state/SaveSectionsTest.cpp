// Each manager writes itself into a save as one text and reads exactly that text back.
#include "economy/stations/FactoryManager.h"
#include "economy/stations/StationsForSell.h"
#include "economy/stations/TransportLines.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/ShopManager.h"
#include "quests/jobs/Quest.h"
#include "quests/story/CorporateStory.h"
#include "quests/story/QuestLog.h"
#include "state/nations/Nations.h"
#include "state/nations/Relations.h"
#include "state/nations/Reputation.h"
#include "state/player/ProtectFleet.h"
#include "state/player/Skills.h"
#include "state/saves/SaveFields.h"

namespace game {
namespace {

// The managers are static, so plain function pointers are enough to treat them alike. The text in
// fresh is what a reset manager writes, used is a valid text that differs from it, and each text
// in damaged has to be refused.
struct Section {
  const char* name;
  void (*reset)();
  std::string (*write)();
  void (*read)(std::string_view);
  std::string fresh;
  std::string used;
  std::vector<std::string> damaged;
};

// The lambda evens out differences in what LoadFromString takes or returns. It captures nothing,
// so it turns into a plain function pointer.
template <class Manager>
Section SectionOf(const char* name, void (*reset)(), std::string fresh, std::string used,
                  std::vector<std::string> damaged = {}) {
  return {name, reset,  &Manager::GetSaveString, [](std::string_view text) { Manager::LoadFromString(text); }, fresh,
          used, damaged};
}

const std::vector<Section>& SectionCases() {
  // A new manager needs only a row here to be covered by both tests below. The damaged texts
  // mostly break a promise made earlier in the text: "R|2|2|0|1|" announces two relations and
  // brings one, and "R|1|99|0|1|" names a nation 99 that doesn't exist. Rows without damaged texts
  // are passed over by the second test.
  static const std::vector<Section> sections = {
      SectionOf<ShopManager>("shops", ShopManager::Reset, "0|0|",
                             "1|F@0@0@12@0@0@0@0@0@0@0@0@0@0@0@0@|1|F@90@0@0@470@601@|",
                             {"", "9|F@1@|0|", "1|F@x@0@|0|", "0|1|F@100@0@0@3@|", "0|1|F@100|"}),
      SectionOf<FactoryManager>("factories", FactoryManager::Reset, "-12", "2016", {"", "soon"}),
      SectionOf<Relations>("relations", Relations::Init, "R|0|", "R|2|2|0|1|7|2|1|",
                           {"R|2|2|0|1|", "R|many|2|0|1|", "R|1|99|0|1|"}),
      SectionOf<Reputation>("reputation", Reputation::Init, "100|1|1|1|1|1|1|1|1|1|1|1|1|",
                            "100|25|0|1|1|1|60|1|1|1|1|1|1|", {"100|good|"}),
      SectionOf<QuestLog>("quest log", QuestLog::Reset, "", "Q1|Destroy the raiders|Q0|Dock|"),
      SectionOf<Quest>("jobs", Quest::Init, "0@0@0", "1@0@1@2|300|F1|11|10"),
      SectionOf<CorporateStory>("storylines", CorporateStory::Reset, "CRM@8@-1|SEC@9@-1|TRN@10@-1|-1|0|0",
                                "CRM@8@4|SEC@9@-1|TRN@10@0|2|1|6", {"CRM@8@4"}),
      SectionOf<Nations>("nations", Nations::Reset, "OOOOOOOOOOOOOO", "OOOxOOOOOOOOOO|4@Moss Union",
                         {"OOOOOOOOOOOOOO|green@Moss Union"}),
      SectionOf<TransportLines>("transport lines", TransportLines::Reset, "", "A@B@7@1@20|"),
      SectionOf<Skills>("skills", Skills::Init, "0|AAAAAAAAAA", "37|ACAAAAAABA", {"some|ACAAAAAABA", "37|AZ"}),
      SectionOf<ProtectFleet>("protected fleets", ProtectFleet::Init, "", "A1|B7|"),
      SectionOf<StationsForSell>("stations for sale", StationsForSell::Init, "", "A@34500|B@20000|",
                                 {"A|", "A@cheap|"}),
  };
  return sections;
}

TEST(SaveSections, ReadBackWhatTheyWrite) {
  for (const Section& section : SectionCases()) {
    SCOPED_TRACE(section.name);
    section.reset();
    EXPECT_EQ(section.write(), section.fresh);
    section.read(section.used);
    EXPECT_EQ(section.write(), section.used);
    // The fresh text must be readable too, even where it is empty, since a game that has just
    // begun is saved with it.
    section.reset();
    section.read(section.fresh);
    EXPECT_EQ(section.write(), section.fresh);
  }
}

TEST(SaveSections, TellWhenTheyAreDamaged) {
  for (const Section& section : SectionCases()) {
    for (const std::string& text : section.damaged) {
      // The brackets are needed: they make a std::string first, and two plain C texts can't be
      // added.
      SCOPED_TRACE(section.name + (": " + text));
      // The texts before this one may have been read halfway, so each starts from a reset manager.
      section.reset();
      EXPECT_THROW(section.read(text), DamagedSave);
    }
  }
}

TEST(SaveSections, ReputationStaysInItsRange) {
  // The smallest and largest 32-bit numbers end up at the borders 0 and 100 instead of being
  // refused.
  Reputation::LoadFromString("100|-2147483648|2147483647|");
  EXPECT_THAT(Reputation::GetSaveString(), testing::StartsWith("100|0|100|"));
}

TEST(SaveSections, CreditsChangedByHandAreLost) {
  GoldManager::Add(12345);
  const std::string saved = GoldManager::GetSaveString();
  GoldManager::Reset();
  GoldManager::LoadFromString(saved);
  EXPECT_EQ(GoldManager::Get(), 12345);

  SaveFields parts(saved, '@');
  ASSERT_EQ(parts.Count(), 4);
  // Only the third part is raised, by a million, so it no longer fits the other three. The text is
  // still well formed, so loading doesn't throw, but the 12345 credits are replaced by a small sum
  // from 12 to 87.
  GoldManager::LoadFromString(
      fmt::format("{}@{}@{}@{}", parts.Text(0), parts.Text(1), parts.Int(2) + 1000000, parts.Text(3)));
  EXPECT_GE(GoldManager::Get(), 12);
  EXPECT_LE(GoldManager::Get(), 87);
  // A missing part or a letter is damage, not a changed sum, and throws.
  for (const char* damaged : {"", "1@2@3", "1@2@x@4"}) EXPECT_THROW(GoldManager::LoadFromString(damaged), DamagedSave);
}

}  // namespace
}  // namespace game
