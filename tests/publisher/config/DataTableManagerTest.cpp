/*
 * Reads goods from XML tables and checks the parsing of single values. DataTableManager gets a
 * table's text from the host or from a given function, parses it at the first GetConfig and keeps
 * the result. Whatever can't be used gives an empty table, or the default for a single value.
 */
#include <gmock/gmock.h>

#include "publisher/config/PayConfig.h"
#include "runtime/config/Config.h"
#include "tests/AssetHost.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

TEST(DataTableManagerTest, ReadsATableOnceWhenItIsAskedFor) {
  AssetHost host;
  std::string& shipped = host.assets.files["Config/PayConfig"];
  // Text, comments and element names don't matter, so Item and Other both become goods. The price
  // x is no number and turns into -1, while the spaces around 3 are ignored.
  shipped = R"(<?xml version="1.0"?>
    <Goods>text<!-- note --><Item register_id="r1" num="60" price="x" name="&lt;メダル&gt;"/>
      <Other register_id="r2" dayGet=" 3 "/></Goods>)";
  DataTableManager tables;
  const std::vector<PayConfig::PayObject>& goods = tables.GetConfig<PayConfig>().GetGoods();
  // With the source emptied, a second reading would find nothing. The same address shows that the
  // first result is still in use.
  shipped.clear();
  EXPECT_EQ(&tables.GetConfig<PayConfig>().GetGoods(), &goods);
  ASSERT_EQ(goods.size(), 2u);
  EXPECT_EQ(goods[0].goods_register_id, "r1");
  EXPECT_EQ(goods[0].game_name, "<メダル>");
  EXPECT_EQ(goods[0].game_price, -1);
  EXPECT_EQ(goods[1].game_dayget, 3);
}

TEST(DataTableManagerTest, ATableThatMakesNoSenseIsEmpty) {
  Config::PRINT = false;
  std::string deep;
  // So many levels could exhaust the stack of a parser that calls itself for each one.
  for (int i = 0; i < 100000; ++i) deep += "<Item>";
  for (int i = 0; i < 100000; ++i) deep += "</Item>";
  const std::string cases[] = {
      "",
      "no table",
      "<Goods><Item register_id='r1'/>",
      "<Goods><Item register_id='r1'/><Item register_id='r1'/></Goods>",
      deep,
  };
  for (const std::string& document : cases) {
    DataTableManager tables(
        [&](const std::string&) { return host::Bytes(document.begin(), document.end()); });
    EXPECT_TRUE(tables.GetConfig<PayConfig>().GetGoods().empty()) << document.substr(0, 80);
  }
  DataTableManager none([](const std::string&) { return std::nullopt; });
  EXPECT_TRUE(none.GetConfig<PayConfig>().GetGoods().empty());
}

TEST(StrParserTest, GivesTheDefaultForWhatMakesNoSense) {
  const struct {
    StrParser::Text text;
    int whole;
    float fraction;
  } cases[] = {
      {std::nullopt, 7, 7}, {"", 7, 7},     {" -12 ", -12, -12},
      {"1.5", 7, 1.5},      {"0x1F", 7, 7}, {"2147483648", 7, 2147483648.0f},
      {"1e99", 7, 7},       {"0", 0, 0},
  };
  for (const auto& [text, whole, fraction] : cases) {
    EXPECT_EQ(StrParser::ParseDecInt(text, 7), whole) << text.value_or("none");
    EXPECT_EQ(StrParser::ParseFloat(text, 7), fraction) << text.value_or("none");
  }
}

}  // namespace
}  // namespace brothwick
