#pragma once

#include <map>
#include <span>
#include <string>
#include <vector>

#include "publisher/config/StrParser.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// An element of an XML document, as the publisher's tables and manifests use it: they have no text
// outside of attributes.
struct XmlElement {
  std::string tag;
  std::map<std::string, std::string, std::less<>> attributes;
  std::vector<XmlElement> children;

  // The root of a document. Throws when it isn't one.
  static XmlElement Parse(std::span<const uint8_t> document);

  StrParser::Text Find(std::string_view attribute) const;

  // An attribute into its field, which keeps its value when there is none or, for a number, when it
  // isn't one.
  void Read(std::string_view attribute, std::string& field) const;
  void Read(std::string_view attribute, String& field) const;
  void Read(std::string_view attribute, int& field) const;
  void Read(std::string_view attribute, double& field) const;
};

}  // namespace brothwick
