/*
 * Loads a region and keeps what play changes in it: whether it is found, which residents are
 * known, how often rivals have appeared, and its vibrancy and appetite. NewGame derives this state
 * from the table values, so DataLoad must come first. Load starts from a new game too and then
 * fits the saved lists to the present table.
 */
#include "game/data/Region.h"

#include "game/data/StringArrayStream.h"
#include "game/drawing/LibMath.h"

namespace brothwick::data {
namespace {

// A saved list as long as a fresh one: the table may have grown or shrunk since.
template <class T>
void FillUp(Vector<T>& saved, const Vector<T>& fresh) {
  // With 3 saved and 5 fresh entries, the last two are copied over. With 7 saved the loop does
  // nothing and SetSize cuts the list to 5.
  for (int i = saved.Size(); i < fresh.Size(); i++) saved.AddElement(fresh[i]);
  saved.SetSize(fresh.Size());
}

}  // namespace

void Region::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  mapID_ = columns.GetInt();
  iconU_ = columns.GetInt();
  iconV_ = columns.GetInt();
  firstFind_ = columns.GetFlag();
  cost_ = columns.GetInt();
  vibrancyDef_ = columns.GetInt();
  // Still has to be read, or the next value would come from the wrong column.
  columns.GetInt();  // not used
  appetiteDef_ = columns.GetInt();
  columns.GetInt();  // not used
  for (const Array<int>& resident : columns.GetDoubleArray()) {
    // A 0 in the table marks a resident who is known from the start.
    customer_.AddElement({Lib::ToFlag(resident[0] == 0), resident[1]});
  }
  regularCountMax_ = columns.GetInt();
  passPoint_ = columns.GetInt();
  likeFoundValueMax_ = columns.GetInt();
  columns.GetIntArray();  // not used
  columns.GetInt();       // not used
  for (const Array<int>& rival : columns.GetDoubleArray()) {
    enemyStore_.AddElement({rival[0], rival[1], rival[2]});
  }
  music_ = static_cast<SoundId>(columns.GetInt());
}

void Region::NewGame() {
  find_ = firstFind_;
  new_ = Lib::ToFlag(find_ == Lib::NO);  // where the game begins is nothing new
  customerFind_.RemoveAllElements();
  for (const Resident& resident : customer_) customerFind_.AddElement(resident.start);
  vibrancy_ = vibrancyDef_;
  appetite_ = appetiteDef_;
  // Emptied first, so that no count from an earlier game survives the resizing.
  enemyStoreApperCount_ = Vector<int>();
  enemyStoreApperCount_.SetSize(enemyStore_.Size());
  customerStack_.RemoveAllElements();
  wasHome_ = false;
}

void Region::Load(LoadArchive& archive) {
  NewGame();
  // Copied before the saved lists take the place of the fresh ones.
  const Vector<Lib::Flag> known = customerFind_;
  const Vector<int> rivals = enemyStoreApperCount_;
  SavedData::Load(archive);
  FillUp(customerFind_, known);
  FillUp(enemyStoreApperCount_, rivals);
}

void Region::AddVibrancy(int value) {
  // The table value is the ceiling. It is held at 0 or more because std::clamp needs a lower bound
  // no greater than the upper.
  vibrancy_ = std::clamp(vibrancy_ + value, 0, std::max(vibrancyDef_, 0));
}

void Region::AddAppetite(int value) {
  appetite_ = std::clamp(appetite_ + value, 0, std::max(appetiteDef_, 0));
}

void Region::GrowTired() {
  constexpr int kLeastVibrancy = 50, kLeastAppetite = 20;  // per cent
  // Above the limit the value sinks by 1, at or below it rises by 1, so repeated calls end up
  // hovering around it.
  AddVibrancy(GetVibrancyRatio() > kLeastVibrancy ? -1 : 1);
  AddAppetite(GetAppetiteRatio() > kLeastAppetite ? -1 : 1);
}

int Region::GetVibrancyRatio() const { return Lib::GetRatio(vibrancy_, vibrancyDef_); }

int Region::GetAppetiteRatio() const { return Lib::GetRatio(appetite_, appetiteDef_); }

bool Region::IsWarning() const {
  return GetVibrancyRatio() <= WARNING_RATIO || GetAppetiteRatio() <= WARNING_RATIO;
}

}  // namespace brothwick::data
