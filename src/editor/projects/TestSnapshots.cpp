/*
 * Keeps each project's list of test states as one JSON array in the plain store, under KEY and the
 * project's id. Write replaces the whole list, so callers read it, change it and hand all of it
 * back.
 */
#include "editor/projects/TestSnapshots.h"

#include <nlohmann/json.hpp>

#include "data/Json.h"
#include "data/Store.h"

namespace game {

std::vector<TestSnapshot> TestSnapshots::Read(const std::string& projectId) {
  using engine::JsonText;
  const auto list = engine::ReadJson(engine::Store::Plain().GetText(KEY + projectId));
  std::vector<TestSnapshot> snapshots;
  for (const engine::Json& item : engine::JsonItems(*list))
    snapshots.push_back(
        {JsonText(item, "loc"), engine::JsonInt(item, "time"), JsonText(item, "name"), JsonText(item, "save")});
  return snapshots;
}

void TestSnapshots::Write(const std::string& projectId, const std::vector<TestSnapshot>& snapshots) {
  engine::Json list = engine::Json::array();
  // Read looks for the same four field names; states already stored depend on them.
  for (const TestSnapshot& kept : snapshots)
    list.push_back({{"loc", kept.loc}, {"time", kept.time}, {"name", kept.name}, {"save", kept.save}});
  engine::Store::Plain().SetText(KEY + projectId, engine::WriteJson(list));
  engine::Store::Flush();  // SaveTrouble tells of a failure
}

void TestSnapshots::Forget(const std::string& projectId) {
  engine::Store::Plain().Delete(KEY + projectId);
}

}  // namespace game
