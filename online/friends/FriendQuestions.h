#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

struct Friend;
struct HttpError;

// What the player may decide about somebody. The windows ask the server, and close when it agrees.
Ref<SubForm> MakeApplication(const Friend& player);  // to ask him
Ref<SubForm> MakeApproval();                         // whoever has asked, one after the other
Ref<SubForm> MakeParting(const Friend& player);      // no longer a friend

// What the player reads when a server says no to his answer.
String ExplainRefusal(const HttpError& error);

}  // namespace brothwick
