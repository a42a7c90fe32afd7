/*
 * Opens the grade exam twice, first with too few guests and then with enough, and follows the
 * player from the refusal to the new grade. Grade and money are checked around each answer, so
 * that nothing is given or charged before he agrees.
 */
#include "game/data/GradeReview.h"
#include "game/screens/world/GradeExam.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class GradeExamTest : public testing::TestWithParam<std::string> {};

// Half of what it takes, then all of it, and what the chairman says.
TEST_P(GradeExamTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"ゆげまる軒");
  Player& player = Player::GetInstance();
  // Taken before the exam, so that the cost checked at the end belongs to the grade that is passed
  // here.
  const data::GradeReview& grade = *player.GetCharengeGradeRank();
  const auto open = [&] {
    scene.game.forms.Push(MakeGradeExam());
    scene.Shoot(5);
  };
  scene.Photograph(5);
  player.managementRank_ = 4;
  open();
  scene.host.GetScript().Add("tap 360 672");  // the grey button says why
  scene.Run(6);
  EXPECT_EQ(dynamic_cast<const SubForm&>(*scene.game.forms.GetTopForm()).GetType(), TYPE_DIALOG);
  EXPECT_EQ(player.GetGrade(), 0);
  // Closes the dialog and then the exam, so the second one opens afresh with the new number of
  // guests.
  scene.Press(KEY_SELECT);
  scene.Press(KEY_SOFT2);

  player.count_[COUNT_GUEST_NUM] = 50;
  open();
  const int64_t money = player.GetMoney();
  scene.Press(KEY_SELECT);
  scene.Shoot(5);
  EXPECT_EQ(player.GetGrade(), 0) << "he is asked first";
  // The question doesn't start on yes, so LEFT has to come before SELECT.
  scene.Press(KEY_LEFT);
  scene.Press(KEY_SELECT);
  EXPECT_EQ(player.GetGrade(), 1);
  EXPECT_EQ(player.GetMoney(), money - grade.cost_);
  scene.Shoot(40);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 3), "grade_exam_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, GradeExamTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
