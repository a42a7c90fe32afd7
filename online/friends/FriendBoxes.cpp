/*
 * Draws the figures and words the phrases that the windows about friends share. Apart from
 * GetOwnId, which asks ServerClient for the player's ID, the texts are made from the arguments
 * alone. Movement comes from the time passed in, so a caller that passes a constant gets a figure
 * at rest.
 */
#include "online/friends/FriendBoxes.h"

#include "framework/app/ServerClient.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "online/friends/Friend.h"
#include "runtime/compat/JString.h"

namespace brothwick {

void DrawFriend(Graphics& g, const Rect& area, const Friend& player, int time, int scale) {
  constexpr int kLooks = 8;  // those who work for every company
  // The last digit picks the look: 7 gives 7, while 8 and 9 share looks 0 and 1. It has to be a
  // digit, as a lower character would make the index negative.
  const int look = player.id.empty() ? 0 : (player.id.back() - u'0') % kLooks;
  const data::ClerkModel& model = *DataTables::GetInstance().clerkList_[look];
  Lib::Fill(g, 0xE7B97A, area);
  // Keeps an enlarged figure from running over the edge of its area.
  g.PushClipRect(area.X, area.Y, area.Width, area.Height);
  Lib::DrawEnlarged(g, {area.X + area.Width / 2, area.Bottom() - scale}, scale,
                    [&](Point feet) { model.Draw(g, feet.X, feet.Y, RESCLERK_SEB_PROUD, time); });
  g.PopClip();
}

void DrawNeighbours(Graphics& g, Point corner, Mood mood, int time) {
  const bool isGlad = mood == Mood::Glad;
  const int middle = corner.X + kNeighbours.Width / 2, foot = corner.Y + kNeighbours.Height - 3;
  Lib::Outline(g, 0x56302F, {corner.X, corner.Y, kNeighbours.Width, kNeighbours.Height});
  // From back to front: the bowls come last, so that they lie over the neighbours.
  Lib::DrawSeb(g, corner.X + 1, corner.Y + 1, RESFRIEND_SEB_FEAST);
  Lib::DrawSeb(g, middle - 34, foot, isGlad ? RESFRIEND_SEB_LEFT_GLAD : RESFRIEND_SEB_LEFT, time);
  Lib::DrawSeb(g, middle + 34, foot, isGlad ? RESFRIEND_SEB_RIGHT_GLAD : RESFRIEND_SEB_RIGHT, time);
  Lib::DrawSeb(g, middle, foot, RESFRIEND_SEB_BOWLS);
}

String GetOwnId() {
  const String id = ServerClient::GetInstance().GetFriendId();
  String grouped;
  for (size_t i = 0; i < id.size(); i++) {
    // A comma goes where the digits still to come are a multiple of three. In "1002001" that is
    // before index 1, with six left, and before index 4, with three left.
    if (i > 0 && (id.size() - i) % 3 == 0) grouped += u',';
    grouped += id[i];
  }
  return grouped;
}

String TellAgo(int64_t seconds) {
  constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
  // The steps are coarse. Anything below five minutes, even a negative time when the clocks
  // differ, reads as 5, and the rest of the first half hour as 30. After 40 minutes the division
  // gives 0 hours, which is raised to 1. Ten full days still read as 10; the last text begins at
  // eleven.
  if (seconds < 5 * kMinute) return Language::LT(u"<0>分前", 5);
  if (seconds < 30 * kMinute) return Language::LT(u"<0>分前", 30);
  if (seconds < kDay) return Language::LT(u"<0>時間前", std::max<int64_t>(seconds / kHour, 1));
  if (seconds < 2 * kDay) return Language::LT(u"1日前");
  if (seconds < 11 * kDay) return Language::LT(u"<0>日前", seconds / kDay);
  return Language::LT(u"10日以上前");
}

String TellPlayed(int minutes) {
  constexpr int kHour = 60;
  // The tab parts the values for <0> and <1>: 135 minutes give 2 and 15.
  return Language::LT(u"ﾌﾟﾚｲ <0>時間<1>分", JString::ValueOf(minutes / kHour) + u"\t" +
                                                JString::ValueOf(minutes % kHour));
}

String Address(const Friend& player) { return Language::LT(u"<0>さん", player.name); }

}  // namespace brothwick
