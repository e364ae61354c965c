/*
 * Reads JPEG pictures with TurboJPEG: the constructor takes only the size from the header, and
 * Pixels decodes. Whatever fails early leaves the size at 0, and Pixels then returns before it
 * uses the reader, which may be null.
 */
#include "graphics/Jpeg.h"

#include <turbojpeg.h>

namespace engine {
namespace {

const uint8_t* DataOf(std::string_view bytes) {
  return reinterpret_cast<const uint8_t*>(bytes.data());
}

}  // namespace

Jpeg::Jpeg(std::string_view bytes) : bytes_(bytes) {
  if (!bytes.starts_with("\xFF\xD8")) return;
  reader_ = tjInitDecompress();
  int subsampling = 0, colours = 0;
  if (tjDecompressHeader3(reader_, DataOf(bytes), bytes.size(), &width_, &height_, &subsampling, &colours) != 0)
    width_ = height_ = 0;
}

Jpeg::~Jpeg() {
  if (reader_) tjDestroy(reader_);
}

std::vector<uint8_t> Jpeg::Pixels() const {
  std::vector<uint8_t> pixels(size_t(width_) * size_t(height_) * 4);
  if (pixels.empty()) return pixels;
  const int flags = TJFLAG_BOTTOMUP | TJFLAG_LIMITSCANS;  // a small file can hold thousands of scans
  const int result =
      tjDecompress2(reader_, DataOf(bytes_), bytes_.size(), pixels.data(), width_, 0, height_, TJPF_RGBA, flags);
  // Lesser errors keep what was decoded so far; only a fatal one empties the result.
  if (result != 0 && tjGetErrorCode(reader_) == TJERR_FATAL) pixels.clear();
  return pixels;
}

}  // namespace engine
