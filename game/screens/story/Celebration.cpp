/*
 * Plays an arrival and then a message inside another window, whose own functions call these two.
 * That window's work has to be a CelebrationWork, as the message is read from there.
 */
#include "game/screens/story/Celebration.h"

#include "framework/io/ResourceManager.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/SebIds.h"
#include "game/screens/story/EventWindow.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

struct Friend {
  int start, end;  // where it runs
  int delay;       // its cheering, in frames
};
// Two run in from each side, and the inner two cheer 10 frames ahead of the outer ones.
constexpr Friend kFriends[] = {{0, 34, 0}, {0, 56, 10}, {222, 166, 10}, {222, 188, 0}};
constexpr int kFeet = 107;

}  // namespace

bool ProCelebration(SubForm& form) {
  constexpr int kArrival = 31;
  const bool isPushed = SubForm::IsConfirmed();
  if (form.processStep_ == CELEBRATION_TELL) return SubForm::CanBeRead(form.stepFrame_) && isPushed;
  if (form.stepFrame_ == 1) PlayJingle(RESSND_SE_YOROKOBI);
  // A push during the arrival only skips to the message. It returns false, so the same push can't
  // close the window as well.
  if (form.stepFrame_ == kArrival || isPushed) form.GoTo(CELEBRATION_TELL);
  return false;
}

void DrawCelebration(SubForm& form, Graphics& g) {
  const int frame = form.stepFrame_;
  if (form.processStep_ == CELEBRATION_TELL) {
    for (const Friend& one : kFriends) {
      form.GetEvent().DrawSeb(g, one.end, kFeet, RESEVENT_SEB_MINI_CHAR, frame + one.delay);
    }
    return DrawEventText(g, form.GetWork<CelebrationWork>().message, frame);
  }
  constexpr int kRun = 20, kEdging = 80;
  // They start at x = 0 and 222, outside this clip from 21 to 201, and so appear at the edge of
  // the scene.
  g.SetClip(21, 33, 180, 80);
  for (const Friend& one : kFriends) {
    const int x = Graph::Easing(one.start, one.end, kRun, frame, kEdging);
    form.GetEvent().DrawSeb(g, x, kFeet, RESEVENT_SEB_MINI_CHAR, 0);
  }
  g.ClearClip();
}

}  // namespace brothwick
