#pragma once

#include <compare>
#include <cstdint>
#include <limits>
#include <span>
#include <vector>

#include "host/Device.h"

namespace brothwick {

// Figures on their way to the graphics card, in drawing order. Neighbours that agree in texture,
// blending and clip leave as one draw, and shapes and texts fit in with any picture. The buffers
// are kept from paint to paint, so a steady frame allocates nothing.
class DrawList {
 public:
  // Where figures belong among those drawn earlier: higher layers, queues and depths lie on top,
  // and among equals the newest.
  struct Order {
    int layer = 0;
    int queue = 0;
    int depth = std::numeric_limits<int>::min();
    friend auto operator<=>(const Order&, const Order&) = default;
  };

  void SetOrder(Order order);
  const Order& GetOrder() const { return order_; }
  const Order& GetFront() const { return front_; }  // the highest so far

  // What the figure shares with its neighbours; an image or glyphs of 0 mean any. The triangles
  // count from the figure's own first vertex.
  void Add(const host::Run& style, std::span<const host::Vertex> vertices,
           std::span<const uint32_t> triangles);

  void Submit(host::Device& device, host::Placement placement = {});
  void Clear();

  // Takes back what was added between two ends of the list.
  uint32_t GetEnd() const { return static_cast<uint32_t>(indices_.size()); }
  void Erase(uint32_t begin, uint32_t end);

 private:
  struct Figure {
    Order order;
    host::Run run;
  };

  void Sort();

  Order order_, front_;
  std::vector<host::Vertex> vertices_;
  std::vector<uint32_t> indices_;
  std::vector<Figure> figures_;  // neighbours that agree are one
  bool inOrder_ = true;
  std::vector<uint32_t> sortedIndices_;
  std::vector<host::Run> runs_;
};

}  // namespace brothwick
