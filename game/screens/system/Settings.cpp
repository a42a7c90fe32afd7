/*
 * Shows the settings as rows, each described by one entry of kSettings with functions that read
 * and write its value. GetSettings picks the entries that apply now, and form.select_ counts
 * within that list. Keys change a value through MoveValueByKeys; touches go through GetField,
 * which lends out a copy, and OnChanged, which writes it back. Either way a change works at once,
 * while ProConfig saves the system record only on leaving.
 */
#include "game/screens/system/Settings.h"

#include <algorithm>
#include <array>
#include <vector>

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/records/AppData.h"
#include "game/sound/SoundIds.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr int kMarkColor = 0x9FBDFF;
constexpr int kRowHeight = 24;

// A new row is one entry of kSettings; what it changes is kept in GameSettings, or in the system
// record.
struct Setting {
  enum Place { OfGame, OfAll };

  StringView name;
  Place place;                      // those of a game are there while it is played
  // DrawChoice and DrawVolume compare this with the index of a value, so it has to stay below
  // count.
  int (*get)(const AppData& game);  // from 0 on
  void (*set)(AppData& game, int value);
  int count;                        // of its values
  // An empty first text is what marks a volume, for the keys as well as for drawing. A choice
  // therefore needs a first text and can have no more than two values.
  std::array<StringView, 2> texts;  // none for a volume
  StringView help;
  // Without a lock of its own a setting is always open, so callers needn't check for null.
  bool (*isLocked)(const AppData& game) = [](const AppData&) { return false; };
  StringView lockedHelp = {};
};

constexpr Setting kSettings[] = {
    {.name = u"画質",
     .place = Setting::OfGame,
     .get = [](const AppData& game) { return int{game.settings_.quality == QUALITY_LOW}; },
     .set = [](AppData& game,
               int value) { game.settings_.quality = value == 0 ? QUALITY_FULL : QUALITY_LOW; },
     .count = 2,
     .texts = {u"高", u"低"},
     .help = u"「低」にすると一部の演出や<br>表示が削除されます"},
    {.name = u"ｽﾋﾟｰﾄﾞ",
     .place = Setting::OfGame,
     .get = [](const AppData& game) { return game.settings_.speed; },
     .set = [](AppData& game, int value) { game.settings_.speed = value; },
     .count = 2,
     .texts = {u"普通", u"高速"},
     .help = u"ゲームの動作速度を変更します",
     .isLocked = [](const AppData& game) { return !game.HasFinishedGame(); },
     .lockedHelp = u"ゲームの動作速度を変更します<br><co=200,0,0>ｹﾞｰﾑをｸﾘｱすると変更できます</co>"},
    {.name = u"BGM",
     .place = Setting::OfAll,
     .get = [](const AppData& game) { return game.GetVolumes().music; },
     .set =
         [](AppData& game, int value) {
           // SetVolumes takes both volumes at once, so the other one is read and handed back as it
           // is.
           game.SetVolumes({value, game.GetVolumes().effects});
         },
     .count = 6,
     .texts = {},
     .help = u"ゲーム中のボリュームを<br>設定します"},
    {.name = u"効果音",
     .place = Setting::OfAll,
     .get = [](const AppData& game) { return game.GetVolumes().effects; },
     .set =
         [](AppData& game, int value) {
           game.SetVolumes({game.GetVolumes().music, value});
           PlaySe(RESSND_SE_01);  // so loud it will be
         },
     .count = 6,
     .texts = {},
     .help = u"ゲーム中のボリュームを<br>設定します"},
};

// The list depends on whether a game is being played: with one, the music is row 2, without one it
// is row 0. A row must therefore be looked up here and not in kSettings.
std::vector<Ptr<const Setting>> GetSettings() {
  std::vector<Ptr<const Setting>> settings;
  for (const Setting& setting : kSettings) {
    const bool isThere = setting.place == Setting::OfAll || AppData::GetInstance().IsPlaying();
    if (isThere) settings.push_back(&setting);
  }
  return settings;
}

int Get(const Setting& setting) { return setting.get(AppData::GetInstance()); }
bool IsLocked(const Setting& setting) { return setting.isLocked(AppData::GetInstance()); }

// Choices go round. Volumes end where they end: who turns the music up never lands in silence.
void MoveValueByKeys(const Setting& setting) {
  if (IsLocked(setting)) return;
  const bool isVolume = setting.texts[0].empty();
  int value = Get(setting);
  SubForm::MoveByKeys(value, setting.count, KEY_LEFT, KEY_RIGHT,
                      isVolume ? SubForm::Ends::Stop : SubForm::Ends::Round);
  // Sets only a value that has changed; otherwise the sound that goes with the effects volume
  // would play in every frame.
  if (value != Get(setting)) setting.set(AppData::GetInstance(), value);
}

void ProConfig(SubForm& form) {
  const auto settings = GetSettings();
  SubForm::MoveByKeys(form.select_, static_cast<int>(settings.size()), KEY_UP, KEY_DOWN);
  MoveValueByKeys(*settings[form.select_]);
  if (IsPushSoftLabel(SOFT_MODORU)) {
    // Comes before Pop, while the screen is being left, so that trying out several values costs
    // one save.
    AppData::GetInstance().TrySaveSystem();
    form.Pop();
  }
}

// Touches know each setting by a value of its own.
int GetTouchValue(const Setting& setting) {
  // The place in kSettings goes above the low 16 bits, which are left for the value: the music,
  // entry 2, adds 0x20000. The setting has to be the entry itself, as the address of a copy would
  // give a wrong index.
  return GameView::VALUE_1 + (static_cast<int>(&setting - kSettings) << 16);
}

Ptr<const Setting> FindTouched(GameView::Value value) {
  // Wants an exact match, so the value must come without anything in its low bits. For touches of
  // another kind the result is null.
  const auto setting = std::ranges::find(kSettings, value, GetTouchValue);
  return setting == std::end(kSettings) ? nullptr : setting;
}

struct SettingsWork : ScreenWork {
  // One field is enough for all settings, because GetField loads it anew for each touch.
  int touched = 0;  // the value of the setting that is touched
};

Ptr<int> GetField(SubForm& form, GameView::Value value) {
  const Ptr<const Setting> setting = FindTouched(value);
  if (!setting) return nullptr;
  int& field = form.GetWork<SettingsWork>().touched;
  // A setting can be reached only through its functions, so there is nothing to point to directly.
  // The copy starts with the current value, and OnChanged stores what the touch has made of it.
  field = Get(*setting);
  return &field;
}

void OnChanged(SubForm& form, GameView::Value value) {
  const Ptr<const Setting> setting = FindTouched(value);
  if (setting) setting->set(AppData::GetInstance(), form.GetWork<SettingsWork>().touched);
}

// A touch on a value chooses its row as well.
void AddTouch(Graphics& g, GameView::Id id, const Rect& area, int value, int row,
              Vector<int> args = {}) {
  // No margin is added, since the rows and values lie close together and would otherwise reach
  // into each other. The second value chooses the row.
  GameView::AddTouch(g, id, area, value,
                     TouchOption(std::move(args))
                         .Margin(0, 0, 0, 0)
                         .ExtendValues({GameView::Join(GameView::VALUE_SELECT, row)}));
}

void DrawChoice(Graphics& g, const Setting& setting, const Rect& area, int row) {
  constexpr int kSpacing = 2;
  for (int i = 0; i < setting.count; i++) {
    const auto [left, right] =
        Lib::GetEvenlyDivisionArea({area.X, area.Right()}, kSpacing, i, setting.count);
    const Rect slot{left, area.Y, right - left, area.Height};
    if (i == Get(setting)) {
      Lib::Fill(g, kMarkColor, {slot.X, slot.Y + 5, slot.Width, 14});
    }
    // The first value stays black and can be tapped even when the setting is locked; the others
    // turn grey and get no touch.
    const bool isOpen = i == 0 || !IsLocked(setting);
    g.DrawString(setting.texts[i], slot.X + slot.Width / 2, slot.Y + 6, Graphics::ANCHOR_CENTER,
                 isOpen ? COLOR_FONT_BLACK : Graphics::GRAY);
    if (isOpen) AddTouch(g, GameView::ID_ENTER, slot, GetTouchValue(setting) | i, row);
  }
}

// Bars that grow with the volume; silence is the flat one.
void DrawVolume(Graphics& g, const Setting& setting, const Rect& area, int row) {
  const int volume = Get(setting);
  for (int i = 0; i < setting.count; i++) {
    const auto [left, right] =
        Lib::GetEvenlyDivisionArea({area.X, area.Right()}, 3, i, setting.count);
    // All bars stand on the same line, 19 below the top. Silence is 2 high, and the others go from
    // 6 to 14 for the volumes 1 to 5.
    const int height = i == 0 ? 2 : 4 + 2 * i;
    Lib::Fill(g, i <= volume ? 0x5D98D6 : 0xDCD6C8,
              {left, area.Y + 19 - height, right - left, height});
  }
  // The slider is one touch over all the bars. It gets the highest value, 5 for six bars, and half
  // the width of a bar: 8 when the area is 96 wide.
  const int halfBar = area.Width / (2 * setting.count);
  AddTouch(g, GameView::ID_SLIDER, area, GetTouchValue(setting), row, {setting.count - 1, halfBar});
}

// Leaves 83 on the left for the name and an arrow, and 24 on the right for the other arrow.
Rect GetValueArea(const Rect& row) { return {row.X + 83, row.Y, row.Width - 107, row.Height}; }

void DrawSetting(SubForm& form, Graphics& g, const Rect& area, int row) {
  constexpr int kNameWidth = 56;
  // The row is an index into the list of the moment, so it has to come from the same GetSettings
  // that gave the number of rows.
  const Setting& setting = *GetSettings()[row];
  const bool isChosen = row == form.select_;
  if (isChosen) Lib::Fill(g, kMarkColor, {area.X + 7, area.Y + 5, kNameWidth, 14});
  g.DrawString(setting.name, area.X + 10, area.Y + 6, Graphics::kTopLeft, COLOR_FONT_BLACK);
  const Rect values = GetValueArea(area);
  if (!isChosen) {  // there the left arrow stands before the values
    // A tap on the name chooses the row without changing its value.
    AddTouch(g, GameView::ID_ENTER, {area.X, area.Y, values.X - area.X, area.Height},
             GameView::Join(GameView::VALUE_SELECT, row), row);
  }
  if (setting.texts[0].empty()) {
    DrawVolume(g, setting, values, row);
  } else {
    DrawChoice(g, setting, values, row);
  }
}

void DrawConfig(SubForm& form, Graphics& g) {
  constexpr int kWidth = 210, kHelpHeight = 38;
  const int rows = static_cast<int>(GetSettings().size());
  // Grows with the list: two rows make it 118 high, four make it 166.
  const Rect box =
      form.DrawWindow(g, {kWidth, 70 + rows * kRowHeight}, u"設定",
                      {.side = 8, .top = 6, .bottom = kHelpHeight + 7}, SubForm::InnerBox::Shown)
          .box;
  const auto getRow = [&box](int row) {
    return Rect{box.X, box.Y + 2 + row * kRowHeight, box.Width, kRowHeight};
  };
  // The arrows come first: all that they reach over wins.
  const Rect values = GetValueArea(getRow(form.select_));
  form.DrawLRArrow(g, values.X - 10, values.Y + kRowHeight / 2, values.Width + 19,
                   SubForm::ArrowReach::Near);
  for (int row = 0; row < rows; row++) DrawSetting(form, g, getRow(row), row);
  const Setting& chosen = *GetSettings()[form.select_];
  // A locked setting shows its other help, which also says how it can be unlocked.
  TextLayout::Draw(g, IsLocked(chosen) ? chosen.lockedHelp : chosen.help, box.X + 7,
                   box.Bottom() + 2, box.Width - 14, kHelpHeight, COLOR_FONT_BLACK, 4,
                   Graphics::ANCHOR_LEFT | Graphics::ANCHOR_MIDDLE);
}

const ScreenOps kSettingsScreen{.type = TYPE_CONFIG,
                                .rightKey = SOFT_MODORU,
                                .pro = ProConfig,
                                .draw = DrawConfig,
                                .getField = GetField,
                                .changed = OnChanged};

}  // namespace

Ref<SubForm> MakeSettings() { return MakeRef<SubForm>(kSettingsScreen); }

}  // namespace brothwick
