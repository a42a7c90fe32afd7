/*
 * Shows how the company's review stands, at a corner that the caller chooses. Draw takes the run
 * from the Player and shows nothing without an entered review. At the start it puts up a ready
 * picture, and during the judging it hands the missing points to DrawRun. That counts the guests
 * afresh from People on each call, so nothing is remembered here between frames.
 */
#include "game/main/panels/ReviewSign.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/data/Review.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

constexpr Lib::DigitOptions kRight{.anchor = Graphics::ANCHOR_RIGHT};

int CountEaters() {
  return static_cast<int>(
      std::ranges::count_if(People::GetInstance().GetCustomers().Span(), [](const auto& guest) {
        return guest->isReviewer_ && guest->state_ != HumanCustomer::STATE_GO_HOME;
      }));
}

void DrawRun(Graphics& g, const ReviewRun& run, int missing, int loopCounter) {
  enum Result { REACHED, FAILED };
  const int eaters = CountEaters();
  // Enough points count before an empty table: with 0 missing and nobody eating the result is
  // REACHED, with 5 missing it is FAILED.
  if (missing < 1 || eaters < 1) {
    Lib::DrawSeb(g, -70, 0, RESGAME_SEB_QUEST_INFO_RESULT, missing < 1 ? REACHED : FAILED);
  } else {  // he gets excited about the last two
    const int frames = Lib::GetSeb(RESGAME_SEB_QUEST_INFO).GetMaxFrame();
    Lib::DrawSeb(g, -70, 0, RESGAME_SEB_QUEST_INFO, eaters > 2 ? 0 : loopCounter % frames);
  }
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_QUEST_HUMAN, eaters, -19, 7, kRight);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_QUEST_POINT, std::max(missing, 0), -24, 23, kRight);
  for (const ReviewRun::Mark& mark : run.reviewEffect_) {
    // Age 10 gives 4090; from age 11 on the limit holds the mark at 4096.
    const Point place =
        Graph::Bezier({-24, 23}, {-30, 7}, {-37, 32}, std::min(mark.age * 409, 4096));
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_QUEST_POINT_GREEN, mark.point, place.X, place.Y, kRight);
  }
}

}  // namespace

void ReviewSign::Draw(Graphics& g, Point corner, int loopCounter) {
  const ReviewRun& run = Player::GetInstance().review_;
  const Ptr<const data::Review> review = run.GetEntryReview();
  if (!review) return;
  const Graphics::SavedState state(g);
  g.PushOriginBy(corner.X, corner.Y);
  if (run.reviewState_ == ReviewRun::REVIEW_STATE_START) {
    Lib::DrawSeb(g, -70, 0, RESGAME_SEB_QUEST_READY);
  } else if (run.reviewState_ == ReviewRun::REVIEW_STATE_JUDGE) {
    DrawRun(g, run, review->GetClearPoint() - run.reviewPoint_, loopCounter);
  }
}

}  // namespace brothwick
