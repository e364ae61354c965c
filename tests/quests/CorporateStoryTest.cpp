// The three stories from the first letter to the last boss, and the syndicate's favours.
#include "app/App.h"
#include "base/Text.h"
#include "combat/weapons/eMissile.h"
#include "core/services/Trl.h"
#include "core/testers/TestingHelper.h"
#include "economy/trade/GoldManager.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/JobWorld.h"
#include "quests/inbox/Inbox.h"
#include "quests/story/CorporateStory.h"
#include "state/nations/Reputation.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

// The start of what a boss says under that key, as the box shows it.
testing::Matcher<std::string> Says(const std::string& key) {
  // A key without a translation is reported by name here, before its text is compared with
  // anything.
  EXPECT_TRUE(Trl::Has(key)) << key;
  const std::string& text = Trl::Get(key);
  // Skips the first line and takes up to 24 characters of what follows. In a text of one line,
  // find gives npos, npos + 1 wraps to 0, and the text is taken from its start.
  return testing::HasSubstr(std::string(engine::Trim(text.substr(text.find('\n') + 1, 24))));
}

// As at a docking, without the cost of a scene.
void WaitForALetter() {
  // Each new component is one more chance of a letter. The limit of 50 keeps a story that stays
  // silent from hanging the test.
  for (int tries = 0; tries < 50 && !CorporateStory::HasActiveQuest(); ++tries)
    engine::SceneObject::Create("Another docking").Add<CorporateStory>();
}

// Read stops at a question without answering it, so the offer is still open afterwards and Answer
// can act on it.
std::string ReadOffer(JobWorld& world) {
  WaitForALetter();
  CorporateStory::Call();
  world.game.Step(2);
  return world.Read();
}

// Needs the box that ReadOffer left open. A refusal is the closing of that box, not a press of its
// No button.
std::string Answer(JobWorld& world, bool agrees) {
  agrees ? Dialogue::instance->Yes() : Dialogue::Close();
  world.game.Step(2);
  return world.Read();
}

// Tells the story directly that a job has ended, so none has to be flown. The job itself is
// cancelled afterwards, which leaves room for the next letter.
std::string EndJob(JobWorld& world, bool failed) {
  CorporateStory::QuestEnd("#INFO\nThe job's own words.", failed);
  Quest::Cancel();
  return world.Read();
}

// The id is part of the dialogue keys as well as of the saved record, so both have to change
// together.
struct Story {
  const char* id;
  eNation nation;
  void (*enable)();
  const char* lastBoss;
};

class Stories : public testing::TestWithParam<Story> {};

TEST_P(Stories, AreToldStageByStageAsReputationGrows) {
  const Story story = GetParam();
  JobWorld world;
  story.enable();
  world.Dock("Home");
  const auto says = [&story](const std::string& part) { return Says(fmt::format("tD_C_{}_{}", story.id, part)); };
  // The record holds id, nation and stage, as in "CRM@8@1|". The closing bar keeps stage 1 from
  // being found in stage 15.
  const auto isAt = [&story](int stage) {
    return testing::HasSubstr(fmt::format("{}@{}@{}|", story.id, int(story.nation), stage));
  };
  // -1 is a story that has not begun. Each of the sixteen parts below raises the stage by one,
  // which ends at 15.
  int stage = -1;
  for (const std::string part :
       {"A_Intro", "A_Open_Boss_1", "A_Open_Boss_2", "A_Success_Boss_3", "A_Success_Boss_4", "A_Intro", "B_Open_Boss_1",
        "B_Open_Boss_2", "B_Success_Boss_3", "B_Success_Boss_4", "B_Intro", "C_Open_Boss_1", "C_Open_Boss_2",
        "C_Success_Boss_3", "C_Success_Boss_4", "C_Intro"}) {
    SCOPED_TRACE(part);
    const std::string boss = part.substr(0, 1);
    if (stage >= 0) {  // one short of the gate, nothing moves
      // Stage n is left at a reputation of 5 * (n + 1). At stage 2 a reputation of 14 still brings
      // an ordinary job, and 15 lets the story go on.
      Reputation::Set(story.nation, 5 * stage + 4);
      // Ordinary offers and their endings are drawn from several wordings, so any of them will do.
      EXPECT_THAT(ReadOffer(world), AnyOf(says(boss + "_Open_R1"), says(boss + "_Open_R2"), says(boss + "_Open_R3")));
      EXPECT_THAT(Answer(world, true), says(boss + "_Confirmation_R1"));
      EXPECT_THAT(EndJob(world, false), AllOf(testing::HasSubstr("own words"),
                                              AnyOf(says(boss + "_Success_R1"), says(boss + "_Success_R2"))));
      EXPECT_THAT(CorporateStory::GetSaveString(), isAt(stage));
      Reputation::Set(story.nation, 5 * stage + 5);
    }
    // Success parts are told when a job ends, all others in the offer itself.
    if (part.find("Success") == std::string::npos) {
      EXPECT_THAT(ReadOffer(world), says(part));
      // The part moves the story on although the offer is refused. The speaker of the refusal
      // comes from the stage: A_Intro told at stage 4 gives (4 + 1) / 5 = 1 and so B, the next
      // boss.
      EXPECT_THAT(Answer(world, false), says(std::string(1, char('A' + (stage + 1) / 5)) + "_Discard_R1"));
    } else {
      // The failure has to come first: if it moved the stage, the job won after it would end with
      // the wrong words.
      for (const bool failed : {true, false}) {
        ReadOffer(world);
        Answer(world, true);
        EXPECT_THAT(EndJob(world, failed), says(failed ? boss + "_Fail_R1" : part));
      }
    }
    EXPECT_THAT(CorporateStory::GetSaveString(), isAt(++stage));
  }
  // Stage 15 has no gate behind it, so even the highest reputation leaves the stage where it is.
  Reputation::Set(story.nation, 100);
  EXPECT_THAT(ReadOffer(world), testing::StartsWith(story.lastBoss));
  EXPECT_EQ(CorporateStory::GetCharacterName(), story.lastBoss);
  EXPECT_THAT(CorporateStory::GetSaveString(), isAt(15));
  EXPECT_THAT(world.game.Errors(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(
    All, Stories,
    testing::Values(Story{"CRM", eNation::syndicate, CorporateStory::EnableSyndicate, "Petrus Vale"},
                    Story{"SEC", eNation::security, CorporateStory::EnableSecurity, "Ruben Stahl"},
                    Story{"TRN", eNation::transport, CorporateStory::EnableTransport, "Abel Moss"}),
    [](const auto& story) { return story.param.id; });

// Gus Tolliver's cargo job is delivered in the first round. In the second it is dropped and
// another cargo job is delivered, whose end must not be told by him.
TEST(CorporateStory, ABossSpeaksAtTheEndOfHisJobOnly) {
  JobWorld world;
  CorporateStory::EnableAll();
  // Leaves transport as the one story nation that is not at war with the player, so the letter is
  // Gus Tolliver's.
  for (const eNation enemy : {eNation::syndicate, eNation::security}) Nations::SetEnemy(eNation::player, enemy);
  // The steps below read a ware and a station from the job's record, so the offer has to be a
  // cargo.
  engine::SceneObject::Create("Tester").Add<TestingHelper>().forceQuest = QType::cargo;
  for (const bool isDropped : {false, true}) {
    world.Dock("Home");
    world.game.Tap("window/mail");
    ASSERT_TRUE(world.game.Tap("Gus Tolliver"));
    world.game.Step(2);
    world.Read();
    Answer(world, true);
    EXPECT_TRUE(world.game.Shows("Gus Tolliver"));  // now as the sender of the job's papers
    if (isDropped) {
      Quest::CancelQuest(5);
      world.Take(QType::cargo);
    }
    const std::vector<std::string> record =
        FieldsOf(engine::ReplaceAll(Quest::GetCurrentQuest()->GetSaveString(), "|", ";"));
    // Field 2 is the station and field 3 the ware: "2|90|B|11|10" wants ware 11 at B.
    JobWorld::Load(eWare(std::stoi(record[3])), 1);
    world.Dock(record[2]);
    const std::string end = world.Read();
    EXPECT_THAT(end, testing::HasSubstr("You earn"));
    // Both sides are truth values: the name has to be missing exactly when his job was dropped.
    EXPECT_EQ(end.find("Gus Tolliver") == std::string::npos, isDropped) << end;
  }
}

TEST(CorporateStory, ABossWhoIsInterruptedByTheGamesEndBeginsAnew) {
  JobWorld world;
  CorporateStory::EnableSecurity();
  world.Dock("Home");
  // The offer is read but not answered, so its question is still open when the app goes to the
  // background and the game starts again from its save.
  const std::string offer = ReadOffer(world).substr(0, 60);
  engine::App::TellBackground(true);
  world.Restart();
  EXPECT_THAT(ReadOffer(world), testing::StartsWith(offer));
}

TEST(CorporateStory, ANewGameKnowsNothingOfTheLastOnesJob) {
  // Values out of range are drawn to the nearest limit: stage 99 becomes 15, stage -7 becomes -1,
  // and the 5 behind the stories becomes 2.
  CorporateStory::LoadFromString("CRM@8@99|SEC@9@-7|TRN@10@0|5|1|6");
  EXPECT_EQ(CorporateStory::GetSaveString(), "CRM@8@15|SEC@9@-1|TRN@10@0|2|1|6");
  CorporateStory::Reset();
  EXPECT_EQ(CorporateStory::GetSaveString(), "CRM@8@-1|SEC@9@-1|TRN@10@-1|-1|0|0");
}

TEST(CorporateStory, TheSyndicateHelpsItsFriendsByTheHour) {
  JobWorld world(std::vector(4, eShip::P_fighter_E));
  // The ships are worn out before the docking because Dock saves and loads them. Every call starts
  // from the same damage, so whatever is mended afterwards was mended by this one favour.
  const auto dockWornOut = [&world](int hour) {
    Player::time = hour;
    for (const PlayerShipPtr& ship : Player::planes) {
      ship->missingFuel = 40;
      ship->HP = 1;
      ship->missingAmmo = std::vector(8, 300);
      ship->missileType = std::vector(8, int(eMissile::small_rocket));
    }
    world.Dock("Home");
    world.Wait();
    const std::string words = world.Read();
    world.game.Step(2);
    return words;
  };
  // Each hour brings another favour: fuel at 4, ammunition at 5, repairs at 6 and credits at 7.
  // The checks after the first also see that the hull is still damaged.
  EXPECT_THAT(dockWornOut(4), Says("tD_C_CRM_A_Low_Fuel_R1"));
  EXPECT_TRUE(Player::planes[0]->missingFuel == 0 && Player::planes[0]->IsDamaged());
  EXPECT_THAT(dockWornOut(5), Says("tD_C_CRM_A_Low_Ammo_R1"));
  EXPECT_FALSE(Player::planes[0]->NeedReload());
  EXPECT_NE(dockWornOut(6), "");
  EXPECT_FALSE(Player::planes[0]->IsDamaged());
  const std::string gift = dockWornOut(7);
  // The player had no credits before, so the whole balance is the gift and the words have to name
  // the same sum.
  EXPECT_THAT(gift, testing::HasSubstr(std::to_string(GoldManager::Get())));
  EXPECT_GE(GoldManager::Get(), 120);
  // Back to no credits, so the second docking at 7 differs from the first only in the favour
  // already given.
  GoldManager::Pay(GoldManager::Get());
  EXPECT_EQ(dockWornOut(7), "") << "one favour an hour is enough";
  // Hour 8 is a new one, so it is the low reputation that keeps the syndicate silent.
  Reputation::Set(eNation::syndicate, 5);
  EXPECT_EQ(dockWornOut(8), "");
}

}  // namespace
}  // namespace game
