// What ControllerInput shows of the controls: their labels, and the screen on which they are bound anew.
#include "base/Text.h"
#include "core/services/MUI_data.h"
#include "core/services/Platform.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerGlyphs.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/RemapScreen.h"
#include "input/Pads.h"

namespace game {

using engine::Actions;
using engine::Binding;
using engine::InputSource;
using engine::Pads;

namespace {

// Lies below every real rank and is also the starting value of the search, so that a control with
// this rank is never chosen.
constexpr int kNeverShown = -1;

// The key is looked up without spaces: "Left Shift" becomes "tKeyName_LeftShift". A part without a
// translation stays as it is. A space at either end is put back, so that a name split at " + "
// keeps its look when joined again.
std::string TranslateKeyPart(std::string_view part) {
  const std::string key = "tKeyName_" + engine::ReplaceAll(part, " ", "");
  if (part.empty() || !Trl::Has(key)) return std::string(part);
  return (part.starts_with(' ') ? " " : "") + Trl::Get(key) + (part.ends_with(' ') ? " " : "");
}

std::string NameOfPadKey(const Binding& binding, int side) {
  return ControllerInput::TranslateControlKeyName(KeyName(Pads::KeyOf(engine::PadElement(binding.element), side)));
}

// As one says it: left and right, but up and down.
int FirstNamedSide(engine::PadElement stick) {
  return stick == engine::PadElement::leftStickY || stick == engine::PadElement::rightStickY ? 1 : -1;
}

// Of several controls for an action, the one with the highest rank is shown.
int RankOf(const Binding& binding, int dir) {
  // Where keys act as a stick, each of its sides is a button.
  const bool hasSides = binding.source == InputSource::pad && ControllerInput::IsPadTheKeyboard();
  // With no side asked for, anything fits. For one side, a button fits if its direction has the
  // same sign, while a whole stick fits only if keys act as it, as a real stick has no button for
  // that side.
  const bool fits = dir == 0 || (binding.isAxis ? hasSides : (binding.direction > 0) == (dir > 0));
  if (!binding.isEnabled || !fits) return kNeverShown;
  // Keyboard 0, mouse 1, pad 2: with the default map Aim is shown as the left trigger, not as the
  // right mouse button.
  if (binding.source == InputSource::keyboard) return ControllerInput::HaveAttachedKeyboard() ? 0 : kNeverShown;
  if (binding.source == InputSource::mouse)
    return ControllerInput::HasMouseButton(binding.ElementName()) ? 1 : kNeverShown;
  return 2;
}

}  // namespace

std::optional<ControlLabel> ControllerInput::GetActionControlText(eAction action, int dir) {
  ForceCreate();
  if (!Answers() || !instance->remapScreen || size_t(action) >= ACTION_BUTTONS().size()) return std::nullopt;
  const bool isTurnedRound = action == eAction::FlyVertical && MUI_data::Get(eCheck::invertAxisY);
  std::optional<Binding> best;
  for (Binding binding : Actions::Bindings(ACTION_BUTTONS()[size_t(action)])) {
    // Changes the loop's copy only; the binding in use keeps its direction. The label must follow
    // the inverted axis, or up and down would be swapped in the help.
    if (isTurnedRound) binding.direction = -binding.direction;
    // The strict comparison keeps the first of several controls with equal rank.
    if (RankOf(binding, dir) > (best ? RankOf(*best, dir) : kNeverShown)) best = binding;
  }
  if (!best) return std::nullopt;
  ControlLabel label = LabelOf(*best, dir);
  return label.text.empty() ? std::nullopt : std::optional(std::move(label));
}

// Keys that act as a pad are named one by one, while a real pad gets its sign. A whole axis
// without a side yields two key names, such as left and then right for an unreversed leftStickX.
ControlLabel ControllerInput::LabelOf(const Binding& binding, int dir) {
  if (binding.source == InputSource::pad && IsPadTheKeyboard()) {
    if (!binding.isAxis) return {nullptr, NameOfPadKey(binding, 1), binding.source};
    // On a reversed axis the product swaps the keys: dir -1 and direction -1 give side 1.
    if (dir != 0) return {nullptr, NameOfPadKey(binding, dir * binding.direction), binding.source};
    const int first = FirstNamedSide(engine::PadElement(binding.element)) * binding.direction;
    return {nullptr, NameOfPadKey(binding, first) + " " + NameOfPadKey(binding, -first), binding.source};
  }
  const std::optional<ControlLabel> glyph =
      ControllerGlyphs::GetGlyph(binding, Pads::InUse() ? Pads::InUse()->typeId : "");
  // A sign without a loaded font could not be drawn, so the element's name is used; mouse and
  // keyboard bindings, which have no sign, end up there too.
  if (glyph && glyph->glyphFont) return *glyph;
  return {nullptr, TranslateControlKeyName(binding.ElementName()), binding.source};
}

int ControllerInput::LabelsVersion() {
  return instance ? instance->labelsVersion : 0;
}

bool ControllerInput::HasMouseButton(std::string_view name) {
  // The engine reads three buttons of a mouse.
  constexpr std::string_view kButtons[] = {"Left Mouse Button", "Right Mouse Button", "Mouse Button 3"};
  return HaveAttachedMouse() && std::ranges::find(kButtons, name) != std::end(kButtons);
}

std::string ControllerInput::TranslateControlKeyName(std::string_view keyname) {
  const std::vector<std::string_view> pieces = engine::Split(keyname, '+');
  std::vector<std::string> parts(pieces.begin(), pieces.end());
  // "Ctrl++" splits into "Ctrl", "" and ""; dropping the last piece and adding the plus to the one
  // before leaves "Ctrl" and "+", which join to "Ctrl++" again.
  if (parts.size() > 1 && parts.back().empty()) {  // the plus key itself
    parts.pop_back();
    parts.back() += '+';
  }
  for (std::string& part : parts) part = TranslateKeyPart(part);
  return engine::Join(parts, "+");
}

bool ControllerInput::OpenControlsSetup(const Callback<>& callbackAfterClosed) {
  ForceCreate();
  if (!Answers() || !instance->remapScreen) return false;
  RemapScreen& screen = *instance->remapScreen;
  screen.showKeyboardAndMouse = !(Platform::mobile || Platform::console) || Platform::editor;
  screen.closed = {instance.Get(), &ControllerInput::onRemapScreenClosed};
  // The callback is stored only after the screen has opened; on failure the caller gets false and
  // its callback is not kept.
  if (!screen.Open()) return false;
  instance->callbackAfterClosed = callbackAfterClosed;
  return true;
}

bool ControllerInput::IsRemapScreenOpen() {
  return instance && instance->remapScreen && instance->remapScreen->IsOpen();
}

void ControllerInput::onRemapScreenClosed() {
  // The member is emptied before the call, so that a callback which opens the screen again can
  // store a new one without losing it.
  std::exchange(callbackAfterClosed, {})();
}

void ControllerInput::OnChangedLanguage() {
  if (instance) instance->UpdateLocalization();
}

// The remapping screen's own texts are keys, which follow the language by themselves.
void ControllerInput::UpdateLocalization() {
  // Whoever keeps a label compares this number, so it has to rise although no binding has changed.
  ++labelsVersion;
  for (const eAction action : engine::ValuesOf<eAction>()) {
    // FlyVertical, for example, reads "tAI_FlyVertical"; an axis also needs the keys ending in
    // "_Pos" and "_Neg" for its two sides.
    const std::string key = "tAI_" + engine::NameOf(action);
    Actions::Texts texts{Trl::Get(key), {}, {}};
    if (IsAxisAction(action)) texts = {texts.name, Trl::Get(key + "_Pos"), Trl::Get(key + "_Neg")};
    Actions::SetTexts(ACTION_BUTTONS()[size_t(action)], std::move(texts));
  }
}

}  // namespace game
