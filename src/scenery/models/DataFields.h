// Reads data files of the game's look with checks.
#pragma once

#include <set>
#include <stdexcept>
#include <string>
#include <vector>

#include "base/Math.h"
#include "data/Json.h"

namespace game {

// The fields of one object. Every fault is a std::runtime_error, a field that nobody asked for is one, too.
class DataFields {
 public:
  using Json = engine::Json;

  explicit DataFields(const Json& object);

  bool Has(const char* key) const;
  const Json& Need(const char* key);
  void Ignore(const char* key) { seen_.insert(key); }
  void ExpectNoMore() const;

  float Number(const char* key, float otherwise);
  int Count(const char* key, int fewest, int most);  // `fewest` when it is missing
  std::string Text(const char* key, const std::string& otherwise = "");
  std::vector<std::string> Texts(const char* key);
  engine::Vec2 Pair(const char* key, engine::Vec2 otherwise);
  engine::Vec3 Triple(const char* key, engine::Vec3 otherwise);
  std::vector<std::vector<float>> Rows(const char* key, size_t fewest, size_t most, size_t fewestRows = 0);
  std::vector<engine::Vec2> Points(const char* key, size_t fewest);

  static engine::Color ReadColor(const std::string& text);  // like "#2FC8FF"
  // Short rows are filled up with zeros.
  static std::vector<float> Row(const Json& value, size_t fewest, size_t most, const char* key);

 private:
  const Json& object_;
  std::set<std::string, std::less<>> seen_;
};

// Calls `read` for each entry of an object; what it throws gets the place in front: "file:line: name: fault".
void ForEachEntry(
    const std::string& text, const std::string& file,
    const std::function<void(const std::string& name, const DataFields::Json& value, const std::string& place)>& read);

}  // namespace game
