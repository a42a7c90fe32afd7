#pragma once

#include <array>
#include <map>

#include "host/Clock.h"
#include "host/Host.h"
#include "publisher/net/GameMessages.h"

namespace brothwick {

// Records of a player that other games of the publisher keep. This one fills none of them.

// The server's time, from what it said last.
class ServerTime {
 public:
  void UpdateFromServerData(const sg::Player_Role& role) { start_ = role.currTime - GetElapsed(); }
  int64_t GetTime(int64_t moment) const { return moment - start_ - GetElapsed(); }  // until then

 private:
  static int64_t GetElapsed() { return host::Host::Get().GetClock().Elapsed() / 1000; }

  int64_t start_ = 0;  // of this run
};

// Who the player is in his role.
struct PlayerBasicData {
  enum PlayerGender { GENDER_MALE = 1, GENDER_FEMALE, GENDER_BOY, GENDER_GIRL };
  enum CampType { CAMP_RANDOM = -1, ALLIED_POWERS = 1, AXIS_POWSERS, NEUTRAL, UNLIMIT };

  std::string name, avatarName, fleetName, genderName, countryName, campName;
  PlayerGender gender{};
  int countryId = 0;
  CampType campId{};
  int64_t currentExp = 0, preCurrentExp = 0, nextLevelExp = 0;
  int levelRole = 0;
};

struct PlayerVipData {
  int level = -1;  // none
  int rechargeVal = 0, nextLevelRechargeVal = 0;
  int needCoin = 0, curCoin = 0, levelNeedCoin = 0;
};

struct PlayerWealthData {
  // What lies in a store, how much goes in, and what four sources bring.
  struct Stock {
    int amount = 0, maxStorage = 0, gained = 0;
    std::array<int, 4> gain{};
  };

  int playerLevel = 0, alterationValue = 0;
  int money = 0, preMoney = 0;  // in silver
  int goldIngot = 0;
  int bossBattleCash = 0, armyCash = 0, pvpCash = 0, conveyCash = 0;
  int oil = 0, preOil = 0, maxOil = 0;
  Stock storedOil, metal, tin;
  int technologyValue = 0, preTechnologyValue = 0, technologyLevel = 0;

  bool GetSilverResult(int price) const { return money >= price; }
  bool GetCoinResult(int price) const { return goldIngot >= price; }
};

// Which parts of a game are open to the player.
class PlayerModelData {
 public:
  void SetModelNode(int id, bool isOpen) { nodes_[id] = isOpen; }
  bool IsModelOpen(int id) const { return nodes_.contains(id) && nodes_.at(id); }

 private:
  std::map<int, bool> nodes_;
};

// What has happened to the player and to his world, counted from 1.
class PlayerEventData {
 public:
  enum EventType { EventPlayerLog = 1, EventWorldLog };

  void Update(EventType type, const std::string& content) { events_[type].push_back(content); }
  const std::vector<std::string>& Get(EventType type) { return events_[type]; }

 private:
  std::map<EventType, std::vector<std::string>> events_;
};

// How often the player has bought each of the goods that are sold for money.
class PlayerPurchases {
 public:
  void UpdatePlayerShopState(const std::string& registerId, int count, int total) {
    counts_[registerId] = count;
    hasFirstCharge_ |= total > 0;
  }
  int GetCount(const std::string& registerId) const {
    return counts_.contains(registerId) ? counts_.at(registerId) : 0;
  }
  bool IsHasFirstCharge() const { return hasFirstCharge_; }

 private:
  std::map<std::string, int> counts_;
  bool hasFirstCharge_ = false;
};

struct WarshipAttributeBase {
  int shipLife = 0, shipDefence = 0, shipAttack = 0;

  int GetShipPower() const { return shipLife + 4 * (shipDefence + shipAttack); }
};

}  // namespace brothwick
