#include "framework/io/Compressor.h"

#include <array>
#include <limits>
#include <vector>

#include "runtime/util/EncodeUtil.h"

namespace brothwick {
namespace {

// The way from the root to a byte's leaf, its first step in the lowest bit: 0 left, 1 right. No way
// is longer than 56 steps, for a leaf that deep would need more data than there can be.
struct Code {
  uint64_t bits = 0;
  int length = 0;
};

struct Node {
  int64_t weight = 0;
  int next[2] = {-1, -1};  // left and right; none in a leaf, which stands for a byte
  uint8_t byte = 0;
};
using Tree = std::vector<Node>;  // the root comes last while packing, first while unpacking

bool IsLeaf(const Node& node) { return node.next[0] < 0; }

class BitWriter {
 public:
  void Write(Code code) {
    pending_ |= code.bits << pendingCount_;
    pendingCount_ += code.length;
    count_ += code.length;
    for (; pendingCount_ >= 8; pendingCount_ -= 8, pending_ >>= 8) {
      bytes_.push_back(static_cast<uint8_t>(pending_));
    }
  }

  ByteArray Finish() {
    if (count_ > std::numeric_limits<int32_t>::max()) {
      throw ArgumentException(u"Data is too large to be packed");
    }
    if (pendingCount_ > 0) bytes_.push_back(static_cast<uint8_t>(pending_));
    EncodeUtil::ToBytes(static_cast<int32_t>(count_), std::span(bytes_).first<sizeof(int32_t)>(),
                        std::endian::big);
    return ByteArray(std::span<const uint8_t>(bytes_));
  }

 private:
  std::vector<uint8_t> bytes_ = std::vector<uint8_t>(sizeof(int32_t));  // begins with the count
  int64_t count_ = 0;
  uint64_t pending_ = 0;
  int pendingCount_ = 0;
};

[[noreturn]] void ThrowDamaged() { throw IOException(u"Packed data is damaged"); }

class BitReader {
 public:
  explicit BitReader(std::span<const uint8_t> packed) {
    if (packed.size() < sizeof(int32_t)) ThrowDamaged();
    end_ = EncodeUtil::FromBytes<int32_t>(packed, std::endian::big);
    bytes_ = packed.subspan(sizeof(int32_t));
    if (end_ < 0 || static_cast<size_t>(end_) > bytes_.size() * 8) ThrowDamaged();
  }

  bool AtEnd() const { return position_ == end_; }
  int ReadBit() {
    if (AtEnd()) ThrowDamaged();
    const int bit = bytes_[position_ / 8] >> position_ % 8 & 1;
    ++position_;
    return bit;
  }
  uint8_t ReadByte() {
    int byte = 0;
    for (int i = 0; i < 8; ++i) byte |= ReadBit() << i;
    return static_cast<uint8_t>(byte);
  }

 private:
  std::span<const uint8_t> bytes_;
  int position_ = 0, end_ = 0;
};

// Takes the lightest node off the list, of equal ones the last.
int TakeLightest(const Tree& tree, std::vector<int>& list) {
  size_t lightest = 0;
  for (size_t i = 1; i < list.size(); ++i) {
    if (tree[list[i]].weight <= tree[list[lightest]].weight) lightest = i;
  }
  const int node = list[lightest];
  list.erase(list.begin() + static_cast<std::ptrdiff_t>(lightest));
  return node;
}

Tree GrowTree(std::span<const uint8_t> data) {
  std::array<int64_t, 256> weights{};
  for (const uint8_t byte : data) ++weights[byte];
  Tree tree;
  std::vector<int> list;
  for (int byte = 0; byte < 256; ++byte) {
    if (weights[byte] == 0) continue;
    list.push_back(static_cast<int>(tree.size()));
    tree.push_back({.weight = weights[byte], .byte = static_cast<uint8_t>(byte)});
  }
  if (list.size() == 1) tree.push_back({.next = {0, 0}});  // even a lone byte takes a bit
  while (list.size() > 1) {
    const int right = TakeLightest(tree, list);
    const int left = TakeLightest(tree, list);
    const int64_t weight = tree[left].weight + tree[right].weight;
    list.push_back(static_cast<int>(tree.size()));
    tree.push_back({.weight = weight, .next = {left, right}});
  }
  return tree;
}

// Writes all that hangs on a node and notes the codes of its bytes. `code` leads to the node.
void WriteTree(BitWriter& out, const Tree& tree, const Node& node, Code code,
               std::array<Code, 256>& codes) {
  if (IsLeaf(node)) {
    out.Write({1, 1});
    out.Write({node.byte, 8});
    Code& known = codes[node.byte];
    if (known.length == 0) known = code;  // a lone byte hangs on both sides: left it is
    return;
  }
  const Code left{code.bits, code.length + 1};
  const Code right{code.bits | uint64_t{1} << code.length, code.length + 1};
  out.Write({0, 1});
  WriteTree(out, tree, tree[node.next[0]], left, codes);
  out.Write({0, 1});
  WriteTree(out, tree, tree[node.next[1]], right, codes);
}

// Reads a node and all that hangs on it; gives its place in the tree.
int ReadTree(BitReader& in, Tree& tree) {
  constexpr int kMostNodes = 2 * 256;
  const int at = static_cast<int>(tree.size());
  if (at >= kMostNodes) ThrowDamaged();
  tree.emplace_back();
  if (in.ReadBit() == 1) {
    tree[at].byte = in.ReadByte();
    return at;
  }
  const int left = ReadTree(in, tree);
  if (in.ReadBit() != 0) ThrowDamaged();
  const int right = ReadTree(in, tree);
  tree[at].next[0] = left;
  tree[at].next[1] = right;
  return at;
}

}  // namespace

ByteArray Compressor::Compress(std::span<const uint8_t> data) {
  if (data.empty()) return {};
  const Tree tree = GrowTree(data);
  std::array<Code, 256> codes;
  BitWriter out;
  WriteTree(out, tree, tree.back(), {}, codes);
  for (const uint8_t byte : data) out.Write(codes[byte]);
  return out.Finish();
}

ByteArray Compressor::Expand(std::span<const uint8_t> packed) {
  if (packed.empty()) return {};
  BitReader in(packed);
  Tree tree;
  ReadTree(in, tree);
  if (tree.size() == 1) ThrowDamaged();  // a byte without a code
  std::vector<uint8_t> data;
  while (!in.AtEnd()) {
    int at = 0;
    while (!IsLeaf(tree[at])) at = tree[at].next[in.ReadBit()];
    data.push_back(tree[at].byte);
  }
  return ByteArray(std::move(data));
}

}  // namespace brothwick
