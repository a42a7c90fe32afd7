/*
 * Fixes the bytes of saved games and checks that loading undoes saving, also across versions. One
 * Fields template serves both directions: SaveArchive writes the listed fields and LoadArchive
 * fills them in the same order. The helpers Save and Load wrap the streams for the tests.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveArchive.h"
#include "framework/io/SaveVersion.h"

namespace brothwick {
namespace {

enum class Mood : int8_t { Hungry, Full };

struct Guest {
  int32_t money = 0;
  Mood mood = Mood::Hungry;
  Vector<int32_t> orders;

  template <class Archive>
  void Fields(Archive& ar) {
    // The order here is the order of the bytes, so swapping two fields would make older saves
    // unreadable.
    ar(money, mood, orders);
  }
  friend bool operator==(const Guest&, const Guest&) = default;
};

template <class... T>
ByteArray Save(T... fields) {
  ByteArrayOutputStream out;
  SaveArchive ar(out);
  ar(fields...);
  return out.ToByteArray();
}

template <class... T>
void Load(const ByteArray& bytes, T&... fields) {
  ByteArrayInputStream in(bytes.Span());
  LoadArchive ar(in, kSaveVersion);
  ar(fields...);
  // Leftover bytes would shift whatever is loaded next, so each load must use up its input.
  EXPECT_EQ(in.Available(), 0);
}

TEST(SaveArchive, KeepsTheSaveFormat) {
  // The first byte is 0 for a list that is there and 1 for an absent one; a count of four bytes
  // follows, then the items.
  EXPECT_EQ(Save(Vector<int32_t>{7, -1}),
            (ByteArray{0, 0, 0, 0, 2, 0, 0, 0, 7, 0xFF, 0xFF, 0xFF, 0xFF}));
  EXPECT_EQ(Save(Array<int64_t>()), (ByteArray{0, 0, 0, 0, 0}));
  EXPECT_EQ(Save(Vector<std::optional<Vector<int32_t>>>{Vector<int32_t>{5}, std::nullopt}),
            (ByteArray{0, 0, 0, 0, 2, 0, 0, 0, 0, 1, 0, 0, 0, 5, 1}));
  EXPECT_EQ(Save(Guest{.money = 1, .mood = Mood::Full}, int16_t{-2}, true),
            (ByteArray{0, 0, 0, 1, 1, 0, 0, 0, 0, 0, 0xFF, 0xFE, 1}));
}

TEST(SaveArchive, LoadsWhatItSaved) {
  const Guest guest{.money = 980, .mood = Mood::Full, .orders = {3, 1}};
  const auto absent = std::optional<Vector<int8_t>>();
  Guest loadedGuest;
  // Filled beforehand, to show that loading an absent list clears the old one.
  auto loadedAbsent = std::optional(Vector<int8_t>{1});
  String name;
  Load(Save(guest, absent, String(u"ケン")), loadedGuest, loadedAbsent, name);
  EXPECT_EQ(loadedGuest, guest);
  EXPECT_EQ(loadedAbsent, absent);
  EXPECT_EQ(name, u"ケン");
}

TEST(SaveArchive, AnArrayOfFixedLengthOutlivesOtherVersions) {
  std::array<int32_t, 3> longer{9, 9, 9};
  Load(Save(Vector<int32_t>{1, 2}), longer);
  EXPECT_EQ(longer, (std::array{1, 2, 9}));
  // Two of the four stored numbers have no place, but they are still read past, as Load checks.
  std::array<int32_t, 2> shorter{};
  Load(Save(Vector<int32_t>{1, 2, 3, 4}), shorter);
  EXPECT_EQ(shorter, (std::array{1, 2}));
}

struct Regular {
  int32_t visits = 0, gifts = 7;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(visits);
    ar.Since(kSaveVersion, gifts);
  }
  friend bool operator==(const Regular&, const Regular&) = default;
};

TEST(SaveArchive, AFieldThatCameLaterKeepsItsDefaultInOlderGames) {
  const auto load = [](const ByteArray& bytes, int version) {
    ByteArrayInputStream in(bytes.Span());
    Vector<Regular> regulars;
    LoadArchive(in, version)(regulars);
    return regulars;
  };
  const Vector<Regular> regulars = {{3, 1}, {5, 2}};
  EXPECT_EQ(load(Save(regulars), kSaveVersion), regulars);
  // Before gifts came, a Regular was just its visits, so a list of plain numbers has the same
  // bytes as a list of old Regulars.
  const ByteArray older = Save(Vector<int32_t>{3, 5});
  EXPECT_EQ(load(older, kSaveVersion - 1), (Vector<Regular>{{3, 7}, {5, 7}}));

  ByteArrayOutputStream out;
  int gifts = 1;
  // Games are written as kSaveVersion; a field from a later version can't belong in them.
  EXPECT_THROW(SaveArchive(out).Since(kSaveVersion + 1, gifts), InvalidOperationException);
}

TEST(SaveArchive, ListsHaveNoFirstByte) {
  Vector<int32_t> queue{4}, loaded{1, 2};
  ByteArrayOutputStream out;
  SaveArchive(out).List(queue);
  EXPECT_EQ(out.ToByteArray(), (ByteArray{0, 0, 0, 1, 0, 0, 0, 4}));
  ByteArrayInputStream in(out.ToByteArray());
  LoadArchive(in, kSaveVersion).List(loaded);
  EXPECT_EQ(loaded, queue);
}

TEST(SaveArchive, LengthsAreNotTrusted) {
  Vector<int32_t> list;
  // The count claims 2147483647 numbers and one byte follows; below, the count reads as -1.
  EXPECT_THROW(Load(ByteArray{0, 0x7F, 0xFF, 0xFF, 0xFF, 1}, list), EOFException);
  EXPECT_THROW(Load(ByteArray{0, 0xFF, 0xFF, 0xFF, 0xFF}, list), IOException);
}

}  // namespace
}  // namespace brothwick
