/*
 * Checks that a saved command can still be read after its type has gained a field. OldWait and
 * Wait share one code, so what either has written is read back as a Wait, and a field that was not
 * written keeps its default.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveArchive.h"
#include "framework/io/SaveVersion.h"
#include "game/map/people/Command.h"

namespace brothwick {
namespace {

constexpr int kWait = 9;
struct OldWait {
  static constexpr int kCode = kWait;
  int ticks = 0;
};
struct Wait {
  static constexpr int kCode = kWait;
  int ticks = 0, place = -1;
};

template <class Step>
Wait LoadAsWait(const Step& step) {
  ByteArrayOutputStream out;
  SaveArchive archive(out);
  archive(Command(step));
  ByteArrayInputStream in(out.ToByteArray());
  return LoadArchive(in, kSaveVersion).Read<Command>().Get<Wait>();
}

TEST(CommandTest, AnOlderOneKeepsTheDefaultsOfWhatItLacks) {
  EXPECT_EQ(LoadAsWait(Wait{5, 2}).place, 2);
  const Wait older = LoadAsWait(OldWait{5});
  EXPECT_EQ(older.ticks, 5);
  EXPECT_EQ(older.place, -1);
}

}  // namespace
}  // namespace brothwick
