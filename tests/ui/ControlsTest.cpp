// Sliders, check boxes, bars, frames and the small behaviours around them.
#include "audio/AudioSource.h"
#include "base/Log.h"
#include "core/services/MUI_data.h"
#include "economy/trade/eWare.h"
#include "graphics/Screen.h"
#include "scene/Time.h"
#include "ui/UiStage.h"
#include "ui/buttons/MUI_click_CallFunction_Int.h"
#include "ui/buttons/MUI_click_CallFunction_SelfName.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/buttons/MUI_click_ShowHideObjects.h"
#include "ui/common/IconAtlas.h"
#include "ui/common/MUI_Sound.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/controls/MUI_Checkbox.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/controls/MUI_SliderVertical.h"
#include "ui/controls/Progressbar.h"
#include "ui/controls/spare/MUI_CheckboxOn.h"
#include "ui/elements/RadioGroup.h"
#include "ui/elements/TreeView.h"
#include "ui/layout/MUI_setup_Anchor.h"
#include "ui/layout/MUI_setup_Scaler.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/layout/MUI_update_SliceCornersNoAlloc.h"
#include "ui/layout/spare/MUI_setup_SliceSides.h"
#include "ui/visibility/spare/MUI_effect_Pulse.h"
#include "ui/visibility/spare/OnEnableMoveAnim.h"
#include "ui/visibility/spare/PlatformCondition.h"

namespace game {
namespace {

using engine::Log;
using testing::ElementsAre;
using testing::IsEmpty;

// Plays simulated fingers and frames against real controls and checks how they look, what they
// store and whom they tell. Bind aims a control at the fixture's Witness, which writes down the
// calls it gets as text. Take returns that record in order and empties it, so an expectation
// covers what happened since the last Take. Settings sit in MUI_data, which is reached through
// static calls, so a test that depends on a setting sets it or reads it first. Many effects need a
// frame, hence the steps between an action and its check.
class Controls : public UiStage {
 protected:
  Witness& screen = SceneObject::Create("screen").Add<Witness>();
  // The operation is found by its text when the control fires, so a misspelt name still compiles
  // and shows itself as a log line at the tap.
  void Bind(ConfiguredCall& control, const char* operation) {
    control.objectToCall = screen.Object();
    control.functionToCall = operation;
  }
};

TEST_F(Controls, ADisabledButtonLooksFaintAndHearsNothing) {
  SceneObject& button = Add("button", {0, 0}, {2, 1});
  auto& effect = button.Add<MUI_click_Effect>();
  // The button is disabled while a finger is on it, so the check for scale 1 covers a press that
  // was cut short.
  Finger(1, {0, 0});
  game.Step();
  button.Send("SetEnabled", false);
  EXPECT_EQ(1, button.Place().LocalScale().x);
  EXPECT_FALSE(button.Get<BoxCollider>()->IsEnabled());
  EXPECT_FLOAT_EQ(0.4f, button.Opacity());
  // With the collider off no finger can reach the button, so the press is made by a direct call.
  // isDown starts as true: a false afterwards proves that the message was answered and that the
  // press was ignored.
  effect.Down();
  BoolRef isDown{true};
  button.Send("IsDown", isDown);
  EXPECT_FALSE(isDown.val);
  effect.SetDisabled(false);
  EXPECT_EQ(1, button.Opacity());
  EXPECT_TRUE(button.Get<BoxCollider>()->IsEnabled());
}

TEST_F(Controls, ButtonsCallOperationsByName) {
  // The object's name is the test value here: the SelfName component passes it as the argument,
  // and the Witness records "E".
  SceneObject& button = Add("E", {0, 0}, {1, 1});
  Bind(button.Add<MUI_click_CallFunction_SelfName>(), "Text");
  auto& number = button.Add<MUI_click_CallFunction_Int>();
  Bind(number, "Number");
  button.Send("MUI_SetParam", 7);
  auto& visible = button.Add<MUI_click_ShowHideObjects>();
  // One tap both hides and shows the same object, and it must end up active, so hiding has to come
  // before showing. The null entry in the list must be passed over.
  visible.objectToHide = visible.objectToShow = {screen.Object(), nullptr};
  Tap({0, 0});
  EXPECT_THAT(screen.Take(), ElementsAre("E", "int 7"));
  EXPECT_TRUE(screen.Object().IsActive());
  number.functionToCall = "NoSuchOperation";
  Tap({0, 0});
  EXPECT_TRUE(Log::Contains("NoSuchOperation"));
}

TEST_F(Controls, APressHandsOnItsValueAndRunsRoutines) {
  SceneObject& button = Add("button", {0, 0}, {1, 1});
  // Later is added first but reports last. It runs as a routine, so "int 2" arrives after the two
  // immediate calls, and a frame has to pass before Take.
  Press(&screen, &Witness::Later, 2).AddTo(button);
  Press(&screen, &Witness::Text, "one").AddTo(button);
  Press(screen, "Plain").AddTo(button);
  Tap({0, 0});
  game.Step();
  EXPECT_THAT(screen.Take(), ElementsAre("one", "plain", "int 2"));
  // Without this check an older log line could satisfy the one below.
  EXPECT_FALSE(Log::Contains("Misspelt"));
  Press(screen, "Misspelt").AddTo(button);  // said before anyone taps
  EXPECT_TRUE(Log::Contains("Misspelt"));
}

TEST_F(Controls, CheckBoxesShowAndTellTheirState) {
  MUI_data::InitDefaults();
  const MaterialPtr off = Theme::FrameMaterial(FrameKind::chip);
  // On means any material other than off, compared by pointer. Each box must therefore get this
  // very material as materialOff, or it would count as lit.
  const auto isOn = [&](const Component& box) { return box.Object().Get<Renderer>()->GetMaterial() != off; };

  auto& setting = Add("setting", {0, 0}, {1, 1}).Add<MUI_Checkbox>();
  setting.materialOff = off;
  setting.stateNum = eCheck::invertAxisY;
  Bind(setting, "Flag");
  // The start value is read, not assumed, so the test holds for either default. If it is true, the
  // tap stores false, darkens the box and sends "false".
  const bool before = MUI_data::Get(eCheck::invertAxisY);
  // Called by hand because stateNum and materialOff were filled in after Add, and the box has to
  // show the stored setting before the tap.
  setting.OnEnable();
  EXPECT_EQ(before, isOn(setting));
  Tap({0, 0});
  EXPECT_EQ(!before, MUI_data::Get(eCheck::invertAxisY));
  EXPECT_EQ(!before, isOn(setting));
  EXPECT_THAT(screen.Take(), ElementsAre(before ? "false" : "true"));

  auto& box = Add("box", {2, 0}, {1, 1}).Add<CloudSave_Checkbox>();
  box.materialOff = off;
  Bind(box, "Flag");
  game.Step();
  EXPECT_FALSE(isOn(box));
  Tap({2, 0});
  EXPECT_TRUE(isOn(box));
  EXPECT_THAT(screen.Take(), ElementsAre("true"));
  // Setting the state from code changes the look but does not call the bound function; a tap does
  // both. Code may therefore update a box without setting off its listener.
  box.SetChecked(false);
  EXPECT_FALSE(isOn(box));
  EXPECT_THAT(screen.Take(), IsEmpty());

  // Two sides of one choice.
  auto& one = Add("one", {4, 0}, {1, 1}).Add<MUI_CheckboxOn>();
  // Both boxes share one setting. The inverted one is lit while the setting is false, so exactly
  // one of the two is lit at a time.
  auto& other = Add("other", {4, 2}, {1, 1}).Add<MUI_CheckboxOn>();
  other.invert = true;
  for (MUI_CheckboxOn* side : {&one, &other}) {
    side->stateNum = eCheck::useVirtualJoystick;
    side->materialOff = off;
  }
  Bind(one, "Flag");
  // The setting changes without either box being told, and a single frame must be enough for both
  // to take it up.
  MUI_data::Set(int(eCheck::useVirtualJoystick), false);
  game.Step();
  EXPECT_TRUE(!isOn(one) && isOn(other));
  Tap({4, 0});
  Tap({4, 0});  // it stays on
  EXPECT_TRUE(MUI_data::Get(eCheck::useVirtualJoystick));
  // The second tap changes nothing but still calls the function, so a listener has to bear a
  // repeated "true".
  EXPECT_THAT(screen.Take(), ElementsAre("true", "true"));
}

TEST_F(Controls, SlidersFollowTheFingerToTheirEnds) {
  // The floor spans x from -6.5 to 6.5. The drag below ends at x = 6, well past the track's right
  // end at 2.5, and this keeps a surface under the finger there.
  Add("floor", {0, 0}, {13, 10}).Place().SetLocalPosition({0, 0, 11});
  SceneObject& track = Add("track", {0, 0}, {1, 1});
  track.Place().SetLocalScale({5, 1, 1});
  SceneObject& knob = SceneObject::Create("knob", &track);
  auto& slider = track.Add<MUI_Slider>();
  slider.square = knob;
  std::vector<float> told;
  slider.SetValChangedCallback({&screen, [&](MUI_Slider&, float value) { told.push_back(value); }});
  game.Step();
  Tap({0, 0});
  // Each also accepts an empty list, so this fixes the value that a tap in the middle reports, not
  // how often it is reported.
  EXPECT_THAT(told, testing::Each(testing::FloatEq(0.5f)));
  Drag({0, 0}, {6, 0});
  EXPECT_FLOAT_EQ(1, slider.GetVal());
  // The knob's local x is (value - 0.5) * 0.8: a value of 1 gives 0.4, and 0.25 gives the -0.2
  // checked further down. It stops short of the track's edge at 0.5.
  EXPECT_NEAR(0.4f, knob.Place().LocalPosition().x, 0.001f);
  told.clear();
  // SetVal holds -2 at the lower end and reports 0. SetCustomVal moves the knob without a report,
  // so 0 stays the one entry.
  slider.SetVal(-2);
  slider.SetCustomVal(0.25f);
  EXPECT_THAT(told, ElementsAre(0));
  EXPECT_NEAR(-0.2f, knob.Place().LocalPosition().x, 0.001f);

  auto& upright = Add("upright", {-5, 0}, {1, 4}).Add<MUI_SliderVertical>();
  upright.Place().SetLocalScale({1, 4, 1});
  // The scale of 4 already stretches the collider. If it kept its own height of 4 as well, it
  // would be 16 units tall.
  upright.Object().Get<BoxCollider>()->SetSize({1, 1, 0});
  upright.val = eSlider::volumeMusic;
  // With isCustom off the slider writes to the setting named by val, which is read back from
  // MUI_data below.
  upright.isCustom = false;
  Bind(upright, "Value");
  // The track is 4 tall, so y = 1.6 is 0.4 in its own units, the upper end of the travel and thus
  // the value 1. One tap reports it twice.
  Tap({-5, 1.6f});
  EXPECT_THAT(screen.Take(), ElementsAre("float 1.00", "float 1.00"));
  EXPECT_FLOAT_EQ(1, MUI_data::GetFloat(eSlider::volumeMusic));
}

TEST_F(Controls, BarsPlayGainsAndLosses) {
  SceneObject& object = Add("bar", {0, 0}, {4, 1});
  // The bar gets a material of its own, since its state is read back from the material's
  // properties.
  object.Get<Renderer>()->SetMaterial(std::make_shared<engine::Material>("bar"));
  auto& bar = object.Add<Progressbar>();
  // The material is fetched anew at each call, so the check still holds if the bar exchanges it. x
  // is the firm part and y the part being gained or lost.
  const auto shown = [&] {
    const MaterialPtr look = object.Get<Renderer>()->GetMaterial();
    return Vec2(look->GetFloat("_Progress"), look->GetFloat("_Progress2"));
  };
  // A negative second number is a loss: 0.5 - 0.2 leaves 0.3 firm, with 0.2 shown as lost. In the
  // next call 0.1 - 0.3 would fall below zero, so the firm part stops at 0 while the lost part
  // keeps its full 0.3.
  bar.SetValue(0.5f, -0.2f);
  EXPECT_NEAR(0, glm::distance(Vec2(0.3f, 0.2f), shown()), 0.001f);
  bar.SetValue(0.1f, -0.3f);
  EXPECT_NEAR(0, glm::distance(Vec2(0, 0.3f), shown()), 0.001f);

  bar.SetValue(0.2f);
  // Passing true asks for motion. On a gain the firm part waits at the old 0.2 while the second
  // part grows; at the end it jumps into the firm part, leaving 0.8 and 0.
  bar.SetValue(0.8f, true);
  game.StepSeconds(0.3);
  EXPECT_FLOAT_EQ(0.2f, shown().x);
  EXPECT_GT(shown().y, 0.3f);
  game.StepSeconds(1.5);
  EXPECT_EQ(Vec2(0.8f, 0), shown());

  bar.SetValue(0.3f, true);
  game.StepSeconds(0.3);
  // On a loss the two parts together still reach the old 0.8 early in the motion. The lost part
  // then shrinks away until 0.3 remains.
  EXPECT_NEAR(0.8f, shown().x + shown().y, 0.001f);
  game.StepSeconds(1.5);
  EXPECT_NEAR(0.3f, shown().x, 0.01f);
  EXPECT_EQ(0, shown().y);
}

TEST_F(Controls, FramesKeepTheirBorders) {
  SceneObject& object = Add("frame", {0, 0}, {1, 1});
  object.Place().SetLocalScale({4, 2, 1});
  object.Add<MUI_setup_SliceCorners>().Calculate();
  const MeshPtr mesh = object.Get<MeshRenderer>()->mesh;
  // Asserted, not expected, because the lines below index into the mesh. A grid of 4 by 4 points
  // has 9 cells, hence 18 triangles.
  ASSERT_EQ(16u, mesh->positions.size());
  EXPECT_EQ(18u, mesh->TriangleCount());
  // Point 5 is the inner corner at the top left. Its distance from the edge is 0.05 * 4 across and
  // 0.1 * 2 down, so the border is 0.2 units thick both ways in spite of the uneven scale.
  EXPECT_NEAR(0, glm::distance(Vec3(-0.45f, 0.4f, 0), mesh->positions[5]), 0.001f);
  EXPECT_NEAR(0, glm::distance(Vec2(0.2f, 0.8f), mesh->uv[5]), 0.001f);
  EXPECT_NEAR(0.4f, mesh->uv2[15].x, 0.001f);
  EXPECT_LT(mesh->normals[0].z, 0);  // it faces the player

  SceneObject& resized = Add("resized", {0, 0}, {1, 1});
  auto& kept = resized.Add<MUI_update_SliceCornersNoAlloc>();
  // A plain pointer, taken before the resize, to show that Calculate refills the mesh it has and
  // does not make a new one. It is good only while the renderer holds that mesh.
  const engine::Mesh* const keptMesh = resized.Get<MeshRenderer>()->mesh.get();
  resized.Place().SetLocalScale({4, 2, 1});
  kept.Calculate();
  EXPECT_EQ(keptMesh, resized.Get<MeshRenderer>()->mesh.get());
  EXPECT_EQ(mesh->positions, keptMesh->positions);

  auto picture = std::make_shared<engine::Material>("ui");
  picture->SetTexture(std::make_shared<engine::Texture>(64, 64));
  SceneObject& strip = Add("strip", {0, 0}, {1, 1});
  strip.Place().SetLocalScale({4, 1, 1});
  strip.Get<Renderer>()->SetMaterial(picture);
  auto& sides = strip.Add<MUI_setup_SliceSides>();
  sides.margin = 0.25f;
  sides.Calculate();
  // Turns the first inner edge back into units from the left end: at a width of 4 the margin of
  // 0.25 puts it at 0.25 / 4 - 0.5 = -0.4375.
  EXPECT_NEAR(0.25f, (strip.Get<MeshRenderer>()->mesh->positions[1].x + 0.5f) * 4, 0.001f);
}

TEST_F(Controls, LayoutsFitTheDevice) {
  // The results fit 90 divided by the screen height in millimetres, held between 0.6 and 1. 1600
  // pixels at 320 per inch are 5 inches or 127 mm, giving 90 / 127. The first screen is about 65
  // mm high and stays at 1; the third is 254 mm and stops at 0.6.
  for (const auto& [height, density, scale] :
       {std::tuple(1080, 420.0f, 1.0f), std::tuple(1600, 320.0f, 90 / 127.0f), std::tuple(2000, 200.0f, 0.6f)}) {
    engine::Screen::SetHeadlessSize(height * 4 / 3, height);
    engine::Screen::SetDensity(density);
    // The scale is shared and the round before left its own result in it, so it has to start again
    // from 1.
    MUI_data::scale = 1;
    SceneObject& layout = SceneObject::Create("layout");
    layout.Add<MUI_setup_Scaler>().UpdateScale();  // a second time changes nothing
    EXPECT_NEAR(scale, layout.Place().LocalScale().x, 0.001f) << height;
    EXPECT_NEAR(scale, MUI_data::scale, 0.001f);
  }
  engine::Screen::SetHeadlessSize(1600, 900);
  // Created inactive so that the position is in place before the anchor first runs. On a 16:9
  // screen x grows by 16:9 over 4:3, so 6 becomes 8, while y and z stay.
  SceneObject& corner = SceneObject::CreateInactive("corner");
  corner.Place().SetLocalPosition({6, 1, 2});
  corner.Add<MUI_setup_Anchor>();
  corner.SetActive(true);
  EXPECT_EQ(Vec3(8, 1, 2), corner.Place().LocalPosition());
}

TEST_F(Controls, EnumValuesHaveIcons) {
  EXPECT_TRUE(IconAtlas::GetMesh(eWare::water));
  EXPECT_NE(IconAtlas::GetMesh(eWare::water), IconAtlas::GetMesh(eWare::oxygen));
  // Neither the end marker nor an empty value has an icon, so callers must be ready for a null
  // mesh.
  EXPECT_FALSE(IconAtlas::GetMesh(eWare::num));
  EXPECT_FALSE(IconAtlas::GetMesh({}));
}

TEST_F(Controls, OneItemOfARadioGroupIsLit) {
  SceneObject& object = SceneObject::Create("group");
  std::vector<UI::RadioItem*> items;
  for (int i = 0; i < 3; ++i) items.push_back(&Add("item", {float(i) * 2, 0}, {1, 1}, &object).Add<UI::RadioItem>());
  object.Place().SetLocalPosition({0, 0, 10});
  auto& group = object.Add<UI::RadioGroup>();
  // Init follows the adding of the items because the group is not handed them in any other way.
  group.Init();
  std::vector<int> told;
  group.itemChanged = {&screen, [&](int index) { told.push_back(index); }};
  const auto lit = [&] {
    std::string state;
    for (UI::RadioItem* item : items)
      state += item->Object().Get<Renderer>()->GetMaterial() == Theme::FrameMaterial(FrameKind::row) ? '-' : '*';
    return state;
  };
  group.SetActiveItem(1);
  // An index out of range is ignored and item 1 stays lit. Neither call reaches itemChanged: a
  // choice made by code is silent, one made by a tap is told.
  group.SetActiveItem(7);
  EXPECT_EQ("-*-", lit());
  EXPECT_THAT(told, IsEmpty());
  Tap({4, 0});
  EXPECT_EQ("--*", lit());
  EXPECT_THAT(told, ElementsAre(2));
  group.DisableItem(0, true);
  Tap({0, 0});
  EXPECT_THAT(told, ElementsAre(2));
  // With the highlight off a tap still moves the active index, here to 1, but no longer lights the
  // item.
  group.enableActiveSelection = false;
  Tap({2, 0});
  EXPECT_EQ(1, group.GetActiveItemIndex());
  EXPECT_EQ("*--", lit());  // the first one looks disabled, the others plain
  group.RemoveSelection();
  EXPECT_EQ(-1, group.GetActiveItemIndex());
}

TEST(TreeView, FindsItemsByValueAndByPath) {
  using UI::TreeViewItem;
  const auto leaf = [](const char* name, UI::TreeValue value) {
    return std::make_shared<TreeViewItem>(name, AnyEnum(), value);
  };
  const auto branch = std::make_shared<TreeViewItem>(
      "places", AnyEnum(),
      TreeViewItem::List{leaf("oxygen", AnyEnum(eWare::oxygen)), leaf("page", std::type_index(typeid(int)))});
  const UI::TreeView tree({leaf("water", AnyEnum(eWare::water)), branch});
  // The match lies inside the branch, so Find has to go down into the children. A value may be an
  // enum or a type, and both kinds are found the same way.
  EXPECT_EQ("oxygen", tree.Find(AnyEnum(eWare::oxygen))->name);
  EXPECT_EQ("page", tree.Find(std::type_index(typeid(int)))->name);
  EXPECT_EQ(nullptr, tree.Find(AnyEnum(eWare::num)));
  // A path holds indices counted from zero and parted by a bar: "1|1" is the second entry, places,
  // and its second child, page.
  EXPECT_EQ("page", tree.GetItem("1|1")->name);
  EXPECT_EQ(branch.get(), tree.GetItem("1|0")->parent);
  // The wrong paths cover an index past the end at both levels, text that is no number and a
  // negative index. Each gives null, not an exception.
  for (const char* const wrong : {"7", "1|9", "x", "-1"}) EXPECT_EQ(nullptr, tree.GetItem(wrong)) << wrong;
}

TEST_F(Controls, InterfaceSoundsFollowTheirVolume) {
  MUI_Sound& sounds = MUI_Sound::Create();
  ASSERT_GE(sounds.soundParam.size(), 15u);
  // Play is static and is heard through the source on this object, so Create has to come first.
  const auto& source = *sounds.Object().Get<engine::AudioSource>();
  MUI_data::SetFloat(eSlider::volumeInterface, 0.05f);
  MUI_Sound::Play(0);
  EXPECT_FALSE(source.IsPlaying());
  MUI_data::SetFloat(eSlider::volumeInterface, 0.5f);
  // The silent cases stand before the first audible one; afterwards the source would be playing
  // anyway and prove nothing. A volume of 0.05 counts as off, and an unknown index is passed over.
  MUI_Sound::Play(99);
  EXPECT_FALSE(source.IsPlaying());
  MUI_Sound::Play(0);
  EXPECT_TRUE(source.IsPlaying());
  EXPECT_FLOAT_EQ(0.5f * sounds.soundParam[0].volume, source.volume);
}

TEST_F(Controls, SmallMotionsRunOnTheirClocks) {
  SceneObject& lamp = SceneObject::CreateInactive("lamp");
  lamp.Add<MeshRenderer>();
  auto& pulse = lamp.Add<MUI_effect_Pulse>();
  pulse.time = 1;
  // The curve rises from 1 to 2 within one second, so about half a second in the scale is close to
  // 1.5. At time scale 0 it has to stay there.
  pulse.scale = engine::Curve::Line(0, 1, 1, 2);
  lamp.SetActive(true);
  game.StepSeconds(0.52);
  EXPECT_NEAR(1.5f, lamp.Place().LocalScale().x, 0.05f);
  engine::Time::SetScale(0);
  game.StepSeconds(0.3);
  EXPECT_NEAR(1.5f, lamp.Place().LocalScale().x, 0.05f);
  engine::Time::SetScale(1);
  pulse.StopPulse();
  EXPECT_EQ(1, lamp.Place().LocalScale().x);
  pulse.StartBlinkTime(0.8f);
  // Blinking switches the renderer, not the object. It is dark at 0.56 s, and once the 0.8 s are
  // over it must be left visible.
  game.StepSeconds(0.56);
  EXPECT_FALSE(lamp.Get<Renderer>()->IsEnabled());
  game.StepSeconds(0.5);
  EXPECT_TRUE(lamp.Get<Renderer>()->IsEnabled());

  SceneObject& panel = SceneObject::CreateInactive("panel");
  SceneObject& from = SceneObject::Create("from");
  from.Place().SetPosition({4, 0, 0});
  auto& slide = panel.Add<OnEnableMoveAnim>();
  slide.startPosition = from;
  slide.startDelay = 0.2f;
  slide.moveTime = 1;
  for (int time = 0; time < 2; ++time) {  // each time it is shown
    panel.SetActive(true);
    EXPECT_EQ(4, panel.Place().LocalPosition().x);
    // 0.2 s of delay and half of the one-second move bring the panel from 4 to 2. The second round
    // must again end at 0, so the panel's own place has to survive the first.
    game.StepSeconds(0.7);
    EXPECT_NEAR(2, panel.Place().LocalPosition().x, 0.2f);
    game.StepSeconds(0.7);
    EXPECT_EQ(0, panel.Place().LocalPosition().x);
    panel.SetActive(false);
  }
}

TEST_F(Controls, SomeObjectsAreForSomePlatforms) {
  SceneObject& phone = SceneObject::CreateInactive("phone");
  phone.Add<PlatformCondition>();
  phone.SetActive(true);
  EXPECT_TRUE(phone.IsActive());
  SceneObject& desk = SceneObject::CreateInactive("desk");
  auto& condition = desk.Add<PlatformCondition>();
  condition.showIfGoogle = false;
  condition.destroyIfNotShow = true;
  // The reference turns false once the object is destroyed, and that happens by the next frame.
  // Until then the object is merely inactive; after it, desk must not be touched.
  const Ref<SceneObject> gone = desk;
  desk.SetActive(true);
  EXPECT_FALSE(desk.IsActive());
  game.Step();
  EXPECT_FALSE(gone);
}

}  // namespace
}  // namespace game
