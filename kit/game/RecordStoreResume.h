#pragma once

#include <functional>

namespace brothwick::RecordStoreResume {

// For a device that writes no record while its memory is full: takes the game's largest pictures
// out of it, one pack after the other, until `flush` no longer throws, and loads them again. False
// when it never succeeded. To be called on the main thread, which draws with them.
bool OnWriteRecordError(const std::function<void()>& flush);

}  // namespace brothwick::RecordStoreResume
