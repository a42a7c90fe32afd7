#pragma once

#include "game/data/Talk.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// Whom an event is about, as a Talk::Talker and a row, and what fills the gaps in its texts.
struct EventSubject {
  int charType = data::Talk::TALK_DEFAULT, charIndex = 0;
  String text;
};

// An event that has begun: how far its script has run, and whom it is about. The player keeps those
// that are not over yet, and saves them.
struct DelayEvent {
  int eventID_ = 0;
  int exeLine_ = 0;  // the next line of its script
  bool isOver_ = false;
  int delayFrame_ = 0;  // ticks to wait before that
  int charType_ = data::Talk::TALK_DEFAULT;
  int charIndex_ = 0;
  String repParam_;  // what stands in the placeholders of its texts, between tabs

  template <class Archive>
  void Fields(Archive& ar) {
    ar(eventID_, exeLine_, isOver_, delayFrame_, charType_, charIndex_, repParam_);
  }
};

}  // namespace brothwick
