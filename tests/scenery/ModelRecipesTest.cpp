/*
 * Feeds small recipe texts to the reader and compares the message of the fault it throws. One good
 * model comes first in each text, so that the faulty one is found by its line and name.
 */
#include <gtest/gtest.h>

#include "scenery/models/ModelRecipes.h"

namespace game {
namespace {

std::string FaultOf(const std::string& models) {
  ModelRecipes recipes;
  try {
    recipes.Add("{\n" + models + "\n}", "ships.json");
    recipes.Finish();
  } catch (const std::runtime_error& fault) {
    return fault.what();
  }
  return "";
}

TEST(ModelRecipes, FaultsNameFileLineModelAndPart) {
  const std::string good = R"(  "hook": {"parts": [{"kind": "box", "size": [1, 2, 3], "paint": "a"}]})";
  EXPECT_EQ("", FaultOf(good));
  const std::pair<const char*, const char*> cases[] = {
      {R"({"parts": [{"kind": "box", "size": [1, 2, 3], "paint": "a"}, {"kind": "cone", "paint": "a"}]})",
       R"(ships.json:3: gate: part 2: unknown kind "cone")"},
      {R"({"parts": [{"kind": "box", "size": [1, 2], "paint": "a"}]})", R"(part 1: "size" needs 3 to 3 numbers)"},
      {R"({"parts": [{"kind": "box", "size": [1, 2, 3], "paint": "z"}]})", "unknown paint letter 'z'"},
      {R"({"parts": [{"kind": "box", "size": [1, 2, 3], "paint": "a", "bevle": 1}]})", R"(unknown field "bevle")"},
      {R"({"parts": [{"kind": "turn", "sides": 1e9, "points": [[1, 0], [1, 1]], "paint": "a"}]})",
       R"("sides" must be)"},
      {R"({"parts": [{"kind": "use", "name": "hoook"}]})", R"(gate: uses the unknown model "hoook")"},
      {R"({"parts": [{"kind": "use", "name": "gate"}]})", "gate: the model is made of itself"},
      {R"({"parts": [}})", "ships.json:3:"},
  };
  for (const auto& [model, fault] : cases) {
    // Just a piece of the message is looked for, so a case can test the line, the part or the
    // wording alone.
    EXPECT_NE(std::string::npos, FaultOf(good + ",\n  \"gate\": " + model).find(fault))
        << model << "\ngave: " << FaultOf(good + ",\n  \"gate\": " + model);
  }
}

}  // namespace
}  // namespace game
