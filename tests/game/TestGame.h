#pragma once

#include "framework/app/Canvas.h"
#include "framework/app/IApplication.h"
#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "framework/io/Storage.h"
#include "game/data/FixEvent.h"
#include "game/records/AppData.h"
#include "game/shell/FormManager.h"
#include "game/surface/SurfaceManager.h"

namespace brothwick {

// Everything that a new game asks for: the rows, the plans of shops, and the packs.
inline void LoadGameData() {
  AppData& game = AppData::GetInstance();
  game.Init();
  for (const ResourcePacks::Pack& pack : ResourcePacks::kStartPacks) game.LoadPack(pack);
  game.LoadSeason(SEASON_SPRING);
  game.LoadTables(JarInflater(RecordStore(RS_RESOURCE).ReadRecord(RSRES_XLS)));
  game.storeManager_.Load(JarInflater(RecordStore(RS_RESOURCE).ReadRecord(RSRES_STORE_LAYOUT)));
}

// Nobody comes to explain anything, as if the player had heard it all.
inline void SkipStory() {
  for (const auto& event : AppData::GetInstance().eventList_) {
    if (event) event->exeNum_ = 1;
  }
}

// As much of the game as its screens need to be drawn and touched: surfaces, the packs that all
// screens share, and a stack with the form under test.
class TestGame : public IApplication {
 public:
  explicit TestGame(Ref<FormBase> form = nullptr) : form_(std::move(form)) {}

  FormManager forms;

 private:
  void OnCreate() override {
    AppData::GetInstance().Init();
    SurfaceManager::Setup();
    Canvas::GetInstance().GetSurfaceManager()->AdjustSurfaceLayout();
    AppData::GetInstance().resCom_ = Load(u"com.dat");
    AppData::GetInstance().resWindow_ = Load(u"window.dat");
    if (form_) forms.ChangeCurrentForm(form_);
  }
  void OnUpdate() override { forms.Execute(); }
  void OnDraw() override { forms.OnDraw(); }

  static Ref<ResourceManager> Load(StringView pack) {
    const Ref<ResourceManager> loaded = MakeRef<ResourceManager>();
    loaded->Load(*Storage::Read(MEDIA_RESOURCE, pack));
    return loaded;
  }

  const Ref<FormBase> form_;
};

}  // namespace brothwick
