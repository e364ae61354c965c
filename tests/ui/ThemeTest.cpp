/*
 * Checks the theme and the icons that the interface is drawn with. The theme text is read once as
 * it is and then with one place spoilt at a time, where the error has to name that place. The
 * icons are checked by sampling the pixels of their textures at the places the atlas gives for
 * them.
 */
#include <gtest/gtest.h>

#include "data/Resources.h"
#include "graphics/Atlas.h"
#include "ui/services/Theme.h"

namespace game {
namespace {

TEST(Theme, SaysWhereItIsWrong) {
  const std::string sound = *engine::Resources::Text("ui/theme");
  EXPECT_EQ(engine::Color::Hex(0x0A131F, 0.82f), Theme::Read(sound).colours.glass);
  EXPECT_FLOAT_EQ(200, Theme::Get().flight.weaponAngles[3]);

  for (const auto& [right, wrong, message] : {
           std::tuple("#0A131F 82%", "#0A131F 82", "line 4, colours.glass"),
           std::tuple("\"scrollBar\": 0.08", "\"scrollBar\": \"thin\"", "sizes.scrollBar"),
           std::tuple("\"cut\": 0.22", "\"corner\": 0.22", "button.cut"),
       }) {
    // Each round spoils a fresh copy. If the wanted piece is not in the theme, replace throws
    // outside the try block and the test fails, so a changed theme cannot pass unnoticed.
    std::string text = sound;
    text.replace(text.find(right), std::string_view(right).size(), wrong);
    try {
      Theme::Read(text);
      ADD_FAILURE() << message;
    } catch (const std::exception& error) {
      EXPECT_THAT(error.what(), testing::HasSubstr(message));
    }
  }
}

TEST(Theme, IconsHaveTheirPictures) {
  const engine::Atlas* const icons = engine::Atlas::Find("icons");
  ASSERT_TRUE(icons);
  EXPECT_EQ(15u, icons->List("IconAtlas/eWare").size());
  EXPECT_EQ(nullptr, icons->GetMesh("IconAtlas/eWare/nothing"));

  // The middle of the plus sign is ink, the corner of its cell is not.
  const auto mesh = icons->GetMesh("window/Plus");
  ASSERT_TRUE(mesh);
  // These two corners lie opposite each other, so their mean is the middle of the cell.
  const engine::Vec2 lower = mesh->uv[0], upper = mesh->uv[2], middle = (lower + upper) * 0.5f;
  EXPECT_GT(icons->GetTexture()->Sample(middle.x, middle.y).a, 0.9f);
  EXPECT_EQ(0, icons->GetTexture()->Sample(lower.x, lower.y).a);

  // Coloured icons have a texture of their own, or the white ones would take four times the memory.
  const engine::Texture& white = *icons->GetTexture();
  for (int y = 0; y < white.Height(); y += 3)
    for (int x = 0; x < white.Width(); x += 3) {
      const engine::Color pixel = white.GetPixel(x, y);
      ASSERT_TRUE(pixel.a == 0 || (pixel.r == 1 && pixel.g == 1 && pixel.b == 1)) << x << " " << y;
    }
  const engine::Vec4 ware = icons->Place("IconAtlas/eWare/water");
  // For a coloured icon z is 1 higher than its place in the texture, so that 1 is taken off. x and
  // y are the size, and half of it leads to the middle.
  EXPECT_GT(icons->GetColouredTexture()->Sample(ware.z - 1 + ware.x / 2, ware.w + ware.y / 2).a, 0.9f);
  EXPECT_EQ(Theme::IconMaterial(Theme::Get().colours.text), Theme::IconMaterial(Theme::Get().colours.text));
}

}  // namespace
}  // namespace game
