// The colours, sizes and frames of the interface, read once from assets/ui/theme.json. Lengths are units of a screen
// that is 10 high, times are seconds.
#pragma once

#include "graphics/Material.h"
#include "graphics/TextLayout.h"

namespace game {

enum class FrameKind { window, button, row, chip };
enum class FrameLook { normal, selected, danger, accent };

struct Theme {
  static const Theme& Get();

  struct Colours {
    engine::Color glass, denseGlass;  // panels; windows full of text
    engine::Color raised, row, selectedRow;
    engine::Color line, buttonLine, brightLine, buttonBrightLine;
    engine::Color text, secondText;
    engine::Color accent, textOnAccent;
    engine::Color information, success, danger, hot;
    engine::Color canBeAdded;          // the second part of a two-part bar
    engine::Color veil, dialogueVeil;  // behind a window, behind a dialogue
    engine::Color outline;             // of texts over the open scene
  } colours;

  // Heights of the em.
  struct Texts {
    float label, row, title, mainButton;
    float outline;  // its width
  } texts;

  // A frame picture is cut into nine parts; its border keeps its size.
  struct Frame {
    float border;     // as a part of the picture, on each side
    float scale;      // a border is border * scale units thick
    float cut;        // units that the cut corners take away
    float leastSize;  // a smaller frame has no room for its corners
  };
  std::array<Frame, 4> frames;
  const Frame& GetFrame(FrameKind kind) const { return frames[size_t(kind)]; }

  struct Sizes {
    float button, row, mainButton;  // heights
    float leastTouch;               // of the area that reacts, however small the drawing is
    float rowIcon, buttonIcon, tileIcon, ware, rowWare;
    float switchWidth, switchHeight, checkBox;
    float sliderTrack, sliderKnobWidth, sliderKnobHeight;
    float scrollBar, scrollGrip, bar;
    float windowTitle, windowTitleLeft, line;
  } sizes;

  struct Distances {
    float neighbours, sidePanel, window, screenEdge;
  } distances;

  // Places are measured from the screen's nearest lower corner, angles from the right, against the clock.
  struct Flight {
    float joystickRadius, joystickX, joystickY;
    float mainWeaponRadius, mainWeaponX, mainWeaponY;
    float weaponRadius, weaponDistance;
    std::array<float, 4> weaponAngles;
    float hotFrom;  // heat, 0..1, from which it is shown as such
  } flight;

  struct Motion {
    float pressedSize, press, release;
    float windowIn, windowInSize, windowOut;
    float bar, targetBrackets, hint, sceneFade;
    float disabledOpacity;
  } motion;

  // A text format of this height.
  static engine::TextFormat Text(float em, engine::Color colour, engine::FontStyle style = engine::FontStyle::normal);

  // Shared materials, each made at first use and named after what it shows: "button_selected", "icons", "plain".
  static const engine::MaterialPtr& FrameMaterial(FrameKind kind, FrameLook look = FrameLook::normal);
  // For the meshes of the icon texture, and for plain squares.
  static engine::MaterialPtr IconMaterial(engine::Color tint = {});
  static engine::MaterialPtr PlainMaterial(engine::Color colour);

  // Throws with the line and the member that is wrong.
  static Theme Read(const std::string& text);
};

}  // namespace game
