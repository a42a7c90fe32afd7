/*
 * Answers resource.php from a folder: in mode time with the time xls.dat was last written,
 * otherwise with the bytes of the pack that is asked for.
 */
#include "tools/server/Packs.h"

#include <chrono>
#include <fstream>

namespace brothwick {

void AddPacks(Servers& servers, const std::filesystem::path& folder) {
  servers.Add("resource.php", [folder](const Servers::Call& call) -> std::string {
    using namespace std::chrono;
    if (call.Get(u"mode") == u"time") {
      // The file clock may count from another date than the system clock, hence the conversion
      // before counting milliseconds.
      const auto built = file_clock::to_sys(last_write_time(folder / "xls.dat"));
      return std::to_string(duration_cast<milliseconds>(built.time_since_epoch()).count());
    }
    const std::filesystem::path name = ToUtf8(call.Get(u"file")) + ".dat";
    // Drops folders from the name, so "a/xls" reads xls.dat in this folder.
    std::ifstream pack(folder / name.filename(), std::ios::binary);
    return {std::istreambuf_iterator<char>(pack), {}};
  });
}

}  // namespace brothwick
