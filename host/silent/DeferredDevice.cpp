/*
 * Records writes, clears and draws as orders, and carries them out on a real device only when
 * ReadTexture asks for pixels. Textures have ids of their own here, and MakeReal creates their
 * counterparts when an order or a reading needs them. ForgetWhatIsCovered thins the list when it
 * has grown long and again before it is carried out. A destroyed texture stays on record as long
 * as a kept drawing reads it.
 */
#include "host/silent/DeferredDevice.h"

#include <algorithm>
#include <stdexcept>

namespace brothwick::host {

TextureId DeferredDevice::CreateTexture(int width, int height, Channels channels, Filter filter) {
  const int most = GetMaxTextureSize();
  if (width < 1 || height < 1 || width > most || height > most) return 0;
  // Ids count up from 1, since 0 stands for failure here and for the screen elsewhere.
  textures_.emplace(++lastTexture_, Texture{width, height, channels, filter});
  living_.insert(lastTexture_);
  return lastTexture_;
}

void DeferredDevice::WriteTexture(TextureId texture, PixelRect area,
                                  std::span<const uint8_t> pixels) {
  const Texture& written = textures_.at(texture);
  if (!area.IsWithin(written.width, written.height) ||
      pixels.size() < static_cast<size_t>(area.width) * area.height * 4) {
    throw std::out_of_range("A texture was given pixels that do not fit");
  }
  // The pixels are copied, as the order may wait long after this call. They take four bytes each,
  // so a 10 by 10 area needs 400.
  Add(texture, Writing{area, {pixels.begin(), pixels.end()}});
}

std::vector<uint8_t> DeferredDevice::ReadTexture(TextureId texture, PixelRect area) {
  CarryOut();
  return real_->ReadTexture(MakeReal(texture ? texture : screen_), area);
}

void DeferredDevice::Clear(uint32_t rgba) {
  if (target_ == 0) ++frame_;  // each begins with an empty screen
  // The screen's id is settled now, so a later SetScreen doesn't move this order.
  Add(target_ ? target_ : screen_, Clearing{rgba});
}

void DeferredDevice::Draw(const Figures& figures) {
  draws_ += static_cast<int>(figures.runs.size());
  Add(target_ ? target_ : screen_, Drawing{{figures.vertices.begin(), figures.vertices.end()},
                                           {figures.indices.begin(), figures.indices.end()},
                                           {figures.runs.begin(), figures.runs.end()},
                                           figures.placement});
}

void DeferredDevice::Add(TextureId target, decltype(Order::what) what) {
  orders_.push_back({target, frame_, std::move(what)});
  if (orders_.size() < manyOrders_) return;
  ForgetWhatIsCovered();
  // The limit grows with what is left, so that a long list isn't walked on every call: if 300
  // orders stay, the next walk comes at 856.
  manyOrders_ = 2 * orders_.size() + 256;
}

// Walks back in time with the textures whose pixels still matter at that moment.
void DeferredDevice::ForgetWhatIsCovered() {
  std::set<TextureId> seen = living_;
  // A covered texture leaves `seen` but stays in `used`, because the kept orders still need its
  // entry.
  std::set<TextureId> used = living_;
  std::map<TextureId, std::set<int>> frames;
  const auto isForgotten = [&](const Order& order) {
    if (!seen.contains(order.target)) return true;
    // The covering order itself stays: of clear, draw, clear, draw on one target, the last two are
    // kept, unless a kept drawing in between reads the earlier picture.
    if (Covers(order)) seen.erase(order.target);
    const auto* drawing = std::get_if<Drawing>(&order.what);
    if (!drawing) return false;
    // Some surfaces are painted over in every frame, but never cleared.
    constexpr size_t kMostFrames = 16;
    std::set<int>& itsFrames = frames[order.target];
    itsFrames.insert(order.frame);
    // Counted backwards, drawings from 16 different frames stay; those from the 17th and before
    // are dropped.
    if (itsFrames.size() > kMostFrames) return true;
    for (const Run& run : drawing->runs) {
      for (const TextureId source : {run.image, run.glyphs}) {
        seen.insert(source);
        used.insert(source);
      }
    }
    return false;
  };
  // Run in reverse, this gathers the kept orders at the end of the vector in their old sequence,
  // so the front can be cut off.
  const auto kept = std::remove_if(orders_.rbegin(), orders_.rend(), isForgotten);
  orders_.erase(orders_.begin(), kept.base());
  std::erase_if(textures_, [&](const auto& entry) {
    const bool isGone = !used.contains(entry.first);
    if (isGone && entry.second.real) real_->DestroyTexture(entry.second.real);
    return isGone;
  });
}

bool DeferredDevice::Covers(const Order& order) const {
  if (std::holds_alternative<Clearing>(order.what)) return true;
  const auto* writing = std::get_if<Writing>(&order.what);
  if (!writing) return false;
  const Texture& texture = textures_.at(order.target);
  return writing->area == PixelRect{0, 0, texture.width, texture.height};
}

void DeferredDevice::CarryOut() {
  ForgetWhatIsCovered();
  if (!real_) real_ = MakeOffscreenDevice();
  for (Order& order : orders_) CarryOut(order);
  orders_.clear();
}

void DeferredDevice::CarryOut(Order& order) {
  const TextureId target = MakeReal(order.target);
  if (const auto* writing = std::get_if<Writing>(&order.what)) {
    return real_->WriteTexture(target, writing->area, writing->pixels);
  }
  real_->SetTarget(target);
  if (const auto* clearing = std::get_if<Clearing>(&order.what)) {
    return real_->Clear(clearing->rgba);
  }
  auto& drawing = std::get<Drawing>(order.what);
  for (Run& run : drawing.runs) {
    // The ids are replaced in the order itself, so it can be carried out only once; the list is
    // cleared afterwards.
    run.image = MakeReal(run.image);
    run.glyphs = MakeReal(run.glyphs);
  }
  real_->Draw({drawing.vertices, drawing.indices, drawing.runs, drawing.placement});
}

TextureId DeferredDevice::MakeReal(TextureId texture) {
  if (texture == 0) return 0;
  Texture& made = textures_.at(texture);
  if (made.real == 0) {
    made.real = real_->CreateTexture(made.width, made.height, made.channels, made.filter);
  }
  return made.real;
}

}  // namespace brothwick::host
