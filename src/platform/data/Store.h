// Settings and saves by key, in two name spaces. A value that was set can be read at once; Flush makes all of them safe
// on the disk, together or not at all. The protected space is written so that nobody changes a save by accident; it
// keeps no secret (Secrets does that).
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

class Store {
 public:
  static Store& Plain();
  static Store& Protected();

  // False when something could not be written: the disk then has what the last flush left, and the next one tries
  // again.
  static bool Flush();
  // While one of these lives, flushes wait for its end: changes that only make sense together become safe together.
  class Together {
   public:
    Together() { ++waiting_; }
    ~Together() {
      if (--waiting_ == 0) Flush();
    }
    Together(const Together&) = delete;
  };
  // Renews the copy that stands in for a damaged file. That also happens at the start and now and then.
  static void KeepCopy();
  // Reads both anew from the disk, as a new process does: what was not flushed is gone.
  static void Restart();
  // Claims the data folder until the process ends. False when another process has it: this one then only reads.
  static bool Lock();

  // What the player should hear of, each time it happens.
  enum class Trouble {
    none,
    notSaved,   // a flush failed
    restored,   // the file was damaged, and an earlier copy has taken its place
    lost,       // the file was damaged, and there is no such copy
    outOfReach  // the file could not be read, so nothing is written in this run
  };
  static Trouble TakeTrouble();

  bool Has(std::string_view key) const { return values_.contains(key); }
  std::vector<std::string> KeysAfter(std::string_view prefix) const;  // the rest of each key that begins so
  // `otherwise` when the key is missing or holds a value of another kind.
  int GetInt(std::string_view key, int otherwise = 0) const { return Get(key, otherwise); }
  float GetFloat(std::string_view key, float otherwise = 0) const { return Get(key, otherwise); }
  std::string GetText(std::string_view key, std::string otherwise = {}) const { return Get(key, std::move(otherwise)); }

  void SetInt(std::string_view key, int value) { Set(key, value); }
  void SetFloat(std::string_view key, float value) { Set(key, value); }
  void SetText(std::string_view key, std::string value) { Set(key, std::move(value)); }
  void Delete(std::string_view key);
  void DeleteAll();

 private:
  friend class StoreFile;
  friend class StoreTable;
  using Value = std::variant<int, float, std::string>;

  template <class T>
  T Get(std::string_view key, T otherwise) const {
    const auto found = values_.find(key);
    const T* value = found == values_.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : std::move(otherwise);
  }
  void Set(std::string_view key, Value value);

  static inline int waiting_ = 0;
  std::map<std::string, Value, std::less<>> values_;
  bool hasChanges_ = false;  // since the last flush
};

}  // namespace engine
