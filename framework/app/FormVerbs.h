#pragma once

namespace brothwick::host {
class Script;
}

namespace brothwick {

// What scripts may ask and do about forms: "until form 2", "expect soft 戻る", "soft 戻る".
void AddFormVerbs(host::Script& script);

}  // namespace brothwick
