/*
 * Checks how the texts exchanged with the save server are read and built: tags, errors, addresses,
 * salted digests, account codes and blocks of saves. The functions are called directly, without a
 * server or a running game. The salt is shared static state, and one test sets it without putting
 * it back. The others take their good digests from the same function as the reader, so they hold
 * with either salt and in any order.
 */
#include "online/cloud/CloudSave_Reply.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/CloudSave_Config.h"
#include "online/services/CloudSave_Utils.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::Pair;
using Utils = CloudSave_Utils;

// A sound block: its head carries the digest of the data, which the reader compares with what it
// finds inside.
std::string Block(const std::string& name, const std::string& data) {
  return fmt::format("<##SAVE_{}={}>{}</##SAVE>", name, Utils::MD5_encryptWithSalt(data), data);
}

TEST(Protocol, ReadsTags) {
  // The first of two equal tags counts, hence 17. An empty value is found but is no number, while
  // a tag that never ends is not found at all, and an unclosed row is dropped.
  constexpr std::string_view kReply = "<ID=17><TAG=><ID=18><ROW>a</ROW><ROW></ROW><ROW>cut<OPEN=3";
  EXPECT_EQ(17, Utils::GetIntValueOfTag(kReply, "<ID="));
  EXPECT_EQ("", Utils::GetValueOfTag(kReply, "<TAG="));
  EXPECT_EQ(std::nullopt, Utils::GetIntValueOfTag(kReply, "<TAG="));
  EXPECT_EQ(std::nullopt, Utils::GetValueOfTag(kReply, "<OPEN="));
  EXPECT_THAT(Utils::GetValuesInsideTags(kReply, "ROW"), ElementsAre("a", ""));
  // A pair is split at its first =, which leaves the padding of QQ== whole. Blanks go, empty parts
  // are skipped, and a key alone gets an empty value.
  EXPECT_THAT(Utils::ParseKeysAssignedValues(" a = QQ== ,,b, a2=1", ','),
              ElementsAre(Pair("a", "QQ=="), Pair("a2", "1"), Pair("b", "")));

  const std::optional<Utils::Error> error = Utils::ParseErrorCode("x<ERROR=tBad#Mail#2>y");
  ASSERT_TRUE(error);
  EXPECT_EQ("tBad", error->errorText);
  EXPECT_EQ("Mail#2", error->errorExtCode);
  EXPECT_FALSE(Utils::ParseErrorCode("<OK>"));
}

TEST(Protocol, ChecksAddresses) {
  for (const char* url : {"a.test/x", "http://a.test/x", "HTTP://a.test/x", "https://a.test/x"})
    EXPECT_EQ("https://a.test/x", Utils::GetUrlWithSecureProtocol(url));
  const std::pair<const char*, bool> kEmails[] = {{"a@b.c", true},    {"@b.c", true}, {"a@b", false}, {"a@b.", false},
                                                  {"a@b@c.d", false}, {"a.b", false}, {"", false}};
  for (const auto& [email, isValid] : kEmails) EXPECT_EQ(isValid, Utils::TestValidEmailFormat(email)) << email;
}

TEST(Protocol, SaltsDigestsAsTheServerDoes) {
  CloudSave_Config::md5salt = "TestSaltTestSaltTestSaltTestSalt";
  // The digests are written out, so a change in how salt and text are joined shows here. The
  // second text has letters of two bytes in UTF-8.
  EXPECT_EQ("902ec429dcc712d1fc09638ebcea03fc", Utils::MD5_encryptWithSalt(""));
  EXPECT_EQ("7a8543e26c6bc9192bf94aaccf229f9b", Utils::MD5_encryptWithSalt("Žluť"));
}

TEST(Protocol, GivesEachAccountACodeOfItsOwn) {
  std::set<std::string> codes;
  for (const uint32_t id : {1u, 2u, 10u, 17u, 71u, 268435455u}) {
    const std::string code = CloudSave_UserSession::GetStringUIDFromAccountID(id);
    EXPECT_TRUE(codes.insert(code).second) << id;
  }
}

TEST(Protocol, TellsWhichSavesAnAccountHolds) {
  CloudSave_Saves local;
  local.AddSave("gameplay", "mine");
  const std::string game = Block("gameplay", "game"), project = Block("LEP1", "project");
  // An empty body with the digest of the local save stands for that save, and its name matches
  // whatever the case of its letters.
  const std::string unchanged = "<##SAVE_Gameplay=" + Utils::MD5_encryptWithSalt("mine") + "></##SAVE>";
  const struct {
    const char* what;
    std::string reply;
    bool tells;
    std::vector<std::string> saves;
  } kCases[] = {
      {"a new account", "<LOGIN_OK><NO_SAVE>", true, {}},
      {"no word of saves", "<LOGIN_OK>", false, {}},
      {"two saves", game + project, true, {"game", "project"}},
      {"one that the device has", unchanged, true, {"mine"}},
      {"tags that an author typed", game + Block("LEP1", "<NO_SAVE></##SAVE>!"), true, {"game", "<NO_SAVE></##SAVE>!"}},
      {"a damaged project", game + "<##SAVE_LEP1=00>project</##SAVE>", true, {"game"}},
      {"a damaged game", "<##SAVE_gameplay=00>game</##SAVE>" + project, false, {"project"}},
      {"cut inside the game", project + game.substr(0, game.size() - 5), false, {"project"}}};
  for (const auto& [what, text, tells, saves] : kCases) {
    const CloudSave_Reply reply = CloudSave_Reply::ParseSavesFromServer(text, local);
    std::vector<std::string> read;
    for (int i = 0; i < reply.saves.GetSavesCount(); ++i) read.push_back(reply.saves.GetSave(i));
    EXPECT_EQ(tells, reply.TellsSaves()) << what;
    EXPECT_EQ(saves, read) << what;
  }
}

TEST(Protocol, ReadsASaveWhoseHeadNeverEnds) {
  std::string block = Block("gameplay", "game");
  // The keys go in before the first >, that is, into the head, so the data and its digest stay
  // valid.
  for (int i = 0; i < 5000; ++i) block.insert(block.find('>'), fmt::format(" key{}=1", i));
  const CloudSave_Saves saves = CloudSave_Reply::ParseSavesFromServer(block).saves;
  EXPECT_EQ("game", saves.GetSave("gameplay"));
  EXPECT_LT(saves.GetSaveProperties("gameplay").size(), 200u);  // each is compared with all when they are sent back
}

}  // namespace
}  // namespace game
