#pragma once

#include <map>
#include <optional>

#include "online/adverts/LineupData.h"
#include "online/server/ServerPart.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class AppList;
class Image;
class JarInflater;
class MivraBase;

// Adverts for other games of the maker's. From his second start on, the player sees one when the
// title rests, unless he has bought his peace. A first list and its pictures may ship with the
// game, in the pack "lineup".
class Lineup : public ServerPart {
 public:
  explicit Lineup(MivraBase& client) : client_(client) {}

  void Load(const Block& block) override;
  Block Write() override;
  void Start() override;
  void Update(RestPlace place) override;

 private:
  Vector<LineupData> FetchList(const AppList& games, const JarInflater& shipped);
  Ref<Image> FetchBanner(const String& name, const JarInflater& shipped);

  MivraBase& client_;
  // These belong to the main thread.
  std::map<int, int> showCount_;  // how often each game was advertised
  std::optional<LineupData> next_;
  Ref<Image> banner_;
};

}  // namespace brothwick
