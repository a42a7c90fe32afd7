/*
 * Keeps named counts in a short list, where merging and loading both go through the Add for a
 * single name, so names stay unique and few enough for Save's one-byte size.
 */
#include "online/server/AccessCounters.h"

#include <algorithm>

#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

void AccessCounters::Add(StringView name, int64_t times) {
  constexpr int kMostNames = 255;  // a stored list begins with a byte that counts them
  auto count = std::ranges::find(counts_.Span(), name, &Count::name);
  if (count != counts_.Span().end()) {
    // A known name still counts when the list is full; only new ones are dropped.
    count->value += times;
  } else if (counts_.Size() < kMostNames) {
    counts_.AddElement({String(name), times});
  }
}

void AccessCounters::Add(const AccessCounters& others) {
  for (const Count& count : others.counts_) Add(count.name, count.value);
}

String AccessCounters::ToString() const {
  String text;
  for (const Count& count : counts_) {
    // Negative numbers bring their own sign, so each name ends at a plus or minus.
    const String value = (count.value >= 0 ? u"+" : u"") + JLong::ToString(count.value);
    StringUtil::Join(text, u",", count.name + value);
  }
  return text;
}

void AccessCounters::Save(SaveArchive& ar) {
  ar(static_cast<uint8_t>(counts_.Size()));
  for (Count& count : counts_) ar(count);
}

void AccessCounters::Load(LoadArchive& ar) {
  counts_.RemoveAllElements();
  for (int left = ar.Read<uint8_t>(); left > 0; left--) {
    const auto count = ar.Read<Count>();
    Add(count.name, count.value);
  }
}

}  // namespace brothwick
