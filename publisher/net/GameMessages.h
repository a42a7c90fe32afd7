/*
 * Lays out what is said about the player as plain structs, with a Fields template that pairs each
 * member with its number on the wire. Whatever Wire is handed in walks the same list, so one list
 * serves every use of a message. Answers with fields of their own take in those of Answer first
 * and count on from 2. Member names never reach the wire: renaming one changes nothing there,
 * while a new number makes it a different field.
 */
#pragma once

#include "publisher/net/Answer.h"

namespace brothwick::sg {

// What the client and the publisher's game server say to each other about the player.

struct Player_Role {
  int64_t roleId = 0;
  std::optional<std::string> roleName, roleAvatar;
  int32_t roleGender = 0;
  int64_t currTime = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire.Always(1, roleId)(2, roleName)(3, roleAvatar).Always(4, roleGender).Always(5, currTime);
  }
};

struct Role_Wealth {
  double gold = 0, money = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, gold)(2, money);
  }
};

struct C2GS_Create_Player_Req {
  std::optional<std::string> roleName, roleAvatar;
  int32_t roleSex = 0;
  std::optional<std::string> deviceToken;
  int32_t gameId = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, roleName)(2, roleAvatar).Always(3, roleSex)(4, deviceToken)(5, gameId);
  }
};

struct GS2C_Create_Player_Res : Answer {
  std::optional<Player_Role> playerRole;

  template <class Wire>
  void Fields(Wire& wire) {
    // This Fields hides the one of the base, so without this call whatever Answer lists would drop
    // out of the message.
    Answer::Fields(wire);
    wire(2, playerRole);
  }
};

struct C2GS_Enter_Game_Req {
  // A message within the message: its numbers start at 1 again and don't clash with those of the
  // request around it.
  struct node {
    int32_t nodeId = 0;
    std::string version;

    template <class Wire>
    void Fields(Wire& wire) {
      wire(1, nodeId)(2, version);
    }
  };

  int64_t roleId = 0;
  int32_t deviceModel = 0;
  std::vector<node> nodeList;
  std::optional<std::string> deviceToken;
  int32_t gameId = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire.Always(1, roleId).Always(2, deviceModel)(3, nodeList)(4, deviceToken).Always(5, gameId);
  }
};

struct GS2C_Enter_Game_Res : Answer {
  bool isFirst = false;
  std::optional<Player_Role> playerRole;

  template <class Wire>
  void Fields(Wire& wire) {
    Answer::Fields(wire);
    wire(2, isFirst)(3, playerRole);
  }
};

// Declares no Fields, so the inherited list of Answer serves as it is.
struct GS2C_Multiple_Login_Res : Answer {};

struct C2GS_Manager_Kick_Out_Res : Answer {};

struct GS2C_Manager_Kick_Out_Res : Answer {};

struct C2GS_Reconnection_Req {
  int64_t roleId = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire.Always(1, roleId);
  }
};

struct GS2C_Reconnection_Res : Answer {};

struct C2GS_Heartbeat_Req {
  // Has 32 bits where the other roleIds have 64, so one of those can't be put here in braces
  // without a narrowing error.
  int32_t roleId = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire.Always(1, roleId);
  }
};

struct GS2C_Heartbeat_Res : Answer {};

struct C2GS_Check_Player_Name_Req {
  std::optional<std::string> roleName;

  template <class Wire>
  void Fields(Wire& wire) {
    wire(1, roleName);
  }
};

struct GS2C_Check_Player_Name_Res : Answer {};

struct Send_Player_Role {
  int32_t reasonCode = 0;
  std::optional<Player_Role> playerRole;

  template <class Wire>
  void Fields(Wire& wire) {
    wire.Always(1, reasonCode)(2, playerRole);
  }
};

struct Send_Player_Wealth {
  int32_t reasonCode = 0;
  std::optional<Role_Wealth> roleWealth;

  template <class Wire>
  void Fields(Wire& wire) {
    wire.Always(1, reasonCode)(2, roleWealth);
  }
};

}  // namespace brothwick::sg
