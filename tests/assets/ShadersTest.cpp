/*
 * Compiles the shader files on an offscreen device, once for each detail setting, so that an error
 * in one fails here by name. The device must be open before a program is asked for. Parts without
 * a main of their own are covered by the files that include them.
 */
#include <SDL2/SDL_stdinc.h>
#include <gtest/gtest.h>

#include "data/Resources.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Quality.h"
#include "graphics/Shader.h"

namespace engine {
namespace {

std::string ShaderText(const std::string& name) {
  return *Resources::Text("shaders/" + name);
}

// A file that others include is compiled with them.
bool IsIncluded(const std::string& name, const std::vector<std::string>& all) {
  return std::ranges::any_of(all, [&](const std::string& other) {
    return ShaderText(other).find("#include \"" + name + '"') != std::string::npos;
  });
}

TEST(Shaders, EveryFileCompilesInBothDetails) {
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  ASSERT_TRUE(GraphicsDevice::Open({.width = 64, .height = 64, .waitForDisplay = false}));
  const std::vector<std::string> all = Resources::List("shaders", {"glsl"});
  ASSERT_FALSE(all.empty());
  for (const std::string& name : all) {
    const std::string text = ShaderText(name);
    // Without a "#fragment" mark the inner search gives npos, the outer one then finds nothing,
    // and the file counts as a part.
    const bool isWhole = text.find("void main", text.find("#fragment")) != std::string::npos;
    if (!isWhole && IsIncluded(name, all)) continue;
    for (const int detail : {300, 200}) {
      Quality::SetShaderDetail(detail);
      EXPECT_TRUE(Shader::Find(name)->Program()) << name << " with detail " << detail;
    }
  }
}

}  // namespace
}  // namespace engine
