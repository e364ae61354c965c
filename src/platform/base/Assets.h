// The game's own files below assets/, found by a path without ending whose letter case does not matter.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The file that this path means, or an empty text. Endings are tried in order; a path with ".." means none.
std::string FindAsset(std::string_view path, std::initializer_list<std::string_view> endings);

// Paths without ending of all files of a folder and the folders below it, in the order of their names.
std::vector<std::string> ListAssets(std::string_view folder, std::initializer_list<std::string_view> endings);

// The whole file as it is; empty when it cannot be read.
std::string ReadFile(const std::string& file);

// Where assets/ lies: beside the program, or in the project's folder.
void SetAssetFolder(std::string folder);
const std::string& AssetFolder();

}  // namespace engine
