#pragma once

#include "game/data/BaseData.h"

namespace brothwick::data {

// What somebody says, page by page. Who often comes back has something new to say.
class Talk : public BaseData {
 public:
  enum Talker : int {
    TALK_DEFAULT = -99,  // the one that the row names
    TALK_MEDAL_SHOP = -97,
    TYPE_OPERATOR = 0,
    TYPE_VORAZUR,  // the general store
    TYPE_CLERK,
    TYPE_CUSTOMER,
    TYPE_MASTER,
    TYPE_BUILDER,
    TYPE_SPECIAL_SHOP,
    TYPE_RIVAL,
    TYPE_CUSTOM,  // the shop that improves materials
    TYPE_DOCTOR,
    TYPE_INVEST,
    TYPE_WHOLESAER,
    TYPE_CHAIRAMAN,
    TYPE_END
  };

  void DataLoad(StringArrayStream& columns) override;

  // Who speaks where the event names nobody. People of whom there are several have an index.
  Talker GetTalkType() const;
  int GetTalkIndex() const { return charIndex_.Length() > 1 ? charIndex_[1] : 0; }
  // After so many times before. When everything has been said it begins anew.
  const String& GetText(int timesBefore) const;

  Array<int> charIndex_;
  String txt_;            // the pages, with tabs between them
  Vector<String> again_;  // the next times, a page each
};

}  // namespace brothwick::data
