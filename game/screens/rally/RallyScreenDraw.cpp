/*
 * Draws the rally screen from the state of a Rally and tells where its buttons are and which keys
 * they stand for. DrawRally paints from back to front: score board, hall, time, rows, commands,
 * light, sparks, and at last the words or medals that belong to the phase. Nothing here changes
 * the rally or remembers anything: movements follow from the form's loop counter, from the rally's
 * frame and from the ages that stands carry. Things of one stand share a column, found by its
 * place times kStand, or a row, found by its place times kRow.
 */
#include "game/screens/rally/RallyScreenDraw.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Balloon.h"
#include "game/data/ClerkModel.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/player/Player.h"
#include "game/rally/Rally.h"
#include "game/screens/rally/RallyEffects.h"
#include "game/screens/rally/RallyStandDraw.h"
#include "game/screens/world/Confetti.h"

namespace brothwick {
namespace {

constexpr Point kFloor = RallyEffects::kFloor;
constexpr int kStand = kRallyStandWidth, kHead = RallyEffects::kHead;
// Ends at y 118, where DrawRally begins its plain background.
constexpr Rect kHall{0, 20, 240, 98};
constexpr int kRows = 135, kRow = 18, kCommands = 208;
constexpr int kPopular = 176, kCharisma = 219;  // middles of the two columns

// A number that has just changed jumps.
constexpr std::array kJump = {-1, -2, -3, -2, -1, 0, 0};
// With seven entries, ages 0 to 6 count as jumping, though the last two no longer move the number.
bool IsJumping(int age) { return age < std::ssize(kJump); }

// Near the end lids slide down over all numbers and push them out, until the ranking takes them
// away one by one. How far this one has come.
int GetLid(const Rally& rally, const RallyStand& stand, int length) {
  // A lid gains one pixel in 4 frames: at frame 20 it has come 5 down, and one of length 12 is
  // closed from frame 48 on. It is 0 before the covering starts and again as soon as the rank of
  // the stand is shown.
  const std::optional<int> frame = rally.GetCoverFrame();
  if (!frame || stand.isRankShown_) return 0;
  return std::min(*frame / 4, length);
}

// ---- Above: the scores

void DrawScore(Graphics& g, const Rally& rally, const RallyStand& stand) {
  constexpr int kLid = 12;
  const int x = kStand * stand.place_, lid = GetLid(rally, stand, kLid);
  const int age = stand.ages_.points;
  // The window of the number. The lid enters it from above and pushes the number down by as much
  // as it has come itself.
  g.PushImageClip(x + 6, 4, 48, kLid);
  if (lid > 0) Lib::DrawSeb(g, x + 8, lid - 7, RESRALLY_POINT_COVER, IsJumping(age));
  if (lid < kLid) {
    // Five digits or more would not fit, so they take the small font, which sits 2 pixels lower.
    const bool isLong = Lib::GetNumWidth(stand.points_) > 4;
    // Without a lid a jumping number may leave the window. The pop below still matches the push
    // above.
    if (lid == 0) g.ClearImageClip();
    Lib::DrawNumImage(g, isLong ? RESCOM_SEB_NUM_MINI : RESCOM_SEB_NUM_YELLOW_2, stand.points_,
                      x + 39, lid + (isLong ? 7 : 5),
                      {.anchor = Graphics::ANCHOR_RIGHT, .jump = {kJump, age, 2}});
  }
  g.PopImageClip();
  Lib::DrawSeb(g, x + 43, 5, RESCOM_SEB_TEN, 0);
}

void DrawTime(Graphics& g, const Rally& rally, int frame) {
  constexpr int kSecond = 20, kLast = 220, kPanic = 120;  // steps that are left
  // Rounded down: 219 steps left show as 10.
  const int left = rally.GetTimeLeft(), seconds = left / kSecond;
  Lib::DrawSeb(g, 0, 101, RESRALLY_TIME);
  // Below 220 steps the number shakes by one pixel, below 120 by two, changing sides every 2
  // frames. It is still again when it reads 0.
  const int shake = seconds > 0 && left < kLast ? frame / 2 % 2 * (left < kPanic ? 2 : 1) : 0;
  const bool isLate = rally.GetCoverFrame().has_value();
  // Big digits come with the lids, and red ones when fewer than 220 steps are left as well. Before
  // the lids it stays blue, whatever the time.
  const SebCommon digits = !isLate         ? RESCOM_SEB_NUM_BLUE
                           : left >= kLast ? RESCOM_SEB_NUM_BIG
                                           : RESCOM_SEB_NUM_BIG_RED;
  Lib::DrawNumImage(g, digits, seconds, 33 + shake, isLate ? 103 : 104,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

// ---- The hall

// His points, in a balloon that is as wide as they are.
void DrawVerdict(Graphics& g, Point feet, int points, bool isRaptured) {
  // A guest in rapture gets larger digits and a balloon 21 pixels higher, clear of what is drawn
  // at his head. The balloon counts 8 or 10 pixels per digit, so 24 for a plain 120.
  const int lift = isRaptured ? 21 : 0, digit = isRaptured ? 10 : 8;
  const int y = feet.Y - lift;
  data::Balloon::DrawFukidashi(g, -digit * Lib::GetNumWidth(points), feet.X, y - 28);
  // isRaptured counts as 1 here. With feet at y 100 the number stands at 55, or at 33 in rapture.
  Lib::DrawNumImage(g, isRaptured ? RESCOM_SEB_NUM_BIG : RESCOM_SEB_NUM_YELLOW_2, points, feet.X,
                    y - 45 - isRaptured, {.anchor = Graphics::ANCHOR_CENTER});
}

// The aura lies behind the guest, rapture and feeling in front of him at the height of his head.
void DrawGuest(Graphics& g, const RallyGuest& guest, int frame) {
  const Point feet = kFloor + Point(guest.place_);
  // 0 means no aura, so the levels are passed on from zero: level 1 as 0.
  if (guest.aura_ > 0) {
    Lib::DrawSeb(g, feet.X, feet.Y, RESGAME_SEB_AURA, frame, guest.aura_ - 1);
  }
  guest.GetModel().Draw(g, feet.X, feet.Y,
                        {.seb = guest.seb_,
                         .frame = guest.frame_,
                         .bowl = DataTables::GetInstance().bowlList_[0].get()});
  if (guest.IsInRapture()) {
    Lib::DrawSeb(g, feet.X, feet.Y - kHead, RESCOM_SEB_RAPTURE, frame);
  }
  if (guest.feeling_) {
    Lib::DrawSeb(g, feet.X, feet.Y - kHead, RESCOM_SEB_FEELING, *guest.feeling_);
  }
}

// Whoever stands further back is drawn first; the stools are in one row.
void DrawGuests(Graphics& g, const Rally& rally, int frame) {
  constexpr float kStools = 10;
  std::vector<Ptr<const RallyGuest>> guests;
  for (const RallyGuest& guest : rally.GetGuests()) guests.push_back(&guest);
  // Stable, so that guests at the same depth don't swap from frame to frame. The partition below
  // also relies on this order.
  std::ranges::stable_sort(guests, {}, [](const auto& guest) { return guest->place_.Y; });
  const auto isBehind = [](const auto& guest) { return guest->place_.Y < kStools; };
  const auto firstBefore = std::ranges::partition_point(guests, isBehind);
  // Guests with Y below 10 come before the stools, which then hide part of them; the others are
  // drawn after the stools and cover them.
  for (auto guest = guests.begin(); guest != firstBefore; ++guest) DrawGuest(g, **guest, frame);
  for (const RallyStand& stand : rally.GetStands()) {
    if (!stand.isGone_) DrawRallyStools(g, kFloor + Point{kStand * stand.place_, 0});
  }
  for (auto guest = firstBefore; guest != guests.end(); ++guest) DrawGuest(g, **guest, frame);
  // Balloons get a loop of their own, so that no guest covers one. The bounds keep them within the
  // width of the hall and must be released afterwards.
  data::Balloon::UseBBox(0, kHall.Width);
  for (const auto& guest : guests) {
    if (const std::optional<int> points = guest->GetVerdict()) {
      DrawVerdict(g, kFloor + Point(guest->place_), *points, guest->IsInRapture());
    }
  }
  data::Balloon::UnuseBBox();
}

void DrawHall(Graphics& g, const Rally& rally, int frame) {
  Lib::DrawSeb(g, 0, kHall.Y, RESRALLY_BACK);
  Lib::DrawSeb(g, 0, 90, RESRALLY_FLOOR);
  // Cooks move only in these two phases, at half the speed of the counter; otherwise they hold
  // frame 0.
  const bool isCooking = rally.GetPhase() == Rally::FIGHT || rally.GetPhase() == Rally::TIME_UP;
  for (const RallyStand& stand : rally.GetStands()) {
    for (int i = 0; i < kRallyCooks && !stand.isGone_; i++) {
      const Ptr<const data::ClerkModel> cook = GetRallyCook(stand, i);
      // A stand may have fewer cooks than kRallyCooks.
      if (!cook) continue;
      const Point feet = kFloor + Point{kStand * stand.place_, 0} + GetRallyCookPlace(i);
      DrawRallyCook(g, feet, *cook, i, isCooking ? frame / 2 : 0);
    }
  }
  // Runs over all places, not just the stands, so that free ones are drawn too. Cooks are already
  // there and guests come later, so a stand covers its cooks and is covered by its guests.
  for (int place = 0; place < Rally::kMaxStands; place++) {
    const bool isTaken = place < std::ssize(rally.GetStands());
    // Here a stand is found by its place in the list, elsewhere the column comes from place_. Both
    // must agree, so the list has to stay in the order of the places.
    if (isTaken && rally.GetStands()[place].isGone_) continue;
    DrawRallyStand(g, kFloor + Point{kStand * place, 0}, place, isTaken);
  }
  DrawGuests(g, rally, frame);
}

// ---- The rows of the stands

void DrawRank(Graphics& g, const Rally& rally, const RallyStand& stand, int y, Sprite digit) {
  constexpr int kLid = 14;
  const int lid = GetLid(rally, stand, kLid);
  // The digits lie side by side and ranks count from 0, so rank 2 is two widths to the right. The
  // sprite is a copy, and the sheet stays as it is.
  digit.u += digit.width * stand.rank_;
  if (lid > 0) {
    g.PushImageClip(2, y + 2, 27, kLid);
    Lib::DrawSeb(g, 2, y + lid - 12, RESRALLY_RANK_COVER);
  }
  Lib::DrawSprite(g, 0, y + lid, RESRALLY_TEAM_INFO, digit);
  if (lid > 0) g.PopImageClip();
}

// x is the middle of the column. The clip is set only while a lid is on its way, so a jumping
// number is not cut before that.
void DrawValue(Graphics& g, const Rally& rally, const RallyStand& stand, int x, int y, int value,
               int age) {
  constexpr int kLid = 14;
  const int lid = GetLid(rally, stand, kLid);
  if (lid > 0) {
    g.PushImageClip(x - 20, y + 2, 38, 13);
    Lib::DrawSeb(g, x - 16, y + lid - 10, RESRALLY_POINT_COVER, IsJumping(age));
  }
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_DATE, value, x, y + lid + 4,
                    {.anchor = Graphics::ANCHOR_CENTER, .jump = {kJump, age, 2}});
  if (lid > 0) g.PopImageClip();
}

// The small window leaves just the head of the rival, whose feet are placed far below it. A stand
// without a rival shows the head of its first cook, or nothing if there is none.
void DrawOwner(Graphics& g, const RallyStand& stand, int y) {
  g.PushImageClip(48, y + 1, 16, 15);
  if (stand.rival_) {
    stand.rival_->DrawOwner(g, 55, y + 29, 0, data::EnemyStoreModel::Side::Right);
  } else if (const auto cook = GetRallyCook(stand, 0)) {
    cook->DrawHead(g, 56, y + 15);
  }
  g.PopImageClip();
}

void DrawName(Graphics& g, const RallyStand& stand, int y) {
  // From 66 the name may reach 156, just where the lid of the popular column begins (176 - 20).
  // Longer names are made to fit.
  constexpr int kColor = 0xFF4B2815, kWidth = 90;
  const StringView name = stand.rival_ ? stand.rival_->name_ : Player::GetInstance().saveName_;
  Lib::DrawFitting(g, name, 66, y + 2, kWidth, Graphics::kTopLeft, kColor);
}

// Takes the row apart into the layers of its sheet, as three of them depend on the place or the
// rank. Place 2 gives y 171.
void DrawRow(Graphics& g, const Rally& rally, int place) {
  enum Layer : int { LAYER_ROW, LAYER_RANK = 3, LAYER_MARK = 5 };
  const int y = kRows + kRow * place;
  const Rect row{0, y, 240, kRow - 1};
  const bool isTaken = place < std::ssize(rally.GetStands());
  const Seb& sheet = Lib::GetSeb(RESRALLY_TEAM_INFO);
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    std::optional<Sprite> part = sheet.GetSprite(0, layer);
    // A free place has neither rank nor mark. Skipping them here also keeps DrawRank below from
    // reading past the end of the list.
    if (!part || (!isTaken && (layer == LAYER_RANK || layer == LAYER_MARK))) continue;
    // The rows lie below each other in the picture, the marks side by side.
    if (layer == LAYER_ROW) part->v += part->height * place;
    if (layer == LAYER_MARK) part->u += part->width * place;
    if (layer == LAYER_RANK) {
      DrawRank(g, rally, rally.GetStands()[place], y, *part);
    } else {
      Lib::DrawSprite(g, 0, y, RESRALLY_TEAM_INFO, *part);
    }
  }
  // A free place is only darkened; it has to return before the list is read.
  if (!isTaken) return Lib::FillAlpha(g, 0, row, 128, Lib::Veil::Needed);
  const RallyStand& stand = rally.GetStands()[place];
  DrawOwner(g, stand, y);
  DrawName(g, stand, y);
  DrawValue(g, rally, stand, kPopular, y, stand.GetPopular(), stand.ages_.popular);
  DrawValue(g, rally, stand, kCharisma, y, stand.GetCharisma(), stand.ages_.charisma);
  // Once its rank is known, every stand but the winner, whose rank is 0, goes dark.
  if (stand.isRankShown_ && stand.rank_ > 0) Lib::FillAlpha(g, 0, row, 128, Lib::Veil::Needed);
}

void DrawRows(Graphics& g, const Rally& rally) {
  // Half the size is taken off y 127, so both sizes are centred on the same line: they start at
  // 121 or at 123.
  const int size = Language::Japanese() ? 12 : 8;
  Lib::DrawSeb(g, 0, kHall.Bottom(), RESRALLY_CENTER_BAR);
  g.PushFont(size);
  g.DrawString(u"人気", kPopular, 127 - size / 2, Graphics::kTopCenter, COLOR_FONT_BLACK);
  // Clear of its icon.
  g.DrawString(u"ｶﾘｽﾏ", kCharisma + 1, 127 - size / 2, Graphics::kTopCenter, COLOR_FONT_BLACK);
  g.PopFont();
  for (int place = 0; place < Rally::kMaxStands; place++) DrawRow(g, rally, place);
}

// ---- The commands

int GetButtonLeft(RallyCommand command) { return 59 + kStand * command; }

// Measured from the picture itself. Drawing, touch and the start of the flames all use it, so they
// move together when the picture changes.
Rect GetButton(RallyCommand command) {
  const Sprite button = Lib::GetSprite(RESRALLY_COMMAND_BUTTON, 0);
  return {GetButtonLeft(command) + button.x, kCommands + button.y, button.width, button.height};
}

// Goes through the layers to replace two of them: the cost by a number, and the still flame by a
// burning one as long as the command can be used.
void DrawButton(SubForm& form, Graphics& g, const Rally& rally, RallyCommand command) {
  enum Layer : int { LAYER_FLAME = 2, LAYER_COST = 4 };
  const auto& [name, flames] = Rally::kCommands.at(command);
  const int x = GetButtonLeft(command);
  const bool isUsable = rally.CanUse(command);
  const Rect area = GetButton(command);
  const Seb& sheet = Lib::GetSeb(RESRALLY_COMMAND_BUTTON);
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    const std::optional<Sprite> part = sheet.GetSprite(0, layer);
    if (!part) continue;
    if (layer == LAYER_COST) {
      Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, flames, x + part->x, kCommands + part->y);
    } else if (layer == LAYER_FLAME && isUsable) {
      Lib::DrawSeb(g, x + part->x, kCommands + part->y, RESRALLY_FIRE, form.loopCounter_);
    } else {
      Lib::DrawSprite(g, x, kCommands, RESRALLY_COMMAND_BUTTON, *part);
    }
  }
  const int middle = area.X + area.Width / 2;
  g.PushFont(Language::Japanese() ? 12 : 8);
  // 4 with size 12 and 6 with size 8 both put the middle of the text 10 pixels below the top.
  g.DrawString(name, middle, area.Y + (Language::Japanese() ? 4 : 6), Graphics::kTopCenter,
               0xFF6B391A);
  g.PopFont();
  // Returns before the touch is added, so a dark button can't be tapped.
  if (!isUsable) return Lib::FillAlpha(g, 0, area, 128, Lib::Veil::Needed);
  // A tap is turned into the key of the command and so reaches the rally the same way as a push.
  form.AddTouch(g, area, TouchCommand::Click(GetRallyKey(command), TouchCommand::Reach::Exact));
  Lib::DrawSeb(g, middle, area.Y + 4 + form.loopCounter_ / 12 % 2,
               RESWINDOW_SEB_RALLY_COMMAND_ARROW);
}

void DrawCommands(SubForm& form, Graphics& g, const Rally& rally) {
  // Counted from 0 in the player's state, but shown from 1.
  const int strategy = Player::GetInstance().state_[STATE_STRATEGY] + 1;
  Lib::DrawSeb(g, 0, kCommands, RESRALLY_COMMAND_GAUGE);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, strategy, 48, kCommands + 7,
                    {.anchor = Graphics::ANCHOR_CENTER});
  for (int i = 0; i < Rally::kMaxFlames; i++) {
    const int x = 9 + 8 * i, y = kCommands + 19;
    // With 3 flames, places 0 to 2 burn, place 3 fills up with the charge and the rest stay empty.
    // Adding i keeps the flames from burning in step.
    if (i < rally.GetFlames()) {
      Lib::DrawSeb(g, x, y, RESRALLY_FIRE, form.loopCounter_ + i);
    } else {
      const int percent = i == rally.GetFlames() ? rally.GetChargeRatio() : 0;
      Lib::DrawMater(g, x, y, RESRALLY_FIRE_GAUGE, percent, Lib::Grow::Upwards);
    }
  }
  for (int i = 0; i < COMMAND_END; i++) DrawButton(form, g, rally, static_cast<RallyCommand>(i));
}

// ---- Sparks

constexpr int kCurve = 4096;  // the end of one

// The number or the guest that it lifts.
Point GetGoal(const Rally::Spark& spark) {
  // Read anew in each frame, so the spark follows a guest who moves. Without a guest it is the row
  // of the stand in the column of its kind: stand 2 gives y 175.
  if (spark.guest) return kFloor + Point(spark.guest->place_);
  return {spark.kind == Rally::Spark::POPULAR ? kPopular : kCharisma,
          kRows + 4 + kRow * spark.stand};
}

// Flames that a command has sent out, and what they are worth where they land.
void DrawFlame(Graphics& g, const Rally::Spark& spark, int frame) {
  const Point from = GetRallyButton(*spark.command), to = GetGoal(spark);
  // From here on spark.frame counts for the number, which rises up to 20 pixels above its goal.
  if (spark.state == Rally::Spark::LANDED) {
    const int rise = Graph::Easing(0, 20, Rally::kSparkFlight, spark.frame, 100);
    return Lib::DrawCommaNum(g, spark.value, to.X, to.Y - 10 - rise, Graphics::ANCHOR_CENTER,
                             {.plus = true});
  }
  // The swing bends the path to either side but always upwards: -30 means 30 to the left and 30
  // up.
  const Point bend = (from + to) / 2 + Point{spark.swing, -std::abs(spark.swing)};
  // Turns frames into a share of the curve: halfway through the flight it is 2048 of 4096.
  const Point place = Graph::Bezier(from, bend, to, kCurve * spark.frame / Rally::kSparkFlight);
  Lib::DrawScaleSeb(g, place.X - 6, place.Y - 9, RESRALLY_FIRE,
                    frame % Lib::GetSeb(RESRALLY_FIRE).GetMaxFrame(), 2, 2);
}

// Praise gathers above the guest and then flies to its column.
void DrawPraise(Graphics& g, const Rally::Spark& spark) {
  // The icons come from the bar above the rows, so the praise looks like the heading of the column
  // it flies to.
  constexpr int kPopularIcon = 4, kCharismaIcon = 5;  // layers
  constexpr int kRise = 30;
  // Starts where the spark arose, even if the guest has moved on since.
  const Point source = kFloor + spark.source - Point{0, kHead}, top = source - Point{0, kRise};
  // Holds for every state but the two below: the praise waits at the top.
  Point place = top;
  if (spark.state == Rally::Spark::RISES) {
    place.Y = Graph::Easing(source.Y, top.Y, Rally::kSparkFlight, spark.frame, 100);
  } else if (spark.state == Rally::Spark::FLIES) {
    const Point goal = GetGoal(spark);
    place = Graph::Bezier(top, {(top.X + goal.X) / 2, source.Y - 90}, goal,
                          kCurve * spark.frame / Rally::kSparkFlight);
  }
  const int layer = spark.kind == Rally::Spark::POPULAR ? kPopularIcon : kCharismaIcon;
  std::optional<Sprite> icon = Lib::GetSeb(RESRALLY_CENTER_BAR).GetSprite(0, layer);
  if (!icon) return;
  // Put around its middle, since the sprite carries its position within the bar. Only the copy is
  // changed.
  icon->x = -icon->width / 2;
  icon->y = -icon->height / 2;
  Lib::DrawSprite(g, place.X, place.Y, RESRALLY_CENTER_BAR, *icon);
}

void DrawSparks(Graphics& g, const Rally& rally, int frame) {
  for (const Rally::Spark& spark : rally.GetSparks()) {
    // Not under way yet.
    if (spark.delay > 0) continue;
    // DrawFlame dereferences the command, so only sparks that have one may go there.
    spark.command ? DrawFlame(g, spark, frame) : DrawPraise(g, spark);
  }
}

// ---- Words and medals

constexpr int kReady = 30;  // steps until the shutter opens
constexpr int kRoofs = 32;  // where a word leaves the guests in view
constexpr int kSmall = 70;  // per cent

// The alpha is cleared again, or all that is drawn later would be transparent too.
void DrawWord(Graphics& g, int y, SebRally word, int percent, int alpha, int frame = 0) {
  const float scale = static_cast<float>(percent) / 100;
  Lib::SetAlpha(g, alpha);
  Lib::DrawScaleSeb(g, 120, y, word, frame, scale, scale);
  Lib::ClearAlpha(g);
}

// It rattles, and flies up.
void DrawShutter(Graphics& g, int frame) {
  // Up to frame 30 it lifts by 10 pixels, then it goes from 10 to 170 within ten frames. Both
  // parts meet at 10, so it doesn't leap.
  const int lift = frame <= kReady ? Graph::Easing(0, 10, 20, frame, 0)
                                   : Graph::Easing(10, 170, 10, frame - kReady, 0);
  Lib::DrawSeb(g, 0, -lift, RESRALLY_START_SHUTTER);
  // The comparison picks the picture: frame 0 until kReady, frame 1 afterwards. DrawBurst goes on
  // with frame 1 when the fight begins.
  Lib::DrawSeb(g, 120, kRoofs, RESRALLY_START_FONT, frame > kReady);
}

// Words burst when their time is over.
void DrawBurst(Graphics& g, SebRally word, int size, int frame, int sheetFrame = 0) {
  constexpr int kBurst = 6;
  if (frame >= kBurst) return;
  // Grows towards double its size while it fades: at frame 3 a size of 100 has become 150, and
  // from frame 6 on nothing is drawn.
  DrawWord(g, kRoofs, word, size * (kBurst + frame) / kBurst,
           Graph::Easing(255, 0, kBurst, frame, 0), sheetFrame);
}

// It slams down, and then makes room for the last guests.
void DrawTimeUp(Graphics& g, int frame) {
  constexpr int kGrow = 5, kShrink = 2, kStay = 30, kRise = 8, kMiddle = 70;
  // Stays 0 until frame 30 and then runs up to 8, and both size and height follow it.
  const int rise = std::clamp(frame - kStay, 0, kRise);
  // Grows from 50 to 200 per cent in 5 frames, falls back to 100 in 2 and shrinks to 70 as it
  // rises. It ends at the size and height at which DrawBurst takes over in FALLING.
  const int percent = frame <= kGrow ? Graph::Easing(50, 200, kGrow, frame, 0)
                      : rise > 0     ? Graph::Easing(100, kSmall, kRise, rise, 100)
                                     : Graph::Easing(200, 100, kShrink, frame - kGrow, 0);
  DrawWord(g, Graph::Easing(kMiddle, kRoofs, kRise, rise, 100), RESRALLY_END_FONT, percent,
           Graph::Easing(0, 255, kGrow, frame, 0));
}

void DrawMedals(Graphics& g, const Rally& rally) {
  constexpr int kShining = 10;
  for (const RallyStand& stand : rally.GetStands()) {
    if (!stand.isRankShown_) continue;
    const int middle = kStand * stand.place_ + kStand / 2;
    // Each rank has two pictures: rank 1 uses frame 2 up to age 10 and frame 3 after that.
    Lib::DrawSeb(g, middle, 67, RESRALLY_RANK, 2 * stand.rank_ + (stand.ages_.rank > kShining));
  }
}

void DrawRanking(Graphics& g, const Rally& rally) {
  DrawMedals(g, rally);
  Lib::DrawSeb(g, 120, 84, RESRALLY_RANK_FRAME);
  g.DrawString(u"順位発表", 120, 91, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

// It gets dark, but for a light that wanders between the last two stands.
void DrawSearch(Graphics& g, const Rally& rally) {
  constexpr int kDarken = 30, kBeam = 34, kStrip = 2, kTurn = 10;  // degrees a frame
  // Starts inside out, so that the first stand without a shown rank sets both ends.
  int left = kHall.Right(), right = 0;
  for (const RallyStand& stand : rally.GetStands()) {
    if (stand.isRankShown_) continue;
    const int middle = kStand * stand.place_ + kStand / 2;
    left = std::min(left, middle);
    right = std::max(right, middle);
  }
  // At 10 degrees a frame the lamp is back after 36 frames. With a single stand left both ends are
  // equal and it stands still.
  const float swing = Lib::Sin(kTurn * rally.GetFrame()) * static_cast<float>(right - left) / 2;
  const int lamp = (left + right) / 2 + static_cast<int>(swing);
  const int darkness = Graph::Easing(0, 140, kDarken, rally.GetFrame(), 100);
  // The dark is laid in strips 2 pixels wide, each by its distance from the lamp: none at the
  // lamp, half at 17 pixels, full from 34 on.
  for (int x = 0; x < kHall.Width; x += kStrip) {
    const int shade = std::min(std::abs(x + kStrip / 2 - lamp), kBeam);
    Lib::FillAlpha(g, 0, {x, kHall.Y, kStrip, kHall.Height}, darkness * shade / kBeam,
                   Lib::Veil::Needed);
  }
}

// It flashes when the drums end.
void DrawLight(Graphics& g, const Rally& rally) {
  constexpr int kFlash = 5;
  if (rally.GetPhase() == Rally::DRUMROLL) {
    DrawSearch(g, rally);
  } else if (rally.GetPhase() == Rally::WINNER && rally.GetFrame() <= kFlash) {
    // White at first, and gone after five frames of WINNER.
    Lib::FillAlpha(g, 0xFFFFFF, kHall, Graph::Easing(255, 0, kFlash, rally.GetFrame(), 100),
                   Lib::Veil::Needed);
  }
}

}  // namespace

// True on the last frame before DrawShutter lets the shutter fly, so the sound and the picture
// share kReady.
bool IsRallyOpening(const Rally& rally) {
  return rally.GetPhase() == Rally::READY && rally.GetFrame() == kReady;
}

KeyId GetRallyKey(RallyCommand command) {
  // In the order of RallyCommand. Each command below COMMAND_END needs a key here, or at() throws.
  constexpr std::array kKeys = {KEYID_2, KEYID_3, KEYID_5};
  return kKeys.at(command);
}

// The middle of the button, from which its flames set out and where the effect of its use appears.
Point GetRallyButton(RallyCommand command) {
  const Rect area = GetButton(command);
  return {area.X + area.Width / 2, area.Y + area.Height / 2};
}

void DrawRally(SubForm& form, Graphics& g, const Rally& rally, const RallyEffects& effects) {
  const int frame = form.loopCounter_;
  const Rally::Phase phase = rally.GetPhase();
  g.PushClipRect(0, 0, 240, 240);
  Lib::Fill(g, 0x2B1A2B, {0, 118, 240, 122});  // the hall above hides all
  Lib::DrawSeb(g, 0, 0, RESRALLY_SCORE_BORD);
  for (const RallyStand& stand : rally.GetStands()) DrawScore(g, rally, stand);
  DrawHall(g, rally, frame);
  effects.DrawInHall(g);
  DrawTime(g, rally, frame);
  DrawRows(g, rally);
  DrawCommands(form, g, rally);
  DrawLight(g, rally);
  // After the light, so that sparks are not darkened with the hall.
  DrawSparks(g, rally, frame);
  effects.DrawAbove(g);
  if (phase == Rally::READY) DrawShutter(g, rally.GetFrame());
  if (phase == Rally::FIGHT) DrawBurst(g, RESRALLY_START_FONT, 100, rally.GetFrame(), 1);
  if (phase == Rally::TIME_UP) DrawTimeUp(g, rally.GetFrame());
  if (phase == Rally::FALLING) DrawBurst(g, RESRALLY_END_FONT, kSmall, rally.GetFrame());
  // Compares phases by order, so the ranking stays on the screen through all that follow, also
  // while the form shows its later steps.
  if (phase >= Rally::FALLING) DrawRanking(g, rally);
  if (rally.IsWon()) DrawConfetti(g, kHall, frame);
  g.PopClip();
}

}  // namespace brothwick
