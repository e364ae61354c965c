/*
 * Builds the panel of one offer and turns its acceptance into the running job. Create() makes the
 * object hidden and remembers the page around it; SetQuest() then rebuilds the contents for an
 * offer and shows them. The pieces are cut from one shrinking area, header and footer first, and
 * the description scrolls in what is left. Accept() closes the panel and the page before it starts
 * the job and saves, while Hide() drops the offer, so that Shows() no longer matches it.
 */
#include "quests/screens/QuestInfoWindow.h"

#include "core/services/DevLog.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/jobs/Quest.h"
#include "quests/screens/JobPieces.h"
#include "state/nations/Nations.h"
#include "state/player/Player.h"
#include "ui/common/Show.h"

namespace game {
namespace {

void PrintTitle(Area strip, const std::string& title) {
  const Theme& theme = Theme::Get();
  const float room = strip.Width() - theme.sizes.windowTitleLeft;
  // The builder's own title is used while the text fits at row size. A longer one gets an empty
  // title bar, with the name laid over the same room.
  const bool fits = JobPieces::WidthOf(title, theme.texts.row) <= room;  // shrunk no further than that
  Build::Title(strip, fits ? title : "");
  if (!fits) JobPieces::Name(strip.Right(room), title);
}

void PrintGain(const Area& place, const std::string& label, const std::string& icon, const std::string& value,
               Tone tone) {
  Area chip = place.On(Build::Spot(place, label));
  Build::Frame(chip, FrameKind::row);
  chip = chip.Inside({0.24f, 0.08f});
  Build::Label(chip.Top(0.4f, 0), label, {Letters::label, Tone::second});
  Build::Icon(chip.Left(0.42f, 0.16f), icon, tone);
  Build::Label(chip, value, {Letters::title, tone, true});
}

}  // namespace

BEHAVIOUR_TABLE(QuestInfoWindow) {
  table.Operation<&QuestInfoWindow::Accept>("Accept");
}

QuestInfoWindow& QuestInfoWindow::Create(const Area& place, bool coversColumns) {
  SceneObject& object = Build::Spot(place, "Offer in detail");
  object.SetActive(false);
  object.Place().SetLocalPosition(object.Place().LocalPosition() - Vec3(0, 0, 1));
  object.Add<ControllerSelectionWindow>().showActionIconOnSelection = true;
  if (coversColumns) Build::Veil(Area(object, place.Size()));
  auto& window = object.Add<QuestInfoWindow>();
  window.page = place.Object();
  window.size = place.Size();
  return window;
}

void QuestInfoWindow::SetQuest(const IQuestPtr& offer) {
  quest = offer;
  Area panel = Build::Panel(JobPieces::Renew(contents, Area(Object(), size), "Contents"), FrameLook::dense);
  Area strip = panel.Inside(-0.3f).Top(0.95f);
  Build::CloseButton(strip.Right(1.1f, -0.2f), {this, &QuestInfoWindow::Hide});
  PrintTitle(strip, quest->GetTitle());
  // The strip starts 0.3 above the panel and is 0.95 high, so 0.65 of it reaches into the panel
  // and has to be left free.
  panel.Top(0.65f, 0);
  Build::Rule(panel.Top(0.02f, 0.16f));

  panel = panel.Inside({0.12f, 0});
  BuildAccept(panel);
  PrintReward(panel.Bottom(1.1f));
  PrintClient(panel.Top(0.86f, 0.16f));
  // The list is 0.3 wider and its centre moves by 0.15, so the left edge stays in line with the
  // pieces above and only the right edge moves out.
  const Area besideBar(panel.Object(), panel.Size() + Vec2(0.3f, 0), panel.Center() + Vec2(0.15f, 0));
  Build::Paragraph(Build::ScrollList(besideBar).content, quest->GetDescription());
  Object().SetActive(true);
}

// It shines only where nothing is missing, but what is missing can still be bought.
void QuestInfoWindow::BuildAccept(Area& panel) {
  // The panel comes by reference: what is cut here for the button and the warning above it is gone
  // for the caller's later pieces.
  const Area place = panel.Bottom(1.28f);
  const Face face{"tUI_Accept", "window/check"};
  const Press accept(this, &QuestInfoWindow::Accept);
  const std::string obstacle = quest->GetObstacle();
  if (obstacle.empty()) {
    Build::MainButton(place, face, accept);
    return;
  }
  Build::Button(place, face, accept);
  Area line = panel.Bottom(0.45f, 0.12f);
  Build::Icon(line.Left(0.42f, 0.16f), "window/warning", Tone::danger);
  Build::Label(line, obstacle, {Letters::label, Tone::danger});
}

void QuestInfoWindow::PrintClient(Area place) const {
  JobPieces::Emblem(place.Left(0.66f, 0.2f), quest->GetNation());
  Build::Label(place.Top(0.4f, 0), "tClient", {Letters::label, Tone::second});
  Build::Label(place, Nations::GetName(quest->GetNation()), {.bold = true});
}

void QuestInfoWindow::PrintReward(const Area& place) const {
  const std::vector<Area> chips = place.Columns(2);
  PrintGain(chips[0], "tReputation", "base/reputation", fmt::format("+{}", quest->GetReputation()), Tone::text);
  PrintGain(chips[1], "tReward", "base/credits", std::to_string(quest->GetReward()) + Trl::credits_letter(),
            Tone::accent);
}

void QuestInfoWindow::Accept() {
  // Hide() empties the member, so the job is held here first.
  const IQuestPtr job = quest;
  Hide();
  // Without an open offer, or with another job running, the window closes and nothing is accepted.
  if (!job || Quest::IsQuestActive()) return;
  Show(page, false);
  job->Activate();
  Quest::Add(job);
  DevLog::Log("Game: Accept job->Save");
  Player::Save();
  Dialogue::Show("tQuestAcceptedAddedToLog");
}

void QuestInfoWindow::Hide() {
  quest.reset();
  Object().SetActive(false);
}

}  // namespace game
