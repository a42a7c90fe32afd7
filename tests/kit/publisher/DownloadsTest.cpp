/*
 * Checks the downloads of the game from single files up to objects put together from several
 * packages. A local server answers from its own thread and notes each path, and Frames gives the
 * managers their updates and the server its time. WwwLoaderManager limits how many loaders run,
 * WwwLoaderMgr hands results to callbacks, ResourceMgr finds files by version lists, and
 * AssetLoaderManager joins assets by a manifest. As the server answers a path with the path
 * itself, the content tells which file was fetched.
 */
#include <gmock/gmock.h>
#include <mutex>

#include "kit/publisher/AssetLoader.h"
#include "kit/publisher/ResourceMgr.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

// Other files than these have their names as content, but none is called "missing".
class DownloadsTest : public testing::Test {
 protected:
  DownloadsTest() { Config::PRINT = false; }

  String GetUrl(std::string_view file) const { return FromUtf8(server_.Url(file)); }
  std::vector<std::string> GetAsked() {
    // The server's thread may be adding to the list, so a copy is made under the lock.
    const std::lock_guard lock(mutex_);
    return asked_;
  }
  template <class Downloads>
  void Frames(Downloads& downloads, int count = 1) {
    for (int i = 0; i < count; ++i) {
      // The pause follows the update, so what arrives in it is noticed by the next one. After an
      // asynchronous step a test therefore needs at least one more frame.
      downloads.Update();
      host_.GetThreads().Sleep(50);
    }
  }

  TestHost host_;
  std::mutex mutex_;
  std::vector<std::string> asked_;
  std::map<std::string, std::string> files_;
  // Declared last so that it is destroyed first: its handler uses the lock, the list and the files
  // above.
  host::LocalServer server_{[this](const auto& request) -> std::optional<std::string> {
    // Cuts off the query. Without one, find gives npos and the whole target stays.
    const std::string file = request.target.substr(0, request.target.find('?'));
    const std::lock_guard lock(mutex_);
    asked_.push_back(file);
    if (file == "/missing") return {};
    return files_.contains(file) ? files_.at(file) : file;
  }};
};

TEST_F(DownloadsTest, WaitForEachOther) {
  WwwLoaderManager downloads({.running = 2});
  std::vector<Ref<WwwLoader>> loaders;
  for (const auto* file : {"/a", "/b", "/c", "/a"}) {
    loaders.push_back(downloads.CreateLoader(GetUrl(file)));
  }
  // A second request for the same address shares the loader, so /a is fetched once.
  EXPECT_EQ(loaders[0], loaders[3]);
  downloads.paused = true;
  downloads.Update();
  EXPECT_FALSE(loaders[0]->IsStarted());
  downloads.paused = false;
  downloads.Update();
  EXPECT_TRUE(loaders[1]->IsStarted());
  // Two may run at a time, so the third waits until one of them has finished.
  EXPECT_FALSE(loaders[2]->IsStarted());
  Frames(downloads, 3);
  EXPECT_EQ(ToUtf8(FromUtf8(loaders[2]->GetContent()->Span())), "/c");
  EXPECT_THAT(GetAsked(), testing::UnorderedElementsAre("/a", "/b", "/c"));
}

TEST_F(DownloadsTest, AVersionIsFetchedOnce) {
  // The first 1 is fetched and the second found on disk. Then 2 replaces it, so the last 1 has to
  // be fetched again, which makes three requests.
  for (const int version : {1, 1, 2, 1}) {
    WwwLoader loader(GetUrl("/a_" + std::to_string(version)), KeptFile{u"a", version});
    loader.Start();
    host_.GetThreads().Sleep(50);
    EXPECT_TRUE(loader.IsDone() && loader.GetContent());
  }
  EXPECT_EQ(GetAsked().size(), 3u) << "only the last one is kept";
}

TEST_F(DownloadsTest, WhatIsThereIsHandedOutAtOnce) {
  WwwLoaderMgr downloads;
  std::string told;
  const auto ask = [&](const char* file) {
    downloads.Download(GetUrl(file), {},
                       [&](const WwwLoader& www) { told += www.GetContent() ? '+' : '-'; });
  };
  ask("/a");
  ask("/a");
  ask("/missing");
  // Nothing is told before an update, even for the file that is asked for twice.
  EXPECT_EQ(told, "");
  Frames(downloads, 3);
  EXPECT_EQ(told, "++-");
  ask("/a");
  // The content is already there, so the callback runs inside Download without another frame.
  EXPECT_EQ(told, "++-+");
  // A failure is not remembered, so this goes to the server again.
  ask("/missing");
  Frames(downloads, 2);
  EXPECT_EQ(told, "++-+-");
  EXPECT_THAT(GetAsked(), ElementsAre("/a", "/missing", "/missing"));
}

TEST_F(DownloadsTest, WhatHasFailedCanBeAskedForAgainAtOnce) {
  WwwLoaderMgr downloads;
  int failures = 0;
  std::function<void(const WwwLoader&)> again = [&](const WwwLoader&) {
    // Download is called from within the callback of the same address. The failed entry has to be
    // gone by then, or the new request would join it and never be sent.
    if (++failures < 3) downloads.Download(GetUrl("/missing"), {}, again);
  };
  downloads.Download(GetUrl("/missing"), {}, again);
  Frames(downloads, 6);
  EXPECT_EQ(failures, 3);
  EXPECT_EQ(GetAsked().size(), 3u) << "each time the server is asked anew";
}

TEST_F(DownloadsTest, AGameGrowsByFilesOfItsServer) {
  // The fields are name, hash and version. The folder is built from the last two the other way
  // round, as 201201020000_a1.
  files_["/base/version.assetbundle"] = "ui$a1$201201020000\n";
  WwwLoaderMgr downloads;
  ResourceMgr resources(downloads, GetUrl("/base").substr(7));
  std::string told;
  const auto load = [&](const String& name) {
    resources.Load(name, [&](const std::optional<ByteArray>& file) {
      told += file ? ToUtf8(FromUtf8(file->Span())) : "none";
    });
  };
  load(u"Common/ui");
  // The request is answered at once with nothing and does not wait for the lists.
  EXPECT_EQ(told, "none") << "before the lists are there";
  resources.InitPreloadResources();
  Frames(downloads, 4);
  EXPECT_TRUE(resources.IsPreloadLoaded());
  told.clear();
  load(u"Common/ui");
  Frames(downloads, 2);
  EXPECT_EQ(told, "/base/201201020000_a1/ui.assetbundle");
}

TEST_F(DownloadsTest, TellWhatBecomesOfThem) {
  // A megabyte gives the download a chance to report progress in parts.
  files_["/a"] = std::string(1 << 20, 'x');
  WwwLoaderMgr downloads;
  std::vector<String> told;
  const auto begins = downloads.name.Subscribe([&](const String&) { told.push_back(u"begins"); });
  const auto ends = downloads.complete.Subscribe([&](const String&, const String& error) {
    told.push_back(error.empty() ? u"is here" : u"has failed");
  });
  float part = 0;
  const auto progress = downloads.progress.Subscribe([&](const String&, float now) {
    // Progress may stand still but not go back within a file. It is reset below for the next one.
    EXPECT_GE(now, part);
    part = now;
  });
  for (const char* file : {"/a", "/missing"}) {
    downloads.Download(GetUrl(file), {}, [](const WwwLoader&) {});
    Frames(downloads, 5);
    part = 0;
  }
  EXPECT_THAT(told, ElementsAre(u"begins", u"is here", u"begins", u"has failed"));
}

TEST_F(DownloadsTest, NewerFilesBesideTheSavesCountWhereTheyAreAllowed) {
  // The slash of Config/Word becomes ~ in the stored name, so that the file lies directly in
  // DownloadRes.
  host_.GetFiles().Write(host_.GetFiles().GetDataFolder() + "/DownloadRes/Config~Word.AssetBundle",
                         AsBytes("new"));
  WwwLoaderMgr downloads;
  for (const auto upgrades : {ResourceMgr::Upgrades::No, ResourceMgr::Upgrades::Yes}) {
    ResourceMgr(downloads, u"", upgrades).Load(u"Config/Word", [&](const auto& file) {
      EXPECT_EQ(file.has_value(), upgrades == ResourceMgr::Upgrades::Yes);
    });
  }
}

TEST_F(DownloadsTest, WithoutAServerFilesArePackaged) {
  WwwLoaderMgr downloads;
  ResourceMgr resources(downloads);
  // Without an address there are no lists to wait for.
  EXPECT_TRUE(resources.IsPreloadLoaded());
  int answers = 0;
  resources.Load(u"no/such/file", [&](const auto& file) { answers += file ? 0 : 1; });
  EXPECT_EQ(answers, 1);
  // This line has two fields where the list needs three.
  EXPECT_THROW(resources.ParseVersionData(AsBytes("ui$a1\n")), FormatException);
}

class AssetLoaderTest : public DownloadsTest {
 protected:
  AssetLoaderTest() {
    // The hero needs skin from the other package, which in turn needs dots, while walk lies beside
    // it. Egg and hen need each other, which can't be resolved.
    manifest_.Load(XmlElement::Parse(AsBytes(R"(<Packages>
      <Package File="Foo" Version="3"><Asset File="hero">
        <DependentMaterial Asset="skin" MaterialIndex="2" TransformPath="hero/Arm"/>
        <DependentAnimation Asset="walk" AnimationName="go" TransformPath="hero"/></Asset>
        <Asset File="walk"/></Package>
      <Package File="bar"><Asset File="skin">
        <DependentTexture Asset="dots" PropertyName="_MainTex"/></Asset><Asset File="dots"/>
        <Asset File="egg"><DependentMaterial Asset="hen"/></Asset>
        <Asset File="hen"><DependentMaterial Asset="egg"/></Asset></Package></Packages>)")));
  }

  // Takes the place of a real unpacker: it ignores the bytes and chooses the kind of asset by its
  // name.
  static Ref<AssetObject> Unpack(const ByteArray&, const String& file) {
    if (file == u"skin") return MakeRef<Material>(file);
    if (file == u"dots") return MakeRef<TextureAsset>(file);
    if (file == u"walk") return MakeRef<AnimationClip>(file);
    // The object is called Hero while the paths in the manifest begin with hero, and the parts
    // must still find their places.
    auto hero = MakeRef<SceneObject>(u"Hero");
    MakeRef<SceneObject>(u"Arm")->SetParent(hero);
    return hero;
  }

  Manifest manifest_;
  // The capital letter is deliberate: the requests below have to be in lower case.
  AssetLoaderManager assets_{manifest_, GetUrl("/Pkgs").substr(7), Unpack};
};

TEST_F(AssetLoaderTest, PutsAnObjectTogether) {
  const Ref<AssetLoader> loader = assets_.CreateLoader(u"hero");
  EXPECT_EQ(assets_.CreateLoader(u"hero"), loader);
  // Stays null until the packages of all parts have arrived.
  EXPECT_EQ(loader->Load(), nullptr);
  Frames(assets_, 3);
  EXPECT_THAT(GetAsked(),
              testing::UnorderedElementsAre("/pkgs/foo_3.assetbundle", "/pkgs/bar_0.assetbundle"));
  const auto hero = std::dynamic_pointer_cast<SceneObject>(loader->Load());
  ASSERT_TRUE(hero);
  // Loading again gives the same object and doesn't build a second one.
  EXPECT_EQ(loader->Load(), hero);
  EXPECT_EQ(hero->clips.at(u"go")->name, u"walk");
  const auto& materials = hero->GetChildren()[0]->materials;
  // MaterialIndex 2 stretches the list to three places, and those before it stay null.
  ASSERT_EQ(materials.size(), 3u);
  EXPECT_EQ(materials[0], nullptr);
  EXPECT_EQ(materials[2]->textures.at(u"_MainTex")->name, u"dots");
}

TEST_F(AssetLoaderTest, AnAssetMayComeAlone) {
  // The package named here takes the place of the manifest's bar, and the texture that skin
  // depends on there is not fetched.
  const Ref<AssetLoader> loader = assets_.CreateLoader(u"skin", u"Loose");
  Frames(assets_, 2);
  EXPECT_THAT(GetAsked(), ElementsAre("/pkgs/loose_0.assetbundle"));
  EXPECT_EQ(loader->Load()->name, u"skin");
}

TEST_F(AssetLoaderTest, RefusesWhatCanNeverBeWhole) {
  // This asset is in no package. The next one leads from hen to egg and back, and following it
  // would not end, so both are refused before a request is made.
  EXPECT_THROW(assets_.CreateLoader(u"soup"), ArgumentException);
  EXPECT_THROW(assets_.CreateLoader(u"hen"), ArgumentException);
}

}  // namespace
}  // namespace brothwick
