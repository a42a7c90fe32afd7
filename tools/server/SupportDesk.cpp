/*
 * Stores what players send and gives it back, choosing by the parameter that is filled: file
 * stores, load reads, and otherwise a file is deleted. Receive picks a new number when a report
 * comes, so the pieces of a save have to follow their own report before the next one arrives.
 */
#include "tools/server/SupportDesk.h"

#include <fstream>

namespace brothwick {

namespace fs = std::filesystem;

std::string SupportDesk::Answer(const Servers::Call& call) {
  if (!call.Get(u"file").empty()) return Receive(call);
  if (!call.Get(u"load").empty()) return Give(call);
  fs::remove(Find(call.Get(u"delete")));
  return "OK\n";
}

// A parcel begins with its report; its saves come in pieces.
std::string SupportDesk::Receive(const Servers::Call& call) {
  const bool isReport = call.Get(u"file") == u"info";
  // Takes the next number without a save: with 1.bin and 2.bin from an earlier run, the report
  // becomes 3.txt.
  if (isReport) {
    fs::create_directories(folder_);
    while (fs::exists(folder_ / (std::to_string(++parcel_) + ".bin"))) continue;
  }
  const std::string name = std::to_string(parcel_) + (isReport ? ".txt" : ".bin");
  // Appends, since a save arrives over several calls.
  std::ofstream(folder_ / name, std::ios::binary | std::ios::app) << call.body;
  return "OK\n";
}

std::string SupportDesk::Give(const Servers::Call& call) const {
  std::ifstream in(Find(call.Get(u"load")), std::ios::binary);
  if (!in) return "NG\n-200\n";
  const std::string parcel{std::istreambuf_iterator<char>(in), {}};
  // With size the answer is the length alone; otherwise pos and len choose a piece, which ends
  // early at the end of the file.
  if (!call.Get(u"size").empty()) return std::to_string(parcel.size());
  return parcel.substr(std::stoul(ToUtf8(call.Get(u"pos"))), std::stoul(ToUtf8(call.Get(u"len"))));
}

// "save.bin" is for those without a code.
fs::path SupportDesk::Find(const String& file) const {
  const fs::path name = file == u"save.bin" ? std::to_string(parcel_) + ".bin" : ToUtf8(file);
  return folder_ / name.filename();
}

}  // namespace brothwick
