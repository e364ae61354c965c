/*
 * Does random deeds and finds out for each what a hasty slip on top of it would change. Live
 * chooses an aim, Judge has TryOut play it in copies of the game, once alone and once with each
 * slip, and GoOn then does the aim without a slip in the real game, where the next deed starts. A
 * copy hands back only a string, so TryOut packs the belongings and its own notes into one map and
 * takes them apart again outside. Differences that neither Judge nor IsWanted excuses end up in
 * faults_, sorted by kind.
 */
#include "hasty/HastyPerson.h"

#include <set>

#include "app/App.h"
#include "base/Text.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "hasty/PressWitness.h"
#include "hasty/WhatIf.h"
#include "input/Input.h"
#include "input/InputFeed.h"
#include "input/TapGuard.h"
#include "mission/dialogue/Dialogue.h"
#include "scene/Scenes.h"
#include "ui/common/MUI_Input.h"
#include "ui/fields/TextField.h"
#include "universe/screens/FlightSettingsWindow.h"

namespace hasty {

using engine::Key;
using engine::Vec2;
using soak::Control;

namespace {

// The slowest slip must fit in with time to spare: three keys at a pause of 0.5 have their last
// press at 1.6 and their last look at 1.65, which leaves 0.75 seconds for the game to answer.
constexpr double kWhole = 2.4;  // seconds in which aim, slip and answers take place
constexpr int kPalm = 7;
constexpr size_t kMostShown = 4;

// What these do twice is done to two things.
constexpr std::array kDeleting = {"window/delete", "tUI_Delete", "tUI_Remove", "tUI_Sell"};

// The workshop's windows take over with these what is to be seen in them. A copy only wants a place.
constexpr std::array kConfirming = {"tUI_Done", "tApply", "Close", "tUI_OK", "tUI_Add", "tAddShip"};
// Among the belongings.
constexpr const char *kPanels = "~panels", *kTaker = "~taker", *kConfirmed = "~confirmed", *kMeant = "~meant";
// Set by NoteSelected while a timeline plays. They cannot reach the original game by themselves,
// so TryOut sends them along as entries of the map.
bool isConfirmed = false, isMeant = false;  // in this copy of the game

std::string WithoutDigits(std::string text) {
  std::erase_if(text, [](char c) { return c >= '0' && c <= '9'; });
  return text;
}

// Rows of a list that differ only by number are one kind, and so share their taste and their uses.
std::string KindOf(const Control& control) {
  return WithoutDigits(control.path);
}

// What a key is about to click.
void NoteSelected(Key key) {
  // R counts as meant only while the star map's window exists; while a line is being typed, any
  // key does. The flags only ever gather here, since one press is looked at twice.
  const bool isJump = key == Key::r && engine::SceneObject::FindFirst<game::FlightSettingsWindow>();
  isMeant |= isJump || engine::Input::IsTyping();
  const auto* const window = game::ControllerSelectionWindow::GetFocusWindow();
  const auto* const selected = window ? window->GetSelectedObject() : nullptr;
  if (!selected) return;
  // With nothing selected the function has returned above, and whatever the witness saw before
  // stays.
  PressWitness::last = selected->GetName() + " in " + window->Object().GetName();
  isConfirmed |= std::ranges::count(kConfirming, selected->GetName()) > 0;
}

std::string OpenPanels() {
  std::string panels = engine::Scenes::Current();
  for (const auto& panel : game::LevelEditorInspector::Current())
    if (panel) panels += " > " + panel->Object().GetName();
  if (game::Dialogue::IsVisible()) panels += " > a dialogue";
  return panels;
}

// Shows up to 60 characters of both texts, from 15 before the first difference: if they part at
// 40, both start at 25. Where one text is the beginning of the other, they part at its end, so
// start never lies beyond either.
std::string Change(const std::string& from, const std::string& to) {
  const size_t first = size_t(std::ranges::mismatch(from, to).in1 - from.begin());
  const size_t start = first - std::min<size_t>(first, 15);
  return fmt::format("\"{}\" -> \"{}\"", from.substr(start, 60), to.substr(start, 60));
}

// Stands for an entry that is not there. ValueOf returns a reference to it, so it has to outlive
// the calls. The "none" of the steps to undo is another text and does not count as gone.
const std::string kGone = "(none)";

const std::string& ValueOf(const Belongings& belongings, const std::string& what) {
  const auto found = belongings.find(what);
  return found == belongings.end() ? kGone : found->second;
}

// Both sides are needed: a thing that was lost is named only in the one, a thing that was gained
// only in the other.
std::set<std::string> NamesOf(const Belongings& one, const Belongings& other) {
  std::set<std::string> names;
  for (const Belongings* each : {&one, &other})
    for (const auto& [what, value] : *each) names.insert(what);
  return names;
}

}  // namespace

std::map<std::string, std::string> HastyPerson::Live(int deeds) {
  for (; deeds > 0 && !engine::App::IsQuitting(); --deeds) {
    const std::optional<Aim> aim = ChooseAim();
    if (!aim) {
      // With nothing in reach some random deed may lead on; it uses up one of the deeds too.
      hands_.DoAnything();
      continue;
    }
    Judge(*aim);
    GoOn(*aim);
  }
  // Leaves faults_ emptied, so a person lives once.
  return std::move(faults_);
}

// Each life likes other controls, and none for long.
double HastyPerson::InterestIn(const Control& control) {
  const std::string kind = KindOf(control);
  const size_t taste = std::hash<std::string>()(kind + std::to_string(seed_)) % 100;
  // A taste of 90 gives 0.05 + 0.656, about 0.71, and one of 50 about 0.11; each use halves it.
  // The 0.05 keeps even a disliked control possible. The hash differs between standard libraries,
  // so a seed need not choose alike everywhere.
  return std::pow(0.5, uses_[kind]) * (0.05 + std::pow(double(taste) / 100, 4));
}

std::optional<Control> HastyPerson::ChooseControl() {
  const std::vector<Control> controls = soak::ReachableControls(game_);
  if (controls.empty()) return {};
  std::vector<double> weights;
  for (const Control& control : controls) weights.push_back(InterestIn(control));
  return controls[dice_.ByWeight(weights)];
}

std::optional<HastyPerson::Aim> HastyPerson::ChooseAim() {
  if (dice_.OneIn(8)) {
    const Vec2 pixel = AnyPixel();
    return Aim{pixel, dice_.OneIn(2), "any place, there " + PressWitness::PathUnder(pixel)};
  }
  game_.StepSeconds(0.5);  // lists come to rest
  const std::optional<Control> control = ChooseControl();
  if (!control) return {};
  // Counted here and not in ChooseControl, so that the controls TapElsewhere picks do not lose
  // interest by it.
  ++uses_[KindOf(*control)];
  return Aim{control->pixel, dice_.OneIn(2), control->path};
}

Vec2 HastyPerson::AnyPixel() {
  return {dice_.Below(size_t(engine::Screen::Width())), dice_.Below(size_t(engine::Screen::Height()))};
}

// The aim starts at 0.1 seconds; the slips reckon their own times from there.
void HastyPerson::Do(Timeline& timeline, const Aim& aim) const {
  aim.isClick ? timeline.Click(0.1, aim.pixel) : timeline.Tap(0.1, aim.pixel);
}

// Without a slip this tells what the aim does alone, and without either what the game does by
// itself in the same time.
HastyPerson::Outcome HastyPerson::TryOut(const Aim* aim, const Slip* slip) const {
  const std::string told = WhatIf([&] {
    // The witness must be there before the first press, and must outlast a change of scene that
    // the aim may bring.
    engine::SceneObject::Create("Press witness").Add<PressWitness>().Object().KeepAcrossScenes();
    isConfirmed = isMeant = false;
    Timeline timeline;
    if (aim) Do(timeline, *aim);
    if (slip) slip->add(timeline);
    timeline.Play(kWhole, frame_);
    Belongings all = ListBelongings();
    all[kPanels] = OpenPanels();
    all[kTaker] = PressWitness::last;
    if (isConfirmed) all[kConfirmed] = "by a key";
    if (isMeant) all[kMeant] = "by a key";
    return Written(all);
  });
  // If nothing came back, the belongings are empty, and everything the aim alone would have left
  // looks gone.
  Outcome outcome{Read(told)};
  const auto take = [&](const char* what) {
    // Taken out, not just read, or the notes would be compared as belongings. A missing note gives
    // an empty text, so the flags need some text as their value.
    const auto node = outcome.belongings.extract(what);
    return node ? node.mapped() : std::string();
  };
  outcome.panels = take(kPanels);
  outcome.taker = take(kTaker);
  outcome.isConfirmed = !take(kConfirmed).empty();
  outcome.isMeant = !take(kMeant).empty();
  return outcome;
}

// --- Slips.

HastyPerson::Slip HastyPerson::SecondTap(const Aim& aim) {
  const double second = 0.1 + dice_.Between(0.09f, 0.25f);
  // For these the target is a text that is no control's path, so even a second tap on the same
  // button is judged. The path under the pixel is otherwise taken now, before the aim has changed
  // the screen.
  const bool deletes = std::ranges::any_of(kDeleting, [&](const char* name) { return aim.name.ends_with(name); });
  return {.name = aim.isClick ? "a second click" : "a second tap",
          .add =
              [=](Timeline& timeline) {
                aim.isClick ? timeline.Click(second, aim.pixel) : timeline.Tap(second, aim.pixel);
              },
          .target = deletes ? "nothing more" : PressWitness::PathUnder(aim.pixel)};
}

// On a control that was in sight before.
HastyPerson::Slip HastyPerson::TapElsewhere() {
  const std::optional<Control> control = ChooseControl();
  // The caller gets a slip in any case; with no control in reach it is one of keys.
  if (!control) return Keys();
  const double second = 0.1 + dice_.Between(0.09f, 0.25f);
  return {.name = "a quick tap elsewhere",
          .add = [=](Timeline& timeline) { timeline.Tap(second, control->pixel, 2); },
          .target = control->path};
}

HastyPerson::Slip HastyPerson::Keys() {
  constexpr Key kKeys[] = {Key::enter, Key::space, Key::r, Key::f, Key::q, Key::e, Key::backspace, Key::right, Key::up};
  constexpr std::array kTimes = {"once", "twice", "thrice"};
  // Three times in four it is Return outright, otherwise any of the nine, Return among them.
  const Key key = dice_.OneIn(4) ? dice_.AnyOf(kKeys) : Key::enter;
  const int count = 1 + dice_.Below(3);
  const double pause = dice_.Between(0.25f, 0.5f);
  return {.name = fmt::format("{} {}", engine::KeyName(key), kTimes[size_t(count) - 1]),
          .add =
              [=](Timeline& timeline) {
                for (int i = 1; i <= count; ++i) {
                  // With a pause of 0.4, three presses come at 0.5, 0.9 and 1.3. The selection is
                  // noted with the press and once more 0.05 seconds later, as it may have moved by
                  // then.
                  timeline.At(0.1 + i * pause, [key] { NoteSelected(key); });
                  timeline.Press(0.1 + i * pause, key);
                  timeline.At(0.15 + i * pause, [key] { NoteSelected(key); });
                }
              },
          .keys = count,
          .goesBack = key == Key::backspace};
}

// Into a box that has opened.
HastyPerson::Slip HastyPerson::Typing() {
  const std::string text = dice_.AnyOf(std::array{"era", "free", "query", "space"});
  const double pause = dice_.Between(0.2f, 0.5f);
  const auto type = [](char letter) {
    // Asked anew for each letter: those that come before a field exists are dropped, and the rest
    // still go in.
    if (engine::SceneObject::FindAll<game::TextField>().empty()) return;
    // This relies on letter keys having the value of their character.
    engine::InputFeed::KeyDown(Key(letter));
    engine::InputFeed::Text(std::string(1, letter));
  };
  return {.name = "typing",
          .add =
              [=](Timeline& timeline) {
                double second = 0.1 + pause;
                for (const char letter : text) {
                  timeline.At(second, [=] { type(letter); });
                  // Up after 0.07 seconds, before the next letter goes down at 0.11.
                  timeline.At(second + 0.07, [=] { engine::InputFeed::KeyUp(Key(letter)); });
                  second += 0.11;
                }
              },
          .typed = text};
}

HastyPerson::Slip HastyPerson::Palm() {
  Vec2 pixel = AnyPixel();
  while (PressWitness::PathUnder(pixel).ends_with("Slider")) pixel = AnyPixel();  // that moves with the first touch
  // Down at 0, before the aim, and never lifted, so the tap has to work beside a finger that
  // rests.
  return {.name = "a resting palm",
          .add = [=](Timeline& timeline) { timeline.At(0, [=] { engine::InputFeed::FingerDown(kPalm, pixel); }); },
          .isPalm = true};
}

// --- The judge.

void HastyPerson::Judge(const Aim& aim) {
  // One run of the aim alone serves as the measure for all its slips.
  const Outcome meant = TryOut(&aim, nullptr);
  Judge(aim, SecondTap(aim), meant, {});
  Judge(aim, Keys(), meant, {});
  if (dice_.OneIn(3)) Judge(aim, Typing(), meant, {});
  if (hasTwoThumbs_) Judge(aim, TapElsewhere(), meant, {});
  // A resting palm may keep the tap from working at all. The game left idle shows what that looks
  // like, so that a tap without effect is no fault.
  if (!aim.isClick) Judge(aim, Palm(), meant, TryOut(nullptr, nullptr));
}

void HastyPerson::Judge(const Aim& aim, const Slip& slip, const Outcome& meant, const Outcome& idle) {
  const Outcome outcome = TryOut(&aim, &slip);
  // An empty target excuses nothing, even if nothing was reached.
  if (!slip.target.empty() && outcome.taker == slip.target) return;
  if (slip.keys > 0 && outcome.isMeant) return;
  // A single key gets no such excuse: confirming is fine only from the second key on, when the
  // window could be seen.
  if (slip.keys > 1 && (outcome.isConfirmed || aim.name.ends_with("tUI_Copy"))) return;
  std::vector<std::string> changes;
  for (const std::string& what : NamesOf(meant.belongings, outcome.belongings)) {
    const std::string &wanted = ValueOf(meant.belongings, what), &now = ValueOf(outcome.belongings, what);
    // Beside a palm each thing may be as after the tap or as without it; only a third state is a
    // fault.
    if (now == wanted || (slip.isPalm && now == ValueOf(idle.belongings, what))) continue;
    if (IsWanted(slip, what, wanted, now)) continue;
    changes.push_back(fmt::format("{}: {}", what, Change(wanted, now)));
  }
  // Panels are judged for palms alone; other slips may open and close them.
  if (slip.isPalm && outcome.panels != meant.panels && outcome.panels != idle.panels)
    changes.push_back(fmt::format("panels: {}; with the tap alone {}", outcome.panels, meant.panels));
  if (changes.empty()) return;
  const std::string first = changes[0].substr(0, changes[0].find(':'));
  const std::string& culprit = outcome.taker.empty() || slip.isPalm ? aim.name : outcome.taker;
  // Without digits, so that the same fault on another row or ship is the same kind. A culprit
  // without '>' stays whole, since npos + 1 is 0.
  const std::string kind = WithoutDigits(fmt::format("{}: {} changes {} by {}", engine::Scenes::Current(), slip.name,
                                                     first, culprit.substr(culprit.find('>') + 1)));
  // The aim is added by hand below, as GoOn has not yet put it into the logbook.
  std::string story = logbook_.LastDeeds();
  story += fmt::format("    {} {} and then {}\n", aim.isClick ? "clicks" : "taps", aim.name, slip.name);
  if (!outcome.taker.empty()) story += fmt::format("    which reached {}\n", outcome.taker);
  for (size_t i = 0; i < std::min(changes.size(), kMostShown); ++i) story += "      " + changes[i] + "\n";
  if (changes.size() > kMostShown) story += fmt::format("      and {} more\n", changes.size() - kMostShown);
  // emplace keeps the first story of a kind.
  faults_.emplace(kind, story);
}

bool HastyPerson::IsWanted(const Slip& slip, const std::string& what, const std::string& had, const std::string& has) {
  // The whole word has to be in the new value; a part of it, typed into a field that opened late,
  // is no excuse here.
  if (!slip.typed.empty() && has.find(slip.typed) != has.npos) return true;
  if (slip.keys > 1 && what.ends_with(kStepsToUndo)) return true;
  if (slip.goesBack && has != kGone) return true;
  // The two quotes are how an empty text of a project is written in its entry.
  if (what.ends_with("/ch") && had == "\"\"") return true;     // a project gets its people when it is first flown
  if (had == kGone && what.starts_with("game ")) return true;  // a new game has begun
  // Lost means the entry is gone or the text of a job got shorter. Credits that go from 500 to 300
  // after two Returns are therefore spent, not lost.
  const bool isLost = has == kGone || (what.ends_with(", job") && has.size() < had.size());
  return slip.keys > 1 && !what.starts_with("project") && !isLost;
}

void HastyPerson::GoOn(const Aim& aim) {
  logbook_.Did(fmt::format("{} {}", aim.isClick ? "clicks" : "taps", aim.name));
  Timeline timeline;
  Do(timeline, aim);
  // Fixed frames of 0.02 seconds, whatever frame_ is: the person's own rate matters only in the
  // copies.
  timeline.Play(0.8, 0.02);
  // While a line is being typed something else always follows, so that the life does not stay in
  // the text field.
  if (dice_.OneIn(engine::Input::IsTyping() ? 1 : 6)) hands_.DoAnything();
  game::LogicEditorManager* const graph = game::LogicEditorManager::instance.Get();
  // The dice are thrown only when there is a graph. Its ui has to be tested for null before it is
  // asked whether it shows.
  if (!graph || !dice_.OneIn(3) || !graph->ui || !graph->ui->IsActiveInHierarchy()) return;
  game::LogicEditorNode& node = *dice_.AnyOf(graph->GetNodes());
  logbook_.Did("opens the node " + node.GetName());
  graph->NodePopup(node);
  graph->ProcessNodeAction(game::LogicEditorManager::NodeOpenAction::View);
  game_.StepSeconds(0.5);
}

}  // namespace hasty
