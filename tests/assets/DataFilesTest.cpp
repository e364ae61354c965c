// Reads the balance and the looks as a long game does, and finds typing errors in them: names that nothing has, and
// members that nobody asks for.
#include "combat/Arena.h"
#include "combat/weapons/MissileManager.h"
#include "data/JsonResource.h"
#include "data/JsonUse.h"
#include "economy/screens/hangar/ParamTag.h"
#include "mission/effects/FX_Manager.h"
#include "mission/sound/MusicManager2.h"
#include "mission/sound/SoundManager.h"
#include "state/nations/Nations.h"
#include "ui/common/MUI_Sound.h"
#include "universe/expansion/NationExpanse.h"

namespace game {
namespace {

std::vector<std::string> UnreadIn(const char* file) {
  std::vector<std::string> unread = engine::JsonUse::UnreadIn(engine::JsonResource(file));
  std::erase_if(unread, [](const std::string& path) {  // what explains the file to people
    const std::string_view name = std::string_view(path).substr(path.rfind('.') + 1);
    return name == "about" || name == "format" || name == "use" || name.ends_with("note");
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
  SoundManager::Play(eSoundFX::gun_hit, nullptr);
  MUI_Sound::Create();
  MusicManager2::Create(eMusic::menu);
  NationExpanse::ReadAll();
  Nations::GetName(eNation::player);
  auto& upgrade = SceneObject::Create("Upgrade").Add<ParamTag>();
  for (const eShipParam param : engine::ValuesOf<eShipParam>()) upgrade.SetParam(param);
  for (const char* const file :
       {"balance/ships", "balance/weapons", "balance/economy", "art/projectiles", "art/effects", "sound/sounds"})
    EXPECT_THAT(UnreadIn(file), testing::IsEmpty()) << file;
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace game
