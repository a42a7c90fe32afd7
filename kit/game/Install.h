#pragma once

#include "game/data/BaseData.h"
#include "runtime/compat/Ref.h"

namespace brothwick {
class Image;
class JarInflater;
}  // namespace brothwick

namespace brothwick::data {

// Another app of the maker, for which the player gets medals. Whoever keeps the list of them saves
// it with the game.
class Install : public SavedData<Install> {
 public:
  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void Load(LoadArchive& archive) override;

  bool IsCurrentLanguageApp() const;
  const String& GetAppName() const { return appName_[GetLanguageColumn()]; }
  const String& GetAppID() const { return appID_[GetLanguageColumn()]; }
  bool IsGet() const { return getTime_ > 0; }
  bool IsAddBonus(int dayOfMonth) const;  // apps that cost money take turns, one a day

  void LoadIcon(const JarInflater& icons);

  int getNum_ = 0;                  // medals
  int gid_ = 0;                     // number of its icon
  int free_ = 0;                    // 0 for a free app
  Vector<String> appName_, appID_;  // in Japanese and in all other languages

  int64_t getTime_ = 0;  // when the medals were given, in seconds
  Lib::Flag new_ = Lib::YES;
  Lib::Flag isInstall_ = Lib::YES;  // as far as anybody can tell
  Ref<Image> icon_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(getTime_, new_);
  }

 private:
  static int GetLanguageColumn();
};

}  // namespace brothwick::data
