/*
 * Pins down the exact results of the base helpers, edge cases first of all: enum names, callback
 * lists, random draws, curves, numbers, text and time. Most checks are plain calls with literal
 * results. The tests of Log, Random and Clock change state that belongs to the whole process and
 * do not put it back, so a new test should set what it relies on.
 */
#include <gmock/gmock.h>

#include <climits>

#include "base/AnyEnum.h"
#include "base/Callbacks.h"
#include "base/Clock.h"
#include "base/Curve.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Random.h"
#include "base/Text.h"
#include "base/Xorshift.h"
#include "scene/Behaviour.h"
#include "scene/SceneObject.h"

namespace game {
// Bomber becomes 21 by counting on from fighter, and the gaps test numbers without a name. The
// underscore avoids a C++ keyword and is dropped from the name.
NAMED_ENUM(eTestShip, none = 1, fighter = 20, bomber, friend_ = 784)
struct Radar {
  // The trailing comma must not count as a third value.
  NAMED_ENUM_IN(Radar, eTestCheck, music, friendsOnRadar, )
};
}  // namespace game

namespace engine {
namespace {

using game::eTestShip;
using game::Radar;
using testing::ElementsAre;

TEST(EnumNames, NamesAndNumbersGoBothWays) {
  EXPECT_EQ("bomber", NameOf(eTestShip::bomber));
  EXPECT_EQ("friend", NameOf(eTestShip::friend_));
  EXPECT_EQ("", NameOf(static_cast<eTestShip>(3)));
  EXPECT_EQ(eTestShip::friend_, EnumByName<eTestShip>("friend"));
  EXPECT_FALSE(EnumByName<eTestShip>("Bomber"));
  EXPECT_EQ(eTestShip::bomber, EnumByNumber<eTestShip>(21));
  EXPECT_FALSE(EnumByNumber<eTestShip>(22));
  EXPECT_THAT(ValuesOf<eTestShip>(),
              ElementsAre(eTestShip::none, eTestShip::fighter, eTestShip::bomber, eTestShip::friend_));
}

TEST(EnumNames, TypesAreFoundByTheirFullName) {
  ASSERT_TRUE(EnumNames::OfType("Radar.eTestCheck"));
  EXPECT_EQ("friendsOnRadar", EnumNames::OfType("Radar.eTestCheck")->Name(1));
  EXPECT_EQ(2u, EnumNames::OfType("Radar.eTestCheck")->Values().size());
  // A nested enum is known only together with its outer type.
  EXPECT_FALSE(EnumNames::OfType("eTestCheck"));
}

TEST(AnyEnum, ValuesOfDifferentEnumsDiffer) {
  const AnyEnum ship = eTestShip::none;
  EXPECT_EQ(ship, AnyEnum(eTestShip::none));
  EXPECT_NE(ship, AnyEnum(Radar::eTestCheck::friendsOnRadar));  // both are number 1
  EXPECT_EQ(eTestShip::none, ship.As<eTestShip>());
  EXPECT_FALSE(ship.As<Radar::eTestCheck>());
}

struct Counter {
  void Count(int by) { sum += by; }
  void Fail(int) { throw std::runtime_error("broken"); }
  int sum = 0;
};

TEST(Callbacks, TheSameMethodCanBeRemovedAgain) {
  Counter a, b;
  Callbacks<int> list;
  list.Add(&a, &Counter::Count);
  list.Add(&b, &Counter::Count);
  // Added twice and removed once, so a is still called once and ends at 5, not 10 or 0.
  list.Add(&a, &Counter::Count);
  list.Remove(&a, &Counter::Count);
  list(5);
  EXPECT_EQ(5, a.sum);
  EXPECT_EQ(5, b.sum);
  // A lambda has no object and method to be found by, so what Add returns is needed to remove it.
  const auto kept = list.Add([&](int by) { a.sum -= by; });
  list.Remove(kept);
  list.Remove(&a, &Counter::Count);
  list.Remove(&b, &Counter::Count);
  EXPECT_TRUE(list.IsEmpty());
}

TEST(Callbacks, OneThatRemovesItselfOrFailsDoesNotStopTheOthers) {
  Log::SetPrinting(false);
  Counter counter;
  Callbacks<int> list;
  Callback<int> once;
  // Clears the list in the middle of its own call. That call still reaches Fail and Count, and the
  // second finds nothing, so the sum is 1.
  once = list.Add([&](int) { list.Clear(); });
  list.Add(&counter, &Counter::Fail);
  list.Add(&counter, &Counter::Count);
  list(1);
  list(1);
  EXPECT_EQ(1, counter.sum);
  EXPECT_TRUE(Log::Contains("broken"));
}

class Door : public Behaviour {
  BEHAVIOUR(Door, Behaviour)
 public:
  void Open(int) { ++opened; }
  static inline int opened = 0;
};
BEHAVIOUR_TABLE(Door) {}

TEST(Callbacks, OnesOfADestroyedComponentAreSkipped) {
  SceneObject& object = SceneObject::Create("door");
  Door& door = object.Add<Door>();
  Callbacks<int> list;
  list.Add(&door, &Door::Open);
  // A lambda can be tied to a component too, and then falls silent with it. One call of the list
  // therefore counts 2.
  list.Add(&door, [](int) { ++Door::opened; });
  list(1);
  EXPECT_EQ(2, Door::opened);
  SceneObject::DestroyNow(&object);
  list(1);
  EXPECT_EQ(2, Door::opened);
  // The dead entries are gone after the call that skipped them.
  EXPECT_TRUE(list.IsEmpty());
}

TEST(Random, DrawsStayInTheirRangeAndFollowTheSeed) {
  Random::Seed(7);
  const int first = Random::Int(0, 1000000);
  int lowest = 9, highest = -9;
  // With the seed fixed, the draws are the same in every run, so the check that both ends turn up
  // cannot fail by chance. The upper end is excluded: -3 to 3 gives at most 2.
  for (int i = 0; i < 200; ++i) {
    const int drawn = Random::Int(-3, 3);
    lowest = std::min(lowest, drawn), highest = std::max(highest, drawn);
    EXPECT_LE(glm::length(Random::InUnitSphere()), 1.00001f);
    EXPECT_NEAR(1, glm::length(Random::OnUnitSphere()), 1e-5f);
  }
  EXPECT_EQ(-3, lowest);
  EXPECT_EQ(2, highest);
  // An empty range gives its lower end.
  EXPECT_EQ(5, Random::Int(5, 5));
  // The width of this range does not fit an int.
  EXPECT_GE(Random::Int(INT_MIN, INT_MAX), INT_MIN);
  Random::Seed(7);
  EXPECT_EQ(first, Random::Int(0, 1000000));
}

TEST(Random, DrawsCanBeScripted) {
  Log::SetPrinting(false);
  Random::Script({4, 0.5, 12});
  EXPECT_EQ(4, Random::Int(0, 10));
  EXPECT_EQ(0.5f, Random::Float(0, 1));
  // It is cut to the largest possible result, 9 as 10 is excluded, and the log tells of it.
  EXPECT_EQ(9, Random::Int(0, 10));  // 12 was no possible result
  EXPECT_TRUE(Log::Contains("scripted draw 12"));
  EXPECT_EQ(0, Random::ScriptedLeft());
}

TEST(Xorshift, SequenceNeverChanges) {
  Xorshift generator(1);  // 270369, then 67634689, 2647435461, 307599695 are its states
  // An int is the state times the width of the range, divided by 2^32: 270369 * 100000 gives 6,
  // and the next state gives -10 + 15 = 5. A float takes the upper 23 bits, divided by 2^23, so it
  // stays below 1.
  EXPECT_EQ(static_cast<int>(270369ull * 100000 >> 32), generator.Int(0, 100000));
  EXPECT_EQ(-10 + static_cast<int>(67634689ull * 1000 >> 32), generator.Int(-10, 990));
  EXPECT_EQ(static_cast<float>(2647435461u >> 9) / 8388608, generator.Float());
  EXPECT_EQ(static_cast<int>(307599695ull * 50 >> 32), generator.Int(0, 50));
}

TEST(Curve, PassesItsKeysAndStaysFlatOutside) {
  const Curve ease = Curve::EaseInOut(1, 10, 3, 20);
  EXPECT_EQ(10, ease.At(0));
  EXPECT_EQ(15, ease.At(2));
  EXPECT_EQ(20, ease.At(9));
  // A tenth of the way a straight line would be at 11; the eased curve has hardly left 10.
  EXPECT_LT(ease.At(1.2f), 10.5f);
  EXPECT_NEAR(2.5f, Curve::Line(0, 0, 4, 10).At(1), 1e-5f);
  // Two keys at the same time must not lead to a division by zero.
  EXPECT_EQ(7, Curve({{5, 7}, {5, 7}}).At(5));
  EXPECT_EQ(0, Curve().At(1));
}

TEST(Numbers, AreWrittenInTheirShortestForm) {
  EXPECT_EQ("0.1", ToText(0.1f));
  EXPECT_EQ("100000", ToText(100000.0f));
  EXPECT_EQ("0.0001", ToText(0.0001f));
  // The sign of a zero is dropped, also below where -0.001 is rounded to zero, but -0.01 keeps its
  // own.
  EXPECT_EQ("0", ToText(-0.0f));
  EXPECT_EQ("1e+20", ToText(1e20f));
  EXPECT_EQ("-2147483648", ToText(INT_MIN));
  EXPECT_EQ("12.35", ToShortText(12.35f));
  // Seven digits are kept, where the shortest exact form of a float may need more.
  EXPECT_EQ("0.3333333", ToShortText(1 / 3.0f));
  EXPECT_EQ("0.500", ToFixedText(0.5, 3));
  EXPECT_EQ("0.00", ToFixedText(-0.001, 2));
  EXPECT_EQ("-0.01", ToFixedText(-0.01, 2));
}

TEST(Numbers, AreReadStrictly) {
  EXPECT_EQ(-12, ParseInt(" -12 "));
  EXPECT_EQ(12, ParseInt("+12"));
  // 2147483648 is one more than an int holds, and must be refused rather than wrap.
  for (const char* text : {"", " ", "12a", "1.5", "2147483648", "+-1", "- 1", "0x10"})
    EXPECT_FALSE(ParseInt(text)) << text;
  // Commas may group the digits before the point, but not lead the number or follow the point.
  EXPECT_EQ(1234.5f, ParseFloat("1,234.5"));
  EXPECT_EQ(-0.05f, ParseFloat(" -5E-2"));
  EXPECT_EQ(0.5f, ParseFloat(".5"));
  for (const char* text : {"", "nan", "inf", "1e99", "1.5x", ",5", "1.0,5", "1e", "0x1p3"})
    EXPECT_FALSE(ParseFloat(text)) << text;
}

TEST(Numbers, BecomeIntsByCutting) {
  // In float the quotient rounds to 50. Worked out in double, 0.2f is slightly more than 0.2, and
  // cutting would give 49.
  EXPECT_EQ(50, ToInt(5 * 2 / 0.2f));
  EXPECT_EQ(-1, ToInt(-1.9));
  // Too large a value stops at the limit and NAN becomes 0, where a plain cast would be undefined.
  EXPECT_EQ(INT_MAX, ToInt(1e30));
  EXPECT_EQ(0, ToInt(NAN));
}

TEST(Text, CountsCharactersNotBytes) {
  // The first three letters take two bytes each, so cutting by bytes would split one.
  EXPECT_EQ("żół", CutCharacters("żółw", 0, 3));
  EXPECT_EQ("łw", CutCharacters("żółw", 2));
  EXPECT_EQ("", CutCharacters("żółw", 9, 2));
  // A byte that is no UTF-8 becomes the replacement character. The literals are split because "b"
  // would otherwise be read as part of the hex number.
  EXPECT_EQ(
      "a\xEF\xBF\xBD"
      "b",
      SoundText("a\xFF"
                "b"));
  // The rocket lies beyond 16 bits and needs a surrogate pair.
  EXPECT_EQ(u"a\xD83D\xDE80", ToUtf16("a🚀"));
}

TEST(Text, LetterCaseWorksInEveryAlphabet) {
  EXPECT_EQ("ÉTOILE ЗВЕЗДА", ToUpper("étoile звезда"));
  EXPECT_EQ("Élan Vital", UpperFirst("élan Vital"));
  EXPECT_EQ("", UpperFirst(""));
  EXPECT_TRUE(EqualIgnoringCase("Engine", "eNGINE"));
  // Comparing ignores case for plain ASCII letters only, unlike ToUpper.
  EXPECT_FALSE(EqualIgnoringCase("é", "É"));
  EXPECT_EQ(3u, FindIgnoringCase("<a><Ok>", "<OK>"));
  EXPECT_EQ(std::string_view::npos, FindIgnoringCase("<a>", "<b>"));
  EXPECT_EQ(std::string_view::npos, FindIgnoringCase("a", "ab"));
}

TEST(Text, SortsAsReadersExpect) {
  std::vector<std::string> names{"Zeta", "Émile", "fox", "echo", "Яна", "Борис", "Fort 2", "alpha"};
  // Accents and case do not separate words, so Émile stands among the e's, and Latin comes before
  // Cyrillic.
  std::ranges::sort(names, {}, [](const std::string& name) { return SortKey(name); });
  EXPECT_THAT(names, ElementsAre("alpha", "echo", "Émile", "Fort 2", "fox", "Zeta", "Борис", "Яна"));
  EXPECT_EQ(SortKey("Fox"), SortKey("fOX"));
  // Long enough to outgrow a small fixed buffer.
  EXPECT_EQ(SortKey(std::string(5000, 'a')), SortKey(std::string(5000, 'A')));
}

TEST(Text, SplitsAndJoins) {
  // There is one part more than there are separators, so an empty text still gives one part.
  EXPECT_THAT(Split("a;;b;", ';'), ElementsAre("a", "", "b", ""));
  EXPECT_THAT(Split("", ';'), ElementsAre(""));
  EXPECT_EQ("a, b", Join({"a", "b"}, ", "));
  EXPECT_EQ("x y", Trim(" \t x y\r\n"));
  EXPECT_EQ("aXXbXX", ReplaceAll("a--b--", "--", "XX"));
  // An empty search text is found everywhere; it must change nothing and must not loop.
  EXPECT_EQ("a", ReplaceAll("a", "", "b"));
}

TEST(DateTime, IsWrittenAndReadInSortableForm) {
  const auto leapDay = DateTime::Parse("2028-02-29T23:59:58");
  ASSERT_TRUE(leapDay);
  EXPECT_EQ("2028-02-29T23:59:58", leapDay->ToText());
  // 31 days of January and 29 of February.
  EXPECT_EQ(60, leapDay->DayOfYear());
  EXPECT_EQ("2028-03-01T00:29:58", leapDay->PlusHours(0.5).ToText());
  EXPECT_EQ("0001-01-01T00:00:00", DateTime().ToText());
  // Date drops the time of day, so two neighbouring days are exactly 24 hours apart.
  EXPECT_DOUBLE_EQ(24, leapDay->PlusDays(1).Date().HoursSince(leapDay->Date()));
  // 2027 is no leap year, and month 13, hour 24, year 0, a blank for the T and a trailing Z are
  // refused too.
  for (const char* text : {"2027-02-29T00:00:00", "2027-13-01T00:00:00", "2027-01-01T24:00:00", "2027-01-01 00:00:00",
                           "0000-01-01T00:00:00", "2027-01-01T00:00:00Z", ""})
    EXPECT_FALSE(DateTime::Parse(text)) << text;
}

TEST(Clock, CanBeSet) {
  // The real clock has to be read before Set replaces it.
  EXPECT_GT(Clock::Now(), *DateTime::Parse("2024-01-01T00:00:00"));
  const DateTime then = *DateTime::Parse("2031-05-09T17:04:59");
  Clock::Set(then);
  EXPECT_EQ(then, Clock::Now());
}

}  // namespace
}  // namespace engine
