/*
 * Finds built-in files through an index of lower-case paths and loads texts from them. The first
 * search walks the asset folders and fills the index; files that appear later stay unseen until
 * SetFolder replaces it. File tries one key for each ending, List reads a stretch of the sorted
 * map, and Text finds its file through File and keeps only weak references to what it loaded.
 */
#include "data/Resources.h"

#include <utility>

#include "base/ProjectFolder.h"
#include "base/Text.h"
#include "data/Files.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

const Resources::Endings kTextEndings = {"txt", "json", "csv", "tsv", "ini", "glsl"};

struct Index {
  std::string folder = ProjectFolder() + "/assets";
  std::map<std::string, fs::path, std::less<>> files;  // by lower-case path with ending
  bool isComplete = false;
};

Index& The() {
  static Index index;
  return index;
}

const auto& AllFiles() {
  Index& index = The();
  // Marked complete before the walk, so even a missing folder is tried just once.
  if (std::exchange(index.isComplete, true)) return index.files;
  const std::string built = ProjectFolder() + "/build/assets";  // what the build made: pictures, fonts
  for (const std::string& root : {index.folder, built}) {
    std::error_code error;
    for (fs::recursive_directory_iterator it(root, error), end; !error && it != end; it.increment(error)) {
      if (!it->is_regular_file(error)) continue;
      // emplace keeps the first entry, so a file in assets/ wins over one of the same path in
      // build/assets. The key for "Localization/locEN.txt" is "localization/locen.txt".
      index.files.emplace(ToLower(it->path().lexically_relative(root).generic_string()), it->path());
    }
  }
  return index.files;
}

std::string Cleaned(std::string text) {
  constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
  if (text.starts_with(kByteOrderMark)) text.erase(0, kByteOrderMark.size());
  // The pairs go first; otherwise "a\r\nb" would end up with two line ends.
  return text.find('\r') == std::string::npos ? text : ReplaceAll(ReplaceAll(text, "\r\n", "\n"), "\r", "\n");
}

}  // namespace

std::shared_ptr<const std::string> Resources::Text(std::string_view path) {
  static std::unordered_map<std::string, std::weak_ptr<const std::string>> texts;  // by file
  const fs::path file = File(path, kTextEndings);
  if (file.empty()) return nullptr;
  auto& known = texts[file.string()];
  if (auto text = known.lock()) return text;
  std::optional<std::string> bytes = Files::ReadFrom(file);
  // Nothing is remembered about a failed read, so the next call tries again.
  if (!bytes) return nullptr;
  const auto text = std::make_shared<const std::string>(Cleaned(std::move(*bytes)));
  known = text;
  return text;
}

fs::path Resources::File(std::string_view path, Endings endings) {
  // Refuses two dots anywhere, also within a name such as "a..b".
  if (path.find("..") != std::string_view::npos) return {};
  std::string name = ToLower(path) + '.';
  // The length includes the dot, so each ending overwrites the one before: "ads/ad1.png", then
  // "ads/ad1.jpg".
  const size_t length = name.size();
  for (const std::string_view ending : endings) {
    name.replace(length, std::string::npos, ending);
    if (const auto found = AllFiles().find(name); found != AllFiles().end()) return found->second;
  }
  return {};
}

std::vector<std::string> Resources::List(std::string_view folder, Endings endings) {
  while (folder.ends_with('/')) folder.remove_suffix(1);
  const std::string start = ToLower(folder) + '/';
  std::vector<std::string> names;
  // Keys with the same start stand together in the sorted map, so the first that differs ends the
  // search. The slash in `start` keeps "images2/" out of "images".
  for (auto it = AllFiles().lower_bound(start); it != AllFiles().end() && it->first.starts_with(start); ++it) {
    const auto& [path, file] = *it;
    const bool isDirectlyInIt = path.find('/', start.size()) == std::string::npos;
    const std::string_view ending = std::string_view(path).substr(path.rfind('.') + 1);
    if (isDirectlyInIt && std::ranges::find(endings, ending) != endings.end()) names.push_back(file.stem().string());
  }
  std::ranges::sort(names);
  // "ad1.png" and "ad1.jpg" both give "ad1". unique drops only neighbours, so it needs the sorting
  // above.
  names.erase(std::ranges::unique(names).begin(), names.end());
  return names;
}

const std::string& Resources::Folder() {
  return The().folder;
}

void Resources::SetFolder(std::string folder) {
  // A new Index also has no files and is not complete, so the next search walks the new folder.
  The() = {.folder = std::move(folder)};
}

}  // namespace engine
