#pragma once

#include <optional>
#include <vector>

#include "tools/draw/Atlas.h"
#include "tools/draw/Painter.h"
#include "tools/draw/SheetText.h"

namespace brothwick::draw {

// The scopes of a pack's variants: one for each language or season.
using Editions = std::vector<Scope>;

// Draws something once for each edition.
Variants DrawAll(const Painter& painter, const std::string& name, const Editions& editions,
                 const Line& user);

// The frames of a sheet. Reading them draws what they show and hands it to the atlas; the finished
// frames can be had once the atlas is arranged.
class Film {
 public:
  Film(const Sketchbook& book, Atlas& atlas) : book_(book), painter_(book), atlas_(atlas) {}

  void Read(const Recipe& recipe, Editions editions);
  std::vector<SheetFrame> Frames() const;

 private:
  // A layer whose cut-out may still have to find its place in the atlas.
  struct Item {
    SheetLayer layer;
    std::optional<Atlas::CutOut> cutOut;
    std::optional<Atlas::Ticket> ticket;
  };
  struct Frame {
    std::vector<Item> items;
    int ticks = 1;
  };

  void ReadFrame(Line line, const Editions& editions);
  Item ReadItem(Line& line, Editions editions);
  Item Draw(const std::string& name, const Editions& editions, const Line& line);
  SheetLayer Finish(const Item& item) const;

  const Sketchbook& book_;
  const Painter painter_;
  Atlas& atlas_;
  std::vector<Frame> frames_;
};

}  // namespace brothwick::draw
