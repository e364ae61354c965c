// Writes each kind of letter, and puts it into the inbox.
#pragma once

#include <string>

namespace game {

class IQuest;

class InboxHelper {
 public:
  static std::string FormatTitle(const std::string& from, const std::string& subject);

  static void AddQuest(const IQuest& q);  // a boss who still waits for an answer gives up
  static void AddCorpoQuest(const std::string& from);
  static void AddJobs();
  static void AddAdvertising(const std::string& txt);
  static void AddOfferWall(const std::string& txt);
  static void AddTradeInfo();  // when there is a deal
};

}  // namespace game
