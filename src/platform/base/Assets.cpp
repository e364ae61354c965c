/*
 * Finds files through an index that maps lower-case relative paths to real files. The first query
 * builds it by walking both folders, and it stays as it is until SetAssetFolder empties it, so
 * files that appear later are not found before that.
 */
#include "base/Assets.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>

#include "base/ProjectFolder.h"

namespace engine {
namespace {

const std::string kBuiltFolder = ProjectFolder() + "/build/assets";  // what the build made: pictures, fonts
std::string folder = ProjectFolder() + "/assets";
std::map<std::string, std::string, std::less<>> files;  // lower-case path with ending -> file
bool indexed = false;

std::string Lower(std::string_view text) {
  std::string lower(text);
  for (char& c : lower) {
    if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
  }
  return lower;
}

const auto& Index() {
  if (indexed) return files;
  indexed = true;
  // The order counts: emplace keeps the first entry, so a file in the asset folder hides one of
  // the same path in the built folder.
  for (const std::string& root : {folder, kBuiltFolder}) {
    std::error_code error;
    for (std::filesystem::recursive_directory_iterator it(root, error), end; !error && it != end; it.increment(error)) {
      if (!it->is_regular_file(error)) continue;
      files.emplace(Lower(it->path().lexically_relative(root).generic_string()), it->path().string());
    }
  }
  return files;
}

}  // namespace

std::string FindAsset(std::string_view path, std::initializer_list<std::string_view> endings) {
  if (path.find("..") != std::string_view::npos) return {};
  const std::string lower = Lower(path);
  for (const std::string_view ending : endings) {
    // Only the path is lowered, so endings must come in lower case and with their dot.
    const auto found = Index().find(lower + std::string(ending));
    if (found != Index().end()) return found->second;
  }
  return {};
}

std::vector<std::string> ListAssets(std::string_view folder, std::initializer_list<std::string_view> endings) {
  std::vector<std::string> paths;
  // The slash keeps "sound" from matching "sounds/a.ogg". Keys with this start lie side by side in
  // the sorted map.
  const std::string start = Lower(folder) + "/";
  for (auto it = Index().lower_bound(start); it != Index().end() && it->first.starts_with(start); ++it) {
    for (const std::string_view ending : endings) {
      if (!it->first.ends_with(ending)) continue;
      paths.push_back(it->first.substr(0, it->first.size() - ending.size()));
      break;
    }
  }
  // Cutting the endings can change the order: "a-b.png" comes before "a.png", but "a" before
  // "a-b".
  std::ranges::sort(paths);
  return paths;
}

std::string ReadFile(const std::string& file) {
  std::ifstream stream(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(stream), {}};
}

void SetAssetFolder(std::string newFolder) {
  folder = std::move(newFolder);
  files.clear();
  indexed = false;
}

const std::string& AssetFolder() {
  return folder;
}

}  // namespace engine
