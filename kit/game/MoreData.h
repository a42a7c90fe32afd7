#pragma once

#include "game/data/Review.h"
#include "game/data/StoreParts.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {
class Clerk;
struct NoodlesParams;
}  // namespace brothwick

// What else clerks and the rows of the data tables can tell.
namespace brothwick::data {

class BaseDataExt;
class ClerkSkill;
class Customer;
class GrowingMaterial;
class InstantNoodles;
class MasterModel;
class Region;
class SoupMaterial;

bool IsMaxNum(const BaseDataExt& goods);  // the player can hold no more
Vector<int> GetAllParam(const GrowingMaterial& material);

Ptr<const ClerkSkill> GetPeculiarSkill(const Clerk& clerk);
bool IsPeculiarSkillLvMax(const Clerk& clerk);
int GetMasterNum(const Clerk& clerk);  // how often the present course was completed
// None that a clerk of this level has not learned yet, unless they completed the course before.
Ptr<const ClerkSkill> GetLearnSkill(const MasterModel& master, int index, int lv, bool isCompleted);

String GetWaterRatioStr(const InstantNoodles& noodles);
String GetParamShapeStr(const InstantNoodles& noodles);
// How noodles and soup match as far as a single soup material can tell; 1 without one.
int GetCompatiNoodles(const NoodlesParams& noodles, int soupType, Ptr<const SoupMaterial> material);

String GetLikeSoup(const Customer& customer);
int IndexOfCustomer(const Region& region, const Customer& customer);  // 0 for one from elsewhere

enum class Wording { Sentence, WordAlone };
String CompStr(Review::Comparison comparison, Wording wording = Wording::Sentence);

int GetChairNum(StoreParts::Type type, int frame);  // that belong to a counter

}  // namespace brothwick::data
