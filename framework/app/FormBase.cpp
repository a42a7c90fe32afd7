/*
 * Passes a form's soft labels to the canvas and its stack changes to its manager; without a
 * manager these calls do nothing.
 */
#include "framework/app/FormBase.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"

namespace brothwick {

void FormBase::SetSoftLabel(StringView left, StringView right, std::optional<String> soft3,
                            std::optional<String> soft4) {
  if (!CheckUsable()) return;
  softLabels_ = {String(left), String(right), std::move(soft3), std::move(soft4)};
  Canvas::GetInstance().SetSoftLabel(softLabels_);
}

void FormBase::Push(Ref<FormBase> form) {
  if (formManager_) formManager_->Push(this, std::move(form));
}

void FormBase::Pop() {
  if (formManager_) formManager_->Pop(this);
}

void FormBase::SetFrameRate(int frameRate, int updateFrameRate, bool frameSkip) {
  frameRate_ = frameRate;
  // SetFrameRate(30, -1, false) gives 30 for both; with -1 twice both follow the manager.
  updateFrameRate_ = updateFrameRate == -1 ? frameRate : updateFrameRate;
  frameSkip_ = frameSkip;
}

}  // namespace brothwick
