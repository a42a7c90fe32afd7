#pragma once

namespace brothwick::host {
class Script;
}

namespace brothwick {

// What scripts may ask and do about the game itself: "until screen 7", "read".
void AddGameVerbs(host::Script& script);

}  // namespace brothwick
