/*
 * Keeps a cube map in up to three places: pixels_ in memory, a staging cube that cameras draw to,
 * and the card texture that shaders read. SetFacePixel and BindForDrawing only mark faces as
 * changed; Publish brings the marked faces to the card texture and clears the marks. ReadBack goes
 * the other way, from staging to memory. Objects on the card are made when first needed, and
 * without an open device nothing is drawn or published.
 */
#include "graphics/CubeTexture.h"

#include "graphics/GraphicsDevice.h"
#include "graphics/card/CardValues.h"
#include "graphics/card/Gl.h"

namespace engine {

// The flat picture of the base class stays a single pixel: a cube has its own pixels.
CubeTexture::CubeTexture(int size, bool mipMaps) : Texture(1, 1, {.mipMaps = mipMaps}) {
  width_ = height_ = std::clamp(size, 1, 2048);
  pixels_.resize(size_t(kFaces) * size_t(Size()) * size_t(Size()) * 4);
}

CubeTexture::~CubeTexture() {
  GraphicsDevice::DropTexture(staging_);
  GraphicsDevice::DropFrame(frame_);
  GraphicsDevice::DropDepth(depth_);
}

size_t CubeTexture::PixelAt(int face, int x, int y) const {
  face = std::clamp(face, 0, kFaces - 1);
  x = std::clamp(x, 0, Size() - 1);
  y = std::clamp(y, 0, Size() - 1);
  // Faces follow one another, each row by row, with four bytes a pixel: at size 4, face 1, x 2, y
  // 3 starts at ((1 * 4 + 3) * 4 + 2) * 4 = 120.
  return size_t((face * Size() + y) * Size() + x) * 4;
}

Color CubeTexture::GetFacePixel(int face, int x, int y) const {
  return FromBytes(&pixels_[PixelAt(face, x, y)]);
}

void CubeTexture::SetFacePixel(int face, int x, int y, Color color) {
  std::ranges::copy(InBytes(color), &pixels_[PixelAt(face, x, y)]);
  // Clamped as in PixelAt, so that the mark belongs to the face that was really written.
  written_ |= 1 << std::clamp(face, 0, kFaces - 1);
}

uint32_t CubeTexture::MakeCube() const {
  uint32_t texture = 0;
  glGenTextures(1, &texture);
  glActiveTexture(GL_TEXTURE0 + kUploadUnit);
  glBindTexture(GL_TEXTURE_CUBE_MAP, texture);
  // All six faces get storage and the present pixels, so a staging cube starts with what was
  // written before it was made.
  for (int face = 0; face < kFaces; ++face) {
    glTexImage2D(GLenum(GL_TEXTURE_CUBE_MAP_POSITIVE_X + face), 0, GL_RGBA8, Size(), Size(), 0, GL_RGBA,
                 GL_UNSIGNED_BYTE, &pixels_[PixelAt(face, 0, 0)]);
  }
  SetCardOptions(GL_TEXTURE_CUBE_MAP);
  return texture;
}

uint32_t CubeTexture::CardTexture() {
  if (GraphicsDevice::IsOpen() && !cardTexture_) cardTexture_ = MakeCube();
  return cardTexture_;
}

void CubeTexture::BindForDrawing(int face) {
  if (!GraphicsDevice::IsOpen()) return;
  BindFace(face);
  drawn_ |= 1 << face;
}

// Makes a face of the staging cube the target without marking it as drawn, so that ReadBack and
// Publish can use it as a source. Drawing to a cube of its own lets shaders read the published one
// meanwhile; reading and drawing the same texture would be undefined. One depth buffer serves all
// faces in turn.
void CubeTexture::BindFace(int face) {
  if (!staging_) staging_ = MakeCube();
  if (!frame_) {
    glGenFramebuffers(1, &frame_);
    glBindFramebuffer(GL_FRAMEBUFFER, frame_);
    glGenRenderbuffers(1, &depth_);
    glBindRenderbuffer(GL_RENDERBUFFER, depth_);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, Size(), Size());
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth_);
  }
  glBindFramebuffer(GL_FRAMEBUFFER, frame_);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GLenum(GL_TEXTURE_CUBE_MAP_POSITIVE_X + face), staging_,
                         0);
}

void CubeTexture::ReadBack() {
  if (!staging_) return;
  for (int face = 0; face < kFaces; ++face) {
    BindFace(face);
    glReadPixels(0, 0, Size(), Size(), GL_RGBA, GL_UNSIGNED_BYTE, &pixels_[PixelAt(face, 0, 0)]);
  }
  GraphicsDevice::UseScreenAsTarget();
}

void CubeTexture::Publish() {
  // Without a device the marks are kept for a later call.
  if (!CardTexture()) return;
  for (int face = 0; face < kFaces; ++face) {
    const GLenum target = GLenum(GL_TEXTURE_CUBE_MAP_POSITIVE_X + face);
    // A face that was both drawn and written shows what was drawn.
    if (drawn_ & 1 << face) {
      BindFace(face);
      glActiveTexture(GL_TEXTURE0 + kUploadUnit);
      glBindTexture(GL_TEXTURE_CUBE_MAP, cardTexture_);
      glCopyTexSubImage2D(target, 0, 0, 0, 0, 0, Size(), Size());
    } else if (written_ & 1 << face) {
      glActiveTexture(GL_TEXTURE0 + kUploadUnit);
      glBindTexture(GL_TEXTURE_CUBE_MAP, cardTexture_);
      glTexSubImage2D(target, 0, 0, 0, Size(), Size(), GL_RGBA, GL_UNSIGNED_BYTE, &pixels_[PixelAt(face, 0, 0)]);
    }
  }
  if (drawn_) GraphicsDevice::UseScreenAsTarget();
  glBindTexture(GL_TEXTURE_CUBE_MAP, cardTexture_);
  // Smaller levels derive from the full-size faces, so they are made after all of these are in
  // place.
  if (GetOptions().mipMaps) glGenerateMipmap(GL_TEXTURE_CUBE_MAP);
  written_ = drawn_ = 0;
}

}  // namespace engine
