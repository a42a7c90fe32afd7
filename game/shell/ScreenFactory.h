#pragma once

#include "game/player/Get.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class MyFormBase;

namespace data {
class EnemyStoreModel;
class EvMessage;
class RallyData;
class Region;
class Review;
}  // namespace data

// Makes the screens that rules ask for: events, prizes, and later the company and its shops. The
// screens register the real one, and tests one that takes notes.
class ScreenFactory {
 public:
  virtual ~ScreenFactory() = default;

  using Screen = Ref<MyFormBase>;

  // Texts take what stands in their placeholders, between tabs.
  virtual Screen MakeTalkForm(int talk, int charType, int charIndex, StringView replacement) = 0;
  virtual Screen MakeNews(int article, StringView replacement) = 0;
  virtual Screen MakeEvent(const data::EvMessage& message, StringView replacement) = 0;

  virtual Screen CreateGetEvent(const Get& reward) = 0;  // shows it and hands it over
  virtual Screen CreateFindRally(data::RallyData& rally) = 0;
  virtual Screen CreateFindReview(data::Review& review) = 0;
  virtual Screen CreateFindRegion(data::Region& region) = 0;
  virtual Screen CreateFindMuseum() = 0;  // the second map

  enum class Material { Noodles, Soup, Topping };
  virtual Screen CreateArrivalMaterial(Material kind, const Vector<int>& rows) = 0;

  virtual Screen CreateTutorialRamen() = 0;
  virtual Screen CreateTutorialFull() = 0;
};

}  // namespace brothwick
