/*
 * Checks that Init builds the server addresses from the portal and the product number, and that
 * old file extensions are replaced.
 */
#include <gtest/gtest.h>

#include "runtime/config/Config.h"

namespace brothwick {
namespace {

TEST(Config, MakesTheServerAddressesOfTheProduct) {
  // Set before Init, which writes it into the addresses.
  Config::PID = 115;
  Config::Init(u"https://portal.example");
  EXPECT_EQ(Config::URL_RANKING, u"https://portal.example/n8bVy3Lc/gm115/ranking.php?&pid=115");
  EXPECT_EQ(Config::URL_DATA, u"https://portal.example/n8bVy3Lc/gm115/903/");
  EXPECT_EQ(Config::URL_FRIEND, u"https://portal.example/friend/?gm=115&dl=store");
  Config::Init(u"");
  EXPECT_EQ(Config::URL_FRIEND, u"") << "no letter leads nowhere";
}

TEST(Config, ConvertsEveryOldExtension) {
  // Extensions change even in mid-text, but "gif" without its dot stays.
  EXPECT_EQ(Config::ConvertExtension(u"a.gif/b.gif"), u"a.png/b.png");
  EXPECT_EQ(Config::ConvertExtension(u"title.mld"), u"title.ogg");
  EXPECT_EQ(Config::ConvertExtension(u"gif.txt"), u"gif.txt");
}

}  // namespace
}  // namespace brothwick
