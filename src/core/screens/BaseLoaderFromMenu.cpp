/*
 * OnStart goes straight to the mission if the player's time is not 0. Otherwise two routines run
 * side by side: one offers the button after the first pause, the other builds the paragraphs and
 * brings them on in turn. Intro merely stamps each part with the moments its fades begin; OnFrame
 * turns these stamps into opacity and position.
 */
#include "core/screens/BaseLoaderFromMenu.h"

#include "base/Utf8.h"
#include "core/services/SceneName.h"
#include "core/services/Translate.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/CampaignData.h"
#include "logic/campaigns/CampaignLocalization.h"
#include "scene/Scenes.h"
#include "scene/Time.h"
#include "scenery/space/LightPlanetInMenu.h"
#include "scenery/space/PlanetPictures.h"
#include "state/player/Player.h"
#include "ui/text/MUI_setup_LineBreak.h"
#include "ui/text/TextSize.h"

namespace game {

using engine::Clamp01;
using engine::Seconds;
using engine::Time;

BEHAVIOUR_TABLE(BaseLoaderFromMenu) {}

namespace {

constexpr double kFirstPause = 2.5;  // seconds

}  // namespace

// A word is counted at the blank that ends it: "Go on, pilot" gives 2 words and 1 stop.
BaseLoaderFromMenu::Count BaseLoaderFromMenu::CountWords(std::string_view text) {
  constexpr std::u32string_view kStops = U"!,-.:;?！，、。：；？";
  Count count;
  int wide = 0;  // Chinese and Japanese have no blanks: two of their letters count as a word
  for (size_t i = 0, lastSpace = 0; !text.empty(); ++i) {
    const char32_t letter = engine::TakeCharacter(text);
    // Asked first, so that a full-width mark is a stop and not half a word.
    if (kStops.find(letter) != kStops.npos) {
      ++count.stops;
    } else if (TextSize::IsWide(letter)) {
      ++wide;
    } else if (letter == ' ') {
      // The second of two blanks in a row fails this test, so no empty word is counted.
      if (i > lastSpace + 1) ++count.words;
      lastSpace = i;
    }
  }
  count.words += wide / 2;
  return count;
}

int BaseLoaderFromMenu::CountLines(std::string_view text) {
  return 1 + int(std::ranges::count(text, '\n'));
}

// With 150 words a minute and 0.75 s a stop, 20 words and 3 stops take 8 + 2.25 = 10.25 s. Short
// texts get at least minTime, empty ones nothing.
float BaseLoaderFromMenu::CalculateTime(std::string_view text) const {
  if (text.empty()) return 0;
  const Count count = CountWords(text);
  return std::max(minTime, float(count.words) * 60 / float(wordsPerMinute) + stopsCharTime * float(count.stops));
}

void BaseLoaderFromMenu::StartNow() {
  engine::Scenes::Load(SceneName::mission);
}

void BaseLoaderFromMenu::OnStart() {
  if (Player::GetTime() != 0) return StartNow();
  Run(OfferSkipping());
  Run(Intro());  // second: an empty one offers the start in the same moment
}

Routine BaseLoaderFromMenu::Intro() {
  const CampaignDataPtr campaign = Campaign::GetCurrent();
  startButton->SetActive(false);
  ShowBackground();
  BuildParagraphs(campaign ? int(campaign->intro.size()) : 0);
  co_await Seconds(kFirstPause);

  for (size_t i = 0; i < parts.size(); ++i) {
    parts[i].text->Object().SetActive(true);
    parts[i].textFadeIn = Time::Unscaled();
    co_await Seconds(parts[i].readTime);
    // The last paragraph gets no fade-out and stays. FadeParagraph relies on this when it reads
    // parts[i + 1].
    if (i + 1 < parts.size()) parts[i].textFadeOut = Time::Unscaled();
  }
  SetCaption("tStartCTA");
}

Routine BaseLoaderFromMenu::OfferSkipping() {
  co_await Seconds(kFirstPause);
  SetCaption("tSkipIntro");
  startButton->SetActive(true);
}

void BaseLoaderFromMenu::SetCaption(const std::string& key) {
  Translate& caption = tmStart->Object().GetOrAdd<Translate>();
  caption.oryginalText = key;
  caption.TranslateText();
}

void BaseLoaderFromMenu::ShowBackground() {
  const CampaignDataPtr campaign = Campaign::GetCurrent();
  const eIntroType background = campaign ? eIntroType(campaign->introBkg) : eIntroType::Black;
  if (bkgStars) bkgStars->SetActive(background != eIntroType::Black);
  if (!mr) return;
  mr->Object().SetActive(background == eIntroType::StarsWithPlanet);
  const std::string planetName(
      engine::NameOf(campaign ? eSpaceLocationIcon(campaign->planetIcon) : eSpaceLocationIcon::earth));
  mr->SetMaterial(PlanetPictures::InSpace("Planets/planet_space_" + planetName));
}

void BaseLoaderFromMenu::BuildParagraphs(int count) {
  float total = 0;
  for (int i = 0; i < count; ++i)
    total += parts.emplace_back(MakeParagraph(CampaignLocalization::GetIntro(Campaign::GetCurrentId(), i))).readTime;
  PlaceParagraphs();
  paragraph->Object().SetActive(false);
  // 25 s of reading give 0.5 / 25 = 0.02; up to 12.5 s the cap of 0.04 holds. Without paragraphs
  // there is nothing to divide by.
  if (planet) planet->speedX = total > 0 ? std::min(0.04f, 0.5f / total) : 0.04f;
}

// One for which there is no room below the others begins at the top again.
void BaseLoaderFromMenu::PlaceParagraphs() {
  constexpr float kHighest = float(Paragraphs - 1) * MaxParagraphHeight * 0.5f;
  const auto heightOf = [spacing = paragraph->format.lineSpacing](int lines) {
    return spacing * (0.5f * float(lines) + 0.25f);
  };
  const float room = heightOf(MostLines);
  float end = 0, lowestEnd = 0;
  int together = 0;
  // With a spacing of 1 the room is 7.75. Paragraphs of 4, 6 and 5 lines are 2.25, 3.25 and 2.75
  // high: the first two end at 5.5, the third would end at 8.25 and so begins at the top. The
  // second starts at 2.25, less than 2.75, so the third covers it.
  for (Part& part : parts) {
    const float height = heightOf(CountLines(part.text->text));
    // The test for together > 0 lets a paragraph higher than the room stand alone, and ensures
    // that std::prev below has a predecessor.
    if (together == Paragraphs || (together > 0 && end + height > room)) {
      part.coversLast = std::prev(&part)->down < height;
      end = 0;
      together = 0;
    }
    part.down = end;
    end += height;
    lowestEnd = std::max(lowestEnd, end);
    ++together;
  }

  const Vec3 first = paragraph->Place().LocalPosition();
  targetX = first.x;
  // One, two and three parts give 0, 1 and 2. The limit of kHighest also keeps the bounds of the
  // clamp below in order.
  const float usual = std::min(kHighest, std::max(float(parts.size()) - 1, 0.0f) * MaxParagraphHeight * 0.5f);
  // Long text moves the top up until its end fits: a single paragraph of 14 lines at spacing 1 is
  // 7.25 high and starts at 7.25 - 5.75 = 1.5 instead of 0.
  const float top = std::clamp(lowestEnd - (room - kHighest), usual, kHighest);
  for (const Part& part : parts) part.text->Place().SetLocalPosition(first + Vec3(-posOffset, top - part.down, 0));
}

BaseLoaderFromMenu::Part BaseLoaderFromMenu::MakeParagraph(const std::string& text) {
  SceneObject& object = SceneObject::Copy(paragraph->Object(), paragraph->Object().Parent());
  Part part{.text = object.Get<Text3D>()};
  part.text->text = text;
  // Must precede PlaceParagraphs, which takes the height from the line breaks in the text.
  if (auto* const lineBreak = object.Get<MUI_setup_LineBreak>()) lineBreak->BreakNowText(false);
  object.SetActive(false);
  object.SetOpacity(0);
  part.readTime = CalculateTime(part.text->text);
  return part;
}

void BaseLoaderFromMenu::OnFrame() {
  for (size_t i = 0; i < parts.size(); ++i) FadeParagraph(i, Time::Unscaled());
}

void BaseLoaderFromMenu::FadeParagraph(size_t i, double now) {
  Part& part = parts[i];
  if (!part.text || part.textFadeIn == 0) return;
  if (part.textFadeOut == 0) {
    if (part.alpha == 1) return;
    part.alpha = fadeCurve.At(Clamp01(float(now - part.textFadeIn) / fadeInTime));
    const Vec3 place = part.text->Place().LocalPosition();
    part.text->Place().SetLocalPosition({engine::Lerp(targetX - posOffset, targetX, part.alpha), place.y, place.z});
  } else {
    if (part.alpha == 0) return;
    // The next paragraph sets the pace: this one fades during the whole time the next is read, or
    // within fadeInTime if it would be covered.
    const float time = parts[i + 1].coversLast ? fadeInTime : parts[i + 1].readTime;
    part.alpha = 1 - fadeCurve.At(time > 0 ? Clamp01(float(now - part.textFadeOut) / time) : 1);
  }
  part.text->Object().SetOpacity(part.alpha);
}

}  // namespace game
