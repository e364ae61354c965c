/*
 * Checks that pictures keep their pixels through encoding, decoding, lookup by name and sampling.
 * PNG data comes from Texture itself, JPEG data from a helper that writes it with TurboJPEG, so no
 * picture file is needed for these. Rows count from the bottom, as the JPEG test shows. Decode
 * answers unreadable data with null.
 */
#include <gtest/gtest.h>
#include <turbojpeg.h>

#include <random>

#include "graphics/Texture.h"

namespace engine {
namespace {

std::string JpegOf(int width, int height) {
  std::vector<uint8_t> pixels(size_t(width * height * 3), 200);
  std::fill_n(pixels.begin(), pixels.size() / 2, uint8_t(40));  // the upper half is dark
  uint8_t* bytes = nullptr;
  unsigned long size = 0;
  tjhandle writer = tjInitCompress();
  // With bytes null, the library allocates the result, so it has to be copied before tjFree gives
  // it back. A pitch of 0 means rows without gaps.
  tjCompress2(writer, pixels.data(), width, 0, height, TJPF_RGB, &bytes, &size, TJSAMP_420, 90, TJFLAG_PROGRESSIVE);
  std::string jpeg(reinterpret_cast<char*>(bytes), size);
  tjFree(bytes);
  tjDestroy(writer);
  return jpeg;
}

TEST(Texture, PngKeepsPixelsAndTheirPlaces) {
  Texture picture(3, 2);
  picture.SetPixel(0, 0, {1, 0, 0, 1});
  picture.SetPixel(2, 1, {0, 0.6f, 1, 0.2f});
  const TexturePtr back = Texture::Decode(picture.EncodePng());
  ASSERT_TRUE(back);
  EXPECT_EQ(3, back->Width());
  EXPECT_EQ(2, back->Height());
  for (int y = 0; y < 2; ++y) {
    for (int x = 0; x < 3; ++x) EXPECT_EQ(picture.GetPixel(x, y), back->GetPixel(x, y)) << x << ", " << y;
  }
  EXPECT_FALSE(Texture::Decode("no picture"));
  // The signature and the header of a PNG take 33 bytes, so at 50 the size is known but the pixels
  // are cut off.
  EXPECT_FALSE(Texture::Decode(picture.EncodePng().substr(0, 50)));
}

TEST(Texture, JpegIsReadAndNoDamageDoesHarm) {
  const std::string jpeg = JpegOf(64, 48);
  const TexturePtr whole = Texture::Decode(jpeg);
  ASSERT_TRUE(whole);
  EXPECT_EQ(whole->Width(), 64);
  EXPECT_EQ(whole->Height(), 48);
  // Row 40 from the bottom is row 7 from the top and thus dark. Both samples keep away from the
  // edge at 24, where compression blurs, and the tolerance is about 5 of 255 steps.
  EXPECT_NEAR(whole->GetPixel(30, 40).r, 40 / 255.0f, 0.02f);
  EXPECT_NEAR(whole->GetPixel(30, 5).r, 200 / 255.0f, 0.02f);

  std::mt19937 dice(1);
  for (int i = 0; i < 3000; ++i) {
    std::string damaged = jpeg;
    // The first two bytes mark a JPEG and are spared, so that the data still gets to the JPEG
    // reader.
    for (int count = 0; count < 1 + i % 5; ++count) damaged[2 + dice() % (damaged.size() - 2)] = char(dice());
    if (i % 7 == 0) damaged.resize(dice() % damaged.size());
    Texture::Decode(damaged);  // the sanitizers look on
  }
}

TEST(Texture, FilesAreReadWhenTheirPixelsAreNeeded) {
  const TexturePtr picture = Texture::Find("LanguageFlags/UI_languages_flags_EN");
  ASSERT_TRUE(picture);
  EXPECT_EQ(picture, Texture::Find("languageflags/ui_languages_flags_en"));
  EXPECT_EQ(144, picture->Width());
  const Color middle = picture->GetPixel(40, 40);
  EXPECT_GT(middle.a, 0.5f);
  picture->SetPixel(0, 0, {1, 0, 0, 1});
  EXPECT_EQ((Color{1, 0, 0, 1}), picture->GetPixel(0, 0));
  // Writing one pixel first must not cost the others that came from the file.
  EXPECT_EQ(middle, picture->GetPixel(40, 40));
  EXPECT_EQ(nullptr, Texture::Find("LanguageFlags/none"));
}

TEST(Texture, SamplesBetweenPixelsAndKeepsTheBorder) {
  Texture picture(2, 2, {.floats = true});
  picture.SetPixel(1, 0, {2, 0, 0, 1});
  picture.SetPixel(1, 1, {4, 0, 0, 1});
  // The middle of four pixels is their mean: (0 + 2 + 0 + 4) / 4 = 1.5. Whole numbers hit a pixel
  // exactly, and places outside take the nearest one, so (7, 3) reads (1, 1).
  EXPECT_FLOAT_EQ(1.5f, picture.Sample(0.5f, 0.5f).r);
  EXPECT_FLOAT_EQ(2, picture.Sample(1, 0).r);
  EXPECT_FLOAT_EQ(4, picture.Sample(7, 3).r);
  EXPECT_FLOAT_EQ(0, picture.Sample(NAN, 0).r);
}

}  // namespace
}  // namespace engine
