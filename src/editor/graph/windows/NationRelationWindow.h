// A table of who is at war with whom in the game as it stands, for the nations whose relations can change.
#pragma once

#include "editor/graph/windows/NationRelationWindowRow.h"
#include "ui/windows/Window.h"

namespace game {

class NationRelationWindow : public Window {
  BEHAVIOUR(NationRelationWindow, Window)

 public:
  static NationRelationWindow& Create(const Area& screen);  // hidden

  static bool FilterNation(int idx);
  static void BuildSign(const Area& place, bool atWar);
  virtual NationRelationWindowRow::EnemiesCallback AreEnemies() const;
  virtual void Build();

  void OnEnable() override { Build(); }

 private:
  Ref<SceneObject> holder;
  Vec2 size{0};  // of the table
};

}  // namespace game
