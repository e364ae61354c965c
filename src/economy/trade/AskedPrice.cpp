/*
 * Writes a price on a button and repaints the button whenever the player's credits change. Show
 * puts the component on the text's own object and stores the price; Print then colours the parts
 * of the button around it. Their normal looks are remembered when they are first collected, so a
 * look given to a part later is overwritten by the next Print.
 */
#include "economy/trade/AskedPrice.h"

#include "economy/hangar/Wording.h"
#include "economy/trade/GoldManager.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/services/Theme.h"

namespace game {
namespace {

// Lit plates go out, icons take the colour of the words.
MaterialPtr GreyLook(const MaterialPtr& look, Color words) {
  for (const FrameKind kind : {FrameKind::button, FrameKind::chip})
    if (look == Theme::FrameMaterial(kind, FrameLook::accent)) return Theme::FrameMaterial(kind);
  // Icons are known by their texture, since their materials differ with the colour.
  const bool isIcon = look && look->GetTexture() && look->GetTexture() == Theme::IconMaterial()->GetTexture();
  return isIcon ? Theme::IconMaterial(words) : look;
}

// The pad's frame and sign hang below the button that is selected.
bool IsMark(const SceneObject* object) {
  while (object && object->Tag() != ControllerSelectionWindow::kMark) object = object->Parent();
  // The loop stops at the marked ancestor or at null, so the pointer itself is the answer.
  return object;
}

}  // namespace

BEHAVIOUR_TABLE(AskedPrice) {}

void AskedPrice::Show(const Ref<Text3D>& text, int credits, const std::string& words, Terms terms) {
  if (!text) return;
  Write(text, words.empty() ? wording::Price(credits) : words);
  AskedPrice& asked = text->Object().GetOrAdd<AskedPrice>();
  asked.price = credits;
  asked.terms = terms;
  asked.Print();
}

void AskedPrice::OnFrame() {
  if (seenCredits != GoldManager::Get()) Print();
}

void AskedPrice::FindParts() {
  const auto* const button = Object().GetUpwards<MUI_click_Effect>();
  if (!button) return;
  // GreyLook hands back the same material for whatever does not change, so the comparison keeps
  // such renderers out of the list.
  for (MeshRenderer* const drawn : button->Object().GetAllBelow<MeshRenderer>(engine::Search::all))
    if (!IsMark(&drawn->Object()) && GreyLook(drawn->GetMaterial(), {}) != drawn->GetMaterial())
      parts.push_back({.renderer = drawn, .look = drawn->GetMaterial()});
  for (Text3D* const text : button->Object().GetAllBelow<Text3D>(engine::Search::all))
    if (!IsMark(&text->Object())) parts.push_back({.text = text, .color = text->GetColor()});
}

void AskedPrice::Print() {
  // Without a button above it the list stays empty: nothing is coloured, and the next Print
  // searches again.
  if (parts.empty()) FindParts();
  seenCredits = GoldManager::Get();
  // A price below 1 can always be paid. The overload that takes canPay relies on this by passing 0
  // for yes and INT32_MAX for no.
  const bool canPay = price < 1 || GoldManager::CanPay(price);
  const Theme::Colours& colours = Theme::Get().colours;
  const Color words = terms == kLoan ? colours.text : colours.secondText;
  for (const Part& part : parts) {
    if (part.text) {
      // When credits fall short only the price itself turns to the danger colour. The button's
      // other words get the secondary colour, or the normal one with a loan.
      part.text->SetColor(canPay ? part.color : &part.text->Object() == &Object() ? colours.danger : words);
    } else if (part.renderer) {
      part.renderer->SetMaterial(canPay ? part.look : GreyLook(part.look, words));
    }
  }
}

}  // namespace game
