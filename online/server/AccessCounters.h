#pragma once

#include "framework/io/SaveArchive.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// How often something has happened since the server was last told: starts of the program, visits to
// its shops. In the order in which each happened first.
class AccessCounters {
 public:
  void Add(StringView name, int64_t times);
  void Add(const AccessCounters& others);

  bool IsEmpty() const { return counts_.IsEmpty(); }
  String ToString() const;  // "shop+2,boot+1"

  void Save(SaveArchive& ar);
  void Load(LoadArchive& ar);

 private:
  struct Count {
    String name;
    int64_t value = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(name, value);
    }
  };
  Vector<Count> counts_;
};

}  // namespace brothwick
