/*
 * Exercises the data layer against real files in the data folder: the two key-value stores,
 * resources, plain files, cryptography and JSON. The store tests share a pattern: set values,
 * flush, then restart the store, which drops what is in memory and makes the next access read the
 * disk. Harder cases kill a writing process, overwrite the database or limit the file size. The
 * other tests feed in damaged, foreign or oversized input and expect an empty result or a
 * fallback.
 */
#include <fcntl.h>
#include <gmock/gmock.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "data/Crypto.h"
#include "data/Files.h"
#include "data/Folders.h"
#include "data/Json.h"
#include "data/JsonResource.h"
#include "data/Resources.h"
#include "data/Secrets.h"
#include "data/Store.h"

namespace engine {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;

void Put(const fs::path& path, std::string_view text) {
  // A failed assertion in a helper leaves only the helper; the calling test goes on.
  ASSERT_TRUE(Files::WriteTo(path, text));
}

TEST(Store, GivesBackWhatWasFlushed) {
  // Zero bytes, a quote, a line break and a letter beyond ASCII: the text must be kept by its
  // length and not up to its first zero.
  const std::string text = "ö\n" + std::string(100000, '\0') + "'";
  for (Store* store : {&Store::Plain(), &Store::Protected()}) {
    store->SetInt("int", -5);
    store->SetFloat("float", 0.1f);
    store->SetText("text", text);
    store->SetText("empty", "");
    store->SetText("gone", "x");
  }
  // Both stores use the same names; from here on they differ in this value, which shows that they
  // are kept apart.
  Store::Plain().SetInt("int", 6);
  ASSERT_TRUE(Store::Flush());
  // The value is already on disk by now, so the deletion itself has to be written as well.
  Store::Plain().Delete("gone");
  ASSERT_TRUE(Store::Flush());
  // Never flushed: it is seen at once, but the restart brings back 6.
  Store::Plain().SetInt("int", 7);
  EXPECT_EQ(7, Store::Plain().GetInt("int"));
  Store::Restart();
  EXPECT_EQ(6, Store::Plain().GetInt("int"));
  EXPECT_EQ(-5, Store::Protected().GetInt("int"));
  EXPECT_FALSE(Store::Plain().Has("gone"));
  for (const Store* store : {&Store::Plain(), &Store::Protected()}) {
    EXPECT_EQ(0.1f, store->GetFloat("float"));
    EXPECT_EQ(text, store->GetText("text"));
    EXPECT_TRUE(store->Has("empty"));
    EXPECT_EQ("none", store->GetText("missing", "none"));
    // A value of another kind counts as missing and gives the fallback.
    EXPECT_EQ(3, store->GetInt("text", 3));
  }
  Store::Protected().DeleteAll();
  ASSERT_TRUE(Store::Flush());
  Store::Restart();
  EXPECT_FALSE(Store::Protected().Has("text"));
  EXPECT_TRUE(Store::Plain().Has("text"));
}

// A process that writes two values with every flush is killed at any moment, again and again.
TEST(Store, LosesNothingWhenTheProcessIsKilled) {
  int reported = 0;
  for (int round = 0; round < 5; ++round) {
    int channel[2];
    ASSERT_EQ(0, pipe(channel));
    // Both processes go on from what is on disk, without values that were only in the parent's
    // memory.
    Store::Restart();
    const pid_t child = fork();
    if (child == 0) {
      // Counts on from the last stored number, so the values only rise from round to round. The
      // loop ends by the kill or, if a flush or a report fails, by _exit, which skips the exit
      // handlers copied from the parent.
      for (int i = reported + 1;; ++i) {
        Store::Plain().SetInt("a", i);
        Store::Protected().SetText("b", std::to_string(i) + std::string(5000, '.'));
        // A number is reported only after its flush has succeeded, so every number the parent
        // reads must be found on disk.
        if (!Store::Flush() || write(channel[1], &i, sizeof i) != sizeof i) _exit(1);
      }
    }
    // While the parent holds this end open, the read that empties the pipe after the kill would
    // wait for ever instead of meeting its end.
    close(channel[1]);
    // Waits for 3, 7, 11, 15 and 19 reports, so each round is killed after a different amount of
    // work.
    for (int i = 0; i < 3 + round * 4; ++i)
      ASSERT_EQ(ssize_t(sizeof reported), read(channel[0], &reported, sizeof reported));
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    while (read(channel[0], &reported, sizeof reported) == sizeof reported) continue;
    close(channel[0]);
    const int stored = Store::Plain().GetInt("a");
    // The stored number may be ahead: the child can die between a flush and its report.
    EXPECT_GE(stored, reported);
    // The two values live in different stores, yet must come from the same flush.
    EXPECT_EQ(std::to_string(stored) + std::string(5000, '.'), Store::Protected().GetText("b"));
    reported = stored;
  }
}

TEST(Store, WhatBelongsTogetherIsSafeTogetherOrNotAtAll) {
  Store::Protected().SetText("save", "old");
  Store::Flush();
  {
    // While this lives, a flush answers true but puts nothing on disk for good. The end of the
    // block does that, which is why the new text is found below without another flush.
    const Store::Together together;
    Store::Protected().Delete("save");
    EXPECT_TRUE(Store::Flush());
    Store::Restart();  // as if the process had ended here
    EXPECT_EQ("old", Store::Protected().GetText("save"));
    Store::Protected().SetText("save", "new");
  }
  Store::Restart();
  EXPECT_EQ("new", Store::Protected().GetText("save"));
}

TEST(Store, KeepsADamagedFileAside) {
  Log::SetPrinting(false);
  // Makes the next access read the file, which is replaced by plain text in between.
  Store::Restart();
  const fs::path folder = Folders::Data() / "store";
  Put(folder / "store.db", "this was a store once, and somebody may still repair it");
  EXPECT_FALSE(Store::Plain().Has("a"));
  Store::Plain().SetInt("a", 1);
  EXPECT_TRUE(Store::Flush());
  Store::Restart();
  EXPECT_EQ(1, Store::Plain().GetInt("a"));
  // The unreadable file is moved aside with its bytes unchanged, and an empty store takes its
  // place.
  EXPECT_EQ("this was a store once, and somebody may still repair it",
            Files::ReadFrom(folder / "store.db.damaged1").value_or(""));
}

TEST(Store, ReportsAFullDiskAndKeepsWhatWasThere) {
  Log::SetPrinting(false);
  // A write beyond the size limit would otherwise end the process by this signal; ignored, it
  // makes the write fail with an error.
  signal(SIGXFSZ, SIG_IGN);
  Store::Plain().SetText("save", "old");
  ASSERT_TRUE(Store::Flush());
  // Only the soft limit is lowered, as a lowered hard limit could not be raised again without
  // privileges.
  rlimit limit{200000, RLIM_INFINITY};
  ASSERT_EQ(0, setrlimit(RLIMIT_FSIZE, &limit));
  Store::Plain().SetText("save", std::string(1000000, 'n'));
  EXPECT_FALSE(Store::Flush());
  // A failed flush does not cost the value in memory, so the game can go on with it.
  EXPECT_EQ(1000000u, Store::Plain().GetText("save").size());
  limit.rlim_cur = RLIM_INFINITY;
  ASSERT_EQ(0, setrlimit(RLIMIT_FSIZE, &limit));
  Store::Restart();
  EXPECT_EQ("old", Store::Plain().GetText("save"));
  Store::Plain().SetText("save", std::string(1000000, 'n'));
  EXPECT_TRUE(Store::Flush());
  Store::Restart();
  EXPECT_EQ(1000000u, Store::Plain().GetText("save").size());
}

TEST(Resources, AreFoundWhateverTheirLetterCase) {
  const fs::path root = Folders::Data() / "assets";
  // The text begins with a byte order mark and has Windows line ends; both are gone when it is
  // read.
  Put(root / "Localization/locEN.txt", "\xEF\xBB\xBFtYes=Yes\r\ntNo=No\r\n");
  Put(root / "TestPlanets/earth.png", "p");
  Put(root / "TestPlanets/Mars.jpg", "j");
  Put(root / "TestPlanets/Rings/old.png", "p");
  Resources::SetFolder(root);
  const auto text = Resources::Text("localization/LOCen");
  ASSERT_TRUE(text);
  EXPECT_EQ("tYes=Yes\ntNo=No\n", *text);
  EXPECT_EQ(text, Resources::Text("Localization/locEN"));
  EXPECT_FALSE(Resources::Text("TestPlanets/earth"));  // is a picture
  // A path with two dots is refused even where it would lead back to an existing resource.
  EXPECT_FALSE(Resources::Text("TestPlanets/../Localization/locEN"));
  EXPECT_EQ(root / "TestPlanets/Mars.jpg", Resources::File("TESTPLANETS/mars", {"png", "jpg"}));
  EXPECT_TRUE(Resources::File("TestPlanets/venus", {"png", "jpg"}).empty());
  // Names come without extension and in byte order, capitals first; the picture in the subfolder
  // is left out.
  EXPECT_THAT(Resources::List("testplanets/", {"png", "jpg"}), ElementsAre("Mars", "earth"));
}

TEST(Resources, JsonThatIsDamagedIsNullAndReportedOnce) {
  Log::SetPrinting(false);
  const fs::path root = Folders::Data() / "assets";
  Put(root / "sound.json", R"({"speed": 3})");
  Put(root / "damaged.json", R"({"speed": )");
  Resources::SetFolder(root);
  for (int asked = 0; asked < 2; ++asked) {
    EXPECT_EQ(3, JsonInt(JsonResource("sound"), "speed"));
    EXPECT_EQ(JsonKind::null, KindOfJson(JsonResource("damaged")));
  }
  // Counts the whole log, so the second request for the damaged file must add nothing, nor may the
  // sound one.
  EXPECT_EQ(1u, Log::Lines().size());
  EXPECT_TRUE(Log::Contains("damaged is missing or no JSON"));
}

TEST(Files, AreWrittenWholeAndStayInTheirFolder) {
  Log::SetPrinting(false);
  const Files& files = Files::Data();
  EXPECT_TRUE(files.Write("images/a.png", "old"));
  EXPECT_TRUE(files.Write("images/a.png", "new"));
  EXPECT_TRUE(files.Append("log.txt", "a\n"));
  EXPECT_TRUE(files.Append("log.txt", "b\n"));
  EXPECT_EQ("new", files.Read("images/a.png"));
  EXPECT_EQ("a\nb\n", files.Read("log.txt"));
  // The folder was made by the write itself, and no temporary file is left beside the picture.
  EXPECT_THAT(files.List("images"), ElementsAre("a.png"));
  EXPECT_THAT(files.List(), ElementsAre("log.txt"));
  for (const char* name : {"../x", "/etc/x", "a/../../x", "", ".", "a//b"}) {
    EXPECT_FALSE(files.Write(name, "x")) << name;
    EXPECT_FALSE(files.Exists(name)) << name;
  }
  EXPECT_TRUE(files.Delete("log.txt"));
  // Deleting what is already gone is a success.
  EXPECT_TRUE(files.Delete("log.txt"));
  EXPECT_FALSE(files.Exists("log.txt"));
}

TEST(Crypto, DigestsAndEncodings) {
  EXPECT_EQ("d41d8cd98f00b204e9800998ecf8427e", Crypto::Md5(""));
  EXPECT_EQ("900150983cd24fb0d6963f7d28e17f72", Crypto::Md5("abc"));
  // Lengths 0 to 3 meet each case of padding; the empty text must come back as an empty text and
  // not as a failure.
  for (const std::string text : {"", "a", "ab", "abc", "Żółw\n"})
    EXPECT_EQ(text, Crypto::FromBase64(Crypto::ToBase64(text)));
  EXPECT_EQ("YWI=", Crypto::ToBase64("ab"));
  // Decoding is strict: missing, surplus or early padding, a blank and two joined texts are all
  // refused.
  for (const char* text : {"YWI", "Y===", "YW=I", "YW I", "YWI=YWI=", "===="})
    EXPECT_FALSE(Crypto::FromBase64(text)) << text;
}

TEST(Crypto, SealedTextsOpenOnlyUnchangedAndWithTheirKey) {
  const std::string key(32, 'k');
  std::string sealed = Crypto::SealAes("secret", key);
  EXPECT_EQ("secret", Crypto::OpenAes(sealed, key));
  EXPECT_FALSE(Crypto::OpenAes(sealed, std::string(32, 'x')));
  // One flipped bit is enough for the right key to be refused.
  sealed.back() ^= 1;
  EXPECT_FALSE(Crypto::OpenAes(sealed, key));
  EXPECT_FALSE(Crypto::OpenAes("short", key));
}

TEST(Crypto, RsaNeedsAKeyThatFits) {
  // 256 hex digits make 1024 bits, with the highest bit set, so the result has 128 bytes however
  // short the text is. The 200 bytes below do not fit.
  const std::string modulus = "C" + std::string(254, '5') + "1";
  EXPECT_EQ(128u, Crypto::EncryptRsa("secret", modulus, "010001").value_or("").size());
  EXPECT_FALSE(Crypto::EncryptRsa(std::string(200, 'x'), modulus, "010001"));
  EXPECT_FALSE(Crypto::EncryptRsa("secret", "no number", "010001"));
}

TEST(Secrets, AreStoredSealed) {
  const auto sealed = Secrets::Seal("password");
  ASSERT_TRUE(sealed);
  EXPECT_EQ(std::string::npos, sealed->find("password"));
  EXPECT_EQ("password", Secrets::Open(*sealed));
  EXPECT_FALSE(Secrets::Open("password"));
}

TEST(Json, KeepsOrderAndReadsSafely) {
  const auto json = ParseJson(R"({"z":1.5,"a":"text","flag":true,"list":[]})");
  ASSERT_TRUE(json);
  EXPECT_EQ(R"({"z":1.5,"a":"text","flag":true,"list":[]})", WriteJson(*json));
  EXPECT_EQ("text", JsonText(*json, "a"));
  EXPECT_EQ("none", JsonText(*json, "z", "none"));
  EXPECT_EQ(1, JsonInt(*json, "z"));
  EXPECT_EQ(7, JsonInt(*json, "missing", 7));
  // Too large for a float, so the fallback is given and not infinity.
  EXPECT_EQ(7, JsonAsFloat(*ReadJson("1e300"), 7));
  EXPECT_TRUE(JsonBool(*json, "flag"));
  EXPECT_EQ(2, JsonInt(JsonMember(*json, "list"), "z", 2));
  EXPECT_FALSE(ParseJson("{\"a\":"));
  // A byte that is no UTF-8 is written as the replacement character, where the library would throw
  // by default.
  EXPECT_EQ("\"\xEF\xBF\xBD\"", WriteJson(Json("\xFF")));
}

TEST(Json, IsWalkedInTheOrderOfItsTextAndOnlyWhereTheKindFits) {
  const auto file = ReadJson(R"({"b": [1, "x", 2.5], "a": true})");
  const std::vector<JsonEntry> members = JsonMembers(*file);
  ASSERT_EQ(2u, members.size());
  EXPECT_EQ("b", members[0].name);
  // An item that is no number becomes 0 and keeps its place, so later items do not move up.
  EXPECT_EQ((std::vector<float>{1, 0, 2.5f}), JsonFloats(members[0].value));
  EXPECT_TRUE(JsonItems(*file).empty());
  EXPECT_TRUE(JsonItems(members[1].value).empty());
  EXPECT_TRUE(JsonMembers(members[0].value).empty());
  // Unlike ParseJson, ReadJson gives something to dereference for broken text too: a JSON null.
  EXPECT_EQ(JsonKind::null, KindOfJson(*ReadJson("{")));
}

TEST(Json, RefusesWhatWouldCostStackOrTime) {
  const auto nested = [](size_t depth) { return std::string(depth, '[') + std::string(depth, ']'); };
  const auto wide = [](int members) {
    std::string text = "{";
    for (int i = 0; i < members; ++i) text += fmt::format("{}\"{}\":{{\"a\":0}}", i ? "," : "", i);
    return text + "}";
  };
  // Both limits are still allowed themselves. Members count per object: each one here holds
  // another object with a member, so the whole text has twice the limit.
  EXPECT_TRUE(ParseJson(nested(kDeepestJson)) && ParseJson(wide(kMostJsonMembers)));
  EXPECT_FALSE(ParseJson(nested(100000)) || ParseJson(wide(100000)));
  // The text starts with an escaped quote; a scan that took it for the end would count the
  // brackets after it.
  EXPECT_TRUE(ParseJson("[\"\\\"" + nested(1000) + "\"]")) << "brackets in a text do not count";
}

}  // namespace
}  // namespace engine
