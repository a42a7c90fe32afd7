#pragma once

#include "runtime/compat/InputStream.h"
#include "runtime/compat/OutputStream.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// Reads numbers and texts in the platform's classic form, most significant byte first, from another
// stream, which must outlive it. Closing it closes that stream, and every later read throws.
class DataInputStream : public InputStream {
 public:
  explicit DataInputStream(InputStream& source) : source_(&source) {}

  bool ReadBoolean() { return ReadNumber<uint8_t>() != 0; }
  int8_t ReadByte() { return ReadNumber<int8_t>(); }
  uint8_t ReadUnsignedByte() { return ReadNumber<uint8_t>(); }
  char16_t ReadChar() { return ReadNumber<char16_t>(); }
  int16_t ReadShort() { return ReadNumber<int16_t>(); }
  uint16_t ReadUnsignedShort() { return ReadNumber<uint16_t>(); }
  int32_t ReadInt() { return ReadNumber<int32_t>(); }
  int32_t ReadIntLE() { return ReadNumber<int32_t>(std::endian::little); }
  int64_t ReadLong() { return ReadNumber<int64_t>(); }
  float ReadFloat() { return ReadNumber<float>(); }
  double ReadDouble() { return ReadNumber<double>(); }
  String ReadUTF() { return FromUtf8(ReadBytes(ReadUnsignedShort())); }

  using InputStream::Read;
  int Read(std::span<uint8_t> buffer) override { return source_->Read(buffer); }
  int64_t Skip(int64_t count) override { return source_->Skip(count); }
  int Available() override { return source_->Available(); }
  bool MarkSupported() override { return source_->MarkSupported(); }
  void Mark() override { source_->Mark(); }
  void Reset() override { source_->Reset(); }
  void Close() override {
    source_->Close();
    source_ = nullptr;
  }

 private:
  Ptr<InputStream> source_;
};

// Writes what a DataInputStream reads.
class DataOutputStream : public OutputStream {
 public:
  explicit DataOutputStream(OutputStream& target) : target_(&target) {}

  void WriteBoolean(bool v) { Write(v ? 1 : 0); }
  void WriteByte(int v) { Write(v); }
  void WriteChar(char16_t v) { WriteNumber(v); }
  void WriteShort(int v) { WriteNumber(static_cast<int16_t>(v)); }  // the low 16 bits
  void WriteInt(int32_t v) { WriteNumber(v); }
  void WriteLong(int64_t v) { WriteNumber(v); }
  void WriteFloat(float v) { WriteNumber(v); }
  void WriteDouble(double v) { WriteNumber(v); }
  void WriteUTF(StringView text);  // at most 65,535 bytes of UTF-8; a longer one throws

  using OutputStream::Write;
  void Write(std::span<const uint8_t> bytes) override { target_->Write(bytes); }
  void Flush() override { target_->Flush(); }
  void Close() override {
    target_->Close();
    target_ = nullptr;
  }

 private:
  Ptr<OutputStream> target_;
};

}  // namespace brothwick
