/*
 * Checks the past that a project's text carries with it, by which two copies can be compared
 * without asking anyone. Continue hands the past of one text on to its successor, Holds tells
 * whether one text came after another, and IsRelatedTo whether they share a past.
 */
#include <gtest/gtest.h>

#include "state/saves/ProjectPast.h"

namespace game {
namespace {

TEST(ProjectPast, IsKeptThroughHundredsOfTextsAndSaysWhichIsNewer) {
  const auto textOf = [](int number) { return R"({"ld":{"n":")" + std::to_string(number) + R"("},"v":2})"; };
  std::vector<std::string> sent{ProjectPast::WithName(textOf(0))};
  for (int i = 1; i < 300; ++i) sent.push_back(ProjectPast::WithName(ProjectPast::Continue(sent.back(), textOf(i))));
  const ProjectPast last(sent.back());
  // Text 45 lies 254 steps back and is still known; text 10, at 289 steps, is forgotten.
  EXPECT_TRUE(last.Holds(ProjectPast(sent[45])) && !ProjectPast(sent[45]).Holds(last));
  EXPECT_FALSE(last.Holds(ProjectPast(sent[10])) || last.IsRelatedTo(ProjectPast(sent[10])));  // too long ago to tell
  // A second successor of text 298: the two share a past, but neither contains the other.
  const ProjectPast other(ProjectPast::Continue(sent[298], textOf(-1)));
  EXPECT_TRUE(!last.Holds(other) && !other.Holds(last) && last.IsRelatedTo(other));
  EXPECT_EQ(ProjectPast::WithName(sent.back()), sent.back());
  EXPECT_EQ(ProjectPast::Continue(sent.back(), textOf(299)), sent.back());  // nothing was changed
}

TEST(ProjectPast, OfAStrangeTextIsNone) {
  for (const std::string text :
       {"", "}", "\"}", R"(,"past":"})", R"({"v":2,"past":"})", R"({"v":2,"past":""})", "[]"}) {
    // Without a readable past, a text doesn't even hold itself. Continue only has to get through
    // here; its result isn't looked at.
    EXPECT_FALSE(ProjectPast(text).Holds(ProjectPast(text))) << text;
    ProjectPast::Continue(text, R"({"v":2})");
  }
  EXPECT_EQ(ProjectPast::WithName("{}"), "{}");
}

}  // namespace
}  // namespace game
