/*
 * Checks how a shader's text becomes settings and values, how materials copy them, and in which
 * order a list draws. Shaders are made from text in the test, materials hold their own values on
 * top of the shader's, and the draw list sorts by the materials' queues and the places of what is
 * drawn.
 */
#include <gtest/gtest.h>

#include "base/Log.h"
#include "graphics/DrawList.h"
#include "graphics/Material.h"

namespace engine {
namespace {

constexpr std::string_view kText = R"(
#blend premultiplied
#cull none
uniform vec4 _Color; // = 1 0.5 0 1
uniform highp float _Progress, _Progress2; // = 0.25
uniform vec3 uPaint[2]; // = 1 2 3 4 5 6
uniform sampler2D _MainTex; // = clear
#vertex
void main() {}
#fragment
uniform vec4 _Late;
void main() {}
)";

TEST(Shader, DeclaresItsValuesAndHowItMixes) {
  const ShaderPtr shader = Shader::Make("test", kText);
  EXPECT_EQ(Blend::premultiplied, shader->State().blend);
  EXPECT_EQ(Depth::read, shader->State().depth);
  EXPECT_EQ(3000, shader->Queue());
  // Both names of the declaration get the 0.25, and the components without a number become 0.
  EXPECT_EQ(Vec4(0.25f, 0, 0, 0), shader->FindValue("_Progress2")->initial);
  // The six numbers are dealt out three to each element, so the second gets 4 5 6.
  EXPECT_EQ(Vec4(4, 5, 6, 0), shader->FindValue("uPaint[1]")->initial);
  EXPECT_EQ("clear", shader->FindValue("_MainTex")->texture);
  // A value declared inside a stage is found like those above it.
  EXPECT_TRUE(shader->FindValue("_Late"));
  EXPECT_FALSE(shader->FindValue("_Unknown"));
  EXPECT_FALSE(Shader::Find("no/such shader"));
  EXPECT_TRUE(Log::Contains("no shader no/such shader"));
}

TEST(Material, CopiesAreFullAndApart) {
  Material material(Shader::Make("test", kText), "engine");
  material.SetTextureOffset({0.25f, 0.5f});
  material.SetQueue(1997);
  Material copy(material);
  copy.SetColor({0, 1, 0, 1});
  copy.SetTextureScale({2, 2});
  EXPECT_EQ("engine", copy.name);
  EXPECT_EQ(1997, copy.Queue());
  EXPECT_EQ(Vec2(0.25f, 0.5f), copy.GetTextureOffset());
  EXPECT_EQ((Color{1, 0.5f, 0, 1}), material.GetColor());
  EXPECT_EQ(Vec2(1), material.GetTextureScale());
  EXPECT_FALSE(copy.LooksLike(material));
  // A copy without changes looks the same, which includes the texture offset and the queue.
  EXPECT_TRUE(Material(material).LooksLike(material));
}

TEST(DrawList, QueueFirstThenFarToNearThenHierarchy) {
  Mesh mesh;
  const ShaderPtr solid = Shader::Make("solid", ""), mixed = Shader::Make("mixed", "#blend alpha");
  const Material ground(solid), glass(mixed), planet(mixed);
  Material behind(mixed);
  behind.SetQueue(1990);
  DrawList list;
  const auto add = [&](const Material& material, float z, uint32_t order) {
    list.Add({.mesh = &mesh, .material = &material, .center = {0, 0, z}, .order = order});
  };
  add(glass, 5, 0);
  add(glass, 9, 3);
  add(glass, 9.00001f, 2);
  add(ground, 1, 4);
  add(behind, 2, 5);
  list.Sort(View());
  std::vector<uint32_t> orders;
  for (size_t i = 0; i < list.Size(); ++i) orders.push_back(list[i].order);
  // Queue 1990 puts "behind" first although it blends, then comes the solid ground. Of the glass,
  // the two at about 9 come before the one at 5.
  EXPECT_EQ((std::vector<uint32_t>{5, 4, 2, 3, 0}), orders);
}

}  // namespace
}  // namespace engine
