/*
 * Shows the game's own pictures in the strip until an advertiser's banner is loaded. Draw drives
 * it all: it gives the room back or clears the strip where nothing is to be shown, changes the
 * picture when it is due, starts the advertiser and paints. Change picks at random among what
 * FindNext allows, and a click acts by the number of the picture that was touched.
 */
#include "game/main/GameBanner.h"

#include "framework/app/FormManagerBase.h"
#include "framework/io/JarInflater.h"
#include "framework/io/Storage.h"
#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/forms/Outside.h"
#include "game/player/goods/BillingManager.h"
#include "game/player/goods/Store.h"
#include "game/records/AppData.h"
#include "game/screens/goods/MedalShop.h"
#include "game/surface/SurfaceManager.h"
#include "host/Clock.h"
#include "host/Host.h"
#include "platform/MivraPlugin.h"
#include "platform/services/Advertiser.h"
#include "runtime/config/Config.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// The pages of the maker's site follow these two.
enum Banner : int { kInvitation, kAdvertRemoval };
// The place in this list is also current_ and the value of the touch area, so the first two must
// stay in the order of Banner.
constexpr StringView kBanners[] = {
    u"friend_banner_00.png", u"ad_off_banner_00.png", u"park_banner_00.png", u"park_banner_01.png",
    u"park_banner_02.png",   u"park_banner_03.png",   u"park_banner_04.png"};

int64_t Now() { return host::Host::Get().GetClock().Elapsed(); }

}  // namespace

void GameBanner::Setup() {
  if (Config::BANNER_HEIGHT > 0) SurfaceManager::SetStrip(new GameBanner);
}

// Keeps the height because Draw overwrites the one in Config, with 0 once adverts are bought off.
// So it must be made while Config still holds the real one.
GameBanner::GameBanner() : height_(Config::BANNER_HEIGHT), start_(Now()) {}

void GameBanner::Draw(Graphics& g) {
  constexpr int64_t kBeforeAdverts = 10'000, kChange = 20'000;
  const Ptr<Advertiser> advertiser = Advertiser::GetInstance();
  const bool isRemoved = BillingManager::GetInstance().IsBought(ITEM_AD_OFF);
  Config::BANNER_HEIGHT = isRemoved ? 0 : height_;
  if (isRemoved && advertiser && advertiser->IsBannerStarted()) advertiser->StopBanner();
  // Unload sets change_ to 0, so a picture of the game's own comes at once when the advertiser's
  // is gone.
  if (isRemoved || (advertiser && advertiser->IsBannerLoaded())) return Unload();
  const bool isTaken = advertiser && advertiser->IsBannerStarted();
  // Once the advertiser has started, the present picture stays until his is loaded.
  if (!isTaken && (change_ == 0 || Now() - change_ > kChange)) Change();
  if (advertiser && !isTaken && Now() - start_ >= kBeforeAdverts) advertiser->StartBanner();

  g.SetRenderRect(GetX(), GetY(), GetWidth(), GetHeight());
  g.SetColor(Graphics::BLACK);
  g.FillRect(0, 0, GetWidth(), GetHeight());
  if (image_) {
    // Keeps the proportions: at a height of 50 a picture of 640 by 100 becomes 320 wide.
    const int width = GetHeight() * image_->GetWidth() / image_->GetHeight();
    const Rect area{(GetWidth() - width) / 2, 0, width, GetHeight()};
    const bool isPressed = CheckFirstTouch(0);
    if (!isPressed) g.SetRenderMode(Graphics::OP_ADD, 240, 15);
    g.DrawScaledImage(image_, area.X, area.Y, area.Width, area.Height, 0, 0, image_->GetWidth(),
                      image_->GetHeight());
    g.SetRenderMode();
    AddTouchComponent(0, area, current_);
  }
  g.ClearRenderRect();
}

// To any other one that may follow.
void GameBanner::Change() {
  // Set before anything can fail, so a pack that can't be read is tried again after kChange and
  // not in every frame.
  change_ = Now();
  try {
    const JarInflater pack(Storage::Read(MEDIA_RESOURCE, u"banner.dat").value());
    invitation_ = FromUtf8(pack.GetData(u"friend_banner.txt").value().Span());
    const Vector<int> next = FindNext(pack);
    // With nothing else to show, the present picture stays.
    if (next.IsEmpty()) return;
    current_ = next[random_.NextInt(next.Size())];
    image_ = Image::Load(*pack.GetData(kBanners[current_]));
  } catch (const std::exception& error) {
    Log::Info(u"There is no banner", error);
    image_ = nullptr;
    current_ = -1;
  }
}

// The invitation comes first.
Vector<int> GameBanner::FindNext(const JarInflater& pack) const {
  // A click on that banner opens the medal shop, so it is offered only during a game and with a
  // store.
  const bool hasRemoval = AppData::GetInstance().IsPlaying() && Store::GetInstance();
  Vector<int> next;
  for (int i = 0; i < std::ssize(kBanners); i++) {
    const bool isUseful = i != kAdvertRemoval || hasRemoval;
    // Without a picture only the invitation qualifies; after it, any but the present one, itself
    // included in later rounds. A pack without the invitation therefore shows nothing.
    if (i != current_ && (image_ || i == kInvitation) && isUseful && pack.Exist(kBanners[i])) {
      next.AddElement(i);
    }
  }
  return next;
}

void GameBanner::Unload() {
  image_ = nullptr;
  current_ = -1;
  change_ = 0;
}

void GameBanner::OnTouchEvent(const TouchEvent& event) {
  if (event.type != TouchEvent::TYPE_CLICK) return;
  switch (event.component->value) {
    case kInvitation: Invite(); break;
    case kAdvertRemoval: FormManagerBase::GetInstance()->Push(MakeMedalShop()); break;
    // The remaining pictures all lead to the same site, if there is a way to open it.
    default:
      if (const auto& open = Outside::Get().site.open) open();
  }
}

void GameBanner::Invite() const {
  MivraPlugin::LaunchMailer({}, invitation_ + u"\n" + Config::URL_FRIEND + u"\n\n");
}

}  // namespace brothwick
