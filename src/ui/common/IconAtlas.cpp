/*
 * The first request for an enum type loads the icons of all its values into a static map; later
 * ones only search there. A value without a mesh is left out of the map and gives null.
 */
#include "ui/common/IconAtlas.h"

#include "graphics/Atlas.h"

namespace game {
namespace {

using MeshOfValue = std::unordered_map<int, MeshPtr>;

// The folder of an enum inside of a class is that class's: "ShipsManager/Group".
MeshOfValue LoadIcons(const engine::EnumNames& type) {
  MeshOfValue icons;
  const engine::Atlas* const atlas = engine::Atlas::Find("icons");
  // The caller keeps this empty map too, so the atlas has to be there before a type is first asked
  // for.
  if (!atlas) return icons;
  std::string folder = type.TypeName();
  if (const size_t inner = folder.rfind('.'); inner != std::string::npos) folder[inner] = '/';
  // A mesh found in the second place replaces one that the same value had in the first.
  for (const char* const space : {"", "LevelEditor."}) {
    for (const int value : type.Values()) {
      MeshPtr mesh = atlas->GetMesh(fmt::format("IconAtlas/{}{}/{}", space, folder, type.Name(value)));
      if (mesh) icons[value] = std::move(mesh);
    }
  }
  return icons;
}

}  // namespace

MeshPtr IconAtlas::GetMesh(AnyEnum enm) {
  if (enm.IsNone()) return nullptr;
  static std::unordered_map<const engine::EnumNames*, MeshOfValue> meshAtlases;
  auto known = meshAtlases.find(enm.Type());
  if (known == meshAtlases.end()) known = meshAtlases.emplace(enm.Type(), LoadIcons(*enm.Type())).first;
  const auto icon = known->second.find(enm.Number());
  return icon == known->second.end() ? nullptr : icon->second;
}

}  // namespace game
