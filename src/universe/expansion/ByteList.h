// A set of numbers from 0 to 255, stored as a text of "0" and "1".
#pragma once

#include <bitset>
#include <cstdint>
#include <string>
#include <string_view>

namespace game {

class ByteList {
 public:
  static constexpr int TOTAL = 256;

  void Add(uint8_t b) { members_.set(b); }
  void Remove(uint8_t b) { members_.reset(b); }
  bool Contains(uint8_t b) const { return members_.test(b); }
  void Clear() { members_.reset(); }

  // Walks the members in ascending order.
  struct Walk {
    // An int, not a uint8_t, so that it can reach 256, the end of the walk.
    const ByteList* list;
    int at;
    uint8_t operator*() const { return uint8_t(at); }
    bool operator==(const Walk&) const = default;
    Walk& operator++() {
      do ++at;
      while (at < TOTAL && !list->Contains(uint8_t(at)));
      return *this;
    }
  };
  // Starts at -1 and steps once, so member 0 is not missed and an empty list lands on end() at
  // once.
  Walk begin() const { return ++Walk{this, -1}; }
  Walk end() const { return {this, TOTAL}; }

  // The length may be at most TOTAL, because test() throws beyond it.
  std::string ToString(int length = TOTAL) const {  // member 0 first
    std::string text(size_t(length), '0');
    for (int i = 0; i < length; ++i) text[size_t(i)] = members_.test(size_t(i)) ? '1' : '0';
    return text;
  }
  // Any character but "0" makes a member. A short text leaves the remaining numbers out, and what
  // follows the 256th character is ignored.
  void FromString(std::string_view str) {
    Clear();
    for (size_t i = 0; i < str.size() && i < TOTAL; ++i) members_.set(i, str[i] != '0');
  }

 private:
  std::bitset<TOTAL> members_;
};

}  // namespace game
