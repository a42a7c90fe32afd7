/*
 * Reads a shipped file by trying its possible places in order and taking the first that exists, so
 * a language's variant hides the general one. Packs are deciphered on the way out.
 */
#include "framework/io/AssetReader.h"

#include "framework/io/Encrypter.h"
#include "framework/text/Language.h"
#include "host/Files.h"
#include "host/Host.h"
#include "runtime/config/Config.h"

namespace brothwick {

std::optional<ByteArray> AssetReader::GetData(StringView file) {
  for (const String& place : GetAccessFilesList(file)) {
    auto bytes = host::Host::Get().GetFiles().ReadAsset(ToUtf8(place));
    if (!bytes) continue;
    ByteArray data(std::move(*bytes));
    // Judged by the name asked for, not the place found: a .dat without a folder is a pack even
    // when it came from a language folder.
    const bool isPack = file.ends_with(u".dat") && file.find(u'/') == StringView::npos;
    if (isPack) Encrypter::Decode(data.Span());
    return data;
  }
  return {};
}

Vector<String> AssetReader::GetAccessFilesList(StringView file) {
  const String path = Config::ConvertExtension(file);
  // Without a slash rfind gives npos, and adding 1 wraps it to 0.
  const size_t nameStart = path.rfind(u'/') + 1;  // 0 without a folder
  const String folder = path.substr(0, nameStart), name = path.substr(nameStart);

  Vector<String> places;
  for (const String& language : Language::GetLanguagePackFolders()) {
    places.AddElement(folder + language + u'/' + name);
  }
  places.AddElement(folder + String(Language::GetFolder()) + u'/' + name);
  places.AddElement(path);
  return places;
}

}  // namespace brothwick
