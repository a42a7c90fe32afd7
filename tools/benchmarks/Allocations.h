#pragma once

namespace brothwick {

int GetAllocations();  // pieces of memory that this thread has asked for since the start

}  // namespace brothwick
