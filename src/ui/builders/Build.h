// The pieces from which every screen of the game is put together, in the looks of the theme. Each fills the area that
// it is given and returns the component that the screen works with:
//
//   Area screen = Build::Screen(camera, "credits");
//   Area window = Build::Window(screen, {9, 7}, "tCredits", {this, &Credits::Hide});
//   Build::MainButton(window.Bottom(1.28f).Right(3), {.text = "tUI_OK", .isWayOn = true}, {this, &Credits::Hide});
//   Build::Paragraph(window, "tCredits2");
//
// Texts that are keys of the language files are translated, and follow a change of the language. Texts that are too
// long for their place are drawn smaller.
#pragma once

#include "core/services/MUI_data.h"
#include "ui/builders/Area.h"
#include "ui/builders/Press.h"
#include "ui/services/Theme.h"

namespace game {

class CloudSave_Checkbox;
class MUI_Checkbox;
class MUI_ClippedScroll;
class MUI_ComboBox;
class MUI_InputText;
class MUI_MultilineInputText;
class MUI_ScreenKeyboard;
class MUI_Slide;
class MUI_Slider;
class MUI_click_Effect;
class MessageBox;
class Progressbar;
class WindowHelper;
class WindowItem;
namespace UI {
class RadioGroup;
class UIDropdown;
}  // namespace UI

enum class Letters { label, row, title, mainButton };
enum class Tone { text, second, accent, information, success, danger, onAccent };

struct Writing {
  Letters size = Letters::row;
  Tone tone = Tone::text;
  bool bold = false;
  engine::TextAlignment side = engine::TextAlignment::left;
  bool overScene = false;  // with a dark outline, as no panel lies behind it
};

// What a button shows. Icons are named by their path: "window/settings", "IconAtlas/eWare/water".
struct Face {
  std::string text;
  std::string icon = {};
  std::string below = {};  // a second, smaller line
  FrameLook look = FrameLook::normal;
  Tone iconTone = Tone::text;
  bool atLeft = false;  // in menus, where buttons of one width stand below each other
  // It merely goes on, opens or closes something: the first press of a key may click it unseen. A button that spends,
  // sells, drops or changes anything is none.
  bool isWayOn = false;
};

struct RowFace {
  std::string text;
  std::string icon = {};
  std::string atRight = {};
  std::string below = {};
  Tone iconTone = Tone::text;
};

enum class CheckForm { box, choice, toggle, boxInRow };  // the last two bring the frame of a row

class Build {
 public:
  static constexpr engine::TextAlignment kLeft = engine::TextAlignment::left;
  static constexpr engine::TextAlignment kMiddle = engine::TextAlignment::center;
  static constexpr engine::TextAlignment kRight = engine::TextAlignment::right;

  // The camera that shows the interface, with the dispatcher of touches: "MUI_Camera". Every scene has one.
  static Camera& UiCamera();
  // A layer of controls over the whole picture, as large as the device allows; its area keeps clear of the edges.
  // A pad works it, and whatever has a veil in it, without more ado.
  static Area Screen(Camera& camera, std::string_view name);
  static Area Display(Camera& camera, std::string_view name);  // the same where the pad flies: it selects nothing here

  // With its title, and what closes it (nothing given: no close button). The area is its content's. A veil dims all
  // behind it.
  static Area Window(const Area& screen, Vec2 size, const std::string& title, const Press& close = {});
  static Text3D& Title(Area strip, const std::string& title);  // behind its slanted mark
  static Area Panel(const Area& area, FrameLook look = FrameLook::normal);
  static SceneObject& Veil(const Area& screen);
  static void Heading(const Area& area, const std::string& text);  // with a rule up to the area's end
  static MeshRenderer& Rule(const Area& area);
  static MeshRenderer& Frame(const Area& area, FrameKind kind, FrameLook look = FrameLook::normal);

  static Text3D& Label(const Area& area, const std::string& text, const Writing& writing = {});
  static Text3D& Paragraph(const Area& area, const std::string& text, const Writing& writing = {});  // wrapped
  static Text3D& Note(const Area& area, const std::string& text, const Writing& writing = {});       // at middle height
  static Text3D& Credits(const Area& area, const std::string& amount, Letters size = Letters::title);
  static MeshRenderer& Icon(const Area& area, const std::string& icon, Tone tone = Tone::text);
  static MeshRenderer& Picture(const Area& area, const std::string& texture, FrameKind corners = FrameKind::window);

  static MUI_click_Effect& Button(const Area& area, const Face& face, const Press& press);
  static MUI_click_Effect& MainButton(const Area& area, Face face, const Press& press);  // one on a screen at most
  static MUI_click_Effect& IconButton(const Area& area, const std::string& icon, const Press& press);
  static MUI_click_Effect& Tile(const Area& area, const Face& face, const Press& press);  // the icon above the text
  static MUI_click_Effect& CloseButton(const Area& area, const Press& press);             // also for the back key
  // What the back key does on a screen that has no close button; nothing is seen of it. The nearest one takes the key.
  static SceneObject& BackKey(const Area& area, const Press& press);
  static Text3D& Badge(const Area& control, const std::string& text, FrameLook look = FrameLook::accent);

  // A row of a list, also as a template for many: texts are the name, the text at the right and the one below; the
  // first renderer is the frame, the first object the row.
  static WindowItem& Row(const Area& area, const RowFace& face, const Press& press);
  static void Mark(const WindowItem& row, bool isSelected);
  static UI::RadioGroup& Tabs(const Area& area, const std::vector<std::string>& texts, const Callback<int>& changed,
                              int active = 0);

  static MUI_Checkbox& Switch(const Area& area, const std::string& text, eCheck setting);
  static CloudSave_Checkbox& Check(const Area& area, const std::string& text, CheckForm form = CheckForm::box);
  static CloudSave_Checkbox& CheckRow(const Area& area, const std::string& text, const Callback<bool>& changed);
  static MUI_Slider& Slider(const Area& area, const std::string& text, eSlider setting = eSlider::num);
  static MUI_Slider& Slider(const Area& area);  // the track alone
  static Progressbar& Bar(const Area& area, Tone tone = Tone::information, int steps = 0);
  static Progressbar& Ring(const Area& area, Tone tone = Tone::information, float width = 0.09f);

  // What is typed into it shows at once; the tip while it is empty.
  static MUI_InputText& Field(const Area& area, const std::string& tip = "");
  static MUI_MultilineInputText& TextBox(const Area& area, const std::string& tip = "");
  // Calls back with the index of what was chosen: {this, &Settings::ChooseQuality}.
  static MUI_ComboBox& ComboBox(const Area& area, const std::vector<std::string>& items, const Callback<int>& chosen);
  // Choices that form a tree; its Build() fills it. The list opens below it.
  static UI::UIDropdown& Dropdown(const Area& area);
  // One of each for a scene, on a screen of its own; they are hidden until they are needed.
  static MUI_ScreenKeyboard& Keyboard(const Area& screen);
  static MessageBox& QuestionBox(const Area& screen);
  // Explains a screen: its overview first, then each control that is tapped. Shown by a button with
  // {&help, &WindowHelper::Show}.
  struct Explained {
    const Component& control;
    std::string text;
  };
  static WindowHelper& Help(const Area& screen, const std::string& overview, const std::vector<Explained>& controls);

  struct List {
    MUI_ClippedScroll* view;
    Area content;  // endless: cut rows off its top
  };
  static List ScrollList(const Area& area);
  struct Pages {
    MUI_Slide* slide;
    std::vector<Area> pages;
  };
  static Pages Slides(const Area& area, int count);  // to swipe through sideways, with dots below them

  static Color ColourOf(Tone tone);
  // An object in the middle of an area, a little nearer to the eye than what it stands on.
  static SceneObject& Spot(const Area& area, std::string_view name);
};

}  // namespace game
