#include "data/StoreTable.h"

#include <sqlite3.h>

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Xorshift.h"
#include "data/Files.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

enum Kind { kInt, kFloat, kText };        // as stored: never change the numbers
constexpr int kProtected = 1, kSeal = 2;  // spaces
constexpr int kSealedVersion = 1;
constexpr int kMostSteps = 10'000;  // to read the list of tables; for the one table it takes some thirty
// As SQLite keeps it in the file, by which a store is known: never change it.
constexpr const char* kTable =
    "CREATE TABLE store (space INTEGER, key, kind INTEGER, value, PRIMARY KEY (space, key))WITHOUT ROWID";

using Connection = std::unique_ptr<sqlite3, decltype(&sqlite3_close)>;
using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

Statement Prepare(sqlite3* file, const char* sql) {
  sqlite3_stmt* statement = nullptr;
  sqlite3_prepare_v2(file, sql, -1, &statement, nullptr);
  return {statement, &sqlite3_finalize};
}

// Turns the text of a protected key or value into its stored form, and back.
std::string Scrambled(std::string text) {
  Xorshift mask(0x5AFE);
  for (char& c : text) c = static_cast<char>(c ^ mask.Int(0, 256));
  return text;
}

std::string Column(sqlite3_stmt* row, int column, int space) {
  const auto* bytes = static_cast<const char*>(sqlite3_column_blob(row, column));
  std::string text(bytes ? bytes : "", static_cast<size_t>(sqlite3_column_bytes(row, column)));
  return space == kProtected ? Scrambled(std::move(text)) : text;
}

void Bind(sqlite3_stmt* statement, int at, std::string text, int space) {
  if (space == kProtected) {
    text = Scrambled(std::move(text));
    sqlite3_bind_blob64(statement, at, text.data(), text.size(), SQLITE_TRANSIENT);
  } else {
    sqlite3_bind_text64(statement, at, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
  }
}

int RunOnce(sqlite3_stmt* statement) {
  sqlite3_step(statement);
  return sqlite3_reset(statement);
}

int Execute(sqlite3* file, const std::string& sql) {
  return sqlite3_exec(file, sql.c_str(), nullptr, nullptr, nullptr);
}

// The first value that a question gives.
int Ask(sqlite3* file, const char* sql, std::string& answer) {
  const Statement question = Prepare(file, sql);
  if (!question) return sqlite3_errcode(file);
  if (sqlite3_step(question.get()) == SQLITE_ROW) answer = Column(question.get(), 0, 0);
  return sqlite3_reset(question.get());
}

std::string Written(const std::variant<int, float, std::string>& value) {
  if (const auto* text = std::get_if<std::string>(&value)) return *text;
  const auto* number = std::get_if<int>(&value);
  return number ? ToText(*number) : ToText(std::get<float>(value));
}

bool IsDamage(int result) {
  return result == SQLITE_CORRUPT || result == SQLITE_NOTADB || result == SQLITE_ERROR || result == SQLITE_TOOBIG ||
         result == SQLITE_INTERRUPT;
}

int GiveUp(void*) {
  return 1;
}

// Without locks and shared memory, which need files of their own. A write-ahead log is read when there is one.
int OpenForReading(const fs::path& path, Connection& connection) {
  std::error_code error;
  const bool hasLog = fs::exists(path.string() + "-wal", error);
  std::string address = "file:";
  for (const char c : path.string()) address += c == '/' ? "/" : fmt::format("%{:02X}", uint8_t(c));
  address += hasLog ? "?vfs=unix-none" : "?immutable=1";
  sqlite3* file = nullptr;
  const int result = sqlite3_open_v2(address.c_str(), &file, SQLITE_OPEN_READONLY | SQLITE_OPEN_URI, nullptr);
  connection.reset(file);
  if (result != SQLITE_OK) return result;
  sqlite3_db_config(file, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
  // A small file can hold an endless list of tables, each of whose pages names the next one many times.
  sqlite3_progress_handler(file, kMostSteps, &GiveUp, nullptr);
  return Execute(file, "PRAGMA locking_mode = EXCLUSIVE");
}

}  // namespace

StoreTable::Found StoreTable::Read(const fs::path& path, Spaces& spaces) {
  std::error_code error;
  if (!fs::exists(path, error)) return error ? Found::outOfReach : Found::missing;
  if (fs::file_size(path, error) == 0) return Found::damaged;  // new stores come into being whole

  Connection file(nullptr, &sqlite3_close);
  Spaces read;
  std::string tables, structure, version, seal;
  int result = OpenForReading(path, file);
  // Players pass saves on. A view or a computed column would run a stranger's statements, and without an end; so this
  // comes before all that looks at the rows.
  if (result == SQLITE_OK)
    result = Ask(file.get(), "SELECT CASE count(*) WHEN 1 THEN sql END FROM sqlite_master", tables);
  if (result == SQLITE_OK && tables != kTable) return Found::damaged;
  if (result == SQLITE_OK)
    sqlite3_progress_handler(file.get(), 0, nullptr, nullptr);  // a store may have any number of values
  if (result == SQLITE_OK) result = Ask(file.get(), "PRAGMA integrity_check(1)", structure);
  if (result == SQLITE_OK && structure != "ok") return Found::damaged;  // a thousand long values may be the same pages
  if (result == SQLITE_OK) result = Ask(file.get(), "PRAGMA user_version", version);
  if (result == SQLITE_OK) result = ReadRows(file.get(), read, seal);
  if (result != SQLITE_OK) {
    Log::Error(fmt::format("Store: {}: {}", path.string(), sqlite3_errstr(result)));
    return IsDamage(result) ? Found::damaged : Found::outOfReach;
  }
  const bool isUnsealed = seal.empty() && version == "0";
  if (!isUnsealed && seal != SealOf(read)) return Found::damaged;
  spaces = std::move(read);
  return isUnsealed ? Found::unsealed : Found::sound;
}

int StoreTable::ReadRows(sqlite3* file, Spaces& spaces, std::string& seal) {
  const Statement rows = Prepare(file, "SELECT space, key, kind, value FROM store");
  if (!rows) return sqlite3_errcode(file);
  int result;
  while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) {
    const int space = sqlite3_column_int(rows.get(), 0), kind = sqlite3_column_int(rows.get(), 2);
    std::string text = Column(rows.get(), 3, space);
    if (space == kSeal) {
      seal = std::move(text);
      continue;
    }
    if (space != 0 && space != kProtected) return SQLITE_CORRUPT;
    Store::Value& value = spaces[size_t(space)].values_[Column(rows.get(), 1, space)];
    if (kind == kInt) {
      value = IntOr(text, 0);
    } else if (kind == kFloat) {
      value = FloatOr(text, 0);
    } else {
      value = std::move(text);
    }
  }
  return result == SQLITE_DONE ? SQLITE_OK : result;
}

// FNV-1a over all keys and values. A float counts as it will be read back.
std::string StoreTable::SealOf(const Spaces& spaces) {
  uint64_t sum = 0xCBF29CE484222325;
  const auto mix = [&sum](uint64_t number) { sum = (sum ^ number) * 0x100000001B3; };
  const auto add = [&mix](std::string_view text) {
    mix(text.size());
    for (const char c : text) mix(uint8_t(c));
  };
  for (const Store& space : spaces) {
    mix(space.values_.size());
    for (const auto& [key, value] : space.values_) {
      add(key);
      mix(value.index());
      add(value.index() == kFloat ? ToText(FloatOr(Written(value), 0)) : Written(value));
    }
  }
  return fmt::format("{:016x}", sum);
}

bool StoreTable::WriteWhole(const fs::path& path, const Spaces& spaces) {
  sqlite3* opened = nullptr;
  int result = sqlite3_open(":memory:", &opened);
  const Connection memory(opened, &sqlite3_close);
  if (result == SQLITE_OK) result = Execute(opened, kTable);
  if (result != SQLITE_OK || WriteRows(opened, spaces) != SQLITE_OK) return false;
  sqlite3_int64 size = 0;
  const std::unique_ptr<unsigned char, decltype(&sqlite3_free)> bytes(sqlite3_serialize(opened, "main", &size, 0),
                                                                      &sqlite3_free);
  return bytes && Files::WriteTo(path, {reinterpret_cast<const char*>(bytes.get()), size_t(size)});
}

int StoreTable::WriteRows(sqlite3* file, const Spaces& spaces) {
  const Statement put = Prepare(file, "INSERT INTO store (space, key, kind, value) VALUES (?1, ?2, ?3, ?4)");
  if (!put) return sqlite3_errcode(file);
  // One transaction for all rows halves the time.
  int result = Execute(file, fmt::format("PRAGMA user_version = {}; BEGIN", kSealedVersion));
  const auto write = [&](int space, const std::string& key, const Store::Value& value) {
    sqlite3_bind_int(put.get(), 1, space);
    Bind(put.get(), 2, key, space);
    sqlite3_bind_int(put.get(), 3, static_cast<int>(value.index()));
    Bind(put.get(), 4, Written(value), space);
    if (result == SQLITE_OK) result = RunOnce(put.get());
  };
  for (const int space : {0, kProtected})
    for (const auto& [key, value] : spaces[size_t(space)].values_) write(space, key, value);
  write(kSeal, "", SealOf(spaces));
  return result == SQLITE_OK ? Execute(file, "COMMIT") : result;
}

}  // namespace engine
