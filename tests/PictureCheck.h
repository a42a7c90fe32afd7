#pragma once

#include <gtest/gtest.h>
#include <string>
#include <vector>

#include "host/Picture.h"

namespace brothwick {

// Whether a picture is, pixel by pixel, the one that is kept in tests/pictures/. If not, it is laid
// down in pictures/ beside the running tests, with a second one that shows where they differ.
testing::AssertionResult LooksAsBefore(const host::Picture& picture, const std::string& name);

// Pictures of the same size, side by side in rows of so many.
host::Picture Arrange(const std::vector<host::Picture>& pictures, int columns);

}  // namespace brothwick
