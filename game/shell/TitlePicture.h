#pragma once

#include "framework/io/ResourceManager.h"

namespace brothwick {

// The picture of the title: one looks out of a shop into the street on a fine day. It comes
// together in four seconds, and the name of the game appears last.
class TitlePicture {
 public:
  void Load();

  void Frame();
  void Finish() { frame_ = kFrames; }
  bool IsFinished() const { return frame_ >= kFrames; }

  // The counter reaches up to the buttons that lie on it, so much higher than usual.
  void Draw(Graphics& g, int buttonLift) const;
  void DrawMenuFrame(Graphics& g, int x, int y, bool isChosen) const;

 private:
  static constexpr int kFrames = 81;

  int Move(int from, int to) const;  // on the way until the name appears
  int GetHeightOf(int seb) const;
  void DrawAcross(Graphics& g, int middle, int y, int seb) const;
  void DrawBirds(Graphics& g, int x, int y) const;
  void DrawLogo(Graphics& g, int x, int y) const;
  void DrawVeil(Graphics& g) const;

  ResourceManager pictures_;
  int frame_ = 0;
  int flaps_ = 0;  // of the birds' wings, in frames
};

}  // namespace brothwick
