/*
 * Plays the dialogue window in a small scene with a camera, a fade and the dialogue, by tapping
 * buttons and reading the text on the screen. The tests follow a message from its queue through
 * its pages to the closing tap, and questions on to the coroutines that wait for their answers.
 * Scene changes, fades and paused time get in between. Dialogue, Fade and Message are reached
 * through static functions, so a window left open holds back the next text, and many tests close
 * theirs before they show another. The hint bubble and the screen's fade are tested at the end.
 */
#include "app/App.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/BuildBoxes.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "mission/dialogue/Question.h"
#include "scene/Scenes.h"
#include "scene/Time.h"
#include "scenery/light/Weather.h"
#include "state/player/Player.h"
#include "ui/UiStage.h"
#include "ui/game/Message.h"

namespace game {
namespace {

using testing::Contains;
using testing::IsEmpty;

class DialogueTest : public testing::Test {
 protected:
  DialogueTest() {
    // Without the fade at the start the window can show at once. The scene "empty" has a camera
    // but no dialogue, for the time between two scenes that can show one.
    engine::Scenes::Register("base", [] {
      Camera& camera = Build::UiCamera();
      BuildFade(camera).fadeInOnAwake = false;
      BuildDialogue(camera);
    });
    engine::Scenes::Register("empty", [] { Build::UiCamera(); });
    game.Start("base");
  }
  // Steps the game until the text is there, and returns false if it does not come within the limit
  // of 1.
  bool ShowsSoon(std::string_view text) {
    return game.StepUntil([&] { return game.Shows(text); }, 1);
  }

  engine::GameDriver game;
};

TEST_F(DialogueTest, SpeakersTakeTurns) {
  // A line with # and a name starts a new speaker's page. The mixed line ends and the colour tags
  // are there to be coped with.
  Trl::AddKey("tStory",
              "#INFO\nSix <color=#FFD33B>convoys</color> wait.\r\n#FLIGHT_CONTROL\nLane two.\n#NOBODY\nHello.");
  Dialogue::Show("tStory");
  EXPECT_TRUE(ShowsSoon("convoys"));
  EXPECT_TRUE(game.Shows("Ship computer") && !game.Shows("Lane two.") && !game.Shows("OK"));
  game.Tap("Next");
  EXPECT_TRUE(game.Shows("Flight control") && game.Shows("Lane two."));
  game.Tap("window/previous");
  EXPECT_TRUE(game.Shows("convoys"));
  game.Tap("Next");
  // The unknown speaker is reported only when its page is opened, so there is no error yet. Its
  // text still gets a page that can be closed.
  EXPECT_THAT(game.Errors(), IsEmpty());
  game.Tap("Next");
  EXPECT_THAT(game.Errors(), Contains("Character not found for: #NOBODY"));
  game.Tap("OK");
  EXPECT_FALSE(Dialogue::IsVisible());
}

TEST_F(DialogueTest, LongTextsComeInPages) {
  std::string text;
  for (int i = 1; i <= 12; ++i) text += fmt::format("Line {}.\n", i);
  Dialogue::instance->maxLines = 6;
  Dialogue::Show(text);
  game.StepSeconds(0.5);
  EXPECT_TRUE(game.Shows("Line 6.") && !game.Shows("Line 7."));
  game.Tap("Next");
  EXPECT_TRUE(game.Shows("Line 12.") && game.Shows("OK") && !game.Shows("Next"));
  Dialogue::Close();
  Dialogue::Show(text + "Alone.");
  game.StepSeconds(0.5);
  game.Tap("Next");
  game.Tap("Next");
  EXPECT_TRUE(game.Shows("Line 12.") && game.Shows("Alone.") && !game.Shows("Line 11."));
  Dialogue::Close();
  std::string colourful;
  // Each round adds 25 characters, of which only the letter and the blank are seen: 200 of 2500
  // take up room.
  for (int i = 0; i < 100; ++i) colourful += "<color=#FFD33B>m</color> ";
  Dialogue::Show(colourful);
  game.StepSeconds(0.5);
  EXPECT_TRUE(game.Shows("OK") && !game.Shows("Next")) << "its tags take no room";
  Dialogue::Close();
  Dialogue::Show("   ");
  EXPECT_FALSE(Dialogue::IsVisible());
}

// Frames last an eighth of a second, and each tap goes down and up before the next frame. It must
// still count, once, and the window must be ready for another tap four frames later.
TEST_F(DialogueTest, TwoTapsASecondTurnTwoPagesOnASlowPhone) {
  std::string story;
  for (int page = 1; page <= 5; ++page) story += fmt::format("#INFO\nPage {}.\n", page);
  Dialogue::Show(story);
  game.StepSeconds(0.5);
  Vec2 next;
  // The spot is measured once, so the button has to stay in its place from page to page.
  ASSERT_TRUE(game.PixelOf(*Dialogue::instance->buttonNext, next));
  for (int page = 2; page <= 5; ++page) {
    engine::InputFeed::FingerDown(1, next);
    engine::InputFeed::FingerUp(1);
    for (int frame = 0; frame < 4; ++frame) engine::App::Frame(0.125);
    EXPECT_TRUE(game.Shows(fmt::format("Page {}.", page)));
  }
}

TEST_F(DialogueTest, PagesEndWithASentenceWhereOneEndsNearby) {
  // Each word fills a line, so the sentences end on the lines 3, 5 and 8.
  const auto textOf = [](std::initializer_list<const char*> ends, const std::string& stop, const std::string& blank) {
    // An entry is only a mark: any text in it puts the given stop after the word, and an empty one
    // puts nothing. The "!" itself is never shown.
    std::string words;
    for (const char* end : ends) words += std::string(70, 'm') + (*end ? stop : "") + blank;
    return words;
  };
  const auto text = [&](const std::string& stop, const std::string& blank) {
    return textOf({"", "", "!", "", "!", "", "", "!"}, stop, blank);
  };
  // Counts the line breaks that the dialogue put into its first page. The window is closed again
  // so that the next text is shown at once and does not queue.
  const auto linesOfFirstPage = [this](const std::string& words) {
    Dialogue::Show(words);
    game.Step(2);
    const std::string page = Dialogue::instance->textMessage->text;
    Dialogue::Close();
    return 1 + std::ranges::count(page, '\n');
  };
  EXPECT_EQ(linesOfFirstPage(text(".", " ")), 5);
  EXPECT_EQ(linesOfFirstPage(text("?”", " ")), 5);
  EXPECT_EQ(linesOfFirstPage(text(",", " ")), 6);
  EXPECT_EQ(linesOfFirstPage("<color=#FFD33B>" + text(".", " ") + "</color>"), 6) << "colours stay whole";
  // One line too many: the last one does not stand alone, but no sentence is torn for that.
  EXPECT_EQ(linesOfFirstPage(textOf({"", "!", "", "", "!", "", "!"}, ".", " ")), 5);
  EXPECT_EQ(linesOfFirstPage(textOf({"", "", "", "", "", "!", "!"}, ".", " ")), 6);
  EXPECT_EQ(linesOfFirstPage(textOf({"", "", "", "", "", "", "!"}, ".", " ")), 4);
  Dialogue::instance->maxLines = 4;
  EXPECT_EQ(linesOfFirstPage(text(".", " ")), 3);

  std::string titles;
  // The only full stops stand in titles and initials, so a page that ends with one has taken an
  // abbreviation for the end of a sentence.
  for (int i = 0; i < 40; ++i) titles += "Tell Dr. Quint, z. B. by J. Marrick, of what we saw out there, ";
  Dialogue::Show(titles);
  game.Step(2);
  EXPECT_FALSE(Dialogue::instance->textMessage->text.ends_with('.'));
  Dialogue::Close();

  std::string all = "A letter with a <color=#FFD33B>name</color> in it. ";
  for (int i = 0; i < 100; ++i) all += fmt::format("Sentence {} says something of no weight at all. ", i);
  Dialogue::Show(all);
  std::string read;
  // Next on the last page closes the window and so ends the loop. Pages are joined by a blank and
  // line breaks turned back into blanks, so the result equals the text only if no word or tag was
  // lost or doubled.
  for (game.StepSeconds(0.5); Dialogue::IsVisible(); game.StepSeconds(0.4)) {
    read += Dialogue::instance->textMessage->text + " ";
    Dialogue::instance->Next();
  }
  std::ranges::replace(read, '\n', ' ');
  EXPECT_EQ(read, all);
}

TEST_F(DialogueTest, QuestionsKeepTheirOwnAnswer) {
  class Seller : public Behaviour {
   public:
    // The routine waits at co_await and touches the seller again afterwards, so the seller must
    // outlive it. Another object runs it.
    engine::Routine Ask() {
      std::vector<std::string>& to = said;
      to.push_back(co_await Question("Sell the ship?") ? "sold" : "kept");
      Dialogue::Show("Done.");
    }
    std::vector<std::string> said;
  };
  Witness& host = SceneObject::Create("Seller").Add<Witness>();
  Seller seller;
  // This message is still open when the question is asked, so the question has to wait for its OK.
  Dialogue::Show("Welcome.");
  host.Run(seller.Ask());
  EXPECT_TRUE(ShowsSoon("Welcome.") && !game.Shows("Sell"));
  game.Tap("OK");
  EXPECT_TRUE(ShowsSoon("Sell the ship?"));
  game.Tap("Yes");
  EXPECT_TRUE(ShowsSoon("Done."));
  game.Tap("OK");
  host.Run(seller.Ask());
  EXPECT_TRUE(ShowsSoon("Sell the ship?"));
  // The first answer was yes. While the second question is open, that must no longer be the
  // result.
  EXPECT_FALSE(Dialogue::result);
  game.Tap("No");
  game.Step();
  EXPECT_EQ(seller.said, (std::vector<std::string>{"sold", "kept"}));
}

TEST_F(DialogueTest, QuestionsThatTheSceneLeavesOpenAreAskedAgain) {
  // Static, so that the lambda needs no captures: a coroutine's frame would not hold them.
  static std::vector<bool> answers;
  const auto ask = []() -> engine::Routine {
    const bool agreed = co_await Question("Join us?");
    answers.push_back(agreed);
  };
  SceneObject& host = SceneObject::Create("Story");
  // The host has to survive both scene changes, or the routine that waits for the answer would go
  // with it.
  host.KeepAcrossScenes();
  host.Add<Witness>().Run(ask());
  EXPECT_TRUE(ShowsSoon("Join us?"));
  engine::Scenes::Load("empty");
  game.StepSeconds(0.5);
  engine::Scenes::Load("base");
  EXPECT_TRUE(ShowsSoon("Join us?"));
  // Losing the window with its scene is not an answer, neither yes nor no.
  EXPECT_EQ(answers, std::vector<bool>());
  game.Tap("Yes");
  game.Step();
  EXPECT_EQ(answers, std::vector{true});
}

TEST_F(DialogueTest, QuestionsThatCannotBeShownAreAnsweredWithNo) {
  Dialogue::ShowYesNo("First?");
  game.StepSeconds(0.5);
  game.Tap("Yes");
  EXPECT_TRUE(Dialogue::result);
  // During a fade to dark no question is shown. The yes from the first one must be cleared, or it
  // would pass for consent to the deletion.
  Fade::Out(1);
  Dialogue::ShowYesNo("Delete all saves?");
  EXPECT_FALSE(Dialogue::IsVisible() || Dialogue::result);
}

TEST_F(DialogueTest, MessagesWaitForTheirTurnAcrossScenes) {
  Dialogue::ShowYesNo("Undock?");
  Dialogue::Show("One.");
  Dialogue::Show("Two.");
  game.StepSeconds(0.5);
  EXPECT_TRUE(game.Shows("Undock?"));
  // The open question goes with its scene, but the two messages behind it stay queued and come in
  // their order once a scene has a dialogue again.
  engine::Scenes::Load("empty");
  game.StepSeconds(0.5);
  engine::Scenes::Load("base");
  EXPECT_TRUE(ShowsSoon("One."));
  game.StepSeconds(0.3);
  game.Tap("OK");
  EXPECT_TRUE(ShowsSoon("Two."));
}

TEST_F(DialogueTest, HintsStayForTheirTime) {
  SceneObject::Create("Weather").Add<Weather>();
  Message& hint = BuildHintBubble(Area(SceneObject::Create("Place"), {6, 1}));
  game.Step();
  EXPECT_FALSE(Message::IsVisible());
  Message::Show("Hold boost and steer to slide, and let go before it runs hot.", 3);
  game.StepSeconds(2.9);
  EXPECT_TRUE(Message::IsVisible());
  // The plate must reach beyond the text on all four sides, so it has to grow with the text.
  const Bounds text = hint.text->WorldBounds(), plate = hint.bkg->Get<Renderer>()->WorldBounds();
  EXPECT_TRUE(plate.min.x < text.min.x && plate.max.x > text.max.x && plate.min.y < text.min.y &&
              plate.max.y > text.max.y);
  EXPECT_EQ(hint.text->GetColor().a, 1);
  game.StepSeconds(0.2);
  EXPECT_FALSE(Message::IsVisible());
  Weather::instance->type = eWeather::night;
  Message::Show("Good night");
  // At night the hint is drawn at half its opacity.
  EXPECT_EQ(hint.text->GetColor().a, 0.5f);
}

TEST_F(DialogueTest, IsAnsweredInAGameThatWasPausedWhileItWasStillDark) {
  Fade::In(2);
  // With the time scale at 0, both the fade and the dialogue must run on real time, or the screen
  // would stay dark and the message could never be closed.
  engine::Time::SetScale(0);
  Dialogue::Show("The hold is empty.");
  game.StepSeconds(3);
  game.Tap("OK");
  EXPECT_FALSE(Dialogue::IsVisible());
  EXPECT_EQ(Fade::GetVal(), 0);
}

TEST_F(DialogueTest, TheScreenDarkensAndBrightens) {
  engine::Scenes::Register("bright", [] { BuildFade(Build::UiCamera()); });
  game.Start("bright");
  EXPECT_TRUE(Fade::IsFadingIn());
  game.Step(13);
  EXPECT_EQ(Fade::GetVal(), 1) << "the first frames stay dark";
  // After the dark frames one second brings the fade to about half, so the whole takes about two.
  // The next 1.2 seconds lead safely past its end.
  game.StepSeconds(1);
  EXPECT_NEAR(Fade::GetVal(), 0.5f, 0.06f);
  game.StepSeconds(1.2);
  EXPECT_FALSE(Fade::IsFadingIn() || Fade::GetVal() > 0);

  Player::time = 0;
  Fade::Out(1);
  EXPECT_TRUE(Fade::IsFadingOut());
  EXPECT_EQ(Fade::text, Trl::Get("tHint__0")) << "a new player knows the first hint only";
  game.StepSeconds(0.5);
  EXPECT_NEAR(Fade::GetVal(), 0.5f, 0.03f);
  game.StepSeconds(0.2);
  EXPECT_TRUE(game.Shows("Your ship flies forward"));
  game.StepSeconds(0.3);
  EXPECT_TRUE(Fade::GetVal() == 1 && !Fade::IsFadingOut());
  game.Step(4);
  EXPECT_EQ(Fade::GetVal(), 0) << "dark for two frames more, for the next scene to come";
}

}  // namespace
}  // namespace game
