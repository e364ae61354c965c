/*
 * Cuts the text behind a key into pages and shows them one at a time in the box that `instance`
 * holds. Show queues a key while the box is busy, ShowNow and ShowYesNo open it at once, and all
 * end in ShowPriv. That picks the look first, because the pages are measured in the text object of
 * that look, then cuts the pages and paints the first. Next and Prev move the index and repaint.
 * The answer stays in statics: Yes sets `result` and notes the number of the text, and the next
 * text clears `result` again.
 */
#include "mission/dialogue/Dialogue.h"

#include "base/Text.h"
#include "base/Utf8.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "input/TapGuard.h"
#include "logic/campaigns/DialogueScript.h"
#include "mission/dialogue/DialogueQueue.h"
#include "mission/dialogue/Fade.h"
#include "quests/characters/DialogCharacterList.h"
#include "quests/characters/DialogCharacterMaterial.h"
#include "scene/Time.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"
#include "ui/text/MUI_setup_LineBreak.h"

namespace game {
namespace {

constexpr int kTextsBeforeExit = 6;
constexpr double kShortestBreak = 2;   // seconds; enough to open the menu
constexpr int kLettersForPage = 2000;  // more than fit on one

bool IsBlank(char c) {
  return c == ' ' || c == '\n';
}

// "Dr. Quint", "z. B.", "J. Marrick": a letter alone and the usual titles end no sentence.
bool IsAbbreviation(std::string_view beforeStop) {
  constexpr std::array<std::string_view, 9> kTitles = {"Dr", "Mr", "Mrs", "Ms", "St", "Prof", "Sr", "Sra", "Nr"};
  // Without a separator find_last_of gives npos, and npos + 1 wraps to 0, so the whole text is the
  // word. Right behind another stop the word is empty and no abbreviation, so the last dot of
  // "I..." does end a sentence.
  const std::string_view word = beforeStop.substr(beforeStop.find_last_of(" \n>(.") + 1);
  return engine::CountCharacters(word) == 1 || std::ranges::find(kTitles, word) != kTitles.end();
}

// The place behind the last sentence that ends after `from`, outside of coloured words; 0 when there is none.
size_t EndOfLastSentence(std::string_view text, size_t from) {
  constexpr std::u32string_view kEnds = U".!?…", kWideEnds = U"。！？", kClosing = U"\"'”’»」』）)";
  size_t end = 0;
  int colours = 0;
  bool isOver = false, isWide = false;
  for (std::string_view rest = text; !rest.empty();) {
    const size_t place = text.size() - rest.size();
    if (const size_t tag = rest[0] == '<' ? engine::TextLayout::TagLength(rest) : 0) {
      // A cut between an opening tag and its closing one would split the colour over two pages, so
      // places count only at depth 0.
      colours += rest[1] == '/' ? -1 : 1;
      rest.remove_prefix(tag);
      continue;
    }
    const char32_t letter = engine::TakeCharacter(rest);
    if (isOver && kClosing.find(letter) != kClosing.npos) continue;
    // The place is that of the letter after the stop, so "Go. Now" gives 3. A narrow stop needs a
    // blank or line end behind it, which keeps "3.5" whole; a wide one needs none.
    if (isOver && colours == 0 && place > from && (isWide || letter == ' ' || letter == '\n')) end = place;
    isWide = kWideEnds.find(letter) != kWideEnds.npos;
    isOver = isWide || (kEnds.find(letter) != kEnds.npos && !(letter == '.' && IsAbbreviation(text.substr(0, place))));
  }
  return end;
}

// More than the page can hold, and not much more: a text may be of any length, and for each page it is wrapped anew.
// Tags take no room, and are never cut.
std::string_view PieceForPage(std::string_view text, size_t mostLines) {
  std::string_view rest = text;
  size_t ends = 0;
  // With 10 lines to a page the piece runs on through the twelfth line end, so that FirstPage can
  // tell one line left over from several.
  for (int letters = 0; !rest.empty() && letters < kLettersForPage && ends < mostLines + 2;) {
    if (const size_t tag = rest[0] == '<' ? engine::TextLayout::TagLength(rest) : 0) {
      rest.remove_prefix(tag);
      continue;
    }
    ++letters;
    if (engine::TakeCharacter(rest) == '\n') ++ends;
  }
  return text.substr(0, text.size() - rest.size());
}

// Of a wrapped text. It ends behind a sentence where its last third has such a place; a short page may end earlier.
std::string_view FirstPage(std::string_view wrapped, size_t mostLines) {
  const std::vector<std::string_view> lines = engine::Split(wrapped, '\n');
  if (lines.size() <= mostLines) return wrapped;
  const auto startOf = [&](size_t line) { return size_t(lines[line].data() - wrapped.data()); };
  const auto sentencesIn = [&](size_t count) {
    constexpr size_t kShort = 6;
    // For 10 lines the sentence must end behind the start of the seventh (10 * 2 / 3 = 6, counted
    // from 0); for 6 or fewer, behind the start of the second.
    const size_t from = startOf(count <= kShort ? 1 : count * 2 / 3);
    return wrapped.substr(0, EndOfLastSentence(wrapped.substr(0, startOf(count)), from));
  };
  // A last page of one line may be a single word. It gets a sentence more, or else half of the page before it.
  const bool leavesOneLine = lines.size() == mostLines + 1;
  // With one line to a page this asks for 0 lines and gets an empty page, and the tries below take
  // over.
  std::string_view page = leavesOneLine ? sentencesIn(mostLines - 1) : "";
  if (page.empty()) page = sentencesIn(mostLines);
  // No sentence ends in a good place, so the cut falls between lines: 11 lines where 10 fit become
  // 6 and 5, and longer texts fill the page.
  if (page.empty()) page = wrapped.substr(0, startOf(leavesOneLine ? (lines.size() + 1) / 2 : mostLines));
  return page;
}

// What is left of a text behind its first page, which differs from it in blanks and line ends only.
std::string_view Behind(std::string_view page, std::string_view text) {
  for (const char c : page) {
    // The wrapped page may have a line end where the text has a blank, so lengths cannot be
    // compared. Page "one\ntwo" against "one two three" leaves "three". The other signs must be
    // the same in both, in the same order.
    if (IsBlank(c)) continue;
    while (IsBlank(text[0])) text.remove_prefix(1);
    text.remove_prefix(1);
  }
  return engine::Trim(text);
}

}  // namespace

BEHAVIOUR_TABLE(Dialogue) {
  table.Fields<&Dialogue::picture, &Dialogue::buttonClose, &Dialogue::buttonYes, &Dialogue::buttonNo,
               &Dialogue::buttonDestroy, &Dialogue::buttonNext, &Dialogue::buttonPrev, &Dialogue::textPortrait,
               &Dialogue::textMessage, &Dialogue::textName, &Dialogue::maxLines, &Dialogue::panelPortrait,
               &Dialogue::panelMessage, &Dialogue::buttons, &Dialogue::buttonExit>();
}

void Dialogue::OnCreate() {
  instance = this;
  // Being active is what IsVisible asks for, so the box must start hidden or it would count as
  // busy.
  Object().SetActive(false);
}

void Dialogue::Show(const std::string& key) {
  // A message that comes while the screen darkens is dropped, not queued.
  if (Fade::IsFadingOut()) return;
  // Even when the box is free, a waiting entry sends this key to the queue, or it would overtake.
  if (!instance || IsVisible() || !DialogueQueue::IsEmpty()) return DialogueQueue::Add(key);
  ShowNow(key);
}

void Dialogue::ShowNow(const std::string& key) {
  if (!instance || Fade::IsFadingOut()) return;
  // The flag is left over from the last question and would give a plain message its buttons.
  yesNo = false;
  instance->ShowPriv(key);
}

// The error sounds at once, even when the text itself has to wait in the queue.
void Dialogue::Refuse(const std::string& key) {
  Show(key);
  MUI_Sound::Play(UiSound::error);
}

// Neither an open text nor the queue is looked at, so a question replaces what is shown. Question
// waits for its turn before it calls this.
void Dialogue::ShowYesNo(const std::string& key, bool isDestructive) {
  result = false;  // whoever reads the answer to a question that cannot be shown must not find an earlier one
  if (Fade::IsFadingOut() || !instance) return;
  yesNo = true;
  instance->asksToDestroy = isDestructive;
  instance->ShowPriv(key);
}

bool Dialogue::IsVisible() {
  return instance && instance->Object().IsActive();
}

void Dialogue::Close() {
  if (!IsVisible()) return;
  instance->Object().SetActive(false);
  instance->closedAt = engine::Time::Unscaled();
  engine::TapGuard::Raise();
}

void Dialogue::CountTextOfStory() {
  if (instance) ++instance->storyTextsInARow;
}

void Dialogue::Yes() {
  result = true;
  // The number outlives `result`: if text 7 is agreed to and text 8 opens at once, `result` is
  // false again, but whoever asked text 7 still finds its number here.
  agreedText = shownTexts;
  Close();
}

void Dialogue::ShowPriv(const std::string& key) {
  ++shownTexts;
  // A box closed at second 100 and opened at 101.5 goes on counting; at 102 the count starts anew.
  // The first text finds `closedAt` at minus infinity and so starts at 0.
  if (engine::Time::Unscaled() - closedAt >= kShortestBreak) storyTextsInARow = 0;
  result = false;
  if (picture) DialogCharacterMaterial::material = picture->OwnMaterial();
  // Trimming comes before the look is chosen, since a '#' tells a story only as the very first
  // sign.
  const std::string data(engine::Trim(engine::ReplaceAll(Trl::Get(key), "\r", "")));
  ChooseLook(data.starts_with('#'));
  Object().SetActive(true);
  for (const auto& text : {textPortrait, textMessage, textName})
    if (text) text->text.clear();
  InitializePages(data);
  // The box is already active here. Left open without a page it would hold up the queue, and
  // Repaint would read a page that is not there.
  if (dialogueLines.empty()) return Close();
  currentPageIdx = 0;
  Repaint();
}

void Dialogue::ChooseLook(bool isPortrait) {
  tmCurrent = isPortrait ? textPortrait : textMessage;
  lineBreaker = tmCurrent ? tmCurrent->Object().Get<MUI_setup_LineBreak>() : nullptr;
  if (picture) picture->Object().SetActive(isPortrait);
  game::Show(panelPortrait, isPortrait);
  game::Show(panelMessage, !isPortrait);
  SceneObject* const panel = (isPortrait ? panelPortrait : panelMessage).Get();
  // The one set of buttons moves between the panels and keeps its local place, so it sits alike in
  // both.
  if (buttons && panel) buttons->SetParent(panel, engine::KeepPlace::local);
}

void Dialogue::InitializePages(const std::string& data) {
  dialogueLines.clear();
  // Without a text object there is nothing to measure in; the list stays empty and ShowPriv closes
  // the box.
  if (!tmCurrent) return;
  if (data.starts_with('#')) {
    InitializePortraits(data);
  } else if (!data.empty()) {
    InitializeMessage(data);
  }
}

void Dialogue::InitializeMessage(const std::string& data) {
  CreateDialogueLine(data, "");
}

void Dialogue::InitializePortraits(const std::string& data) {
  for (const DialogueScript::Line& line : DialogueScript::Read(data)) CreateDialogueLine(line.body, line.head);
}

void Dialogue::CreateDialogueLine(const std::string& text, const std::string& characterId) {
  // At least one line, or a page could be empty and the loop below would never use up the text.
  const size_t mostLines = size_t(std::max(maxLines, 1));
  std::string_view rest = text;
  // Runs once even for an empty text, which gives an empty page. With 10 lines to a page, 21 lines
  // without a sentence end give pages of 10, 6 and 5.
  do {
    // The shown text object serves as the measure, as the breaker works on its text; Repaint puts
    // the real page there afterwards.
    tmCurrent->text = PieceForPage(rest, mostLines);
    if (lineBreaker) lineBreaker->BreakNowText(false);
    const std::string page(FirstPage(tmCurrent->text, mostLines));
    dialogueLines.push_back({characterId, std::string(engine::Trim(page))});
    rest = Behind(page, rest);
  } while (!rest.empty());
}

void Dialogue::Repaint() {
  engine::TapGuard::Raise();
  MUI_Sound::Play(yesNo ? UiSound::open : UiSound::message);
  const DialogueLine& page = dialogueLines[size_t(currentPageIdx)];
  if (!page.characterId.empty()) ShowName(page.characterId);
  tmCurrent->text = page.text;
  game::Show(buttonNext, !IsLastPage());
  game::Show(buttonPrev, currentPageIdx > 0);
  // Close and the answers appear on the last page only, so a question is paged through before it
  // can be answered with a button.
  game::Show(buttonClose, IsLastPage() && !yesNo);
  game::Show(buttonYes, IsLastPage() && yesNo && !asksToDestroy);
  game::Show(buttonDestroy, IsLastPage() && yesNo && asksToDestroy);
  game::Show(buttonNo, IsLastPage() && yesNo);
  game::Show(buttonExit, storyTextsInARow >= kTextsBeforeExit);
  if (auto* const pad = buttonNo ? buttonNo->GetUpwards<ControllerSelectionWindow>() : nullptr)
    pad->SetDefaultFirstSelected(FirstForPad());
}

// One press too many must neither delete anything nor leave the game.
SceneObject* Dialogue::FirstForPad() const {
  if (!IsLastPage()) return buttonNext.Get();
  if (!yesNo) return buttonClose.Get();
  return (asksToDestroy ? buttonNo : buttonYes).Get();
}

void Dialogue::ShowName(const std::string& id) {
  const auto character = DialogCharacterList::Get(id == DialogueScript::kNobody ? "#INFO" : id);
  if (!character) {
    if (textName) textName->text = "not found";
    return engine::Log::Error("Character not found for: " + id);
  }
  if (textName) textName->text = character->ShownName();
  if (picture) picture->SetMaterial(character->GetSharedMaterial());
}

void Dialogue::Next() {
  // On a question this leaves `result` false, which counts as no.
  if (IsLastPage()) return Close();
  ++currentPageIdx;
  Repaint();
  ControllerSelectionWindow* const navigation = Object().Get<ControllerSelectionWindow>();
  // Only the last page of a message shows this button, and there the next button that was just
  // pressed is gone.
  if (navigation && buttonClose && buttonClose->IsActive()) navigation->SelectObject(buttonClose.Get());
}

void Dialogue::Prev() {
  if (currentPageIdx == 0) return;
  --currentPageIdx;
  Repaint();
}

}  // namespace game
