/*
 * Loads outside bytes into an empty Property. The example fills all five lists and nests two more
 * records, one of them empty.
 */
#include "framework/io/Property.h"

#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class PropertyReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    // 5'000'000'000 does not fit in 32 bits, and std::nullopt is an absent array, not an empty
    // one.
    const Property record{.pros = {Property{.ints = {7}}, Property{}},
                          .ints = {1, -2},
                          .lngs = {5'000'000'000},
                          .strs = {u"らーめん", u""},
                          .bins = {ByteArray{10}, std::nullopt}};
    return {record.ToByteArray()};
  }
  void Read(const ByteArray& bytes) override { Property().Load(bytes); }
};

const Registered<PropertyReader> kRegistered("Property");

}  // namespace
}  // namespace brothwick
