// Six square pictures round a point, for reflections: drawn by a camera or written pixel by pixel.
// Shaders see the new faces only after Publish.
#pragma once

#include "graphics/Texture.h"

namespace engine {

class CubeTexture : public Texture {
 public:
  static constexpr int kFaces = 6;  // right, left, up, down, forward, back
  static constexpr int kAllFaces = 63;

  explicit CubeTexture(int size, bool mipMaps = false);
  ~CubeTexture() override;

  int Size() const { return Width(); }
  // Rows of a face count from its top, as the directions of cube maps do.
  Color GetFacePixel(int face, int x, int y) const;
  void SetFacePixel(int face, int x, int y, Color color);
  void Publish();
  // Copies what cameras drew to the pixels.
  void ReadBack();

  // For the renderer.
  uint32_t CardTexture() override;
  Shape GetShape() const override { return Shape::cube; }
  void BindForDrawing(int face);

 private:
  size_t PixelAt(int face, int x, int y) const;
  uint32_t MakeCube() const;
  void BindFace(int face);

  std::vector<uint8_t> pixels_;
  uint32_t staging_ = 0, frame_ = 0, depth_ = 0;
  int written_ = 0, drawn_ = 0;  // faces that wait for Publish, a bit each
};

using CubeTexturePtr = std::shared_ptr<CubeTexture>;

}  // namespace engine
