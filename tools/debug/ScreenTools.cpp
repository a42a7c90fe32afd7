/*
 * Builds the page for looking into the drawing of the screen: its size, switches for drawing aids,
 * a screenshot, a pause, and three further pages. InspectScreen keeps no state: it reads each
 * switch from where it takes effect, so the rows show how things really stand. The further pages
 * are made when they are chosen and keep their state in their closures, so each starts from its
 * beginning when it is opened again.
 */
#include "tools/debug/ScreenTools.h"

#include "framework/app/Canvas.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "framework/render/ImageFile.h"
#include "framework/text/TextLayout.h"
#include "game/data/Balloon.h"
#include "game/data/BalloonIds.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/map/people/HumanBase.h"
#include "game/player/Player.h"
#include "platform/DisplayMetrics.h"
#include "platform/MivraPlugin.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

constexpr int kMiddle = 120;

String Measure(const Size& size) { return Say(size.Width) + u"x" + Say(size.Height); }

// Both keys flip the switch, so the step doesn't matter. set is a plain function pointer, so a
// lambda given here can't capture anything.
DebugRow MakeSwitch(StringView label, bool isOn, void (*set)(bool isOn)) {
  return {
      .label = String(label), .value = Say(Lib::ToFlag(isOn)), .change = [=](int) { set(!isOn); }};
}

void TellPlace(const Vector<String>& pictures) {
  // Without a picture there is nothing to tell; of several, only the last is named.
  if (!pictures.IsEmpty()) MivraPlugin::ShowToast(pictures.LastElement());
}

SurfaceManagerBase& GetSurfaces() { return *Canvas::GetInstance().GetSurfaceManager(); }

DebugRows ListImages(int pack) {
  // In the order of AlphaType, from ALPHATYPE_UNKNOWN on, which shows nothing. at() throws for a
  // type past the third, so a new one needs a word here.
  static constexpr std::array<StringView, 3> kAlphaTypes = {u"", u"不透明", u"抜き"};
  DebugRows rows;
  const JarInflater archive(RecordStore(RS_RESOURCE).ReadRecord(pack));
  for (const String& name : archive.GetFiles()) {
    // A file without data counts as empty. Whatever has no known picture format is left out of the
    // list.
    const ByteArray file = archive.GetData(name).value_or(ByteArray());
    if (ImageFile::GetFileFormat(file.Span()).empty()) continue;
    const AlphaType alpha = ImageFile::GetAlphaType(file.Span());
    rows.AddElement({.label = name,
                     .value = Measure(ImageFile::GetAreaSize(file.Span())) + u" " +
                              String(kAlphaTypes.at(alpha - ALPHATYPE_UNKNOWN))});
  }
  return rows;
}

// Sits there, says something, and is gone for a moment.
class Idler : public HumanBase {
 public:
  // The direction is added to these numbers, so each entry must be the first sheet of its group.
  static constexpr int kMotions[] = {
      RESBODY_SEB_SIT_UP,      RESBODY_SEB_SIT_HEAD_UP,        RESBODY_SEB_SIT_FIDGET_UP,
      RESBODY_SEB_SIT_LOOK_UP, RESBODY_SEB_SIT_FIDGET_HEAD_UP, RESBODY_SEB_SIT_UMASUGI_UP};

  bool Update() override {
    // A whole round is queued once the last has run out: the motion for 60 ticks, the words, the
    // motion for 30 more, then hidden for 10 and shown again. The motion is read at this moment,
    // so a later change doesn't touch commands already queued.
    if (IsIdle()) {
      AddCommand(Animation{.seb = kMotions[motion] + dir_, .ticks = 60});
      AddCommand(Fukidashi{data::ID_MADAKANA, 20});
      AddCommand(Animation{.seb = kMotions[motion] + dir_, .ticks = 30});
      AddCommand(Hide{});
      AddCommand(Wait{10});
      AddCommand(Hide{.isHidden = 0});
    }
    return UpdateStart();
  }
  void Draw(Graphics& g, int x, int y) override {
    constexpr int kHead = 18;
    // -1 means that no sheet is set, and GetSeb mustn't be asked for it.
    if (!Visible() || overwriteSeb_ == -1) return;
    const int frames = ResourcePacks::GetInstance().resBody_->GetSeb(overwriteSeb_).GetMaxFrame();
    DataTables::GetInstance().customerList_[0]->Draw(
        g, x, y, {.seb = overwriteSeb_, .frame = frame_ % frames});
    if (IsTalking()) data::Balloon::DrawFukidashi(g, fukidashiNo_, x, y - kHead);
  }

  int motion = 0;

 private:
  Verdict Execute(Command& command) override { return ExecuteBase(command); }
  float GetMoveSpeed() const override { return BASE_SPEED; }
};

// The picture files of one pack after the other.
DebugPage ShowImageFiles() {
  // Unpacking a pack is too much work for every frame, so its list is kept and made anew only when
  // the pack changes. Each call works on a copy, or the row for the pack would be added to the
  // list again and again.
  return [pack = 0, images = ListImages(0)]() mutable {
    DebugRows rows = images;
    rows.InsertElementAt({.label = u"pack",
                          .value = String(kResourcePacks[pack]),
                          .change =
                              [&](int step) {
                                Turn(pack, step, kResourcePacks.size());
                                images = ListImages(pack);
                              }},
                         0);
    return rows;
  };
}

DebugPage ShowRamenGraph() {
  return [place = 0]() mutable -> DebugRows {
    const auto& recipes = Player::GetInstance().ramenRecipe_;
    // Without a recipe there is no row, for place 0 would name nothing and Turn would divide by 0.
    if (recipes.IsEmpty()) return {};
    const RamenRecipe& ramen = *recipes[place];
    return {{.label = Say(place + 1),
             .value = ramen.name_,
             .change = [&](int step) { Turn(place, step, recipes.Size()); },
             .draw = [&ramen](Graphics& g, int y) { ramen.DrawParamGraph(g, 60, y + 5); }}};
  };
}

DebugPage ShowIdling() {
  return [idler = MakeRef<Idler>()]() -> DebugRows {
    return {{.label = u"待機",
             .value = Say(idler->motion + 1) + u"/" + Say(std::size(Idler::kMotions)),
             .change =
                 [=](int step) {
                   Turn(idler->motion, step, std::size(Idler::kMotions));
                   // Drops what is queued with the old motion, so that the new one begins at once.
                   idler->ClearScript();
                 },
             .draw =
                 [=](Graphics& g, int y) {
                   // Nothing else here updates the idler, so its script moves on once for each
                   // drawing.
                   idler->Update();
                   idler->Draw(g, kMiddle, y + 70);
                 }}};
  };
}

}  // namespace

DebugPage InspectScreen(DebugForm& form) {
  return [&form]() -> DebugRows {
    const auto open = [&form](StringView label, DebugPage (*makePage)()) -> DebugRow {
      return {.label = String(label), .choose = [&form, makePage] { form.Open(makePage()); }};
    };
    const Size screen{DisplayMetrics::GetWidthPixels(), DisplayMetrics::GetHeightPixels()};
    return {
        {.label = u"画面",
         .value = Measure(screen) + u" " + Say(DisplayMetrics::DensityDPI) + u"dpi"},
        {.label = u"描画ログ", .value = u"決定", .choose = [] { Log::StartLogDrawCall(); }},
        MakeSwitch(u"矩形の計測", GetSurfaces().IsMeasuring(),
                   [](bool isOn) { GetSurfaces().SetMeasuring(isOn); }),
        MakeSwitch(u"文字の枠", TextLayout::GetRenderRectVisible(),
                   TextLayout::SetRenderRectVisible),
        MakeSwitch(u"縮小された文字", TextLayout::GetTextCheckSize() != 0,
                   [](bool isOn) { TextLayout::SetTextCheckSize(isOn ? -1 : 0); }),
        {.label = u"スクリーンショット",
         .value = u"決定",
         .choose =
             [&form] {
               // The menu goes first, so that it isn't in the picture.
               form.Pop();
               FormManagerBase::GetInstance()->Capture({.completed = TellPlace});
             }},
        {.label = u"一時停止",
         .value = u"決定",
         .choose =
             [&form] {
               form.Pop();
               FormManagerBase::GetInstance()->SetPause(true);
             }},
        open(u"画像ファイル", ShowImageFiles),
        open(u"ラーメンのグラフ", ShowRamenGraph),
        open(u"客の待機", ShowIdling),
    };
  };
}

}  // namespace brothwick
