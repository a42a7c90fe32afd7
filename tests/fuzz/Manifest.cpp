/*
 * Parses outside bytes as XML and gives the same root to the package manifest and to the fetching
 * priorities. The manifest must also read back what it writes itself, so damage that survives the
 * first Load meets the writer and the parser again.
 */
#include "kit/publisher/Manifest.h"

#include "kit/publisher/AssetPri.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

// Which packages there are, and which of them to fetch first.
class ManifestReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    return {ByteArray(AsBytes("<Packages><Package File='1' Version='3'><Asset File='x'>"
                              "<DependentMaterial Asset='m' MaterialIndex='1'/></Asset></Package>"
                              "</Packages>")),
            ByteArray(AsBytes("<Packages><Policys><a PlayerType='0' PolicyCollection='3#2#4'"
                              " Policy3Num='1'/></Policys><Package Level='1'>"
                              "<Asset FileName='a'/></Package></Packages>"))};
  }
  void Read(const ByteArray& bytes) override {
    const XmlElement root = XmlElement::Parse(bytes.Span());
    Manifest manifest;
    manifest.Load(root);
    manifest.CreateNewPackage(0);
    // This loads into the same manifest, on top of the packages it already has.
    manifest.Load(XmlElement::Parse(AsBytes(manifest.ToXMLString())));
    AssetPri priorities;
    priorities.Load(root);
    // Of the examples, only the second has two elements below Packages, Policys and Package.
    if (root.children.size() == 2) priorities.GetAssetsInLevelAndNetwork(1, 0);
  }
};

const Registered<ManifestReader> kRegistered("Manifest");

}  // namespace
}  // namespace brothwick
