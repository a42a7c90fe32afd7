/*
 * Checks that Ref and Ptr throw when used while empty, and that only Ref keeps its object alive.
 */
#include <gtest/gtest.h>

#include "runtime/compat/Ref.h"

namespace brothwick {
namespace {

struct Bowl {
  int noodles = 3;
};

TEST(Ref, UsingAnAbsentObjectThrows) {
  const Ref<Bowl> owned;
  const Ptr<Bowl> seen;
  EXPECT_THROW(owned->noodles = 1, NullReferenceException);
  EXPECT_THROW(seen->noodles = 1, NullReferenceException);
}

TEST(Ref, LooksWithoutOwning) {
  Ref<Bowl> owner = MakeRef<Bowl>();
  const Ptr<const Bowl> seen = owner;
  const std::weak_ptr<Bowl> link = owner;
  EXPECT_EQ(seen->noodles, 3);
  EXPECT_EQ(Ref<Bowl>(link.lock()), owner);
  // With the one owner gone the link is empty, though the Ptr still exists.
  owner.reset();
  EXPECT_FALSE(link.lock());
}

}  // namespace
}  // namespace brothwick
