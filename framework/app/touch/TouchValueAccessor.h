#pragma once

namespace brothwick {

// How touch areas read and change the values of a screen: which row is selected, how loud the music
// is. Every form is one.
class TouchValueAccessor {
 public:
  virtual int GetTouchValue(int type, int index) = 0;
  virtual void SetTouchValue(int type, int value) = 0;

 protected:
  ~TouchValueAccessor() = default;
};

}  // namespace brothwick
