#pragma once

#include <deque>
#include <list>
#include <optional>

#include "game/player/DelayEvent.h"
#include "game/shell/MyFormBase.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// An event as its driver sees it. The rows of the table of events are such.
class StoryEvent {
 public:
  struct Subject {
    int charType = data::Talk::TALK_DEFAULT, charIndex = 0;
    String text;  // that fills the gaps of its own
  };

  virtual bool CheckEvent() const = 0;  // it has begun before
  // These begin the event, unless it happens only once and has. The first one also asks whether its
  // time has come.
  virtual std::optional<DelayEvent> ExeAutoEvent() = 0;
  virtual std::optional<DelayEvent> StartEvent(const Subject& subject) = 0;
  // Runs the script up to its next screen; none when it waits or has ended.
  virtual Ref<MyFormBase> ExeEvent(DelayEvent& run) = 0;

 protected:
  ~StoryEvent() = default;
};

// Lets the story happen: starts events whose time has come, runs their scripts, and shows the
// screens that these produce one after another. A part of AppData.
class EventDriver {
 public:
  // The map calls this in every tick in which the player could do something. True when a screen
  // covers it now.
  bool ExeEvent();

  // False when there is no such event, or when it may not happen again.
  bool StartEvent(int index, const StoryEvent::Subject& subject = {});
  bool CheckEvent(int index) const;

 protected:
  ~EventDriver() = default;

  virtual int GetEventsNum() const = 0;
  virtual Ptr<StoryEvent> GetEvent(int index) const = 0;    // some numbers have none
  virtual std::list<DelayEvent>& GetDelayEventStock() = 0;  // the player's, the newest first
  virtual void ShowScreen(const Ref<MyFormBase>& screen) = 0;

 private:
  Ptr<StoryEvent> FindEvent(int index) const;
  void StartNextEvent();
  void RunScripts();

  std::deque<Ref<MyFormBase>> eventFormStock_;  // that still wait to be shown
};

}  // namespace brothwick
