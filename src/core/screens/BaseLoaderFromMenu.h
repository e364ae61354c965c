// Tells the campaign's introduction before the first flight, one paragraph after the other, each for as long as reading
// it takes.
#pragma once

#include <string_view>

#include "base/Curve.h"
#include "ui/common/Common.h"

namespace game {

class LightPlanetInMenu;

class BaseLoaderFromMenu : public Behaviour {
  BEHAVIOUR(BaseLoaderFromMenu, Behaviour)

 public:
  static constexpr int MostLines = 15;  // on the screen together, above the button

  struct Count {
    int words = 0, stops = 0;
    bool operator==(const Count&) const = default;
  };
  static Count CountWords(std::string_view text);  // all but the last one, and the marks at which readers pause
  static int CountLines(std::string_view text);
  float CalculateTime(std::string_view text) const;  // in seconds
  void StartNow();

  void OnStart() override;
  void OnFrame() override;

  Ref<LightPlanetInMenu> planet;
  Ref<MeshRenderer> mr;  // shows the planet
  Ref<SceneObject> bkgStars;
  Ref<Text3D> paragraph;  // the template
  Ref<SceneObject> startButton;
  Ref<Text3D> tmStart;  // its caption
  engine::Curve fadeCurve = engine::Curve::EaseInOut(0, 0, 1, 1);
  int wordsPerMinute = 150;
  float stopsCharTime = 0.75f;
  float minTime = 1;
  float fadeInTime = 1;
  float posOffset = 3;

 private:
  static constexpr float MaxParagraphHeight = 2;
  static constexpr int Paragraphs = 3;  // on the screen together

  struct Part {
    Ref<Text3D> text;
    double textFadeIn = 0, textFadeOut = 0;  // when they began; 0: not yet
    float readTime = 0;
    float down = 0;           // from the highest one
    bool coversLast = false;  // which therefore makes way at once
    float alpha = 0;
  };

  Routine Intro();
  Routine OfferSkipping();
  void ShowBackground();
  void BuildParagraphs(int count);
  void PlaceParagraphs();
  Part MakeParagraph(const std::string& text);
  void SetCaption(const std::string& key);
  void FadeParagraph(size_t i, double now);

  std::vector<Part> parts;
  float targetX = 0;
};

}  // namespace game
