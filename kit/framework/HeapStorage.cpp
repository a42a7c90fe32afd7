#include "kit/framework/HeapStorage.h"

#include "runtime/config/Config.h"

namespace brothwick {

std::optional<ByteArray> HeapStorage::Read(StringView name) const {
  const int index = Find(name);
  return index < 0 ? std::nullopt : std::optional(files_[index].data);
}

void HeapStorage::Write(StringView name, ByteArray data) {
  const int index = Find(name);
  if (index < 0) {
    files_.AddElement({Config::ConvertExtension(name), std::move(data)});
  } else {
    files_[index].data = std::move(data);
  }
}

void HeapStorage::Delete(StringView name) {
  const int index = Find(name);
  if (index >= 0) files_.RemoveElementAt(index);
}

Vector<String> HeapStorage::GetFiles() const {
  Vector<String> names;
  for (const File& file : files_) names.AddElement(file.name);
  return names;
}

int HeapStorage::Find(StringView name) const {
  const auto found = std::ranges::find(files_.Span(), Config::ConvertExtension(name), &File::name);
  return found == files_.Span().end() ? -1 : static_cast<int>(found - files_.Span().begin());
}

}  // namespace brothwick
