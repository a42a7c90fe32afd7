/*
 * Names exceptions and puts them into words for logs and dialogs, and holds the throwing ends of
 * the reference and index checks. Readable supplies the type names for both.
 */
#include "runtime/util/Exception.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>

namespace brothwick {
namespace {

std::string Readable(const char* mangled) {
  int status = 0;
  // The demangler allocates its result with malloc, hence std::free; when it fails, the mangled
  // name serves instead.
  const std::unique_ptr<char, void (*)(void*)> name(
      abi::__cxa_demangle(mangled, nullptr, nullptr, &status), std::free);
  std::string readable = status == 0 ? name.get() : mangled;
  // A template's name stays whole, because its last "::" may lie inside the arguments, as in
  // a::B<c::D>.
  const size_t scope =
      readable.find('<') == std::string::npos ? readable.rfind("::") : std::string::npos;
  return scope == std::string::npos ? readable : readable.substr(scope + 2);
}

}  // namespace

String TypeName(const std::type_info& type) { return FromUtf8(Readable(type.name())); }

String TypeName(const std::exception& error) { return TypeName(typeid(error)); }

String MessageOf(const std::exception& error) {
  // Own exceptions hand over their text as stored; others have only the bytes of what().
  const auto* own = dynamic_cast<const Exception*>(&error);
  return own ? own->Message() : FromUtf8(error.what());
}

String Describe(const std::exception& error) { return TypeName(error) + u": " + MessageOf(error); }

void ThrowAbsent(const char* type) {
  throw NullReferenceException(u"An absent " + FromUtf8(Readable(type)) + u" was used");
}

void ThrowIndex(long long index, long long size) {
  throw IndexOutOfRangeException(
      FromUtf8("Index " + std::to_string(index) + " of a list of " + std::to_string(size)));
}

}  // namespace brothwick
