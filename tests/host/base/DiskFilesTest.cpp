/*
 * Tests reading, replacing and listing files in a real folder, and the settings kept in one of
 * those files. The fsync defined here takes the place of the library's and refuses folders while
 * canFlushFolders is off. A write goes through a temporary neighbour such as .save.tmp, so a
 * failed one leaves the old file as it was. A missing file is simply no value, while other
 * failures and paths outside the player's folders throw.
 */
#include <cerrno>
#include <fstream>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <system_error>
#include <unistd.h>

#include "host/base/DiskFiles.h"
#include "tests/TestHost.h"

namespace {
bool canFlushFolders = true;
}

// Stands before the system's own, as not every file system can flush a folder.
extern "C" int fsync(int file) {
  struct stat status {};
  // Plain files pass straight through, and so does a bad descriptor, for which the kernel sets the
  // error itself.
  if (canFlushFolders || fstat(file, &status) != 0 || !S_ISDIR(status.st_mode)) {
    // Asks the kernel directly, as a call to fsync by name would end up in this function again.
    return static_cast<int>(syscall(SYS_fsync, file));
  }
  errno = EINVAL;
  return -1;
}

namespace brothwick::host {
namespace {

namespace fs = std::filesystem;

class DiskFilesTest : public testing::Test {
 protected:
  std::string At(const std::string& name) { return files_.GetDataFolder() + "/" + name; }

  TestHost host_;
  // Must stay below host_, from which it is taken, as members are set up in the order they are
  // declared.
  Files& files_ = host_.GetFiles();
  const Bytes old_{1, 2, 3}, fresh_{4, 5};
};

TEST_F(DiskFilesTest, GivesBackWhatWasWritten) {
  files_.Write(At("saves/one"), old_);
  // From here on flushing a folder fails with EINVAL, and writes must succeed all the same.
  canFlushFolders = false;
  files_.Write(At("saves/one"), fresh_);
  files_.Write(At("saves/empty"), {});
  EXPECT_EQ(files_.Read(At("saves/one")), fresh_);
  EXPECT_EQ(files_.Read(At("saves/empty")), Bytes());
  const std::vector<FileEntry> entries = files_.List(At("saves"));
  ASSERT_EQ(entries.size(), 2u) << "a file in the making is left behind";
  EXPECT_EQ(entries[0].name, "empty");
}

TEST_F(DiskFilesTest, MakesItsFolderOnlyToWrite) {
  const std::string folder = At("new/data");
  DiskFiles files(folder);
  EXPECT_EQ(files.Read(folder + "/settings"), std::nullopt);
  EXPECT_FALSE(fs::exists(folder)) << "a full disk would keep the game from starting";
  files.Write(folder + "/saves/one", old_);
  EXPECT_EQ(files.Read(folder + "/saves/one"), old_);
}

TEST_F(DiskFilesTest, TellsMissingFromUnreadable) {
  fs::create_directory(At("folder"));
  EXPECT_EQ(files_.Read(At("nothing")), std::nullopt);
  EXPECT_EQ(files_.Read(At("no/such/folder")), std::nullopt);
  // Something is there, so giving back nothing would hide the failure.
  EXPECT_THROW(files_.Read(At("folder")), std::system_error);
}

TEST_F(DiskFilesTest, KeepsTheOldFileWhenTheNewOneFails) {
  files_.Write(At("save"), old_);
  // Nothing can be written where a folder is in the way.
  fs::create_directory(At(".save.tmp"));
  EXPECT_THROW(files_.Write(At("save"), fresh_), std::system_error);
  EXPECT_EQ(files_.Read(At("save")), old_);
  // Just the save is counted; the folder .save.tmp does not show up in the list.
  EXPECT_EQ(files_.List(files_.GetDataFolder()).size(), 1u);
}

TEST_F(DiskFilesTest, OutlivesWhoeverReadsItsMessages) {
  int ends[2];
  ASSERT_EQ(pipe(ends), 0);
  close(ends[0]);
  // With the reading end closed, SIGPIPE would by default end the process here, so getting EPIPE
  // back means that it did not.
  EXPECT_EQ(write(ends[1], "lost", 4), -1);
  EXPECT_EQ(errno, EPIPE);
  close(ends[1]);
}

TEST_F(DiskFilesTest, StaysInThePlayersFolders) {
  const std::string folder = files_.GetDataFolder();
  // The second path begins with the folder's name yet lies beside it, so comparing the beginnings
  // of the strings is not enough.
  for (const std::string& path : {folder + "/../stranger", folder + "x/stranger",
                                  std::string("/etc/passwd"), std::string("stranger")}) {
    EXPECT_THROW(files_.Read(path), std::system_error) << path;
    EXPECT_THROW(files_.Write(path, fresh_), std::system_error) << path;
    EXPECT_THROW(files_.Remove(path), std::system_error) << path;
  }
  EXPECT_THROW(files_.ReadAsset("../brothwick"), std::system_error);
  EXPECT_THROW(files_.ReadAsset("/etc/passwd"), std::system_error);
}

TEST_F(DiskFilesTest, KeepsSettings) {
  // Serves as both name and value, with an equals sign, a backslash followed by n, a real line
  // break and another backslash, so escaping has to work both ways.
  const std::string odd = "a=b\\n\n\\ラーメン";
  SettingsFile settings(files_);
  settings.Delete("never there");
  settings.Save();
  // Deleting what was never set changes nothing, so Save writes no file.
  EXPECT_FALSE(files_.Exists(At("settings")));
  settings.SetText(odd, odd);
  settings.SetNumber("number", -5);
  settings.SetText("gone", "x");
  settings.Delete("gone");
  settings.Save();
  SettingsFile again(files_);
  EXPECT_EQ(again.GetText(odd), odd);
  EXPECT_EQ(again.GetNumber("number", 0), -5);
  EXPECT_EQ(again.GetNumber(odd, 7), 7);
  EXPECT_EQ(again.GetText("gone"), std::nullopt);

  // What is set for one run alone leaves no trace.
  SettingsFile once(files_, {.settings = {{odd, "once"}, {"new", "once"}}});
  EXPECT_EQ(once.GetText(odd), "once");
  once.SetNumber("number", 4);
  once.Save();
  SettingsFile after(files_);
  EXPECT_EQ(after.GetText(odd), odd);
  EXPECT_EQ(after.GetText("new"), std::nullopt);
  EXPECT_EQ(after.GetNumber("number", 0), 4);

  // What can't be read is no reason not to start, and is not lost either.
  files_.Remove(At("settings"));
  // This folder blocks the place of the settings file. It has to end up as settings-unreadable,
  // which frees the name for the next Save.
  fs::create_directory(At("settings"));
  SettingsFile anew(files_);
  EXPECT_EQ(anew.GetText(odd), std::nullopt);
  anew.SetNumber("number", 6);
  anew.Save();
  EXPECT_EQ(SettingsFile(files_).GetNumber("number", 0), 6);
  EXPECT_TRUE(files_.Exists(At("settings-unreadable")));
}

}  // namespace
}  // namespace brothwick::host
