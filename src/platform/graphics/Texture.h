// A picture as plain pixels that can be read and written at any time; the graphics card gets it when it is first drawn.
// Rows count from the bottom, like v.
#pragma once

#include "base/Math.h"

namespace engine {

class Texture {
 public:
  enum class Wrap { clamp, repeat };
  struct Options {
    Wrap wrap = Wrap::clamp;
    bool smooth = true;  // between pixels; off for hard squares
    bool mipMaps = false;
    bool premultiply = false;  // for what is blended: colours are weighted by alpha on their way to the card
    bool floats = false;       // values beyond 0..1
  };

  Texture(int width, int height) : Texture(width, height, Options()) {}
  Texture(int width, int height, Options options, Color fill = {0, 0, 0, 0});
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;
  virtual ~Texture();

  // A PNG or JPEG below assets/, shared by all who ask; none when it is missing. These are premultiplied, with mip
  // maps. Its pixels are read when they are needed, and kept only on the card unless somebody writes them.
  static std::shared_ptr<Texture> Find(std::string_view path);
  // None when the bytes are no picture.
  static std::shared_ptr<Texture> Decode(std::string_view bytes, Options options);
  static std::shared_ptr<Texture> Decode(std::string_view bytes) { return Decode(bytes, {.premultiply = true}); }
  static const std::shared_ptr<Texture>& White();
  static const std::shared_ptr<Texture>& Black();
  static const std::shared_ptr<Texture>& Clear();

  int Width() const { return width_; }
  int Height() const { return height_; }
  const Options& GetOptions() const { return options_; }
  std::string name;

  // Outside the picture the pixel at the border counts, or the picture starts anew, as its wrap mode says.
  Color GetPixel(int x, int y) const;
  Color Sample(float u, float v) const;  // bilinear
  void SetPixel(int x, int y, Color color);
  void SetPixels(std::span<const uint8_t> rgba);  // all of them, 4 bytes each, bottom row first
  void FillAlpha();                               // makes every pixel opaque
  // What was written since the last call is shown from now on.
  void Upload() { ++version_; }

  bool SavePng(const std::string& file) const;
  std::string EncodePng() const;

  // For the renderer: the texture on the card, brought up to date; 0 without one.
  virtual uint32_t CardTexture();
  enum class Shape { flat, cube, layers };
  virtual Shape GetShape() const { return Shape::flat; }

 protected:
  static constexpr uint32_t kUploadUnit = 15;  // no shader looks here, so uploads disturb no drawing

  int Offset(int x, int y) const;
  void SetCardOptions(uint32_t target) const;

  int width_, height_;
  Options options_;
  mutable std::vector<uint8_t> bytes_;  // one of these two holds the pixels; none while they are only in the file
  std::vector<float> floats_;
  uint32_t cardTexture_ = 0;

 private:
  Texture(int width, int height, Options options, std::string file);
  void ReadPixels() const;
  void PrepareWriting();
  void SendToCard();

  std::string file_;  // while the pixels are as they are there

  uint32_t version_ = 1, sentVersion_ = 0;
};

using TexturePtr = std::shared_ptr<Texture>;

}  // namespace engine
