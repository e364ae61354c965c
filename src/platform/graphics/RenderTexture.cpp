/*
 * Keeps a texture on the card and the frames to draw into it and to copy through. BindForDrawing
 * makes or renews the drawing frame, the caller draws, and Finish merges separate samples into the
 * texture and renews its smaller copies; after that CardTexture gives the finished picture. Card
 * objects are made when first needed, and without an open device these calls do nothing.
 */
#include "graphics/RenderTexture.h"

#include "graphics/GraphicsDevice.h"
#include "graphics/Quality.h"
#include "graphics/card/Gl.h"
#include "graphics/card/MergedSamples.h"

namespace engine {
namespace {

// To copy into it or out of it, in a frame that is made when it is first needed.
void BindTexture(GLenum purpose, GLuint texture, GLuint& frame) {
  const bool isNew = !frame;
  if (isNew) glGenFramebuffers(1, &frame);
  glBindFramebuffer(purpose, frame);
  // Attaching once is enough, since PrepareTexture gives the texture new storage under the same
  // name.
  if (isNew) glFramebufferTexture2D(purpose, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
}

}  // namespace

RenderTexture::RenderTexture(int width, int height, bool withDepth)
    : RenderTexture(width, height, withDepth, Options()) {}

RenderTexture::RenderTexture(int width, int height, bool withDepth, Options options)
    : Texture(width, height, options), withDepth_(withDepth) {}

RenderTexture::~RenderTexture() {
  GraphicsDevice::DropFrame(textureFrame_);
  DropFrame();
}

void RenderTexture::DropFrame() {
  GraphicsDevice::DropFrame(drawFrame_);
  GraphicsDevice::DropDepth(color_);
  GraphicsDevice::DropDepth(depth_);
  drawFrame_ = color_ = depth_ = 0;
}

void RenderTexture::PrepareTexture(int width, int height) {
  if (cardTexture_ && cardWidth_ == width && cardHeight_ == height) return;
  cardWidth_ = width;
  cardHeight_ = height;
  if (!cardTexture_) glGenTextures(1, &cardTexture_);
  glActiveTexture(GL_TEXTURE0 + kUploadUnit);
  glBindTexture(GL_TEXTURE_2D, cardTexture_);
  // Zeros, so that a texture shown before it is drawn is transparent and not left-over memory.
  const std::vector<uint8_t> clear(size_t(width) * size_t(height) * 4);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, clear.data());
  SetCardOptions(GL_TEXTURE_2D);
}

// With one sample a pixel, or a card that merges them, drawing goes into the texture itself.
void RenderTexture::PrepareFrame() {
  const int wanted = wantedSamples_ >= 0 ? wantedSamples_ : Quality::Samples();
  if (drawFrame_ && samples_ == wanted) return;
  DropFrame();
  // Holds the number asked for, not the one the card allows: if 8 were cut to 4 here, the test
  // above would rebuild the frame at each bind.
  samples_ = wanted;
  GLint most = 0;
  glGetIntegerv(GL_MAX_SAMPLES, &most);
  const int samples = std::min(wanted, int(most));
  const bool cardMerges = samples > 0 && MergedSamples::AreThere();
  const auto attach = [&](uint32_t& part, GLenum format, GLenum place) {
    glGenRenderbuffers(1, &part);
    glBindRenderbuffer(GL_RENDERBUFFER, part);
    if (cardMerges) {
      MergedSamples::Store(format, Width(), Height(), samples);
    } else {
      glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, Width(), Height());
    }
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, part);
  };
  glGenFramebuffers(1, &drawFrame_);
  glBindFramebuffer(GL_FRAMEBUFFER, drawFrame_);
  // Separate samples need a colour buffer of their own; that `color_` is set tells Finish to copy
  // it.
  if (samples > 0 && !cardMerges) {
    attach(color_, GL_RGBA8, GL_COLOR_ATTACHMENT0);
  } else {
    PrepareTexture(Width(), Height());
    if (cardMerges) {
      MergedSamples::Attach(cardTexture_, samples);
    } else {
      glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, cardTexture_, 0);
    }
  }
  // Depth takes the same number of samples as colour, without which the frame would be incomplete.
  if (withDepth_) attach(depth_, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
}

uint32_t RenderTexture::CardTexture() {
  if (!GraphicsDevice::IsOpen()) return 0;
  if (!cardTexture_) PrepareTexture(Width(), Height());
  // Whoever wants no samples any more has drawn it for the last time.
  if (drawFrame_ && wantedSamples_ == 0 && samples_ > 0) DropFrame();
  return cardTexture_;
}

void RenderTexture::BindForDrawing() {
  if (!GraphicsDevice::IsOpen()) return;
  PrepareFrame();
  glBindFramebuffer(GL_FRAMEBUFFER, drawFrame_);
}

void RenderTexture::Finish() {
  if (!GraphicsDevice::IsOpen() || !drawFrame_) return;
  glBindFramebuffer(GL_FRAMEBUFFER, drawFrame_);
  if (depth_) GiveUp(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT);
  if (color_) {
    // The binding above made this frame the source as well; the copy merges the samples and binds
    // it again, so GiveUp still meets it.
    CopyFromTarget(Width(), Height());
    GiveUp(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0);
  }
  if (!GetOptions().mipMaps) return;
  glActiveTexture(GL_TEXTURE0 + kUploadUnit);
  glBindTexture(GL_TEXTURE_2D, cardTexture_);
  glGenerateMipmap(GL_TEXTURE_2D);
}

void RenderTexture::CopyFromTarget(int width, int height) {
  if (!GraphicsDevice::IsOpen()) return;
  PrepareTexture(width, height);
  GLint target = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &target);
  // Replaces the target for drawing alone, so the present one stays the source of the copy.
  BindTexture(GL_DRAW_FRAMEBUFFER, cardTexture_, textureFrame_);
  glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  glBindFramebuffer(GL_FRAMEBUFFER, GLuint(target));
}

void RenderTexture::ReadBack() {
  // CopyFromTarget may have given the texture another size, which would not fit `pixels`.
  if (!GraphicsDevice::IsOpen() || !cardTexture_ || cardWidth_ != Width() || cardHeight_ != Height()) return;
  std::vector<uint8_t> pixels(size_t(Width()) * size_t(Height()) * 4);
  BindTexture(GL_READ_FRAMEBUFFER, cardTexture_, textureFrame_);
  glReadPixels(0, 0, Width(), Height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  // Reading has changed the bound frame, so whoever was drawing into a picture must bind it again.
  GraphicsDevice::UseScreenAsTarget();
  SetPixels(pixels);
}

}  // namespace engine
