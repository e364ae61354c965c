// One box of a MultilineInputColliderSink: it shows a page of the text, and a tap on it puts the cursor there.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MultilineInputColliderSink;

class MultilineInputColliderSinkSender : public Behaviour {
  BEHAVIOUR(MultilineInputColliderSinkSender, Behaviour)

 public:
  void SetText(const std::string& text);
  void Click();

  Ref<MultilineInputColliderSink> sink;
  Ref<Text3D> tm;
  Ref<Text3D> emptyTm;  // shown while the page is empty
};

}  // namespace game
