#pragma once

#include <optional>
#include <protozero/pbf_reader.hpp>
#include <protozero/pbf_writer.hpp>
#include <vector>

#include "runtime/util/Exception.h"

namespace brothwick {

// Messages in the form of protocol buffers. A message lists its fields once, with their numbers,
// and both the writer and the reader walk the list:
//
//   template <class Wire>
//   void Fields(Wire& wire) {
//     wire(1, roleName)(2, roleAvatar).Always(3, roleSex);
//   }
//
// An optional field is written when it is there, even when it is empty, and a list item by item.
// All others are left out while they are 0 or empty, unless they are written always.
class WireWriter {
 public:
  explicit WireWriter(std::string& bytes) : out_(bytes) {}

  template <class T>
  WireWriter& operator()(uint32_t number, T& field) {
    return field != T() ? Always(number, field) : *this;
  }
  template <class T>
  WireWriter& operator()(uint32_t number, std::optional<T>& field) {
    return field ? Always(number, *field) : *this;
  }
  template <class T>
  WireWriter& operator()(uint32_t number, std::vector<T>& list) {
    for (T& item : list) Always(number, item);
    return *this;
  }

  template <class T>
  WireWriter& Always(uint32_t number, T& field) {
    Put(number, field);
    return *this;
  }

 private:
  void Put(uint32_t number, bool value) { out_.add_bool(number, value); }
  void Put(uint32_t number, int32_t value) { out_.add_int32(number, value); }
  void Put(uint32_t number, int64_t value) { out_.add_int64(number, value); }
  void Put(uint32_t number, double value) { out_.add_double(number, value); }
  void Put(uint32_t number, std::string& text) { out_.add_string(number, text); }
  void Put(uint32_t number, std::vector<uint8_t>& bytes) {
    out_.add_bytes(number, reinterpret_cast<const char*>(bytes.data()), bytes.size());
  }
  template <class Message>
  requires std::is_class_v<Message>
  void Put(uint32_t number, Message& message) {
    std::string bytes;
    WireWriter inner(bytes);
    message.Fields(inner);
    out_.add_message(number, bytes);
  }

  protozero::pbf_writer out_;
};

class WireReader {
 public:
  explicit WireReader(protozero::data_view bytes) : in_(bytes) {}

  // Fields that the message doesn't know are skipped. What is no message throws.
  template <class Message>
  void Read(Message& message) {
    while (in_.next()) {
      isKnown_ = false;
      message.Fields(*this);
      if (!isKnown_) in_.skip();
    }
  }

  template <class T>
  WireReader& operator()(uint32_t number, T& field) {
    if (isKnown_ || number != in_.tag()) return *this;
    isKnown_ = true;
    Take(field);
    return *this;
  }
  template <class T>
  WireReader& Always(uint32_t number, T& field) {
    return (*this)(number, field);
  }

 private:
  using Type = protozero::pbf_wire_type;

  void Expect(Type type) const {
    if (!in_.has_wire_type(type)) throw FormatException(u"A field is of another type");
  }
  void Take(bool& value) {
    Expect(Type::varint);
    const uint64_t number = in_.get_uint64();
    if (number > 1) throw FormatException(u"Neither true nor false");
    value = number == 1;
  }
  void Take(int32_t& value) {
    Expect(Type::varint);
    value = in_.get_int32();
  }
  void Take(int64_t& value) {
    Expect(Type::varint);
    value = in_.get_int64();
  }
  void Take(double& value) {
    Expect(Type::fixed64);
    value = in_.get_double();
  }
  void Take(std::string& text) {
    Expect(Type::length_delimited);
    text = in_.get_string();
  }
  void Take(std::vector<uint8_t>& bytes) {  // may come in pieces
    Expect(Type::length_delimited);
    const protozero::data_view piece = in_.get_view();
    bytes.insert(bytes.end(), piece.data(), piece.data() + piece.size());
  }
  template <class T>
  void Take(std::optional<T>& field) {
    if (!field) field.emplace();
    Take(*field);
  }
  template <class T>
  void Take(std::vector<T>& list) {
    Take(list.emplace_back());
  }
  template <class Message>
  requires std::is_class_v<Message>
  void Take(Message& message) {
    Expect(Type::length_delimited);
    WireReader(in_.get_view()).Read(message);
  }

  protozero::pbf_reader in_;
  bool isKnown_ = false;
};

}  // namespace brothwick
