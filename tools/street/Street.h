#pragma once

#include <list>

#include "framework/io/Seb.h"
#include "game/shell/ZSortList.h"

namespace brothwick {

// A street to judge our pictures by: a small ramen shop with its kitchen, a queue and a dozen
// people. It is placed by hand and drawn by the game, in the season whose pack is loaded.
class Street {
 public:
  Street();

  // The shop comes to the middle of the picture.
  void Draw(Graphics& g, Size picture, const MapLight& light) const;

 private:
  // Somebody or something in the middle of a film.
  struct Actor : MapFigure {
    Actor(const Seb& film, int frame, Vector<Ref<Image>> pictures)
        : film(film), frame(frame), pictures(std::move(pictures)) {}
    void Draw(Graphics& g, int x, int y) override { film.DrawFrame(g, x, y, pictures, frame); }

    const Seb film;
    const int frame;
    const Vector<Ref<Image>> pictures;
  };

  void AddGround(Point cell);
  void AddStorePart(Point cell, Point place, data::StoreParts::Type type, int frame);
  void AddShop(Point cell);
  void AddAppliance(int sheet, Point cell);
  void AddDish(int appliance, int slot, int depth, Point foot);

  // A place on the map and the cell in which it lies.
  struct Spot {
    Point cell, place;
  };
  static Spot At(float x, float y);  // in cells: (0.5, 0.5) is the middle of the first one
  static Spot GetSeat(Point cell);
  void AddGuest(int picture, int sheet, int frame, const Spot& spot);
  void AddClerk(int picture, int sheet, int frame, const Spot& spot);
  void AddActor(const Seb& film, int frame, Vector<Ref<Image>> pictures, const Spot& spot);

  static void DrawGround(Graphics& g, Point cell, const MapLight& light);

  ZSortList objects_;
  std::list<Actor> actors_;
};

}  // namespace brothwick
