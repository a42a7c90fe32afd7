#include "host/base/DiskFiles.h"

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <system_error>

namespace brothwick::host {
namespace {

namespace fs = std::filesystem;

constexpr const char* kUnfinished = ".tmp";  // of a file in the making, or of one that never was

[[noreturn]] void Fail(const char* what, const fs::path& path, int error = errno) {
  throw std::system_error(error, std::generic_category(), what + (" " + path.string()));
}

std::optional<Bytes> ReadWhole(const fs::path& path) {
  const Descriptor file(path, O_RDONLY);
  if (file < 0 && (errno == ENOENT || errno == ENOTDIR)) return std::nullopt;
  if (file < 0) Fail("Could not open", path);
  struct stat status {};
  if (fstat(file, &status) != 0) Fail("Could not read", path);
  Bytes bytes(static_cast<size_t>(status.st_size));
  for (size_t have = 0; have < bytes.size();) {
    const ssize_t count = read(file, bytes.data() + have, bytes.size() - have);
    if (count < 0 && errno == EINTR) continue;
    if (count < 0) Fail("Could not read", path);
    if (count == 0) Fail("Could not read all of", path, EIO);
    have += static_cast<size_t>(count);
  }
  return bytes;
}

void WriteWhole(const fs::path& path, std::span<const uint8_t> bytes) {
  Descriptor file(path, O_WRONLY | O_CREAT | O_TRUNC);
  if (file < 0) Fail("Could not create", path);
  while (!bytes.empty()) {
    const ssize_t count = write(file, bytes.data(), bytes.size());
    if (count < 0 && errno == EINTR) continue;
    if (count < 0) Fail("Could not write", path);
    bytes = bytes.subspan(static_cast<size_t>(count));
  }
  if (fsync(file) != 0) Fail("Could not write", path);
  if (file.Close() != 0) Fail("Could not write", path);
}

// Makes a change of names in the folder last through a power cut, where the file system can: EINVAL
// says that it has no such call for folders.
void FlushFolder(const fs::path& folder) {
  const Descriptor open(folder, O_RDONLY | O_DIRECTORY);
  if (open < 0 || (fsync(open) != 0 && errno != EINVAL)) Fail("Could not write", folder);
}

void MakeFolder(const fs::path& folder) {
  if (fs::exists(folder)) return;
  MakeFolder(folder.parent_path());
  if (mkdir(folder.c_str(), 0777) != 0 && errno != EEXIST) {
    Fail("Could not make the folder", folder);
  }
  FlushFolder(folder.parent_path());
}

void Rename(const fs::path& from, const fs::path& to) {
  if (rename(from.c_str(), to.c_str()) != 0) Fail("Could not write", to);
  FlushFolder(to.parent_path());
}

bool IsInside(const fs::path& path, const fs::path& folder) {
  return std::mismatch(folder.begin(), folder.end(), path.begin(), path.end()).first ==
         folder.end();
}

// Who starts the program by other ways than a desktop's may have no HOME; the system knows it
// still.
fs::path FindHome() {
  const char* const home = std::getenv("HOME");
  if (home && *home) return home;
  const passwd* const user = getpwuid(getuid());
  return user && *user->pw_dir ? user->pw_dir : "/tmp";
}

fs::path FromHome(const char* variable, const char* otherwise) {
  const char* folder = std::getenv(variable);
  return folder && *folder == '/' ? fs::path(folder) : FindHome() / otherwise;
}

// The packs lie beside the program; tests and tools start one folder deeper. Of an installed game
// they are in "share", and not where that player's saves might be, for he may delete them.
fs::path FindAssets() {
  const fs::path folder = fs::read_symlink("/proc/self/exe").parent_path();
  const fs::path places[] = {folder / "Data", folder.parent_path() / "Data",
                             folder.parent_path() / "share/games/brothwick"};
  const auto isThere = [](const fs::path& place) { return fs::exists(place); };
  return *std::find_if(std::begin(places), std::end(places) - 1, isThere);
}

}  // namespace

DiskFiles::DiskFiles(const std::string& dataFolder) : assets_(FindAssets()) {
  // A file beyond the limit that the user has set (ulimit -f) fails, and doesn't end the program.
  std::signal(SIGXFSZ, SIG_IGN);
  // A message that nobody reads any more fails, too. The programs that we start begin with the
  // usual answer to it, which they wouldn't if we ignored the signal.
  std::signal(SIGPIPE, [](int) {});
  if (dataFolder.empty()) {
    data_ = FromHome("XDG_DATA_HOME", ".local/share") / "brothwick";
    pictures_ = FromHome("XDG_PICTURES_DIR", "Pictures") / "Brothwick";
  } else {
    data_ = fs::absolute(dataFolder).lexically_normal();
    if (!data_.has_filename()) data_ = data_.parent_path();
    pictures_ = data_ / "pictures";
  }
}

// The system lifts the lock of a folder with the process that holds it, however that ends. Where
// there can be no folder or no lock, the program goes on without.
bool DiskFiles::LockDataFolder() {
  try {
    MakeFolder(data_);
  } catch (const std::system_error&) {
    return true;
  }
  lock_.emplace(data_, O_RDONLY | O_DIRECTORY);
  return flock(*lock_, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

std::optional<Bytes> DiskFiles::ReadAsset(std::string_view name) {
  const fs::path path = (assets_ / name).lexically_normal();
  if (!IsInside(path, assets_)) Fail("This is no name of the game's data:", name, EINVAL);
  return ReadWhole(path);
}

std::optional<int64_t> DiskFiles::GetAssetTime(std::string_view name) {
  using namespace std::chrono;
  std::error_code error;
  const auto time = fs::last_write_time(assets_ / name, error);
  if (error) return std::nullopt;
  return duration_cast<milliseconds>(file_clock::to_sys(time).time_since_epoch()).count();
}

std::optional<Bytes> DiskFiles::Read(const std::string& path) { return ReadWhole(Resolve(path)); }

void DiskFiles::Write(const std::string& path, std::span<const uint8_t> bytes) {
  const fs::path target = Resolve(path);
  const fs::path fresh = target.parent_path() / ("." + target.filename().string() + kUnfinished);
  MakeFolder(target.parent_path());
  try {
    WriteWhole(fresh, bytes);
    Rename(fresh, target);
  } catch (...) {
    unlink(fresh.c_str());
    throw;
  }
}

void DiskFiles::Move(const std::string& from, const std::string& to) {
  Rename(Resolve(from), Resolve(to));
}

void DiskFiles::Remove(const std::string& path) { fs::remove_all(Resolve(path)); }

bool DiskFiles::Exists(const std::string& path) { return fs::exists(Resolve(path)); }

std::vector<FileEntry> DiskFiles::List(const std::string& folder) {
  const fs::path path = Resolve(folder);
  std::vector<FileEntry> entries;
  if (!fs::exists(path)) return entries;
  for (const fs::directory_entry& entry : fs::directory_iterator(path)) {
    const bool isUnfinished = entry.path().extension() == kUnfinished;
    if (!isUnfinished) entries.push_back({entry.path().filename(), entry.is_directory()});
  }
  std::sort(entries.begin(), entries.end(),
            [](const FileEntry& a, const FileEntry& b) { return a.name < b.name; });
  return entries;
}

std::filesystem::path DiskFiles::Resolve(const std::string& path) const {
  fs::path resolved = fs::path(path).lexically_normal();
  for (const fs::path& folder : {data_, pictures_}) {
    if (IsInside(resolved, folder)) return resolved;
  }
  Fail("This file is none of the player's:", path, EACCES);
}

}  // namespace brothwick::host
