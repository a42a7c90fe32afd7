#pragma once

#include "game/company/recipes/SoupRecipe.h"
#include "game/data/SoupMaterial.h"

namespace brothwick {

namespace data {
class SoupAffinity;
}

// A soup while it is brewed. A material gives its own values first, more of them for every pair
// that it makes with what is there, and then all that is in the pot boils on. Everything reaches
// the soup in pieces, one after another, and no value leaves its limits on the way: so the steps
// belong to the rules, and a window only shows them.
class SoupPot {
 public:
  using Material = data::SoupMaterial;

  explicit SoupPot(int capacity) : capacity_(capacity) {}

  int GetCapacity() const { return capacity_; }
  bool IsFull() const { return materials_.Size() >= capacity_; }
  const Vector<Ptr<const Material>>& GetMaterials() const { return materials_; }
  Material::BoilType GetBoilType(int place) const { return boilTypes_[place]; }  // lately
  const SoupRecipe& GetSoup() const { return *soup_; }

  // Takes one from the stock. False when there is none, or no room for it.
  bool Add(Material& material);
  bool IsBusy() const { return stage_ != Stage::Rests; }  // with what was added last
  void Step();
  void Run();  // all steps

  // What a material would give at once, as far as the company knows its pairs.
  SoupParams Foresee(const Material& material) const;

  // The soup as it is now stands in the company's book and in its log.
  Ref<SoupRecipe> Complete();

  // What a material has done for the soup, and why.
  struct Pair {
    Ptr<const data::SoupAffinity> affinity;
    int partner;        // its place in the pot
    SoupParams gain{};  // that the material gives on top of its own
  };
  struct Discovery {  // two materials that have met for the first time
    int partner;
    bool isPair;
  };
  static constexpr int kPairPoints = 2;  // soul points for a new pair
  struct Account {
    SoupParams own{};
    Vector<Pair> pairs;
    SoupParams boiled{};  // what it has given while it boiled on
    Vector<Discovery> discoveries;
  };
  const Account& GetAccount(int place) const { return accounts_[place]; }
  const Account& GetAccount() const { return accounts_.LastElement(); }  // of the last one
  const SoupParams& GetBoiled() const { return boiled_; }  // of all, since that was added

  // What each material of any soup has given while it boiled on, all values together.
  static Vector<int> SumUpBoiling(const Vector<Ptr<const Material>>& pot);

  // A part of a value on its way from a material into the soup.
  struct Piece {
    SoupParam param;
    int amount;
    int place;      // of the material
    int delay;      // steps until it takes off
    int frame = 0;  // of its flight
  };
  static inline int flightLength_ = 12;  // in steps, as the next one; developers may change both
  const Vector<Piece>& GetPieces() const { return pieces_; }
  const Vector<Piece>& GetLanded() const { return landed_; }  // in the last step

  // Pairs come in turn, each with a banner. Then everything boils up.
  static inline int bannerLength_ = 12;
  static constexpr int kBoilFrames = 20;
  bool IsPairing() const { return stage_ == Stage::Pairs; }
  int GetPairsShown() const { return std::min(pair_ + (bannerFrame_ > 0 ? 1 : 0), shares_.Size()); }
  int GetBannerFrame() const { return bannerFrame_; }  // of the last of them
  struct Boil {
    int place;
    Vector<Piece> pieces;
  };
  const Vector<Boil>& GetBoils() const { return boils_; }
  int GetBoilFrame() const { return boilFrame_; }

 private:
  enum class Stage { Rests, Meets, Gives, Pairs, Boils };

  void Fly();
  Account FindPairs(const Material& material) const;
  void Meet();
  bool StepPairs();
  void StartBoiling();
  bool StepBoiling();
  void Discover();
  static Vector<Piece> Split(const SoupParams& values, int place);

  const int capacity_;
  Ref<SoupRecipe> soup_ = MakeRef<SoupRecipe>();
  Vector<Ptr<const Material>> materials_;
  Vector<Material::BoilType> boilTypes_;
  Stage stage_ = Stage::Rests;
  Vector<Account> accounts_;
  SoupParams boiled_{};
  Vector<Piece> pieces_, landed_;
  Vector<SoupParams> shares_;  // that come with each pair
  int pair_ = 0;               // whose turn it is
  int bannerFrame_ = 0;
  int wait_ = 0;  // steps until the next pair
  Vector<Boil> boils_;
  int boilFrame_ = 0;
};

}  // namespace brothwick
