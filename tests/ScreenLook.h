// For tests that open screens in every size and language, and look for texts that do not fit:
//
//   class Shop : public ScreenLook {};
//   TEST_P(Shop, HasRoom) { for (const char* language : Languages()) { ...; Tap("Buy", "buying"); } }
//   INSTANTIATE_TEST_SUITE_P(Sizes, Shop, ScreenLook::Sizes(), ScreenLook::NameOfSize);
//
// With PICTURES=/tmp each look is saved as a picture, and ONLY=DE picks one language.
#pragma once

#include <gtest/gtest.h>

#include "app/GameDriver.h"
#include "ui/common/Common.h"

namespace game {

class ScreenLook : public testing::TestWithParam<std::pair<int, int>> {
 public:
  static auto Sizes() { return testing::Values(std::pair(1280, 720), std::pair(2400, 1080), std::pair(1024, 768)); }
  static std::string NameOfSize(const testing::TestParamInfo<ParamType>& size) {
    return std::to_string(size.param.first);
  }
  static std::vector<const char*> Languages();
  static void PrepareForPictures(int width, int height);  // before the game is started
  static bool TakesPictures();
  // A text that was shrunk by more than a quarter is hard to read; one beyond the screen cannot be read at all.
  static void Look(const std::string& name);
  static void LookAt(const Text3D& text, const std::string& name);
  // All texts whose keys begin like this, one after the other: `show` writes that of a key where `place` is read.
  static void LookInTurn(const Ref<Text3D>& place, std::string_view family,
                         const std::function<void(const std::string&)>& show);

 protected:
  ScreenLook();

  // These three end with a look.
  void Open(const char* scene, double seconds);
  void Tap(std::string_view control, const std::string& name);
  void Scroll(const std::string& name);

  std::unique_ptr<engine::GameDriver> game;
};

}  // namespace game
