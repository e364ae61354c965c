/*
 * Turns PNG and JPEG bytes into four-byte pixels and hands them to OpenGL on demand. A texture
 * from Find starts with only its size and file path; ReadPixels decodes the file once a pixel is
 * asked for or the card needs the picture. Writers go through PrepareWriting, which loads the
 * pixels and then cuts the tie to the file, so that SendToCard no longer drops them. A picture
 * that is on the card already does not change by writing alone: Upload raises the version, and the
 * next CardTexture call notices and sends everything again.
 */
#include "graphics/Texture.h"

#define STBI_NO_SIMD  // its intrinsics do not compile without optimisation
#define STBI_ONLY_PNG
#define STB_IMAGE_STATIC
#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#define STB_IMAGE_WRITE_IMPLEMENTATION
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-function"
#pragma GCC diagnostic ignored "-Wmissing-field-initializers"
#include <stb/stb_image.h>
#include <stb/stb_image_write.h>
#pragma GCC diagnostic pop

#include <fstream>

#include "base/Log.h"
#include "data/Files.h"
#include "data/Resources.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Jpeg.h"
#include "graphics/card/CardValues.h"
#include "graphics/card/Gl.h"

namespace engine {
namespace {

constexpr int kMaxSize = 8192;
constexpr int kMaxDecodedSize = 4096;  // 64 MB: some pictures come from servers

bool IsFit(int width, int height) {
  return width > 0 && height > 0 && width <= kMaxDecodedSize && height <= kMaxDecodedSize;
}

// Four bytes a pixel, bottom row first; empty when it is no picture.
std::vector<uint8_t> DecodePixels(std::string_view bytes, int& width, int& height) {
  // stb is built for PNG alone here, so JPEG has a class of its own and is tried first. A width of
  // 0 passes the bytes on to stb.
  if (const Jpeg jpeg(bytes); jpeg.Width() > 0) {
    width = jpeg.Width(), height = jpeg.Height();
    return IsFit(width, height) ? jpeg.Pixels() : std::vector<uint8_t>();
  }
  const auto* data = reinterpret_cast<const uint8_t*>(bytes.data());
  int channels = 0;
  // stb takes the length as an int, so longer input is refused before the cast could spoil it.
  if (bytes.size() > INT32_MAX || !stbi_info_from_memory(data, int(bytes.size()), &width, &height, &channels))
    return {};
  // So far only the header was read: a small file that claims a huge picture is turned down before
  // its pixels are unpacked.
  if (!IsFit(width, height)) return {};
  const std::unique_ptr<uint8_t, void (*)(void*)> rows(
      stbi_load_from_memory(data, int(bytes.size()), &width, &height, &channels, 4), stbi_image_free);
  if (!rows) return {};
  const size_t row = size_t(width) * 4;
  std::vector<uint8_t> pixels(row * size_t(height));
  // stb puts the top row first, so the rows are copied in reverse: with a height of 3, row 0 takes
  // stb's row 2.
  for (size_t y = 0; y < size_t(height); ++y) {
    std::copy_n(rows.get() + (size_t(height) - 1 - y) * row, row, pixels.data() + y * row);
  }
  return pixels;
}

// Weighted white is the same in all four parts.
bool IsWhite(std::span<const uint8_t> weighted) {
  // A white pixel of alpha 128 is weighted to 128 four times and passes; 128, 128, 127, 128 does
  // not. Clear pixels are four zeros by now and pass too, whatever colour they had.
  for (size_t i = 0; i < weighted.size(); i += 4)
    for (size_t part = 0; part < 3; ++part)
      if (weighted[i + part] != weighted[i + 3]) return false;
  return true;
}

// One byte a pixel instead of four. Shaders see the right colours only if ShowParts then points
// all four parts at red.
void SendWhite(int width, int height, std::span<const uint8_t> weighted) {
  std::vector<uint8_t> alpha(weighted.size() / 4);
  for (size_t i = 0; i < alpha.size(); ++i) alpha[i] = weighted[i * 4 + 3];
  glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, width, height, 0, GL_RED, GL_UNSIGNED_BYTE, alpha.data());
}

// Which of the card's parts shaders see as red, green, blue and alpha.
void ShowParts(const std::array<GLint, 4>& parts) {
  constexpr std::array<GLenum, 4> kSeen = {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B,
                                           GL_TEXTURE_SWIZZLE_A};
  for (size_t i = 0; i < kSeen.size(); ++i) glTexParameteri(GL_TEXTURE_2D, kSeen[i], parts[i]);
}

// stb needs just the header of a PNG. Whatever it does not know is loaded whole and tried as a
// JPEG, so finding one of those costs more.
bool ReadSize(const std::string& file, int& width, int& height) {
  int channels = 0;
  if (stbi_info(file.c_str(), &width, &height, &channels)) return true;
  const std::string bytes = Files::ReadFrom(file).value_or("");
  const Jpeg jpeg(bytes);
  width = jpeg.Width(), height = jpeg.Height();
  return width > 0;
}

// One pixel is enough: with the clamp mode it answers for every coordinate.
TexturePtr Plain(Color color) {
  return std::make_shared<Texture>(1, 1, Texture::Options(), color);
}

}  // namespace

// A size of 0 by 10000 becomes 1 by 8192. Floats get their room at once, but bytes with a fill of
// four zeros stay empty until ReadPixels runs, so an empty bytes_ here means a clear picture.
Texture::Texture(int width, int height, Options options, Color fill)
    : width_(std::clamp(width, 1, kMaxSize)), height_(std::clamp(height, 1, kMaxSize)), options_(options) {
  const size_t count = size_t(width_) * size_t(height_);
  if (options_.floats) {
    floats_.resize(count * 4);
    for (size_t i = 0; i < count; ++i) {
      floats_[i * 4] = fill.r, floats_[i * 4 + 1] = fill.g, floats_[i * 4 + 2] = fill.b, floats_[i * 4 + 3] = fill.a;
    }
  } else if (fill.r != 0 || fill.g != 0 || fill.b != 0 || fill.a != 0) {
    const std::array<uint8_t, 4> pixel = InBytes(fill);
    bytes_.resize(count * 4);
    for (size_t i = 0; i < count; ++i) std::copy(pixel.begin(), pixel.end(), bytes_.begin() + ptrdiff_t(i * 4));
  }
}

Texture::~Texture() {
  GraphicsDevice::DropTexture(cardTexture_);
}

// Takes the size as it is, without clamping: Find and Decode have passed it through IsFit.
Texture::Texture(int width, int height, Options options, std::string file)
    : width_(width), height_(height), options_(options), file_(std::move(file)) {}

TexturePtr Texture::Find(std::string_view path) {
  static std::map<std::string, TexturePtr, std::less<>> known;
  const std::string file = Resources::File(path, {"png", "jpg", "jpeg"}).string();
  if (file.empty()) return nullptr;
  if (const auto found = known.find(file); found != known.end()) return found->second;
  // The entry is made before the file is looked at. A broken file therefore leaves a null behind:
  // it is logged once, and later calls return null without opening it again.
  TexturePtr& texture = known[file];
  int width = 0, height = 0;
  if (ReadSize(file, width, height) && IsFit(width, height)) {
    texture.reset(new Texture(width, height, {.mipMaps = true, .premultiply = true}, file));
    // "ui/star" is named "star". Without a slash the search gives npos, which wraps to 0 when 1 is
    // added, so the whole path stays.
    texture->name = path.substr(path.find_last_of('/') + 1);
  } else {
    Log::Error(fmt::format("{} is no picture", file));
  }
  return texture;
}

void Texture::ReadPixels() const {
  if (!bytes_.empty() || options_.floats) return;
  // A clear picture gets its pixels only now: most are drawn into on the card, and nobody ever reads them.
  if (file_.empty()) return bytes_.resize(size_t(width_) * size_t(height_) * 4);
  int width = 0, height = 0;
  bytes_ = DecodePixels(Files::ReadFrom(file_).value_or(""), width, height);
  // The size was measured in Find, and the file may have changed since. Every offset counts on the
  // old size, so pixels of another size are replaced by clear ones that fit.
  if (width == width_ && height == height_ && !bytes_.empty()) return;
  Log::Error(fmt::format("{} is damaged", file_));
  bytes_.assign(size_t(width_) * size_t(height_) * 4, 0);
}

// The order matters: ReadPixels needs file_ to find the picture, and would make clear pixels if
// the path were gone already.
void Texture::PrepareWriting() {
  ReadPixels();
  file_.clear();
}

TexturePtr Texture::Decode(std::string_view bytes, Options options) {
  int width = 0, height = 0;
  std::vector<uint8_t> pixels = DecodePixels(bytes, width, height);
  if (pixels.empty()) return nullptr;
  // The decoded pixels are bytes, and the other methods choose between bytes_ and floats_ by this
  // option.
  options.floats = false;
  const TexturePtr texture(new Texture(width, height, options, std::string()));
  texture->bytes_ = std::move(pixels);
  return texture;
}

const TexturePtr& Texture::White() {
  static const TexturePtr texture = Plain({1, 1, 1, 1});
  return texture;
}

const TexturePtr& Texture::Black() {
  static const TexturePtr texture = Plain({0, 0, 0, 1});
  return texture;
}

const TexturePtr& Texture::Clear() {
  static const TexturePtr texture = Plain({0, 0, 0, 0});
  return texture;
}

// % keeps the sign in C++, so the width is added once: with a width of 4, x = -1 gives -1, then 3,
// the last column. Clamping would give column 0. The result counts single parts, four a pixel, and
// fits both vectors.
int Texture::Offset(int x, int y) const {
  if (options_.wrap == Wrap::repeat) {
    x = (x % width_ + width_) % width_;
    y = (y % height_ + height_) % height_;
  }
  return (std::clamp(y, 0, height_ - 1) * width_ + std::clamp(x, 0, width_ - 1)) * 4;
}

Color Texture::GetPixel(int x, int y) const {
  ReadPixels();
  const size_t at = size_t(Offset(x, y));
  if (options_.floats) return {floats_[at], floats_[at + 1], floats_[at + 2], floats_[at + 3]};
  return FromBytes(&bytes_[at]);
}

Color Texture::Sample(float u, float v) const {
  // NaN or infinity has no int to be cast to below.
  if (!std::isfinite(u) || !std::isfinite(v)) return GetPixel(0, 0);
  if (options_.wrap == Wrap::clamp) {
    u = Clamp01(u);
    v = Clamp01(v);
  } else {
    u = Repeat(u, 1);
    v = Repeat(v, 1);
  }
  // Pixel centres lie at halves. With a width of 4, u = 0.5 gives x = 1.5, so columns 1 and 2
  // count half each. At u = 0, left is -1, which Offset clamps or wraps.
  const float x = u * float(width_) - 0.5f, y = v * float(height_) - 0.5f;
  const int left = int(std::floor(x)), bottom = int(std::floor(y));
  const float s = x - float(left), t = y - float(bottom);
  return engine::Lerp(engine::Lerp(GetPixel(left, bottom), GetPixel(left + 1, bottom), s),
                      engine::Lerp(GetPixel(left, bottom + 1), GetPixel(left + 1, bottom + 1), s), t);
}

void Texture::SetPixel(int x, int y, Color color) {
  // Reading beyond the border finds a pixel, but writing there is dropped, and before the file
  // would be loaded for nothing.
  if (x < 0 || y < 0 || x >= width_ || y >= height_) return;
  PrepareWriting();
  const size_t at = size_t(Offset(x, y));
  if (options_.floats) {
    floats_[at] = color.r, floats_[at + 1] = color.g, floats_[at + 2] = color.b, floats_[at + 3] = color.a;
  } else {
    std::ranges::copy(InBytes(color), &bytes_[at]);
  }
}

// Data that is too short changes only the first pixels, and what is too long is cut.
void Texture::SetPixels(std::span<const uint8_t> rgba) {
  PrepareWriting();
  if (options_.floats) {
    for (size_t i = 0; i < std::min(rgba.size(), floats_.size()); ++i) floats_[i] = float(rgba[i]) / 255;
  } else {
    std::copy_n(rgba.begin(), std::min(rgba.size(), bytes_.size()), bytes_.begin());
  }
}

void Texture::FillAlpha() {
  PrepareWriting();
  // Only one of the two vectors holds pixels; the loop over the other ends at once.
  for (size_t i = 3; i < bytes_.size(); i += 4) bytes_[i] = 255;
  for (size_t i = 3; i < floats_.size(); i += 4) floats_[i] = 1;
}

std::string Texture::EncodePng() const {
  std::vector<uint8_t> rows(size_t(width_) * size_t(height_) * 4);
  for (int y = 0; y < height_; ++y) {
    for (int x = 0; x < width_; ++x) {
      // PNG wants the top row first, so the rows are turned round again. InBytes cuts floats to
      // 0..1.
      std::ranges::copy(InBytes(GetPixel(x, height_ - 1 - y)), &rows[size_t(y * width_ + x) * 4]);
    }
  }
  std::string png;
  const auto append = [](void* target, void* data, int size) {
    static_cast<std::string*>(target)->append(static_cast<const char*>(data), size_t(size));
  };
  stbi_write_png_to_func(append, &png, width_, height_, 4, rows.data(), width_ * 4);
  return png;
}

bool Texture::SavePng(const std::string& file) const {
  std::ofstream stream(file, std::ios::binary);
  stream << EncodePng();
  // Without the flush, a full disk could go unnoticed until the stream closes. A file that did not
  // open gives false as well.
  return bool(stream.flush());
}

uint32_t Texture::CardTexture() {
  if (!GraphicsDevice::IsOpen()) return 0;
  // The versions start at 1 and 0, so the first call sends even without an Upload.
  if (sentVersion_ != version_) SendToCard();
  return cardTexture_;
}

void Texture::SendToCard() {
  sentVersion_ = version_;
  ReadPixels();
  if (!cardTexture_) glGenTextures(1, &cardTexture_);
  glActiveTexture(GL_TEXTURE0 + kUploadUnit);
  glBindTexture(GL_TEXTURE_2D, cardTexture_);
  if (options_.floats) {
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA16F, width_, height_, 0, GL_RGBA, GL_FLOAT, floats_.data());
  } else if (options_.premultiply) {
    // Weighted in a copy: GetPixel still needs the plain colours, and a second upload would
    // otherwise weight them twice.
    std::vector<uint8_t> weighted = bytes_;
    for (size_t i = 0; i < weighted.size(); i += 4) {
      const int alpha = weighted[i + 3];
      // Adding 127 rounds to the nearest: 201 at alpha 128 is (25728 + 127) / 255 = 101, where
      // plain division gives 100.
      for (size_t k = i; k < i + 3; ++k) weighted[k] = uint8_t((weighted[k] * alpha + 127) / 255);
    }
    const bool isWhite = IsWhite(weighted);
    if (isWhite) {
      SendWhite(width_, height_, weighted);
    } else {
      glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width_, height_, 0, GL_RGBA, GL_UNSIGNED_BYTE, weighted.data());
    }
    // The card keeps this with the texture when new pixels arrive, so the usual order must be set
    // too: a white picture that was painted over would else show its red everywhere.
    ShowParts(isWhite ? std::array<GLint, 4>{GL_RED, GL_RED, GL_RED, GL_RED}
                      : std::array<GLint, 4>{GL_RED, GL_GREEN, GL_BLUE, GL_ALPHA});
  } else {
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width_, height_, 0, GL_RGBA, GL_UNSIGNED_BYTE, bytes_.data());
  }
  SetCardOptions(GL_TEXTURE_2D);
  if (!file_.empty()) bytes_ = std::vector<uint8_t>();  // "= {}" would keep the memory
}

void Texture::SetCardOptions(uint32_t target) const {
  // The smaller levels are made from the pixels that are there now, so this has to follow the
  // upload.
  if (options_.mipMaps) glGenerateMipmap(target);
  const GLint wrap = options_.wrap == Wrap::repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
  const GLint larger = options_.smooth ? GL_LINEAR : GL_NEAREST;
  glTexParameteri(target, GL_TEXTURE_WRAP_S, wrap);
  glTexParameteri(target, GL_TEXTURE_WRAP_T, wrap);
  glTexParameteri(target, GL_TEXTURE_MAG_FILTER, larger);
  // OpenGL's own default asks for mip maps, and a texture without them then counts as incomplete
  // and shows black.
  glTexParameteri(target, GL_TEXTURE_MIN_FILTER, options_.mipMaps ? GL_LINEAR_MIPMAP_NEAREST : larger);
}

}  // namespace engine
