/*
 * Checks how plans of shops are read from an archive, how wrong plans are refused, and how
 * equipment passes from one game to the next. The plans are packed into an archive in memory, so
 * Load takes its usual way from the list of names to the file of each name.
 */
#include <gtest/gtest.h>

#include "framework/io/JarInflater.h"
#include "framework/io/SaveVersion.h"
#include "game/data/StoreEquip.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"
#include "tools/pack/Archive.h"

namespace brothwick::data {
namespace {

// The first line has its count before the five numbers of the pattern, and the last nine lines are
// the cells of the 3 by 3 room.
constexpr char kPlan[] =
    "5\t10\t11\t12\t13\t14\n4\n3\t3\n1\n1\n3\t1\t0\t2\n"
    "1\t-1\t0\n1\t-1\t0\n1\t2\t0\n"
    "4\t8\t2\n4\t-1\t0\n4\t-1\t0\n"
    "4\t-1\t0\n-1\t6\t1\n-1\t3\t5\n";

StoreDataManager LoadPlans(std::string_view plan) {
  pack::Entries files;
  // The list has an empty line and the same name twice, and loading has to get along with both.
  files[u"list.inf"] = ByteArray(AsBytes("small\n\nsmall\n"));
  files[u"small"] = ByteArray(AsBytes(plan));
  StoreDataManager plans;
  plans.Load(JarInflater(pack::MakeArchive(files)));
  return plans;
}

TEST(StoreDataManagerTest, ReadsThePlansOfShops) {
  TestHost host;
  const StoreDataManager plans = LoadPlans(kPlan);
  EXPECT_FALSE(plans.GetModel(2));
  EXPECT_THROW(plans.GetStore(u"large"), ArgumentException);
  const StoreDataManager::Store& store = plans.GetStore(u"small");
  EXPECT_EQ(store.mode_, StoreDataManager::Store::MODE_ENEMY);
  EXPECT_EQ(store.GetTicketMachinePos(), (Point{2, 2}));
  EXPECT_EQ(store.equip_[0].direction, 2);
  // The type is turned into a model through the pattern of this very plan: 13 is the fourth of its
  // five numbers.
  EXPECT_EQ(StoreParts::ConvTypeToModelID(store.objs_[1][0].objType_, store.pattern_), 13);

  // Corners first; towards the front an entrance closes the room.
  const int walls[3][3] = {{4, 0, 5}, {3, -1, 6}, {7, -1, -1}};
  for (int y = 0; y < 3; y++) {
    for (int x = 0; x < 3; x++) EXPECT_EQ(store.objs_[y][x].wallFrame_, walls[y][x]) << x << y;
  }
}

TEST(StoreDataManagerTest, SaysWhereAPlanIsWrong) {
  TestHost host;
  // The first announces five numbers but has one, the second has a blank between its sizes instead
  // of a tab, and the last is empty.
  for (const std::string_view plan : {"5\t1\n", "0\n1\n2 2\n0\n0\n1\t-1\t0\n", ""}) {
    EXPECT_THROW(LoadPlans(plan), FormatException) << plan;
  }
}

TEST(StoreEquipTest, OnlyAFewGoAlongToTheNextGame) {
  TestHost host;
  auto stove = MakeRow<StoreEquip>(u"0 コンロ 3 0 7 -1 -1 0 1 0 5 6 0 0 1 20 100 0 0 0 +<0>％");
  EXPECT_EQ(stove.GetNum(), 1);
  EXPECT_EQ(stove.GetExplain(), u"+7％");
  ByteArrayOutputStream out;
  SaveArchive saved(out);
  stove.SaveTakeData(saved, 6);
  ByteArrayInputStream in(out.ToByteArray());
  LoadArchive taken(in, kSaveVersion);
  stove.LoadTakeData(taken);
  EXPECT_EQ(stove.GetNum(), 5);
}

}  // namespace
}  // namespace brothwick::data
