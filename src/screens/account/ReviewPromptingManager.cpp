/*
 * Decides, at each change of tab, whether to ask the player for a review. The conditions cover the
 * player's progress, the age of the account, the length of the session and earlier prompts. The
 * date of the last prompt and a permanent refusal are kept in Preferences, so they outlast the
 * session.
 */
#include "screens/account/ReviewPromptingManager.h"

#include "engine/GameTime.h"
#include "engine/Preferences.h"
#include "engine/WebLink.h"
#include "screens/account/ReviewPromptPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/OpenPopup.h"

namespace
{
constexpr auto AccountAgeRequiredToBePrompted = std::chrono::days(3);
constexpr auto PromptCooldown = std::chrono::days(3);
constexpr auto SessionTimeRequired = std::chrono::minutes(1);
constexpr auto PromptShownDatePlayerPref = "reviewPromptDate";

/// Returns false for accounts without a creation date, because their age is unknown.
bool IsOldEnough()
{
    const auto &login = NetworkClient::BackendLoginResult;
    const auto created = login ? login->Account.CreatedUtc : DateTime();
    return created != DateTime() && GameTime::Now() - created >= AccountAgeRequiredToBePrompted;
}

bool WasPromptedRecently()
{
    // Without a readable stored date the player counts as not prompted recently. After a prompt on
    // day 10 at noon, the next one is possible from day 13 at noon.
    const auto lastPromptDate = DateTime::FromIso(Preferences::GetString(PromptShownDatePlayerPref));
    return lastPromptDate && GameTime::Now() - *lastPromptDate < PromptCooldown;
}
} // namespace

ReviewPromptingManager::ReviewPromptingManager()
    : tabChanges(NavigationManager::OnTabChanged.Subscribe([] { TryPromptReview(); }))
{
}

void ReviewPromptingManager::TryPromptReview()
{
    // A deployment without a review address never prompts. The check for login data comes before
    // the reads of PlayerData and the account, which depend on it.
    if (WebLink::AddressOf(&DeploymentInfo::StoreReviewUrl).empty() || !PlayerData::LoginDataInitialized ||
        !TutorialState::IsCompleted() ||
        GameTime::Now() - PlayerData::Instance().SessionLoginTime < SessionTimeRequired ||
        Preferences::GetInt(ReviewPromptPopup::PROMPT_PERMANENTLY_DECLINED_PLAYER_PREF) == 1 ||
        !IsOldEnough() || WasPromptedRecently())
        return;
    // The cooldown starts when the prompt is opened, so closing it without an answer also delays
    // the next one.
    Preferences::SetString(PromptShownDatePlayerPref, GameTime::Now().ToIso());
    Popups::Open<ReviewPromptPopup>();
}
