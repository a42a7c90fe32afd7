#pragma once

#include "game/screens/kitchen/BoilingPot.h"
#include "game/screens/kitchen/CookingTask.h"
#include "game/screens/kitchen/ShowPace.h"
#include "game/screens/kitchen/SoupValues.h"
#include "game/screens/kitchen/TargetPanel.h"
#include "game/screens/market/QuickShop.h"

namespace brothwick {

// The window in which a soup is brewed: what CookSoup.cpp moves there, and CookSoupDraw.cpp draws.
struct CookSoupWork : ScreenWork {
  // A material is chosen, goes into the pot, and works there; then what is new about it is
  // revealed. At the end the soup is presented. Each is a step of the window.
  enum Step : int {
    kChoose,
    kLift,
    kHold,
    kCarry,
    kFall,
    kSink,
    kBrew,
    kReveal,
    kUnroll,
    kPresent,
    kResult
  };

  CookSoupWork();

  CookingTask task;
  Vector<Ptr<data::SoupMaterial>> materials;  // to choose from
  SoupPot pot;
  BoilingPot picture;
  SoupValues values;
  int frame = 0;            // of the step
  ShowPace::Hurry hurry;    // until the player can choose again
  Ref<SoupRecipe> soup;     // once it is finished
  Ref<SubForm> result;      // the window that shows it
  bool hasGreeted = false;  // what is said when the window opens
  TargetPanel panel;
  QuickShop shop;
};

inline constexpr int kUnrollFrames = 3;  // for each of the banner's pictures
inline constexpr int kPairFrames = 25;   // a pair stays in view for a moment longer
inline constexpr int kAnswerFrame = 9;   // when the question mark turns over
inline constexpr int kNextAnswer = 6;    // and the next one begins

void DrawCookSoup(SubForm& form, Graphics& g);

}  // namespace brothwick
