#pragma once

#include <optional>

#include "game/records/SaveSummary.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class MivraBase;

// What support gets from a player, and what becomes of what it sends back.
namespace SupportData {

// A report for people, and a SaveBlob. What can't be read is missing there, and the report says so;
// it comes behind all records, as it is stored.
struct Parcel {
  String report;
  ByteArray saves;
};
// One saved game, or with none named all of them and the system record. Players are known by their
// ids only where there is a client of the servers.
Parcel Pack(const std::optional<SaveSlot>& game, Ptr<const MivraBase> client);

int GetSize(const std::optional<SaveSlot>& game);  // of the saves, in bytes

// Received data may hold all that a device had stored. Then the system record is taken as well, or
// left out; with it the program must end.
bool HoldsSystem(const ByteArray& received);
enum class SystemRecordToo { No, Yes };
// Throws and changes nothing unless all of it is whole. A game alone goes into the first slot.
void Unpack(const ByteArray& received, SystemRecordToo system);

}  // namespace SupportData
}  // namespace brothwick
