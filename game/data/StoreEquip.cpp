/*
 * Loads appliances from table rows, hands out the starting ones in a new game, and writes and
 * reads back the count that is carried over. The type decides which number and text an appliance
 * reports.
 */
#include "game/data/StoreEquip.h"

#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

// The reads follow the columns of the table; moving one shifts all that come after it.
void StoreEquip::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  type_ = static_cast<Type>(columns.GetInt());
  exType_ = static_cast<OtherType>(columns.GetInt());
  exEffect_ = columns.GetInt();
  exClerkSeb_ = columns.GetInt();
  exClerkTurnSeb_ = columns.GetInt();
  exBalloon_ = columns.GetIntArray();
  exSwitch_ = columns.GetFlag();
  exFrame_ = columns.GetInt();
  seb_ = columns.GetInt();
  turnSeb_ = columns.GetInt();
  price_ = columns.GetInt();
  firstFind_ = columns.GetFlag();
  stoveNum_ = columns.GetInt();
  stoveSoupStock_ = columns.GetInt();
  stoveRecoveryTime_ = columns.GetInt();
  boilNum_ = columns.GetInt();
  boilTime_ = columns.GetInt();
  workTopNum_ = columns.GetInt();
  explain_ = columns.GetString();
}

void StoreEquip::NewGame() {
  BaseDataExt::NewGame();
  if (firstFind_ != Lib::YES) return;
  new_ = Lib::NO;
  Add(1);
}

void StoreEquip::SaveTakeData(SaveArchive& archive, int standing) { archive(GetNum() + standing); }

// Caps what is carried over: a stored 7 adds 4, a stored 3 adds 3. SaveTakeData writes the full
// sum, so the limit is applied here.
void StoreEquip::LoadTakeData(LoadArchive& archive) {
  constexpr int kMostTaken = 4;
  Add(std::min(archive.Read<int>(), kMostTaken));
}

int StoreEquip::GetObjectNum() const {
  switch (type_) {
    case TYPE_STOVE: return stoveNum_;
    case TYPE_BOIL: return boilNum_;
    case TYPE_WORKTOP: return workTopNum_;
    default: return 0;
  }
}

// Only TYPE_OTHER hands over exEffect_ to be put into the text.
String StoreEquip::GetExplain() const {
  return type_ == TYPE_OTHER ? Language::LT(explain_, exEffect_) : explain_;
}

}  // namespace brothwick::data
