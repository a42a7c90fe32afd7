#pragma once

#include "game/data/Invest.h"
#include "game/data/News.h"
#include "game/player/PlayerIds.h"
#include "game/shell/ScreenFactory.h"

namespace brothwick {

class DataTables;

namespace data {

// What the scripts of events act on: the company, the map and the screens.
class EventStage {
 public:
  virtual ~EventStage() = default;

  virtual const DataTables& GetTables() = 0;
  virtual ScreenFactory& GetScreens() = 0;

  virtual News::Date GetDate() = 0;
  virtual void EventFlagOn(EventFlag flag) = 0;
  virtual void AddPopup(StringView text) = 0;
  // Counts a plan of this kind as found, and tells how many there were before.
  virtual int FindInvest(Invest::Result kind) = 0;
  // Builds a rival's shop on the second map. None when there is no room.
  virtual ScreenFactory::Screen AppearRival(EnemyStoreModel& rival) = 0;
};

}  // namespace data
}  // namespace brothwick
