#include "data/StoreFile.h"

#include <sqlite3.h>

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Xorshift.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

enum Kind { kInt, kFloat, kText };  // as stored: never change the numbers
constexpr int kProtected = 1;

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

bool IsDamage(int result) {
  return result == SQLITE_CORRUPT || result == SQLITE_NOTADB || result == SQLITE_ERROR || result == SQLITE_CANTOPEN ||
         result == SQLITE_PERM;
}

}  // namespace

StoreFile::StoreFile(fs::path path) : path_(std::move(path)) {
  std::error_code error;
  fs::create_directories(path_.parent_path(), error);
  int result = Open();
  if (IsDamage(result) && PutAside()) result = Open();
  if (result == SQLITE_OK) return;
  Log::Error(
      fmt::format("Store: {} cannot be used ({}): nothing will be saved", path_.string(), sqlite3_errstr(result)));
  Close();
}

StoreFile::~StoreFile() {
  Close();
}

void StoreFile::Close() {
  sqlite3_close(file_);
  file_ = nullptr;
}

int StoreFile::Open() {
  int result = sqlite3_open(path_.c_str(), &file_);
  sqlite3_busy_timeout(file_, 2000);
  // With a write-ahead log a flush waits for the disk only once.
  if (result == SQLITE_OK) result = Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;");
  if (result == SQLITE_OK)
    result =
        Run("CREATE TABLE IF NOT EXISTS store (space INTEGER, key, kind INTEGER, value, PRIMARY KEY (space, key))"
            "WITHOUT ROWID");
  return result == SQLITE_OK ? ReadAll() : result;
}

int StoreFile::ReadAll() {
  const Statement rows = Prepare(file_, "SELECT space, key, kind, value FROM store");
  if (!rows) return sqlite3_errcode(file_);
  int result;
  while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) {
    const int space = sqlite3_column_int(rows.get(), 0) == kProtected;
    const std::string key = Column(rows.get(), 1, space);
    const std::string value = Column(rows.get(), 3, space);
    auto& values = Space(space).values_;
    switch (sqlite3_column_int(rows.get(), 2)) {
      case kInt:
        values[key] = IntOr(value, 0);
        break;
      case kFloat:
        values[key] = FloatOr(value, 0);
        break;
      default:
        values[key] = value;
    }
  }
  return result == SQLITE_DONE ? SQLITE_OK : result;
}

bool StoreFile::PutAside() {
  Close();
  spaces_ = {};
  std::error_code error;
  if (!fs::exists(path_, error)) return false;
  std::string aside;
  for (int number = 1; aside.empty() || fs::exists(aside, error); ++number)
    aside = fmt::format("{}.damaged{}", path_.string(), number);
  fs::rename(path_, aside, error);
  if (error) return false;
  for (const char* part : {"-wal", "-shm"}) {
    std::error_code missing;
    fs::rename(path_.string() + part, aside + part, missing);
  }
  Log::Error(fmt::format("Store: {} cannot be read; it was kept as {}", path_.string(), aside));
  return true;
}

int StoreFile::Run(const char* sql) {
  return sqlite3_exec(file_, sql, nullptr, nullptr, nullptr);
}

bool StoreFile::Flush() {
  if (spaces_[0].changed_.empty() && spaces_[1].changed_.empty()) return true;
  int result = file_ ? Run("BEGIN IMMEDIATE") : SQLITE_CANTOPEN;
  for (int space = 0; space < 2 && result == SQLITE_OK; ++space) result = WriteChanges(space);
  if (result == SQLITE_OK) result = Run("COMMIT");
  if (result != SQLITE_OK) {
    Log::Error(fmt::format("Store: nothing was saved: {}", sqlite3_errstr(result)));
    if (file_ && !sqlite3_get_autocommit(file_)) Run("ROLLBACK");
    return false;
  }
  for (Store& space : spaces_) space.changed_.clear();
  return true;
}

int StoreFile::WriteChanges(int space) {
  const Statement put = Prepare(file_, "REPLACE INTO store (space, key, kind, value) VALUES (?1, ?2, ?3, ?4)");
  const Statement drop = Prepare(file_, "DELETE FROM store WHERE space = ?1 AND key = ?2");
  if (!put || !drop) return sqlite3_errcode(file_);
  for (const std::string& key : Space(space).changed_)
    if (const int result = WriteChange(put.get(), drop.get(), space, key); result != SQLITE_OK) return result;
  return SQLITE_OK;
}

int StoreFile::WriteChange(sqlite3_stmt* put, sqlite3_stmt* drop, int space, const std::string& key) {
  const auto& values = Space(space).values_;
  const auto found = values.find(key);
  sqlite3_stmt* statement = found == values.end() ? drop : put;
  sqlite3_bind_int(statement, 1, space);
  Bind(statement, 2, key, space);
  if (found != values.end()) {
    const Store::Value& value = found->second;
    sqlite3_bind_int(statement, 3, static_cast<int>(value.index()));
    const auto* text = std::get_if<std::string>(&value);
    const auto* number = std::get_if<int>(&value);
    Bind(statement, 4, text ? *text : number ? ToText(*number) : ToText(std::get<float>(value)), space);
  }
  return RunOnce(statement);
}

}  // namespace engine
