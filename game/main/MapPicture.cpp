#include "game/main/MapPicture.h"

#include "game/main/modes/MapMode.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/shell/AppData.h"

namespace brothwick {

// Large enough for the farthest view of the second map.
void MapPicture::Create() {
  ground_ = GetGround();
  picture_ = Offscreen::CreateOffscreen(
      [this](Graphics& g, Offscreen& surface) {
        Render(g, surface);
        return true;
      },
      [this](Graphics& g, Offscreen&) {
        const Rect& map = camera_.GetMap();
        const Rect view = camera_.GetView();
        ground_.map->DrawOffScreen(
            g, {map.X, map.Y, std::max(map.Width, view.Width), std::max(map.Height, view.Height)},
            ground_.light);
        return true;
      },
      [this] {
        const Size window = camera_.GetWindow();
        const int farthest = camera_.GetFarthest();
        return Offscreen::Layout{window.Width * 100 / farthest + 1,
                                 window.Height * 100 / farthest + 1};
      });
}

MapPicture::Ground MapPicture::GetGround() const {
  const AppData& game = AppData::GetInstance();
  const Player& player = *game.player_;
  const ShopMap& map = *player.GetMap(player.mapFocus_);
  MapLight light{.isQualityLow = game.IsQualityLow(), .isBuilding = mode_->IsBuildState()};
  if (!light.isQualityLow) {
    light.color = game.date_.GetTimeZoneColor();
    light.areShopsClosed =
        !light.isBuilding && game.date_.IsNightTime() && game.people_.IsHumanCustomerHomeState();
  }
  return {&map, map.GetChanges(), game.date_.GetSeason(), light};
}

void MapPicture::Render(Graphics& g, Offscreen& surface) {
  AppData& game = AppData::GetInstance();
  if (const Ground ground = GetGround(); ground != ground_) {
    ground_ = ground;
    surface.RenderStatics();
  }
  const ShopMap& map = *ground_.map;
  const Rect view = camera_.GetView();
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

void MapPicture::Draw(Graphics& g) const {
  const Size window = camera_.GetWindow();
  const Rect view = camera_.GetView();
  g.DrawScaledImage(picture_->GetImage(), 0, MapCamera::VIEW_Y, window.Width + 1, window.Height, 0,
                    0, view.Width + 1, view.Height);
}

}  // namespace brothwick
