// The makers' other games: their file, their pictures, and the screens in the menu.
#include <gmock/gmock.h>

#include "OwnProcess.h"
#include "PadWalk.h"
#include "ScreenLook.h"
#include "base/Log.h"
#include "core/screens/Scenes.h"
#include "core/services/GameConfig.h"
#include "core/services/Trl.h"
#include "data/Files.h"
#include "data/Store.h"
#include "device/Device.h"
#include "graphics/MeshRenderer.h"
#include "net/Http.h"
#include "online/OnlineGame.h"
#include "online/promotion/TextureWWWDownloader.h"
#include "online/screens/GamePromoScreen.h"
#include "online/screens/GamesPromoIcon.h"
#include "scene/Scenes.h"

namespace game {
namespace {

using engine::HttpReply;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// The games differ in what they lack: tugs has no description and no store link, and the icon of
// kites is not among the files of PromoSite. In this raw string \n stays a backslash and a letter,
// which the reader of the file has to turn into a line break.
constexpr const char* kPromoFile = R"(NewGameID=moles
ID=moles
Title=Moles of Mars
Info_EN=Dig, trade and dig again. A small game about a very large hole.
Descr_EN=The company sent nine moles and one shovel.\n\nBuild lifts, lamps and canteens, strike ice, and find out who has been digging up from below. Forty levels, no timers, and a foreman who has opinions about all of it.
Icon=moles.png
Screen=wide.png
Screen=tall.png
GoogleLink=https://store.example/moles
OpenLink=https://makers.example/moles
ID=tugs
Title=Harbour Tugs
Info_EN=Push big things gently.
Icon=tugs.png
OpenLink=https://makers.example/tugs
ID=kites
Title=Kites
Info_EN=Wind, string and patience.
Descr_EN=Fly them.
Icon=missing.png
GoogleLink=https://store.example/kites
)";

// A gradient whose blue depends on the width alone, 0.25 for 16 pixels and 0.75 for 48. The same
// size gives the same picture again, so a test can compare a cached file with a second call.
std::string PromoPicture(int width, int height) {
  engine::Texture picture(width, height);
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) picture.SetPixel(x, y, {float(x) / width, float(y) / height, width / 64.0f, 1});
  return picture.EncodePng();
}

// The makers' web server. What it holds back stays unanswered.
struct PromoSite {
  // The handler keeps a pointer to this object, so the site has to stay where it is for as long as
  // requests are made.
  PromoSite() {
    engine::Log::SetPrinting(false);
    engine::Http::AnswerWith([this](const engine::HttpRequest& request) -> std::optional<HttpReply> {
      const std::string name(TextureWWWDownloader::GetFileName(request.Url()));
      // Each address is noted once, however often the handler is called for it, so the size of the
      // list counts different files and not attempts.
      if (std::ranges::count(asked, request.Url()) == 0) asked.push_back(request.Url());
      if (heldBack.contains(name)) return std::nullopt;
      return files.contains(name) ? files[name] : HttpReply{"", 404};
    });
  }
  static void Announce() {
    // Puts the configuration where the game finds it stored, without a download. It has to be
    // called before the menu starts.
    engine::Store::Protected().SetText("GameConfig",
                                       "GameID=Thalvoren\nConfigVersion=2.0.0.0\nApplicationVersion=1.0.0.0\n"
                                       "GamesPromoFile=http://makers.example/promo/games.txt\nGamesPromoVer=3");
  }

  std::map<std::string, HttpReply> files = {{"games.txt", {kPromoFile}},
                                            {"moles.png", {PromoPicture(16, 16)}},
                                            {"tugs.png", {PromoPicture(48, 48)}},
                                            {"wide.png", {PromoPicture(32, 18)}},
                                            {"tall.png", {PromoPicture(18, 32)}}};
  std::set<std::string> heldBack;
  std::vector<std::string> asked;
};

TEST(PromotionFile, IsReadLineByLine) {
  // Each expected text joins the games that were kept: ID, a star if new, title, the web link in
  // brackets, the store link, then the screens. The cases show that a title falls back to English,
  // that GE reads the DE title, that a slash cuts off the rest of a title or picture name but not
  // of a link, that the game's own entry is left out, and that a configured new game goes before
  // the one in the file.
  const struct {
    const char *language, *text, *games;
    TwoStringArrays configured = {};
  } cases[] = {
      {"FR", "ID=a\nTitle_EN=One\nTitle_fr=Un\nOpenLink=x", "a Un [x]"},
      {"FR", "ID=a\nTitle_FR=Un\nTitle_EN=One\nOpenLink=x", "a Un [x]"},
      {"RU", "ID=a\nTitle_EN=One\\nTwo\nTitle_FR=Un\nOpenLink=x", "a One\nTwo [x]"},
      {"GE", "\xEF\xBB\xBFid = a \r\n// ID=b\r\nTITLE_DE=Eins / a remark\r\nOpenLink=HTTPS://x/y",
       "a Eins [HTTPS://x/y]"},
      {"EN", "Title=Early\nID=a\nAmazonAppstoreLink=x\nID=THALVOREN\nOpenLink=x\nID=c\nGoogleLink=g", "c  []g"},
      {"EN", "ID=a\nOpenLink=null\nID=b\nOpenLink=null", "a  [null]b  []"},
      {"EN", "NewGameID=B\nNewGameID=a\nID=a\nOpenLink=x\nID=b\nOpenLink=x", "a  [x]b*  [x]"},
      {"EN", "NewGameID=b\nID=a\nOpenLink=x", "a*  [x]", {{"GamesPromo_NewGameID"}, {"a"}}},
      {"EN", "ID=a\nScreen=dir/file.png\nScreen=two.png\nOpenLink=x", "a  [x] dir two.png"},
      {"EN", "", ""},
  };
  engine::GameDriver game;
  for (const auto& now : cases) {
    // Init runs anew for each case, because the language and the configured values come from
    // functions that refer to the current one.
    GamesPromoConfig::Init([&] { return now.language; }, {}, [](std::string_view) { return "Thalvoren"; },
                           [&](std::string_view) { return now.configured; });
    GamesPromoConfig::ReadConfig(now.text);
    std::string games;
    for (const GamesPromoConfig::GameInfo& info : *GamesPromoConfig::GetGames()) {
      games +=
          fmt::format("{}{} {} [{}]{}", info.ID, info.isNew ? "*" : "", info.title, info.openLink, info.installLink);
      for (const std::string& screen : info.screensFiles) games += " " + screen;
    }
    EXPECT_EQ(games, now.games) << now.text;
  }
  EXPECT_THAT(game.Errors(), IsEmpty());
  // Replaces the functions of the loop, which refer to its cases, before another text is read.
  GamesPromoConfig::Init([] { return "EN"; }, {}, [](std::string_view) { return ""; },
                         [](std::string_view) { return TwoStringArrays(); });
  // A line without = and an unknown key each leave an error, and reading goes on after them. Logo
  // leaves none.
  GamesPromoConfig::ReadConfig("ID=a\nwords\nColour=red\nLogo=x");
  EXPECT_THAT(game.Errors(), ElementsAre("GamesPromo: Incorrect config line num 3 without = : words",
                                         "GamesPromo: Unknown config key Colour=red"));
}

TEST(PromotionPictures, ComeThreeAtATime) {
  PromoSite site;
  engine::GameDriver game;
  engine::Scenes::Register("empty", [] {});
  game.Start("empty");
  // Six requests for five pictures: MOLES.png differs from moles.png only in case and shares its
  // download. With everything held back, the first three take all the places.
  for (const char* name : {"moles.png", "b", "c", "d", "e", "MOLES.png"}) {
    site.heldBack.insert(name);
    TextureWWWDownloader::GetTexture(std::string("makers.example/") + name);
  }
  game.Step(3);
  EXPECT_THAT(site.asked, SizeIs(3));
  // The answer for b is a 404, and that frees a place as well as a picture would. The next in line
  // is d, asked for by https although the address named no protocol.
  site.heldBack.erase("b");
  game.Step(3);
  EXPECT_THAT(site.asked, SizeIs(4));
  EXPECT_EQ(site.asked.back(), "https://makers.example/d");
  site.heldBack.clear();
  game.Step(3);
  EXPECT_THAT(site.asked, SizeIs(5));
  // The other four were answered with 404, which leaves nothing in the cache.
  EXPECT_THAT(engine::Files::Cache().List("images"), ElementsAre("moles.png"));
}

TEST(PromotionPictures, OnlySoundOnesWithPlainNamesAreKept) {
  PromoSite site;
  // Two kinds of trouble: the first two names could lead out of the cache folder but hold good
  // pictures, while the three .png files hold a web page, a picture cut after 60 bytes and one
  // that is 4097 pixels wide.
  site.files = {{"..", {PromoPicture(2, 2)}},
                {"a\\b", {PromoPicture(2, 2)}},
                {"page.png", {"<html>"}},
                {"cut.png", {PromoPicture(16, 16).substr(0, 60)}},
                {"huge.png", {PromoPicture(4097, 1)}}};
  engine::GameDriver game;
  engine::Scenes::Register("empty", [] {});
  game.Start("empty");
  for (const auto& [name, reply] : site.files) {
    const auto& picture = TextureWWWDownloader::GetTexture("makers.example/" + name);
    game.Step(3);
    // A failed picture counts as done too, or whoever waits for it would wait for ever. A picture
    // with an awkward name is still shown and only kept out of the cache.
    EXPECT_TRUE(picture.done) << name;
    EXPECT_EQ(picture.texture != nullptr, !name.ends_with(".png")) << name;
  }
  EXPECT_THAT(engine::Files::Cache().List("images"), IsEmpty());

  // No step lies between the request and the check, and the site has no such file, so this picture
  // must come from the game itself.
  const auto& builtIn = TextureWWWDownloader::GetTexture("makers.example/UI_languages_flags_EN.jpg", "LanguageFlags");
  EXPECT_TRUE(builtIn.done && builtIn.texture);
}

// The site is declared before the game, so it answers from the start and is destroyed after the
// game.
struct PromoMenu {
  PromoMenu() { RegisterScenes(); }
  void Open() {
    game.Start("menu");
    game.StepSeconds(1.2);
  }
  void Tap(std::string_view control) {
    EXPECT_TRUE(game.Tap(control)) << control;
    game.StepSeconds(0.3);
  }

  PromoSite site;
  engine::GameDriver game;
};

TEST(Promotion, IsHiddenWhileNoFileIsNamed) {
  PromoMenu menu;
  menu.Open();
  EXPECT_FALSE(menu.game.Shows("More games"));
  EXPECT_THAT(menu.site.asked, IsEmpty());
  EXPECT_THAT(menu.game.Errors(), IsEmpty());
}

TEST(Promotion, LeadsFromTheMenuToAStore) {
  PromoSite::Announce();
  PromoMenu menu;
  // One icon of the list and the first picture of the game's page are held back, to see both
  // screens wait.
  menu.site.heldBack = {"tugs.png", "wide.png"};
  menu.Open();
  menu.Tap("More games");
  EXPECT_TRUE(menu.game.Shows("Loading"));
  menu.site.heldBack.erase("tugs.png");
  menu.game.StepSeconds(0.2);
  menu.Tap("Install");
  EXPECT_EQ(engine::Device::LastLink(), "https://store.example/moles");
  menu.Tap("News by e-mail");
  EXPECT_TRUE(menu.game.Shows("Log in to your cloud account"));

  menu.Tap("Icon");
  EXPECT_TRUE(menu.game.Shows("Harbour Tugs"));  // it waits for the first picture, but not for long
  menu.game.StepSeconds(1);
  EXPECT_TRUE(menu.game.Shows("nine moles"));
  menu.Tap("Website");
  EXPECT_EQ(engine::Device::LastLink(), "https://makers.example/moles");

  const MeshRenderer& shot = *SceneObject::FindFirst<GamePromoScreen>()->screenshotTex;
  // The width tells which picture is on show: 32 for wide.png, 18 for tall.png, and 0 while there
  // is none.
  const auto shownWidth = [&] { return shot.Object().IsActive() ? shot.GetMaterial()->GetTexture()->Width() : 0; };
  EXPECT_EQ(shownWidth(), 0);
  menu.site.heldBack.clear();
  // The wide picture is still there after 3.9 seconds and has given way to the tall one after 4.2.
  // A tap then changes the picture at once, and with two of them the next is the wide one again.
  menu.game.StepSeconds(3.9);
  EXPECT_EQ(shownWidth(), 32);
  menu.game.StepSeconds(0.3);
  EXPECT_EQ(shownWidth(), 18);
  menu.game.TapAt({640, 120});
  menu.game.Step(2);
  EXPECT_EQ(shownWidth(), 32);
  EXPECT_THAT(menu.game.Errors(), IsEmpty());
}

TEST(Promotion, ThePanelShowsEachGameInTurn) {
  PromoSite::Announce();
  PromoMenu menu;
  // Ten games, of which the second, with ID 1, is the new one.
  std::string ten = "NewGameID=1\n";
  for (int i = 0; i < 10; ++i) ten += fmt::format("ID={}\nIcon=moles.png\nGoogleLink=x\n", i);
  menu.site.files["games.txt"] = {ten};
  menu.Open();
  const GamesPromoIcon& panel = *SceneObject::FindFirst<GamesPromoIcon>();
  std::vector<std::string> rows;
  // Each pass notes the panel and then lets a little over three seconds go by, enough for one
  // change. The first turn belongs to the game itself, so game 0 comes at turn 1 and game 5 at
  // turn 6 on the seventh and last dot. Games 6 to 9 stay on that dot, and turn 11 starts again.
  for (int turn = 0; turn < 12; ++turn, menu.game.StepSeconds(3.02)) {
    std::string& row = rows.emplace_back(panel.iconGame->Object().IsActive() ? "game " : "own ");
    // The search finds other renderers of the panel as well; they use none of the three materials
    // and add nothing to the row.
    for (const MeshRenderer* dot : panel.Object().GetAllBelow<MeshRenderer>()) {
      if (dot->GetMaterial() == panel.pointMaterialNormal) row += '.';
      if (dot->GetMaterial() == panel.pointMaterialSelected) row += 'o';
      if (dot->GetMaterial() == panel.pointMaterialNewGame) row += '*';
    }
  }
  EXPECT_THAT(
      rows, ElementsAre("own o......", "game .o.....", "game ..*....", "game ...o...", "game ....o..", "game .....o.",
                        "game ......o", "game ......o", "game ......o", "game ......o", "game ......o", "own o......"));
}

TEST(Promotion, OnlyWhatArrivedSoundIsKeptForTheNextStart) {
  // Each call is a launch in a process of its own, so only what was written to disk passes from
  // one to the next. The order of the calls therefore matters.
  const auto play = [](const HttpReply& file, const char* shown, size_t requests) {
    InOwnProcess([&] {
      PromoSite::Announce();
      PromoMenu menu;
      menu.site.files["games.txt"] = file;
      menu.Open();
      menu.Tap("More games");
      EXPECT_TRUE(menu.game.Shows(shown)) << shown;
      EXPECT_THAT(menu.site.asked, SizeIs(requests)) << shown;
    });
  };
  play({"", 500}, "does not answer", 1);
  play({"<html>Welcome to our hotel</html>"}, "does not answer", 1);
  // The file and three icons make four requests. That the file is asked for at all shows that the
  // web page of the launch before was not kept. In the next launch the kept file serves, and its
  // server error goes unnoticed.
  play({kPromoFile}, "Harbour Tugs", 4);
  play({"", 500}, "Harbour Tugs", 1);  // the icon that was missing
}

TEST(Promotion, AppearsWhenARealServerAnnouncesIt) {
  const TestServer server;
  server.Serve("/GameConfig.txt",
               "GameID=Thalvoren\nConfigVersion=2.0.0.0\nApplicationVersion=1.0.0.0\n"
               "GamesPromoFile=https://cloud.test/promo/games.txt");
  server.Serve("/promo/games.txt", kPromoFile);
  server.Serve("/promo/moles.png", PromoPicture(16, 16));
  OnlineGame game(server);
  EXPECT_FALSE(game.Shows("More games"));
  // The object is created inactive so that the address is set before the component comes to life.
  SceneObject& config = SceneObject::CreateInactive("GameConfig");
  config.Add<GameConfig>().serverUrl = TestServer::kHost;
  config.SetActive(true);
  game.Play();
  game.Do("More games");
  EXPECT_TRUE(game.Shows("Harbour Tugs"));
  // The cache holds the very bytes that the server sent.
  EXPECT_EQ(engine::Files::Cache().Read("images/moles.png"), PromoPicture(16, 16));
}

TEST(Promotion, IsWorkedByThePad) {
  PromoSite::Announce();
  PromoMenu menu;
  menu.Open();
  ASSERT_TRUE(ChooseByPad(menu.game, "More games"));
  menu.game.StepSeconds(0.3);
  EXPECT_THAT(UnreachedByPad(menu.game), IsEmpty());
  ASSERT_TRUE(ChooseByPad(menu.game, "Details"));
  menu.game.StepSeconds(0.5);
  EXPECT_THAT(UnreachedByPad(menu.game), IsEmpty());
  // The first escape leads from the details back to the list, the second from the list to the main
  // menu.
  for (const char* behind : {"Harbour Tugs", "Campaigns"}) {
    menu.game.PressKey(engine::Key::escape);
    menu.game.StepSeconds(0.3);
    EXPECT_TRUE(menu.game.Shows(behind));
  }
}

class PromotionLook : public ScreenLook {};

TEST_P(PromotionLook, TextsFit) {
  PromoSite site;
  // kPromoFile ends with a line break, so the label gets a line of its own. It has to be added
  // before the first menu opens and loads the file.
  site.files["games.txt"].bytes += "NewLabel_EN=Out now";
  PromoSite::Announce();
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    Open("menu", 2.5);
    Tap("Other games", "games");
    Tap("Icon", "game");
  }
}

INSTANTIATE_TEST_SUITE_P(Sizes, PromotionLook, ScreenLook::Sizes(), ScreenLook::NameOfSize);

}  // namespace
}  // namespace game
