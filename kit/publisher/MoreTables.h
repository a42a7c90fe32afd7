#pragma once

#include <array>

#include "publisher/config/DataTableManager.h"

// Tables of the publisher's other games.
namespace brothwick {

// Texts that take the place of others.
class changegaoji : public ConfigBase {
 public:
  void Load(const XmlElement& root) override;

  // What stands for the whole text, white space around it aside, or else the text with each of them
  // replaced. Later rows see what earlier ones put in.
  String GetChangeToStr(StringView from) const;

 private:
  struct changegaojiObject {
    String from, to;
  };
  std::vector<changegaojiObject> rows_;
};

// What is played in each scene.
class SoundConfig : public ConfigBase {
 public:
  struct MusicElement {
    String name;
    float startDelay = 0, delay = 0, volume = 0;
  };
  struct SceneMusicElement {
    std::vector<MusicElement> usableMusicList, usableSoundEffectList;
  };

  void Load(const XmlElement& root) override;
  std::optional<SceneMusicElement> GetSceneMusicElement(const String& name) const;

 private:
  std::map<String, SceneMusicElement> scenes_;
};

// Pages of help: main ones, and those under them, whose numbers begin with the same digit.
class HelpConfig : public ConfigBase {
 public:
  struct HelpObject {
    int MainID = -1, SecondID = -1;
    String MainNameStr, SecondNameStr, Description;
  };

  void Load(const XmlElement& root) override;
  std::vector<HelpObject> GetMainHelpObjList() const;
  std::vector<HelpObject> GetSecondHelpObjList(int mainId) const;
  std::optional<HelpObject> GetHelpObjByID(int id) const;  // by its second number

 private:
  std::vector<HelpObject> pages_;
};

// Settings by number, nine values each.
class GameSettingConfig : public ConfigBase {
 public:
  struct GameSettingData {
    std::array<String, 9> values;
    String desc;
  };

  void Load(const XmlElement& root) override;
  std::optional<GameSettingData> GetSettingConfig(int id) const;
  // The first five values as numbers; none without the setting.
  std::vector<int> GetConvoyHonorList() const { return GetNumbers(10000032); }
  std::vector<int> GetConvoyCoinList() const { return GetNumbers(10000031); }

 private:
  std::vector<int> GetNumbers(int id) const;

  std::map<int, GameSettingData> settings_;
};

// What good customers get, by level.
class VIPDescriptionConfig : public ConfigBase {
 public:
  struct VIPItem {
    String description, title;
  };

  void Load(const XmlElement& root) override;
  std::optional<VIPItem> GetVIPItemByVIPLevel(int level) const;

 private:
  std::map<int, VIPItem> levels_;
};

}  // namespace brothwick
