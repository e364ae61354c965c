/*
 * Draws one letter as a row and decides what a tap on it does. Create fills the row and returns
 * the tag, and the caller then sets parentWindow, without which Click does nothing. Some letters
 * only lead elsewhere, to a call, an advertisement or the page of jobs, while the others open in
 * the details window.
 */
#include "quests/screens/InboxTag.h"

#include "quests/inbox/Inbox.h"
#include "quests/inbox/RewardedVideo.h"
#include "quests/screens/InboxDetailsWindow.h"
#include "quests/screens/InboxListWindow.h"
#include "quests/story/CorporateStory.h"
#include "ui/common/Show.h"
#include "ui/windows/WindowItem.h"

namespace game {

BEHAVIOUR_TABLE(InboxTag) {}

InboxTag& InboxTag::Create(const Area& place, const InboxMessagePtr& m) {
  SceneObject& row = Build::Row(place, {}, {}).Object();
  row.SetName("Letter");
  auto& tag = row.Add<InboxTag>();
  // Set before the icon is drawn, because GetLabel reads the type from it.
  tag.msg = m;
  Press(&tag, &InboxTag::Click).AddTo(row);

  Area inside = Area(row, place.Size()).Inside({0.26f, 0.12f});
  // Both icons are cut off the sides first, and the text gets the width between them.
  Build::Icon(inside.Left(0.58f, 0.24f), tag.GetLabel());
  Build::Icon(inside.Right(0.3f, 0.06f), "window/next", Tone::second);
  // "Base\nNew job" splits at 4 into the sender and the bold subject "New job". A title of one
  // line is printed as the sender alone.
  const size_t senderEnd = m->title.find('\n');
  Build::Label(inside.Top(0.42f, 0), m->title.substr(0, senderEnd), {Letters::label});
  if (senderEnd != std::string::npos) Build::Label(inside, m->title.substr(senderEnd + 1), {.bold = true});
  return tag;
}

const char* InboxTag::GetLabel() const {
  using enum InboxMessage::eType;
  // There is no default, so a compiler can warn when a new type of letter is not handled.
  switch (msg->type) {
    case currentJob:
      return "base/message_job";
    case ads:
    case offerWall:
      return "base/message_reward";
    case jobs:
      return "base/message_new_jobs";
    case corpo:
      return "base/message_company";
    case text:
    case reputation:
    case shipForSale:
      break;
  }
  return "base/message_text";
}

void InboxTag::Click() {
  using enum InboxMessage::eType;
  if (!parentWindow) return;
  switch (msg->type) {
    case corpo:
      // Removing the letter can make the list rebuild and drop this row, so nothing of the tag is
      // used after it.
      Inbox::Remove(msg);
      return CorporateStory::Call();
    case ads:
      RewardedVideo::ShowAds();
      return parentWindow->Close();
    case offerWall:
      return AdsManager::ShowOfferWall();
    case jobs:
      parentWindow->Close();
      // Close merely hides the inbox, so the parent can still be asked for the page.
      return Show(parentWindow->questsWindow, true);
    case text:
    case reputation:
    case currentJob:
    case shipForSale:
      if (parentWindow->detailsWindow) parentWindow->detailsWindow->Setup(msg);
  }
}

}  // namespace game
