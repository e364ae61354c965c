// What shares a draw call, and what must not.
#include <SDL2/SDL_stdinc.h>

#include <deque>

#include "graphics/DrawCounts.h"
#include "graphics/DrawList.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/RenderFrame.h"
#include "graphics/RenderTexture.h"

namespace engine {
namespace {

// Collects draws of one square and counts the calls they are planned into. The depth is given
// apart from the matrix, so overlap and order can be set independently.
class DrawCalls : public testing::Test {
 protected:
  DrawCalls() {
    square.positions = {{-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}};
    square.submeshes = {{0, 1, 2, 0, 2, 3}};
  }
  Material& Add(const ShaderPtr& shader, float depth, const Mat4& matrix = Mat4(1)) {
    Material& material = materials.emplace_back(shader);
    list.Add({.mesh = &square, .material = &material, .matrix = matrix, .center = {0, 0, depth}});
    return material;
  }
  size_t Calls() {
    // The first Take clears older counts. Planning alone does the counting, so a test may add more
    // and ask again.
    DrawCounts::Take();
    list.Sort({});
    list.Plan();
    return DrawCounts::Take().calls;
  }

  Mesh square;
  // A deque, since the list keeps pointers to the materials and adding at the end must not move
  // them.
  std::deque<Material> materials;
  DrawList list;
};

TEST_F(DrawCalls, LightIsGroupedButNeverMovedPastWhatCoversIt) {
  const ShaderPtr light = Shader::Find("particle_add"), cover = Shader::Find("particle");
  for (int depth = 0; depth < 10; ++depth) Add(light, float(depth)).SetColor({1, float(depth % 2), 0, 1});
  EXPECT_EQ(Calls(), 2u);
  const Material& smoke = Add(cover, 3.5f);
  // Six lights lie behind the smoke and four before it; each side needs one call per colour: 2 + 1
  // + 2.
  EXPECT_EQ(Calls(), 5u);
  EXPECT_EQ(list[6].material, &smoke);
}

TEST_F(DrawCalls, PiecesOfTheInterfacePassEachOtherOnlyWhereTheyDoNotOverlap) {
  const auto addButton = [&](float x, float depth) {
    const Mat4 place = glm::translate(Mat4(1), {x, 0, 0});
    Add(Shader::Find("ui"), depth, place);
    Add(Shader::Find("ui"), depth - 1, place).SetColor({1, 0, 0, 1});
  };
  // Buttons are 2 wide and 3 apart, so all plates can go before all labels.
  for (int i = 0; i < 5; ++i) addButton(float(i) * 3, 50 - float(i) * 2);
  EXPECT_EQ(Calls(), 2u);
  // Spans x from 0 to 2 and covers part of the first button, so its two pieces must follow the ten
  // others.
  addButton(1, 10);
  EXPECT_EQ(Calls(), 4u);
  EXPECT_EQ(list[10].center.z, 10);
}

TEST_F(DrawCalls, CopiesOfAMeshShareACallAndKeepTheirOwnValues) {
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  ASSERT_TRUE(GraphicsDevice::Open({.width = 16, .height = 16, .waitForDisplay = false}));
  // No view or projection is applied, so places are in clip space. What is marked each may differ
  // within a call; _Red is 1 unless set.
  const ShaderPtr shader = Shader::Make("copies", R"(
    #vertex
    in vec3 position;
    #include "instance"
    each float _Red; // = 1
    out float vRed;
    void main() { vRed = _Red; gl_Position = modelMatrix * vec4(position, 1.); }
    #fragment
    uniform float _Green;
    in float vRed;
    out vec4 o;
    void main() { o = vec4(vRed, _Green, 0., 1.); })");
  const auto column = [](int i, float side = 1) {
    // Each column is 0.5 wide, a quarter of clip space and thus one pixel of the picture.
    return glm::scale(glm::translate(Mat4(1), {-0.75f + 0.5f * float(i), 0, 0}), {0.25f * side, 1, 1});
  };
  Add(shader, 0, column(0));
  Add(shader, 1, column(1)).SetFloat("_Green", 1);
  Add(shader, 2, column(2, -1));
  Add(shader, 3, column(3)).SetFloat("_Red", 0);
  EXPECT_EQ(Calls(), 3u) << "another look and a mirrored copy need their own";

  RenderTexture picture(4, 1);
  RenderFrame::DrawInto(picture, list, {});
  picture.ReadBack();
  const std::array<Color, 4> expected = {{{1, 0, 0, 1}, {1, 1, 0, 1}, {1, 0, 0, 1}, {0, 0, 0, 1}}};
  for (int x = 0; x < 4; ++x) EXPECT_EQ(picture.GetPixel(x, 0), expected[size_t(x)]) << x;
}

}  // namespace
}  // namespace engine
