/*
 * Keeps the player's name, his friends and applicants, and the account of what friends have earned
 * him. Refresh compares the server's list with the history: unknown friends are queued for a
 * reward, and the further minutes of known ones are added up. The reward methods read and settle
 * these two accounts. Forget covers the time in which the server's list lags behind a decision.
 * Friends and applicants are not in the record and are empty until the first Refresh.
 */
#include "online/friends/FriendStore.h"

#include <algorithm>
#include <functional>

#include "framework/io/SaveArchive.h"
#include "framework/io/SaveVersion.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

// The places of the record.
enum Int { FLAG, MINUTE_MY, MINUTE_PREVIOUS, MINUTE_DIFF, MINUTE_TOTAL, VERSION, REWARDS, INTS };
// The number is the place in the saved record, so a new block belongs directly before BLOCKS.
// Anywhere else it would shift the places of older saves.
enum Block { HISTORY, NEW_FRIENDS, BLOCKS };

Property MakeEmptyRecord() {
  Property record;
  record.ints.SetSize(INTS);
  record.strs.SetSize(1);
  record.bins.SetSize(BLOCKS);
  return record;
}

template <class T>
ByteArray WriteList(Vector<T>& list) {
  ByteArrayOutputStream stream;
  SaveArchive(stream).List(list);
  return std::move(stream).ToByteArray();
}

// A block that was never written has no entries.
template <class T>
Vector<T> ReadList(const std::optional<ByteArray>& block) {
  Vector<T> list;
  if (!block || block->Length() == 0) return list;
  ByteArrayInputStream stream(*block);
  LoadArchive(stream, kSaveVersion).List(list);
  return list;
}

template <class Condition>
Vector<Friend> Choose(const Vector<Friend>& players, Condition isMeant) {
  Vector<Friend> chosen;
  for (const Friend& player : players) {
    if (isMeant(player)) chosen.AddElement(player);
  }
  return chosen;
}

// The state must match too. Somebody answered as an applicant is thus not hidden when he comes
// back as a friend.
bool Names(const Vector<Friend>& players, const Friend& player) {
  return std::ranges::any_of(players, [&](const Friend& other) {
    return other.id == player.id && other.state == player.state;
  });
}

}  // namespace

FriendStore& FriendStore::GetInstance() {
  static FriendStore store;
  return store;
}

void FriendStore::Load(const ByteArray& bytes) {
  Property record = MakeEmptyRecord();
  record.Load(bytes);
  // Waits in a local until the second list has been read as well, so that a failure in reading
  // either leaves the store as it was.
  Vector<Known> history = ReadList<Known>(record.bins[HISTORY]);
  newFriends_ = ReadList<Friend>(record.bins[NEW_FRIENDS]);
  for (Friend& player : newFriends_) player.name = Friend::CleanName(player.name);
  history_ = std::move(history);
  name_ = record.strs[0];
  occasions_ = record.ints[FLAG];
  minutes_ = std::max(record.ints[MINUTE_MY], 0);
  gained_ = std::max(record.ints[MINUTE_TOTAL], 0);
  // The record holds the unpaid minutes, the store the paid ones. A total of 500 with 120 unpaid
  // gives 380 here. The clamp keeps the unpaid part between zero and the total.
  rewardedMinutes_ = gained_ - std::clamp(record.ints[MINUTE_DIFF], 0, gained_);
  rewards_ = std::clamp(record.ints[REWARDS], 0, kMostRewards);
}

ByteArray FriendStore::Write() {
  Property record = MakeEmptyRecord();
  record.ints[FLAG] = occasions_;
  record.ints[MINUTE_MY] = minutes_;
  record.ints[MINUTE_DIFF] = GetFriendMinutes();
  record.ints[MINUTE_TOTAL] = gained_;
  record.ints[REWARDS] = rewards_;
  record.strs[0] = name_;
  record.bins[HISTORY] = WriteList(history_);
  record.bins[NEW_FRIENDS] = WriteList(newFriends_);
  return record.ToByteArray();
}

bool FriendStore::IsFirst(Occasion occasion) {
  // Occasions are bits. With 1 already set, NAME_ENTRY leaves 3 behind, and 1 & 2 is 0, so it
  // counts as the first time.
  const int before = std::exchange(occasions_, occasions_ | occasion);
  return (before & occasion) == 0;
}

void FriendStore::CountPlayTime(int64_t now) {
  constexpr int kSecond = 1000, kMinute = 60;
  if (lastSecond_ == 0) lastSecond_ = now;
  if (now - lastSecond_ <= kSecond) return;
  // Starts again from now and not from the last second plus one, so an hour's pause adds a single
  // second.
  lastSecond_ = now;
  if (++seconds_ < kMinute) return;
  seconds_ = 0;
  minutes_++;
}

void FriendStore::Refresh(const Vector<Friend>& players) {
  // Answers are remembered only as long as the list still shows the player in the state that was
  // answered.
  answered_ = Choose(answered_, [&](const Friend& player) { return Names(players, player); });
  const auto choose = [&](Friend::State state) {
    return Choose(players, [&](const Friend& player) {
      return player.state == state && !Names(answered_, player);
    });
  };
  friends_ = choose(Friend::STATE_FRIEND);
  applicants_ = choose(Friend::STATE_APPLY);
  // Everybody counts as gone until the loop finds him among the friends. The entry stays, so that
  // he brings no second reward when he returns.
  for (Known& known : history_) known.state = kGone;
  int64_t gained = gained_;
  for (const Friend& player : friends_) {
    const auto known = std::ranges::find(history_, player.id, &Known::id);
    if (known != history_.end()) {
      // Only the growth counts: 100 minutes before and 130 now add 30. A lower figure adds
      // nothing, but becomes the new base. The sum has 64 bits so that it can be capped at INT_MAX
      // rather than overflow.
      gained += std::max(player.minutes - known->minutes, 0);
      *known = {player.id, player.minutes, player.state};
      continue;
    }
    history_.AddElement({player.id, player.minutes, player.state});
    gained += player.minutes;
    // Waiting and paid rewards together stay within kMostRewards: after 8 paid ones, at most 2
    // friends can wait. Others enter the history without a reward.
    if (newFriends_.Size() < CountRewardsLeft()) newFriends_.AddElement(player);
  }
  gained_ = static_cast<int>(std::min<int64_t>(gained, INT_MAX));
}

// The pointer leads into the list and is good only until Refresh or Forget changes it, so callers
// copy the player.
Ptr<const Friend> FriendStore::FindApplicant() const {
  return HasRoom() && !applicants_.IsEmpty() ? &applicants_[0] : nullptr;
}

void FriendStore::Forget(StringView id) {
  for (Vector<Friend>* const players : {&friends_, &applicants_}) {
    const auto player = std::ranges::find(*players, id, &Friend::id);
    if (player != players->end()) {
      // Copied before the removal, with the state he had, as Names compares it later.
      answered_.AddElement(*player);
      players->RemoveElementAt(static_cast<int>(player - players->begin()));
    }
  }
}

void FriendStore::TakeReward() {
  // There must be an entry. Moving it from the list to the count leaves their sum unchanged.
  newFriends_.RemoveElementAt(0);
  rewards_++;
}

int FriendStore::CountPlayMedals() const {
  // Zero turns this bonus off and would otherwise be a divisor. With a setting of 60, 150 minutes
  // give 2 medals.
  if (Config::FRIEND_BONUS_MINUTES == 0) return 0;
  return std::min(GetFriendMinutes() / Config::FRIEND_BONUS_MINUTES, kMostPlayMedals);
}

std::optional<FriendStore::Reward> FriendStore::FindReward() const {
  // New friends come first. Playing time has its turn once they are paid or left for later.
  if (!newFriends_.IsEmpty() && !isLater_[ForNewFriends]) return ForNewFriends;
  if (CountPlayMedals() > 0 && !isLater_[ForPlaying]) return ForPlaying;
  return {};
}

}  // namespace brothwick
