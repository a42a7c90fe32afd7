/*
 * Feeds key states to KeyState frame by frame and checks its answers about repeats, double
 * presses, pulses and held keys. Changes to the keys count for most questions only after Decide,
 * which closes a frame, so each test changes keys first, then decides, then asks. Timed questions
 * are written as strings with one character a frame.
 */
#include <gtest/gtest.h>

#include "framework/app/KeyState.h"

namespace brothwick {
namespace {

class Keys : public KeyState {
 public:
  // The frames in which a question about the held keys is answered yes, one character a frame.
  template <class Question>
  std::string Ask(const std::vector<int>& frames, Question question) {
    // One object serves several sequences, so the history of the last one must go first.
    Clear();
    std::string answers;
    for (const int held : frames) {
      // All keys are let go before the new ones are held, so each number in frames is the complete
      // state of that frame and not a change to the one before.
      Release(~0);
      Hold(held);
      Decide();
      answers += question(*this) ? '!' : '.';
    }
    return answers;
  }

  using KeyState::Clear;
  using KeyState::Click;
  using KeyState::Decide;
  using KeyState::Press;
  using KeyState::Release;
};

constexpr int kUp = KEY_UP, kBoth = KEY_UP | KEY_RIGHT;

TEST(KeyState, RepeatsWhatIsHeldAlone) {
  const auto repeats = [](Keys& keys) { return keys.CheckKeyRepeat(KEY_UP, 3); };
  Keys keys;
  // With an interval of 3 the first held frame says yes, the next two say no, and from the third
  // frame after the first on each one says yes. Letting go starts this over.
  EXPECT_EQ(keys.Ask({0, kUp, kUp, kUp, kUp, kUp, 0, kUp}, repeats), ".!..!!.!");
  // When a second key joins, the repeat goes on for two more frames and then stops. Going back to
  // the single key does not revive it in the next frame.
  EXPECT_EQ(keys.Ask({kUp, kUp, kUp, kUp, kBoth, kBoth, kBoth, kUp}, repeats), "!..!!!..");
  EXPECT_EQ(keys.Ask(std::vector<int>(100, kUp), repeats).substr(3), std::string(97, '!'));
}

TEST(KeyState, KnowsItsOwnIntervals) {
  Keys keys;
  keys.SetKeyRepeatInterval(3);
  keys.SetKeyDoubleInterval(2);
  EXPECT_EQ(keys.GetKeyRepeatInterval(), 3);
  EXPECT_EQ(keys.GetKeyDoubleInterval(), 2);
  const auto repeats = [](Keys& keys) { return keys.CheckKeyRepeat(KEY_UP); };
  EXPECT_EQ(keys.Ask({kUp, kUp, kUp, kUp}, repeats), "!..!");
  const auto doubles = [](Keys& keys) { return keys.CheckKeyDouble(KEY_UP); };
  // Two empty frames between the presses are within the interval of 2, three are too many.
  EXPECT_EQ(keys.Ask({kUp, 0, 0, kUp, 0, 0, 0, kUp}, doubles), "...!....");
}

TEST(KeyState, NoticesTwoPressesInQuickSuccession) {
  const auto doubles = [](Keys& keys) { return keys.CheckKeyDouble(KEY_UP, 4); };
  Keys keys;
  EXPECT_EQ(keys.Ask({kUp, 0, kUp}, doubles), "..!");
  // Four empty frames still make a double press with an interval of 4. Only the frame of the
  // second press says yes, not the one after it, where the key is merely held.
  EXPECT_EQ(keys.Ask({kUp, 0, 0, 0, 0, kUp, kUp}, doubles), ".....!.");
  EXPECT_EQ(keys.Ask({kUp, 0, 0, 0, 0, 0, kUp}, doubles), ".......");
  // Another key in between breaks the pair, although the time would be short enough.
  EXPECT_EQ(keys.Ask({kUp, KEY_RIGHT, 0, kUp}, doubles), "....");
}

TEST(KeyState, GivesOnePulseForEachPress) {
  Keys keys;
  keys.Press(KEY_SELECT);
  keys.Release(KEY_SELECT);  // before anybody looked
  keys.Decide();
  // One key of the mask is enough. The question also uses up the pulse, so the next one gets no.
  EXPECT_TRUE(keys.CheckKeyPulse(KEY_SELECT | KEY_0));
  EXPECT_FALSE(keys.CheckKeyPulse(KEY_SELECT));
  EXPECT_TRUE(keys.CheckKeyState(KEY_SELECT));
  keys.Click(KEY_SELECT);  // never seen up in between
  keys.Decide();
  EXPECT_FALSE(keys.CheckKeyPulse(KEY_SELECT));
  keys.Decide();
  EXPECT_FALSE(keys.CheckKeyState(KEY_SELECT));
  // A withheld pulse leaves the key held as usual, but without the single yes for its press.
  keys.Press(KEY_SELECT, KeyState::Pulse::Withheld);
  keys.Decide();
  EXPECT_FALSE(keys.CheckKeyPulse(KEY_SELECT));
  EXPECT_TRUE(keys.CheckKeyState(KEY_SELECT));
}

TEST(KeyState, LetsGoOfTheSoftKeysByItself) {
  Keys keys;
  keys.Press(KEY_SOFT1 | KEY_SOFT2 | KEY_UP);
  // The keypad state shows a press at once, while the key state waits for Decide. The second
  // Decide drops both soft keys without a Release, and the other key stays.
  EXPECT_EQ(keys.GetKeypadState(), KEY_SOFT1 | KEY_SOFT2 | KEY_UP);
  EXPECT_EQ(keys.GetKeyState(), 0);
  keys.Decide();
  EXPECT_EQ(keys.GetKeyState(), KEY_SOFT1 | KEY_SOFT2 | KEY_UP);
  keys.Decide();
  EXPECT_EQ(keys.GetKeyState(), KEY_UP);
}

}  // namespace
}  // namespace brothwick
