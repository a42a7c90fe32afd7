#include <gmock/gmock.h>

#include "kit/publisher/MoreTables.h"
#include "kit/publisher/WordConfig.h"
#include "runtime/config/Config.h"
#include "tests/AssetHost.h"

namespace brothwick {
namespace {

using testing::ElementsAre;
using testing::Field;

template <class Table>
Table Read(std::string_view document) {
  Table table;
  table.Load(XmlElement::Parse(AsBytes(document)));
  return table;
}

TEST(TablesTest, TextsHaveFourLanguages) {
  Config::PRINT = false;
  const std::string_view document = R"(<Items><Item ID="7" CN="万" EN="0k"/><Item ID="7" CN="千"/>
    <Item CN="a"/><Item ID="x" CN="b"/><Row ID="8" CN="c"/></Items>)";
  const auto words = Read<WordConfig>(document);
  const auto errors = Read<ErrorCodeConfig>(document);
  const struct {
    int id;
    StringView word, error;
  } cases[] = {{7, u"万", u"千"}, {0, u"a", u"a"}, {-1, u"", u"b"}, {8, u"c", u""}, {9, u"", u""}};
  for (const auto& [id, word, error] : cases) {
    EXPECT_EQ(words.GetWordByID(id), word) << id;
    EXPECT_EQ(errors.GetWordByID(id), error) << id;
  }
  EXPECT_EQ(words.GetWordByID(7, GameLanguage::LANGUAGE_EN), u"0k");
  EXPECT_TRUE(words.HasThisWord(u"万"));
  EXPECT_FALSE(words.HasThisWord(u"0k"));
}

TEST(TablesTest, AnotherTableIsRefused) {
  EXPECT_THROW(Read<WordConfig>("<Sounds/>"), FormatException);
  EXPECT_THROW(Read<GameSettingConfig>("<Items/>"), FormatException);
  EXPECT_THROW(Read<SoundConfig>("<Sounds><SceneMusic/></Sounds>"), FormatException);
}

TEST(TablesTest, ForbiddenWordsAreMasked) {
  AssetHost host;
  EXPECT_EQ(ForbiddenWords().ProcessForbiddenWords(u"abc"), u"abc") << "without a list";
  host.assets.files["Config/fobiddenWords"] = "ab\n\nbc\n*\n";
  const ForbiddenWords forbidden;
  EXPECT_EQ(forbidden.ProcessForbiddenWords(u"abcab"), u"**c**");
  EXPECT_EQ(forbidden.HasForbiddenWords(u"abc"), u"ab");
  EXPECT_FALSE(forbidden.HasForbiddenWords(u"ac"));
}

TEST(TablesTest, TextsAreChangedWholeOrInParts) {
  const auto changes = Read<changegaoji>(
      R"(<a><b from=" 塩 " to=" 味噌 "/><b from="醤油" to="豚骨"/><b from="豚" to="鶏"/><b/></a>)");
  const struct {
    StringView from, to;
  } cases[] = {{u"　塩 ", u" 味噌 "}, {u"塩と醤油", u"味噌と鶏骨"}, {u"soup", u"soup"}};
  for (const auto& [from, to] : cases) EXPECT_EQ(changes.GetChangeToStr(from), to);
}

TEST(TablesTest, SoundsBelongToScenes) {
  const auto sounds = Read<SoundConfig>(R"(<Sounds><LoadingMusic Name="street">
    <Music Name="a" Volume="x"/><SoundEffect Name="b" DelayTime="1.5"/></LoadingMusic></Sounds>)");
  const auto street = sounds.GetSceneMusicElement(u"street");
  ASSERT_TRUE(street);
  EXPECT_EQ(street->usableMusicList.at(0).volume, 100);
  EXPECT_EQ(street->usableSoundEffectList.at(0).volume, 0);
  EXPECT_EQ(street->usableSoundEffectList.at(0).delay, 1.5);
  EXPECT_FALSE(sounds.GetSceneMusicElement(u"pass"));
}

TEST(TablesTest, HelpHasTwoLevels) {
  const auto help = Read<HelpConfig>(R"(<Items><a ID_main="1" ID_second="1"/><a ID_second="12"/>
    <a ID_second="2"/><a ID_second="105" Description="d"/><a/></Items>)");
  const auto isPage = [](int id) { return Field(&HelpConfig::HelpObject::SecondID, id); };
  EXPECT_THAT(help.GetMainHelpObjList(), ElementsAre(isPage(1)));
  EXPECT_THAT(help.GetSecondHelpObjList(10), ElementsAre(isPage(1), isPage(12), isPage(105)));
  EXPECT_THAT(help.GetSecondHelpObjList(-1), ElementsAre(isPage(-1)));
  EXPECT_EQ(help.GetHelpObjByID(105)->Description, u"d");
}

TEST(TablesTest, SettingsHaveNineValues) {
  const auto settings = Read<GameSettingConfig>(R"(<Configs><a ID="10000032" Value1="1" Value2="2"
    Value3="3" Value4="4" Value5="5" Value9="x"/><a ID="10000031" Value1="1"/></Configs>)");
  EXPECT_THAT(settings.GetConvoyHonorList(), ElementsAre(1, 2, 3, 4, 5));
  EXPECT_THROW(settings.GetConvoyCoinList(), FormatException);
  EXPECT_EQ(settings.GetSettingConfig(10000032)->values[8], u"x");
  EXPECT_TRUE(GameSettingConfig().GetConvoyCoinList().empty());
  const auto levels = Read<VIPDescriptionConfig>(R"(<Items><a VIP_Level="3" VIP_Title="a"/>
    <a VIP_Level="3" VIP_Title="b"/></Items>)");
  EXPECT_EQ(levels.GetVIPItemByVIPLevel(3)->title, u"b");
  EXPECT_FALSE(levels.GetVIPItemByVIPLevel(4));
}

}  // namespace
}  // namespace brothwick
