/*
 * Turns a camera's settings and its object's place into view and projection matrices, converts
 * between pixels and world points, and draws on request. Enabled cameras register in one shared
 * list, which Active sorts and hands out. Both forms of RenderNow publish the lights first, bind a
 * target, let RenderFrame fill it and end with the screen as target again.
 */
#include "graphics/Camera.h"

#include <glm/ext/matrix_clip_space.hpp>

#include "graphics/GraphicsDevice.h"
#include "graphics/Light.h"
#include "graphics/RenderFrame.h"
#include "graphics/Screen.h"
#include "scene/SceneObject.h"

namespace engine {
namespace {

std::vector<Camera*>& ActiveOnes() {
  static std::vector<Camera*> active;
  return active;
}

// The inverse of moving by eye and turning: turn back, then shift by the eye's turned-back place.
// With the eye at (0, 0, -5) and no turn, the world's origin comes to depth 5. The turn must have
// length 1, since its conjugate serves as its inverse.
Mat4 LookMatrix(Vec3 eye, const Quat& turn) {
  const Quat back = glm::conjugate(turn);
  Mat4 view = glm::mat4_cast(back);
  view[3] = Vec4(back * -eye, 1);
  return view;
}

}  // namespace

COMPONENT_TABLE(Camera) {
  table.Fields<&Camera::orthographic, &Camera::halfHeight, &Camera::fieldOfView, &Camera::near, &Camera::far,
               &Camera::layers, &Camera::order, &Camera::clear, &Camera::background, &Camera::target,
               &Camera::opaqueCopy>();
}

Camera::~Camera() {
  std::erase(ActiveOnes(), this);
}

void Camera::OnEnable() {
  ActiveOnes().push_back(this);
}
void Camera::OnDisable() {
  std::erase(ActiveOnes(), this);
}

const std::vector<Camera*>& Camera::Active() {
  std::vector<Camera*>& cameras = ActiveOnes();
  // Sorted on each call, as order and the place in the tree can change while a camera is enabled.
  // Cameras of equal order follow the hierarchy.
  std::ranges::sort(cameras, [](const Camera* a, const Camera* b) {
    return a->order != b->order ? a->order < b->order : a->Object().TreeOrder() < b->Object().TreeOrder();
  });
  return cameras;
}

int Camera::PictureWidth() const {
  return target ? target->Width() : Screen::Width();
}
int Camera::PictureHeight() const {
  return target ? target->Height() : Screen::Height();
}

Vec2 Camera::SizeAt(float distance) const {
  // An orthographic picture is equally high at each distance; at 60 degrees and distance 10, a
  // perspective one is 2 * 10 * tan(30°), about 11.5 units high.
  const float height = orthographic ? halfHeight * 2 : 2 * distance * std::tan(fieldOfView * 0.5f * kDegrees);
  return {height * Aspect(), height};
}

View Camera::GetView() const {
  View view;
  view.width = PictureWidth();
  view.height = PictureHeight();
  view.eye = Place().Position();
  const Quat turn = Place().Turn();
  view.forward = turn * kForward;
  view.view = LookMatrix(view.eye, turn);
  const float aspect = Aspect();
  // The limits here and below keep the projection from dividing by zero: the depth range, the
  // height and the angle never shrink to nothing, and the angle stays below 180 degrees.
  const float last = std::max(far, near + 0.001f);
  if (orthographic) {
    const float half = std::max(halfHeight, 1e-5f);
    view.projection = glm::orthoLH_NO(-half * aspect, half * aspect, -half, half, near, last);
  } else {
    const float angle = std::clamp(fieldOfView, 0.01f, 179.0f) * kDegrees;
    view.projection = glm::perspectiveLH_NO(angle, aspect, std::max(near, 1e-4f), last);
  }
  return view;
}

Ray Camera::ScreenPointToRay(Vec2 pixel) const {
  // Two points under the same pixel, one unit of depth apart, give the direction in both
  // projections: parallel rays in an orthographic one, spreading rays in perspective. The ray
  // starts at depth near, not at the eye.
  const Vec3 close = ScreenToWorld({pixel, near}), away = ScreenToWorld({pixel, near + 1});
  return {close, Normalized(away - close)};
}

Vec3 Camera::ScreenToWorld(Vec3 pixelAndDepth) const {
  const Vec2 size = SizeAt(pixelAndDepth.z);
  const float x = (pixelAndDepth.x / float(PictureWidth()) - 0.5f) * size.x;
  const float y = (pixelAndDepth.y / float(PictureHeight()) - 0.5f) * size.y;
  return Place().Position() + Place().Turn() * Vec3(x, y, pixelAndDepth.z);
}

Vec3 Camera::WorldToScreen(Vec3 point) const {
  const Vec3 seen = glm::conjugate(Place().Turn()) * (point - Place().Position());
  // In perspective the size is zero at the eye's own depth, which yields the middle of the
  // picture, and negative behind the eye, which mirrors x and y. Callers must look at the sign of
  // z before they use the pixel.
  const Vec2 size = SizeAt(seen.z);
  const float x = size.x != 0 ? seen.x / size.x : 0, y = size.y != 0 ? seen.y / size.y : 0;
  return {(x + 0.5f) * float(PictureWidth()), (y + 0.5f) * float(PictureHeight()), seen.z};
}

void Camera::RenderNow() {
  Light::Publish();
  if (target) {
    target->BindForDrawing();
  } else {
    GraphicsDevice::UseScreenAsTarget();
  }
  RenderFrame::Fill(*this, GetView(), true);
  if (target) target->Finish();
  GraphicsDevice::UseScreenAsTarget();
}

void Camera::RenderNow(CubeTexture& cube, int faces) {
  // Forward and up of each face, so that its rows run as look-ups by direction expect them.
  constexpr std::array<std::pair<Vec3, Vec3>, CubeTexture::kFaces> kLooks = {{{{1, 0, 0}, {0, 1, 0}},
                                                                              {{-1, 0, 0}, {0, 1, 0}},
                                                                              {{0, 1, 0}, {0, 0, -1}},
                                                                              {{0, -1, 0}, {0, 0, 1}},
                                                                              {{0, 0, 1}, {0, 1, 0}},
                                                                              {{0, 0, -1}, {0, 1, 0}}}};
  Light::Publish();
  for (int face = 0; face < CubeTexture::kFaces; ++face) {
    // One bit for each face: 5 draws faces 0 and 2.
    if (!(faces & 1 << face)) continue;
    const auto& [forward, up] = kLooks[size_t(face)];
    View view;
    view.width = view.height = cube.Size();
    view.eye = Place().Position();
    view.forward = forward;
    view.view = LookMatrix(view.eye, LookAlong(forward, up));
    view.projection = glm::perspectiveLH_NO(90 * kDegrees, 1.0f, std::max(near, 1e-4f), std::max(far, near + 0.001f));
    // Turns the picture upside down, since rows of a face count from its top. That also reverses
    // the winding of triangles, so mirrored must be set with it, or the wrong sides would be
    // culled.
    for (int column = 0; column < 4; ++column) view.projection[column][1] *= -1;
    view.mirrored = true;
    cube.BindForDrawing(face);
    RenderFrame::Fill(*this, view, true);
  }
  GraphicsDevice::UseScreenAsTarget();
}

}  // namespace engine
