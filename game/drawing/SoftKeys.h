#pragma once

#include "framework/app/Keys.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// What a soft key of the game may say.
enum SoftLabel : int {
  SOFT_NONE,
  SOFT_KETTEI,
  SOFT_SYURYOU,
  SOFT_MODORU,
  SOFT_SAVE,
  SOFT_MENU,
  SOFT_MY,
  SOFT_HIGH_RANK,
  SOFT_SITE,
  SOFT_SYOUSAI,
  SOFT_HAZUSU,
  SOFT_ROTATE,
  SOFT_KIRIKAE,
  SOFT_MAP,
  SOFT_SETTEI,
  SOFT_RENAME,
  SOFT_TOJIRU,
  SOFT_DOUI,
  SOFT_KIYAKU,
  SOFT_RIREKI,
  SOFT_COMP,
  SOFT_KAIKO,
  SOFT_SKILL,
  SOFT_KANRYOU,
  SOFT_VORAZUR,
  SOFT_TEKKYO,
  SOFT_BUY,
  SOFT_SALE,
  SOFT_LV,
  SOFT_ZOOM,
  SOFT_INFO,
  SOFT_SUBETE,
  SOFT_AISYOU,
  SOFT_CODE,
  SOFT_RESTORE,
};

StringView TextOf(SoftLabel label);  // in Japanese; whoever draws it translates it

// Whether one of these keys went down in this frame. Asking uses the press up: whoever asks again
// hears no.
bool IsPushKey(int keys);
// Whether the soft key that says this was pressed in this frame, or one of the other keys. A press
// of a soft key that says something else waits for the next question.
bool IsPushSoftLabel(SoftLabel label, int keys = 0);

}  // namespace brothwick
