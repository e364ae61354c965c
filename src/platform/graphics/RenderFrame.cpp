#include "graphics/RenderFrame.h"

#include "base/Log.h"
#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Light.h"
#include "graphics/PictureShare.h"
#include "graphics/Quality.h"
#include "graphics/Renderer.h"
#include "graphics/Screen.h"
#include "graphics/card/Gl.h"
#include "scene/SceneObject.h"

namespace engine {
namespace {

// The six sides of what a camera sees; a box wholly outside of one is not seen.
class Frustum {
 public:
  explicit Frustum(const View& view) {
    const Mat4 rows = glm::transpose(view.projection * view.view);
    for (int i = 0; i < 3; ++i) {
      sides_[size_t(i) * 2] = rows[3] + rows[i];
      sides_[size_t(i) * 2 + 1] = rows[3] - rows[i];
    }
  }
  bool Sees(const Bounds& box, float margin) const {
    const Vec3 center = box.Center(), half = box.Size() * 0.5f + margin;
    return std::ranges::none_of(sides_, [&](const Vec4& side) {
      const Vec3 normal(side);
      return glm::dot(normal, center) + side.w + glm::dot(glm::abs(normal), half) < 0;
    });
  }

 private:
  std::array<Vec4, 6> sides_;
};

void ClearTarget(const Color& color, GLbitfield parts) {
  glDepthMask(GL_TRUE);
  glClearColor(color.r, color.g, color.b, color.a);
  glClear(parts);
}

// A picture that is cleared wholly need not be read from memory first.
void ClearTarget(const Camera& camera, bool first) {
  if (first || camera.clear == Camera::Clear::color) {
    ClearTarget(camera.background, GL_DEPTH_BUFFER_BIT | GL_COLOR_BUFFER_BIT);
  } else if (camera.clear == Camera::Clear::depth) {
    ClearTarget(camera.background, GL_DEPTH_BUFFER_BIT);
  }
}

// The window has one sample for a pixel. While a camera draws space straight into it, and the quality level asks for
// smooth edges, a picture with several stands in for it.
RenderTexture* SmoothScreen() {
  static std::unique_ptr<RenderTexture> picture;
  const auto showsSpace = [](const Camera* camera) { return !camera->target && !camera->orthographic; };
  if (Quality::Samples() == 0 || std::ranges::none_of(Camera::Active(), showsSpace)) {
    picture.reset();
  } else if (!picture || picture->Width() != Screen::Width() || picture->Height() != Screen::Height()) {
    picture = std::make_unique<RenderTexture>(Screen::Width(), Screen::Height());
  }
  return picture.get();
}

void CopyToWindow(RenderTexture& picture) {
  const int width = picture.Width(), height = picture.Height();
  picture.BindForDrawing();
  GiveUp(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
  glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  GiveUp(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0);
}

void DrawCamera(const Camera& camera, RenderTexture* target, bool first) {
  View view = camera.GetView();
  if (target) {
    view.width = target->Width();
    view.height = target->Height();
    target->BindForDrawing();
  } else {
    GraphicsDevice::UseScreenAsTarget();
  }
  RenderFrame::Fill(camera, view, first);
}

// `screen` stands in for the window, if there is one. Each picture is drawn in one go, when the last of its cameras has
// its turn: a phone's card would write it out between them, and read it again.
void DrawCameras(RenderTexture* screen) {
  Light::Publish();
  const std::vector<Camera*>& cameras = Camera::Active();
  const auto targetOf = [&](const Camera* camera) { return camera->target ? camera->target.get() : screen; };
  for (auto last = cameras.begin(); last != cameras.end(); ++last) {
    RenderTexture* const target = targetOf(*last);
    const auto drawsHere = [&](const Camera* camera) { return targetOf(camera) == target; };
    if (std::any_of(last + 1, cameras.end(), drawsHere)) continue;
    bool isFirst = true;
    for (auto camera = cameras.begin(); camera <= last; ++camera)
      if (drawsHere(*camera)) DrawCamera(**camera, target, std::exchange(isFirst, false));
    if (target && target != screen) target->Finish();
  }
}

void EndPicture() {
  GraphicsDevice::UseScreenAsTarget();
  GiveUp(GL_FRAMEBUFFER, GL_DEPTH);
  if (const GLenum error = glGetError()) Log::Error(fmt::format("OpenGL reports error {:#x}", error));
}

}  // namespace

void RenderFrame::Collect(const Camera& camera, const View& view, DrawList& list) {
  const Frustum frustum(view);
  list.Clear();
  list.SetShare(camera.Object().Get<PictureShare>());
  for (const Renderer* renderer : Renderer::Active()) {
    if (!(camera.layers >> renderer->Object().Layer() & 1)) continue;
    const Bounds box = renderer->WorldBounds();
    if (renderer->margin < INFINITY && !frustum.Sees(box, renderer->margin)) continue;
    renderer->AddTo(list, view, box);
  }
  list.Sort(view);
}

void RenderFrame::Fill(const Camera& camera, const View& view, bool first) {
  if (!GraphicsDevice::IsOpen()) return;
  static DrawList list;
  glViewport(0, 0, view.width, view.height);
  ClearTarget(camera, first);
  Collect(camera, view, list);
  list.Draw(view, camera.opaqueCopy.get());
}

void RenderFrame::DrawInto(RenderTexture& picture, DrawList& list, View view) {
  if (!GraphicsDevice::IsOpen()) return;
  Light::Publish();
  view.width = picture.Width();
  view.height = picture.Height();
  picture.BindForDrawing();
  glViewport(0, 0, view.width, view.height);
  ClearTarget({0, 0, 0, 0}, GL_DEPTH_BUFFER_BIT | GL_COLOR_BUFFER_BIT);
  list.Sort(view);
  list.Draw(view);
  picture.Finish();
  GraphicsDevice::UseScreenAsTarget();
}

void RenderFrame::Draw() {
  if (!GraphicsDevice::IsOpen()) return;
  RenderTexture* smooth = SmoothScreen();
  DrawCameras(smooth);
  if (smooth) CopyToWindow(*smooth);
  EndPicture();
}

bool RenderFrame::DrawTo(RenderTexture& picture) {
  if (!GraphicsDevice::IsOpen()) return false;
  DrawCameras(&picture);
  picture.Finish();
  EndPicture();
  return true;
}

}  // namespace engine
