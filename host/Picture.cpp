/*
 * Converts between image files in memory and plain RGBA pixels, four bytes each. DecodePicture
 * tells JPEG by its first two bytes and leaves everything else to the PNG reader, which refuses
 * what it does not know. Bad input gives an empty result when decoding, whereas a failure to
 * encode throws.
 */
#include "host/Picture.h"

#include <csetjmp>
#include <cstdio>
#include <png.h>
#include <stdexcept>

// Needs the types of <cstdio>.
#include <jpeglib.h>

namespace brothwick::host {
namespace {

// Checked before the pixels are allocated, so a header alone cannot ask for more than 8192 * 8192
// * 4 bytes, which is 256 MiB.
constexpr int kMaxSide = 8192;

bool IsReasonable(uint32_t width, uint32_t height) {
  return width > 0 && height > 0 && width <= kMaxSide && height <= kMaxSide;
}

std::optional<Picture> DecodePng(std::span<const uint8_t> file) {
  png_image png{};
  png.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&png, file.data(), file.size())) return {};
  std::optional<Picture> picture;
  if (IsReasonable(png.width, png.height)) {
    png.format = PNG_FORMAT_RGBA;
    picture = Picture{static_cast<int>(png.width), static_cast<int>(png.height), {}};
    // The size follows from the format set above: 2 by 3 pixels take 24 bytes.
    picture->rgba.resize(PNG_IMAGE_SIZE(png));
    if (!png_image_finish_read(&png, nullptr, picture->rgba.data(), 0, nullptr)) picture.reset();
  }
  // When the size was refused, the reading never finished, and this call releases what its
  // beginning had allocated.
  png_image_free(&png);
  return picture;
}

// The library reports a damaged file by a jump, which must not pass over anything that needs
// destruction: hence a reader whose members outlive the jump.
class JpegReader {
 public:
  JpegReader() {
    info_.err = jpeg_std_error(&errors_);
    // The library's own handler would end the process. This one finds the reader through
    // client_data and jumps back into Read.
    errors_.error_exit = [](j_common_ptr info) {
      std::longjmp(static_cast<JpegReader*>(info->client_data)->failed_, 1);
    };
    errors_.output_message = [](j_common_ptr) {};
    jpeg_create_decompress(&info_);
    info_.client_data = this;
  }
  ~JpegReader() { jpeg_destroy_decompress(&info_); }
  JpegReader(const JpegReader&) = delete;

  bool Read(std::span<const uint8_t> file) {
    // Gives 0 when first passed and 1 after a jump. It has to come before the library calls below,
    // since each of them may jump here.
    if (setjmp(failed_)) return false;
    jpeg_mem_src(&info_, file.data(), file.size());
    jpeg_read_header(&info_, TRUE);
    if (!IsReasonable(info_.image_width, info_.image_height)) return false;
    // An extension of libjpeg-turbo that writes four bytes for each pixel, with alpha opaque;
    // rowSize counts on it.
    info_.out_color_space = JCS_EXT_RGBA;
    jpeg_start_decompress(&info_);
    const size_t rowSize = size_t{4} * info_.output_width;
    picture_.width = static_cast<int>(info_.output_width);
    picture_.height = static_cast<int>(info_.output_height);
    picture_.rgba.resize(rowSize * info_.output_height);
    while (info_.output_scanline < info_.output_height) {
      // The library itself advances output_scanline, which serves both as the loop's counter and
      // as the place of the next row.
      JSAMPROW row = picture_.rgba.data() + rowSize * info_.output_scanline;
      jpeg_read_scanlines(&info_, &row, 1);
    }
    // A file that was cut off is filled up with grey, and only a warning tells.
    return errors_.num_warnings == 0;
  }
  Picture Take() { return std::move(picture_); }

 private:
  jpeg_decompress_struct info_{};
  jpeg_error_mgr errors_{};
  std::jmp_buf failed_;
  Picture picture_;
};

}  // namespace

std::optional<Picture> DecodePicture(std::span<const uint8_t> file) {
  if (file.size() >= 2 && file[0] == 0xFF && file[1] == 0xD8) {
    JpegReader jpeg;
    if (!jpeg.Read(file)) return {};
    return jpeg.Take();
  }
  return DecodePng(file);
}

std::vector<uint8_t> EncodePng(const Picture& picture) {
  png_image png{};
  png.version = PNG_IMAGE_VERSION;
  png.width = static_cast<png_uint_32>(picture.width);
  png.height = static_cast<png_uint_32>(picture.height);
  png.format = PNG_FORMAT_RGBA;
  // An upper bound for the file. Writing replaces it with the true length, to which the vector is
  // cut below.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
  std::vector<uint8_t> file(size);
  if (!png_image_write_to_memory(&png, file.data(), &size, 0, picture.rgba.data(), 0, nullptr)) {
    throw std::runtime_error(std::string("Could not encode a picture: ") + png.message);
  }
  file.resize(size);
  return file;
}

}  // namespace brothwick::host
