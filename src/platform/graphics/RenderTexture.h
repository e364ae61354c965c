// A picture that cameras draw into and materials show, though never a material that is drawn into it.
#pragma once

#include "graphics/Texture.h"

namespace engine {

class RenderTexture : public Texture {
 public:
  RenderTexture(int width, int height, bool withDepth = true);
  RenderTexture(int width, int height, bool withDepth, Options options);
  ~RenderTexture() override;

  // Instead of what the quality level says.
  void SetSamples(int samples) { wantedSamples_ = samples; }
  // Copies what was drawn to the pixels that GetPixel reads.
  void ReadBack();

  // For the renderer: drawing goes to this texture's own frame, and is shown from Finish on.
  void BindForDrawing();
  void Finish();
  // Shows what the present target holds at this moment.
  void CopyFromTarget(int width, int height);
  uint32_t CardTexture() override;

 private:
  void PrepareTexture(int width, int height);
  void PrepareFrame();
  void DropFrame();

  int cardWidth_ = 0, cardHeight_ = 0;
  uint32_t textureFrame_ = 0;                       // to copy into the texture
  uint32_t drawFrame_ = 0, color_ = 0, depth_ = 0;  // color_: several samples, merged by Finish
  bool withDepth_;
  int wantedSamples_ = -1, samples_ = 0;
};

using RenderTexturePtr = std::shared_ptr<RenderTexture>;

}  // namespace engine
