#include <gtest/gtest.h>
#include <random>

#include "tests/fuzz/Reader.h"

namespace brothwick {

void PrintTo(const ReaderEntry& entry, std::ostream* out) { *out << entry.name; }

namespace {

ByteArray Damage(ByteArray bytes, std::mt19937& random) {
  for (int changes = 1 + static_cast<int>(random() % 4); changes > 0; --changes) {
    const uint8_t extremes[] = {0x00, 0x01, 0x7F, 0x80, 0xFF};
    uint8_t& place = bytes[static_cast<int>(random() % bytes.Length())];
    place = random() % 2 ? extremes[random() % 5] : static_cast<uint8_t>(random());
  }
  return bytes;
}

// From one end of a shortened example to the next. A long one says the same fields again and again,
// for every cell of a map and every guest, so ends at random meet them all.
int GetStep(const ByteArray& example, std::mt19937& random) {
  constexpr int kEnds = 2000;
  const int mean = example.Length() / kEnds + 1;
  return mean == 1 ? 1 : 1 + static_cast<int>(random() % (2 * mean - 1));
}

class DamagedBytesTest : public testing::TestWithParam<ReaderEntry> {};

TEST_P(DamagedBytesTest, AreRefusedOrUnderstood) {
  const auto reader = GetParam().make();
  std::mt19937 random(1);
  for (const ByteArray& example : reader->MakeExamples()) {
    reader->Read(example);
    for (int length = 0; length < example.Length(); length += GetStep(example, random)) {
      reader->ReadOrRefuse(ByteArray(example.Span(0, length)));
    }
    for (int round = 0; round < 3000; ++round) reader->ReadOrRefuse(Damage(example, random));
  }
}

INSTANTIATE_TEST_SUITE_P(Readers, DamagedBytesTest, testing::ValuesIn(ReaderEntry::GetAll()),
                         [](const auto& info) { return info.param.name; });

}  // namespace
}  // namespace brothwick
