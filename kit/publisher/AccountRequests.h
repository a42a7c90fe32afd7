#pragma once

#include "publisher/net/GSNetManager.h"

// What a player may ask the publisher's servers about his account and his role. No window of the
// game lets him.
namespace brothwick::AccountRequests {

// Whether the last login is still known, and whether it was a guest's.
bool IsLogined(const Globals& globals);
bool IsGuestLogined(const Globals& globals);

// Leaves the publisher's servers until the next login. An SDK that made the login ends it itself,
// and says so.
void Logout(GSNetManager& session, const Globals& globals);

// A named account for this device; the password travels as a digest, with a salt that the server
// knows, and is kept nowhere.
void RequestUserBinding(GSNetManager& session, Globals& globals, const std::string& account,
                        const std::string& password, const std::string& salt);
void RequestUserUnbinding(GSNetManager& session, const Globals& globals,
                          const std::string& account);  // without one, the device's
// Forgets the account once the server has none for this device, for as long as somebody keeps the
// result.
[[nodiscard]] Event<Packet>::Subscription ForgetAccounts(GSNetManager& session, Globals& globals);

void RequestCheckRandomNameRepeat(GSNetManager& session, const std::string& name);
void RequestCreatePlayer(GSNetManager& session, const Globals& globals, const std::string& name,
                         int gender, const std::string& avatar);
// Knows the player by his new role, once there is one, and tells the SDK of it, for as long as
// somebody keeps the result.
[[nodiscard]] Event<Packet>::Subscription ReportNewRoles(GSNetManager& session, Globals& globals);

void RequestDelScord(GSNetManager& session, int operateId);  // a copy in the cloud

}  // namespace brothwick::AccountRequests
