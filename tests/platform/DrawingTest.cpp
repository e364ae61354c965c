/*
 * Renders small scenes into a texture and compares single pixels with colours worked out by hand.
 * The fixture opens an offscreen device and sets up an orthographic camera with a blue background
 * and its own target. Tests add squares by place and size, draw, and then look up the pixel that a
 * world position falls on. The picture is read back after each drawing, as pixels can only be
 * looked up once they are in memory. The first test stands apart and asks when a device can be
 * opened at all.
 */
#include <SDL2/SDL_stdinc.h>
#include <gtest/gtest.h>

#include "base/Log.h"
#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Light.h"
#include "graphics/MeshRenderer.h"
#include "graphics/PictureShare.h"
#include "graphics/ReflectionProbe.h"
#include "graphics/RenderFrame.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "scene/SceneObject.h"

namespace engine {
namespace {

TEST(GraphicsDevice, OpensNoWindowWhereNobodyCanSeeIt) {
  for (const char* variable : {"DISPLAY", "SDL_VIDEODRIVER"}) unsetenv(variable);
  // Set and not removed, since the Wayland library tries a default name when the variable is
  // missing.
  setenv("WAYLAND_DISPLAY", "none", 1);
  EXPECT_FALSE(GraphicsDevice::Open({}));
  EXPECT_TRUE(GraphicsDevice::Open({.visible = false}));
}

// Really draws, with the software renderer and no display.
class Drawing : public testing::Test {
 protected:
  void SetUp() override {
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
    ASSERT_TRUE(GraphicsDevice::Open({.width = 320, .height = 240, .waitForDisplay = false}));
    camera = &SceneObject::Create("camera").Add<Camera>();
    // The view is 10 units high by default, so 240 rows give 24 pixels per unit.
    camera->orthographic = true;
    camera->background = {0, 0, 1, 1};
    camera->target = std::make_shared<RenderTexture>(320, 240);
  }
  void TearDown() override {
    // An error in the log fails the test even if the pixels are right, for instance from a shader
    // that does not compile.
    EXPECT_EQ(0, std::ranges::count(Log::Lines(), LogLevel::error, &Log::Line::level));
    // Set PICTURES to a folder to look at the results. This has to come before the objects are
    // destroyed, because the camera goes with them.
    if (const char* folder = std::getenv("PICTURES")) {
      camera->target->SavePng(
          fmt::format("{}/{}.png", folder, testing::UnitTest::GetInstance()->current_test_info()->name()));
    }
    for (SceneObject* object : SceneObject::TopObjects()) SceneObject::DestroyNow(object);
  }
  MeshRenderer& Add(Vec3 place, float size, const MaterialPtr& material) {
    static const MeshPtr square = [] {
      auto mesh = std::make_shared<Mesh>();
      // The corners run clockwise as seen by a camera looking along z, which makes this side the
      // front.
      mesh->positions = {{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}};
      mesh->uv = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
      mesh->submeshes = {{0, 1, 2, 0, 2, 3}};
      mesh->RecalculateNormals();
      return mesh;
    }();
    SceneObject& object = SceneObject::Create("square");
    object.Place().SetPosition(place);
    object.Place().SetLocalScale(size);
    auto& renderer = object.Add<MeshRenderer>();
    renderer.mesh = square;
    renderer.SetMaterial(material);
    return renderer;
  }
  Color At(Vec3 place) {
    const Vec3 pixel = camera->WorldToScreen(place);
    return camera->target->GetPixel(int(pixel.x), int(pixel.y));
  }
  void Draw() {
    camera->RenderNow();
    camera->target->ReadBack();
  }

  Camera* camera = nullptr;
};

void ExpectColor(Color wanted, Color is) {
  // Allows about five steps of 255 for rounding and blending; alpha is not compared.
  EXPECT_NEAR(wanted.r, is.r, 0.02f);
  EXPECT_NEAR(wanted.g, is.g, 0.02f);
  EXPECT_NEAR(wanted.b, is.b, 0.02f);
}

TEST_F(Drawing, PicturesStandUprightAndAreClippedAndMixed) {
  // Without smoothing each pixel of the picture fills a flat quarter of the square, so the samples
  // are not mixed with their neighbours.
  const auto picture = std::make_shared<Texture>(2, 2, Texture::Options{.smooth = false});
  picture->SetPixel(0, 0, {1, 0, 0, 1});
  picture->SetPixel(1, 0, {0, 1, 0, 1});
  picture->SetPixel(0, 1, {1, 1, 0, 1});
  picture->SetPixel(1, 1, {1, 1, 1, 1});
  const auto material = std::make_shared<Material>("ui");
  material->SetTexture(picture);
  Add({0, 0, 5}, 4, material);
  // Spans x from 3 to 5 and is cut at 4. The clip belongs to this renderer, so the big square with
  // the same material stays whole.
  Add({4, 0, 5}, 2, material).clip.maxX = 4;
  Add({-4, 0, 5}, 2, std::make_shared<Material>("ui")).SetColor({1, 0, 0, 0.5f});
  Draw();
  ExpectColor({1, 0, 0}, At({-1, -1, 5}));
  ExpectColor({0, 1, 0}, At({1, -1, 5}));
  ExpectColor({1, 1, 0}, At({-1, 1, 5}));
  ExpectColor({1, 1, 1}, At({1, 1, 5}));
  ExpectColor({1, 0, 0}, At({3.5f, -0.5f, 5}));
  ExpectColor({0, 0, 1}, At({4.5f, -0.5f, 5}));
  ExpectColor({0.5f, 0, 0.5f}, At({-4, 0, 5}));
}

TEST_F(Drawing, WhitePicturesAreTintedAndMayGetColours) {
  // Half-covering white tinted red must give half red and half of the blue behind it; tint and
  // coverage have to be multiplied just once.
  const auto picture = std::make_shared<Texture>(1, 1, Texture::Options{.premultiply = true}, Color(1, 1, 1, 0.5f));
  const auto material = std::make_shared<Material>("ui");
  material->SetTexture(picture);
  material->SetColor({1, 0, 0, 1});
  Add({0, 0, 5}, 2, material);
  Draw();
  ExpectColor({0.5f, 0, 0.5f}, At({0, 0, 5}));
  // The picture was all white when it was made and must still be able to take a colour afterwards.
  picture->SetPixel(0, 0, {1, 1, 0, 1});
  picture->Upload();
  material->SetColor({1, 1, 1, 1});
  Draw();
  ExpectColor({1, 1, 0}, At({0, 0, 5}));
}

TEST_F(Drawing, OnlyFrontFacesShowAlsoWhenMirrored) {
  const auto material = std::make_shared<Material>("unlit");
  Add({-3, 0, 5}, 2, material);
  Add({0, 0, 5}, 2, material).Place().SetLocalEuler({0, 180, 0});
  // A negative scale turns the corners' order round, and the face must show all the same; the
  // square turned by 180 degrees shows its back and stays unseen.
  Add({3, 0, 5}, 2, material).Place().SetLocalScale({-2, 2, 2});
  Draw();
  ExpectColor({1, 1, 1}, At({-3, 0, 5}));
  ExpectColor({0, 0, 1}, At({0, 0, 5}));
  ExpectColor({1, 1, 1}, At({3, 0, 5}));
}

TEST_F(Drawing, CamerasShareAPictureAndTheFirstHidesWhatTheOthersShow) {
  const auto green = std::make_shared<Material>("unlit");
  green->SetColor({0, 1, 0, 1});
  Add({0, 0, 5}, 2, std::make_shared<Material>("unlit")).Object().SetLayer(3);
  Add({0, 0, 2}, 4, green);
  camera->layers = 1u << 3;
  // The first camera gets the front tenth of the depth range and the second the rest. So white
  // hides green, though green is nearer at z = 2 and is drawn later.
  camera->Object().Add<PictureShare>().depths = {0, 0.1f};
  auto& elsewhere = SceneObject::Create("another picture's camera").Add<Camera>();
  // Comes between the two in order and draws elsewhere; the shared picture must survive this.
  elsewhere.order = 1;
  elsewhere.target = std::make_shared<RenderTexture>(8, 8);
  SceneObject& second = SceneObject::Create("second camera");
  auto& behind = second.Add<Camera>();
  behind.orthographic = true;
  behind.order = 2;
  // Clearing would wipe out what the first camera has drawn.
  behind.clear = Camera::Clear::nothing;
  behind.layers = ~camera->layers;
  behind.target = camera->target;
  second.Add<PictureShare>().depths = {0.1f, 1};
  RenderFrame::Draw();
  camera->target->ReadBack();
  ExpectColor({1, 1, 1}, At({0, 0, 5}));
  ExpectColor({0, 1, 0}, At({1.5f, 0, 5}));
  ExpectColor({0, 0, 1}, At({3, 0, 5}));
}

TEST_F(Drawing, TextShows) {
  auto& text = SceneObject::Create("text").Add<Text3D>();
  text.text = "Thalvoren <color=#FFD33B>Ähre</color>\n日本語 Ελληνικά";
  text.format.anchor = TextAnchor::middleCenter;
  text.format.characterSize = 0.3f;
  text.Place().SetPosition({0, 0, 5});
  Draw();
  int bright = 0;
  // The background has no green, so only letters count. The coloured word has about 0.83 green and
  // stays below the mark, so the white letters in three scripts must make up the number; the upper
  // bound catches filled boxes.
  for (int y = 0; y < 240; ++y)
    for (int x = 0; x < 320; ++x) bright += camera->target->GetPixel(x, y).g > 0.9f;
  EXPECT_GT(bright, 500);
  EXPECT_LT(bright, 15000);
}

TEST_F(Drawing, CubeFacesShowWhatLiesInTheirDirections) {
  const std::array<Vec3, 6> directions = {Vec3(1, 0, 0),  Vec3(-1, 0, 0), Vec3(0, 1, 0),
                                          Vec3(0, -1, 0), Vec3(0, 0, 1),  Vec3(0, 0, -1)};
  for (int i = 0; i < 6; ++i) {
    const auto material = std::make_shared<Material>("unlit");
    material->SetColor({float(i + 1) / 6, 0, 0, 1});
    // Turned along its direction, each square shows its front to the middle, where the cube is
    // drawn from.
    Add(directions[size_t(i)] * 5.0f, 2, material).Place().SetTurn(LookAlong(directions[size_t(i)]));
  }
  // A mark above each side face's middle: rows count from the top.
  const auto green = std::make_shared<Material>("unlit");
  green->SetColor({0, 1, 0, 1});
  Add({0, 3, 5}, 1.5f, green);
  Add({3, 0, 5}, 1.5f, green);
  CubeTexture cube(32);
  camera->RenderNow(cube);
  cube.Publish();
  cube.ReadBack();
  for (int face = 0; face < 6; ++face) ExpectColor({float(face + 1) / 6, 0, 0}, cube.GetFacePixel(face, 16, 16));
  // Face 4 looks along z. The mark at y = 3, z = 5 lies 0.6 of the way from the middle to the
  // edge: 16 - 0.6 * 16 is about row 6, and to the right 16 + 9.6 is column 25. Row 25 is empty
  // and shows that the face is not upside down.
  ExpectColor({0, 1, 0}, cube.GetFacePixel(4, 16, 6));
  ExpectColor({0, 1, 0}, cube.GetFacePixel(4, 25, 16));
  ExpectColor({0, 0, 1}, cube.GetFacePixel(4, 16, 25));
}

TEST_F(Drawing, ProbesShowTheirSurroundingsToShaders) {
  const auto green = std::make_shared<Material>("unlit");
  green->SetColor({0, 1, 0, 1});
  Add({0, 0, 5}, 4, green);
  // Looks up the reflection straight along z whatever the surface is like, so its colour is that
  // of the green square in front of the probe. The test never sets _Reflection itself.
  const ShaderPtr mirror = Shader::Make("mirror", R"(
#vertex
in vec3 position;
uniform mat4 modelMatrix, viewMatrix, projectionMatrix;
void main() { gl_Position = projectionMatrix * viewMatrix * modelMatrix * vec4(position, 1.); }
#fragment
precision highp samplerCube;
uniform samplerCube _Reflection;
out vec4 o;
void main() { o = texture(_Reflection, vec3(0., 0., 1.)); }
)");
  auto& probe = SceneObject::Create("probe").Add<ReflectionProbe>();
  probe.RenderNow();
  Add({4, 0, 3}, 1, std::make_shared<Material>(mirror));
  Draw();
  ExpectColor({0, 1, 0}, At({4, 0, 3}));
  // Drawing the probe must not leave a camera of its own behind that would draw in later frames.
  EXPECT_EQ(1u, Camera::Active().size());
}

}  // namespace
}  // namespace engine
