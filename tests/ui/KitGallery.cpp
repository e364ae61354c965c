/*
 * Builds a scene of sample controls and keeps what they report in public fields, where tests can
 * read it. Space is handed out by cutting: Top, Bottom, Left and Right take a piece off an Area
 * and leave the rest, so the order of the calls is the layout. The callbacks write to clicks,
 * chosenRow, tab and sliderValue, or open and close the two windows. Those windows are built after
 * the buttons that open them, which works because the callbacks look them up when they are
 * clicked.
 */
#include "ui/KitGallery.h"

#include "economy/trade/Ware.h"
#include "graphics/Camera.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/BuildBoxes.h"
#include "scene/Scenes.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/controls/MUI_ComboBox.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/controls/Progressbar.h"
#include "ui/elements/Button.h"
#include "ui/elements/UIDropdown.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_MultilineInputText.h"
#include "ui/fields/MUI_ScreenKeyboard.h"
#include "ui/help/WindowHelper.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_Slide.h"
#include "ui/windows/MessageBox.h"
#include "ui/windows/WindowItem.h"

namespace game {

BEHAVIOUR_TABLE(KitGallery) {
  // The button "Normal" calls Count by its name, so it has to be in this table. Callbacks that
  // hold a method pointer or a lambda need no entry.
  table.Operation<&KitGallery::Count>("Count");
}

void KitGallery::Register() {
  // This only stores the builder under the scene's name; the controls come into being when the
  // scene is started. Register must therefore run before anything starts kScene.
  engine::Scenes::Register(kScene, [] {
    Camera& camera = Build::UiCamera();
    camera.clear = Camera::Clear::color;
    camera.background = Color::Hex(0x0A1018);
    // The real half height would be 5: 5 / 0.75 = 6.67. The view is then 13.33 units high.
    camera.halfHeight = 20 / 3.0f;  // three quarters of the real size
    Area screen = Build::Screen(camera, "Gallery");
    KitGallery& gallery = screen.Object().Add<KitGallery>();
    // The first two columns are cut off the left side, and BuildIcons gets what remains. Changing
    // one width moves everything to the right of it.
    gallery.BuildControls(screen.Left(9.9f, 0.52f));
    gallery.BuildChoices(screen.Left(5.93f, 0.52f));
    gallery.BuildIcons(screen);
    // The windows and boxes get screens of their own, apart from the one that the columns share.
    gallery.BuildWindow(Build::Screen(camera, "Windows"));
    gallery.BuildMore(Build::Screen(camera, "Editing"));
    const Area boxes = Build::Screen(camera, "Boxes");
    Build::QuestionBox(boxes);
    gallery.keyboard = Build::Keyboard(boxes);
  });
}

// The area is a copy, so the cuts made here do not shorten the column of the caller.
void KitGallery::BuildControls(Area area) {
  Build::Heading(area.Top(0.3f, 0.18f), "Buttons");
  std::vector<Area> buttons = area.Top(0.96f, 0.32f).Columns(5, 0.13f);
  Build::Button(buttons[0], {"Normal"}, {*this, "Count"});
  Build::Button(buttons[1], {"Callback"}, {this, &KitGallery::Count});
  // It has the same callback as its neighbours, so a click that gets through in spite of
  // SetEnabled(false) shows up in clicks.
  Build::Button(buttons[2], {"Disabled"}, {this, &KitGallery::Count}).SetEnabled(false);
  Build::Button(buttons[3], {.text = "Accent", .look = FrameLook::accent}, {this, &KitGallery::Count});
  Build::Button(buttons[4], {.text = "Danger", .look = FrameLook::danger},
                {this, [] { MessageBox::ShowYesNo("This deletes every saved game. Go on?"); }});

  Build::Heading(area.Top(0.3f, 0.14f), "Check box, radio, switch");
  Area checks = area.Top(0.55f, 0.3f);
  Build::Check(checks.Left(1.3f), "On").SetChecked(true);
  Build::Check(checks.Left(1.3f), "Off");
  Build::Check(checks.Left(1.9f), "Choice", CheckForm::choice).SetChecked(true);
  Build::Check(checks.Left(1.9f), "Other", CheckForm::choice);
  std::vector<Area> switches = area.Top(0.9f, 0.3f).Columns(2);
  Build::Switch(switches[0], "Subtitles", eCheck::showSubtitles);
  Build::Switch(switches[1], "Invert vertical axis", eCheck::invertAxisY);

  Area values = area.Top(1.75f, 0.3f);
  Area sliders = values.Left(5.2f, 0.5f);
  Build::Heading(sliders.Top(0.3f, 0.14f), "Sliders");
  MUI_Slider& slider = Build::Slider(sliders.Top(0.9f), "Music", eSlider::num);
  // The value is set before the callback is attached, so this start value does not end up in
  // sliderValue, which stays -1 until the slider reports a change.
  slider.SetCustomVal(0.6f);
  slider.SetValChangedCallback({this, [this](MUI_Slider&, float value) { sliderValue = value; }});
  Build::Heading(values.Top(0.3f, 0.14f), "Progress");
  // The rings are cut off the right side before the bars are laid out, so the bars share the width
  // that is left. The second ring is drawn inside the first.
  const Area rings = values.Right(1, 0.3f).At({0, 1}, {1, 1});
  Build::Ring(rings, Tone::danger).SetValue(0.4f);
  Build::Ring(rings.Inside(0.15f)).SetValue(0.7f);
  Build::Bar(values.Top(0.25f)).SetValue(0.45f, 0.25f);
  Build::Bar(values.Top(0.25f), Tone::danger).SetValue(0.3f, 0.32f);
  Build::Bar(values.Top(0.25f), Tone::accent, 8).SetValue(0.75f);

  Build::Heading(area.Top(0.3f, 0.14f), "Tabs");
  // The callback gets the place of the tab counted from 0, so "Jobs" reports 2.
  Build::Tabs(area.Top(0.9f, 0.3f), {"Trade", "Station", "Jobs", "Messages"},
              {this, [this](int index) { tab = index; }}, 1);

  Build::Heading(area.Top(0.3f, 0.14f), "Buttons with icons");
  Area icons = area.Top(1.1f, 0.2f);
  Build::MainButton(icons.Right(3.4f), {"Undock", "base/undock"}, {this, &KitGallery::Count});
  // The window does not exist yet when this button is built. The lambda holds the gallery and
  // reads the field on the click; a copy of the field taken here would be empty.
  Build::Button(icons.Left(3), {"Settings", "window/settings"}, {this, [this] { window->SetActive(true); }});
  Build::IconButton(icons.Left(0.96f).Middle({0.96f, 0.96f}), "window/previous", {this, &KitGallery::Count});
  Build::Button(icons.Left(2), {"More"}, {this, [this] { more->SetActive(true); }});
  Area tiles = area.Top(1.34f);
  for (const char* const name : {"Trade", "Repair", "Refuel", "Rearm", "Equip", "Jobs"}) {
    const Area tile = tiles.Left(1.48f);
    std::string icon = name;
    // Caption and picture come from one word: "Trade" becomes "trade" and then "base/trade". A new
    // tile needs a picture with the name in small letters.
    icon[0] = char(std::tolower(icon[0]));
    Build::Tile(tile, {name, "base/" + icon}, {this, &KitGallery::Count});
    if (icon == "repair") Build::Badge(tile, "64c");
  }
}

void KitGallery::BuildChoices(Area area) {
  Build::Heading(area.Top(0.3f, 0.14f), "List rows and scroll bar");
  Build::List rows = Build::ScrollList(area.Top(2.9f, 0.3f));
  // A list has two parts: the view, which scrolls and is kept for later, and the content, from
  // which the rows are cut.
  list = rows.view;
  constexpr const char* kPlaces[] = {"Home Station", "Rust Harbour", "Cloud Market", "Far Gate", "Old Depot", "Mars"};
  for (int i = 0; i < 6; ++i) {
    // Six rows of 0.9 need at least 5.4 units and the list is 2.9 high, so the last ones are
    // reached by scrolling. Each row hands its own index to Choose: "Rust Harbour" gives 1.
    WindowItem& row = Build::Row(rows.content.Top(0.9f, 0.09f),
                                 {.text = kPlaces[i],
                                  .icon = "eFleetType/near/station_A",
                                  .atRight = "Dock",
                                  .iconTone = i ? Tone::success : Tone::accent},
                                 {this, &KitGallery::Choose, i});
    if (i == 1) Build::Mark(row, true);
    // This relies on Build::Row giving the row a MUI_click_Effect.
    if (i == 2) row.Object().Get<MUI_click_Effect>()->Disable();
  }

  Build::Heading(area.Top(0.3f, 0.14f), "Message box");
  // An imitation made of a panel, two buttons and a text. Its answers only count clicks and have
  // nothing to do with MessageBox.
  Area box = Build::Panel(area.Top(3.45f, 0.3f), FrameLook::dense);
  // The buttons are cut off the bottom first, and the text then fills what is left above them.
  std::vector<Area> answers = box.Bottom(0.96f).Columns(2);
  Build::Button(answers[0], {"No"}, {this, &KitGallery::Count});
  Build::Button(answers[1], {.text = "Yes", .look = FrameLook::accent}, {this, &KitGallery::Count});
  Build::Paragraph(box.Inside({0.12f, 0}),
                   "Repairing all ships costs <color=#FFD33B>640c</color>. Your credits cover "
                   "<color=#FFD33B>480c</color>. Take a loan for the rest?");
  Build::Credits(area.Top(0.5f), "12.5k c");
  name = Build::Field(area.Top(0.9f), "Your name");
  // It shares Choose with the list rows, so chosenRow holds the last choice of either.
  quality = Build::ComboBox(area.Top(0.96f), {"Low", "Medium", "High"}, {this, &KitGallery::Choose});
  // Counted from 0, this is "High". The closed box shows that word, and the tests tap it to open
  // the list.
  quality->SetSelected(2);
}

void KitGallery::BuildIcons(Area area) {
  Build::Heading(area.Top(0.3f, 0.2f), "Wares");
  constexpr const char* kWares[] = {"oxygen", "water", "metal_ores", "minerals", "uranium", "nutrients", "weapons"};
  for (const char* const ware : kWares) {
    Area row = area.Top(0.5f, 0.16f);
    // One name serves as both the picture in the atlas and the caption, so an entry in the array
    // must match a picture there.
    Build::Icon(row.Left(0.5f, 0.2f), std::string("IconAtlas/eWare/") + ware);
    Build::Label(row, ware, {Letters::label});
  }
}

void KitGallery::BuildWindow(const Area& screen) {
  Area area = Build::Window(screen, {13.1f, 9.1f}, "Options", {this, [this] { window->SetActive(false); }});
  // The object of the returned area stands for the window as a whole: switching it off hides
  // everything built into it.
  window = area.Object();
  area.Object().SetActive(false);

  // The button's strip is cut off before the list takes the rest, so it stays in place while the
  // rows scroll.
  Build::MainButton(area.Bottom(1.28f, 0.3f).Right(3), {"Apply"}, {this, &KitGallery::Count});
  Build::List list = Build::ScrollList(area);
  Area& rows = list.content;
  Build::Heading(rows.Top(0.4f), "Sound");
  std::vector<Area> pair = rows.Top(0.9f).Columns(2);
  Build::Slider(pair[0], "Interface", eSlider::volumeInterface);
  Build::Slider(pair[1], "Battle", eSlider::volumeBattle);
  Build::Heading(rows.Top(0.4f), "Flight and display");
  for (const auto& [left, right] :
       {std::pair(eCheck::showSubtitles, eCheck::autoAvoidObstacles),
        std::pair(eCheck::invertAxisY, eCheck::friendsOnRadar), std::pair(eCheck::autoFire, eCheck::cap30FPS),
        std::pair(eCheck::showCursor, eCheck::optimizedMode)}) {
    pair = rows.Top(0.9f).Columns(2);
    // The label is the name of the setting in the code, such as "autoFire", and a test finds the
    // row by it. Two of these settings also have a switch in the main column.
    Build::Switch(pair[0], engine::NameOf(left), left);
    Build::Switch(pair[1], engine::NameOf(right), right);
  }
}

void KitGallery::BuildMore(const Area& screen) {
  Area area = Build::Window(screen, {13.1f, 9.1f}, "For the editor", {this, [this] { more->SetActive(false); }});
  more = area.Object();
  std::vector<Area> columns = area.Top(4.6f, 0.3f).Columns(2, 0.4f);
  Build::Heading(columns[0].Top(0.3f), "Text box");
  MUI_MultilineInputText& story = Build::TextBox(columns[0].Top(2), "Your story");
  Build::Heading(columns[0].Top(0.3f), "Hint bubble");
  BuildHintBubble(columns[0].Top(0));

  Build::Heading(columns[1].Top(0.3f), "Tree drop-down");
  tree = Build::Dropdown(columns[1].Top(0.96f));
  using Item = UI::TreeViewItem;
  // A leaf uses its ware twice, as the item's own value and as the tree value by which the
  // drop-down finds it.
  const auto leaf = [](const char* text, eWare ware) {
    return std::make_shared<Item>(text, AnyEnum(ware), UI::TreeValue(AnyEnum(ware)));
  };
  const Item::List goods{leaf("Fresh air", eWare::oxygen), leaf("Ice", eWare::water)};
  // "Goods" has an empty value and a list of children instead, so it is a group to unfold.
  tree->Build({leaf("Fuel rods", eWare::uranium), std::make_shared<Item>("Goods", AnyEnum(), goods)});
  // The choice is made by value and not by text: uranium picks the leaf "Fuel rods", and the
  // closed drop-down shows that.
  tree->SetValue(UI::TreeValue(AnyEnum(eWare::uranium)));
  locked = Build::Button(columns[1].Top(0.96f), {"Locked", "window/edit"}, {}).Object().Add<UI::Button>();
  locked->Toggle(false);

  Build::Heading(area.Top(0.3f), "Slides");
  const Build::Pages pages = Build::Slides(area, 3);
  slides = pages.slide;
  // The pages count from 0 and their captions from 1.
  for (size_t i = 0; i < pages.pages.size(); ++i)
    Build::Label(Build::Panel(pages.pages[i]), fmt::format("Page {}", i + 1), {.side = Build::kMiddle});

  WindowHelper& help = Build::Help(screen, "Tap a frame.", {{story, "What the speaker says."}});
  // A smaller z is nearer to the camera, so the help lies in front of the window it explains.
  help.Place().SetLocalPosition({0, 0, -2.5f});
  Build::Button(columns[1].Top(0.96f), {"Explain", "window/help"}, {&help, &WindowHelper::Show});
  // Both windows end up hidden, and the gallery starts with its columns in view.
  more->SetActive(false);
}

}  // namespace game
