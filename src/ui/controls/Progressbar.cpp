/*
 * Drives two bands of a material, either at once or as an animation in two phases. The animated
 * SetValue stores target and distance; OnFrame then eases leftProgress towards 1 for PlayGain or
 * PlayLoss, until Finish makes the target the current progress.
 */
#include "ui/controls/Progressbar.h"

#include "graphics/Renderer.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(Progressbar) {}

void Progressbar::OnCreate() {
  if (!mat) Init();
}

void Progressbar::Init() {
  mat = nullptr;
  SetValue(0);
}

// Its renderer's own; values can be set before the bar is live.
const MaterialPtr& Progressbar::Look() {
  // While no renderer is found mat stays null, Write drops its number, and the next call looks
  // again.
  Renderer* const renderer = mat ? nullptr : Object().Get<Renderer>();
  if (renderer) mat = renderer->OwnMaterial();
  return mat;
}

void Progressbar::Write(Name value, float number) {
  if (Look()) mat->SetFloat(value, number);
}

void Progressbar::SetValue(float val) {
  SetValue(val, 0.0f);
}

void Progressbar::SetValue(float val, float val2) {
  if (val2 < 0) {
    // SetValue(0.8, -0.3) shows 0.5 in the first band and 0.3 in the second.
    val = std::max(val + val2, 0.0f);
    val2 = -val2;
  }
  animate = false;
  progress = val;
  Write(kProgress, val);
  Write(kProgress2, val2);
}

void Progressbar::SetValue(float val, bool isAnimated) {
  if (!isAnimated) return SetValue(val);
  // An animation cut short counts as done: the new one starts from its target.
  if (animate) progress = animProgressTotal;
  animDist = std::abs(val - progress);
  // animSecondary starts true for a gain and false for a loss, and flips between the two phases.
  animPositive = animSecondary = val >= progress;
  animProgressTotal = val;
  Write(kProgress, progress);
  Write(kProgress2, 0);
  leftProgress = 0;
  animate = true;
}

void Progressbar::SetPrimaryColor(Color color) {
  if (!Look()) return;
  mat->SetColor("_Color", color);
  mat->SetColor("_ColorBkg", {color.r / 4, color.g / 4, color.b / 4, color.a / 4});
}

void Progressbar::SetSecondaryColor(Color color) {
  if (Look() && (color.r != 0 || color.g != 0 || color.b != 0)) mat->SetColor("_Color2", color);
}

void Progressbar::OnFrame() {
  if (!animate) return;
  // Each step covers a share of what is left, so phaseEnd cuts off the slow tail.
  leftProgress = engine::Lerp(leftProgress, 1, engine::Time::Delta() * animSpeed);
  if (animPositive) {
    PlayGain();
  } else {
    PlayLoss();
  }
}

// First the second band grows to what is gained, then the first one fills it.
void Progressbar::PlayGain() {
  if (leftProgress > phaseEnd) {
    leftProgress = 0;
    // Finish zeroes animDist, so the writes below leave the first band at the target and the
    // second at 0.
    if (!animSecondary) Finish();
    animSecondary = false;
  }
  if (animSecondary) {
    Write(kProgress2, leftProgress * animDist);
  } else {
    Write(kProgress, progress + leftProgress * animDist);
    Write(kProgress2, animDist * (1 - leftProgress));
  }
}

// First the second band takes over what is lost, then it shrinks to nothing.
void Progressbar::PlayLoss() {
  if (leftProgress > phaseEnd) {
    leftProgress = 0;
    if (animSecondary) Finish();
    animSecondary = true;
    // Between the phases this is the whole loss; after Finish it is 0 and clears the band.
    Write(kProgress2, animDist);
  } else if (!animSecondary) {
    Write(kProgress, progress - leftProgress * animDist);
    Write(kProgress2, animDist * leftProgress);
  } else {
    Write(kProgress2, animDist * (1 - leftProgress));
  }
}

void Progressbar::Finish() {
  animDist = 0;
  progress = animProgressTotal;
  animate = false;
}

}  // namespace game
