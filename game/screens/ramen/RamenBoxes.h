#pragma once

#include <functional>

#include "game/forms/SubForm.h"
#include "game/screens/ramen/RamenEntry.h"
#include "game/screens/ramen/RamenValues.h"

namespace brothwick {

class RamenRecipe;

namespace data {
class Bowl;
class RallyData;
}  // namespace data

// In any size. The middle of its foot stands at that place.
void DrawScaledRamen(Graphics& g, Point foot, const RamenRecipe& ramen, const data::Bowl& bowl,
                     float scale);

// In letters that fit, down to small ones. Even longer names run through their field, while only
// the chosen one may move.
void DrawRamenName(SubForm& form, Graphics& g, StringView name, Point place, int width,
                   bool isFocused = true);

// How the windows of menu and book show ramen: a list, and below it a box about the chosen one.
struct RamenShelf {
  const Vector<RamenEntry>& ramen;
  const data::Bowl& bowl;  // for those that no shop sells
  bool hasRoom = false;    // then a last row is there to add one
  TouchCommand::Hint mark = TouchCommand::Hint::Shown;
  // Over its picture, in place of its shop's mark.
  std::function<void(const RamenRecipe& ramen, Point corner)> drawMarks = {};
  // How it would do in a rally, in place of its price and time: see ForeseeRally.
  std::function<int(const RamenRecipe& ramen)> foresee = {};
  // In place of a value that something will change.
  std::function<bool(const RamenRecipe& ramen, ItemParam value, const Rect& cell)> drawChange = {};
};
void ResetRamenShelf(SubForm& form);
void DrawRamenShelf(SubForm& form, Graphics& g, const RamenShelf& shelf);

// The same for what is sold beside them. A row has a picture at the left, and four values: those
// above can be large.
enum class LastRow { Food, Room };
void DrawFoodShelf(SubForm& form, Graphics& g, int count, LastRow last,
                   const std::function<void(int entry, Point corner)>& draw,
                   TouchCommand::Hint mark = TouchCommand::Hint::Shown);
void DrawFoodRow(SubForm& form, Graphics& g, Point corner, StringView name, int nameX,
                 bool isFocused);
// The plate for a bowl that is drawn at 0, 0; it appears there at half its size.
void DrawFoodBowl(Graphics& g, Point corner, const std::function<void()>& draw);
void DrawFoodValue(Graphics& g, Point corner, int place, StringView label, int value,
                   const std::function<bool(const Rect& cell)>& drawChange = {});

// Where rivals press on a value or judges want it, that takes turns with what stands there else.
// The loss ends at x.
inline bool IsMarksTurn(const SubForm& form) { return form.loopCounter_ / 20 % 2 == 0; }
void DrawRivalLoss(Graphics& g, int x, int y, int percent);

// What now and then takes the place of a value or its name.
struct RamenMarks {
  DrawParamChange drawChange = {};
  Ptr<const data::RallyData> rally;  // whose judges want some of them, or like soup and noodles
};

// What it is worth, or what is in it: arrows beside the box turn the window's page.
enum RamenPage : int { RAMEN_PAGE_VALUES, RAMEN_PAGE_FEATURES, RAMEN_PAGE_END };
void DrawRamenValues(SubForm& form, Graphics& g, const RamenRecipe& ramen,
                     const RamenMarks& marks = {});
inline constexpr Rect kRamenValues{8, 171, 215, 41};

// One value of the first page, and that page alone.
void DrawRamenParam(const SubForm& form, Graphics& g, const RamenRecipe& ramen, RamenParam param,
                    Point corner, const RamenMarks& marks = {});
void DrawRamenParams(SubForm& form, Graphics& g, const RamenRecipe& ramen, int y,
                     const RamenMarks& marks);

}  // namespace brothwick
