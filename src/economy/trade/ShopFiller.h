// Makes up the stock of the foreign station where the player is docked: much of what it makes, little of what it needs.
#pragma once

namespace game {

class Shop;

class ShopFiller {
 public:
  static void Fill(Shop& shop);
};

}  // namespace game
