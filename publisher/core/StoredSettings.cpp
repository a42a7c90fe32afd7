/*
 * Reads and writes configure.set as plain lines, the version number first. LineWriter and
 * LineReader offer the same calls, so the one template Lines fixes the order of the values for
 * both ways. The values have no names in the file: a new one belongs at the end, under a new
 * version, or it shifts those after it.
 */
#include "publisher/core/StoredSettings.h"

#include <algorithm>
#include <sstream>

#include "host/Files.h"
#include "host/Host.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int kVersion = 4;

std::string GetPath() { return host::Host::Get().GetFiles().GetDataFolder() + "/configure.set"; }

class LineWriter {
 public:
  template <class... T>
  void operator()(const T&... values) {
    (Put(values), ...);
  }
  // The version doesn't matter here, since the writer puts down the newest form.
  void Since(int, bool value) { Put(value); }
  const std::string& GetText() const { return text_; }

 private:
  // A bare text literal would land here, because a pointer turns into bool sooner than into
  // std::string.
  void Put(bool value) { text_ += value ? "True\n" : "False\n"; }
  void Put(int value) { text_ += std::to_string(value) + "\n"; }
  void Put(std::string value) {
    // A line break inside a value would push the later values down a line.
    std::erase_if(value, [](char c) { return c == '\n' || c == '\r'; });
    text_ += value + "\n";
  }

  std::string text_;
};

class LineReader {
 public:
  explicit LineReader(const std::string& text) : in_(text) { (*this)(version_); }

  template <class... T>
  void operator()(T&... values) {
    (Take(values), ...);
  }
  void Since(int version, bool& value) {
    // A file of version 2 holds skipsCameraTrack but not shakes and scrollsChat, which then keep
    // the values they had.
    if (version_ >= version) Take(value);
  }

 private:
  std::string Next() {
    std::string line;
    if (!std::getline(in_, line)) throw FormatException(u"A line is missing");
    return line;
  }
  void Take(bool& value) {
    const String word = StringUtil::ToLowerCase(StringUtil::Trim(FromUtf8(Next())));
    if (word != u"true" && word != u"false") throw FormatException(u"Neither true nor false");
    value = word == u"true";
  }
  void Take(int& value) { value = JInteger::ParseInt(FromUtf8(Next())); }
  void Take(std::string& value) { value = Next(); }

  std::istringstream in_;
  int version_ = 0;
};

}  // namespace

void StoredSettings::ReadConfigFile() {
  try {
    const std::optional<host::Bytes> bytes = host::Host::Get().GetFiles().Read(GetPath());
    if (!bytes) return;
    LineReader file({bytes->begin(), bytes->end()});
    Lines(file);
  } catch (const std::exception& error) {
    Log::Info(u"configure.set", error);
  }
}

void StoredSettings::WriteConfigFile() {
  try {
    LineWriter file;
    file(kVersion);
    Lines(file);
    host::Files& files = host::Host::Get().GetFiles();
    const std::optional<host::Bytes> stored = files.Read(GetPath());
    if (stored && std::ranges::equal(*stored, AsBytes(file.GetText()))) return;
    files.Write(GetPath(), AsBytes(file.GetText()));
  } catch (const std::exception& error) {
    Log::Error(u"configure.set", error);
  }
}

}  // namespace brothwick
