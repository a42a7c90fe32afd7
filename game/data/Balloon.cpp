/*
 * Holds the built-in balloon texts and reads the rows that add to them or replace them. An id
 * means the same number in both places: it is the position in the array here and the row in
 * fukidashiList_. Built-in texts are kept in Japanese and translated when drawn, while a row
 * brings both languages and picks one as it loads.
 */
#include "game/data/Balloon.h"

#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {
namespace {

// The position is the id, so an entry put in between shifts the ids of those after it. Fewer
// entries than ID_END would still compile and leave blank texts at the end, while more would not
// compile.
constexpr std::array<Balloon::Text, ID_END> kBuiltInTexts = {{
    {u"不足", true},
    {u"お金が足りない", true},
    {u"高い…", true},
    {u"お目が高い"},
    {u"お腹いっぱい"},
    {u"効果なし…"},
    {u"成功!"},
    {u"大成功!!"},
    {u"並び過ぎ…", true},
    {u"他に行こう…", true},
    {u"このﾗｰﾒﾝの"},
    {u"スキルは…"},
    {u"これじゃ!!"},
    {u"解析結果は…"},
    {u"失敗じゃ…"},
    {u"新ﾒﾆｭｰだ"},
    {u"新しいのだ"},
    {u"新しいねぇ"},
    {u"定番の醤油"},
    {u"味噌が好き"},
    {u"豚骨っていいよね"},
    {u"塩だよ  "},
    {u"魚介のうまみが…"},
    {u"これ旨いんだよ"},
    {u"香りがいいんだよ"},
    {u"濃いめにしよう"},
    {u"麺がやみつき"},
    {u"小麦の香りが"},
    {u"喉ごしがいい"},
    {u"最高に好み"},
    {u"好きなのあった!!"},
    {u"これこれ!!"},
    {u"どれにしよう"},
    {u"お腹すいたなー"},
    {u"えーっと…"},
    {u"今日はどれかな"},
    {u"ふーむ…"},
    {u"迷うなー"},
    {u"あとこれ"},
    {u"これも"},
    {u"ﾄｯﾋﾟﾝｸﾞ追加だ"},
    {u"ごくり…"},
    {u"楽しみ"},
    {u"きたきた"},
    {u"おいしそう"},
    {u"いただきまーす"},
    {u"さー食べるぞー"},
    {u"あちち"},
    {u"やっときた"},
    {u"じゅるり"},
    {u"ふー食べた食べた"},
    {u"おいしかった"},
    {u"まんぷく～"},
    {u"もう食べられない"},
    {u"まだかなー"},
    {u"そろそろ帰る？"},
    {u"足が疲れた…"},
    {u"休憩終わっちゃう"},
    {u"おそい…"},
    {u"いい香り～"},
    {u"食欲を誘う香りだ"},
    {u"いいにおい"},
    {u"よだれが…"},
    {u"ごしごし"},
    {u"じゃぶじゃぶ"},
    {u"ふむふむ"},
    {u"なるほど"},
    {u"ごくごく"},
    {u"喉かわいた"},
    {u"お願いします"},
    {u"むむむ"},
    {u"ピッ"},
    {u"スイッチオン"},
    {u"トントン"},
    {u"ふんふん"},
    {u"うおおおお"},
    {u"ピッピッ"},
    {u"ふー"},
    {u"休もう"},
    {u"完了"},
    {u"道がない", true},
    {u"いらっしゃい!!"},
    {u"いらっしゃいませー!!"},
    {u"しゃっせー!!"},
    {u"了解!!"},
    {u"かしこまり!!"},
    {u"へいおまち!!"},
    {u"おまちどうさま"},
    {u"ありがとうございました!!"},
    {u"またどうぞ!!"},
    {u"またお願いします!!"},
    {u"多いなぁ…", true},
    {u"お腹苦しい…", true},
    {u"ﾎﾞﾘｭｰﾑ多い…", true},
    {u"残します…", true},
    {u"もう無理…", true},
    {u""},
    {u""},
    {u""},
    {u"もう１軒行こう"},
    {u"次の店行こう"},
    {u"さあ次の店だ"},
}};

}  // namespace

// Throws for an id outside 0 to ID_END - 1.
const Balloon::Text& Balloon::GetBuiltInText(int id) { return kBuiltInTexts.at(id); }

bool Balloon::Exists(int id) {
  // One source is enough: a built-in text needs no row, and a row may lie beyond ID_END.
  return (id >= 0 && id < ID_END) || DataTables::GetInstance().fukidashiList_.HasIndex(id);
}

void Balloon::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  const String japanese = columns.GetString();
  // Both languages are read whichever is wanted, because the picture and the colour follow them in
  // the row.
  const String english = columns.GetString();
  text_ = Language::English() ? english : japanese;
  imgID_ = columns.GetInt();
  isRed_ = columns.GetInt() != 0;
}

}  // namespace brothwick::data
