/*
 * Masks the listed words when the language is Japanese and otherwise returns a copy of the text.
 * The word list is turned into a BannedWords once, on the first call, and serves the later ones.
 */
#include "kit/game/BlockWords.h"

#include "framework/text/Language.h"
#include "game/data/BannedWords.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

constexpr StringView kWords =
    u"えっち、すけべ、へんたい、ろりこん、おっぱい、ぱいずり、おしり、ちんちん、ちんこ、ちんぽ、"
    u"まんこ、きんたま、くりとりす、くんにりんぐす、ふぇらちお、おなにー、せっくす、れいぷ、"
    u"ぺにす、あなる、ばいぶれーたー、こんどーむ、ぽるの、ぬーど、すとりっぷ、ぱんちら、"
    u"のーぱん、のーぶら、ぶらじゃー、ぱんてぃ、うんこ、うんち、おしっこ、しょんべん、"
    u"変態、巨乳、爆乳、乳首、乳房、全裸、性交、性器、性欲、自慰、愛撫、陰部、陰毛、陰茎、"
    u"肛門、勃起、射精、精液、淫乱、痴漢、痴女、強姦、輪姦、売春、援助交際、小便、大便、尿、糞、"
    u"_sex_、";

}  // namespace

String ConvBlockWord(StringView text) {
  static const BannedWords words(kWords);
  return Config::LANGUAGE == Language::JAPANESE ? words.Mask(text) : String(text);
}

}  // namespace brothwick
