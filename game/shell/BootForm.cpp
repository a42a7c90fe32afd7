/*
 * Loads the game's data on a thread while the form draws guests and a gauge. The thread reports
 * through two atomics: StepDone counts up loadCnt_, and Run sets the final state_ as its last act.
 * Update waits for that state, then either plays the drinking and the bow and opens the title, or
 * calls GiveUp. The form's own pictures are read in Init before the thread starts, since Draw
 * needs them while it works.
 */
#include "game/shell/BootForm.h"

#include "framework/app/Dialog.h"
#include "framework/app/FormManagerBase.h"
#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "framework/io/Storage.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/forms/FormsAbove.h"
#include "game/forms/Outside.h"
#include "game/records/AppData.h"
#include "game/shell/TitleForm.h"
#include "game/sound/SoundRequests.h"
#include "game/surface/GamePad.h"
#include "game/surface/GameView.h"
#include "runtime/config/Config.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

enum Sheet : int {
  RESLOAD_BACK,
  RESLOAD_COMPANY,
  RESLOAD_DRINK,
  RESLOAD_EAT,
  RESLOAD_GAUGE,
  RESLOAD_SEAT  // the counter, then a seat on each layer
};
enum BackFrame : int { kTop, kMiddle, kBottom };

// Load must call StepDone exactly this often, or the gauge does not end at 100 %. With 5 packs it
// would be 8 steps, and 4 of them 50 %.
constexpr int kSteps = ResourcePacks::kStartPacks.size() + 3;  // season, sounds, tables
constexpr int kFramesPerPicture = 2;                           // of the drinking guests
constexpr int kBowFrames = 5;

}  // namespace

BootForm::~BootForm() {
  if (!loader_) return;
  loader_.Interrupt();
  // The thread writes to this form, so the form stays until the state is no longer STATE_LOAD. The
  // interrupt keeps the wait short, as the thread meets it in its next StepDone.
  JThread::WaitUntil([this] { return state_ != STATE_LOAD; });
}

Ref<FormBase> MakeBootForm() { return MakeRef<BootForm>(); }

bool BootForm::Init() {
  const std::optional<ByteArray> pack = Storage::Read(MEDIA_RESOURCE, u"load.dat");
  if (!pack) throw IOException(u"The pack load.dat is missing");
  pictures_.Load(*pack);
  Graphics::SetOutlineWidth(0.5f);
  GamePad::GetInstance().ShowVersion();
  SetSoftLabel(SOFT_NONE, SOFT_NONE);

  AppData& game = AppData::GetInstance();
  SoundRequests::GetInstance().StopBgm();  // a change of language is about to replace its sounds
  if (game.LoadSystem() == SystemRecord::Found::Damaged) {
    Dialog dialog(Dialog::DIALOG_WARNING, u"確認");
    dialog.SetText(u"設定の記録が壊れていたため、<br>初期状態に戻しました。");
    dialog.Show();
  }
  loader_ = JThread([this] { Run(); });
  loader_.Start();
  return MyFormBase::Init();
}

void BootForm::Run() {
  try {
    Load();
    // Last of all, because Update may open the title as soon as it sees this.
    state_ = STATE_FINISH;
  } catch (const std::exception& error) {
    Log::Error(u"The game's data could not be loaded", error);
    failure_ = Describe(error);
    state_ = STATE_ERROR;
  }
}

void BootForm::Load() {
  AppData& game = AppData::GetInstance();
  for (const ResourcePacks::Pack& pack : ResourcePacks::kStartPacks) {
    game.LoadPack(pack);
    StepDone();
  }
  game.LoadSeason(SEASON_SPRING);
  StepDone();
  game.LoadSounds();
  StepDone();
  game.LoadTables(JarInflater(RecordStore(RS_RESOURCE).ReadRecord(RSRES_XLS)));
  game.storeManager_.Load(JarInflater(RecordStore(RS_RESOURCE).ReadRecord(RSRES_STORE_LAYOUT)));
  StepDone();
}

void BootForm::StepDone() {
  loadCnt_++;
  JThread::Yield();  // where an interrupted thread ends
}

int BootForm::GetDrinkFrames() const {
  return kFramesPerPicture * pictures_.GetSeb(RESLOAD_DRINK).GetMaxFrame();
}

bool BootForm::Update() {
  if (IsPushKey(KEY_1)) Config::SHOW_DEBUG = !Config::SHOW_DEBUG;
  if (state_ == STATE_ERROR) {
    GiveUp();
  } else if (state_ == STATE_FINISH) {
    endFrame_++;
    const bool isSkipped = IsPushKey(KEY_SELECT);
    // If drinking has 6 pictures, it takes 12 frames, the bow lasts from 13 to 17, and at 18 the
    // title opens.
    if (endFrame_ > GetDrinkFrames() + kBowFrames || isSkipped) {
      GetFormManager()->ChangeCurrentForm(MakeRef<TitleForm>());
    }
  }
  return true;
}

void BootForm::GiveUp() {
  const auto& giveUpPacks = Outside::Get().giveUpPacks;
  // The hook may be empty. When it returns true, the whole start runs again in a new form.
  const bool hasOwn = giveUpPacks && giveUpPacks();
  Dialog dialog(Dialog::DIALOG_ERROR, u"ｴﾗｰ");
  dialog.SetText(hasOwn ? u"DLリソースの読込失敗<br>アプリ内リソースを読込ます"
                        : u"読み込みに失敗しました。");
  dialog.Show();
  if (hasOwn) return GetFormManager()->ChangeCurrentForm(MakeBootForm());
  const String failure = failure_;  // this form goes with the others
  GetFormManager()->RemoveAllForms();
  // The window of support opens with the pictures that there are.
  for (const ResourcePacks::Pack& pack : ResourcePacks::kStartPacks) {
    Ref<ResourceManager>& pictures = AppData::GetInstance().*pack.place;
    // A pack that was never loaded gets an empty manager, so that there is an object behind the
    // pointer instead of null. Packs that did load are kept.
    if (!pictures) pictures = MakeRef<ResourceManager>();
  }
  Outside::OpenSupport(failure);
}

void BootForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  const int percent = Lib::GetRatio(loadCnt_, kSteps);
  // Before the origin moves: the back counts from the edges of the view, the rest from a centred
  // area 240 wide.
  DrawBack(g);
  Lib::SetCenterOrigin(g);
  DrawGuests(g, percent);
  DrawProgress(g, percent);
  pictures_.DrawSeb(g, 120, 172, RESLOAD_COMPANY);
  if (state_ == STATE_FINISH) GameView::AddTouch(GameView::ID_KEYCLICK);
}

void BootForm::DrawBack(Graphics& g) const {
  const int height = GameView::GetInstance().GetGameHeight();
  const int tile = Lib::GetSprite({pictures_, RESLOAD_BACK}, kMiddle).height;
  // A tile of height 0 would never bring y forward, so the loop does not start with one.
  for (int y = 0; tile > 0 && y < height; y += tile) DrawBand(g, kMiddle, y);
  DrawBand(g, kTop, 0);
  DrawBand(g, kBottom, height);
}

// From edge to edge, with the middle of a tile or a seam in the middle of the game.
void BootForm::DrawBand(Graphics& g, int frame, int y) const {
  const int width = GameView::GetInstance().GetGameWidth();
  const int tile = Lib::GetSprite({pictures_, RESLOAD_BACK}, frame).width;
  if (tile <= 0) return;
  // One more than fits, to leave no gap: at width 240 and tile 100, three tiles cover 300 and
  // start at -30.
  const int count = width / tile + 1;
  for (int i = 0; i < count; i++) {
    pictures_.DrawSeb(g, (width - tile * count) / 2 + i * tile, y, RESLOAD_BACK, frame);
  }
}

// One sits there from the beginning, and at every 20 % another one comes.
void BootForm::DrawGuests(Graphics& g, int percent) const {
  constexpr Point kCounter{120, 118}, kGuests{120, 121};
  constexpr int kPercentPerGuest = 20;
  pictures_.DrawSeb(g, kCounter.X, kCounter.Y, RESLOAD_SEAT);

  const bool isDrinking = endFrame_ > 0;
  const Seb& guest = pictures_.GetSeb(isDrinking ? RESLOAD_DRINK : RESLOAD_EAT);
  // Drinking runs through once and stops at its last picture, while eating goes round and round.
  const int frame = isDrinking ? std::min(endFrame_ / kFramesPerPicture, guest.GetMaxFrame() - 1)
                               : draw_ / 4 % guest.GetMaxFrame();
  const Seb& seats = pictures_.GetSeb(RESLOAD_SEAT);
  // Layer 0 is the counter, so there is one seat fewer than layers. At 45 % three guests sit
  // there; at 100 % it would be six, if there are that many seats.
  const int count = std::min(percent / kPercentPerGuest + 1, seats.GetLayersNum() - 1);
  for (int i = 0; i < count; i++) {
    const Sprite seat = seats.GetSprite(0, i + 1).value_or(Sprite());
    for (int layer = 0; layer < guest.GetLayersNum(); layer++) {
      std::optional<Sprite> part = guest.GetSprite(frame, layer);
      // Has to come before texId is overwritten below, or a layer that is to be skipped would be
      // drawn.
      if (!part || part->texId < 0) continue;
      part->texId = i;  // everybody's picture has the same layout
      Seb::Draw(g, kGuests.X + seat.x, kGuests.Y + seat.y, pictures_.img, *part);
    }
  }
}

void BootForm::DrawProgress(Graphics& g, int percent) const {
  constexpr Rect kBox{69, 130, 102, 19};
  Lib::DrawBox(g, kBox, std::array{0x7C4F38, 0xFCD285, 0xFFF5D5});

  // The text stays where it is while its dots come and go.
  const String text = Language::TranslateText(u"ｱﾌﾟﾘ起動中");
  const String words = text.substr(0, text.find(u'.'));
  // Of 16 counts, 0 to 4 show no dot, 5 to 8 one, 9 to 12 two and 13 to 15 three.
  const int dots = IsBowing() ? 0 : std::max(draw_ % 16 - 1, 0) / 4;
  g.SetColor(COLOR_FONT_BLACK);
  g.DrawString(words + String(dots, u'.'), (240 - g.StringWidth(words)) / 2, 134);

  Lib::DrawMater(g, 120, 154, {pictures_, RESLOAD_GAUGE}, percent);
}

}  // namespace brothwick
