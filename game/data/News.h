#pragma once

#include "game/data/BaseData.h"
#include "game/data/Findable.h"

namespace brothwick::data {

// An article of the newspaper. Events show it; from then on the player finds it among the old
// issues, dated and worded as it was shown.
class News : public SavedData<News>, public Findable {
 public:
  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  struct Date {
    int year, month, hour;
  };
  void SaveLog(StringView replacement, Date date);  // it is being shown
  String GetDate() const;                           // empty before that
  int DateWeight() const;                           // grows with the date

  String headLine_;
  String text_;

  int year_ = -1;
  int month_ = -1;
  int hour_ = -1;
  String reprace_;  // what stands in the text's placeholders, between tabs

  template <class Archive>
  void Fields(Archive& ar) {
    ar(find_, new_, year_, month_, hour_, reprace_);
  }
};

}  // namespace brothwick::data
