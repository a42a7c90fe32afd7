#pragma once

#include <span>

#include "game/data/BaseData.h"
#include "game/data/Bowl.h"
#include "game/data/Clerk.h"
#include "game/data/Findable.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

class FinishSkill;

// Somebody who can be hired, a rival's clerk, or a worker of the branches. The row keeps what
// becomes of them in the company.
class ClerkModel : public SavedData<ClerkModel>, public Findable {
 public:
  enum Type : int { TYPE_CLERK, TYPE_ENEMY, TYPE_WORKER };
  enum WorkerType : int { WORK_TYPE_NONE = -1, WORK_TYPE_COOK, WORK_TYPE_SERVICE, WORK_TYPE_SPEED };
  static constexpr int PARAM_MAX = 999;  // of what a clerk is good at

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void Load(LoadArchive& archive) override;
  void SaveTakeData(SaveArchive& archive) { clerk_.SaveTakeData(archive); }
  void LoadTakeData(LoadArchive& archive) { clerk_.LoadTakeData(archive, *this); }

  bool IsWorker() const {
    return type_ == TYPE_WORKER && workerType_ != WORK_TYPE_NONE && workerRank_ != -1;
  }
  const FinishSkill& GetFinishSkill() const;

  // Pictures, and the cap of a worker.
  struct Look {
    int head, body, arm;
    int workerType = -1, workerRank = -1;
  };
  Look GetLook() const { return {imgHead_, imgBody_, imgArm_, workerType_, workerRank_}; }
  // A ramen that a clerk has in his hands or on his tray.
  struct Ramen {
    Bowl::Meal meal;
    bool isOnTray = true;
  };
  // What a clerk is serving, what he holds or the next guest's first, in the bowls of the shop.
  struct Service {
    Ptr<const Bowl> bowl;  // without a shop they are plain
    std::span<const Ramen> ramen;
    int trayRoom = 1;  // for bowls
  };
  static void Draw(Graphics& g, int x, int y, int seb, int frame, const Look& look,
                   const Service& service);
  void Draw(Graphics& g, int x, int y, int seb, int frame) const;  // over and over
  void DrawHead(Graphics& g, int x, int y, int expression = 0, int direction = 1) const;

  String name_;
  int imgHead_ = 0, imgBody_ = 0, imgArm_ = 0;  // pictures of the head, clerk and arm packs
  Type type_{};
  WorkerType workerType_ = WORK_TYPE_NONE;
  int workerRank_ = -1;           // as their cap shows
  Lib::Flag firstPos_ = Lib::NO;  // works in the main shop from the start
  Lib::Flag firstFind_ = Lib::NO;
  Array<int> param_;  // cooking, service and speed
  int physical_ = 0;
  int salary_ = 0;
  int contractMoney_ = 0;
  int finishSkill_ = 0;
  int finishTalk_ = -1;  // an event

  Clerk clerk_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(new_, find_, clerk_);
  }
};

}  // namespace brothwick::data
