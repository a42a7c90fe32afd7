#include "kit/game/InstallBonus.h"

#include <algorithm>

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/player/Player.h"
#include "game/screens/system/SaveGame.h"
#include "game/sound/SoundRequests.h"
#include "kit/game/MoreDrawing.h"
#include "kit/game/Tickets.h"
#include "online/adverts/LineupForm.h"
#include "platform/MivraPlugin.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/compat/Numbers.h"
#include "runtime/compat/URLEncoder.h"
#include "runtime/util/ClockTime.h"

namespace brothwick {
namespace {

using data::Install;

enum Step : int { INSTALL_BONUS_SELECT, INSTALL_BONUS_GET };
constexpr int kStore = 0, kMedals = 1, kButtons = 2;

struct InstallWork : ScreenWork {
  Ptr<const data::Table<Install>> all;
  Vector<Ptr<Install>> games;  // in the player's language
  String storePage;
};

Install& GetShown(SubForm& form) { return *form.GetWork<InstallWork>().games[form.page_]; }

int GetRealDate() {  // day of the month
  return JCalendar(ClockTime::GetTime(), JTimeZone::GetDefault()).Get(JCalendar::DAY_OF_MONTH);
}

bool IsClaimable(const Install& game) { return !game.IsGet() && game.isInstall_ == Lib::YES; }

// What can be had comes first, and last what the player has had.
Vector<Ptr<Install>> ListGames(const data::Table<Install>& all) {
  Vector<Ptr<Install>> games;
  for (const auto& game : all) {
    if (game->IsCurrentLanguageApp()) games.AddElement(game.get());
  }
  std::ranges::stable_sort(games, {}, [](const Ptr<Install>& game) {
    return std::pair(game->IsGet(), !IsClaimable(*game));
  });
  return games;
}

// Medals for one game are all that a day brings, even if that game speaks another language.
bool IsPassOneDay(SubForm& form) {
  int64_t latest = 0;
  for (const auto& game : *form.GetWork<InstallWork>().all) {
    latest = std::max(latest, game->getTime_);
  }
  return latest == 0 || PlayerBase::GetNextDay4HourSec(latest) <= 0;
}

// The store hears where the player comes from.
void OpenStore(StringView storePage, const Install& game) {
  const String package = MivraPlugin::GetPackageName();
  const String referrer = u"utm_source=appli&utm_medium=house_ad&utm_content=" +
                          package.substr(package.rfind(u'.') + 1) + u"_bonus&utm_campaign=banner";
  const StringView separator = storePage.find(u'?') == StringView::npos ? u"?" : u"&";
  Canvas::OpenBrowser(String(storePage) + URLEncoder::EncodeUri(game.GetAppID()) +
                      String(separator) + u"referrer=" + URLEncoder::EncodeUri(referrer));
}

void Claim(SubForm& form, Install& game) {
  game.getTime_ = PlayerBase::GetTime();
  AddTicket(game.getNum_, MEDAL_ADD_NET);
  PlaySe(RESSND_SE_KIRAN);
  form.GoTo(INSTALL_BONUS_GET);
  form.Push(MakeAutoSave());
}

void Pro(SubForm& form) {
  if (form.processStep_ == INSTALL_BONUS_GET) {
    if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.GoTo(INSTALL_BONUS_SELECT);
    return;
  }
  const bool isOpen = IsPassOneDay(form);
  if (IsPushSoftLabel(SOFT_MODORU, isOpen ? 0 : KEY_SELECT)) return form.Pop();
  if (!isOpen) return;
  const InstallWork& work = form.GetWork<InstallWork>();
  SubForm::MoveByKeys(form.select_, kButtons, KEY_UP, KEY_DOWN);
  SubForm::MoveByKeys(form.page_, work.games.Size(), KEY_LEFT, KEY_RIGHT);
  if (!IsPushKey(KEY_SELECT)) return;
  Install& game = GetShown(form);
  if (form.select_ == kStore) {
    OpenStore(work.storePage, game);
  } else if (IsClaimable(game)) {
    Claim(form, game);
  }
}

struct BoxColors {
  int outer, inner, top, bottom;
};
constexpr BoxColors kSky{0x236065, 0x73D9E6, 0x76C9E6, 0x4089E6},
    kPlate{0xD8E0FF, 0x97BCC0, 0x468BD6, 0x304DAC}, kNotice{0xDAE4FF, 0xB2C6FF, 0x2D5CAD, 0x133494};
constexpr int kYellow = 0xFFFFF600, kGrey = 0xFFB0B0B0;

void DrawInstallBonusBox(Graphics& g, const Rect& area, const BoxColors& colors) {
  Lib::Outline(g, colors.outer, area);
  Lib::Outline(g, colors.inner, Lib::Inset(area, 1));
  Lib::FillGradationRectV(g, Lib::Inset(area, 2), colors.top, colors.bottom, 4);
}

void DrawLine(Graphics& g, StringView text, const Rect& box, int color = Graphics::WHITE) {
  Lib::DrawFitting(g, text, box.X + box.Width / 2, box.Y + 9, box.Width - 12, Graphics::kTopCenter,
                   color);
}

void DrawInstallSelectBox(Graphics& g, StringView text, int color, int y = 109) {
  const Rect box{17, y, 206, 29};
  DrawInstallBonusBox(g, box, kNotice);
  DrawLine(g, text, box, color);
}

// Says in turns what there is to win, and how to begin. What is marked in it blinks.
void DrawHeader(Graphics& g, int frame) {
  constexpr int kTurn = 60, kBlink = 10, kBob = 4, kShade = 0x1B3C82;
  constexpr Rect kHeader{4, 2, 232, 60};
  Lib::SetAlpha(g, 128);
  DrawInstallBonusBox(g, kHeader, kPlate);
  Lib::ClearAlpha(g);
  const auto write = [&](StringView text, int y) {
    const int middle = kHeader.X + kHeader.Width / 2;
    Lib::DrawShadowString(g, Lib::GetEraseTagStr(text), middle, y, Graphics::kTopCenter,
                          Graphics::WHITE, kShade);
    if (frame / kBlink % 2 == 0) {
      g.DrawString2(text, middle, y, Graphics::kTopCenter, Graphics::WHITE);
    }
  };
  if (frame / kTurn % 2 == 1) return write(u"まずは無料ゲームで試してみてね!", 26);
  g.PushFont(g.GetFont().Resize(15).Bold());
  write(u"ゲームを<co=255,246,0>インストール</co>して", 12);
  write(u"メダルをゲット！！", 34 + frame / kBob % 2 * 2);
  g.PopFont();
}

void DrawDate(Graphics& g, int claims) {
  constexpr Rect kDate{48, 65, 144, 29};
  const JCalendar today(ClockTime::GetTime(), JTimeZone::GetDefault());
  const String numbers = JInteger::ToString(today.Get(JCalendar::MONTH) + 1) + u"\t" +
                         JInteger::ToString(today.Get(JCalendar::DATE)) + u"\t" +
                         JInteger::ToString(claims);
  DrawInstallBonusBox(g, kDate, kNotice);
  DrawLine(g, Language::LT(u"<0>月<1>日　本日あと<2>回", numbers), kDate);
}

void DrawGame(SubForm& form, Graphics& g, Install& game, bool isOpen) {
  constexpr Rect kIcon{92, 98, 56, 56};
  constexpr int kArrows = 124, kBlink = 10;
  const bool isChosen = isOpen && form.select_ == kStore;
  Lib::DrawBox(g, kIcon, std::array{isChosen ? kChosenBack : 0x304DAC, 0xFFFFFF});
  if (game.icon_) DrawBanner(g, game.icon_, Lib::Inset(kIcon, 3));
  if (isChosen) DrawFinger(form, g, kIcon);
  form.DrawNew(g, game.new_, kIcon.X - 4, kIcon.Y - 2);
  if (game.IsAddBonus(GetRealDate()) && !game.IsGet() && form.loopCounter_ / kBlink % 2 == 0) {
    Lib::DrawSeb(g, kIcon.Right() - 4, kIcon.Y - 4, RESWINDOW_SEB_BIG_STAR, 0);
  }
  g.DrawString(game.isInstall_ == Lib::YES ? u"ｲﾝｽﾄｰﾙ済" : u"ｲﾝｽﾄｰﾙする", 120, kIcon.Bottom() + 4,
               Graphics::kTopCenter, Graphics::WHITE);
  if (!isOpen) return;
  form.AddTouch(g, kIcon, TouchCommand::Drug(GameView::VALUE_SELECT | kStore));
  form.DrawLRArrow(g, 120 - kArrows / 2, kIcon.Y + kIcon.Height / 2, kArrows);
}

StringView GetMedalText(const Install& game) {
  if (game.IsGet()) return u"ﾒﾀﾞﾙ <0>枚 獲得済み";
  return IsClaimable(game) ? u"ﾒﾀﾞﾙ <0>枚 うけとる！" : u"ﾒﾀﾞﾙ <0>枚 がもらえる！";
}

void DrawFooter(SubForm& form, Graphics& g, const Install& game, bool isOpen) {
  constexpr Rect kFooter{4, 176, 232, 60}, kButton{40, 205, 160, 21};
  const int count = form.GetWork<InstallWork>().games.Size();
  const String price = Language::LT(game.free_ == 1 ? u"有料" : u"無料");
  const String place = JInteger::ToString(form.page_ + 1) + u"/" + JInteger::ToString(count);
  DrawInstallBonusBox(g, kFooter, kPlate);
  DrawLine(g, price + u"　" + game.GetAppName() + u"　" + place, kFooter);
  const bool isChosen = isOpen && form.select_ == kMedals;
  ButtonState state = ButtonState::Off;
  if (isOpen && IsClaimable(game)) {
    state = isChosen ? ButtonState::Chosen : ButtonState::Ready;
  } else if (isChosen) {
    DrawFinger(form, g, kButton);
  }
  DrawSelectBox(form, g, Language::LT(GetMedalText(game), game.getNum_), kButton, state,
                TouchCommand::Drug(GameView::VALUE_SELECT | kMedals));
}

void Draw(SubForm& form, Graphics& g) {
  const bool isOpen = IsPassOneDay(form);
  Install& game = GetShown(form);
  DrawStage(g);
  DrawInstallBonusBox(g, {0, 0, 240, 240}, kSky);
  DrawHeader(g, form.loopCounter_);
  DrawDate(g, isOpen ? 1 : 0);
  DrawGame(form, g, game, isOpen);
  DrawFooter(form, g, game, isOpen);
  const bool isReceived = form.processStep_ == INSTALL_BONUS_GET;
  if (isOpen && !isReceived) return;
  FormToolbox::FillFullAlpha(g);
  if (isReceived) {
    DrawInstallSelectBox(g, Language::LT(u"ﾒﾀﾞﾙ <0>枚 を手に入れた", game.getNum_), kYellow);
  } else {
    DrawInstallSelectBox(g, u"また明日きてね！", Graphics::WHITE);
    DrawInstallSelectBox(g, u"日付は明け方ころ変更されるよ", kGrey, 140);
  }
  Lib::DrawSeb(g, 211, 129, RESCOM_SEB_PUSH_BLINK, form.loopCounter_);
  GameView::AddTouch(GameView::ID_KEYCLICK);
}

const ScreenOps kInstallBonus{.type = TYPE_INSTALL_BONUS,
                              .rightKey = SOFT_MODORU,
                              .isStage = true,
                              .hasScenes = true,
                              .pro = Pro,
                              .draw = Draw};

}  // namespace

Ref<SubForm> MakeInstallBonus(const data::Table<Install>& games, const JarInflater& icons,
                              StringView storePage) {
  const Vector<Ptr<Install>> shown = ListGames(games);
  if (shown.IsEmpty()) return nullptr;
  for (const Ptr<Install>& game : shown) game->LoadIcon(icons);
  Ref<SubForm> form = MakeRef<SubForm>(kInstallBonus);
  InstallWork& work = form->GetWork<InstallWork>();
  work.all = &games;
  work.games = shown;
  work.storePage = storePage;
  form->select_ = kMedals;
  return form;
}

}  // namespace brothwick
