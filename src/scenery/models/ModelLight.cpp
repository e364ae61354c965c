/*
 * Stores the baked light in a compact binary file and puts it onto shapes. After a mark, the file
 * holds for each model the length of its name in one byte, the name, the hash in eight bytes, the
 * count of light values in four, and the values. Read and Write must keep to the same order and
 * sizes.
 */
#include "scenery/models/ModelLight.h"

#include <filesystem>
#include <fstream>
#include <iterator>

#include "base/Log.h"

namespace game {
namespace {

constexpr std::string_view kMark = "model light 1\n";

// Lowest byte first, whatever the machine: 0x1234 in four bytes becomes 34 12 00 00.
// Reader::Number is the counterpart.
void Put(std::string& bytes, uint64_t number, int size) {
  for (int i = 0; i < size; ++i) bytes.push_back(char(number >> 8 * i & 255));
}

class Reader {
 public:
  explicit Reader(std::string_view bytes) : rest_(bytes) {}

  bool AtEnd() const { return rest_.empty(); }
  bool Failed() const { return failed_; }

  // Asking for more than is left takes nothing and sets a flag that stays set, so the caller can
  // read a whole entry and check once at the end.
  std::string_view Take(uint64_t size) {
    if (size > rest_.size()) {
      failed_ = true;
      return {};
    }
    const std::string_view part = rest_.substr(0, size);
    rest_.remove_prefix(size);
    return part;
  }

  uint64_t Number(int size) {
    uint64_t number = 0;
    const std::string_view part = Take(size);
    for (size_t i = 0; i < part.size(); ++i) number |= uint64_t(uint8_t(part[i])) << 8 * i;
    return number;
  }

 private:
  std::string_view rest_;
  bool failed_ = false;
};

}  // namespace

ModelLight ModelLight::Read(const std::string& file) {
  std::ifstream stream(file, std::ios::binary);
  if (!stream) return {};
  const std::string bytes{std::istreambuf_iterator<char>(stream), {}};
  Reader reader(bytes);
  ModelLight baked;
  bool sound = reader.Take(kMark.size()) == kMark;
  while (sound && !reader.AtEnd()) {
    const std::string name(reader.Take(reader.Number(1)));
    Entry& entry = baked.entries[name];
    entry.shapeHash = reader.Number(8);
    const std::string_view light = reader.Take(reader.Number(4));
    entry.light.assign(light.begin(), light.end());
    sound = !reader.Failed();
  }
  if (sound) return baked;
  engine::Log::Warning(fmt::format("{}: the baked light of models is damaged; build the game again", file));
  // One broken entry drops all of them, also those read before it.
  return {};
}

bool ModelLight::Write(const std::string& file) const {
  std::string bytes(kMark);
  for (const auto& [name, entry] : entries) {
    // The length has one byte, so a name may have at most 255.
    Put(bytes, name.size(), 1);
    bytes += name;
    Put(bytes, entry.shapeHash, 8);
    Put(bytes, entry.light.size(), 4);
    bytes.append(entry.light.begin(), entry.light.end());
  }
  // Several builds may share the file: each writes its own and puts it in place whole.
  std::error_code error;
  const std::filesystem::path path(file);
  std::filesystem::create_directories(path.parent_path(), error);
  const std::string draft = fmt::format("{}.{:x}", file, std::hash<std::string>()(bytes) ^ uintptr_t(&bytes));
  std::ofstream stream(draft, std::ios::binary);
  stream.write(bytes.data(), std::streamsize(bytes.size()));
  stream.close();
  // Closing writes out what is still buffered, so a full disk shows in the stream before the
  // rename. The draft lies in the same folder, and renaming it replaces the old file in one step.
  if (stream) std::filesystem::rename(draft, path, error);
  if (stream && !error) return true;
  std::filesystem::remove(draft, error);
  return false;
}

void ModelLight::Apply(const std::string& model, ModelShape& shape) const {
  const auto found = entries.find(model);
  // Three bytes belong to each triangle, in the order of the shape. With another count the loop
  // below would run past the end or give light to the wrong corners.
  if (found == entries.end() || found->second.light.size() != shape.size() * 3) return;
  const uint8_t* light = found->second.light.data();
  for (ModelTriangle& triangle : shape) {
    // 0 to 255 becomes 0 to 1, so 51 gives 0.2.
    for (float& corner : triangle.light) corner = float(*light++) / 255.0f;
  }
}

}  // namespace game
