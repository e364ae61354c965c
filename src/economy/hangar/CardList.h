// Base of the lists of weapons and ammunition: copies of a card, stacked downwards from where that stands. They are
// made anew whenever the shown ship is.
#pragma once

#include "economy/hangar/ShownShipView.h"

namespace game {

class ControllerSelectionWindow;

class CardList : public ShownShipView {
  BEHAVIOUR(CardList, ShownShipView)

 public:
  static constexpr float kBetweenCards = 0.12f;

  static void ShowIcon(const Ref<MeshRenderer>& icon, const std::string& path);
  static void MarkCard(const Ref<MeshRenderer>& frame, bool isSelected);

  virtual void Rebuild() {}
  void Print() override;

 protected:
  void ClearCards(const Component& original);
  // Keys and pads go on at the first one that can be paid, and come back to where they were.
  void AddOffer(const Ref<SceneObject>& button) { offers.push_back(button); }
  template <class Card>
  Card& CopyCard(const Card& original, float y) {
    return *CopyObject(original.Object(), y).template Get<Card>();
  }

 private:
  SceneObject& CopyObject(const SceneObject& original, float y);
  void SelectOffer(ControllerSelectionWindow& navigation) const;

  Ref<SceneObject> tags;
  std::vector<Ref<SceneObject>> offers;
};

}  // namespace game
