/*
 * Follows a project of the editor through creating, storing, loading, copying, publishing and
 * testing it. The stage opens a project named "First Watch" as Project::Current, and the tests
 * change it in memory or through the windows, then compare the stored text or load it again.
 * Loading is what shows that a change was stored, since the open project would show it either way.
 * The later tests start a test game from snapshots and check that neither its state nor a failed
 * start reaches the author's project.
 */
#include "app/App.h"
#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "core/services/Trl.h"
#include "data/Store.h"
#include "device/Device.h"
#include "editor/EditorStage.h"
#include "editor/StoryGraph.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNationConfig.h"
#include "editor/projects/LevelEditorTestingLoader.h"
#include "editor/projects/TestSnapshots.h"
#include "logic/actions/story/A_QuestLog_Add.h"
#include "logic/actions/story/A_SetPlayerPosition.h"
#include "logic/campaigns/Campaign.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "quests/characters/DialogCharacterList.h"
#include "scene/Scenes.h"
#include "state/GameSaves.h"
#include "state/player/Player.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

// Gives what lies in storage, so a change that has not been saved is missing from it.
std::string StoredProject() {
  return ProjectUtility::GetProjectData(Project::Current->ID);
}

// Loads the project again from storage and returns the data of the one that is now current.
// Unsaved changes are lost by this, and a reference taken before the call does not show what was
// loaded.
const CampaignData& Reopened() {
  EXPECT_TRUE(Project::Load(Project::Current->ID));
  return *Project::Current->campaignData;
}

// The tap gives the field the focus, and typing goes to whatever has it.
void TypeInto(EditorStage& editor, std::string_view field, std::string_view text) {
  editor.Tap(field);
  editor.Type(text);
}

TEST(Project, ANewOneIsListedPlayableAndWithoutTheCharactersOfTheLastOne) {
  EditorStage editor;
  // The ID is kept because creating the second project replaces the current one.
  const std::string first = Project::Current->ID;
  DialogCharacterList::LoadFromString("#Scout|BCDAAAAA|Scout");
  // The character list is shared by the projects, so it has to be saved with the first before the
  // second is created.
  Project::Current->Save();

  const std::string second = Project::Create("Second Watch")->ID;
  EXPECT_THAT(Project::GetList(), ElementsAre(first, second));
  EXPECT_EQ(Campaign::GetCurrent(), Project::Current->campaignData);
  EXPECT_TRUE(Campaign::CanPlay(second));
  // The second project was created while the Scout was loaded and still has to come back without
  // characters.
  EXPECT_EQ(Reopened().characters, "");
  ASSERT_TRUE(Project::Load(first));
  EXPECT_TRUE(DialogCharacterList::Get("#Scout"));
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

TEST(Project, LeavesThePlayersOwnCampaignToContinue) {
  EditorStage editor;
  EXPECT_EQ(Campaign::GetCurrentId(), Project::Current->ID);
  // The tenth field of the common save names the campaign to continue. It stays "2" while the
  // editor's project is the current one in memory.
  EXPECT_EQ(FieldsOf(SaveWrapper::GetString(Player::GetCommonSaveKey()))[9], "2");  // were the game closed here
  editor.Start(SceneName::menu);
  EXPECT_EQ(Campaign::GetCurrentId(), "2");
}

// The text holds the separators of stored fields, quotes, a backslash, a line break, a format
// placeholder and letters beyond ASCII. Each could be lost or cut at some point on the way to
// storage and back.
TEST(Project, WhateverIsTypedComesBackAndIsWrittenTheSameAgain) {
  EditorStage editor;
  const std::string odd = "a|b@c;d#e \"<b>\\ 守夜\nВахта {0}";
  CampaignData& data = *Project::Current->campaignData;
  data.name = data.tagline = odd;
  data.intro = {odd, " "};
  data.planetIcon.Read(999);  // of a newer version
  Project::Current->Save();
  const std::string stored = StoredProject();

  EXPECT_EQ(Reopened().name, odd);
  EXPECT_EQ(Reopened().tagline, odd);
  EXPECT_THAT(Reopened().intro, ElementsAre(odd, " "));
  // Saving what was just loaded has to give the same text, so even the unknown icon number must
  // survive.
  LogicEditorManager::SaveAll();
  EXPECT_EQ(StoredProject(), stored);
}

// Each case pairs a name with the key of the expected message, where an empty key means that the
// name is valid.
TEST(Project, NamesAreLongEnoughAndDifferInMoreThanCase) {
  EditorStage editor;
  Project::Create("Вахта");
  // Length is counted in characters, not bytes: the two signs take six bytes in UTF-8 and are
  // still too short, while "abc" passes. Upper and lower case are treated alike in Cyrillic as
  // well as in Latin letters.
  const std::pair<const char*, const char*> cases[] = {
      {"", "tNameTooShort"},          {"守夜", "tNameTooShort"}, {"abc", ""},
      {"first WATCH", "tNameExists"}, {"вахта", "tNameExists"},  {"First Watch 2", ""}};
  for (const auto& [name, key] : cases) {
    std::string error;
    EXPECT_EQ(ProjectUtility::IsValidName(name, error), !*key) << name;
    EXPECT_EQ(error, *key ? Trl::Get(key) : "") << name;
  }
}

TEST(Project, OneThatCannotBeReadIsKeptAndSaysSo) {
  EditorStage editor(EditorStage::Mode::Menu);
  const std::shared_ptr<Project> open = Project::Current;
  // The ID has to be registered for the project to appear in the list that is opened below.
  Player::AddEditorCampaignId("12345678");
  // In turn: text that breaks off, an array, a missing "ld", a missing "ng", and a node of unknown
  // type. After each failure the open project stays and the stored text is unchanged, so nothing
  // is lost.
  for (const char* damaged : {"{\"ld\":{\"n\":\"Lost\"", "[]", "{\"n\":\"Lost\"}", "{\"ld\":{\"n\":\"Lost\"}}",
                              R"({"ld":{"n":"Lost","s":{"nodes":[{"t":7}]}},"ng":""})"}) {
    SaveWrapper::SetString(ProjectKey("12345678"), damaged);
    EXPECT_FALSE(Project::Load("12345678")) << damaged;
    EXPECT_EQ(Project::Current, open);
    EXPECT_EQ(ProjectUtility::GetProjectData("12345678"), damaged);
  }
  editor.Tap("Load");
  editor.Tap("Lost");
  EXPECT_TRUE(editor.Shows("cannot be read"));

  // A project without a graph is not damaged. It loads and gets the three nodes a new one starts
  // with.
  SaveWrapper::SetString(ProjectKey("12345678"), R"({"ld":{"n":"No graph yet"},"ng":""})");
  ASSERT_TRUE(Project::Load("12345678"));
  EXPECT_EQ(LogicEditorManager::GetNodes().size(), 3u);
}

TEST(Project, IsPublishedOnlyByAnAccountThatMay) {
  EditorStage editor(EditorStage::Mode::Menu);
  // Asked anew at each check, so it follows what the taps and the session have changed since.
  const auto properties = [] { return ProjectUtility::GetSaveCloudProperties(Project::Current->ID); };
  EXPECT_TRUE(editor.Shows("To publish, log in"));
  editor.Tap("Ready to publish");
  EXPECT_TRUE(editor.Shows("To publish, log in"));
  // The mark for publishing is kept as "1" although the player still has to log in.
  EXPECT_THAT(properties(), ElementsAre(Pair("active", "1"), Pair("title", "Rmlyc3QgV2F0Y2g="),
                                        Pair("author_difficulty", "1"), Pair("missions", "1"), Pair("nation", "1")));

  // With a ban the mark reads "0" once the project is opened again. Tapping then shows the reason
  // and leaves it at "0".
  CloudSave_UserSession::logged_ban_info = "Spam";
  Reopened();
  EXPECT_EQ(properties().front().second, "0");
  editor.Tap("Ready to publish");
  EXPECT_TRUE(editor.Shows("Spam"));
  EXPECT_EQ(properties().front().second, "0");

  CloudSave_UserSession::logged_ban_info.clear();
  // The ban is gone, so the missing place for the player is what refuses the mark now.
  LogicEditorManager::GetActions<A_SetPlayerPosition>().front()->fleetID.clear();
  editor.Tap("Ready to publish");
  EXPECT_TRUE(editor.Shows("has no fleet or station"));
  EXPECT_EQ(properties().front().second, "0");
}

// The messages depend on the session: a log-in without a player name gives two hints at once, and
// a name removes one of them.
TEST(Project, SaysHowItComesToOtherPlayers) {
  using Session = CloudSave_UserSession;
  EditorStage editor(EditorStage::Mode::Menu);
  Session::logged_email = "pilot@example.org";
  Session::logged_password = "Kestrel-77";
  editor.Tap("Ready to publish");
  EXPECT_TRUE(editor.Shows("Goes online when you leave") && editor.Shows("no player name yet"));

  Session::logged_player_name = "Ilse";
  // The cloud now holds the same text as the device, which makes the project count as online.
  Session::cloudSaves.AddSave(ProjectKey(Project::Current->ID), StoredProject());
  // This tap takes the mark away and the next one sets it again, so the message is checked in both
  // states.
  editor.Tap("Ready to publish");
  EXPECT_FALSE(editor.Shows("online"));
  editor.Tap("Ready to publish");
  EXPECT_TRUE(editor.Shows("Online. Changes go out") && !editor.Shows("no player name yet"));
}

// A copy is recognised by the pattern that the current language uses for its name, with or without
// a number behind it. Brackets that belong to the title must not match.
TEST(Project, IsNoCopyForHavingBracketsInItsName) {
  Trl::SetLanguage("JP");
  EXPECT_FALSE(ProjectUtility::IsCopy("夜の船（第一章）"));
  EXPECT_TRUE(ProjectUtility::IsCopy(Trl::GetFormat("tProjectFromDevice", "夜の船（第一章）", "Phone") + " 2"));
}

TEST(ProjectWindows, TheOverviewStoresEachChange) {
  EditorStage editor(EditorStage::Mode::Menu);
  editor.Tap("tUI_Name");
  // Nine backspaces leave "Fi" of "First Watch", which is too short. The text typed next makes it
  // "Final Watch ", and the last blank is dropped when it is stored.
  TypeInto(editor, "Field", std::string(9, '\b'));
  editor.Tap("Done");
  EXPECT_TRUE(editor.Shows("Too short"));
  TypeInto(editor, "Field", "nal Watch ");
  editor.Tap("Done");

  editor.Tap("tUI_Intro");
  // Fifteen line breaks overfill the page, and as many backspaces take the warning away again.
  TypeInto(editor, "Page 1", std::string(15, '\n'));
  EXPECT_TRUE(editor.Shows("too long for the screen"));
  editor.Type(std::string(15, '\b') + "Page one");
  EXPECT_FALSE(editor.Shows("too long for the screen"));
  // Of the two added pages the second stays empty, and the stored intro has to leave it out.
  editor.Tap("Add page");
  editor.Tap("Add page");
  editor.Step(3);
  TypeInto(editor, "Page 3", "Page two");
  editor.Tap("Done");
  // Both steppers have a child of the same name, so the click is sent to the one below the given
  // stepper.
  const auto stepBack = [&](const char* stepper) {
    editor.Find(stepper)->Child("window/previous")->Send(UiMessage::Click);
  };
  stepBack("tUI_Background");
  for (int i = 0; i < 3; ++i) stepBack("tUI_Planet");

  const CampaignData& data = Reopened();
  EXPECT_EQ(data.name, "Final Watch");
  EXPECT_THAT(data.intro, ElementsAre("Page one", "Page two"));
  EXPECT_EQ(data.introBkg, eIntroType::StarsWithPlanet);
  EXPECT_EQ(data.planetIcon, eSpaceLocationIcon::titan);
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

// The first project offers no deletion. Two copies are then made, and the last one is deleted with
// its save.
TEST(ProjectWindows, OnlyCopiesThatTheGameHasMadeCanBeDeleted) {
  EditorStage editor(EditorStage::Mode::Menu);
  EXPECT_FALSE(editor.Find("tUI_Delete"));
  const std::string original = Project::Current->ID;
  std::string text = StoredProject();
  const std::string name = "First Watch (version from " + engine::Device::Model() + ")";
  // The second round copies the copy. Its name gets a number behind it instead of a second pair of
  // brackets.
  for (const std::string& expected : {name, name + " 2"}) {
    const ProjectUtility::Copy copy = ProjectUtility::CopyFromThisDevice(text, text);
    SaveWrapper::SetString(ProjectKey(copy.id), text = copy.text);
    Player::AddEditorCampaignId(copy.id);
    EXPECT_EQ(ProjectUtility::GetProjectName(copy.id), expected);
  }
  const std::string last = Project::GetList().back();
  Project::Load(last);
  // The copy is made the current campaign and given a save, so deleting it has to clear both.
  Campaign::SetCurrent(last);
  SaveWrapper::SetString(Player::GetSaveKey(last), "of a test");
  // The size is checked before each answer, so the second round proves that "No" deleted nothing.
  for (const char* const answer : {"No", "Yes"}) {
    EXPECT_EQ(Project::GetList().size(), 3u);
    editor.Tap("tUI_Delete");
    editor.StepSeconds(0.5);
    editor.Tap(answer);
    editor.StepSeconds(0.5);
  }
  EXPECT_THAT(Project::GetList(), testing::AllOf(testing::SizeIs(2), testing::Contains(original)));
  EXPECT_FALSE(SaveWrapper::HasKey(ProjectKey(last)) || Player::HasSave(last));
  // The deleted project was the current campaign, so the choice has to fall back to "2".
  EXPECT_EQ(Campaign::GetCurrentId(), "2");
  editor.Tap("First Watch");
  EXPECT_EQ(Project::Current->ID, original);
  EXPECT_THAT(editor.Errors(), IsEmpty());
}

// A phone ends a game that lies in the background without another word.
TEST(ProjectWindows, WhatIsBeingTypedIsStoredWhenTheGameIsPutAway) {
  EditorStage editor(EditorStage::Mode::Menu);
  // Puts the game in the background and looks straight into storage, with no tap on Done in
  // between.
  const auto isStored = [](const char* text) {
    engine::App::TellBackground(true);
    return StoredProject().find(text) != std::string::npos;
  };
  editor.Tap("tUI_Tagline");
  editor.Type("They are late ");
  EXPECT_TRUE(isStored("They are late"));
  // The window has to go on working after the game was put away, and its text still arrives in the
  // overview.
  editor.Tap("Done");
  EXPECT_TRUE(editor.Shows("They are late"));

  editor.Tap("tUI_Intro");
  editor.Type("Nobody sleeps");
  EXPECT_TRUE(isStored("Nobody sleeps"));

  LevelEditorManager::SwitchUI(EditorStage::Mode::Logic);
  LogicEditorManager& graph = *LogicEditorManager::instance;
  LogicEditorNode& node = graph.AddNode(0);
  graph.CreateActionNode<A_QuestLog_Add>(node);
  graph.ShowInspector(node);
  // The panel needs a moment to open. No field is tapped, so the typed text relies on the focus
  // the panel sets itself.
  editor.StepSeconds(0.3);
  editor.Type("Find the convoy");
  EXPECT_TRUE(isStored("Find the convoy"));
}

TEST(ProjectWindows, LeavingWithUnsavedChangesAsks) {
  EditorStage editor(EditorStage::Mode::Menu);
  // The nation is changed directly, not through its window, so the change has to be reported by
  // hand for the editor to ask.
  Nations::SetExist(eNation::green, false);
  LogicEditorManager::AlterChange();
  editor.PressKey(engine::Key::escape);
  EXPECT_TRUE(editor.Shows("Save your changes"));
  // A second Escape takes back the question itself and stays in the editor.
  editor.PressKey(engine::Key::escape);
  EXPECT_FALSE(editor.Shows("Save your changes"));
  EXPECT_EQ(engine::Scenes::Current(), SceneName::editor);

  editor.Tap("New");
  TypeInto(editor, "Name", "Second Watch");
  editor.Tap("Create");
  // Creating a project asks first as well, so the old one stays open until the question is
  // answered.
  EXPECT_EQ(Project::Current->GetName(), "First Watch");
  editor.Tap("Save");
  EXPECT_EQ(Project::Current->GetName(), "Second Watch");
}

TEST(TestSnapshots, AreListedNewestFirstAndRemovedOneByOne) {
  EditorStage editor(EditorStage::Mode::Menu);
  const std::string id = Project::Current->ID;
  // The second value is the time in hours: 53 is two days and five hours, shown as "Day: 2  5:00".
  // The last value is the save itself.
  TestSnapshots::Write(id, {{"Earth", 0, "A", "a"}, {"Mars", 53, "B", "b"}, {"Io", 99, "C", "c"}});
  editor.Tap("Test");
  EXPECT_TRUE(editor.Shows("Day: 2  5:00"));
  // The snapshot written last stands highest in the list.
  EXPECT_GT(editor.Find("C")->Place().Position().y, editor.Find("A")->Place().Position().y);

  auto& loader = *SceneObject::FindFirst<LevelEditorTestingLoader>();
  loader.RemoveSave(1);
  EXPECT_FALSE(editor.Shows("Mars"));
  // With the middle entry removed the ones around it move together, and tapping C still has to
  // bring up its own save and not a neighbour's.
  editor.Tap("C");
  EXPECT_EQ(SaveWrapper::GetString(Player::GetSaveKey(id)), "c");
  EXPECT_EQ(TestSnapshots::Read(id).size(), 2u);
}

// Runs once without a snapshot, where the test starts at once, and once with one that has to be
// chosen. The nations are changed without saving, so the test must keep them for the author.
TEST(TestSnapshots, ATestLeavesTheNationsAsTheAuthorSetThem) {
  for (const bool hasSnapshot : {false, true}) {
    EditorStage editor(EditorStage::Mode::Menu);
    const std::string id = Project::Current->ID;
    if (hasSnapshot) TestSnapshots::Write(id, {{"Earth", 0, "A", "a"}});
    SaveWrapper::SetString(Player::GetSaveKey(id), "of an earlier test");
    Nations::SetExist(eNation::green, false);
    LogicEditorNationConfig::SetName(eNation::red, "Red Guild");
    LogicEditorManager::AlterChange();
    // Taken before the test begins, because the test may load other nations over the same shared
    // state.
    const std::string nations = LogicEditorNationConfig::GetSave();

    editor.Tap("Test");
    if (hasSnapshot) editor.Tap("A");
    EXPECT_TRUE(Project::IsTesting);
    LogicEditorManager::SaveAll();  // as when the player leaves the game while the screen fades
    EXPECT_EQ(engine::JsonText(*Reopened().logicData, "nations"), nations);
  }
}

// Without a fleet for the player the test has to be refused before it starts, so the testing flag
// stays false.
TEST(TestSnapshots, ATestNeedsAPlaceForThePlayer) {
  EditorStage editor(EditorStage::Mode::Menu);
  LogicEditorManager::GetActions<A_SetPlayerPosition>().front()->fleetID.clear();
  editor.Tap("Test");
  EXPECT_TRUE(editor.Shows("has no fleet or station"));
  EXPECT_FALSE(Project::IsTesting);
}

// The first node places the player nowhere, and the one with a real place waits for more than
// 999999 gold. The test therefore finds no start and has to return to the editor.
TEST(TestSnapshots, ATestThatNeverBeginsLeadsBackAndSaysWhy) {
  EditorStage editor;
  OpenStory({{"A_SetPlayerPosition"},
             {"gold", "999999;2", {2}},
             {"A_SetPlayerPosition", "F0;S0"},
             {"A_CreateFleet", FleetValues("F0", "Alfa", 0)}});
  // With the story saved first, no question about changes stands between the tap and the test.
  LogicEditorManager::SaveAll();
  editor.Tap("tUI_Test");
  // The message comes after the test has been given up, so the game is stepped until it appears.
  EXPECT_TRUE(editor.StepUntil([&] { return editor.Shows("no place to start this test"); }));
  EXPECT_EQ(engine::Scenes::Current(), SceneName::editor);
  EXPECT_FALSE(editor.Shows("Keep this test"));
}

TEST(TestSnapshots, WithoutAnyATestBeginsAtTheBeginning) {
  EditorStage editor(EditorStage::Mode::Menu);
  const std::string id = Project::Current->ID;
  // Snapshots that cannot be read count as none. The save of an earlier test is also removed, or
  // the new test would go on from there.
  engine::Store::Plain().SetText(TestSnapshots::KEY + id, "[{\"name\":");
  SaveWrapper::SetString(Player::GetSaveKey(id), "of an earlier test");
  editor.Tap("Test");
  EXPECT_TRUE(Project::IsTesting);
  EXPECT_FALSE(SaveWrapper::HasKey(Player::GetSaveKey(id)));

  // Leaving for the menu has to end the test, or the flag would still hold for the player's own
  // campaign.
  editor.Start(SceneName::menu);
  EXPECT_FALSE(Project::IsTesting);
}

}  // namespace
}  // namespace game
