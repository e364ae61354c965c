// The doors of the docked base, and the screens behind them. The hangar's panels have a tile for each door; whoever
// builds a screen asks for it here and fills it:
//
//   void BuildPaint(BaseScreens& base) {
//     Area page = base.Page(Door::paint, "tUI_Paint");
//     page.Object().Add<PaintWindow>();  // enabled whenever the page is opened
//     Build::MainButton(page.Bottom(1.28f).Right(3), {.text = "tUI_Done", .isWayOn = true}, BaseScreens::Close(page));
//   }
//
// Screens are hidden until their door is used. Like an area, this lives only while the scene is built.
#pragma once

#include <map>

#include "ui/builders/Build.h"

namespace game {

enum class Door { trade, upgrades, equip, paint, station, jobs, dailyPay, skills, ships, inbox, menu, map };

class BaseScreens {
 public:
  static constexpr float kTopLine = 1.1f, kBelowTopLine = 0.12f;
  static constexpr float kColumn = 5.58f;  // the width of a page's side columns

  explicit BaseScreens(Camera& camera);

  const Area& Hangar() const { return hangar_; }  // the screen of the hangar's own panels
  bool IsNarrow() const { return hangar_.Width() < 15; }

  // In the place of the hangar's panels, below a top line of title, credits and cross. The ship can still be turned.
  Area Page(Door door, const std::string& title);
  // The same without the top line.
  Area EmptyPage(Door door);
  // Over the hangar's panels, for a Build::Window.
  Area Overlay(Door door);

  // Credits and cross, cut off the right of a page's top line; the title, off its left.
  void BuildWayBack(Area& topLine) const;
  static Text3D& BuildTitle(Area& topLine, const std::string& title, float width = kColumn);
  void BuildCredits(Area& topLine) const;
  static Press Close(const Area& screen);  // back to the hangar; that saves

  void AddTile(Door door, const Area& place, const Face& face);
  // For a Build::Badge. Its object is the button, which may be hidden.
  const Area& Tile(Door door) const { return tiles_.at(door); }

 private:
  Area Behind(Door door, SceneObject& layer);

  Camera& camera_;
  Area hangar_;
  SceneObject &pages_, &overlays_;
  std::map<Door, Area> tiles_;
};

}  // namespace game
