/*
 * Composes the letters from translated texts and hands them to `Inbox::Add`, which drops an older
 * letter of the same kind where just one may exist. The title is what the list shows; the job and
 * trade letters also get a text, made of head lines, an empty line and the body. The others leave
 * the text empty.
 */
#include "quests/inbox/InboxHelper.h"

#include "base/Random.h"
#include "economy/trade/Credits.h"
#include "economy/trade/TradingHelper.h"
#include "quests/inbox/Inbox.h"
#include "quests/jobs/IQuest.h"
#include "quests/story/CorporateStory.h"
#include "state/nations/Nations.h"

namespace game {
namespace {

using Kind = InboxMessage::eType;

std::string HeadLine(const std::string& labelKey, const std::string& value, const char* colour = "white") {
  return fmt::format("{}: <color={}>{}</color>\n", Trl::Get(labelKey), colour, value);
}

std::string LetterHead(const std::string& from, const std::string& subject) {
  return HeadLine("tFrom", from) + HeadLine("tSubject", subject);
}

std::string AnyNumberUpTo(int last) {
  return std::to_string(engine::Random::Int(1, last + 1));
}

std::string AnyLender() {
  return Trl::Get("tFinancialServices_" + AnyNumberUpTo(3));
}

}  // namespace

std::string InboxHelper::FormatTitle(const std::string& from, const std::string& subject) {
  return "<color=#77B9D6>" + from + "</color>\n" + subject;
}

// Posting the job replaces the letter of an earlier one. While a corporate story quest is active
// its character signs the letter, otherwise the nation that gives the job.
void InboxHelper::AddQuest(const IQuest& q) {
  const std::string from =
      CorporateStory::HasActiveQuest() ? CorporateStory::GetCharacterName() : Nations::GetName(q.GetNation());
  // The head ends with a line break of its own, so the one added before the description makes the
  // empty line between them.
  const std::string head = LetterHead(from, q.GetTitle()) + HeadLine("tJobState", Trl::Get("tStateActive"), "#77FF7A") +
                           Trl::Get("tReward") + ": " + Credits(q.GetReward()) + "\n";
  Inbox::Add({Kind::currentJob, FormatTitle(from, q.GetTitle()), head + "\n" + q.GetDescription()});
  Inbox::RemoveMessagesOfType(Kind::corpo);
}

void InboxHelper::AddCorpoQuest(const std::string& from) {
  Inbox::Add({Kind::corpo, FormatTitle(from, Trl::Get("tCallMe_" + AnyNumberUpTo(5)))});
}

void InboxHelper::AddJobs() {
  Inbox::Add({Kind::jobs, FormatTitle(Trl::Get("tJobMarket"), Trl::Get("tNewJobsAvailabe"))});
}

void InboxHelper::AddAdvertising(const std::string& txt) {
  Inbox::Add({Kind::ads, FormatTitle(AnyLender(), txt)});
}

void InboxHelper::AddOfferWall(const std::string& txt) {
  Inbox::Add({Kind::offerWall, FormatTitle(AnyLender(), txt)});
}

void InboxHelper::AddTradeInfo() {
  std::string ware, destination;
  // Without a deal nothing is posted, and a tip that is already in the inbox stays.
  if (!TradingHelper::FindBestDeal(ware, destination)) return;
  const std::string from = Trl::Get("tTradingOffice"), subject = Trl::Get("tBestDealTitle");
  Inbox::Add({Kind::reputation, FormatTitle(from, subject),
              LetterHead(from, subject) + "\n" + Trl::GetFormat("tBestDealMSG", ware, destination)});
}

}  // namespace game
