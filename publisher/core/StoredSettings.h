#pragma once

#include <string>

namespace brothwick {

// What the publisher's login keeps between runs: the file "configure.set" beside the saves, a value
// a line. The player's real settings are in the system record. A password is never kept.
struct StoredSettings {
  bool isAutoLogin = true;
  bool isGuest = false;
  std::string loginName;  // by which the publisher knows the player
  std::string loginServerId;
  int gameServerId = 1;
  int screenQuality = 1;
  bool gravity = false;
  int musicVolume = 50, soundVolume = 50;
  int language = 0;
  bool skipsCameraTrack = true, shakes = true, scrollsChat = true;

  // Reading ends at the first line that makes no sense: those before it count.
  void ReadConfigFile();
  void WriteConfigFile();

 private:
  template <class File>
  void Lines(File& file) {
    std::string password;
    file(isAutoLogin, isGuest, loginName, password, loginServerId, gameServerId);
    file(screenQuality, gravity, musicVolume, soundVolume, language);
    file.Since(2, skipsCameraTrack);
    file.Since(3, shakes);
    file.Since(4, scrollsChat);
  }
};

}  // namespace brothwick
