#include "kit/game/Install.h"

#include "framework/io/JarInflater.h"
#include "framework/render/Image.h"
#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"
#include "runtime/compat/Numbers.h"

namespace brothwick::data {

void Install::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  getNum_ = columns.GetInt();
  gid_ = columns.GetInt();
  free_ = columns.GetByte();
  appName_ = columns.GetStringArray();
  appID_ = columns.GetStringArray();
}

void Install::NewGame() {
  getTime_ = 0;
  new_ = Lib::YES;
}

void Install::Load(LoadArchive& archive) {
  SavedData::Load(archive);
  if (IsGet()) new_ = Lib::NO;
}

int Install::GetLanguageColumn() { return Language::Japanese() ? 0 : 1; }

bool Install::IsCurrentLanguageApp() const { return !GetAppName().empty() && !GetAppID().empty(); }

bool Install::IsAddBonus(int dayOfMonth) const { return free_ == 1 && id_ + 1 == dayOfMonth; }

void Install::LoadIcon(const JarInflater& icons) {
  const String name = u"gm" + JInteger::ToString(gid_);
  std::optional<ByteArray> picture;
  if (Language::English()) picture = icons.GetData(name + u"_en.png");
  if (!picture) picture = icons.GetData(name + u".png");
  icon_ = picture ? Image::Load(*picture) : nullptr;
}

}  // namespace brothwick::data
