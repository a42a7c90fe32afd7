/*
 * Builds pages as closures that give new rows whenever they are called. What a page is set to,
 * such as a place, a sheet or a colour, lives in the closure's own captures. The rows refer to
 * these captures: a key changes the state through its row, and the next call shows the result.
 * Rows therefore stay valid only as long as the page that made them, and whatever is local to a
 * call has to be copied into a row that needs it later.
 */
#include "tools/debug/DebugViewers.h"

#include "framework/io/SoundPlayer.h"
#include "framework/text/Language.h"
#include "game/data/ClerkModel.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/MasterModel.h"
#include "game/data/RankWords.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/map/StoreInfo.h"
#include "game/player/Contesting.h"
#include "game/player/Player.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr int kMiddle = 120;

DebugRow MakeSoundRow(StringView label, int& place, SoundId first, SoundId end,
                      void (SoundRequests::*play)(SoundId)) {
  // place counts from first, and end is one past the last sound. With end - first = 10, the left
  // key at place 0 gives (0 - 1 + 10) % 10 = 9, the last one.
  const auto sound = static_cast<SoundId>(first + place);
  const Ref<SoundOGG> file = SoundRequests::GetInstance().GetSounds()->sound[sound];
  return {.label = String(label),
          .value = file ? file->GetName() : u"",
          .change = [&place, first, end](int step) { Turn(place, step, end - first); },
          .choose = [sound, play] { (SoundRequests::GetInstance().*play)(sound); }};
}

// To the next sheet that is there.
void TurnSheet(int& sheet, int step, const ResourceManager& pack) {
  // One round at most, so a pack without any sheet ends the loop too, with sheet back where it
  // began. If the pack has no places at all, the loop never starts and Turn doesn't divide by 0.
  for (int tries = 0; tries < pack.seb.Size(); tries++) {
    Turn(sheet, step, pack.seb.Size());
    if (pack.seb[sheet]) return;
  }
}

template <class Person>
String GetLabel(const Person& person) {
  return person.name_;
}
// For guests this overload wins over the template above, so that elders, who may share a name with
// others, can be told apart by the tag.
String GetLabel(const data::Customer& guest) {
  const bool isOld = guest.age_ == data::Customer::AGE_ELDER;
  return isOld ? Language::LT(guest.name_) + Language::LT(u"[老人]") : guest.name_;
}

template <class Person>
using DrawPerson =
    std::function<void(const Person& person, Graphics& g, int x, int y, int sheet, int frame)>;

// Person is deduced from people alone. type_identity_t keeps draw out of the deduction, because a
// lambda is no std::function yet and would make it fail. The page holds form and people by
// reference, so both must outlive it, and it starts with person 0, so the table needs at least
// one.
template <class Person>
DebugPage ShowFigures(DebugForm& form, const data::Table<Person>& people,
                      const Ref<ResourceManager>& poses,
                      const std::type_identity_t<DrawPerson<Person>>& draw) {
  return [&form, &people, poses, draw, place = 0, sheet = 0,
          color = std::array{150, 150, 150}]() mutable -> DebugRows {
    const Person& person = *people[place];
    const Seb& pose = poses->GetSeb(sheet);
    DebugRows rows{{.label = u"客",
                    .value = GetLabel(person),
                    .change = [&](int step) { Turn(place, step, people.Size()); }},
                   {.label = u"seb", .value = pose.GetName(), .change = [&](int step) {
                      TurnSheet(sheet, step, *poses);
                    }}};
    constexpr StringView kColors[] = {u"R", u"G", u"B"};
    for (int i = 0; i < 3; i++) {
      // Steps of 5 round a ring of 260 reach 0 to 255: the right key at 255 gives (255 + 5 + 260)
      // % 260 = 0, and the left key at 0 gives 255. i is copied because the loop is over when the
      // key comes.
      rows.AddElement({.label = String(kColors[i]),
                       .value = Say(color[i]),
                       .change = [&, i](int step) { Turn(color[i], 5 * step, 260); }});
    }
    // The picture hangs on the last row, so it comes below all of them.
    rows.LastElement().draw = [&](Graphics& g, int y) {
      constexpr int kHeight = 100, kFoot = 70;
      // Person and sheet are looked up again here instead of using person and pose from above, so
      // the drawing is right even if a key changed them after the rows were made. The form's count
      // runs round the sheet: with 4 frames, count 10 shows frame 2, and the text below says 2/3.
      const int frames = poses->GetSeb(sheet).GetMaxFrame(), frame = form.GetFrame() % frames;
      g.SetColor(color[0], color[1], color[2]);
      g.FillRect(0, y, 240, kHeight);
      draw(*people[place], g, kMiddle, y + kFoot, sheet, frame);
      g.DrawString(Say(frame) + u"/" + Say(frames - 1), kMiddle, y + kFoot + 8,
                   Graphics::ANCHOR_CENTER, Graphics::WHITE);
    };
    return rows;
  };
}

}  // namespace

DebugPage TestSounds() {
  // The two places are separate, so looking for an effect doesn't lose the music that was found.
  return [music = 0, effect = 0]() mutable -> DebugRows {
    return {
        MakeSoundRow(u"BGM", music, RESSND_BGM_BATTLE_A, RESSND_BGM_END, &SoundRequests::PlayBgm),
        MakeSoundRow(u"SE", effect, RESSND_SE_01, RESSOUND_SND_END, &SoundRequests::PlaySe),
        {.label = u"BGM停止", .choose = [] { SoundRequests::GetInstance().StopBgm(); }}};
  };
}

DebugPage ShowMapSheets(DebugForm& form) {
  return [&form, sheet = 0]() mutable -> DebugRows {
    const ResourceManager& pack = *ResourcePacks::GetInstance().resChip_;
    return {{.label = u"seb",
             .value = pack.GetSeb(sheet).GetName(),
             .change = [&](int step) { TurnSheet(sheet, step, pack); },
             .draw =
                 [&](Graphics& g, int y) {
                   // The integer division holds each frame of the sheet for 5 of the form's:
                   // counts 10 to 14 all give 2.
                   constexpr int kHeight = 170, kFramesEach = 5;
                   const int middle = y + kHeight / 2;
                   pack.DrawSeb(g, kMiddle, middle, sheet, form.GetFrame() / kFramesEach);
                   // The two lines cross at the very point where the sheet is drawn, which shows
                   // how its parts lie around its origin. They come after the sheet, or it would
                   // cover them.
                   Lib::Fill(g, 0xFF0000, {kMiddle, y, 1, kHeight});
                   Lib::Fill(g, 0xFF0000, {0, middle, 240, 1});
                 }}};
  };
}

DebugPage ShowGuests(DebugForm& form) {
  return ShowFigures(
      form, DataTables::GetInstance().customerList_, ResourcePacks::GetInstance().resBody_,
      [](const data::Customer& guest, Graphics& g, int x, int y, int sheet, int frame) {
        guest.Draw(g, x, y,
                   {.seb = sheet, .frame = frame, .bowl = DataTables::GetInstance().bowlList_[0]});
      });
}

// With more bowls than anybody can carry.
DebugPage ShowClerks(DebugForm& form) {
  return ShowFigures(
      form, DataTables::GetInstance().clerkList_, ResourcePacks::GetInstance().resClerk_,
      [](const data::ClerkModel& clerk, Graphics& g, int x, int y, int sheet, int frame) {
        static constexpr std::array<data::ClerkModel::Ramen, 5> kBowls{};
        // Looked up at each drawing, so the bowl shown is the one that the main shop has now.
        const StoreInfo& shop = Player::GetInstance().GetMainShopInfo();
        data::ClerkModel::Draw(g, x, y, sheet, frame, clerk.GetLook(),
                               {&shop.GetBowl(), kBowls, kBowls.size()});
      });
}

DebugPage ShowMasters(DebugForm& form) {
  return ShowFigures(form, DataTables::GetInstance().masterList_,
                     ResourcePacks::GetInstance().resClerk_,
                     [](const data::MasterModel& master, Graphics& g, int x, int y, int sheet,
                        int frame) { master.Draw(g, x, y, sheet, frame); });
}

// Two words about different parameters stand before the soup.
DebugPage ComposeRamenName() {
  // place runs through the words of all ranks as if they were one list, so it is an index into
  // List() and means nothing for another param.
  struct Word {
    int param, place = 0;

    Vector<String> List() const {  // of all ranks
      Vector<String> words;
      // The bound is inclusive, so there is one rank more than PARAM_RANK has entries: 4 entries
      // would give the ranks 0 to 4.
      for (int rank = 0; rank <= static_cast<int>(PARAM_RANK.size()); rank++) {
        for (const String& word : DataTables::GetInstance().ramenNameList_[param]->GetWords(rank)) {
          words.AddElement(word);
        }
      }
      return words;
    }
  };
  return [words = std::array<Word, 2>{{{PARAM_DEPTH}, {PARAM_FLAVOR}}}]() mutable {
    static constexpr StringView kLabels[] = {u"要素A", u"要素B"};
    const String gap = Language::Japanese() ? u"" : u" ";
    DebugRows rows;
    String name;
    for (int i = 0; i < 2; i++) {
      // 1 - i is the other of the two words, which the change below may have to move.
      Word &word = words[i], &other = words[1 - i];
      const Vector<String> list = word.List();
      name += list[word.place] + u" ";
      rows.AddElement({.label = String(kLabels[i]),
                       .value = String(PARAM_LIST[word.param]),
                       .change = [&](int step) {
                         // Another parameter has another list, in which the old place could lie
                         // past the end, so it goes back to 0. If both words now have the same
                         // parameter, the other one gives way by one: of five parameters, with A
                         // on 0 and B on 1, the right key on A gives A 1 and B 2.
                         word.place = 0;
                         Turn(word.param, step, PARAM_END);
                         if (other.param != word.param) return;
                         other.place = 0;
                         Turn(other.param, 1, PARAM_END);
                       }});
      // The count is copied, since list is gone when the key comes.
      rows.AddElement(
          {.value = Say(word.place) + u"/" + Say(list.Size()),
           .change = [&word, count = list.Size()](int step) { Turn(word.place, step, count); }});
    }
    // Takes off the space after the second word, and gap stands there instead. In Japanese it is
    // empty, so soup and noodles follow directly, while the space between the two words stays in
    // every language.
    name.pop_back();
    name += gap + Language::LT(PARAM_BASE_NAMES[PARAM_SOY_SAUCE]) + gap + Language::LT(u"ﾗｰﾒﾝ");
    rows.AddElement({.label = name});
    return rows;
  };
}

DebugPage ShowContestScores() {
  return [place = 0]() mutable -> DebugRows {
    const Vector<Ptr<data::Contest::Block>> levels = Contesting::GetOpenLevels();
    const data::Contest::Block& level = *levels[place];
    return {{.label = level.GetTitle(),
             .value = Say(place + 1) + u"/" + Say(levels.Size()),
             .change = [&place, count = levels.Size()](int step) { Turn(place, step, count); },
             .draw =
                 [&level](Graphics& g, int y) {
                   using enum ContestBoxColor;
                   // A value below 0 reaches the box as nullopt, that is, as no number; 0 is still
                   // shown as a result. The boxes stand 21 apart, at y + 10, y + 31 and y + 52.
                   const auto draw = [&](StringView label, int row, int value,
                                         ContestBoxColor color, ContestUnit unit) {
                     DrawContestBox(g, label, 51, y + 10 + 21 * row,
                                    value < 0 ? std::nullopt : std::optional(value), color, unit);
                   };
                   draw(u"現在のスコア", 0, Contesting::GetScore(level), Orange,
                        ContestUnit::Points);
                   draw(u"前回のスコア", 1, level.oldPoint_, Blue, ContestUnit::Points);
                   draw(u"前回の順位", 2, level.oldRank_, Blue, ContestUnit::Rank);
                 }}};
  };
}

// A picture at half its size has to stay where it is put.
DebugPage ScalePicture() {
  return [offset = 0]() mutable -> DebugRows {
    return {{.label = u"off",
             .value = Say(offset),
             .change = [&](int step) { offset += step; },
             .draw =
                 [&](Graphics& g, int y) {
                   int x = offset + 60;
                   int top = y + 25;
                   // The local coordinates are opened inside the scale, so they have to be closed
                   // before it is popped.
                   g.PushMatrix(Matrix::Scale(0.5f, 0.5f));
                   g.BeginLocalCoordination(x, top);
                   Lib::DrawSeb(g, x, top, RESWINDOW_SEB_TABLE_TOP);
                   g.EndLocalCoordination();
                   g.PopMatrix();
                 }}};
  };
}

}  // namespace brothwick
