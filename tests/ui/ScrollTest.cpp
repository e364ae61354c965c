// Lists that show a part of their contents, and pages that move as a whole.
#include "graphics/Camera.h"
#include "scene/Time.h"
#include "ui/UiStage.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "ui/scrolling/spare/MUI_zoom.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A list 4 wide and 4 high with rows of height 1, of which the first four can be seen.
class ClippedList : public UiStage {
 protected:
  // The list hangs at the origin with its rows laid from the top down, so row i first has its
  // centre at y = 1.5 - i, and the view reaches from 2 down to -2. The two steps at the end let
  // the list take in its rows before a test measures or touches them.
  void Fill(int rows) {
    SceneObject& stage = SceneObject::Create("stage");
    stage.Place().SetLocalPosition({0, 0, 10});
    const Build::List built = Build::ScrollList(Area(stage, {4.36f, 4}));
    list = built.view;
    Area rest = built.content;
    for (int i = 0; i < rows; ++i) {
      const Area place = rest.Top(1, 0);
      SceneObject& row = Add(std::to_string(i), place.Center(), place.Size(), &place.Object());
      row.Add<MUI_click_Effect>();
      row.Add<Witness>();
    }
    game.Step(2);
  }
  // The index is that of the child in the container, so it equals the number of the row as long as
  // no row before it was destroyed. The row must exist, because the result is dereferenced
  // unchecked.
  Witness& Row(int index) { return *list->container->Child(index)->Get<Witness>(); }
  // The container is lifted to show lower rows, so this is 0 at the top of the list and grows on
  // the way down.
  float Offset() { return list->container->Place().LocalPosition().y; }
  // Where a row is now.
  Vec2 PlaceOf(int index) { return Vec2(Row(index).Place().Position()); }

  Ref<MUI_ClippedScroll> list;
};

// Row 3 reaches from -1 to -2 and ends exactly at the lower edge, which still counts as in sight.
// Row 5 begins at -3 and is wholly outside.
TEST_F(ClippedList, OnlyRowsInSightCanBeTouchedAndSeen) {
  Fill(10);
  EXPECT_TRUE(list->HaveClippedContentsY());
  EXPECT_FALSE(list->HaveClippedContentsX());
  EXPECT_FALSE(list->IsClippedOutChild(&Row(3).Object()));
  EXPECT_TRUE(list->IsClippedOutChild(&Row(5).Object()));
  EXPECT_FALSE(Row(5).Object().Get<BoxCollider>()->IsEnabled());
  // The box alone would stop the touches. The picture is cut separately, at the lower edge of the
  // view: half of the height of 4 below the middle.
  EXPECT_NEAR(-2, Row(5).Object().Get<Renderer>()->clip.minY, 0.01f);
  Tap(PlaceOf(5));
  EXPECT_THAT(Row(5).Take(), IsEmpty());

  list->ScrollOffset(0, 0.5f);  // half of the first row is cut off, and half of the fifth comes into sight
  // Row 4 now reaches from -1.5 to -2.5 and the view ends at -2. The box keeps the upper 0.5,
  // whose middle at -1.75 lies 0.25 above the centre of the row.
  const auto* cut = Row(4).Object().Get<BoxCollider>();
  EXPECT_NEAR(0.5f, cut->Size().y, 0.01f);
  EXPECT_NEAR(0.25f, cut->Center().y, 0.01f);
  list->ScrollTo(4);
  EXPECT_NEAR(1, Row(4).Object().Get<BoxCollider>()->Size().y, 0.001f);
  // Ten rows less the 4 in sight give 6, and the margin adds 0.1. Row 9 then has its centre at 1.5
  // - 9 + 6.1 = -1.4, where a tap can reach it.
  list->ScrollToBottom();
  EXPECT_TRUE(list->IsScrolledToBottom());
  EXPECT_NEAR(6.1f, Offset(), 0.01f);  // with a margin below the last row
  game.Step();
  Tap(PlaceOf(9));
  EXPECT_THAT(Row(9).Take(), ElementsAre("Down", "Up", "Click"));
}

TEST_F(ClippedList, ContentsThatFitStandStill) {
  // Four rows of 1 fill the height of 4 exactly. The margin of 0.1 below the last row must not
  // turn such a list into one that scrolls.
  Fill(4);
  EXPECT_FALSE(list->HaveClippedContents());
  EXPECT_FALSE(list->scrollbarVert->IsActive());
  EXPECT_EQ(nullptr, MUI_ClippedScroll::GetActiveScroll(Pixel({0, 0})));
  Drag({0, 0}, {0, 2});
  EXPECT_EQ(0, Offset());
}

TEST_F(ClippedList, ADragMovesItAndClicksNothing) {
  Fill(10);
  // The finger goes up by 2 and the list follows by 1.5, so 0.5 is spent before the drag begins.
  Drag({0, -1}, {0, 1});
  EXPECT_NEAR(1.5f, Offset(), 0.01f);  // the first part of the way only tells a drag from a tap
  list->ScrollToTop();
  // The way is 4 long in a single move and ends above the upper edge at 2. The same 0.5 is taken
  // off, which leaves 3.5.
  Finger(1, {0, -1});
  MoveFinger(1, {0, 3});  // beyond its edge, and all within one frame of a slow phone
  LiftFinger(1);
  game.Step(4);
  EXPECT_NEAR(3.5f, Offset(), 0.01f);
  // A row may well hear that the finger came down on it. What must not follow is the click.
  for (int i = 0; i < 10; ++i) EXPECT_THAT(Row(i).Take(), testing::Not(testing::Contains("Click"))) << i;
  const float before = Offset();
  Drag({5, -1}, {0, 1});  // it began outside
  EXPECT_EQ(before, Offset());
  list->FreezeScroll(true);
  Drag({0, -1}, {0, 1});
  EXPECT_EQ(before, Offset());
}

TEST_F(ClippedList, TheWheelAndTheBarMoveIt) {
  Fill(10);
  // The mouse is put over the list first. The turn that scrolls it must leave the zoom flag unset.
  engine::InputFeed::MouseTo(Pixel({0, 0}));
  game.TurnWheel(-2);
  EXPECT_GT(Offset(), 1);
  EXPECT_FALSE(MUI_Input::zoom);
  // This turns back farther than the list has moved, so the offset has to stop at exactly 0.
  game.TurnWheel(5);
  EXPECT_EQ(0, Offset());

  SceneObject& bar = *list->scrollbarVert;
  // The bar takes the share of the height that the view has of the contents: 4 of 10.1, margin
  // included, which makes it about 1.58 long.
  EXPECT_NEAR(4 * 4 / 10.1f, bar.Place().LocalScale().y, 0.01f);
  const Vec2 grip(bar.Place().Position());
  // The bar has about 2.42 of free way, so a pull of 5 goes beyond the end. Its lower end then
  // rests on the lower edge at -2, and its centre lies half its length above.
  Drag(grip, grip - Vec2(0, 5));
  EXPECT_TRUE(list->IsScrolledToBottom());
  EXPECT_NEAR(-2 + bar.Place().LocalScale().y / 2, bar.Place().Position().y, 0.01f);
}

TEST_F(ClippedList, ChangesAreMeasuredOnceAndKeepTheOffset) {
  Fill(10);
  list->ScrollOffset(0, 2);
  SceneObject::DestroyNow(&Row(9).Object());
  list->ContentsChanged();
  game.Step();
  // Nine rows allow an offset of up to 5.1, so the 2 from before is still valid and must survive
  // the new measuring.
  EXPECT_NEAR(2, Offset(), 0.001f);
  while (list->container->ChildCount() > 5) SceneObject::DestroyNow(&Row(5).Object());
  // The same request, this time sent as a message by name. Five rows allow 5 + 0.1 - 4 = 1.1, so
  // the offset of 2 is pulled back to that limit.
  list->Object().Send("ContentsChanged");
  game.Step();
  EXPECT_NEAR(1.1f, Offset(), 0.01f);
  // The list has its origin at its upper edge, so this point lies 0.5 above what can be seen. The
  // list moves by just that much, from 1.1 to 0.6.
  list->EnsureVisible(list->Place().Position() + Vec3(0, 0.5f, 0));
  EXPECT_NEAR(0.6f, Offset(), 0.01f);
}

TEST_F(ClippedList, FitsItselfToItsContentsAndToTheScreen) {
  Fill(3);
  // The plate is drawn 1 by 1, so its scale is also its size in units. It hangs 2 below the origin
  // of the list and thus covers the view at first.
  SceneObject& plate = Add("plate", {0, -2}, {1, 1}, &list->Object());
  plate.Place().SetLocalScale({4, 4, 1});
  list->clipBkgToScreen = plate;
  list->AutoAdjustToContents(true);
  game.Step();
  // Three rows and the margin make 3.1. The view and its plate shrink to that from below, while
  // the upper edge stays at 2.
  EXPECT_NEAR(3.1f, list->scrollSize.y, 0.01f);
  EXPECT_NEAR(3.1f, plate.Place().LocalScale().y, 0.01f);
  EXPECT_NEAR(2, plate.Get<Renderer>()->WorldBounds().max.y, 0.01f);

  // The new rows continue below the first three, which end at -3 in the container. Twelve rows
  // would need 12.1, more than the screen has below the list.
  for (int i = 0; i < 9; ++i) Add("more", {0, -3.5f - float(i)}, {4, 1}, list->container.Get());
  list->ContentsChanged();
  game.Step();
  // The screen ends at -5, and the plate stops 0.2 above it. From 2 down to -4.8 makes the 6.8 of
  // the view, so the rest has to be scrolled.
  EXPECT_NEAR(-4.8f, plate.Get<Renderer>()->WorldBounds().min.y, 0.01f);
  EXPECT_NEAR(6.8f, list->scrollSize.y, 0.01f);
  EXPECT_TRUE(list->HaveClippedContentsY());
}

TEST_F(ClippedList, StandsStillWhileASliderInItIsHeld) {
  Fill(10);
  SceneObject& row = Row(1).Object();
  MUI_Slider& slider = Build::Slider(Area(row, {3, 0.9f}));
  game.Step();
  // The finger moves sideways and up by the same amount, so both the slider and the list could
  // claim it. The one that was touched first must keep it.
  Drag(PlaceOf(1), PlaceOf(1) + Vec2(1, 1));
  EXPECT_EQ(0, Offset());
  // The drag starts at the middle, which stands for 0.5. One unit to the right is then divided by
  // the way of the knob: the width of 3 without the margin.
  EXPECT_NEAR(0.5f + 1 / (3 * (1 - slider.margin)), slider.GetVal(), 0.02f);
  Drag(PlaceOf(2), PlaceOf(2) + Vec2(0, 1));
  EXPECT_GT(Offset(), 0);
}

class Page : public UiStage {
 protected:
  // The page is created inactive, so a test can still add components to it before Show wakes them.
  Page() {
    scroll = SceneObject::CreateInactive("page").Add<MUI_Scroll>();
    scroll->Place().SetLocalPosition({0, 0, 10});
  }
  void Show() {
    scroll->Object().SetActive(true);
    game.Step();
  }
  float Y() { return scroll->Place().LocalPosition().y; }
  Ref<MUI_Scroll> scroll;
};

TEST_F(Page, MovesWithinItsRange) {
  Show();
  EXPECT_TRUE(MUI_Scroll::IsAnyScrollActive());
  // At the top there is nothing above to go to, and a step of 100 ends at the limit of 6.
  scroll->ScrollOffset(1, -1);
  EXPECT_EQ(0, Y());
  scroll->ScrollOffset(0, 100);
  EXPECT_EQ(6, Y());
  EXPECT_TRUE(scroll->IsScrolledToBottom());
  game.TurnWheel(1);
  EXPECT_NEAR(5, Y(), 0.2f);
  // The lock is static and holds back the finger. Switching the page off with resetOnDisable still
  // takes it home.
  MUI_Scroll::Locked = true;
  const float before = Y();
  Drag({0, 0}, {0, -2});
  EXPECT_EQ(before, Y());
  scroll->resetOnDisable = true;
  scroll->Object().SetActive(false);
  EXPECT_EQ(0, Y());
  EXPECT_FALSE(MUI_Scroll::IsAnyScrollActive());
}

TEST_F(Page, FindsItsRangeFromWhatReachesOverTheScreen) {
  // The screen ends at 5 and -5. The first expected number is how far the page may go down, the
  // second how far up. Contents up to 5.6 reach 0.6 over the edge and get a margin of 1, hence
  // 1.6; those down to -8 get 3 + 1 = 4.
  for (const auto& [top, bottom, expected] : {std::tuple(5.3f, -5.0f, Vec2(0.3f, 0)),  // a little: no margin
                                              std::tuple(5.6f, -5.0f, Vec2(1.6f, 0)),  // more: with one
                                              std::tuple(5.0f, -8.0f, Vec2(0, 4)),     //
                                              std::tuple(4.0f, -4.0f, Vec2(0, 0))}) {
    SceneObject& page = SceneObject::CreateInactive("page");
    page.Place().SetLocalPosition({0, 0, 10});
    Add("content", {0, (top + bottom) / 2}, {2, top - bottom}, &page);
    auto& view = page.Add<MUI_Scroll>();
    // The contents and this switch are in place before the page is activated, so that the range
    // can be found from them.
    view.autoCalcSize = true;
    page.SetActive(true);
    game.Step();
    view.ScrollOffset(0, -100);
    EXPECT_NEAR(-expected.x, page.Place().LocalPosition().y, 0.01f) << top;
    view.ScrollToBottom();
    EXPECT_NEAR(expected.y, page.Place().LocalPosition().y, 0.01f) << bottom;
    EXPECT_EQ(expected != Vec2(0), MUI_Scroll::IsAnyScrollActive());
    // Otherwise this page would still count as an active scroll in the next round, and the last
    // case expects none.
    SceneObject::DestroyNow(&page);
  }
}

TEST_F(Page, ZoomsWithTheWheel) {
  auto& zoom = scroll->Object().Add<MUI_zoom>();
  Show();
  scroll->ScrollOffset(0, 2);
  game.TurnWheel(8);
  const float scale = zoom.Place().LocalScale().x;
  EXPECT_GT(scale, 1.1f);
  // Far more turning than is needed: the scale must stop at 1.5 exactly.
  for (int i = 0; i < 9; ++i) game.TurnWheel(8);
  EXPECT_EQ(1.5f, zoom.Place().LocalScale().x);
}

}  // namespace
}  // namespace game
