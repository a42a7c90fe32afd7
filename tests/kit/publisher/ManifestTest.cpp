/*
 * Tests the package manifest, the loading priorities of assets, and the path helpers beside them.
 * A manifest is read from XML, changed through its own methods and written back, and keeps an
 * asset in at most one package. AssetPri turns the policies of a network type into an ordered list
 * of levels. The path helpers bring separators, case and extensions into one form.
 */
#include <gmock/gmock.h>

#include "kit/publisher/AssetPri.h"
#include "kit/publisher/Manifest.h"
#include "kit/publisher/PathKit.h"
#include "kit/publisher/PathUtil.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using testing::ElementsAre;
using testing::Field;

// Output is compared with this byte for byte, so the tabs, the blank lines after closing tags and
// the final line break all matter. The numeric entity for the ampersand is also what the writer
// produces.
const std::string kManifest = R"(<?xml version="1.0" encoding="utf-8"?>
<Packages>
	<Package File="00007" Version="3" CreateTime="1.5">
		<Asset File="hero" Version="2" FromAsset="a&#38;b">
			<DependentTexture Asset="skin" PropertyName="_MainTex"/>
			<DependentMaterial Asset="skin" MaterialIndex="1" TransformPath="hero/Arm"/>
			<DependentAnimation Asset="walk" AnimationName="go" TransformPath="hero"/>
		</Asset>

	</Package>

</Packages>
)";

Manifest Read(std::string_view document) {
  Manifest manifest;
  manifest.Load(XmlElement::Parse(AsBytes(document)));
  return manifest;
}

TEST(ManifestTest, WritesWhatItHasRead) {
  EXPECT_EQ(Read(kManifest).ToXMLString(), kManifest);
  // The root must be Packages; a lone Package as root is not taken as one of them.
  EXPECT_TRUE(Read("<Package File='a'/>").GetPackages().empty());
}

TEST(ManifestTest, TheFirstOfTwoStays) {
  // Of the three uses of m, the unreadable index adds nothing to the two others. The second
  // package a is dropped whole, taking y with it, and x stays with the package that named it
  // first.
  const Manifest manifest = Read(R"(<Packages><Package File="a"><Asset File="x">
      <DependentMaterial Asset="m" MaterialIndex="1"/><DependentMaterial Asset="m"/>
      <DependentMaterial Asset="m" MaterialIndex="x"/></Asset></Package>
    <Package File="a"><Asset File="y"/></Package><Package File="b"><Asset File="x"/></Package>
    </Packages>)");
  EXPECT_EQ(manifest.GetAsset(u"x")->materials.size(), 2u);
  EXPECT_EQ(manifest.GetAssetPackage(u"x")->File, u"a");
  EXPECT_FALSE(manifest.GetAsset(u"y"));
}

TEST(ManifestTest, GrowsByPackagesAndAssets) {
  Manifest manifest = Read("<Packages><Package File='00007'/><Package File='base'/></Packages>");
  // One more than the highest numeric name, padded to five digits: 00007 leads to 00008. The name
  // base is not a number and is passed over.
  EXPECT_EQ(manifest.CreateNewPackage(2), u"00008");
  EXPECT_TRUE(manifest.AddAssetToPackage(u"00008", {.File = u"x"}));
  EXPECT_FALSE(manifest.AddAssetToPackage(u"base", {.File = u"x"})) << "it is in another one";
  EXPECT_FALSE(manifest.AddAssetToPackage(u"no", {.File = u"y"}));
  // Adding the same dependency again succeeds but stores nothing new, hence the single material
  // below.
  for (int i = 0; i < 2; ++i) EXPECT_TRUE(manifest.AddDependMatToAsset(u"x", {u"both", 1, u""}));
  EXPECT_TRUE(manifest.AddDependTexToAsset(u"x", {u"both", u""}));
  EXPECT_FALSE(manifest.AddDependAnimToAsset(u"y", {}));
  EXPECT_EQ(manifest.GetAsset(u"x")->materials.size(), 1u);
  // The name is both a material and a texture here, and the texture is the one reported.
  EXPECT_EQ(manifest.GetDependentType(u"x", u"both"), u"DependentTexture");
  EXPECT_FALSE(manifest.GetDependentType(u"x", u"x"));
  manifest.UpdatePackageVersion(u"00008", 4);
  // A version only moves up, so 3 does not replace 4.
  manifest.UpdatePackageVersion(u"00008", 3);
  EXPECT_EQ(manifest.GetAssetPackage(u"x")->Version, 4);
  EXPECT_TRUE(manifest.RemovePackage(u"00008"));
  EXPECT_FALSE(manifest.RemovePackage(u"00008"));
}

TEST(AssetPriTest, APolicyNamesTheLevelsThatComeFirst) {
  // A collection lists policy numbers separated by #, and the empty part between two of them is
  // harmless. A number's PolicyNNum attribute says how many levels it may bring.
  std::string document = R"(<Packages><Policys><a PlayerType="1" PolicyCollection="3#1##2"
    Policy3Num="2"/><a PlayerType="0" PolicyCollection="4#5" Policy4Num="3" Policy5Num="5"/>
    <a PolicyCollection="3" Policy3Num="2000000000"/></Policys>)";
  for (const int level : {1, 2, 5, 6, 7, 8, 9, 98, 99, 100}) {
    document += "<Package Level='" + std::to_string(level) + "'><Asset FileName='a'/></Package>";
  }
  AssetPri priorities;
  priorities.Load(XmlElement::Parse(AsBytes(document + "<Item/><Package Level='3'/></Packages>")));
  const auto isLevel = [](int level) { return Field(&AssetPri::LevelAssets::level, level); };
  EXPECT_THAT(priorities.GetAssetsInLevelAndNetwork(7, 1),
              ElementsAre(isLevel(1), isLevel(2), isLevel(7)));
  // The order is that of the policies, not of the levels: the three highest come first, downwards,
  // and then those near level 7.
  EXPECT_THAT(
      priorities.GetAssetsInLevelAndNetwork(7, 0),
      ElementsAre(isLevel(100), isLevel(99), isLevel(98), isLevel(6), isLevel(8), isLevel(9)));
  // A network type without a policy throws instead of giving an empty list, and so does an object
  // with nothing loaded.
  EXPECT_THROW(priorities.GetAssetsInLevelAndNetwork(7, 2), ArgumentException);
  EXPECT_THROW(AssetPri().GetAssetsInLevelAndNetwork(7, 0), ArgumentException);
}

TEST(PathUtilTest, SpellsPathsInOneWay) {
  using namespace PathUtil;
  EXPECT_EQ(UnifyPath(u"\\Assets\\Res\\"), u"assets/res");
  EXPECT_EQ(UnifyPathNoLower(u"//Assets\\Res"), u"Assets/Res");
  EXPECT_EQ(CombinePath({u"Srv://Host/Dir", u"Pkg"}), u"srv://host/dir/pkg");
  EXPECT_TRUE(IsFileInPath(u"abcd/e", u"ab"));
  EXPECT_EQ(GetPathInFolder(u"Root/Sub/File.Txt", u"root", Extension::Drop), u"sub/file");
  // Only a dot after the last slash starts an extension, so the one in the folder sub.d stays.
  EXPECT_EQ(GetPathInFolder(u"Root/Sub.d/File", u"", Extension::Drop), u"root/sub.d/file");
  EXPECT_EQ(GetPathInFolder(u"Root/Sub/File.Txt", u"Root", Extension::Keep), u"sub/file.txt");
  EXPECT_EQ(RemoveLocalFlag(u"Resources\\UI\\Resources\\a"), u"ui/a");
}

TEST(PathKitTest, KnowsFilesByTheirPlaces) {
  const TestHost host;
  EXPECT_EQ(PathKit::GetURLPath("soup"), "file://" + PathKit::GetRootPath() + "cache/soup");
  EXPECT_EQ(PathKit::GetFileName("a/b/"), "");
  EXPECT_EQ(PathKit::GetFileName("soup"), "soup");
  EXPECT_EQ(PathKit::GetFileDir("a\\b\\c.txt"), "a/b");
  EXPECT_EQ(PathKit::GetFileDir("a/b/"), "a/b");
  // A path without a slash has no folder to return, which is an error, whereas a missing file name
  // above is just empty.
  EXPECT_THROW(PathKit::GetFileDir("soup"), ArgumentException);
}

}  // namespace
}  // namespace brothwick
