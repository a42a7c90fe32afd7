#pragma once

#include <memory>
#include <string>

#include "host/Typeface.h"
#include "tools/draw/Picture.h"

namespace brothwick::draw {

// Writes plain letters into a picture, where it is already painted.
class Lettering {
 public:
  static constexpr int kSize = 12;

  void Write(Picture& page, Point pen, const std::string& text, Colour colour) const;

 private:
  std::unique_ptr<host::TypefaceLibrary> typefaces_ = host::OpenSystemTypefaces();
  std::shared_ptr<host::Typeface> font_ = typefaces_->Load("default");
};

}  // namespace brothwick::draw
