/*
 * Reads, writes, moves, deletes and lists files by medium and name through the host. Resolve
 * checks the name, converts its extension and puts the medium's folder in front; resources have no
 * folder and are read through AssetReader instead. Each public call does its work inside Guard,
 * directly or by way of Read, so the host's system errors leave as the framework's own exceptions.
 */
#include "framework/io/Storage.h"

#include <algorithm>
#include <system_error>

#include "framework/io/AssetReader.h"
#include "host/Files.h"
#include "host/Host.h"
#include "runtime/config/Config.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

host::Files& GetHostFiles() { return host::Host::Get().GetFiles(); }

// Runs a call to the host and puts its failures into the framework's terms.
template <class Call>
auto Guard(Call call) {
  try {
    return call();
  } catch (const std::system_error& error) {
    // Turns the platform's own error number into a portable condition that can be compared with
    // std::errc.
    const auto condition = error.code().default_error_condition();
    if (condition == std::errc::permission_denied ||
        condition == std::errc::operation_not_permitted ||
        condition == std::errc::read_only_file_system) {
      throw NotPermitException(MessageOf(error), std::current_exception());
    }
    throw IOException(MessageOf(error), std::current_exception());
  }
}

std::string GetFolder(Media media) {
  const std::string data = GetHostFiles().GetDataFolder();
  switch (media) {
    case MEDIA_DATAFOLDER: return data + "/files";
    case MEDIA_RECORDSTORE: return data + "/rs";
    // Leads to the exception below, which is how writing, moving, deleting or listing resources is
    // refused.
    case MEDIA_RESOURCE: break;
  }
  throw ArgumentException(u"This medium is no folder");
}

// Names also come from archives and servers, so none may climb out of its folder.
void CheckName(StringView name) {
  const Vector<String> parts = StringUtil::Split(name, u"/", {.trim = false});
  const bool isGood = !parts.IsEmpty() && std::ranges::none_of(parts, [](const String& part) {
    // An empty part means a leading, doubled or trailing slash, as in "a//b", and a NUL would end
    // the path early in a C call.
    return part.empty() || part == u"." || part == u".." || part.find(u'\0') != String::npos;
  });
  if (!isGood) throw IOException(u"Not a name of a file: " + String(name));
}

std::string Resolve(Media media, StringView name) {
  CheckName(name);
  return GetFolder(media) + '/' + ToUtf8(Config::ConvertExtension(name));
}

void AddFiles(const std::string& folder, const String& prefix, Vector<String>& files) {
  for (const host::FileEntry& entry : GetHostFiles().List(folder)) {
    const String name = prefix + FromUtf8(entry.name);
    if (entry.isFolder) {
      // The path keeps the host's own bytes, so listing a sub-folder does not depend on the
      // conversion to a String. The prefix makes the results relative to the medium's folder, such
      // as "a/b".
      AddFiles(folder + '/' + entry.name, name + u'/', files);
    } else {
      files.AddElement(name);
    }
  }
}

}  // namespace

std::optional<ByteArray> Storage::Read(Media media, StringView name) {
  return Guard([&]() -> std::optional<ByteArray> {
    if (media == MEDIA_RESOURCE) return AssetReader::GetData(name);
    std::optional<host::Bytes> bytes = GetHostFiles().Read(Resolve(media, name));
    if (!bytes) return {};
    return ByteArray(std::move(*bytes));
  });
}

void Storage::Write(Media media, StringView name, const ByteArray& data) {
  Guard([&] { GetHostFiles().Write(Resolve(media, name), data.Span()); });
}

void Storage::Move(Media media, StringView from, StringView to) {
  Guard([&] { GetHostFiles().Move(Resolve(media, from), Resolve(media, to)); });
}

void Storage::Delete(Media media, StringView name) {
  Guard([&] { GetHostFiles().Remove(Resolve(media, name)); });
}

bool Storage::Exists(Media media, StringView name) {
  // Resources have no path to test, so the whole file is read to answer.
  if (media == MEDIA_RESOURCE) return Read(media, name).has_value();
  return Guard([&] { return GetHostFiles().Exists(Resolve(media, name)); });
}

Vector<String> Storage::GetFiles(Media media) {
  return Guard([&] {
    Vector<String> files;
    AddFiles(GetFolder(media), u"", files);
    return files;
  });
}

}  // namespace brothwick
