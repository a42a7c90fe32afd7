/*
 * Covers the scene tree and the geometry around it: finding, moving and copying objects, picking
 * them with a pointer, rays and view borders, drawn circles, and placing interface elements.
 * Objects hold a placement relative to their parent, and world placements follow from the chain
 * above. A camera looks along negative Z until it is turned, and the middle of its screen is (480,
 * 320).
 */
#include <gmock/gmock.h>

#include "kit/publisher/EZUIPlaceUtil.h"
#include "kit/publisher/GraphicsTools.h"
#include "kit/publisher/ObjectUtil.h"
#include "kit/publisher/SceneQueryUtil.h"

namespace brothwick {
namespace {

using namespace ObjectUtil;
using testing::ElementsAre;
using testing::FloatNear;

constexpr float kHalf = 0.70710678f;
constexpr Quaternion kLeft{0, kHalf, 0, kHalf};  // a quarter turn: ahead becomes left

// Compares with a small tolerance, since turned coordinates are seldom exact.
auto IsAt(float x, float y, float z) {
  return testing::AllOf(testing::Field(&Vector3D::X, FloatNear(x, 1e-4f)),
                        testing::Field(&Vector3D::Y, FloatNear(y, 1e-4f)),
                        testing::Field(&Vector3D::Z, FloatNear(z, 1e-4f)));
}

class SceneTest : public testing::Test {
 protected:
  static Ref<SceneObject> Add(const Ref<SceneObject>& parent, StringView name) {
    auto object = MakeRef<SceneObject>(String(name));
    if (parent) AttachToParent(*parent, *object);
    return object;
  }

  // Parents are declared before their children because each initializer uses the one before. Body
  // is attached ahead of leg, and the subtree test relies on that order.
  const Ref<SceneObject> hero_ = Add(nullptr, u"Hero"), body_ = Add(hero_, u"Body");
  const Ref<SceneObject> arm_ = Add(body_, u"Arm"), leg_ = Add(hero_, u"leg");
};

TEST_F(SceneTest, FindsObjectsByNameAndPlace) {
  EXPECT_THAT(GetSubtree(hero_), ElementsAre(hero_, body_, arm_, leg_));
  EXPECT_THAT(GetChildObjectsByDepth(body_, 1), ElementsAre(arm_));
  EXPECT_EQ(FindChildObject(hero_, u"ARM"), arm_);
  EXPECT_EQ(FindChildObject(hero_, u"LEG", 1), nullptr);
  EXPECT_EQ(FindChildObject(hero_, u""), nullptr);
  EXPECT_EQ(GetTransRootPath(*arm_), u"Hero/Body/Arm");
  const struct {
    StringView path;
    Ref<SceneObject> object;
  } cases[] = {{u"hero/Body/Arm", arm_}, {u"\\hero\\leg/", leg_}, {u"hero", hero_},
               {u"Hero/Body/Arm", {}},   {u"hero/body", {}},      {u"", {}}};
  for (const auto& [path, object] : cases) EXPECT_EQ(GetTransFromRoot(hero_, path), object);
}

TEST_F(SceneTest, AnObjectStaysWhereItIsWhenItHangsOnAnother) {
  body_->local = {{10, 0, 0}, kLeft, {2, 2, 2}};
  leg_->local.position = {0, 0, -4};
  // SetParent keeps the world placement and works out a new local one. Seen from body the leg is
  // at (-10, 0, -4); turning that back gives (4, 0, -10), and halving it for the scale gives (2,
  // 0, -5).
  leg_->SetParent(body_);
  EXPECT_THAT(leg_->GetWorldPlacement().position, IsAt(0, 0, -4));
  EXPECT_THAT(leg_->GetWorldPlacement().scale, IsAt(1, 1, 1));
  EXPECT_THAT(leg_->local.position, IsAt(2, 0, -5));
  // Here the offset is read in the parent's own space instead: one ahead is doubled, turned to the
  // left and added to 10, which gives 8.
  AttachToParent(*body_, *leg_, {0, 0, -1});
  EXPECT_THAT(leg_->GetWorldPlacement().position, IsAt(8, 0, 0));
  // Hanging the root below its own descendant would close a loop. It throws and leaves the tree
  // whole.
  EXPECT_THROW(hero_->SetParent(leg_), InvalidOperationException);
  EXPECT_EQ(GetSubtree(hero_).size(), 4u);
  DestroyChildObjects(*body_);
  EXPECT_THAT(GetSubtree(hero_), ElementsAre(hero_, body_));
}

TEST(ObjectUtilTest, ASignNegatesOrGoes) {
  // A negative sign negates the value, so -3 becomes 3. Zero and positive signs drop the value's
  // own sign.
  EXPECT_EQ(KeepSign({-1, 2, 0}, {-3, -4, -5}), (Vector3D{3, 4, 5}));
  EXPECT_EQ(KeepSign({-1, -1, 1}, {3, 0, 5}), (Vector3D{-3, 0, 5}));
}

TEST_F(SceneTest, ACopyStandsForItself) {
  const Ref<SceneObject> copy = hero_->Clone();
  // The layer reaches the whole copied subtree, while the original arm keeps its 0.
  SetObjectLayer(copy, 3);
  EXPECT_EQ(FindChildObject(copy, u"Arm")->layer, 3);
  EXPECT_EQ(GetTransRootPath(*FindChildObject(copy, u"Arm")), u"Hero/Body/Arm");
  EXPECT_EQ(arm_->layer, 0);
}

TEST_F(SceneTest, ThePointerPicksTheNearest) {
  // Arm lies 5 ahead of the camera, body 10 ahead and leg behind it. Picking therefore lists arm
  // before body and leaves leg out, and a tag can reach body through arm.
  body_->box = {{-1, -1, -11}, {1, 1, -10}};
  arm_->box = {{-1, -1, -6}, {1, 1, -5}};
  leg_->box = {{-1, -1, 5}, {1, 1, 6}};
  body_->tag = u"soup";
  const Camera camera;
  EXPECT_THAT(SceneQueryUtil::PickObjects(camera, hero_, {480, 320}), ElementsAre(arm_, body_));
  EXPECT_EQ(SceneQueryUtil::PickObject(camera, hero_, {480, 320}, u"soup"), body_);
  EXPECT_EQ(SceneQueryUtil::PickObject(camera, hero_, {0, 0}), nullptr);
  EXPECT_THAT(GetMaxBounds(hero_).min, IsAt(-1, -1, -11));
  EXPECT_THAT(GetMaxBounds(hero_).max, IsAt(1, 1, 6));
}

TEST(YorvaneMathTest, ARayMeetsABody) {
  // Six planes around the cube from 0 to 1, with normals pointing out. The distance counts in
  // lengths of the ray's direction, so the sloping ray also gets 2, and a start inside gives 0.
  const Plane cube[] = {{{-1, 0, 0}, 0}, {{0, -1, 0}, 0}, {{0, 0, -1}, 0},
                        {{1, 0, 0}, -1}, {{0, 1, 0}, -1}, {{0, 0, 1}, -1}};
  const struct {
    Ray ray;
    std::optional<float> distance;
  } cases[] = {
      {{{-2, .5, .5}, {1, 0, 0}}, 2},  {{{-2, .5, .5}, {-1, 0, 0}}, {}},
      {{{.5, .5, .5}, {1, 0, 0}}, 0},  {{{-2, 2, .5}, {1, 0, 0}}, {}},
      {{{-2, 0, .5}, {1, .25, 0}}, 2}, {{{-2, -2, .5}, {1, .25, 0}}, {}},
  };
  std::vector<Plane> inward;
  // Turning a plane round means negating both the normal and the distance. The last argument,
  // false, says that the normals point inward.
  for (const Plane& plane : cube) inward.push_back({plane.normal * -1, -plane.distance});
  for (const auto& [ray, distance] : cases) {
    EXPECT_EQ(YorvaneMath::Intersects(ray, cube), distance);
    EXPECT_EQ(YorvaneMath::Intersects(ray, inward, false), distance);
  }
}

TEST(YorvaneMathTest, ACameraSeesWhatIsAhead) {
  // Turned left at x = 5, the camera looks towards negative X and sees from x = 4 to x = -5. That
  // puts 4.5 too near and -6 too far. The borders come as near, far, left, right, top, bottom.
  const Camera camera{.position = {5, 0, 0}, .rotation = kLeft, .nearest = 1, .farthest = 10};
  const auto borders = YorvaneMath::CalcFrustumPlanes(camera);
  const struct {
    Vector3D place;
    int outside;  // of which border; -1: of none
  } cases[] = {{{0, 0, 0}, -1}, {{4.5, 0, 0}, 0}, {{-6, 0, 0}, 1}, {{0, 0, 9}, 2},
               {{0, 0, -9}, 3}, {{0, 9, 0}, 4},   {{0, -9, 0}, 5}};
  for (const auto& [place, outside] : cases) {
    for (int i = 0; i < 6; ++i) {
      EXPECT_EQ(YorvaneMath::GetSide(borders[i], place) == YorvaneMath::PlaneSide::NEGATIVE_SIDE,
                i == outside)
          << i;
    }
  }
  EXPECT_THAT(camera.ScreenToWorldPoint({480, 320}, 5), IsAt(0, 0, 0));
  EXPECT_THAT(SceneQueryUtil::GetWorldPos({.position = {1, 2, 5}}, {480, 320}), IsAt(1, 2, 0));
}

TEST(GraphicsToolsTest, ACircleClosesWhenItsPointsAllow) {
  const auto getPoints = [](int degrees) {
    return GraphicsTools::DrawDottedCircle({1, 2, 3}, 10, degrees, 1, 1)->line->points;
  };
  // Steps of 90 degrees reach 360 exactly, so the first point is repeated and the circle closes.
  // Steps of 7 end at 357, the 52nd point, and leave it open.
  EXPECT_THAT(getPoints(90), ElementsAre(IsAt(11, 2, 3), IsAt(1, 2, 13), IsAt(-9, 2, 3),
                                         IsAt(1, 2, -7), IsAt(11, 2, 3)));
  EXPECT_EQ(getPoints(7).size(), 52u);
}

TEST(EZUIPlaceUtilTest, KeepsItsDistanceFromTheEdge) {
  using enum EZUIPlaceUtil::EPlaceType;
  // Sizes are meant for a screen of 960 by 640, and the origin is its middle. LeftTop gives x =
  // -480 + 50 + 10 = -420 and y = 320 - 25 - 20 = 275. At 1920 by 1080 the smaller ratio, 1080 /
  // 640 = 1.6875, scales both size and margin, so x = 960 - 60 * 1.6875 = 858.75. Stretching
  // scales only the width, and z is left alone.
  const struct {
    EZUIPlaceUtil::EPlaceType type;
    SizeF screen;
    Vector3D position, scale;
  } cases[] = {
      {LeftTop, {960, 640}, {-420, 275, 7}, {1, 1, 1}},
      {RightBottom, {1920, 1080}, {858.75, -464.0625, 7}, {1.6875, 1.6875, 1}},
      {BeyondRight, {960, 640}, {540, 2, 7}, {1, 1, 1}},
      {BeyongLeft, {1920, 1080}, {-1072.8515625, 2, 7}, {1.6875, 1.6875, 1}},
      {BeyondLeftTop, {1920, 1280}, {-1100, 550, 7}, {2, 2, 1}},
      {StrethHorizontal, {1920, 640}, {1, -275, 7}, {2, 1, 1}},
      {Top, {960, 640}, {0, 0, 7}, {1, 1, 1}},
  };
  for (const auto& [type, screen, position, scale] : cases) {
    SceneObject object(u"button");
    object.local.position = {1, 2, 7};
    EZUIPlaceUtil{{100, 50}, type, {10, 20}}.Place(object, screen);
    EXPECT_EQ(object.local.position, position) << static_cast<int>(type);
    EXPECT_EQ(object.local.scale, scale) << static_cast<int>(type);
  }
}

}  // namespace
}  // namespace brothwick
