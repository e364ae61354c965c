/*
 * Reads lists of pictures that share a texture and turns each picture into a place in that texture
 * and a ready square mesh. Find keeps one atlas for each path; its constructor loads the plain
 * list and then the coloured one, if there is one. After that the pictures stay as they are, and
 * the look-ups search them by lower-case path. The textures are fetched only when first asked for.
 */
#include "graphics/Atlas.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "base/Text.h"
#include "data/Resources.h"

namespace engine {
namespace {

constexpr const char* kColoured = "_coloured";

std::shared_ptr<Mesh> MakeSquare(std::string name, Vec4 place) {
  auto mesh = std::make_shared<Mesh>();
  mesh->name = std::move(name);
  for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
    mesh->positions.emplace_back(corner - 0.5f, 0);
    mesh->uv.push_back(corner * Vec2(place) + Vec2(place.z, place.w));
    mesh->normals.emplace_back(0, 0, -1);
  }
  mesh->submeshes = {{0, 1, 2, 0, 2, 3}};
  mesh->Changed();
  return mesh;
}

}  // namespace

const Atlas* Atlas::Find(std::string_view path) {
  static std::map<std::string, std::unique_ptr<const Atlas>> known;
  const auto [entry, isNew] = known.try_emplace(ToLower(path));
  // A missing list leaves a null entry behind, so later calls return null without looking for it
  // again.
  if (isNew) {
    if (const auto text = Resources::Text(path)) entry->second.reset(new Atlas(path, *text));
  }
  return entry->second.get();
}

Atlas::Atlas(std::string_view path, const std::string& text) : path_(path) {
  Add(text, 0);
  if (const auto coloured = Resources::Text(path_ + kColoured)) Add(*coloured, 1);
}

void Atlas::Add(const std::string& text, float firstU) {
  try {
    const auto list = nlohmann::json::parse(text);
    const Vec2 size(list.at("size").at(0).get<float>(), list.at("size").at(1).get<float>());
    for (const auto& [picture, corner] : list.at("pictures").items()) {
      const auto [left, top, side] = corner.get<std::array<float, 3>>();
      // Lists count from the top, v from the bottom: in a texture of 256 by 128, left 64, top 32
      // and side 32 give scale (0.125, 0.25) and offset (0.25, 0.5), or 1.25 in u from the
      // coloured list.
      const Vec4 place(side / size.x, side / size.y, firstU + left / size.x, 1 - (top + side) / size.y);
      const std::string name = picture.substr(picture.rfind('/') + 1);
      pictures_[ToLower(picture)] = {picture, place, MakeSquare(name, place)};
    }
  } catch (const std::exception& error) {
    // Pictures read before the error stay in the atlas.
    Log::Error(fmt::format("{}.json is no list of pictures: {}", path_, error.what()));
  }
}

const TexturePtr& Atlas::GetTexture() const {
  if (!texture_) texture_ = Texture::Find(path_);
  return texture_;
}

const TexturePtr& Atlas::GetColouredTexture() const {
  if (!coloured_) coloured_ = Texture::Find(path_ + kColoured);
  return coloured_;
}

std::shared_ptr<Mesh> Atlas::GetMesh(std::string_view picture) const {
  const auto found = pictures_.find(ToLower(picture));
  return found == pictures_.end() ? nullptr : found->second.mesh;
}

Vec4 Atlas::Place(std::string_view picture) const {
  const auto found = pictures_.find(ToLower(picture));
  return found == pictures_.end() ? Vec4(0) : found->second.place;
}

std::vector<std::string> Atlas::List(std::string_view folder) const {
  std::vector<std::string> paths;
  const std::string start = ToLower(folder) + "/";
  // Keys are sorted, so a folder's pictures, subfolders included, lie side by side; the slash
  // keeps "icons2" out of "icons".
  for (auto it = pictures_.lower_bound(start); it != pictures_.end() && it->first.starts_with(start); ++it) {
    paths.push_back(it->second.path);
  }
  return paths;
}

}  // namespace engine
