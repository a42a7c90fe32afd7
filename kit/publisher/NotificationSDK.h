#pragma once

#include "kit/publisher/WordConfig.h"
#include "publisher/core/Globals.h"
#include "runtime/compat/JCalendar.h"

// The SDK reminds the player, even while the game is closed.
namespace brothwick::NotificationSDK {

void NotificationMessage(const Globals& globals, const WordConfig& words, StringView message,
                         const JCalendar& time);
void NotificationMessage(const Globals& globals, const WordConfig& words, StringView message,
                         int hour);  // of this day; throws unless it has one

}  // namespace brothwick::NotificationSDK
