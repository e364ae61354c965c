/*
 * Keeps a window of rows in step with the inbox. While enabled it listens to Inbox::changed, and a
 * change throws away the old window and builds a new one from the current letters. The rows get a
 * reference back to this window, through which a tap reaches the details, the page of jobs or
 * Close.
 */
#include "quests/screens/InboxListWindow.h"

#include "quests/inbox/Inbox.h"
#include "quests/screens/InboxDetailsWindow.h"
#include "quests/screens/InboxTag.h"
#include "quests/screens/JobPieces.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(InboxListWindow) {
  table.Fields<&InboxListWindow::screen, &InboxListWindow::detailsWindow, &InboxListWindow::questsWindow>();
  table.Operation<&InboxListWindow::Rebuild>("Rebuild");
}

void InboxListWindow::OnEnable() {
  Inbox::changed.Add(this, &InboxListWindow::Rebuild);
  // Changes made while the window was hidden were not heard, so it catches up here.
  Rebuild();
}

void InboxListWindow::OnDisable() {
  Inbox::changed.Remove(this, &InboxListWindow::Rebuild);
}

void InboxListWindow::Rebuild() {
  constexpr float kAroundRows = 1.43f, kGap = 0.12f;
  const std::vector<InboxMessagePtr>& letters = Inbox::GetList();
  // Three letters need 1.43 + 3 * 1.26 = 5.21. An empty inbox counts as one row, which holds its
  // notice.
  const float height = kAroundRows + (InboxTag::height + kGap) * float(std::max<size_t>(letters.size(), 1));
  Area rows = Build::Window(JobPieces::Renew(tags, Area(Object(), room), "MSG_LIST"), {kWidth, height}, "tUI_Inbox",
                            {this, &InboxListWindow::Close})
                  .Inside({-0.12f, 0});
  if (letters.empty()) Build::Label(rows, "tUI_InboxEmpty", {Letters::row, Tone::second, false, Build::kMiddle});
  // With more rows than the screen can hold, they go into a scrolling list instead.
  if (height > room.y) rows = Build::ScrollList(rows).content;
  for (const InboxMessagePtr& letter : letters)
    InboxTag::Create(rows.Top(InboxTag::height, kGap), letter).parentWindow = this;
}

void InboxListWindow::Close() {
  Show(screen, false);
}

}  // namespace game
