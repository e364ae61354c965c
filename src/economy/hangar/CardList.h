// Base of the lists of weapons and ammunition: copies of a card, stacked downwards from where that stands. They are
// made anew whenever the shown ship is.
#pragma once

#include "economy/hangar/ShownShipView.h"

namespace game {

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
  template <class Card>
  Card& CopyCard(const Card& original, float y) {
    return *CopyObject(original.Object(), y).template Get<Card>();
  }

 private:
  SceneObject& CopyObject(const SceneObject& original, float y);

  Ref<SceneObject> tags;
};

}  // namespace game
