// Reads the balance and the looks as a long game does, and finds typing errors in them: names that nothing has, and
// members that nobody asks for.
#include "combat/Arena.h"
#include "combat/weapons/MissileManager.h"
#include "data/JsonResource.h"
#include "data/JsonUse.h"
#include "mission/effects/FX_Manager.h"

namespace game {
namespace {

std::vector<std::string> UnreadIn(const char* file) {
  std::vector<std::string> unread = engine::JsonUse::UnreadIn(engine::JsonResource(file));
  std::erase_if(unread, [](const std::string& path) {  // what explains the file to people
    return path == "about" || path == "format" || path.ends_with("note");
  });
  return unread;
}

struct Watch {
  Watch() { engine::JsonUse::Watch(); }
};
struct DataFiles : Watch, Arena {};  // before the arena reads the first ship

TEST_F(DataFiles, SayNothingThatIsNotRead) {
  for (const eShip ship : engine::ValuesOf<eShip>()) ShipsManager::GetPrefab(ship, false);
  for (const eMissile type : engine::ValuesOf<eMissile>()) MissileManager::TemplateOf(type);
  for (const eFX effect : engine::ValuesOf<eFX>()) engine::Templates::Find(fmt::format("FX/FX_{}", int(effect)));
  for (const char* const system : {"turret_small", "turret_medium", "turret_big", "launcher", "engine"})
    engine::Templates::Find(std::string("SYSTEMS/") + system);
  FX_Manager::Stock();
  for (const char* const file : {"balance/ships", "balance/weapons", "art/projectiles", "art/effects"})
    EXPECT_THAT(UnreadIn(file), testing::IsEmpty()) << file;
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace game
