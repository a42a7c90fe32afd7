/*
 * Lays out the talk with the login server, from the check of channel and version through session,
 * challenge and proof to the choice of a game server, and the messages that make, bind and unbind
 * accounts. Each struct with data hands its members to a Wire under fixed numbers, and that list
 * is the whole description of its format. NetSender fills the requests of the login by member
 * name, so a member must be declared in the same order as it is filled there.
 */
#pragma once

#include "publisher/net/Answer.h"

namespace brothwick::sg {

// What the client and the publisher's login server say to each other. Names end in _Req where the
// client asks, and in _Res where the server answers or speaks by itself.

struct C2LS_Channel_And_Version_Req {
  // An optional can be absent, which is different from being empty; the plain strings below have
  // no such third state and start out empty.
  std::optional<std::string> channelId, versionNum, deviceUniqueID;
  std::string sdkVersion, system;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, channelId)(2, versionNum)(3, deviceUniqueID)(4, sdkVersion)(5, system);
  }
};

struct LS2C_Channel_And_Version_Res : Answer {
  bool isEnforceUpgrade = false;
  std::string versionDownload;

  template <class Wire>
  void Fields(Wire& wire) {
    // The answer's common fields have to be passed on by hand, since this Fields hides the
    // inherited one.
    Answer::Fields(wire);
    wire(2, isEnforceUpgrade)(3, versionDownload);
  }
};

struct C2LS_Verify_Session_Req {
  std::optional<std::string> channelId, sessionId, deviceUniqueID;
  std::string sdkVersion, system, pmtChannelId;
  int32_t bindFlag = 0, serverId = 0;
  std::string verifyId;
  int32_t gameId = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, channelId)(2, sessionId)(3, deviceUniqueID)(4, sdkVersion)(5, system);
    // The same list goes on in a second statement, so the numbers go on from 5 to 6 and must not
    // start again.
    wire(6, pmtChannelId)(7, bindFlag)(8, serverId)(9, verifyId)(10, gameId);
  }
};

struct LS2C_Verify_Session_Res : Answer {
  std::optional<std::string> sessionId;
  std::string cuid, fPlayerId, fDeviceId, fTypeId, dTypeId, dPlayerId;
  int32_t bindFlag = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    Answer::Fields(wire);
    wire(2, sessionId)(3, cuid)(4, fPlayerId)(5, fDeviceId);
    wire(6, fTypeId)(7, dTypeId)(8, dPlayerId)(9, bindFlag);
  }
};

struct C2LS_Login_Challenge_Req {
  std::optional<std::string> accountName, deviceUniqueID, cooperateID;
  std::string pmtChannelId;

  template <class Wire>
  void Fields(Wire& wire) {
    // The numbers jump from 3 to 6. It is the number and not the place in the list that marks a
    // field, so closing the gap would turn pmtChannelId into field 4.
    wire(1, accountName)(2, deviceUniqueID)(3, cooperateID)(6, pmtChannelId);
  }
};

struct LS2C_Login_Challenge_Res : Answer {
  // Raw bytes, and both may be absent: whoever reads the answer must look before taking the value.
  std::optional<std::vector<uint8_t>> salt, b;

  template <class Wire>
  void Fields(Wire& wire) {
    Answer::Fields(wire);
    wire(3, salt)(4, b);
  }
};

struct C2LS_Login_Proof_Req {
  std::optional<std::vector<uint8_t>> a, m1;
  std::string sdkVersion;
  int32_t serverId = 0, gameId = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, a)(2, m1)(3, sdkVersion)(4, serverId)(5, gameId);
  }
};

struct LS2C_Login_Proof_Res : Answer {
  struct LoginGameServer {
    int32_t id = 0;
    std::optional<std::string> name, ip;
    int32_t port = 0, loginState = 0, recommendState = 0;

    template <class Wire>
    void Fields(Wire& wire) {
      // Always hands back something that can be called again, which is why both kinds of call can
      // stand in one chain. The number, the kind of call and the member belong together when a
      // field is moved.
      wire.Always(1, id)(2, name)(3, ip)(4, port).Always(5, loginState).Always(6, recommendState);
    }
  };

  std::optional<std::vector<uint8_t>> m2;
  int64_t accountID = 0;
  // Empty when the answer lists no servers, so there is no need for an optional around it.
  std::vector<LoginGameServer> allGameList;
  std::string playerName;
  int32_t playerDegree = 0;
  std::string playerAvatar;

  template <class Wire>
  void Fields(Wire& wire) {
    Answer::Fields(wire);
    wire(2, m2)(3, accountID)(4, allGameList)(5, playerName)(6, playerDegree)(7, playerAvatar);
  }
};

// Carries no fields of its own; its opcode alone has to say what is wanted.
struct C2LS_Login_Game_Notify_Req : Nothing {};

struct LS2C_Login_Game_Notify_Res : Answer {
  struct BulletinBoardInfo {
    std::string title, content;
    int32_t linkModelId = 0, type = 0;
    std::string linkUrl;

    template <class Wire>
    void Fields(Wire& wire) {
      // Number 3 is left out here too, so linkModelId stays 4 although it is the third in the
      // list.
      wire(1, title)(2, content)(4, linkModelId)(5, type)(6, linkUrl);
    }
  };

  std::vector<BulletinBoardInfo> bulletins;

  template <class Wire>
  void Fields(Wire& wire) {
    Answer::Fields(wire);
    wire(2, bulletins);
  }
};

struct C2LS_Confirm_Server_Req {
  int64_t accountID = 0;
  int32_t serverID = 0;
  std::optional<std::string> distributeChannelID;
  int32_t gameId = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire.Always(1, accountID).Always(2, serverID)(3, distributeChannelID).Always(4, gameId);
  }
};

struct LS2C_Confirm_Server_Res : Answer {
  int32_t serverID = 0;
  std::optional<std::string> versionNum;

  template <class Wire>
  void Fields(Wire& wire) {
    Answer::Fields(wire);
    // The server's id goes through Always, the version through the plain call: the first is a bare
    // number starting at 0, the second an optional that may be absent.
    wire.Always(2, serverID)(3, versionNum);
  }
};

struct C2LS_Account_Bind_Req {
  std::optional<std::string> accountName, password, deviceUniqueID, cooperateID;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, accountName)(2, password)(3, deviceUniqueID)(4, cooperateID);
  }
};

struct LS2C_Account_Bind_Res : Answer {};

struct C2LS_Account_Unbind_Req {
  std::optional<std::string> accountName, deviceUniqueID, cooperateID;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, accountName)(2, deviceUniqueID)(3, cooperateID);
  }
};

struct LS2C_Account_Unbind_Res : Answer {};

struct C2LS_Create_Account_Req {
  std::optional<std::string> accountName, password, signature, imei;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, accountName)(2, password)(3, signature)(4, imei);
  }
};

struct LS2C_Create_Account_Res : Answer {};

}  // namespace brothwick::sg
