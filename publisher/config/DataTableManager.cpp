/*
 * Finds a table's packaged document and loads it, turning exceptions into a logged false.
 */
#include "publisher/config/DataTableManager.h"

#include "host/Files.h"
#include "host/Host.h"
#include "runtime/util/Log.h"

namespace brothwick {

std::optional<std::vector<uint8_t>> DataTableManager::ReadPackaged(const std::string& table) {
  return host::Host::Get().GetFiles().ReadAsset("Config/" + table);
}

bool DataTableManager::TryLoad(const std::string& name, ConfigBase& table) const {
  try {
    // A missing document counts as success and leaves the table as it was made.
    if (const auto document = source_(name)) table.Load(XmlElement::Parse(*document));
    return true;
  } catch (const std::exception& error) {
    Log::Error(u"The table " + FromUtf8(name), error);
    // GetConfig then replaces the table, which may be half filled.
    return false;
  }
}

}  // namespace brothwick
