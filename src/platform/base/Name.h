// A text that is compared often, turned into a number once: names of messages, shader values and tags.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

class Name {
 public:
  constexpr Name() = default;
  explicit Name(std::string_view text);
  Name(const char* text) : Name(std::string_view(text)) {}
  Name(const std::string& text) : Name(std::string_view(text)) {}

  const std::string& Text() const;
  uint32_t Id() const { return id_; }
  bool IsEmpty() const { return id_ == 0; }
  bool operator==(const Name& other) const = default;

 private:
  uint32_t id_ = 0;  // 0 is the empty text
};

}  // namespace engine

template <>
struct std::hash<engine::Name> {
  size_t operator()(engine::Name name) const { return name.Id(); }
};
