/*
 * Keeps a text showing the player's credits. OnFrame compares the amount with the last one
 * printed, so the text is rebuilt only after a change, and listeners on an active object are told
 * of it.
 */
#include "economy/screens/CashCounter.h"

#include "base/Text.h"
#include "core/services/Trl.h"
#include "economy/trade/GoldManager.h"
#include "graphics/Text3D.h"
#include "ui/services/UiMessage.h"

namespace game {
namespace {

constexpr std::string_view kWithDecimalComma[] = {"DE", "ES", "FR", "PL", "RU"};

}  // namespace

BEHAVIOUR_TABLE(CashCounter) {
  table.Fields<&CashCounter::textFormat>();
  table.Operation<&CashCounter::Print>("Print");
}

void CashCounter::OnStart() {
  textFormat = engine::Trim(textFormat);
  Print();
}

void CashCounter::OnFrame() {
  if (cash != GoldManager::Get()) Print();
}

void CashCounter::Print() {
  cash = GoldManager::Get();
  const std::string value = GetFormattedValue(cash);
  if (engine::Text3D* text = Object().Get<engine::Text3D>())
    text->text = textFormat.empty() ? value : Trl::GetFormat(textFormat, value, "");
  if (Object().IsActiveInHierarchy()) Object().Send(UiMessage::TextChanged);
}

std::string CashCounter::GetFormattedValue(int val) {
  // Small amounts stand in full; from 10000 on they are shortened to thousands with one decimal,
  // so 12345 becomes 12.3, or 12,3 in the languages listed above.
  if (val < 10000) return std::to_string(val) + Trl::credits_letter();
  std::string thousands = fmt::format("{:.1f}", val / 1000.0);
  const bool hasComma = std::ranges::find(kWithDecimalComma, Trl::GetLanguage()) != std::end(kWithDecimalComma);
  if (hasComma) std::ranges::replace(thousands, '.', ',');
  return thousands + Trl::Get("tResourceValueSuffix_kilo") + " " + Trl::credits_letter();
}

}  // namespace game
