/*
 * Holds the one advertiser that all callers share, null until SetInstance names one.
 */
#include "platform/services/Advertiser.h"

namespace brothwick {
namespace {

Ptr<Advertiser> instance;

}  // namespace

Ptr<Advertiser> Advertiser::GetInstance() { return instance; }
void Advertiser::SetInstance(Ptr<Advertiser> advertiser) { instance = advertiser; }

}  // namespace brothwick
