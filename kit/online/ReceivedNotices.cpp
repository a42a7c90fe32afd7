/*
 * Holds notices in a list and mirrors it in one text setting, a line for each. The constructor
 * reads that text, and whatever changes the list writes the whole of it again through SaveValues.
 */
#include "kit/online/ReceivedNotices.h"

#include <algorithm>

#include "host/Host.h"
#include "host/Settings.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr const char* kSetting = "_notification_data";

}  // namespace

ReceivedNotices::ReceivedNotices() {
  const String stored = FromUtf8(host::Host::Get().GetSettings().GetText(kSetting).value_or(""));
  for (const String& line : StringUtil::Split(stored, u"\n")) {
    // SaveValues ends each notice with a line break, so splitting can leave an empty piece at the
    // end, which is no notice.
    if (!line.empty()) values_.AddElement(line);
  }
}

std::optional<String> ReceivedNotices::GetValue(int index) const {
  return values_.HasIndex(index) ? std::optional(values_[index]) : std::nullopt;
}

// A notice of several lines becomes one, or it would come back as several.
void ReceivedNotices::UpdateValues(std::span<const String> arrived) {
  if (arrived.empty()) return;
  for (const String& text : arrived) values_.AddElement(StringUtil::Replace(text, u"\n", u" "));
  SaveValues();
}

void ReceivedNotices::RemoveValues(std::span<const int> indices) {
  Vector<String> rest;
  for (int i = 0; i < values_.Size(); i++) {
    // The indices mean positions before the removal, so their order and repeats don't matter: 2
    // and 0 taken from A, B, C leave B.
    if (std::ranges::count(indices, i) == 0) rest.AddElement(values_[i]);
  }
  values_ = rest;
  SaveValues();
}

void ReceivedNotices::ClearValues() {
  values_.RemoveAllElements();
  SaveValues();
}

void ReceivedNotices::SaveValues() const {
  String lines;
  for (const String& text : values_) lines += text + u"\n";
  // A failure is only logged: the list in memory stays, and the next change tries to store all of
  // it again.
  try {
    host::Host::Get().GetSettings().SetText(kSetting, ToUtf8(lines));
  } catch (const std::exception& error) {
    Log::Error(u"The notices were not stored", error);
  }
}

}  // namespace brothwick
