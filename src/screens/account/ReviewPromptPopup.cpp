/*
 * Handles the two answers to the request for a review. Either one stops further requests, as both
 * go through CloseForever.
 */
#include "screens/account/ReviewPromptPopup.h"

#include "engine/Preferences.h"
#include "engine/WebLink.h"
#include "ui/popups/Popups.h"

ReviewPromptPopup::ReviewPromptPopup()
{
    IsUnrequested = true;
    WhileActive(review.OnClick, [] {
        CloseForever("review_thank_you");
        WebLink::Open(&DeploymentInfo::StoreReviewUrl); // called last, so that an error message stays visible
    });
    WhileActive(neverAskAgain.OnClick, [] { CloseForever("review_permanently_declined"); });
}

// Takes the localization key of the closing message, which also hides the prompt beneath it.
void ReviewPromptPopup::CloseForever(std::string_view thanks)
{
    Preferences::SetInt(PROMPT_PERMANENTLY_DECLINED_PLAYER_PREF, 1);
    Popups::ShowLocalized(thanks, {}, {.HidePopupOnTop = true});
}
