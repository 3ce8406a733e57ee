/*
 * Writes a clan's name, its localized rank and an already formatted score into the widgets of one
 * row.
 */
#include "screens/clanevents/cup/ClanCupGlobalStandingEntry.h"

#include "engine/LocalizationManager.h"

void ClanCupGlobalStandingEntry::Setup(std::string_view clanName, int rank, std::string_view score)
{
    this->clanName.SetText(clanName);
    this->rank.SetText(LocalizationManager::GetLocalizedValue("rank_hashtag", std::to_string(rank)));
    this->score.SetText(score);
}
