#pragma once

// Where the sources of the tests lie, with the files that some of them compare with.
extern const char* const kTestFolder;
