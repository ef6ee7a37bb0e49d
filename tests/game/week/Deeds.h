#pragma once

#include "tests/game/week/Phone.h"

// What a manager does, each from wherever the game stands and by taps alone. He knows what the server knows, as if he
// had read every page. A deed says whether there was anything to do, and checks the pages that show its effect.

namespace vexa::deeds {

// Matches.
void PlayTutorial(Phone& phone);
bool WatchLadderMatch(Phone& phone);
bool SkipLadderMatch(Phone& phone);
bool ClaimLadderReward(Phone& phone);
/// The oldest that he hasn't seen, of the major or of the week's tournament.
bool FollowTournamentMatch(Phone& phone);

// The squad.
bool Train(Phone& phone);
/// Those of the academy stream, and the five practise.
bool AssignStreams(Phone& phone);
bool SpinYouth(Phone& phone);
bool HireYouth(Phone& phone);
bool SignFreeAgent(Phone& phone);
/// Moves one up who is better than the weakest of the five.
bool Promote(Phone& phone);
bool SpendTalentPoint(Phone& phone);
bool SignSponsor(Phone& phone);

// Tactics, cards and skins.
bool SetPositions(Phone& phone);
bool OrderMaps(Phone& phone);
bool SwapCard(Phone& phone);
bool UpgradeCard(Phone& phone);
bool TakeFreeSkin(Phone& phone);
bool BuySkin(Phone& phone);
bool EquipSkin(Phone& phone);
bool TradeUpSkins(Phone& phone);
bool TakeTradeOffer(Phone& phone);

// At home.
bool OpenDailyChest(Phone& phone);
bool OpenKeyCrate(Phone& phone);
bool ClaimMission(Phone& phone);
bool ClaimPrize(Phone& phone);
bool ReadInbox(Phone& phone);

/// Whether one of today's missions still asks for this.
bool IsAsked(Phone& phone, server::Mission::Type type);
void ExpectHome(Phone& phone);
void OpenPlayer(Phone& phone, const server::Player& player);

}  // namespace vexa::deeds
