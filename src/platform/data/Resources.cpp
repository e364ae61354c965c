#include "data/Resources.h"

#include "base/Assets.h"
#include "base/Text.h"
#include "data/Files.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

const Resources::Endings kTextEndings = {"txt", "json", "csv", "tsv", "ini", "glsl"};

std::string Cleaned(std::string text) {
  constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
  if (text.starts_with(kByteOrderMark)) text.erase(0, kByteOrderMark.size());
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
  if (!bytes) return nullptr;
  const auto text = std::make_shared<const std::string>(Cleaned(std::move(*bytes)));
  known = text;
  return text;
}

fs::path Resources::File(std::string_view path, Endings endings) {
  for (const std::string_view ending : endings)
    if (const std::string file = FindAsset(path, {fmt::format(".{}", ending)}); !file.empty()) return file;
  return {};
}

std::vector<std::string> Resources::List(std::string_view folder, Endings endings) {
  while (folder.ends_with('/')) folder.remove_suffix(1);
  std::vector<std::string> names;
  for (const std::string_view ending : endings) {
    const std::string dotted = fmt::format(".{}", ending);
    for (const std::string& path : ListAssets(folder, {dotted}))
      if (path.find('/', folder.size() + 1) == std::string::npos)
        names.push_back(fs::path(FindAsset(path, {dotted})).stem().string());
  }
  std::ranges::sort(names);
  names.erase(std::ranges::unique(names).begin(), names.end());
  return names;
}

}  // namespace engine
