#pragma once

#include <climits>
#include <cstdint>
#include <optional>
#include <span>

#include "framework/app/touch/TouchOption.h"
#include "runtime/compat/Ref.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class SurfaceBase;

// One touch area: a rectangle in the units of its surface, registered while a form draws what is to
// be touched. It lives for one drawn frame. `id` is its kind and `value` tells it from others of
// its kind; both together are its key, by which it is known again in the next frame.
struct TouchComponent {
  static constexpr int kNoPaint = INT_MAX;

  Ptr<SurfaceBase> surface;
  int id = -1;
  Rect area;
  int value = 0;
  std::optional<TouchOption> option;
  int paintX = kNoPaint, paintY = kNoPaint;  // where its picture was drawn
  int paintFrame = 0;

  static int64_t GetKey(int id, int value) {
    return static_cast<int64_t>(id) << 32 | static_cast<uint32_t>(value);
  }
  static int GetId(int64_t key) { return static_cast<int>(key >> 32); }
  static int GetValue(int64_t key) { return static_cast<int>(key); }

  int64_t GetKey() const { return GetKey(id, value); }
  bool Check(int flags) const { return option && (option->flag & flags) != 0; }
  int GetPriority() const;  // higher ones are asked first
  void SetPaint(int atX, int atY, int frame = 0) { paintX = atX, paintY = atY, paintFrame = frame; }
};

// The ones to be asked first come last; equals keep their order. Unlike std::stable_sort it asks
// for no memory.
void SortByPriority(std::span<Ref<TouchComponent>> components);

}  // namespace brothwick
