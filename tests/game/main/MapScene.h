/*
 * Runs a whole game inside a test host, so that tests can steer it by keys and fingers and take
 * pictures, and fills a shop with people set in chosen moments. The scene loads the data tables
 * once, NewGame starts a game on them, and the other helpers pass frames through the host to let
 * the game react. FullShop writes straight into guests and clerks and draws its guests from the
 * same tables, so a scene must exist before it.
 */
#pragma once

#include "framework/app/touch/MotionEvent.h"
#include "framework/text/Language.h"
#include "game/data/BalloonIds.h"
#include "game/data/Customer.h"
#include "game/data/FixEvent.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/SebIds.h"
#include "game/forms/SubForm.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/player/Player.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {

// A game in a window of this size, ready to begin.
struct MapScene {
  explicit MapScene(Size window, const std::string& language = "ja") {
    host.GetScreen().SetWindowSize(window.Width, window.Height);
    host.Start(game);
    // Any language but "en" ends up as Japanese, without a complaint.
    Language::SetLanguagePack(language == "en" ? Language::kEnglish : Language::kJapanese,
                              Language::Save::No);
    Language::LoadTranslateTable();
    LoadGameData();
    data.LoadSystem();
  }

  // The same people each time, and no story that would cover them.
  void NewGame(StringView name) {
    Lib::SetSeed(1);
    data.NewGame({.saveName = String(name)});
    SkipStory();
  }

  void Run(int frames) {
    for (int frame = 0; frame < frames; frame++) host.RunFrame();
  }

  // When the player has seen what is there.
  void Press(int key) {
    // A form on top that is no SubForm counts as seen at once; a SubForm gets frame after frame
    // until it listens, since a key sent earlier could be missed.
    const auto isSeen = [this] {
      const auto* const screen = dynamic_cast<SubForm*>(game.forms.GetTopForm().get());
      return !screen || screen->IsListening();
    };
    while (!isSeen()) Run(1);
    Canvas::GetInstance().KeyClick(key);
    Run(3);
  }

  // A frame with the fingers of a touch screen, by their numbers.
  void Touch(int action, std::vector<Point> fingers) {
    MotionEvent event{.action = action};
    for (const Point finger : fingers) {
      // The size before the finger is added becomes its number: 0 for the first, 1 for the second.
      event.pointers.AddElement({.id = event.pointers.Size(),
                                 .x = static_cast<float>(finger.X),
                                 .y = static_cast<float>(finger.Y)});
    }
    Canvas::GetInstance().GetSurfaceManager()->OnReceiveTouchEvent(event);
    Run(1);
  }

  host::Picture Photograph(int frames) {
    // A fresh GameForm replaces the current one, whereas Shoot goes on with whatever is open.
    game.forms.ChangeCurrentForm(MakeRef<GameForm>());
    Run(frames);
    return host.TakePicture();
  }

  // Keeps a picture of what so many frames later is in view.
  void Shoot(int frames) {
    Run(frames);
    pictures.push_back(host.TakePicture());
  }

  std::vector<host::Picture> pictures;
  TestHost host;
  TestGame game;
  AppData& data = AppData::GetInstance();
};

// A shop at its best: everybody in a moment of his visit or his work.
class FullShop {
 public:
  // The shop needs at least four chairs, two clerks and a ticket machine, for they are taken by
  // index or pointer without a check.
  explicit FullShop(StoreInfo& shop, int verdict = data::ID_NOKOSIMASU) : shop_(shop) {
    const Vector<Ptr<StoreInfo::Chair>> chairs = shop_.GetChair();
    Seat(*chairs[0], RESBODY_SEB_SIT_UP, {.step = EatOrder::WAIT}).showTicket_ = true;
    Seat(*chairs[1], RESBODY_SEB_SIT_RAMEN_EAT_UP, {.step = EatOrder::EAT});
    Seat(*chairs[2], RESBODY_SEB_SIT_RAMEN_EAT_UP, {.step = EatOrder::EAT});
    Seat(*chairs[3], RESBODY_SEB_SIT_SOUP_DRINK_UP, {.step = EatOrder::RATE, .rating = 62})
        .SetFukidashi({verdict}, 1);

    // Place 0 is left to the buyer at the machine, so the line behind him begins at 1.
    for (int place = 1; place < 5; place++) {
      HumanCustomer& guest = Invite(GetInLine(place), 1, QueueWait{.step = QueueWait::WAIT});
      if (place == 3) guest.SetFukidashi({data::ID_IIKAORI}, 1);
    }
    HumanCustomer& buyer = Invite(GetInLine(0), 0, HumanCustomer::BuyTicket{});
    buyer.overwriteSeb_ = kAtMachine;
    buyer.frame_ = 3;

    Employ(0, StoreEquip::TYPE_STOVE, RESCLERK_SEB_DRAW_SOUP, 5);
    Employ(1, StoreEquip::TYPE_WORKTOP, RESCLERK_SEB_LIFT_RAMEN, 8);
  }

 private:
  using EatOrder = HumanCustomer::EatOrder;
  using QueueWait = HumanCustomer::QueueWait;
  using StoreEquip = data::StoreEquip;
  static constexpr int kAtMachine = 12;

  // On the pavement, or on the floor of a branch.
  Point GetInLine(int place) const {
    // Without a queue position the line runs back from the machine in even steps: place 3 is 24
    // less in X and 12 less in Y.
    const Point machine = MapBase::GetCellCenter(shop_.GetTicketChip()->cell_);
    return shop_.GetQueuePosition(place).value_or(machine - Point{8, 4} * place);
  }

  HumanCustomer& Invite(Point place, int dir, const Command& moment) {
    const auto& models = DataTables::GetInstance().customerList_;
    // Counted before the guest is added, so the first gets model 0; the number wraps around the
    // list, and the ticket colour repeats after four guests.
    const int number = People::GetInstance().GetCustomers().Size();
    HumanCustomer& guest =
        People::GetInstance().AddCustomer(*models[number % models.Size()], *shop_.map_, place);
    guest.GoStore(shop_);
    // The guest must belong to the shop, but the chosen moment has to be his only command, so the
    // script is emptied between the two.
    guest.ClearScript();
    guest.AddCommand(moment);
    guest.SetPosition(place, dir);
    guest.ticket_ = MakeRef<RamenTicket>();
    guest.ticket_->color_ = number % 4;
    return guest;
  }

  HumanCustomer& Seat(const StoreInfo::Chair& chair, int seb, EatOrder moment) {
    // The moment is the method's own copy, so callers leave its direction open and the chair
    // supplies it.
    moment.dir = chair.dir_;
    HumanCustomer& guest = Invite(chair.place_, chair.dir_, moment);
    // The drawings of one pose follow each other by direction: a chair with direction 1 takes seb
    // + 1.
    guest.overwriteSeb_ = seb + chair.dir_;
    guest.frame_ = 5;
    return guest;
  }

  void Employ(int clerk, StoreEquip::Type type, int seb, int frame) {
    HumanClerk& worker = *shop_.clerk_[clerk];
    // The search does not stop at a match, so of several such appliances the last one gets the
    // clerk; without any he stays where he was.
    for (const Ptr<ShopChip>& chip : shop_.equipChips_) {
      if (chip->store_->equip_->GetModelType() != type) continue;
      worker.SetPosition(MapBase::GetCellCenter(chip->cell_), 0);
    }
    worker.overwriteSeb_ = seb;
    worker.frame_ = frame;
  }

  StoreInfo& shop_;
};

}  // namespace brothwick
