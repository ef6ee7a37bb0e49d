#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "game/app/User.h"

namespace vexa {

struct SkinFilterSettings;
class Team;
struct YouthData;

/// The session: who is logged in, their balances as the server last told them, and the few values that pages hand to
/// one another. It is never saved.
class DataManager {
 public:
  static DataManager& Instance();

  DataManager();

  /// What every request carries as "token". A secret: never log or show it.
  const std::string& ApiToken() const { return apiToken; }
  void SetApiToken(std::string token) { apiToken = std::move(token); }
  /// An empty record before the login.
  User& GetUser() { return user; }
  void SetUser(User newUser) { user = std::move(newUser); }

  // Each setter but that of the credits refreshes its counter in the top bar.
  std::int64_t CREDITS() const { return credits; }
  std::int64_t CASH() const { return cash; }
  std::int64_t YOUTHTOKENS() const { return youthTokens; }
  std::int64_t LADDERTOKENS() const { return ladderTokens; }
  std::int64_t TRAININGTOKENS() const { return trainingTokens; }
  void SetCredits(std::int64_t amount) { credits = amount; }
  void SetCash(std::int64_t amount);
  void SetYouthTokens(std::int64_t amount);
  void SetLadderTokens(std::int64_t amount);
  void SetTrainingTokens(std::int64_t amount);

  /// The player's own team, shared with the page that loaded it last; null until one has.
  const std::shared_ptr<Team>& GetTeam() const { return team; }
  void SetTeam(std::shared_ptr<Team> ownTeam) { team = std::move(ownTeam); }
  /// Of that team: 0 and empty without one.
  std::int64_t TEAMID() const;
  std::string TEAMNAME() const;
  std::string TEAMCOUNTRY() const;
  /// Changes that team's record, if there is one.
  void SetTeamCountry(std::string code);

  /// An empty record until one is set.
  YouthData& GetYouthData();
  void SetYouthData(std::shared_ptr<YouthData> data) { youthData = std::move(data); }
  /// The inventory's defaults until its page changes them.
  SkinFilterSettings& InventorySkinFilterSettings();
  void SetInventorySkinFilterSettings(std::shared_ptr<SkinFilterSettings> settings) {
    inventorySkinFilterSettings = std::move(settings);
  }

  /// The lowest version that the server accepts, once it has refused this one.
  int LATESTAPPVERSION() const { return latestAppVersion; }
  void SetLatestAppVersion(int version) { latestAppVersion = version; }
  bool HASAVAILABLEAPPUPGRADE() const { return hasAvailableAppUpgrade; }
  void SetHasAvailableAppUpgrade(bool available) { hasAvailableAppUpgrade = available; }

  /// The code of the language that the player chose in this run.
  const std::string& LANGUAGE() const { return language; }
  void SetLanguage(std::string code);

  const std::string& FacebookToken() const { return facebookToken; }
  void SetFacebookToken(std::string token) { facebookToken = std::move(token); }
  const std::string& FACEBOOK_ID() const { return fbid; }
  void SetFacebookId(std::string id) { fbid = std::move(id); }
  bool FacebookIsConnected() const { return !fbid.empty(); }

  /// No reply fills these two.
  int teamID() const { return 0; }
  const std::vector<int>& AvailableStaff() const { return availableStaff; }

 private:
  std::string apiToken;
  User user;
  std::int64_t credits = 0, cash = 0, youthTokens = 0, ladderTokens = 0, trainingTokens = 0;
  std::shared_ptr<Team> team;
  std::shared_ptr<YouthData> youthData;
  std::shared_ptr<SkinFilterSettings> inventorySkinFilterSettings;
  int latestAppVersion = 0;
  bool hasAvailableAppUpgrade = false;
  std::string language, facebookToken, fbid;
  std::vector<int> availableStaff;
};

}  // namespace vexa
