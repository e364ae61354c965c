// Tells what is at a place of the star map: who, how many, whether one can dock, what is traded there. Whatever it
// shows is the target of the next jump. Tapping a fleet again shows the others at its place.
#pragma once

#include "state/player/Handles.h"
#include "ui/builders/Build.h"

namespace game {

class FlightSettingsWindow;

class FleetWindow : public Behaviour {
  BEHAVIOUR(FleetWindow, Behaviour)

 public:
  void Open(const FleetPtr& f);  // shows the window, too
  void Hide();
  void Setup(const FleetPtr& f);
  const FleetPtr& GetFleet() const { return fleet; }

  Vec2 size{0};
  bool showJumpButton = true;
  Ref<FlightSettingsWindow> jumpWindow;  // shown while the player can jump there
  Ref<SceneObject> selection;            // the sign around what is shown

 private:
  struct Line {
    std::string icon;
    std::string text;
    Tone tone = Tone::text;
  };

  FleetPtr FindFleetInOrder(const FleetPtr& f) const;
  void Print();
  void DescribePlace();
  void DescribeFleet();
  bool DescribeWormhole();
  void DescribeJob();
  void DescribeDock();
  void AddDistance();
  void PrintHeader(Area& area) const;
  void PrintLines(Area& area) const;
  void PrintWares(Area& panel) const;
  bool CanJump() const;

  FleetPtr fleet, lastFleet, lastTapped;
  std::string title, subtitle;
  std::vector<Line> lines;
  bool hasWares = false;
  bool isJumpForbidden = false;  // by the job that the player has taken
};

}  // namespace game
