#pragma once

#include <string>

namespace brothwick {

// Where games of the publisher find what they load after their installation.
struct ResourceAddresses {
  std::string server;  // of packages, with a "/" at its end
  std::string local;   // a folder in its place, for developers
  std::string upgrade, tables;

  enum class Platform { Android, Iphone, WebPlayer, WindowsPlayer, Other };
  enum class BundleType { Server, Local, None };

  std::string GetUrlBase(Platform platform, BundleType type = BundleType::Server) const {
    if (type != BundleType::Server) return local;
    switch (platform) {
      case Platform::Android:
      case Platform::WindowsPlayer: return server + "android/assetbundles/";
      case Platform::Iphone: return server + "iphone/assetbundles/";
      case Platform::WebPlayer: return server + "web/assetbundles/";
      default: return server;
    }
  }
  std::string GetResourceUrl() const { return GetUrlBase(Platform::Android); }
  std::string GetUpgradUrl() const { return upgrade + "android/"; }
  std::string GetConfigWebPath() const { return tables + "/Config/"; }
};

}  // namespace brothwick
