#pragma once

#include <memory>
#include <typeinfo>

#include "runtime/util/Exception.h"

namespace brothwick {

// Owns an object together with others. Using an absent one throws. A link that must not keep its
// object alive is a std::weak_ptr, whose lock() gives a Ref.
template <class T>
class Ref : public std::shared_ptr<T> {
 public:
  using std::shared_ptr<T>::shared_ptr;
  Ref(std::shared_ptr<T> other) noexcept : std::shared_ptr<T>(std::move(other)) {}

  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!this->get()) ThrowAbsent(typeid(T).name());
    return *this->get();
  }
};

template <class T, class... Args>
Ref<T> MakeRef(Args&&... args) {
  return std::make_shared<T>(std::forward<Args>(args)...);
}

// Looks at an object that somebody else owns and that may be absent. Using an absent one throws.
template <class T>
class Ptr {
 public:
  Ptr(std::nullptr_t = nullptr) {}
  Ptr(T* object) : object_(object) {}
  template <class U>
  requires std::is_convertible_v<U*, T*> Ptr(const Ptr<U>& other) : object_(other.get()) {}
  template <class U>
  requires std::is_convertible_v<U*, T*> Ptr(const std::shared_ptr<U>& owner)
      : object_(owner.get()) {}
  template <class U>
  requires std::is_convertible_v<U*, T*> Ptr(const std::unique_ptr<U>& owner)
      : object_(owner.get()) {}

  T* get() const { return object_; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!object_) ThrowAbsent(typeid(T).name());
    return *object_;
  }
  explicit operator bool() const { return object_ != nullptr; }
  friend bool operator==(const Ptr&, const Ptr&) = default;

 private:
  T* object_ = nullptr;
};

}  // namespace brothwick
