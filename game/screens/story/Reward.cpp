/*
 * Presents a reward with a scene, a picture and a message, then gives it to the player. The type
 * of the reward steers two parallel switches, GetMessage for the words and DrawPicture for the
 * image, so a new type needs a case in both. InitReward composes the message as the window starts,
 * and ProReward hands the reward over once ProCelebration returns true. This order matters:
 * SayPoints compares the amount with the room left in the purse, which taking the reward first
 * would change. DrawReward needs no form, just a Get and a frame count.
 */
#include "game/screens/story/Reward.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Balloon.h"
#include "game/data/Bowl.h"
#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/EvMessage.h"
#include "game/data/ItemData.h"
#include "game/data/MasterModel.h"
#include "game/data/StoreData.h"
#include "game/data/StoreParts.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "game/screens/story/Celebration.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/story/EventWindow.h"
#include "game/screens/world/Investments.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

struct RewardWork : CelebrationWork {
  Get reward{};
};

// What the player reads.

String SayPieces(StringView name, int num) {
  const auto& messages = AppData::GetInstance().evMessageList_;
  // Anything below 2 uses the text for a single piece. Either text is offered both arguments, the
  // name and, after the tab, the number.
  const auto id = num < 2 ? data::EvMessage::ID_GET_SINGLE : data::EvMessage::ID_GET_NUMS;
  return EventDriver::Replace(messages[id]->text_, String(name) + u"\t" + JString::ValueOf(num));
}

String SayMaterial(StringView kind, const Get& reward) {
  const String name = AppData::GetInstance().GetGoods(reward.type, reward.index)->GetName();
  return Language::LT(kind) + u"<br>" + SayPieces(name, reward.num);
}

String SayEquipment(StringView name, int num) {
  if (num < 2) return Language::LT(u"店舗設備｢<0>｣を<br>手に入れました!!", name);
  return Language::LT(u"店舗設備｢<0>｣を<br><1>個手に入れました!!",
                      String(name) + u"\t" + JString::ValueOf(num));
}

// What doesn't fit into the purse is lost.
String SayPoints(int num) {
  const Player& player = Player::GetInstance();
  // With 95 of at most 100 points held, room is 5: a reward of 4 gets the plain text, while 10
  // adds that only 5 more can be held. Once room is 0, the added line depends on whether there are
  // investments that take points.
  const int room = player.GetResearchPointMax() - player.GetResearchPoint();
  const String text = SayPieces(Player::GetPointName(), num);
  if (num <= room) return text;
  if (room > 0) return text + u"<br>" + Language::LT(u"あと<0>しか持てません", room);
  return text + u"<br>" +
         Language::LT(HasInvestmentsForPoints() ? u"満杯です。投資にも使えます"
                                                : u"でも、もう持ちきれません");
}

// A piece to build is not a building yet.
String SayBuilding(const Get& reward, StringView condition, int cost) {
  const String present =
      SayPieces(AppData::GetInstance().GetGoods(reward.type, reward.index)->GetName(), reward.num);
  // Without a cost there is no condition to tell, and the first text stands alone.
  return cost == 0 ? present : present + u"<br>" + Language::LT(condition, Lib::YEN(cost));
}

String GetMessage(const Get& reward) {
  const AppData& game = AppData::GetInstance();
  switch (reward.type) {
    // The amount of money itself serves as the name, and the 1 picks the text for a single piece
    // whatever the sum.
    case Get::TYPE_MONEY: return SayPieces(Lib::YEN(reward.num), 1);
    case Get::TYPE_POINT: return SayPoints(reward.num);
    case Get::TYPE_MEDAL: return SayPieces(Player::MEDAL_NAME, reward.num);
    case Get::TYPE_ITEM: return SayPieces(game.itemList_[reward.index]->GetName(), reward.num);
    case Get::TYPE_STORE:
      return SayBuilding(reward, u"手元に<0>あれば建ちます",
                         game.storeDataList_[reward.index]->buildCost_);
    case Get::TYPE_MAP_CHIP:
      return SayBuilding(reward, u"建てるのに<0>かかります",
                         game.chipModelList_[reward.index]->buildCost_);
    case Get::TYPE_STORE_EQUIP:
      return SayEquipment(game.GetGoods(reward.type, reward.index)->GetName(), reward.num);
    case Get::TYPE_SOUP: return SayMaterial(u"スープ材料", reward);
    case Get::TYPE_NOODLES: return SayMaterial(u"麺材料", reward);
    case Get::TYPE_TOPPING: return SayMaterial(u"トッピング", reward);
    case Get::TYPE_PATTERN:
      return Language::LT(u"店舗内装｢<0>｣が<br>使用可能になりました",
                          game.storePatternList_[reward.index]->name_);
    case Get::TYPE_BOWL:
      return Language::LT(u"<0>が<br>使用可能になりました", game.bowlList_[reward.index]->name_);
    case Get::TYPE_ARRIVAL_OF_GOODS:
      return Language::LT(u"アイテムショップに<br><0>が<br>入荷されました",
                          game.itemList_[reward.index]->GetName());
    case Get::TYPE_ADD_MASTER:
      return Language::LT(u"師匠<br><0>が<br>追加されました",
                          game.masterList_[reward.index]->name_);
  }
  // A type without a case gets an empty message.
  return {};
}

// What the player sees, in a frame that is wider for shops.

struct Frame {
  // Where the frame lies across the scene. Halves are rounded down: the middle is 72 + 38 = 110,
  // and a picture 30 wide starts at 72 + 23 = 95.
  int left = 72, width = 77;

  int GetMiddle() const { return left + width / 2; }
  int Centre(int pictureWidth) const { return left + (width - pictureWidth) / 2; }
};
// Wider to both sides, with the same middle as the usual frame: 58 + 52 = 110.
constexpr Frame kShopFrame{58, 105};

void DrawMoney(Graphics& g, int amount, const Frame& frame) {
  // Drawn in this order, so a later coin lies on top where two overlap.
  for (const Point coin : {Point{101, 64}, {108, 68}, {105, 62}}) {
    Lib::DrawSeb(g, coin.X, coin.Y, RESCOM_SEB_ROLL_MONEY);
  }
  Lib::DrawCommaNum(g, amount, frame.GetMiddle(), 84, Graphics::ANCHOR_CENTER,
                    {.plus = true, .unit = true});
}

void DrawAmount(Graphics& g, int amount, int x, int y) {
  Lib::DrawSeb(g, x, y + 1, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_TIMES);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, amount, x + 22, y,
                    {.anchor = Graphics::ANCHOR_CENTER});
}

void DrawPoints(Graphics& g, Lib::Token icon, int amount, const Frame& frame) {
  // Icon and amount are centred as one block of 52: in the usual frame the icon is at 84, the mark
  // at 107 and the number around 129.
  const int x = frame.Centre(52);
  Lib::DrawSeb(g, x, 67, RESCOM_SEB_RESEARCH_POINT_ICON, icon);
  DrawAmount(g, amount, x + 23, 70);
}

void DrawItem(Graphics& g, const Get& reward, const Frame& frame) {
  const data::ItemData& item = *AppData::GetInstance().itemList_[reward.index];
  // A single item sits at 59; several move up by 7 to leave room for the number below them.
  const bool isSingle = reward.num < 2;
  item.DrawIcon(g, frame.Centre(30), isSingle ? 59 : 52);
  if (!isSingle) DrawAmount(g, reward.num, frame.Centre(52) + 8, 87);
}

void DrawShop(Graphics& g, const data::StoreData& shop, const Frame& frame) {
  // Stays a pixel inside the frame at either side, so that the picture of the shop can't run over
  // the border. ClearClip has to follow, or later drawing would be cut off as well.
  g.SetClip(frame.left + 1, 49, frame.width - 2, 51);
  shop.DrawMini(g, frame.left + 4, 50);
  g.ClearClip();
}

// Half as large as where it is filled, or it would not fit.
void DrawBowl(Graphics& g, const data::Bowl& bowl, const Frame& frame) {
  int x = frame.GetMiddle(), y = 96;
  // The scale and the local coordinates are undone in reverse order below. Left in place, they
  // would also shrink and shift whatever is drawn after the bowl.
  g.PushMatrix(Matrix::Scale(0.5F, 0.5F));
  g.BeginLocalCoordination(x, y);
  bowl.Draw(g, x, y);
  g.EndLocalCoordination();
  g.PopMatrix();
}

void DrawEntrance(Graphics& g, const data::StorePattern& pattern, const Frame& frame) {
  using data::StoreParts;
  // A pattern is represented by its entrance alone, in the mirrored frame rather than frame 0.
  const int mirrored = StoreParts::GetReverseFrame(StoreParts::TYPE_ENTRANCE, 0);
  StoreParts::DrawSample(g, frame.Centre(60) + 15, 75, {StoreParts::TYPE_ENTRANCE, mirrored},
                         StoreParts::GetLook(pattern.modelID_));
}

void DrawMaster(Graphics& g, const data::MasterModel& master, int frame) {
  constexpr int kStanding = 2;
  const Seb& sheet = AppData::GetInstance().resClerk_->GetSeb(kStanding);
  // The length of the loop is taken from the clerks' sheet for this pose: if that has 8 frames,
  // frame 17 shows number 1.
  master.Draw(g, 111, 96, kStanding, frame % sheet.GetMaxFrame());
  // Has to come before the balloon, whose call is given no colour.
  Lib::SetGraphicsColor(g, 0x1919FF);
  data::Balloon::DrawFukidashi(g, u"指導します!", 111, 64);
}

void DrawPicture(Graphics& g, const Get& reward, const Frame& frame, int time) {
  const AppData& game = AppData::GetInstance();
  // The heights in these cases are fixed numbers that suit the frame at y 48 which DrawReward has
  // drawn, so moving that frame means changing them too.
  switch (reward.type) {
    case Get::TYPE_MONEY: return DrawMoney(g, reward.num, frame);
    case Get::TYPE_POINT: return DrawPoints(g, Lib::TOKEN_SOUL_POINT, reward.num, frame);
    case Get::TYPE_MEDAL: return DrawPoints(g, Lib::TOKEN_MEDAL, reward.num, frame);
    case Get::TYPE_ITEM: return DrawItem(g, reward, frame);
    case Get::TYPE_STORE: return DrawShop(g, *game.storeDataList_[reward.index], frame);
    case Get::TYPE_PATTERN: return DrawEntrance(g, *game.storePatternList_[reward.index], frame);
    case Get::TYPE_STORE_EQUIP:
      return game.GetGoods(reward.type, reward.index)
          ->DrawCenter(g, frame.left - 7, 48, frame.width, 53);
    case Get::TYPE_BOWL: return DrawBowl(g, *game.bowlList_[reward.index], frame);
    case Get::TYPE_MAP_CHIP:
      return game.chipModelList_[reward.index]->Draw(g, frame.Centre(60), 77);
    case Get::TYPE_SOUP:
    case Get::TYPE_NOODLES:
    case Get::TYPE_TOPPING:
      return game.GetGoods(reward.type, reward.index)->DrawShopIcon(g, frame.Centre(22), 63);
    case Get::TYPE_ARRIVAL_OF_GOODS:
      // Goods new to the shop are shown with its keeper and without a number, unlike an item that
      // the player gets.
      game.itemList_[reward.index]->DrawIcon(g, frame.Centre(30), 59);
      return Lib::DrawSeb(g, 127, 95, RESWINDOW_SEB_ITEM_KEEPER, time);
    case Get::TYPE_ADD_MASTER: return DrawMaster(g, *game.masterList_[reward.index], time);
  }
}

void InitReward(SubForm& form) {
  RewardWork& work = form.GetWork<RewardWork>();
  form.SetEvent(EVENT_HAPPY);
  work.message = GetMessage(work.reward);
}

void ProReward(SubForm& form) {
  if (!ProCelebration(form)) return;
  // Comes before Pop, while the reward can still be read from the form's work.
  AppData::GetInstance().player_->TakeReward(form.GetWork<RewardWork>().reward);
  form.Pop();
}

void DrawGetEvent(SubForm& form, Graphics& g) {
  DrawEventScene(form, g);
  // Lies over the scene, and under what DrawCelebration adds.
  DrawReward(g, form.GetWork<RewardWork>().reward, form.loopCounter_);
  DrawCelebration(form, g);
}

const ScreenOps kReward{
    .type = TYPE_GET_EVENT, .init = InitReward, .pro = ProReward, .draw = DrawGetEvent};

}  // namespace

void DrawReward(Graphics& g, const Get& reward, int time) {
  const Frame frame = reward.type == Get::TYPE_STORE ? kShopFrame : Frame();
  // The frame is drawn first, or it would cover the picture.
  Lib::DrawWide(g, frame.left, 48, RESWINDOW_SEB_REWARD_FRAME, frame.width);
  DrawPicture(g, reward, frame, time);
}

Ref<SubForm> CreateGetEvent(const Get& reward) {
  Ref<SubForm> form = MakeRef<SubForm>(kReward);
  // The work keeps its own copy, so the caller's reward needn't last as long as the window.
  form->GetWork<RewardWork>().reward = reward;
  return form;
}

}  // namespace brothwick
