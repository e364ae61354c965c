// Help layers, long texts in pages, swiped pages and choices in a tree.
#include "core/services/Trl.h"
#include "economy/trade/eWare.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/UiStage.h"
#include "ui/buttons/MUI_click_CallFunction_String.h"
#include "ui/common/MUI_Input.h"
#include "ui/elements/UIDropdown.h"
#include "ui/help/SimpleNodeHelper.h"
#include "ui/help/WindowHelper.h"
#include "ui/scrolling/MUI_Slide.h"
#include "ui/scrolling/MUI_SlideNavigation.h"
#include "ui/text/MUI_CreateTextShadow.h"
#include "ui/text/MUI_setup_TextArea.h"
#include "ui/text/MUI_setup_TextScale.h"
#include "ui/text/spare/MUI_multipage_text.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Builds a small scene for each test and follows what a player would read in it: explanations of
// tapped controls, texts cut into pages, swiped pages and choices from a tree. Most steps are taps
// or drags at places in the scene, followed by a look at which texts are shown. The components are
// wired by hand, so their fields have to be filled before the call that starts them, such as Show,
// PrepareText or Build.
class HelpTest : public UiStage {};

TEST_F(HelpTest, EachControlIsExplainedWhenTapped) {
  SceneObject &fuel = Add("fuel", {-4, 2}, {2, 1}), &ammo = Add("ammo", {4, 2}, {2, 1}),
              &hidden = Add("x", {0, 0}, {2, 1});
  // A control that is inactive at Show gets no frame although it is in the list, so a tap at its
  // place counts as a tap beside the frames.
  hidden.SetActive(false);
  SceneObject& layer = SceneObject::CreateInactive("Help", &camera->Object());
  layer.SetLayer(engine::Layers::kMui);
  WindowHelper& help = layer.Add<WindowHelper>();
  help.defaultDescriptor.desc = "Tap a frame.";
  help.clickableItems = {{fuel.Get<Collider>(), "Fuel for the trip."},
                         {ammo.Get<Collider>(), "Rounds for the guns."},
                         {hidden.Get<Collider>(), "Not here."}};
  SceneObject& container = SceneObject::Create("Texts", &layer);
  container.Place().SetLocalPosition({0, -3, 0});
  help.container = container;
  help.Show();
  game.Step();
  EXPECT_TRUE(game.Shows("Tap a frame.") && !help.IsAnyActive());
  Tap({4, 2});
  EXPECT_TRUE(game.Shows("Rounds for the guns.") && !game.Shows("Tap a frame.") && help.IsAnyActive());
  Tap({-4, 2});
  EXPECT_TRUE(game.Shows("Fuel for the trip.") && !game.Shows("Rounds"));
  Tap({0, 0});  // the hidden control has no frame
  EXPECT_TRUE(game.Shows("Tap a frame.") && !help.IsAnyActive());
  // A tap beside the frames goes back one step: from an explanation to the overview, and from the
  // overview out of the help, which switches the layer off.
  Tap({0, 0});
  EXPECT_FALSE(layer.IsActive());

  help.Show();
  Tap({4, 2});
  help.Hide();
  // The control moves while the help is closed, so Show has to place the frames anew; one kept
  // from the first time would miss the tap at y = -1.
  ammo.Place().SetLocalPosition({4, -1, 10});
  help.Show();
  EXPECT_TRUE(game.Shows("Tap a frame.") && !game.Shows("Rounds")) << "it always begins with the overview";
  game.Step();
  Tap({4, -1});
  EXPECT_TRUE(game.Shows("Rounds for the guns.")) << "a frame stands where its control is";
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST_F(HelpTest, LongTextsAreReadPageByPage) {
  Text3D& text = Build::Paragraph(Area(SceneObject::Create("Page"), {8, 8}), "");
  auto& pages = text.Object().Add<MUI_multipage_text>();
  pages.buttonNext = Add("next", {0, 0}, {1, 1});
  pages.buttonPrev = Add("prev", {0, 0}, {1, 1});
  pages.buttonClose = Add("close", {0, 0}, {1, 1});
  std::string lines;
  // The lines are numbered from 0 to 24. Twelve fit on a page, so the pages begin with 0, 12 and
  // 24.
  for (int i = 0; i < 25; ++i) lines += (i ? "\n" : "") + std::to_string(i);
  pages.PrepareText(lines);
  EXPECT_TRUE(text.text.starts_with("0\n1") && text.text.ends_with("\n11"));
  EXPECT_TRUE(pages.buttonNext->IsActive() && !pages.buttonPrev->IsActive() && !pages.buttonClose->IsActive());
  pages.Next();
  pages.Next();
  EXPECT_EQ(text.text, "24");
  EXPECT_TRUE(!pages.buttonNext->IsActive() && pages.buttonPrev->IsActive() && pages.buttonClose->IsActive());
  // Next on the last page must not count further. If it did, the single Prev would lead back to 24
  // and not to the page that begins with 12.
  pages.Next();
  pages.Prev();
  EXPECT_TRUE(text.text.starts_with("12\n"));
}

TEST_F(HelpTest, ShadowsFollowTheirText) {
  Text3D& text = Build::Paragraph(Area(SceneObject::Create("Sign"), {3, 8}), "Home");
  text.Object().Add<MUI_CreateTextShadow>();
  // The shadow does not appear at once, so several frames pass before it is looked for.
  game.Step(6);
  const SceneObject* const shadow = text.Object().Child("Shadow");
  ASSERT_TRUE(shadow);
  // The text must be the shadow's sole component. A copied MUI_CreateTextShadow would give the
  // shadow a shadow of its own.
  EXPECT_TRUE(shadow->Get<Text3D>()->IsEnabled() && shadow->Components().size() == 1);
  text.text = "Away";
  game.Step(2);
  EXPECT_EQ(shadow->Get<Text3D>()->text, "Away");

  SceneObject& stretched = SceneObject::Create("Stretched");
  stretched.Place().SetLocalScale({2, 1, 1});
  SceneObject& inside = SceneObject::Create("Text", &stretched);
  inside.Place().SetLocalScale(0.1f);
  inside.Add<MUI_setup_TextScale>();
  game.Step();
  // The parent stretches x by 2, so x is halved to 0.05 and the letters keep their proportions in
  // the world.
  EXPECT_EQ(inside.Place().LocalScale(), Vec3(0.05f, 0.1f, 1));
}

TEST_F(HelpTest, PagesAreSwiped) {
  SceneObject& object = SceneObject::Create("Slide");
  object.Place().SetPosition({0, 0, 10});
  MUI_Slide& slide = object.Add<MUI_Slide>();
  slide.size = 5;
  slide.allowedDirection = MUI_Slide::Left | MUI_Slide::Right;
  slide.nav = SceneObject::Create("Dots").Add<MUI_SlideNavigation>();
  slide.nav->dot = slide.nav->Object().Add<MeshRenderer>();
  Drag({1, 0}, {-2, 0});
  EXPECT_EQ(slide.CurrentIndex(), 0) << "there is nothing to swipe";
  std::vector<SceneObject*> pages;
  for (int i = 0; i < 3; ++i) pages.push_back(&SceneObject::Create("Page"));
  slide.AddTransform(pages);
  EXPECT_NEAR(slide.nav->dot->mesh->GetBounds().Size().x, 10, 1e-4);
  game.Step();
  // A drag of 3.5 units to the left brings the next page. After the motion the pages lie one size
  // apart, the first at -5 and the second at 0.
  Drag({1, 0}, {-2.5f, 0});
  EXPECT_EQ(slide.CurrentIndex(), 1);
  game.StepSeconds(2);
  EXPECT_NEAR(pages[0]->Place().Position().x, -5, 0.02f);
  EXPECT_NEAR(pages[1]->Place().Position().x, 0, 0.02f);
  Drag({0, 1}, {0, -2.5f});
  EXPECT_EQ(slide.CurrentIndex(), 1) << "pages lie side by side";
  // One swipe is enough to get back from page 1; the other two must stop at the first page and not
  // wrap round or go below 0.
  for (int i = 0; i < 3; ++i) Drag({-1, 0}, {2.5f, 0});
  EXPECT_EQ(slide.CurrentIndex(), 0);
}

TEST_F(HelpTest, ChoicesHangInATree) {
  const auto makeItem = [this](std::string_view name, Vec2 place, SceneObject& parent) -> WindowItem& {
    SceneObject& row = Add(name, place, {3, 1}, &parent);
    WindowItem& item = row.Add<WindowItem>();
    item.objects = {row};
    SceneObject& text = SceneObject::Create("Text", &row);
    text.SetLayer(engine::Layers::kMui);
    item.textMeshes = {text.Add<Text3D>()};
    return item;
  };
  SceneObject& object = SceneObject::Create("Choice");
  object.Place().SetPosition({0, 3, 10});
  UI::UIDropdown& choice = object.Add<UI::UIDropdown>();
  choice.field = makeItem("Field", {0, 0}, object);
  choice.itemPrefab = makeItem("Item", {0, -1}, object);
  auto& sender = choice.itemPrefab->Object().Add<MUI_click_CallFunction_String>();
  // The row itself reports the choice: a tap calls SelectItem on the dropdown's object. Field and
  // Item are made alike, but this sender belongs to Item alone.
  sender.objectToCall = object;
  sender.functionToCall = "SelectItem";
  std::string chosen;
  choice.OnSelectItem = {[&](UI::TreeViewItem& item) { chosen = item.name; }};

  using Item = UI::TreeViewItem;
  const auto leaf = [](const char* name, eWare ware) {
    return std::make_shared<Item>(name, AnyEnum(), UI::TreeValue(AnyEnum(ware)));
  };
  const auto branch = std::make_shared<Item>("Goods", AnyEnum(),
                                             Item::List{leaf("Oxygen", eWare::oxygen), leaf("Water", eWare::water)});
  choice.Build({leaf("Nothing", eWare::uranium), branch});
  // Building twice shows that a new list replaces the old one. Four children remain, Field and
  // Item among them.
  choice.Build({leaf("Nothing", eWare::uranium), branch});
  EXPECT_EQ(object.ChildCount(), 4) << "old lists must go";

  choice.Show();
  // A branch is no choice: tapping it opens its children and reports nothing. Tapping a leaf
  // reports it, shows it in the field and closes the list.
  game.Tap("Goods");
  EXPECT_TRUE(game.Shows("Water") && !game.Shows("Goods") && chosen.empty());
  game.Tap("Water");
  EXPECT_EQ(chosen, "Water");
  EXPECT_TRUE(game.Shows("Water") && !game.Shows("Oxygen"));
  // Setting a value from code finds the leaf inside its branch and shows its name without opening
  // a list.
  choice.SetValue(UI::TreeValue(AnyEnum(eWare::oxygen)));
  EXPECT_TRUE(game.Shows("Oxygen"));
  choice.Show();
  Tap({0, -4});
  EXPECT_FALSE(UI::UIDropdown::current) << "a tap elsewhere closes it";
  choice.Show();
  // current is static and outlives the object's active state, so switching off an open dropdown
  // has to clear it as closing does.
  object.SetActive(false);
  EXPECT_FALSE(UI::UIDropdown::current);
}

TEST_F(HelpTest, HelpTextsFillTheirPanel) {
  SceneObject& panel = SceneObject::Create("Panel", &SceneObject::Create("Editor"));
  panel.Place().SetLocalScale({10, 8, 1});
  SimpleNodeHelper& help = SimpleNodeHelper::Create("Connect two nodes.", panel);
  EXPECT_EQ(help.Place().LocalPosition(), Vec3(0, -0.75f, -0.5f));
  // The background is the panel's 10 by 8 less 0.75 and 2, that is 9.25 by 6. The text area is 0.5
  // smaller both ways, 8.75 by 5.5, and its text starts at the top left corner, half of that from
  // the middle: -4.375 and 2.75.
  EXPECT_EQ(help.background->Place().LocalScale(), Vec3(9.25f, 6, 1));
  EXPECT_EQ(Vec2(help.tm->Place().LocalPosition()), Vec2(-4.375f, 2.75f));
  EXPECT_TRUE(help.area->W == 8.75f && help.area->H == 5.5f && help.tm->text == "Connect two nodes.");
  help.UpdateDescription("");
  EXPECT_EQ(help.tm->text, "") << "no node is selected";
}

}  // namespace
}  // namespace game
