/*
 * Reads outside bytes as a settings file. The example has a key before any section, names that
 * differ only in case, an empty section and stray signs.
 */
#include "kit/publisher/IniFileIO.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class SettingsFileReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    return {ByteArray(AsBytes("a=1\n[Soup]\r\nSalt = 3\n[soup]\nSALT=4\n[]\n=\n]x[\n"))};
  }
  void Read(const ByteArray& bytes) override { IniFileIO().OpenBuffer(bytes.Span()); }
};

const Registered<SettingsFileReader> kRegistered("SettingsFile");

}  // namespace
}  // namespace brothwick
