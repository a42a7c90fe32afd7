/*
 * Loads a talk and picks its speaker and its text for each repetition.
 */
#include "game/data/Talk.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void Talk::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  charIndex_ = columns.GetIntArray();
  txt_ = columns.GetPages();
  if (columns.IsRead()) again_ = columns.GetStringArray();
}

// With two texts in again_, 0 gives txt_, 1 and 2 give those, and 3 gives txt_ again. The count
// must not be negative.
const String& Talk::GetText(int timesBefore) const {
  const int turn = timesBefore % (1 + again_.Size());
  return turn == 0 ? txt_ : again_[turn - 1];
}

Talk::Talker Talk::GetTalkType() const {
  if (charIndex_.Length() == 0 || charIndex_[0] == -1) return TALK_DEFAULT;
  return static_cast<Talker>(charIndex_[0]);
}

}  // namespace brothwick::data
