#include "data/Resources.h"

#include <set>

#include "base/Assets.h"
#include "base/Log.h"
#include "base/Text.h"
#include "data/Files.h"
#include "data/Folders.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

const std::initializer_list<std::string_view> kTextEndings = {"txt",  "json", "csv",  "tsv", "ini",
                                                                  "glsl", "vert", "frag", "ui"};

struct Entry {
  std::string name;  // as the file is spelt
  std::string ending;
  fs::path file;
};

// All files by folder and name in lower case; those of one path stand together.
class Index {
 public:
  explicit Index(const std::vector<fs::path>& roots) {
    for (const fs::path& root : roots) Add(root);
  }

  const Entry* Find(std::string_view path, std::initializer_list<std::string_view> endings) const {
    const auto [first, last] = entries_.equal_range(Key(path));
    for (const std::string_view ending : endings)
      for (auto entry = first; entry != last; ++entry)
        if (entry->second.ending == ending) return &entry->second;
    return nullptr;
  }

  std::vector<std::string> List(std::string_view folder, std::initializer_list<std::string_view> endings) const {
    std::string start = Key(folder);
    if (!start.empty()) start += '/';
    std::set<std::string> names;
    for (auto at = entries_.lower_bound(start); at != entries_.end() && at->first.starts_with(start); ++at) {
      const Entry& entry = at->second;
      const bool isInside = at->first.find('/', start.size()) == std::string::npos;
      const bool fits = endings.size() == 0 || std::ranges::find(endings, entry.ending) != endings.end();
      if (isInside && fits) names.insert(entry.name);
    }
    return {names.begin(), names.end()};
  }

 private:
  static std::string Key(std::string_view path) {
    while (path.ends_with('/')) path.remove_suffix(1);
    return ToLower(path);
  }

  void Add(const fs::path& root) {
    std::error_code error;
    for (fs::recursive_directory_iterator file(root, error), end; !error && file != end; file.increment(error)) {
      if (!file->is_regular_file(error)) continue;
      const fs::path inside = file->path().lexically_relative(root);
      std::string ending = ToLower(inside.extension().string());
      if (!ending.empty()) ending.erase(0, 1);
      fs::path path = inside;
      entries_.emplace(Key(path.replace_extension().generic_string()),
                       Entry{inside.stem().string(), std::move(ending), file->path()});
    }
    if (error) Log::Error(fmt::format("Resources: {}: {}", root.string(), error.message()));
  }

  std::multimap<std::string, Entry, std::less<>> entries_;
};

std::unique_ptr<const Index> index;
std::unordered_map<std::string, std::weak_ptr<const std::string>> texts;  // by file

std::vector<fs::path> UsualRoots() {
  std::error_code error;
  const fs::path installed = Folders::Program() / "assets";
  if (fs::is_directory(installed, error)) return {installed};
  const fs::path assets = AssetFolder();
  std::vector<fs::path> roots{assets};
  const fs::path converted = assets.parent_path() / "build" / "assets";
  if (fs::is_directory(converted, error)) roots.push_back(converted);
  return roots;
}

const Index& Known() {
  if (!index) index = std::make_unique<Index>(UsualRoots());
  return *index;
}

std::string Cleaned(std::string text) {
  constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
  if (text.starts_with(kByteOrderMark)) text.erase(0, kByteOrderMark.size());
  return text.find('\r') == std::string::npos ? text : ReplaceAll(ReplaceAll(text, "\r\n", "\n"), "\r", "\n");
}

}  // namespace

std::shared_ptr<const std::string> Resources::Text(std::string_view path) {
  const Entry* entry = Known().Find(path, kTextEndings);
  if (!entry) return nullptr;
  auto& known = texts[entry->file.string()];
  if (auto text = known.lock()) return text;
  std::optional<std::string> bytes = Files::ReadFrom(entry->file);
  if (!bytes) return nullptr;
  const auto text = std::make_shared<const std::string>(Cleaned(std::move(*bytes)));
  known = text;
  return text;
}

fs::path Resources::File(std::string_view path, std::initializer_list<std::string_view> endings) {
  const Entry* entry = Known().Find(path, endings);
  return entry ? entry->file : fs::path();
}

std::vector<std::string> Resources::List(std::string_view folder, std::initializer_list<std::string_view> endings) {
  return Known().List(folder, endings);
}

void Resources::SetRoots(std::vector<fs::path> roots) {
  index = std::make_unique<Index>(roots);
  texts.clear();
}

}  // namespace engine
