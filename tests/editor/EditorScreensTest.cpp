// The editor's menu, map, pickers and dialogue panel in every size and language.
#include "PadWalk.h"
#include "ScreenLook.h"
#include "core/services/SaveWrapper.h"
#include "core/services/Trl.h"
#include "editor/EditorStage.h"
#include "editor/dialogue/LE_LI_Dialog.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/map/LevelEditorFleetShipDrawer.h"
#include "editor/map/LevelEditorLocationChooser.h"
#include "editor/projects/LevelEditorTestingSaver.h"
#include "editor/projects/TestSnapshots.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "quests/characters/DialogCharacterList.h"
#include "state/player/Player.h"

namespace game {
namespace {

// One tour of the editor serves both tests: LookAtAll opens the scene and goes through menu, map
// and dialogue, and each stop ends in Show. The order matters, since LookAtMenu creates the
// project whose map and graph the later parts work on.
class EditorScreensLook : public ScreenLook {
 protected:
  // Without a pad the stop is a look at the texts. With one it lists the controls that the pad
  // cannot reach: "Map surface" alone may be among them, and an empty list passes too, because
  // Each holds for no elements.
  void Show(const std::string& name) {
    game->StepSeconds(0.4);
    if (!usesPad) return Look(name);
    EXPECT_THAT(UnreachedByPad(*game), testing::Each(testing::Eq("Map surface"))) << name;
  }
  void Go(std::string_view control, const std::string& name) {
    EXPECT_TRUE(game->Tap(control)) << control;
    Show(name);
  }
  void Back() { game->Tap("Close"); }

  void LookAtMenu() {
    Go("tUI_NewProject", "editor new");
    Go("tUI_Create", "editor name refused");
    const std::string copy = Trl::GetFormat("tProjectFromDevice", "First Watch", "Phone");  // which can be deleted
    CampaignData& data = *Project::Create(copy)->campaignData;
    data.tagline = "One fighter, one night, and the whole of the outer ring to watch over.";
    data.intro = {"Home Station has four hundred people and one pilot.", "Tonight it is you."};
    data.introBkg = eIntroType::StarsWithPlanet;
    Go("tUI_Overview", "editor overview");
    for (const char* box : {"tUI_Name", "tUI_Tagline", "tUI_Intro"}) {
      Go(box, std::string("editor ") + box);
      Back();
    }
    Go("tUI_LoadProject", "editor load");
    // Stored under the current project's ID, so that the list opened by the next tap has a row to
    // show.
    TestSnapshots::Write(Project::Current->ID, {{"Alfa, Sol, Earth orbit", 53, "After the fight", "-"}});
    Go("tUI_Test", "editor tests");
    Back();
    // A save under the project's own key takes the place of a test flight, so the panel is opened
    // directly instead of by coming back from one.
    SaveWrapper::SetString(Player::GetSaveKey(Project::Current->ID), "of a test");
    SceneObject::FindFirst<LevelEditorTestingSaver>(engine::Search::all)->Show();
    Show("editor keep test");
    Back();
  }

  void LookAtMap() {
    Go("tUI_Map", "editor map");
    Go("F0", "editor map fleet");
    Go("tUI_Galaxy", "editor galaxy");
    game->Tap("tUI_StarSystem");
    // The chooser needs the fleet whose place is being picked, and P3_o, tapped below, is one of
    // the places it offers.
    LevelEditorInspector::Find<LevelEditorLocationChooser>()->Show(EntityRegistry::GetItem<A_CreateFleet>(0), {}, {},
                                                                   "", "");
    Show("editor chooser");
    Go("P3_o", "editor places");
    LevelEditorInspector::HideAll();

    auto& picker = *LevelEditorInspector::Find<LevelEditorFleetShipDrawer>();
    picker.Show();
    picker.SetCurrentShip(eShip::CIII_fighter);
    Show("editor small ships");
    picker.ChangeGroup(1);
    Show("editor warships");
    Back();
  }

  void LookAtDialogue() {
    // The speaker is loaded first: the tag that begins this record is the one that the dialogue's
    // text begins with.
    DialogCharacterList::LoadFromString("#Old_Tobin|CGGFCBLJ|Old Tobin");
    LogicEditorManager& graph = *LogicEditorManager::instance;
    LogicEditorNode& node = graph.AddNode(0);
    // The new action brings its own textID, and the text has to be stored under that ID before the
    // window opens on the node.
    LogicEditorDialogs::Set(graph.CreateActionNode<A_Dialoque_Question>(node)->textID,
                            "#Old_Tobin\nThree ships, no lights, in a hurry. They went behind the red planet an hour "
                            "ago.\n\nI can show you the short way. Are you coming?\n#0\nNo.\n");
    LevelEditorInspector::Find<LE_LI_Dialog>()->Show(Passed(node.GetAction()));
    Show("editor dialogue");
    Go("Portrait", "editor speakers");
    game->Tap("tUI_NewCharacter");
    Go("tUI_Done", "editor character");
  }

  void LookAtAll() {
    Open(SceneName::editor, TakesPictures() ? 2 : 0.2);  // they wait for the fade
    LookAtMenu();
    LookAtMap();
    LookAtDialogue();
  }

  // Must be set before the tour begins. Each test gets a fresh fixture, so the value does not
  // carry over to the next one.
  bool usesPad = false;
};

TEST_P(EditorScreensLook, HaveRoomForTheirTexts) {
  // The scene is opened anew for each language, after the language is set, so no panel keeps texts
  // of the one before.
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    LookAtAll();
  }
  EXPECT_THAT(game->Errors(), testing::IsEmpty());
}

TEST_P(EditorScreensLook, AreWorkedByAPad) {
  usesPad = true;
  LookAtAll();
}

INSTANTIATE_TEST_SUITE_P(Sizes, EditorScreensLook, ScreenLook::Sizes(), ScreenLook::NameOfSize);

}  // namespace
}  // namespace game
