#pragma once

#include <map>
#include <vector>

#include "kit/publisher/StrLists.h"
#include "kit/publisher/YorvaneMath.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

// What scenes with depth are made of. Nothing draws them.
namespace brothwick {

// Whatever comes out of a package: a texture, a clip, a material or a whole object.
struct AssetObject {
  explicit AssetObject(String name) : name(std::move(name)) {}
  virtual ~AssetObject() = default;

  String name;
};

struct TextureAsset : AssetObject {
  using AssetObject::AssetObject;
  ByteArray picture;
};

struct AnimationClip : AssetObject {
  using AssetObject::AssetObject;
};

struct Material : AssetObject {
  using AssetObject::AssetObject;
  std::map<String, Ref<TextureAsset>> textures;  // by their purposes
};

// A thing in a scene, with others that hang on it and move with it.
class SceneObject : public AssetObject, public std::enable_shared_from_this<SceneObject> {
 public:
  struct Placement {
    Vector3D position;
    Quaternion rotation;
    Vector3D scale{1, 1, 1};
  };
  struct Box {
    Vector3D min, max;
  };
  struct Line {
    std::vector<Vector3D> points;
    float startWidth, endWidth;
    Color startColor, endColor;
  };

  using AssetObject::AssetObject;
  Ref<SceneObject> Clone() const;  // with all that hangs on it

  Ref<SceneObject> GetParent() const { return parent_.lock(); }
  const std::vector<Ref<SceneObject>>& GetChildren() const { return children_; }
  void SetParent(Ptr<SceneObject> parent);  // none frees it. It stays where it is in the world.

  Placement GetWorldPlacement() const;
  void SetWorldPlacement(const Vector3D& position, const Quaternion& rotation);

  String tag;
  int layer = 0;
  Placement local;  // as its parent sees it
  bool isDrawn = true;
  std::optional<Box> box;  // what it fills of the world, if it can be seen
  std::vector<Ref<Material>> materials;
  std::map<String, Ref<AnimationClip>> clips;
  std::optional<Line> line;

 private:
  std::weak_ptr<SceneObject> parent_;
  std::vector<Ref<SceneObject>> children_;
};

}  // namespace brothwick
