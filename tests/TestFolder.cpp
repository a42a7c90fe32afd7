/*
 * Fixes the path at compile time from the macro TEST_FOLDER.
 */
#include "tests/TestFolder.h"

const char* const kTestFolder = TEST_FOLDER;
