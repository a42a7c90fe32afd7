#pragma once

#include <functional>
#include <memory>

#include "publisher/config/XmlElement.h"
#include "runtime/util/Exception.h"

namespace brothwick {

// A table of the publisher's: a document with an element for each row.
class ConfigBase {
 public:
  virtual ~ConfigBase() = default;
  virtual void Load(const XmlElement& root) = 0;  // throws when it can't be this table
};

// The publisher's tables, by their classes. Each is read when somebody first asks for it, from the
// packaged file "Config/" and the class's name. None has to be there: a table that is missing or
// makes no sense is empty.
class DataTableManager {
 public:
  using Source = std::function<std::optional<std::vector<uint8_t>>(const std::string& table)>;

  explicit DataTableManager(Source source = ReadPackaged) : source_(std::move(source)) {}

  template <class Table>
  const Table& GetConfig() {
    const std::string name = ToUtf8(TypeName(typeid(Table)));
    std::unique_ptr<ConfigBase>& table = tables_[name];
    if (!table) {
      table = std::make_unique<Table>();
      if (!TryLoad(name, *table)) table = std::make_unique<Table>();
    }
    return static_cast<const Table&>(*table);
  }

 private:
  static std::optional<std::vector<uint8_t>> ReadPackaged(const std::string& table);
  bool TryLoad(const std::string& name, ConfigBase& table) const;

  const Source source_;
  std::map<std::string, std::unique_ptr<ConfigBase>> tables_;
};

}  // namespace brothwick
