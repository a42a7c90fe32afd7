#pragma once

#include <optional>

#include "runtime/compat/InputStream.h"
#include "runtime/compat/OutputStream.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// A stored record: five lists, one for each kind of content, some of it records again. The system
// record and the games are kept in this form. A record made by the present program serves as the
// template for data of an older or newer one.
struct Property {
  Vector<Property> pros;
  Vector<int32_t> ints;
  Vector<int64_t> lngs;
  Vector<String> strs;
  Vector<std::optional<ByteArray>> bins;

  // Merges stored data into this record. A list that has a length keeps it: values beyond it are
  // dropped, and places that the data doesn't reach keep what they hold. An empty list takes all.
  // Damaged data throws and changes nothing.
  void Load(const ByteArray& data);
  void Load(InputStream& stream);

  ByteArray ToByteArray() const;
  void Write(OutputStream& stream) const;

  void DisposeBin();  // empties every block, once they are stored

  friend bool operator==(const Property&, const Property&) = default;
};

}  // namespace brothwick
