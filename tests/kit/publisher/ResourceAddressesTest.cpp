/*
 * Checks how the base addresses given to ResourceAddresses are joined with a folder for the
 * platform. Windows shares the folder of Android, and an unlisted platform gets the bare server
 * address.
 */
#include <gtest/gtest.h>

#include "kit/publisher/ResourceAddresses.h"

namespace brothwick {
namespace {

TEST(ResourceAddressesTest, DependOnThePlatform) {
  using enum ResourceAddresses::Platform;
  const ResourceAddresses addresses{"https://s/", "file:///l/", "https://u/", "https://t"};
  const std::pair<ResourceAddresses::Platform, const char*> cases[] = {
      {Android, "https://s/android/assetbundles/"},
      {Iphone, "https://s/iphone/assetbundles/"},
      {WebPlayer, "https://s/web/assetbundles/"},
      {WindowsPlayer, "https://s/android/assetbundles/"},
      {Other, "https://s/"},
  };
  for (const auto& [platform, url] : cases) EXPECT_EQ(addresses.GetUrlBase(platform), url);
  // Local bundles ignore the platform.
  EXPECT_EQ(addresses.GetUrlBase(Android, ResourceAddresses::BundleType::Local), "file:///l/");
  EXPECT_EQ(addresses.GetUpgradUrl(), "https://u/android/");
  // This base comes without a closing slash and the method supplies it, while the others bring
  // their own.
  EXPECT_EQ(addresses.GetConfigWebPath(), "https://t/Config/");
}

}  // namespace
}  // namespace brothwick
