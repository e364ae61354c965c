// A number for each of some campaigns on the community server, in the order in which they were added.
#pragma once

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace game {

class NumbersByGuid {
 public:
  using Entry = std::pair<int64_t, int>;

  bool IsEmpty() const { return entries_.empty(); }
  const std::vector<Entry>& Entries() const { return entries_; }
  std::optional<int> Get(int64_t guid) const;
  void Set(int64_t guid, int number);
  void Remove(int64_t guid) {
    std::erase_if(entries_, [guid](const Entry& entry) { return entry.first == guid; });
  }
  void Clear() { entries_.clear(); }
  bool operator==(const NumbersByGuid&) const = default;

 private:
  std::vector<Entry> entries_;
};

}  // namespace game
