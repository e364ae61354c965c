// Saves outlast damaged files, full disks, folders that cannot be written, and a second game.
#include <gtest/gtest.h>
#include <sqlite3.h>
#include <sys/resource.h>

#include <csignal>
#include <random>

#include "OwnProcess.h"
#include "base/Log.h"
#include "data/Files.h"
#include "data/Folders.h"
#include "data/Store.h"

namespace engine {
namespace {

using namespace std::string_literals;
using Trouble = Store::Trouble;

// Each test works on real files in the store's folder. Work that must end with a killed process,
// or that changes the process for good, goes through InOwnProcess. Save 1, 2, 3 and so on differ
// in content, so a test can tell from the text alone which file an answer came from.
class StoreSafety : public testing::Test {
 protected:
  StoreSafety() { Log::SetPrinting(false); }

  // Number 1 gives 9000 times 'b' and number 2 gives 9000 times 'c', so a value that is cut or
  // mixed from two saves equals neither.
  static std::string SaveNumber(int number) { return std::string(9000, char('a' + number)); }
  static void Save(int number) {
    Store::Protected().SetText("save", SaveNumber(number));
    Store::Plain().SetFloat("volume", 0.3f);
    ASSERT_TRUE(Store::Flush());
  }
  static std::string Stored() { return Store::Protected().GetText("save"); }
  static void SaveAndGetKilled() {
    InOwnProcess([] {
      // The order sets up what the other tests count on: the copy is taken between the saves, so
      // store.db.sound holds save 1 while store.db holds save 2.
      Save(1);
      Store::KeepCopy();
      Save(2);
    });
  }
  // As earlier versions did when they were killed: the newest save is only in a log beside the file.
  void LeaveLog() const {
    SaveAndGetKilled();
    const std::filesystem::path newest = folder / "newest.db";
    // Moving the newest file away also frees its name, as copy_file throws if its target exists.
    // The file that takes its place holds save 1 only.
    std::filesystem::rename(file, newest);
    std::filesystem::copy_file(folder / "store.db.sound", file);
    InOwnProcess([&] {
      // The connection stays open until the process ends. Closing it would make SQLite write the
      // log into the file and delete it, and there would be nothing left to take over.
      sqlite3* old = nullptr;
      ASSERT_EQ(SQLITE_OK, sqlite3_open(file.c_str(), &old));
      const std::string sql = "PRAGMA journal_mode = WAL; ATTACH '" + newest.string() +
                              "' AS newest; REPLACE INTO store SELECT * FROM newest.store";
      ASSERT_EQ(SQLITE_OK, sqlite3_exec(old, sql.c_str(), {}, {}, {}));
    });
    // From here on save 2 exists in store.db-wal alone, so a reader that ignores the log finds
    // save 1.
    std::filesystem::remove(newest);
    ASSERT_TRUE(std::filesystem::exists(folder / "store.db-wal"));
  }

  // Members are initialized in the order of their declaration, so folder has to stand before file.
  const std::filesystem::path folder = Folders::Data() / "store", file = folder / "store.db";
};

// Cut, with a bit flipped, or with a run of zeros or of noise.
std::string Damaged(std::string bytes, int round, std::mt19937& random) {
  // Round 0 cuts the file to nothing. The first four of every twenty rounds hit the first 200
  // bytes, where a hit at random would be rare in a big file. So bytes must hold at least 200.
  const size_t at = round == 0 ? 0 : random() % (round % 20 < 4 ? 200 : bytes.size());
  if (round % 4 == 0) return bytes.substr(0, at);
  if (round % 4 == 1) bytes[at] = char(bytes[at] ^ 1 << random() % 8);
  // A run is at most 300 bytes and ends with the file: at 8000 of 8192 bytes, 192 are overwritten.
  for (size_t i = at; round % 4 > 1 && i < std::min(at + 300, bytes.size()); ++i)
    bytes[i] = round % 4 == 2 ? '\0' : char(random());
  return bytes;
}

// Whatever lies there after a kill is damaged, one file at a time.
TEST_F(StoreSafety, NoDamageGoesUnnoticed) {
  SaveAndGetKilled();
  std::map<std::string, std::string> left;
  // The files are kept in memory and written anew each round, so damage never adds up. The map
  // sorts them by name, as a directory has no fixed order, and with the fixed seed a reported
  // round can be repeated.
  for (const auto& entry : std::filesystem::directory_iterator(folder))
    left[entry.path().filename().string()] = *Files::ReadFrom(entry.path());
  std::mt19937 random(1);
  int intact = 0, restored = 0, lost = 0;
  const char* const wanted = std::getenv("DAMAGED_STORES");
  for (int round = 0; round < (wanted ? std::atoi(wanted) : 120); ++round) {
    const bool hasCopy = round % 3 != 0;
    // Four rounds in a row hit the same file, once with each kind of damage. With two files, round
    // 6 takes the second (6 / 4 = 1), fills a run with zeros (6 % 4 = 2) and has no copy (6 % 3 =
    // 0).
    const auto damaged = std::next(left.begin(), round / 4 % std::ssize(left));
    SCOPED_TRACE(fmt::format("round {}, {}", round, damaged->first));
    std::filesystem::remove_all(folder);
    for (const auto& [name, bytes] : left)
      if (hasCopy || !name.ends_with(".sound"))
        Files::WriteTo(folder / name, name == damaged->first ? Damaged(bytes, round, random) : bytes);

    const Trouble trouble = Store::TakeTrouble();
    // Damage may miss the content or hit only the copy. Then the newest save has to be there in
    // full, since silence about an older or broken one is what this test forbids.
    if (trouble == Trouble::none) {
      ++intact;
      EXPECT_TRUE(Stored() == SaveNumber(2) && Store::Plain().GetFloat("volume") == 0.3f);
    } else {
      ++(hasCopy ? restored : lost);
      EXPECT_EQ(trouble, hasCopy ? Trouble::restored : Trouble::lost);
      EXPECT_TRUE(Stored() == (hasCopy ? SaveNumber(1) : ""));
      EXPECT_TRUE(std::filesystem::exists(folder / "store.db.damaged1"));
    }
    Save(3);
    Store::Restart();
    EXPECT_TRUE(Stored() == SaveNumber(3) && Store::TakeTrouble() == Trouble::none);
    // The next round replaces the folder, so the store has to begin again from the files.
    Store::Restart();
  }
  std::printf("intact %d, restored from the copy %d, without a copy and told %d\n", intact, restored, lost);
}

TEST_F(StoreSafety, ALogThatAnEarlierVersionLeftIsTakenOver) {
  for (const bool wasKilledMeanwhile : {false, true}) {
    LeaveLog();
    InOwnProcess([&] {
      if (wasKilledMeanwhile) {
        EXPECT_TRUE(Stored() == SaveNumber(2));  // and the copy has it, too
        // The copy held save 1 when the log was left. With the file gone, save 2 can only come
        // from a copy that the first read has renewed.
        std::filesystem::remove(file);
        Store::Restart();
      }
      EXPECT_TRUE(Stored() == SaveNumber(2));
      Save(3);
      Store::Restart();
      EXPECT_TRUE(Stored() == SaveNumber(3) && Store::TakeTrouble() == Trouble::none);
      EXPECT_FALSE(std::filesystem::exists(folder / "store.db-wal"));
    });
  }
}

TEST_F(StoreSafety, AFullDiskAtTheStartHidesNoSave) {
  LeaveLog();
  // Without this, the first write past the limit would kill the process instead of failing.
  std::signal(SIGXFSZ, SIG_IGN);
  // Only the soft limit drops to 0. The hard one stays unlimited, so that it can be raised again
  // below.
  rlimit limit{0, RLIM_INFINITY};
  ASSERT_EQ(0, setrlimit(RLIMIT_FSIZE, &limit));
  // Results are kept and checked after the limit is lifted, because it holds for every file of
  // this process, even a test report sent to one.
  const bool isRead = Stored() == SaveNumber(2);
  Store::Protected().SetText("save", SaveNumber(3));
  const bool isSaved = Store::Flush();
  limit.rlim_cur = RLIM_INFINITY;
  ASSERT_EQ(0, setrlimit(RLIMIT_FSIZE, &limit));
  EXPECT_TRUE(isRead && !isSaved);
  EXPECT_EQ(Store::TakeTrouble(), Trouble::notSaved);
  // No text is set again: what the failed Flush could not write has to be still waiting.
  EXPECT_TRUE(Store::Flush());
  Store::Restart();
  EXPECT_TRUE(Stored() == SaveNumber(3));
}

TEST_F(StoreSafety, AReadOnlyFolderIsReadAndWrittenOnceItCanBe) {
  using std::filesystem::perms;
  for (const bool hasLog : {true, false}) {
    hasLog ? LeaveLog() : SaveAndGetKilled();
    InOwnProcess([&] {
      constexpr uid_t kNobody = 65534;  // nothing is read-only for root
      // The files change hands first, as the process may not do that once it has given up root. It
      // can't become root again either, hence a process of its own.
      if (geteuid() == 0) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder.parent_path().parent_path()))
          ASSERT_EQ(0, chown(entry.path().c_str(), kNobody, kNobody));
        ASSERT_EQ(0, setuid(kNobody));
      }
      // SQLite needs this file to read a log and would have to create it, which the folder forbids
      // from the next line on.
      std::filesystem::remove(folder / "store.db-shm");
      std::filesystem::permissions(folder, perms::owner_read | perms::owner_exec);
      EXPECT_TRUE(Stored() == SaveNumber(2)) << hasLog;
      Store::Protected().SetText("save", SaveNumber(4));
      EXPECT_FALSE(Store::Flush());
      std::filesystem::permissions(folder, perms::owner_all);
      EXPECT_TRUE(Store::Flush());
      Store::Restart();
      EXPECT_TRUE(Stored() == SaveNumber(4));
      EXPECT_FALSE(std::filesystem::exists(folder / "store.db.damaged1"));
    });
  }
}

TEST_F(StoreSafety, WhatWasNeverReadIsNotWrittenOver) {
  Save(1);
  // Open files outlive a lowered limit, so the store must start over to be forced to open its file
  // while none can be opened.
  Store::Restart();
  rlimit files{};
  getrlimit(RLIMIT_NOFILE, &files);
  const rlimit none{0, files.rlim_max};
  setrlimit(RLIMIT_NOFILE, &none);
  const Trouble trouble = Store::TakeTrouble();
  setrlimit(RLIMIT_NOFILE, &files);
  EXPECT_EQ(trouble, Trouble::outOfReach);
  Store::Protected().SetText("save", "a new game");
  // Files can be opened again by now, yet the save is refused, because the store never learned
  // what it would replace.
  EXPECT_FALSE(Store::Flush());
  Store::Restart();
  EXPECT_TRUE(Stored() == SaveNumber(1));
}

TEST_F(StoreSafety, AStoreFromBeforeTheChecksumsIsTakenOver) {
  Save(1);
  Store::Restart();
  sqlite3* old = nullptr;
  sqlite3_open(file.c_str(), &old);
  const char* const sql =  // the table as they wrote it
      "ALTER TABLE store RENAME TO newer;"
      "CREATE TABLE IF NOT EXISTS store (space INTEGER, key, kind INTEGER, value, PRIMARY KEY (space, key))"
      "WITHOUT ROWID; INSERT INTO store SELECT * FROM newer WHERE space < 2; DROP TABLE newer; PRAGMA user_version = 0";
  ASSERT_EQ(SQLITE_OK, sqlite3_exec(old, sql, {}, {}, {}));
  sqlite3_close(old);
  // The first pass reads the old table and saves 2 into it, the second reads what the store made
  // of it.
  for (const int number : {1, 2}) {
    EXPECT_TRUE(Stored() == SaveNumber(number) && Store::TakeTrouble() == Trouble::none);
    Save(2);
    Store::Restart();
  }
}

// A stranger's file may hold anything that SQLite can work out, for as long as it likes.
TEST_F(StoreSafety, OnlyItsOwnTableIsRead) {
  const std::string row = "0 AS space, 'volume' AS key, 1 AS kind, 0.5 AS value", columns = "space INTEGER, key, ";
  int asides = 0;
  for (const std::string& sql :
       {"CREATE VIEW store AS SELECT " + row, "CREATE TABLE store AS SELECT " + row,
        "CREATE TABLE store (" + columns + "kind AS (1), value AS (0.5)); INSERT INTO store VALUES (0, 'volume')",
        "CREATE TABLE store (" + columns + "kind INTEGER, value, PRIMARY KEY (space, key))WITHOUT ROWID;" +
            "CREATE INDEX more ON store (abs(kind)); INSERT INTO store VALUES (0, 'volume', 1, 0.5)"}) {
    std::filesystem::create_directories(folder);
    std::filesystem::remove(file);
    // With a copy at hand the answer would be restored instead of lost.
    std::filesystem::remove(folder / "store.db.sound");
    sqlite3* strange = nullptr;
    sqlite3_open(file.c_str(), &strange);
    ASSERT_EQ(SQLITE_OK, sqlite3_exec(strange, sql.c_str(), {}, {}, {})) << sqlite3_errmsg(strange);
    sqlite3_close(strange);
    EXPECT_EQ(Store::TakeTrouble(), Trouble::lost) << sql;
    EXPECT_FALSE(Store::Plain().Has("volume"));
    // The folder is not emptied between the files, so the numbers go on: the third file is set
    // aside as store.db.damaged3.
    EXPECT_TRUE(std::filesystem::exists(fmt::format("{}.damaged{}", file.string(), ++asides)));
    Store::Restart();
  }
}

// Its list of tables is a tree of 19 pages, in which each names the next one 81 times.
TEST_F(StoreSafety, AnEndlessListOfTablesIsGivenUp) {
  constexpr size_t kSize = 512, kHead = 100, kCell = 500;
  std::string bytes;
  const auto put = [&bytes](size_t at, std::string_view what) { bytes.replace(at, what.size(), what); };
  // Page 1 names page 2, and so on up to page 19, which ends the tree. With 81 ways onward from
  // each of 18 pages, a full walk would reach the last one 81^18 times, about 2 * 10^34.
  for (char next = 2; next <= 20; ++next) {
    const size_t page = bytes.size(), list = page == 0 ? kHead : page;
    const bool isLast = next == 20;
    bytes.append(kSize, '\0');
    // The suffix s keeps the zeros inside, where a plain literal would end at the first one.
    put(list, isLast ? "\x0D\0\0\0\1\1"s : "\5\0\0\0\x50\1\x80\0\0\0\0"s + next);
    // 0x01F4 is 500, so all 80 entries point to the one cell at kCell and the two must change
    // together. The 81st mention of the next page is at the end of the head.
    for (size_t i = 0; i < (isLast ? 1 : 80); ++i) put(list + (isLast ? 8 : 12) + 2 * i, "\x01\xF4");
    put(page + kCell, isLast ? "\6\1\6"s : "\0\0\0"s + next + '\1');
  }
  put(0, "SQLite format 3\0\2\0\1\1\0\x40\x20\x20"s);
  put(47, "\4");
  put(59, "\1");
  std::filesystem::create_directories(folder);
  ASSERT_TRUE(Files::WriteTo(file, bytes));
  EXPECT_EQ(Store::TakeTrouble(), Trouble::lost);
}

TEST_F(StoreSafety, ASecondGameWritesNothing) {
  // The first pipe tells that the child has the lock and has saved, the second lets it go. Until
  // then the child waits in read and keeps the lock.
  int locked[2], done[2];
  ASSERT_TRUE(pipe(locked) == 0 && pipe(done) == 0);
  char signal = 0;
  const pid_t first = fork();
  if (first == 0) {
    signal = Store::Lock();
    Save(1);
    // _exit leaves out the cleanup at exit that belongs to the parent's test run.
    _exit(write(locked[1], &signal, 1) != 1 || read(done[0], &signal, 1) != 1);
  }
  EXPECT_TRUE(read(locked[0], &signal, 1) == 1 && signal);
  EXPECT_FALSE(Store::Lock());
  Store::Protected().SetText("save", "second");
  EXPECT_FALSE(Store::Flush());
  EXPECT_EQ(1, write(done[1], &signal, 1));
  // The lock is free only once the child has ended, so this wait must come before the next Lock.
  waitpid(first, nullptr, 0);
  EXPECT_TRUE(Store::Lock());
  // This drops the text "second", which is still in memory, so that the check reads what the first
  // game wrote.
  Store::Restart();
  EXPECT_TRUE(Stored() == SaveNumber(1));
}

}  // namespace
}  // namespace engine
