#pragma once

#include "publisher/core/Globals.h"
#include "publisher/net/Packet.h"

// The requests of the game, filled in with what is known of the player.
namespace brothwick::NetSender {

Packet RequestCheckChannelAndVersion(const Globals& globals);
Packet RequestTh3PlatformVerifySession(const Globals& globals);
Packet RequestLoginChallenge(const Globals& globals);
Packet RequestLoginProof(const Globals& globals, std::vector<uint8_t> a, std::vector<uint8_t> m1);
Packet RequestLoginConfirmGameServer(const Globals& globals);
Packet RequestEnterGameServer(const Globals& globals);

Packet RequestReConnectGameServer(const Globals& globals);
Packet RequestHeartBeat();

Packet RequestOssKey();
Packet RequestGetScordList();
Packet RequestCheckSaveResult(int operation, bool isSaved, const std::string& md5);

// For other editions: nothing in the program calls these.
// The server is asked for a place in the cloud before it is told how the upload went.
Packet RequestSaveScord(const std::string& file, const std::string& object, int64_t gold,
                        const std::string& gameTime);

}  // namespace brothwick::NetSender
