#pragma once

namespace brothwick::GameSystemInfo {

void CollectSystemInfo();  // into the log: what device this is, and what it can do

}  // namespace brothwick::GameSystemInfo
