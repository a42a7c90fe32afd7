/*
 * Keeps players, their requests for friendship and their best scores in a text file, and answers
 * the scripts that work on them. A request reads the whole file into a new Players, works on that
 * copy and calls Save if it changed something, so nothing stays in memory between requests. A
 * player's record is made by login.php; without it regist_friend.php changes nothing and the score
 * scripts answer NG. Friendship isn't stored by itself but follows from two requests in opposite
 * directions.
 */
#include "tools/server/Friends.h"

#include <algorithm>
#include <array>
#include <fstream>
#include <set>

#include "runtime/compat/URLEncoder.h"
#include "runtime/util/Base64.h"

namespace brothwick {
namespace {

constexpr const char* kFile = "players";
// The first player of an empty file logs in as user 1001 and is stored with the ID 2001, the
// second as 1002 with 2002. Clients send the lower number as userid, and GetMe adds the
// difference.
constexpr int kFirstUser = 1001, kFriendIds = 1000;  // that much higher
enum State { kAsked = 1, kWaits, kFriend };          // as the game calls them

struct Player {
  int id = 0;
  // Has to stay one word, since the file is read with >>. An empty name or one with a space would
  // shift the fields behind it.
  std::string name = "-";  // encoded; whoever has none isn't found
  int minutes = 0;
  int64_t updated = 0;
  std::array<int64_t, 2> best{};  // points, money
};

class Players {
 public:
  Players() {
    // Without a file the count stays 0 and both loops end at once, so the first run starts with
    // nobody.
    std::ifstream file(kFile);
    int count = 0;
    file >> count;
    // The count is tested before anything is read, so after the last player the stream still
    // stands at the first pair of requests.
    for (Player player; count > 0 && file >> player.id >> player.name >> player.minutes >>
                                         player.updated >> player.best[0] >> player.best[1];
         count--) {
      players.push_back(player);
    }
    for (int from, to; file >> from >> to;) asked.emplace(from, to);
  }
  // Replaces the whole file. The constructor reads the fields in this same order, so a new one has
  // to be added in both places.
  void Save() const {
    std::ofstream file(kFile);
    file << players.size() << "\n";
    for (const Player& player : players) {
      file << player.id << " " << player.name << " " << player.minutes << " " << player.updated
           << " " << player.best[0] << " " << player.best[1] << "\n";
    }
    for (const auto& [from, to] : asked) file << from << " " << to << "\n";
  }

  // The pointer leads into the vector and is lost when a player is added.
  Player* Find(int id) {
    const auto found = std::ranges::find(players, id, &Player::id);
    return found == players.end() ? nullptr : &*found;
  }
  // Two who have asked each other are friends.
  int GetState(int me, int other) const {
    // With {2001, 2002} alone in the set, 2001 sees 2002 as kWaits and 2002 sees 2001 as kAsked.
    // Once {2002, 2001} is there too, both see kFriend. Strangers get 0.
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
  // A parameter that is missing or isn't a number counts as 0.
  return std::atoi(ToUtf8(call.Get(name)).c_str());
}
int GetMe(const Servers::Call& call) { return GetNumber(call, u"userid") + kFriendIds; }

struct Place {
  int id;
  std::string name;
  int64_t score;
};

// The best first. Some players exist only so that nobody is alone.
std::vector<Place> Rank(const Players& all, int category) {
  constexpr int kOthers = 25;
  std::vector<Place> places;
  for (int i = 1; i <= kOthers; i++) {
    // From 5,000,000 for the first down to 200,000 for the last. Their ID 0 is none that login.php
    // gives out, so FindPlace doesn't take them for a player.
    places.push_back({0, "ゆげまる" + std::to_string(i), 5'000'000 / i});
  }
  for (const Player& player : all.players) {
    const std::string name = ToUtf8(URLDecoder::Decode(FromUtf8(player.name)));
    // Whoever has no score in this category gets no place.
    if (player.best[category] > 0) places.push_back({player.id, name, player.best[category]});
  }
  // Stable, so that equal scores keep the order in which they were added: the made-up players
  // first, then the others as in the file.
  std::ranges::stable_sort(places, std::greater(), &Place::score);
  return places;
}

// Counts from 0. For an ID without a place it gives the size of the list, which callers have to
// expect.
int FindPlace(const std::vector<Place>& places, int id) {
  return static_cast<int>(std::ranges::find(places, id, &Place::id) - places.begin());
}

// The lists of this week and of all time are the same.
std::string RegistScore(const Servers::Call& call, Player& me, Players& all) {
  const int category = GetNumber(call, u"m") == 0 ? 0 : 1;
  // A lower score than the best changes nothing. The player is a part of all, so Save writes what
  // is set here.
  me.best[category] =
      std::max<int64_t>(me.best[category], std::atoll(ToUtf8(call.Get(u"s")).c_str()));
  all.Save();
  const std::vector<Place> places = Rank(all, category);
  // A lone player with 3,000,000 points comes after 5,000,000 and before 2,500,000, which gives
  // "2|26", written once for each of the two lists.
  const std::string place =
      std::to_string(FindPlace(places, me.id) + 1) + "|" + std::to_string(places.size());
  return "OK\n" + place + "," + place + "\n" + std::to_string(me.best[category]);
}

std::string TellRanking(const Servers::Call& call, const Player& me, const Players& all) {
  constexpr int kRows = 10;
  const std::vector<Place> places = Rank(all, GetNumber(call, u"m") == 0 ? 0 : 1);
  const int count = static_cast<int>(places.size());
  int page = GetNumber(call, u"p");
  // A negative page asks for the player's own: index 13 lies on page 1. Without a place the index
  // equals count, and the remainder makes it 0. The made-up players keep count from being 0.
  if (page < 0) page = FindPlace(places, me.id) % count / kRows;  // the first for who has none
  // Of 26 places page 2 holds the indexes 20 to 25 and names -1 as the next page, while page 1
  // ends at 20 and names 2.
  const int first = page * kRows, end = std::min(first + kRows, count);
  std::string reply =
      "OK\n" + std::to_string(page) + "," + std::to_string(end < count ? page + 1 : -1);
  for (int i = first; i < end; i++) {
    reply += (i == first ? "\n" : ",") + std::to_string(i + 1) + "|" +
             std::to_string(places[i].score) + "|" +
             ToUtf8(Base64::Encode(AsBytes(places[i].name)));
  }
  return reply;
}

// The portal ranks nobody whom the game's server doesn't know.
void AddScores(Servers& servers) {
  // Wraps a function so that it gets the loaded players and the caller's own record. Both live
  // just as long as the one answer.
  const auto add = [&](const std::string& name, auto answer) {
    servers.AddPlain(name, [answer](const Servers::Call& call) -> std::string {
      Players all;
      Player* const me = all.Find(GetMe(call));
      return me ? answer(call, *me, all) : "NG\n-1\n";
    });
  };
  add("regist_score.php", RegistScore);
  add("ranking.php", TellRanking);
}

}  // namespace

void AddFriends(Servers& servers, int64_t now) {
  AddScores(servers);
  servers.Add("login.php", [now](const Servers::Call& call) {
    Players all;
    int user = GetNumber(call, u"userid");
    if (user == 0) {
      // Relies on nobody being removed from the file. Otherwise a newcomer could get a number that
      // is still in use.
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
      // The time was fixed when the scripts were added, so updates within one run carry the same
      // one.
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
      // Takes the first in the file who fits, so the same file gives the same answer.
      const bool isStranger = player.id != GetMe(call) && all.GetState(GetMe(call), player.id) == 0;
      if (isStranger && player.name != "-") return all.Describe(player, GetMe(call));
    }
    return std::string();
  });
  const auto ask = [](const Servers::Call& call) -> std::string {
    Players all;
    // The limit comes with the request and is held against the friends of the one who is asked. A
    // missing max counts as 0 and refuses even for somebody without friends.
    if (all.CountFriends(GetNumber(call, u"friendid")) >= GetNumber(call, u"max")) {
      return "NG\n205\n申請できません";
    }
    all.asked.emplace(GetMe(call), GetNumber(call, u"friendid"));
    all.Save();
    return "OK\n";
  };
  servers.AddPlain("friend_apply.php", ask);
  // To approve is to ask back: the second pair completes the first, and GetState then finds two
  // friends.
  servers.AddPlain("friend_approve.php", ask);
  servers.Add("friend_refuse.php", [](const Servers::Call& call) {
    Players all;
    const int me = GetMe(call), other = GetNumber(call, u"friendid");
    // Both directions go, so this declines a request, takes back one's own and ends a friendship
    // alike.
    all.asked.erase({me, other});
    all.asked.erase({other, me});
    all.Save();
    return "";
  });
}

}  // namespace brothwick
