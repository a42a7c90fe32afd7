/*
 * Paints a ramen from the bottom up: the bowl with the layers of its soup, the noodles, then the
 * toppings in the order of their list, so that later ones cover earlier ones. The graph of its
 * parameters is drawn from values worked out at that moment.
 */
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/Bowl.h"
#include "game/data/DataTables.h"
#include "game/data/ParamGraph.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick {

void RamenRecipe::Topping::Draw(Graphics& g, int x, int y) const {
  GetMaterial().Draw(g, x + x_, y + y_, {.angle = angle_, .flipH = flipH_, .flipV = flipV_});
}

Rect RamenRecipe::Topping::GetBBox(int x, int y) const {
  // Takes the same origin as Draw, so the corner of the bowl's opening must already be in x and y.
  return GetMaterial().GetBBox(x + x_, y + y_, angle_);
}

void RamenRecipe::DrawPlane(Graphics& g, int x, int y, Ptr<const data::Bowl> bowl) const {
  if (!bowl) bowl = DataTables::GetInstance().bowlList_[0];
  bowl->Draw(g, x, y, soup_.GetLayers().Span());
  Lib::DrawSeb(g, x, y, RESBOWL_SEB_NOODLES, noodles_.params_.thickType);
}

void RamenRecipe::Draw(Graphics& g, int x, int y, Ptr<const data::Bowl> bowl) const {
  DrawPlane(g, x, y, bowl);
  const Rect opening = data::Bowl::GetOpening();
  for (const Topping& topping : topping_) topping.Draw(g, x + opening.X, y + opening.Y);
}

void RamenRecipe::DrawParamGraph(Graphics& g, int x, int y, Rivals rivals) const {
  std::array<int, PARAM_END> values{};
  for (int i = 0; i < PARAM_END; i++) values[i] = GetParam(static_cast<RamenParam>(i), rivals);
  // The namespace is needed: without it the method's own name would hide the free function.
  brothwick::DrawParamGraph(g, {x, y, 121, 116}, values);
}

}  // namespace brothwick
