/*
 * Switches between offers and sale, choosing the tab anew whenever the page is enabled.
 */
#include "economy/screens/hangar/ShipsPage.h"

#include "economy/screens/hangar/ShipsShopWindow.h"
#include "ui/common/Show.h"
#include "ui/elements/RadioGroup.h"

namespace game {

BEHAVIOUR_TABLE(ShipsPage) {}

void ShipsPage::OnEnable() {
  ShowTab(ShipsShopWindow::GetOffers().empty() ? kSale : kOffers);
}

void ShipsPage::OnDisable() {
  // Both are hidden, whichever was open, so ShowTab starts from a closed page next time.
  Show(offers, false);
  Show(sale, false);
}

void ShipsPage::ShowTab(int tab) {
  if (tabs) tabs->SetActiveItem(tab);
  Show(tab == kOffers ? sale : offers, false);
  Show(tab == kOffers ? offers : sale, true);
}

}  // namespace game
