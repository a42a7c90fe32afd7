#pragma once

#include <climits>
#include <functional>

#include "framework/render/Graphics.h"
#include "game/drawing/LibFlags.h"
#include "runtime/compat/JString.h"

namespace brothwick {

// A line of the debug menu: what it is about, how that stands now, and what the keys do to it.
struct DebugRow {
  String label;
  String value = u"";
  std::function<void(int step)> change = nullptr;  // the left key gives -1, the right one 1
  std::function<void()> choose = nullptr;
  int color = Graphics::WHITE;
  std::function<void(Graphics& g, int y)> draw = nullptr;  // a picture below it, from there on
};
using DebugRows = Vector<DebugRow>;

// The menu, and whatever it opens, is a list of rows. They are made anew in every frame; between
// the frames the function itself remembers what they need.
using DebugPage = std::function<DebugRows()>;

// A line for each row of a table.
template <class Table, class Make>
DebugRows ListRows(const Table& table, Make make) {
  DebugRows rows;
  for (const auto& row : table) rows.AddElement(make(*row));
  return rows;
}

// Moves a place in a list round its ends.
inline void Turn(int& place, int step, int count) { place = (place + step + count) % count; }

inline String Say(int64_t number) { return JString::ValueOf(number); }
inline String Say(Lib::Flag flag) { return flag == Lib::YES ? u"○" : u"×"; }
inline void Toggle(Lib::Flag& flag) { flag = Lib::ToFlag(flag != Lib::YES); }

// A number that the keys change within its limits.
inline DebugRow Count(StringView label, int& number, int least = 0, int most = INT_MAX) {
  return {.label = String(label), .value = Say(number), .change = [&number, least, most](int step) {
            number = static_cast<int>(std::clamp<int64_t>(int64_t{number} + step, least, most));
          }};
}

inline DebugRow Switch(StringView label, bool& isOn, StringView on, StringView off) {
  const auto turn = [&isOn] { isOn = !isOn; };
  return {.label = String(label),
          .value = String(isOn ? on : off),
          .change = [turn](int) { turn(); },
          .choose = turn};
}

}  // namespace brothwick
