/*
 * Brings the letter pages into one array texture on the graphics card whenever that texture is
 * asked for; a page is sent again only when its version differs from the one sent last.
 */
#include "graphics/letters/GlyphTexture.h"

#include "graphics/GraphicsDevice.h"
#include "graphics/card/Gl.h"
#include "graphics/letters/Font.h"

namespace engine {

uint32_t GlyphTexture::CardTexture() {
  const std::span<const GlyphPage> pages = Font::Pages();
  if (!GraphicsDevice::IsOpen() || pages.empty()) return 0;
  glActiveTexture(GL_TEXTURE0 + kUploadUnit);
  if (!cardTexture_) glGenTextures(1, &cardTexture_);
  glBindTexture(GL_TEXTURE_2D_ARRAY, cardTexture_);
  if (sentVersions_.size() != pages.size()) {
    // Storage made anew has no content, so the sent versions are forgotten and the loop below
    // fills each used layer again.
    sentVersions_.assign(pages.size(), 0);
    glTexImage3D(GL_TEXTURE_2D_ARRAY, 0, GL_R8, GlyphPage::kSize, GlyphPage::kSize, GLsizei(pages.size()), 0, GL_RED,
                 GL_UNSIGNED_BYTE, nullptr);
    SetCardOptions(GL_TEXTURE_2D_ARRAY);
  }
  for (size_t i = 0; i < pages.size(); ++i) {
    if (sentVersions_[i] == pages[i].version || !pages[i].usedRows) continue;
    sentVersions_[i] = pages[i].version;
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, GLint(i), GlyphPage::kSize, pages[i].usedRows, 1, GL_RED,
                    GL_UNSIGNED_BYTE, pages[i].pixels.data());
  }
  return cardTexture_;
}

}  // namespace engine
