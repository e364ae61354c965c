/*
 * Keeps switches and sliders in shared arrays and stores them as one text: a digit per switch, a
 * bar, then the slider values separated by "x". Get and Set run Init on first use; the slider
 * calls do not, so Init has to come before them. The not-saved switches stay out of the text.
 */
#include "core/services/MUI_data.h"

#include <algorithm>

#include "base/Numbers.h"
#include "base/Text.h"
#include "data/Store.h"
#include "device/Tilt.h"

namespace game {

using engine::Store;

void MUI_data::Init() {
  ready = true;
  InitDefaults();
  Load();
}

void MUI_data::InitDefaults() {
  // In the order of eCheck, which is also the order of the stored digits: these defaults are
  // written as "0110100101000001".
  statesB = {false, true, true, false, true, false, false, true, false, true, false, false, false, false, false, true};
  statesF = {0.8f, 1, 0.8f, 0.5f, 0.5f, 0.9f, 1, 1};
}

bool MUI_data::CanLoad() {
  return Store::Plain().Has(Key());
}

void MUI_data::Load() {
  if (!CanLoad()) return;
  // Read leaves gaps untouched, so without this reset a short text would keep values from before
  // the load.
  InitDefaults();
  Read(Store::Plain().GetText(Key()));
  ready = true;
}

void MUI_data::Save() {
  Store::Plain().SetText(Key(), Written());
  Store::Flush();
}

std::string MUI_data::Written() {
  std::string text;
  for (const bool on : statesB) text += on ? '1' : '0';
  for (size_t i = 0; i < statesF.size(); ++i) {
    text += i == 0 ? '|' : 'x';
    text += engine::ToShortText(statesF[i]);
  }
  return text;
}

// What the text lacks, or what is no number in it, keeps its default.
void MUI_data::Read(std::string_view text) {
  const size_t bar = text.find('|');
  const std::string_view switches = text.substr(0, bar);
  for (size_t i = 0; i < statesB.size() && i < switches.size(); ++i) statesB[i] = switches[i] == '1';
  // Without a bar the whole text was switches; going on would wrap npos + 1 to 0 and read those
  // digits as the first slider.
  if (bar == text.npos) return;
  // Earlier versions wrote the decimal separator of the player's language.
  const std::string numbers = engine::ReplaceAll(text.substr(bar + 1), ",", ".");
  const auto pieces = engine::Split(std::string_view(numbers), 'x');
  for (size_t i = 0; i < statesF.size() && i < pieces.size(); ++i) statesF[i] = engine::FloatOr(pieces[i], statesF[i]);
}

bool MUI_data::SteersByStick() {
  return Get(eCheck::useVirtualJoystick) || !engine::Tilt::IsThere();
}

void MUI_data::Set(int i, bool v) {
  if (!ready) Init();
  if (i >= 0 && i < countB) statesB[size_t(i)] = v;
}

void MUI_data::Switch(eCheck i) {
  Set(int(i), !Get(i));
}
void MUI_data::SetFloat(eSlider i, float v) {
  // Sliders hold 0 to 1, so 1.5 is kept as 1.
  if (i < eSlider::num) statesF[size_t(i)] = std::clamp(v, 0.0f, 1.0f);
}

void MUI_data::SetNS(int i, bool v) {
  if (i >= 0 && i < countNS) statesNS[size_t(i)] = v;
}

void MUI_data::SwitchNS(eCheckNotSaved i) {
  SetNS(int(i), !GetNS(i));
}

}  // namespace game
