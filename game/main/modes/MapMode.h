#pragma once

#include "game/drawing/SoftKeys.h"
#include "game/main/MapPointer.h"

namespace brothwick {

class GameForm;
class Graphics;
class SubForm;

// What the player does with the map: he looks round, builds, or chooses another one. The map screen
// has one mode at a time and asks it what keys and taps mean, and what to draw besides the map.
class MapMode {
 public:
  explicit MapMode(GameForm& form) : form_(form) {}
  virtual ~MapMode() = default;
  MapMode(const MapMode&) = delete;
  MapMode& operator=(const MapMode&) = delete;

  struct SoftKeys {
    SoftLabel left, right;  // the right one leads back
  };
  virtual SoftKeys GetSoftKeys() const = 0;
  virtual void Key() = 0;  // in every frame

  virtual bool IsTimeRunning() const { return false; }
  virtual bool IsTimeFast() const { return false; }    // when the player has chosen or bought that
  virtual bool IsBuildState() const { return false; }  // the cursor aims at a cell
  virtual bool IsMapInView() const { return true; }    // and can be touched
  virtual bool IsHalfDone() const { return false; }    // what is built, so it can't be saved yet

  // A finger goes down at a place of the map, and may take hold of the cursor there. If it doesn't
  // move it taps, and that counts as the select key when the answer is true.
  virtual MapPointer::Grip TouchDown(Point /*place*/) { return MapPointer::Grip::Map; }
  virtual bool Tap(Point /*place*/) { return false; }

  // A window that belongs to the mode. All touches are for it.
  virtual Ptr<SubForm> GetWindow() const { return nullptr; }

  virtual void DrawOnMap(Graphics&) const {}  // above all that stands there, in pixels of the map
  virtual void Draw(Graphics&) {}             // over the map, in the window
  virtual Size GetCovered() const { return {}; }  // how much of its upper left corner that hides

 protected:
  GameForm& form_;
};

}  // namespace brothwick
