#include <gtest/gtest.h>

#include "host/Picture.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"

namespace brothwick {
namespace {

TEST(FormManagerCapture, KeepsAPictureInEachSizeOfTheStores) {
  TestHost host;
  TestApplication app;
  app.lastFrame = 50;
  app.create = [&] { app.forms.Capture(); };
  host.GetScript().Add("frames 60");
  EXPECT_EQ(host.Run(app), 0);

  host::Files& files = host.GetFiles();
  std::vector<std::pair<int, int>> sizes;
  for (const host::FileEntry& file : files.List(files.GetPictureFolder())) {
    const auto bytes = files.Read(files.GetPictureFolder() + "/" + file.name);
    const auto picture = host::DecodePicture(*bytes);
    ASSERT_TRUE(picture) << file.name;
    sizes.emplace_back(picture->width, picture->height);
  }
  EXPECT_EQ(sizes, (std::vector<std::pair<int, int>>{{1242, 2208}, {2048, 2732}}));
  EXPECT_EQ(host.GetScreen().GetWidth(), 720);
  EXPECT_FALSE(app.forms.IsPause());
}

}  // namespace
}  // namespace brothwick
