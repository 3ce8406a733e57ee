/*
 * Fetches a profile first and opens the popup only on success. Load starts the routine on the
 * popup's own instance, the routine opens the popup with the result, and Setup stores the name and
 * type, fills the list and shows it. StopLoading and ResetState end a running request, so that its
 * answer no longer opens the popup.
 */
#include "screens/leaderboards/LeaderboardsEntityPopup.h"

#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "state/account/Achievements.h"
#include "state/leaderboards/LeaderboardAPIManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

LeaderboardsEntityPopup::LeaderboardsEntityPopup()
{
    // Reads `entityName` at the moment of the click, so the button follows the profile shown last.
    WhileActive(recruitmentPage.OnClick, [this] { ClanRecruitmentResultPopup::LoadAndOpen(entityName); });
    KeepFresh([this] { ShowTitle(); });
}

void LeaderboardsEntityPopup::Load(const std::string &entityName, LeaderboardEntityType entityType)
{
    // Uses `loading.Start`, because the popup's own `Start` runs routines only while the popup is open.
    PopupManager::Instance().GetPopup<LeaderboardsEntityPopup>()->loading.Start(
        LoadLeaderboardEntityPage(entityName, entityType));
}

void LeaderboardsEntityPopup::StopLoading()
{
    PopupManager::Instance().GetPopup<LeaderboardsEntityPopup>()->loading.Stop();
}

// Takes the name by value, because the routine outlives the reference that Load receives.
Routine<> LeaderboardsEntityPopup::LoadLeaderboardEntityPage(std::string entityName,
                                                             LeaderboardEntityType entityType)
{
    auto found = co_await LeaderboardAPIManager::GetEntityProfileAsync(
        entityName, LeaderboardFields::GetLeaderboardName(entityType, PlayerData::Instance().GameMode), true);
    // After a failure, neither opens the popup nor unlocks the achievement.
    if (!found)
        co_return;
    Popups::Open<LeaderboardsEntityPopup>(std::move(entityName), entityType, std::move(*found));
    Achievements::Unlock(AchievementType::LeaderboardSearch);
}

void LeaderboardsEntityPopup::Setup(std::string entityName, LeaderboardEntityType entityType,
                                    PlayerProfile found)
{
    this->entityName = std::move(entityName);
    this->entityType = entityType;
    // Must follow the two assignments above, because the title is built from both fields.
    ShowTitle();
    profile.Fill(std::move(found), entityType);
    recruitmentPage.SetVisible(entityType == LeaderboardEntityType::Clan);
    Show();
}

void LeaderboardsEntityPopup::ShowTitle()
{
    const bool isPet = entityType == LeaderboardEntityType::Pet;
    title.SetMarkup(Markup::Localized(
        isPet ? "users_pets_leaderboard_profile" : "entitys_leaderboard_profile", {entityName}));
}

void LeaderboardsEntityPopup::ResetState()
{
    // Stops the request before the list is cleared, so that no profile from the old session
    // appears after logout.
    loading.Stop();
    profile.Clear();
}
