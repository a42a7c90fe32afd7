/*
 * Parses a document with pugixml and copies it into elements that own their strings, so they
 * outlast the parser's tree. The Read methods look an attribute up with Find and fall back on the
 * field's present value.
 */
#include "publisher/config/XmlElement.h"

#include <pugixml.hpp>

#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

constexpr int kDeepest = 16;  // tables need 4

XmlElement Copy(const pugi::xml_node& node, int depth) {
  // The root has depth 0, so depth 16 still passes and 17 throws. This bounds the recursion.
  if (depth > kDeepest) throw FormatException(u"A document's elements lie too deep in each other");
  XmlElement element{.tag = node.name()};
  for (const auto& attribute : node.attributes()) {
    // If a name occurs twice, emplace keeps the first value.
    element.attributes.emplace(attribute.name(), attribute.value());
  }
  for (const auto& child : node.children()) {
    // Comments and loose text are passed over.
    if (child.type() == pugi::node_element) element.children.push_back(Copy(child, depth + 1));
  }
  return element;
}

}  // namespace

XmlElement XmlElement::Parse(std::span<const uint8_t> text) {
  pugi::xml_document document;
  const pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
  if (!result) throw FormatException(FromUtf8(result.description()));
  return Copy(document.document_element(), 0);
}

StrParser::Text XmlElement::Find(std::string_view attribute) const {
  const auto found = attributes.find(attribute);
  if (found == attributes.end()) return {};
  // A view into the map, valid while this attribute stays unchanged.
  return found->second;
}

void XmlElement::Read(std::string_view attribute, std::string& field) const {
  // Without the attribute the field is assigned a view of itself, which leaves it as it was.
  field = Find(attribute).value_or(field);
}
void XmlElement::Read(std::string_view attribute, String& field) const {
  if (const StrParser::Text text = Find(attribute)) field = FromUtf8(*text);
}
void XmlElement::Read(std::string_view attribute, int& field) const {
  field = StrParser::ParseDecInt(Find(attribute), field);
}
void XmlElement::Read(std::string_view attribute, double& field) const {
  field = StrParser::ParseDouble(Find(attribute), field);
}

}  // namespace brothwick
