/*
 * Shows a single letter and swaps places with the list. Setup rebuilds the window for the letter
 * it gets, hides the list and shows itself; Back does the reverse, and Delete removes the letter
 * before going back. The text may begin with a head of short lines, set off by a blank line, which
 * is printed as a table above the scrolling body.
 */
#include "quests/screens/InboxDetailsWindow.h"

#include "base/Text.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "quests/inbox/Inbox.h"
#include "quests/screens/InboxListWindow.h"
#include "quests/screens/JobPieces.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"

namespace game {
namespace {

constexpr float kHeadLine = 0.5f;

// Its lines read "label: value".
void PrintHead(Area& window, const std::vector<std::string_view>& lines) {
  for (const std::string_view line : lines) {
    // "Pay: 90" has its colon at 3, so the label is "Pay" and the value starts at 5. A line
    // without ": " becomes a label with no value.
    const size_t colon = line.find(": ");
    Area row = window.Top(kHeadLine, 0);
    Build::Label(row.Left(1.3f), std::string(line.substr(0, colon)), {Letters::label, Tone::second});
    if (colon != line.npos) Build::Label(row, std::string(line.substr(colon + 2)), {.bold = true});
  }
  window.Top(0.16f, 0);
  Build::Rule(window.Top(0.02f, 0.2f));
}

}  // namespace

BEHAVIOUR_TABLE(InboxDetailsWindow) {
  table.Fields<&InboxDetailsWindow::listWindow>();
  table.Operation<&InboxDetailsWindow::Delete>("Delete");
}

void InboxDetailsWindow::Setup(const InboxMessagePtr& m) {
  msg = m;
  // In "Pay: 90\n\nHello" the head ends at 7 and the body starts at 9. Without a blank line the
  // whole text is body.
  const size_t headEnd = m->text.find("\n\n");
  const bool hasHead = headEnd != std::string::npos;
  const std::string head = hasHead ? m->text.substr(0, headEnd) : "";
  const Vec2 size(InboxListWindow::kWidth, m->type == InboxMessage::eType::currentJob ? 8.6f : 6.2f);
  // The old contents go first, since the same window serves one letter after another.
  Area area = Build::Window(JobPieces::Renew(window, Area(Object(), room), "Contents"), size, "tUI_Inbox",
                            {this, &InboxDetailsWindow::Back});
  // The buttons are cut off the bottom before the text is laid out, so a long letter scrolls above
  // them.
  const std::vector<Area> buttons = area.Bottom(0.96f, 0.2f).Columns(2);
  Build::Button(buttons[0], {.text = "tUI_Delete", .icon = "window/delete", .look = FrameLook::danger},
                {this, &InboxDetailsWindow::Delete});
  // A controller starts on Back, so a hasty press does not delete the letter.
  ControllerSelectionWindow::StartOn(
      Build::Button(buttons[1], {"tUI_Back", "window/previous"}, {this, &InboxDetailsWindow::Back}));
  if (hasHead) PrintHead(area, engine::Split(head, '\n'));
  Build::Paragraph(Build::ScrollList(area).content, m->text.substr(hasHead ? headEnd + 2 : 0));
  Show(listWindow, false);
  Object().SetActive(true);
}

void InboxDetailsWindow::Delete() {
  // The list is hidden now and does not need a call from here: it rebuilds when Back enables it.
  Inbox::Remove(msg);
  Back();
}

void InboxDetailsWindow::Back() {
  Object().SetActive(false);
  Show(listWindow, true);
}

}  // namespace game
