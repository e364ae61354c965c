// The colours, sizes and frames of the interface, read once from assets/ui/theme.json. Lengths are units of a screen
// that is 10 high, times are seconds.
#pragma once

#include "graphics/Material.h"
#include "graphics/letters/TextLayout.h"

namespace game {

enum class FrameKind { window, button, row, chip };
enum class FrameLook {
  normal,
  selected,
  pressed,
  danger,
  accent,
  field,   // a place to type
  typing,  // the same while it is typed into
  hint,
  list,   // of choices, over other controls
  dense,  // a panel full of text
  tab,
  activeTab,
  flight,  // over the open scene; as clear as the player wants it
  grip,    // of a scroll bar
  count
};

struct Theme {
  static const Theme& Get();

  struct Colours {
    engine::Color glass, denseGlass;  // panels; windows full of text
    engine::Color raised, row, selectedRow;
    engine::Color line, buttonLine, brightLine, buttonBrightLine;
    engine::Color text, secondText;
    engine::Color accent, textOnAccent;
    engine::Color information, success, danger, hot;
    engine::Color canBeAdded;  // the second part of a two-part bar
    engine::Color scrollTrack;
    engine::Color veil, dialogueVeil;  // behind a window, behind a dialogue
    engine::Color outline;             // of texts over the open scene
  } colours;

  // Heights of the em.
  struct Texts {
    float label, row, title, mainButton;
    float outline;  // its width
  } texts;

  // All frames have two cut corners with a bright line along them.
  struct Frame {
    float cut;
    float arm;                // how far the bright line reaches from the corner
    float sheen, sheenDepth;  // light at the top
  };
  std::array<Frame, 4> frames;
  struct FrameLines {
    float line, selected, bright;
  } frameLines;
  struct Look {
    engine::Color fill, line, bright;
  };
  std::array<std::array<Look, size_t(FrameLook::count)>, 4> looks;  // by kind and look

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
  // Frames are drawn by their shader, on meshes of SlicedMesh.
  static const engine::MaterialPtr& FrameMaterial(FrameKind kind, FrameLook look = FrameLook::normal);
  // For the meshes of the icon texture, and for plain squares.
  static engine::MaterialPtr IconMaterial(engine::Color tint = {});
  static engine::MaterialPtr PlainMaterial(engine::Color colour);

  // Throws with the line and the member that is wrong.
  static Theme Read(const std::string& text);
};

}  // namespace game
