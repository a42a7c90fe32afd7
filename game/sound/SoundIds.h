/*
 * Gives the sounds of the pack their indexes, music in front and effects from 20 on, and ties some
 * together: a combo count to its sound and an intro to the piece after it. SoundRequests walks the
 * music by counting up to the first end mark and sizes its table of start times by the second, so
 * a new sound belongs before the end mark of its block.
 */
#pragma once

#include <algorithm>
#include <optional>

namespace brothwick {

// The numbers of the sounds in the pack "sound".
enum SoundId : int {
  // Music.
  RESSND_BGM_BATTLE_A = 0,
  RESSND_BGM_BATTLE_B = 1,
  RESSND_BGM_BATTLE_C = 2,
  RESSND_BGM_TITLE_INTRO = 3,
  RESSND_BGM_MAIN = 4,
  RESSND_BGM_MAIN_INTRO = 5,
  RESSND_BGM_TITLE = 6,
  RESSND_BGM_MAKING_INTRO = 7,
  RESSND_BGM_MAKING = 8,
  RESSND_BGM_PASS = 9,
  RESSND_BGM_VALLEY = 10,
  RESSND_BGM_TALLY = 11,
  RESSND_BGM_HARBOUR = 12,
  RESSND_BGM_HEIGHTS = 13,
  // Comes to 14; the numbers from here to 19 name no sound.
  RESSND_BGM_END,

  // Effects.
  RESSND_SE_01 = 20,
  RESSND_SE_KIRAN = 21,
  RESSND_SE_PINGPONG = 22,
  RESSND_SE_YOROKOBI = 23,
  RESSND_SE_KANASHIMI = 24,
  RESSND_SE_HEAL = 25,
  RESSND_SE_AURA = 26,
  RESSND_SE_COMBO_0 = 27,
  RESSND_SE_COMBO_1 = 28,
  RESSND_SE_COMBO_2 = 29,
  RESSND_SE_COMBO_3 = 30,
  RESSND_SE_WATER = 31,
  RESSND_SE_MONEY_SHUKKIN = 32,
  RESSND_SE_PARAM_UP = 33,
  RESSND_SE_PARAM_DOWN = 34,
  RESSND_SE_PANEL_HIGH = 35,
  RESSND_SE_PANEL_LOW = 36,
  RESSND_SE_SASAXTU = 37,
  RESSND_SE_SEIMEN_VIB = 38,
  RESSND_SE_CHARGE = 39,
  RESSND_SE_ROULETTE = 40,
  RESSND_SE_CRITICAL = 41,
  RESSND_SE_MONEY_NYUUKIN = 42,
  RESSND_SE_DENKYU = 43,
  RESSND_SE_GOUKEICHI = 44,
  RESSND_SE_KIRAN_2 = 45,
  RESSND_SE_RAMEN = 46,
  RESSND_SE_MISS = 47,
  RESSND_SE_SECCHI = 48,
  RESSND_SE_DESTRUCT = 49,
  RESSND_SE_ICON_FLY = 50,
  RESSND_SE_DRUMROLL = 51,
  RESSND_SE_DAMAGE = 52,
  RESSND_SE_AURA_2 = 53,
  RESSND_SE_MORNING = 54,
  RESSND_SE_NIGHT = 55,
  RESSOUND_SND_END
};

// Higher from one combination to the next.
constexpr SoundId GetComboSound(int combo) {
  // A combo of 2 gives 29, and one of 7 would give 34 but is held at 30. The plus sign makes an
  // int of the enumerator, as std::min wants two of one type.
  return static_cast<SoundId>(std::min(RESSND_SE_COMBO_0 + combo, +RESSND_SE_COMBO_3));
}

// What an intro leads into; none for anything else.
constexpr std::optional<SoundId> GetPieceOf(int sound) {
  switch (sound) {
    case RESSND_BGM_TITLE_INTRO: return RESSND_BGM_TITLE;
    case RESSND_BGM_MAIN_INTRO: return RESSND_BGM_MAIN;
    case RESSND_BGM_MAKING_INTRO: return RESSND_BGM_MAKING;
    default: return std::nullopt;
  }
}

}  // namespace brothwick
