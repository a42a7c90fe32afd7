#pragma once

#include <array>
#include <optional>

#include "framework/io/Property.h"
#include "online/friends/Friend.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// What the player has to do with others: his name among them, his friends, who wants to be one, and
// the medals that new ones bring. It belongs to the main thread; requests get copies.
class FriendStore {
 public:
  static constexpr int kMostFriends = 10;
  static constexpr int kMedals = 7;  // for a new friend
  static constexpr int kMostRewards = 10;
  static constexpr int kMostPlayMedals = 20;  // at once, for what friends have played

  static FriendStore& GetInstance();

  void Load(const ByteArray& record);  // damaged, it changes nothing
  ByteArray Write();

  const String& GetName() const { return name_; }  // empty until he has given himself one
  bool IsRegistered() const { return !name_.empty(); }
  void SetName(StringView name) { name_ = name; }

  // What is said or asked once. True the first time.
  enum Occasion : int { EXPLANATION = 1, NAME_ENTRY = 2 };
  bool IsFirst(Occasion occasion);

  // Once a frame of play; a call counts for a second at most.
  void CountPlayTime(int64_t now);
  int GetMinutes() const { return minutes_; }
  int reportedMinutes_ = -1;  // what the server has heard since the start

  // All that the server knows of. Whoever is seen as a friend for the first time is rewarded.
  void Refresh(const Vector<Friend>& players);
  const Vector<Friend>& GetFriends() const { return friends_; }
  const Vector<Friend>& GetApplicants() const { return applicants_; }
  bool HasRoom() const { return friends_.Size() < kMostFriends; }
  Ptr<const Friend> FindApplicant() const;  // who asked first, while there is room for him
  void Forget(StringView id);               // who has had his answer, also while lists are older
  std::optional<Friend> suggestion_;        // somebody whom the player could ask

  const Vector<Friend>& GetNewFriends() const { return newFriends_; }  // without a reward so far
  void TakeReward();                                                   // of the first one
  int CountRewardsLeft() const { return kMostRewards - rewards_; }

  // Since the last medals for it. Whether there are any is up to the build.
  int GetFriendMinutes() const { return gained_ - rewardedMinutes_; }
  int CountPlayMedals() const;
  void TakePlayMedals() { rewardedMinutes_ = gained_; }

  // What friends have brought. A reward that is left for later waits for another game.
  enum Reward : int { ForNewFriends, ForPlaying };
  std::optional<Reward> FindReward() const;
  std::array<bool, 2> isLater_{};

 private:
  // The last that was heard of a friend. He may come back, and is not new then.
  struct Known {
    String id;
    int minutes = 0, state = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(id, minutes, state);
    }
  };
  static constexpr int kGone = -1;

  String name_;
  int occasions_ = 0, minutes_ = 0, rewards_ = 0;
  int gained_ = 0, rewardedMinutes_ = 0;  // that friends have played, and had their reward
  Vector<Known> history_;
  Vector<Friend> newFriends_, friends_, applicants_;
  Vector<Friend> answered_;  // as lists may still have them

  int64_t lastSecond_ = 0;  // in milliseconds
  int seconds_ = 0;
};

}  // namespace brothwick
