/*
 * Parses outside bytes as XML and loads them into a PayConfig. The example mixes what a parser
 * must tell apart: a declaration, a comment, CDATA, a named entity and a numbered one, &#12513;,
 * which is the character メ.
 */
#include "publisher/config/PayConfig.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

class PublisherTableReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    const std::span<const uint8_t> table = AsBytes(
        "<?xml version=\"1.0\"?><Items><Item register_id='r1' num='60' name='&lt;&#12513;'/><!-- "
        "-->"
        "<Item register_id='r2' dayGet='7'><![CDATA[soup]]></Item></Items>");
    return {ByteArray(table)};
  }
  void Read(const ByteArray& bytes) override { PayConfig().Load(XmlElement::Parse(bytes.Span())); }
};

const Registered<PublisherTableReader> kRegistered("PublisherTable");

}  // namespace
}  // namespace brothwick
