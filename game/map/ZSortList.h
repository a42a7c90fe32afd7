#pragma once

#include <cstdint>
#include <optional>
#include <variant>
#include <vector>

#include "game/data/StoreParts.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class Graphics;
class ResourceManager;
enum SebEffect : int;

// Whoever draws himself on the map: guests, clerks, and the pots and bowls of a kitchen.
class MapFigure {
 public:
  virtual void Draw(Graphics& g, int x, int y) = 0;
  virtual void DrawOrderTicket(Graphics&, int /*x*/, int /*y*/) {}  // that a guest has put down

 protected:
  ~MapFigure() = default;
};

// Something on the map, at a place on the screen.
struct GameObject {
  struct Picture {
    Ptr<const ResourceManager> pack;
    int seb, frame = 0;
    int layer = Seb::kAllLayers;
  };
  struct Building {
    Picture picture;
    bool isEntrance = false;
    Ptr<MapFigure> visitor;  // drawn together with the building around him
  };
  struct StorePart {
    data::StoreParts::Sample sample;
    data::StoreParts::Look look;
    int emptyBowls = 0;              // that wait for their washing here
    bool isAgainstRightWall = true;  // where they stand
  };
  struct LeftBowl {
    int image;  // of the bowl pack
    int eaten;  // per cent
    int soup;   // its base
  };
  struct Effect {
    SebEffect seb;
    int frame;
  };
  struct Money {
    int64_t amount;
  };
  struct Speech {
    int balloon;  // a data::BalloonId
  };
  struct OrderTicket {
    Ptr<MapFigure> guest;
  };
  using Content = std::variant<Picture, Building, StorePart, LeftBowl, Effect, Money, Speech,
                               OrderTicket, Ptr<MapFigure>>;

  int depth;  // larger is nearer
  int x, y;
  Content content;
  bool isOutdoors = false;   // the hour's light falls on it
  std::optional<int> alpha;  // of 255; whatever is drawn after it is as translucent
};

// The light on the map.
struct MapLight {
  static constexpr int kDark = 0x606060;

  std::optional<int> color;     // of the hour, 0xRRGGBB
  bool isWinter = false;        // there is snow, which the sun would turn gold
  bool areShopsClosed = false;  // and dark
  bool isQualityLow = false;    // shops have no walls
  bool isBuilding = false;      // cells that have to stay free are dark, walls low

  // Lets it fall on whatever is drawn until Lib::ClearBlendColor.
  void ShineOutdoors(Graphics& g) const;
  void ShineIndoors(Graphics& g) const;

  friend bool operator==(const MapLight&, const MapLight&) = default;
};

// Draws the map from the back to the front; a part of AppData. In every frame all that can be seen
// is put into the list, sorted, drawn, and forgotten.
class ZSortList {
 public:
  void InsertGameObject(const GameObject& object) { objects_.push_back(object); }
  void Zsort();  // what is equally deep keeps its order
  void DrawZSortObjects(Graphics& g, const MapLight& light) const;
  void ClearZSortObjects();
  const std::vector<GameObject>& GetGameObjects() const { return objects_; }  // as they came

 private:
  struct Place {
    int depth, object;
    friend auto operator<=>(const Place&, const Place&) = default;
  };
  std::vector<GameObject> objects_;
  std::vector<Place> order_;
};

}  // namespace brothwick
