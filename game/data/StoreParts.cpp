/*
 * Turns the type of a shop part into what is needed to draw it: a table row, a sheet, a frame and
 * a picture. Fixed types are their own row, while the five exchangeable ones are looked up in the
 * shop's pattern; GetLook does this once for all types. The rest loads parts and patterns and puts
 * a part's effect into words.
 */
#include "game/data/StoreParts.h"

#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/PlayerIds.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void StoreParts::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  type_ = static_cast<Type>(columns.GetInt());
  imgID_ = columns.GetInt();
  firstGet_ = Lib::ToFlag(columns.GetInt() == 0);
  effectType_ = static_cast<Effect>(columns.GetInt());
  effectValue_ = columns.GetInt();
  price_ = columns.GetInt();
}

// What the player has from the start, or cannot choose, is nothing new.
void StoreParts::NewGame() {
  find_ = firstGet_;
  new_ = Lib::ToFlag(GetPart(type_) && !IsFound());
}

// The two enums differ in order: TYPE_FLOOR precedes TYPE_WALL, but ID_WALL precedes ID_FLOOR. An
// offset between them would mix up the parts.
std::optional<StorePatternPart> StoreParts::GetPart(Type type) {
  switch (type) {
    case TYPE_FLOOR: return ID_FLOOR;
    case TYPE_WALL: return ID_WALL;
    case TYPE_ENTRANCE: return ID_ENTRANCE;
    case TYPE_CHAIR: return ID_CHAIR;
    case TYPE_COUNTER: return ID_COUNTER;
    default: return std::nullopt;
  }
}

int StoreParts::ConvTypeToModelID(Type type, const Array<int>& pattern) {
  const auto part = GetPart(type);
  return part ? pattern[*part] : type;
}

StoreParts::Sheet StoreParts::GetSeb(Type type) {
  // Listed in the order of Type; at() throws for TYPE_NONE and TYPE_END.
  constexpr std::array<Sheet, TYPE_END> kSheets = {SEB_WAIT_FLOOR,     SEB_FLOOR, SEB_WALL,
                                                   SEB_TICKET_MACHINE, SEB_FLOOR, SEB_WALL,
                                                   SEB_ENTRANCE,       SEB_CHAIR, SEB_COUNTER};
  return kSheets.at(type);
}

// Ticket frames mirror in pairs: 0 and 1 become 6 and 7, 2 and 3 become 4 and 5, and back.
// Counters and entrances swap 0 with 3 and 1 with 2. Counter corners swap 5 with 7, while 4 and 6
// stay.
int StoreParts::GetReverseFrame(Type type, int frame) {
  if (type == TYPE_TICKET && frame < 8) return 6 - frame / 2 * 2 + frame % 2;  // two looks a side
  if (type != TYPE_COUNTER && type != TYPE_ENTRANCE) return frame;
  if (frame < 4) return 3 - frame;
  if (type == TYPE_COUNTER && frame % 2 == 1) return frame % 4 == 1 ? 7 : 5;  // corners
  return frame;
}

// Corners are tried first, since such a cell also has single open sides. Top and left give 4,
// right and top 5, bottom and right 6, left and bottom 7. With two opposite sides the higher one
// wins: top and bottom give 2.
int StoreParts::GetWallFrame(const std::array<bool, 4>& ends) {
  for (int corner = 0; corner < 4; corner++) {
    if (ends[corner] && ends[(corner + 3) % 4]) return 4 + corner;
  }
  for (int side = 3; side >= 0; side--) {
    if (ends[side]) return side;
  }
  return -1;
}

StoreParts::Look StoreParts::GetLook(const Array<int>& pattern) {
  Look look;
  for (int type = 0; type < TYPE_END; type++) {
    look[type] = DataTables::GetInstance()
                     .storePartsList_[ConvTypeToModelID(static_cast<Type>(type), pattern)]
                     ->imgID_;
  }
  return look;
}

String StoreParts::GetEffectText() const {
  // Tested before the type, because type 0 is EFFECT_TYPE_REGULAR and a part without effect could
  // pass for one.
  if (effectValue_ == 0) return Language::LT(u"効果なし");
  switch (effectType_) {
    case EFFECT_TYPE_REGULAR: return Language::LT(u"常連UP");
    case EFFECT_TYPE_EAT_SPEED: return Language::LT(u"食事UP");
    case EFFECT_TYPE_SATIETY: return Language::LT(u"満腹UP");
    case EFFECT_TYPE_POPULAR: return Language::LT(u"人気UP");
    case EFFECT_TYPE_CHARRISMA: return Language::LT(u"ｶﾘｽﾏUP");
    case EFFECT_TYPE_GRADING: return Language::LT(u"採点UP");
  }
  return u"";
}

String StoreParts::GetEffectExplain() const {
  if (effectValue_ == 0) return Language::LT(u"特別な効果はありません");
  switch (effectType_) {
    case EFFECT_TYPE_REGULAR:
      return Language::LT(u"常連になりやすくなり<br>プレゼントを獲得しやすくなる");
    case EFFECT_TYPE_EAT_SPEED: return Language::LT(u"食べる早さがUPし<br>お店の回転が早くなる");
    case EFFECT_TYPE_SATIETY:
      return Language::LT(u"お客さんが満腹になりやすくなり<br><0>が獲得しやすくなる",
                          Language::LT(kPointName));
    case EFFECT_TYPE_POPULAR:
      return Language::LT(u"店舗の人気が<0>%UPし<br>来店率がUPする", effectValue_);
    case EFFECT_TYPE_CHARRISMA:
      return Language::LT(u"店舗のカリスマが<0>%UPし<br>お客さんのｵｰﾗが発生しやすくなる",
                          effectValue_);
    case EFFECT_TYPE_GRADING:
      return Language::LT(u"お客さんの食後の採点が<br>なんと+<0>点!!", effectValue_);
  }
  return u"";
}

void StorePattern::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  // ConvTypeToModelID indexes a pattern by StorePatternPart, so the order is wall, floor,
  // entrance, counter, chair.
  modelID_ = columns.GetIntArray();
}

}  // namespace brothwick::data
