/*
 * Holds the lists and arrays of the program, both thin layers over std::vector with int indexes
 * that throw when they are wrong. Access to a Vector by index or iterator ends in Check, while
 * Span and the pointers of Array go to the elements directly. A Vector may move its elements when
 * it grows, which ends the life of references and spans taken earlier; its iterators keep a list
 * and an index instead and go on working. MakeArray nests arrays into rows.
 */
#pragma once

#include <algorithm>
#include <iterator>
#include <span>
#include <utility>
#include <vector>

#include "runtime/util/Exception.h"

namespace brothwick {

// Walks a list by index, so that a loop over a list that changes meanwhile throws at worst.
template <class List, class T>
class CheckedIterator {
 public:
  using iterator_category = std::random_access_iterator_tag;
  using value_type = std::remove_const_t<T>;
  using difference_type = std::ptrdiff_t;
  using pointer = T*;
  using reference = T&;

  CheckedIterator() = default;
  // The list must outlive the iterator and stay at its address.
  CheckedIterator(List* list, difference_type index) : list_(list), index_(index) {}

  // Each access asks the list anew, so the index is checked against its present size.
  T& operator*() const { return (*list_)[static_cast<int>(index_)]; }
  T* operator->() const { return &**this; }
  T& operator[](difference_type n) const { return *(*this + n); }

  CheckedIterator& operator++() { return *this += 1; }
  CheckedIterator& operator--() { return *this -= 1; }
  CheckedIterator operator++(int) { return {list_, index_++}; }
  CheckedIterator operator--(int) { return {list_, index_--}; }
  CheckedIterator& operator+=(difference_type n) { return index_ += n, *this; }
  CheckedIterator& operator-=(difference_type n) { return index_ -= n, *this; }
  friend CheckedIterator operator+(CheckedIterator at, difference_type n) { return at += n; }
  friend CheckedIterator operator+(difference_type n, CheckedIterator at) { return at += n; }
  friend CheckedIterator operator-(CheckedIterator at, difference_type n) { return at -= n; }
  friend difference_type operator-(const CheckedIterator& a, const CheckedIterator& b) {
    return a.index_ - b.index_;
  }
  // Only the indexes count, so comparing iterators makes sense within one list alone.
  friend bool operator==(const CheckedIterator& a, const CheckedIterator& b) {
    return a.index_ == b.index_;
  }
  friend auto operator<=>(const CheckedIterator& a, const CheckedIterator& b) {
    return a.index_ <=> b.index_;
  }

 private:
  List* list_ = nullptr;
  difference_type index_ = 0;
};

// The growable list of the whole program. It is a value: a copy has elements of its own, and a list
// that several share is a Ref<Vector<T>>. Every index is checked, and a wrong one throws before
// anything changes.
template <class T>
class Vector {
  static_assert(!std::is_same_v<T, bool>, "a list of bools has no elements to refer to: use char");

 public:
  using value_type = T;
  using iterator = CheckedIterator<Vector, T>;
  using const_iterator = CheckedIterator<const Vector, const T>;

  Vector() = default;
  // Reserves memory but adds no elements: Vector<int>(5) is empty, whereas Vector<int>{5} holds
  // one 5.
  explicit Vector(int initialCapacity) { EnsureCapacity(CheckSize(initialCapacity)); }
  Vector(std::initializer_list<T> elements) : list_(elements) {}

  T& operator[](int index) { return list_[Check(index, Size())]; }
  const T& operator[](int index) const { return list_[Check(index, Size())]; }
  T& FirstElement() { return (*this)[0]; }
  const T& FirstElement() const { return (*this)[0]; }
  // In an empty list the index is -1, so this throws.
  T& LastElement() { return (*this)[Size() - 1]; }
  const T& LastElement() const { return (*this)[Size() - 1]; }

  // Taken by value, so an element of this very list can be added although Grow may move the
  // storage.
  void AddElement(T element) {
    Grow();
    list_.push_back(std::move(element));
  }
  void InsertElementAt(T element, int index) {
    // The index may equal the size, which appends.
    Check(index, Size() + 1);
    Grow();
    list_.insert(list_.begin() + index, std::move(element));
  }
  void RemoveElementAt(int index) { list_.erase(list_.begin() + Check(index, Size())); }
  bool RemoveElement(const T& element) {
    const int index = IndexOf(element);
    // `element` may lie in this list and change with the removal, so it isn't used afterwards.
    if (index >= 0) RemoveElementAt(index);
    return index >= 0;
  }
  void RemoveAllElements() { list_.clear(); }  // the capacity stays

  bool Contains(const T& element) const { return IndexOf(element) >= 0; }
  // The first one that equals it. Whoever only looks at an element finds its owner, too.
  template <class Element = T>
  int IndexOf(const Element& element, int from = 0) const {
    // Starting at the size is allowed and finds nothing, so an empty list can be searched, too.
    Check(from, Size() + 1);
    const auto found = std::find(list_.begin() + from, list_.end(), element);
    return found == list_.end() ? -1 : static_cast<int>(found - list_.begin());
  }
  int LastIndexOf(const T& element) const {
    const auto found = std::find(list_.rbegin(), list_.rend(), element);
    // Counted from the front: with 3 elements and a match at index 1, rend() - found is 2. Without
    // a match it is 0, which gives -1.
    return static_cast<int>(list_.rend() - found) - 1;
  }

  int Size() const { return static_cast<int>(list_.size()); }
  bool HasIndex(int index) const { return index >= 0 && index < Size(); }
  bool IsEmpty() const { return list_.empty(); }
  // New elements are value-initialized, zeros for numbers; a smaller size drops elements from the
  // end.
  void SetSize(int size) { list_.resize(CheckSize(size)); }
  void EnsureCapacity(int capacity) { list_.reserve(std::max(capacity, 0)); }

  iterator begin() { return {this, 0}; }
  // A range-based for asks for this once: elements added during the loop aren't visited, and if
  // the list has become too short for the index, the access throws.
  iterator end() { return {this, Size()}; }
  const_iterator begin() const { return {this, 0}; }
  const_iterator end() const { return {this, Size()}; }

  // The elements without further checks, for a loop that calls nobody else.
  std::span<T> Span() { return list_; }
  // A span must not be used after the list has grown or shrunk, since nothing checks it.
  std::span<const T> Span() const { return list_; }

  friend bool operator==(const Vector&, const Vector&) = default;

  // For other editions: nothing in the program calls these.
  T& ElementAt(int index) { return (*this)[index]; }
  const T& ElementAt(int index) const { return (*this)[index]; }
  void SetElementAt(T element, int index) { (*this)[index] = std::move(element); }
  int Capacity() const { return static_cast<int>(list_.capacity()); }
  void TrimToSize() { list_.shrink_to_fit(); }

 private:
  static int Check(int index, int size) {
    // As unsigned, -1 is 4,294,967,295, so one comparison catches negative indexes, too.
    if (static_cast<unsigned>(index) >= static_cast<unsigned>(size)) ThrowIndex(index, size);
    return index;
  }
  static int CheckSize(int size) {
    if (size < 0) ThrowIndex(size, 0);
    return size;
  }
  void Grow() {
    // Doubling keeps the cost of many additions proportional to their number: from empty, the
    // capacity goes 4, 8, 16.
    if (list_.size() == list_.capacity()) list_.reserve(std::max<size_t>(4, 2 * list_.size()));
  }

  std::vector<T> list_;
};

// A list of fixed length. Like Vector it is a value and checks every index.
template <class T>
class Array {
  static_assert(!std::is_same_v<T, bool>, "an array of bools has no items to refer to: use char");

 public:
  using value_type = T;

  Array() = default;
  // The length is checked first, because std::vector would take -1 as a huge unsigned size. Items
  // start value-initialized.
  explicit Array(int length) : items_(CheckLength(length)) {}
  Array(std::initializer_list<T> items) : items_(items) {}
  explicit Array(std::span<const T> items) : items_(items.begin(), items.end()) {}
  explicit Array(std::vector<T>&& items) : items_(std::move(items)) {}  // without a copy

  int Length() const { return static_cast<int>(items_.size()); }
  bool HasIndex(int index) const { return index >= 0 && index < Length(); }

  T& operator[](int index) { return items_[Check(index)]; }
  const T& operator[](int index) const { return items_[Check(index)]; }

  // An array never changes its length, so plain pointers walk it safely.
  T* begin() { return items_.data(); }
  T* end() { return begin() + Length(); }
  const T* begin() const { return items_.data(); }
  const T* end() const { return begin() + Length(); }
  std::span<T> Span() { return items_; }
  std::span<const T> Span() const { return items_; }
  std::span<T> Span(int offset, int length) {
    return Span().subspan(CheckPart(offset, length), length);
  }
  std::span<const T> Span(int offset, int length) const {
    return Span().subspan(CheckPart(offset, length), length);
  }

  friend bool operator==(const Array&, const Array&) = default;

 private:
  int Check(int index) const {
    if (static_cast<unsigned>(index) >= items_.size()) ThrowIndex(index, Length());
    return index;
  }
  int CheckPart(int offset, int length) const {
    if (offset < 0 || offset > Length()) ThrowIndex(offset, Length());
    // Subtracting avoids an overflow of offset + length. With 10 items, offset 8 and length 3
    // exceed the remaining 2 and report 11; offset 10 with length 0 is allowed.
    if (length < 0 || length > Length() - offset) ThrowIndex(int64_t{offset} + length, Length());
    return offset;
  }
  static int CheckLength(int length) {
    if (length < 0) ThrowIndex(length, 0);
    return length;
  }

  std::vector<T> items_;
};

using ByteArray = Array<uint8_t>;

// Arrays in arrays: MakeArray<int>(3, 4) has 3 rows of 4 zeros.
template <class T>
Array<T> MakeArray(int length) {
  // Ends the recursion with the innermost row.
  return Array<T>(length);
}
template <class T, class... Lengths>
auto MakeArray(int length, int nextLength, Lengths... furtherLengths) {
  Array<decltype(MakeArray<T>(nextLength, furtherLengths...))> rows(length);
  // Each row gets an array of its own. With a length of 0 the further lengths are never looked at.
  for (auto& row : rows) row = MakeArray<T>(nextLength, furtherLengths...);
  return rows;
}

}  // namespace brothwick
