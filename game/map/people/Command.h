#pragma once

#include <array>
#include <cstring>

#include "runtime/compat/Numbers.h"
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// What somebody on the map does next. Each kind of it is a struct of ints that names them and has a
// number, kCode:
//
//   struct MoveTo { static constexpr int kCode = SCR_MOVE; int x, y; };
//
// A command holds any of them by value, so that a queue of them is one block of memory. New ints
// come last: commands of older games lack them, and they keep their defaults.
class Command {
 public:
  Command() = default;  // to be loaded
  template <class Step>
  Command(const Step& step) : code_(Step::kCode) {
    Set(step);
  }

  int GetCode() const { return code_; }
  template <class Step>
  bool Is() const {
    return code_ == Step::kCode;
  }
  template <class Step>
  Step Get() const {
    Step step;
    if constexpr (!std::is_empty_v<Step>) {
      const int known = std::min(length_, kLength<Step>);
      std::memcpy(static_cast<void*>(&step), places_.data(), known * sizeof(int));
    }
    return step;
  }
  template <class Step>
  void Set(const Step& step) {
    static_assert(sizeof(Step) <= sizeof(places_));
    if constexpr (!std::is_empty_v<Step>) std::memcpy(places_.data(), &step, sizeof(Step));
    length_ = kLength<Step>;
  }

  String ToString() const {  // its numbers, for the log
    String text = JInteger::ToString(code_);
    for (int i = 0; i < length_; i++) text += u"," + JInteger::ToString(places_[i]);
    return text;
  }

  template <class Archive>
  void Fields(Archive& ar) {
    Array<int> places(std::span<const int>(places_.data(), length_));
    ar(code_, places);
    length_ = std::min(places.Length(), kPlaces);
    std::copy_n(places.begin(), length_, places_.begin());
  }

 private:
  static constexpr int kPlaces = 16;
  template <class Step>
  static constexpr int kLength = std::is_empty_v<Step> ? 0 : sizeof(Step) / sizeof(int);

  int code_ = -1;
  int length_ = 0;
  std::array<int, kPlaces> places_{};
};

}  // namespace brothwick
