// How texts find room: wrapped, shrunk or cut.
#include "core/services/GameConfig.h"
#include "core/services/MUI_data.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "ui/UiStage.h"
#include "ui/text/MUI_cut_TextArea.h"
#include "ui/text/MUI_setup_LineBreak.h"
#include "ui/text/MUI_setup_TextArea.h"

namespace game {
namespace {

using testing::Each;
using testing::ElementsAre;
using testing::Le;

class TextTest : public UiStage {
 protected:
  // Letters as wide as they are in the interface.
  Text3D& Write(const std::string& text, float scale = 1) {
    SceneObject& object = SceneObject::Create("Text");
    object.SetLayer(engine::Layers::kMui);
    object.Place().SetLocalScale(scale);
    Text3D& label = object.Add<Text3D>();
    // The widths are measured from a label, so it needs its format before a TextSize is made from
    // it.
    label.format = Theme::Text(0.34f, {});
    label.text = text;
    return label;
  }
  // As wide as the given line and a bit more: the line fits, one more letter does not.
  std::string Wrap(const std::string& text, const std::string& line, bool justify = false) {
    // The limit is measured with the same label that is wrapped, so a case names its width by a
    // sample line and does not depend on the numbers of the font.
    Text3D& label = Write(text);
    const TextSize measure(label);
    return measure.wrapLine(text, measure.GetTextWidth(line) + 0.25f, justify);
  }
};

TEST_F(TextTest, LinesBreakWhereReadersExpectIt) {
  const struct {
    // A case is wrapped to the width of its widest line, which need not appear in the result. The
    // first text is shown when the case fails.
    std::string_view about;
    bool noBlanks;
    std::string text, widest, wrapped;
  } cases[] = {
      {"between words", false, "one two three four", "one two", "one two\nthree\nfour"},
      {"a word that is too wide stays whole", false, "unbreakable is", "unb", "unbreakable\nis"},
      {"a blank at the end is dropped", false, "one ", "one", "one"},
      {"tags take no room and stay with their word", false, "one <color=#FFD33B>two</color> three", "one two",
       "one <color=#FFD33B>two</color>\nthree"},
      {"French signs stay with their word", false, "Tout va bien ? Oui", "Tout va bien", "Tout va\nbien ? Oui"},
      {"also when a full stop follows", false, "Dites « oui ».", "Dites « oui", "Dites\n« oui »."},
      {"Chinese breaks between any two letters", true, "前往远处的星门吧", "前往远处", "前往远处\n的星门吧"},
      {"but never before a full stop", true, "前往远处。星门", "前往远处", "前往远\n处。星门"},
      {"nor behind an opening quote", true, "前往远「处的星门", "前往远「", "前往远\n「处的星\n门"},
      {"tags do not make it English", true, "<color=white>前往远处的星门吧</color>", "前往远处",
       "<color=white>前往远处\n的星门吧</color>"},
      {"a name may begin a line", true, "前往远处Oz Bay的星门", "前往远处", "前往远处\nOz Bay的\n星门"},
      {"and never reaches beyond one", true, "前往远 Bay的星门", "前往远处", "前往远\nBay的星\n门"},
      {"English lines keep their words there", true, "one two three four", "one two", "one two\nthree\nfour"},
      {"without the switch a run stays whole", false, "前往远处的星门吧", "前往远处", "前往远处的星门吧"},
  };
  for (const auto& expected : cases) {
    // The switch is static and shared, so it is set anew for each case. The last case leaves it
    // off.
    MUI_data::lineBreakCH = expected.noBlanks;
    EXPECT_EQ(Wrap(expected.text, expected.widest), expected.wrapped) << expected.about;
  }
}

TEST_F(TextTest, JustifiedLinesEndTogether) {
  // The sample line has two blanks more than the words need. The next word is far too wide for
  // that room, so it has to be filled with blanks between the words.
  const std::string wrapped = Wrap("a bb a bb ccccc dd", "a bb a bb  ", true);
  const size_t end = wrapped.find('\n');
  ASSERT_NE(end, wrapped.npos);
  const TextSize measure(Write(""));
  const float missing = measure.GetTextWidth("a bb a bb  ") - measure.GetTextWidth(wrapped.substr(0, end));
  // What is still missing must be less than one blank, or another one would have fitted.
  EXPECT_LT(std::abs(missing), measure.CharacterWidth(' '));
  // A blank at the end of the line would fill the width without moving the last word. The last
  // line is not stretched.
  EXPECT_TRUE(wrapped[end - 1] != ' ' && wrapped.ends_with("ccccc dd"));
}

TEST_F(TextTest, BreaksOfTheAuthorCanBeTakenOut) {
  // The number says how many breaks are kept from the start: the first two stay and the third
  // becomes a blank.
  EXPECT_EQ(TextSize::RemoveLineBreaks("a\nb\nc\nd", 2), "a\nb\nc d");
  // A single break between two lines becomes a blank, while a double one parts paragraphs and
  // stays. The breaks at the very start and end stay as well.
  EXPECT_EQ(TextSize::RemoveSingleLineBreaks("\na\nb\n\nc\nd\n", 0), "\na b\n\nc d\n");
}

TEST_F(TextTest, EveryLanguageStaysInsideItsPlace) {
  for (const LocalizationInfo& language : GameConfig::GetLocalizationsInfo(false)) {
    // The language has to be chosen before the texts are fetched, since both hints are looked up
    // by their keys in the current one.
    Trl::SetLanguage(language.languageCode);
    for (const float width : {2.5f, 5.0f}) {
      Text3D& label = Write(Trl::Get("tHint__21") + "\n" + Trl::Get("tHint__40"));
      label.Object().Add<MUI_setup_LineBreak>().wantedWidth = width;
      game.Step();
      // One break is put in by the test itself, between the two hints. More than one shows that
      // the text was really wrapped.
      EXPECT_GT(std::ranges::count(label.text, '\n'), 1) << language.name;
      EXPECT_LE(label.WorldBounds().Size().x, width) << language.name << ": " << label.text;
    }
  }
}

TEST_F(TextTest, WrappedTextsAreFittedAfterwards) {
  SceneObject& parent = SceneObject::Create("Parent");
  parent.Place().SetLocalScale(2);
  Text3D& label = Write("one two three four five six seven eight nine ten");
  // The label keeps its local scale of 1 under a parent of scale 2, so whatever is set in local
  // units appears doubled in the world.
  label.Object().SetParent(&parent, engine::KeepPlace::local);
  label.Object().Add<MUI_setup_LineBreak>().wantedWidth = 2;
  auto& area = label.Object().Add<MUI_setup_TextArea>();
  area.W = 2;
  area.H = 1;
  EXPECT_FALSE(label.IsEnabled()) << "a text shows before it was wrapped";
  game.Step();
  const std::string wrapped = label.text;
  EXPECT_TRUE(label.IsEnabled());
  // The height of 1 is 2 in the world, and the text is shrunk just until it fits that. The width
  // of 2 may become up to 4.
  EXPECT_NEAR(label.WorldBounds().Size().y, 2, 1e-3);
  EXPECT_LE(label.WorldBounds().Size().x, 4);

  // The label is still small from the first fitting. Were it measured at that scale, more words
  // would fit a line and the breaks would fall elsewhere. The message has to do the whole work at
  // once, as no frame passes before the check.
  label.text = "one two three four five six seven eight nine ten";
  label.Object().Send("TextChanged");
  EXPECT_EQ(label.text, wrapped) << "a shrunken text must wrap as before";
  // A short text needs no shrinking, so the scale from before must be taken back to exactly 1.
  label.text = "one";
  label.Object().Send("TextChanged");
  EXPECT_EQ(label.Place().LocalScale(), Vec3(1));
}

TEST_F(TextTest, AParagraphThatHasToShrinkTakesLongerLines) {
  Text3D& text = Build::Paragraph(Area(SceneObject::Create("Sign"), {4, 1}),
                                  "The hangar stays shut while they are shooting out there, so clear them away first.");
  game.Step();
  const Vec3 size = text.WorldBounds().Size();
  EXPECT_TRUE(size.x <= 4.001f && size.y <= 1.001f) << size.x << " x " << size.y;
  // Two breaks make three lines. Smaller letters leave room for more words in a line, so merely
  // shrinking the four lines of the full size would give smaller text than needed.
  EXPECT_EQ(std::ranges::count(text.text, '\n'), 2) << "at its full size it takes four lines: " << text.text;
}

TEST_F(TextTest, LinesAreCutWithDots) {
  // The first line ends in the Windows way, and its carriage return must not remain. The umlauts
  // take two bytes each in UTF-8, so letters and bytes must not be mixed up when the last line is
  // cut.
  Text3D& label = Write("short\r\na much longer <b>line</b>\nÄÖÜäöüßÄÖÜäöü");
  const TextSize measure(label);
  auto& cut = label.Object().Add<MUI_cut_TextArea>();
  // The width includes the dots, so they have to fit inside it as well. Seven letters of "a much
  // longer" and two blanks stay in front of them.
  cut.W = measure.GetTextWidth("a much lo...") + 0.01f;
  game.Step();
  EXPECT_TRUE(label.text.starts_with("short\na much lo...\nÄÖÜ")) << label.text;
  EXPECT_TRUE(label.text.ends_with("..."));
  EXPECT_LE(label.WorldBounds().Size().x, cut.W);
}

}  // namespace
}  // namespace game
