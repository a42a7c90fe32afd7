#include "game/main/MapPicture.h"

#include "game/main/modes/MapMode.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

// The window rarely ends where a pixel of the map does: it shows parts of so many more.
constexpr int kRest = 3;

Rect WithRest(Rect view) {
  view.Width += kRest;
  view.Height += kRest;
  return view;
}

}  // namespace

// The window may change its size while another form is on top.
void MapPicture::Create(std::function<void()> aimCamera, std::function<bool()> isInView) {
  ground_ = GetGround();
  picture_ = Offscreen::CreateOffscreen(
      [this, isInView = std::move(isInView)](Graphics& g, Offscreen& surface) {
        if (!isInView()) return false;
        Render(g, surface);
        return true;
      },
      [this](Graphics& g, Offscreen&) {
        ground_.map->DrawOffScreen(g, ground_.area, ground_.light);
        return true;
      },
      [this, aimCamera = std::move(aimCamera)] {
        aimCamera();
        const Size farthest = camera_.GetFarthestSize();
        return Offscreen::Layout{farthest.Width + kRest, farthest.Height + kRest};
      });
}

MapPicture::Ground MapPicture::GetGround() const {
  const AppData& game = AppData::GetInstance();
  const Player& player = *game.player_;
  const ShopMap& map = *player.GetMap(player.mapFocus_);
  const Season season = game.date_.GetSeason();
  MapLight light{.isWinter = season == SEASON_WINTER,
                 .isQualityLow = game.IsQualityLow(),
                 .isBuilding = mode_->IsBuildState()};
  if (!light.isQualityLow) {
    light.color = game.date_.GetTimeZoneColor();
    light.areShopsClosed =
        !light.isBuilding && game.date_.IsNightTime() && game.people_.IsHumanCustomerHomeState();
  }
  return {&map, map.GetChanges(), season, light, WithRest(camera_.GetReach())};
}

void MapPicture::Render(Graphics& g, Offscreen& surface) {
  AppData& game = AppData::GetInstance();
  if (const Ground ground = GetGround(); ground != ground_) {
    ground_ = ground;
    surface.RenderStatics();
  }
  const ShopMap& map = *ground_.map;
  const Rect view = WithRest(camera_.GetView());
  surface.SetStaticsTransform(-view.X, -view.Y);

  game.ClearZSortObjects();  // a frame that failed has left its own
  game.RegistZSortEffect(game, map.mode_, {});
  map.RegistZSort(game, view, ground_.light);
  game.people_.RegistZSort(game, map, view);
  game.Zsort();
  g.PushOrigin(-view.X, -view.Y);
  game.DrawZSortObjects(g, ground_.light);
  for (const Ref<StoreInfo>& store : map.stores_) store->DrawPopularGauge(g, {});
  game.people_.DrawOpt(g, map, view);
  mode_->DrawOnMap(g);
  game.player_->shows_.DrawParamUpEffect(g, map, {});
  g.PopOrigin();
}

// The view's surface cuts off what reaches beyond the window.
void MapPicture::Draw(Graphics& g) const {
  const Rect view = WithRest(camera_.GetView());
  const float scale = static_cast<float>(camera_.GetScale()) / 100;
  RenderTasks& above = *picture_->GetImage()->GetRenderTasks();
  above.covered = mode_->GetCovered();
  if (mode_->IsBuildState()) above.balloons.RemoveAllElements();  // they would hide the cursor
  // Where the middle of a pixel of the screen falls between two of the map, rounding would choose.
  const float hair = scale * 0.01f;
  g.DrawScaledImage(picture_->GetImage(), hair, MapCamera::VIEW_Y + hair, scale * view.Width,
                    scale * view.Height, 0, 0, view.Width, view.Height);
}

}  // namespace brothwick
