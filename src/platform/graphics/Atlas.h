// Many small pictures in one texture: what shows them shares a material, and is drawn together. White ones take a
// byte a pixel, so those with colours have a texture of their own; in u, their places begin at 1.
#pragma once

#include "graphics/Mesh.h"
#include "graphics/Texture.h"

namespace engine {

class Atlas {
 public:
  // A texture with a list of its pictures beside it (a .json file), and "<path>_coloured" with the same; none when the
  // first is missing. Lives as long as the process.
  static const Atlas* Find(std::string_view path);

  const TexturePtr& GetTexture() const;
  const TexturePtr& GetColouredTexture() const;  // none when all are white
  // A square with sides of 1 around its middle that shows this picture; shared by all who ask. Letter case does not
  // matter.
  std::shared_ptr<Mesh> GetMesh(std::string_view picture) const;
  // Where a picture lies, as scale and offset for a material's texture; zero when there is no such picture.
  Vec4 Place(std::string_view picture) const;
  // All of a folder, in the order of their names.
  std::vector<std::string> List(std::string_view folder) const;

 private:
  struct Picture {
    std::string path;
    Vec4 place;
    std::shared_ptr<Mesh> mesh;
  };
  Atlas(std::string_view path, const std::string& text);
  void Add(const std::string& text, float firstU);

  std::string path_;
  std::map<std::string, Picture, std::less<>> pictures_;  // by path in lower case
  mutable TexturePtr texture_, coloured_;
};

}  // namespace engine
