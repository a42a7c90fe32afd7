/*
 * Sets up a clerk from his model and moves him to and from streams. Save and Load run through the
 * same Fields, so both keep one order. The take data is a shorter set, written in full and cut
 * down on reading.
 */
#include "game/player/Clerk.h"

#include "framework/io/SaveArchive.h"
#include "game/data/ClerkModel.h"

namespace brothwick {

Clerk::Clerk(const data::ClerkModel& model)
    : modelID_(model.id_),
      name_(model.name_),
      imgHead_(model.imgHead_),
      imgBody_(model.imgBody_),
      imgArm_(model.imgArm_),
      physicalMax_(model.physical_),
      salary_(model.salary_),
      contractMoney_(model.contractMoney_) {
  for (size_t i = 0; i < param_.size(); i++) param_[i] = model.param_[static_cast<int>(i)];
}

void Clerk::Save(OutputStream& out) {
  SaveArchive archive(out);
  Fields(archive);
}

void Clerk::Load(InputStream& in) {
  LoadArchive archive(in);
  Fields(archive);
}

void Clerk::SaveTakeData(OutputStream& out) {
  SaveArchive archive(out);
  archive(salary_, addParam_, addPhysical_);
}

void Clerk::LoadTakeData(InputStream& in, const data::ClerkModel& model) {
  LoadArchive archive(in);
  archive(salary_, addParam_, addPhysical_);
  // Half the pay, but no less than the model's: with 300 there, 1000 becomes 500 and 400 becomes
  // 300.
  salary_ = std::max(salary_ / 2, model.salary_);
  for (int& gain : addParam_) gain /= 2;
  addPhysical_ /= 2;
}

}  // namespace brothwick
