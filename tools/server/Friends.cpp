#include "tools/server/Friends.h"

#include <algorithm>
#include <fstream>
#include <set>

#include "runtime/compat/URLEncoder.h"
#include "runtime/util/Base64.h"

namespace brothwick {
namespace {

constexpr const char* kFile = "players";
constexpr int kFirstUser = 1001, kFriendIds = 1000;  // that much higher
enum State { kAsked = 1, kWaits, kFriend };          // as the game calls them

struct Player {
  int id = 0;
  std::string name = "-";  // encoded; whoever has none isn't found
  int minutes = 0;
  int64_t updated = 0;
};

class Players {
 public:
  Players() {
    std::ifstream file(kFile);
    int count = 0;
    file >> count;
    for (Player player;
         count > 0 && file >> player.id >> player.name >> player.minutes >> player.updated;
         count--) {
      players.push_back(player);
    }
    for (int from, to; file >> from >> to;) asked.emplace(from, to);
  }
  void Save() const {
    std::ofstream file(kFile);
    file << players.size() << "\n";
    for (const Player& player : players) {
      file << player.id << " " << player.name << " " << player.minutes << " " << player.updated
           << "\n";
    }
    for (const auto& [from, to] : asked) file << from << " " << to << "\n";
  }

  Player* Find(int id) {
    const auto found = std::ranges::find(players, id, &Player::id);
    return found == players.end() ? nullptr : &*found;
  }
  // Two who have asked each other are friends.
  int GetState(int me, int other) const {
    const bool hasAsked = asked.contains({other, me}), isAsked = asked.contains({me, other});
    return hasAsked && isAsked ? kFriend : hasAsked ? kAsked : isAsked ? kWaits : 0;
  }
  std::string Describe(const Player& player, int me) const {
    return std::to_string(player.id) + "|" + player.name + "|" +
           std::to_string(GetState(me, player.id)) + "|" + std::to_string(player.minutes) + "|" +
           std::to_string(player.updated);
  }

  int CountFriends(int id) const {
    return static_cast<int>(std::ranges::count_if(
        players, [&](const Player& other) { return GetState(id, other.id) == kFriend; }));
  }

  std::vector<Player> players;
  std::set<std::pair<int, int>> asked;  // who, and whom
};

int GetNumber(const Servers::Call& call, StringView name) {
  return std::atoi(ToUtf8(call.Get(name)).c_str());
}
int GetMe(const Servers::Call& call) { return GetNumber(call, u"userid") + kFriendIds; }

// The portal's scores are those of nobody in particular.
void AddScores(Servers& servers) {
  servers.AddPlain("regist_score.php", [](const Servers::Call& call) {
    return "3|120,90|800\n" + ToUtf8(call.Get(u"s"));
  });
  servers.AddPlain("ranking.php", [](const Servers::Call& call) {
    const int page = std::max(GetNumber(call, u"p"), 0);
    std::string reply = std::to_string(page) + (page < 2 ? "," + std::to_string(page + 1) : ",-1");
    for (int row = 1; row <= 10; row++) {
      const int place = 10 * page + row;
      const String name = Base64::Encode(AsBytes("ゆげまる" + std::to_string(place)));
      reply += (row == 1 ? "\n" : ",") + std::to_string(place) + "|" +
               std::to_string(5'000'000 / place) + "|" + ToUtf8(name);
    }
    return reply;
  });
}

}  // namespace

void AddFriends(Servers& servers, int64_t now) {
  AddScores(servers);
  servers.Add("login.php", [now](const Servers::Call& call) {
    Players all;
    int user = GetNumber(call, u"userid");
    if (user == 0) {
      user = kFirstUser + static_cast<int>(all.players.size());
      all.players.push_back({.id = user + kFriendIds});
      all.Save();
    }
    return "100\n" + std::to_string(now) + "\n" + std::to_string(user) + "\n" +
           std::to_string(user + kFriendIds) + "\n1";
  });
  servers.Add("regist_friend.php", [now](const Servers::Call& call) {
    Players all;
    if (Player* const me = all.Find(GetMe(call))) {
      const String name = call.Get(u"name");
      if (!name.empty()) me->name = ToUtf8(URLEncoder::Encode(name));
      me->minutes = std::max(me->minutes, GetNumber(call, u"m"));
      me->updated = now / 1000;
      all.Save();
    }
    return "";
  });
  servers.Add("friend_get.php", [](const Servers::Call& call) {
    const Players all;
    std::string list;
    for (const Player& player : all.players) {
      if (all.GetState(GetMe(call), player.id) == 0) continue;
      list += (list.empty() ? "" : ",") + all.Describe(player, GetMe(call));
    }
    return list;
  });
  servers.Add("friend_search.php", [](const Servers::Call& call) {
    Players all;
    const Player* const player = all.Find(GetNumber(call, u"friendid"));
    const bool isFound = player && player->name != "-" && player->id != GetMe(call);
    return isFound ? all.Describe(*player, GetMe(call)) : std::string();
  });
  servers.Add("friend_random.php", [](const Servers::Call& call) {
    const Players all;
    for (const Player& player : all.players) {
      const bool isStranger = player.id != GetMe(call) && all.GetState(GetMe(call), player.id) == 0;
      if (isStranger && player.name != "-") return all.Describe(player, GetMe(call));
    }
    return std::string();
  });
  const auto ask = [](const Servers::Call& call) -> std::string {
    Players all;
    if (all.CountFriends(GetNumber(call, u"friendid")) >= GetNumber(call, u"max")) {
      return "NG\n205\n申請できません";
    }
    all.asked.emplace(GetMe(call), GetNumber(call, u"friendid"));
    all.Save();
    return "OK\n";
  };
  servers.AddPlain("friend_apply.php", ask);
  servers.AddPlain("friend_approve.php", ask);
  servers.Add("friend_refuse.php", [](const Servers::Call& call) {
    Players all;
    const int me = GetMe(call), other = GetNumber(call, u"friendid");
    all.asked.erase({me, other});
    all.asked.erase({other, me});
    all.Save();
    return "";
  });
}

}  // namespace brothwick
