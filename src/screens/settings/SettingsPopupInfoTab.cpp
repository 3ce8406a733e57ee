/*
 * Shows the community links that have an address, and connects the buttons to their actions. The
 * clicks are connected once in the constructor, while `Setup` works out again what is visible and
 * usable, because signing in changes the result.
 */
#include "screens/settings/SettingsPopupInfoTab.h"

#include "engine/WebLink.h"
#include "screens/account/DataDeletionRequestPopup.h"
#include "screens/account/EULAPopup.h"
#include "screens/account/SocialMediaManager.h"
#include "ui/popups/OpenPopup.h"

SettingsPopupInfoTab::SettingsPopupInfoTab(ViewModel *parent) : ISettingsPopupTab(parent, SettingsTab::Info)
{
    WhileActive(discord.OnClick, SocialMediaManager::OnDiscordButtonClicked);
    WhileActive(reddit.OnClick, SocialMediaManager::OnRedditButtonClicked);
    WhileActive(twitter.OnClick, SocialMediaManager::OnTwitterButtonClicked);
    WhileActive(instagram.OnClick, SocialMediaManager::OnInstagramButtonClicked);
    WhileActive(facebook.OnClick, SocialMediaManager::OnFacebookButtonClicked);
    WhileActive(agreement.OnClick, [] { Popups::Open<EULAPopup>(); });
    WhileActive(dataDeletion.OnClick, [this] { OnClickDeleteDataButton(); });
}

void SettingsPopupInfoTab::Setup()
{
    bool hasLinks = false;
    // Pairs each button with a pointer to the member that holds its address, so one loop body
    // serves all links. The first entry has to name `std::pair`, because the list's type is
    // deduced from it and braces alone have no type.
    for (const auto &[link, page] : {std::pair(&discord, &DeploymentInfo::DiscordUrl),
                                     {&reddit, &DeploymentInfo::RedditUrl},
                                     {&twitter, &DeploymentInfo::TwitterUrl},
                                     {&instagram, &DeploymentInfo::InstagramUrl},
                                     {&facebook, &DeploymentInfo::FacebookUrl}}) {
        const bool exists = !WebLink::AddressOf(page).empty();
        link->SetVisible(exists);
        hasLinks |= exists;
    }
    // Hides the heading too if none of the links has an address.
    community.SetVisible(hasLinks);
    dataDeletion.SetInteractable(IsInGame());
    signInFirst.SetVisible(!IsInGame());
}

void SettingsPopupInfoTab::OnClickDeleteDataButton()
{
    Popups::Open<DataDeletionRequestPopup>();
}
