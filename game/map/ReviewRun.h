#pragma once

#include <optional>

#include "game/data/Get.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

namespace data {
class Review;
}

// A review that the company has entered: its judges come to the best branch, eat, and give points.
// A part of the company.
class ReviewRun {
 public:
  enum State : int {
    REVIEW_STATE_START,
    REVIEW_STATE_JUDGE,
    REVIEW_STATE_CLEAR,
    REVIEW_STATE_FAILED
  };

  Ptr<data::Review> GetEntryReview() const;  // none while none is entered
  bool IsReviewStart() const { return GetEntryReview() && reviewState_ == REVIEW_STATE_START; }
  void InitReviewState(int review);  // enters it; -1 for none

  std::optional<Get> ProReview();  // every tick; gives the prize that has just been won
  void AddReviewPoint(int add);
  void AgeMarks();  // every tick, also while the clock stands

  int reviewEntryIndex_ = -1;  // a row of Review
  State reviewState_ = REVIEW_STATE_START;
  int reviewPoint_ = 0;

  // Points that a judge has just given, as long as they are shown.
  struct Mark {
    int point = 0, age = 0;  // in ticks

    template <class Archive>
    void Fields(Archive& ar) {
      ar(point, age);
    }
  };
  Vector<Mark> reviewEffect_;

 private:
  void Start(const data::Review& review);  // as soon as all shops that take part are ready
};

}  // namespace brothwick
