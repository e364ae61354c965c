// A letter in the inbox. It is either read, or does something when it is opened.
#pragma once

#include <memory>
#include <string>

namespace game {

struct InboxMessage {
  enum class eType {
    text,
    reputation,  // the trading office's tip
    currentJob,
    ads,   // offers credits for a video
    jobs,  // leads to the job board
    shipForSale,
    corpo,  // a boss wants to talk
    offerWall,
  };

  bool CanBeOnlyOne() const { return type != eType::text && type != eType::shipForSale; }

  eType type = eType::text;
  std::string title;      // two lines: sender and subject
  std::string text = {};  // lines of "label: value", an empty one, and the body
  std::string param = {};
};

using InboxMessagePtr = std::shared_ptr<const InboxMessage>;

}  // namespace game
