/*
 * Opens the game's social media pages from button handlers. Each handler names a field of
 * DeploymentInfo instead of an address, so the links are changed in the deployment data and not
 * here.
 */
#include "screens/account/SocialMediaManager.h"

#include "engine/WebLink.h"

void SocialMediaManager::OnDiscordButtonClicked()
{
    WebLink::Open(&DeploymentInfo::DiscordUrl);
}

void SocialMediaManager::OnRedditButtonClicked()
{
    WebLink::Open(&DeploymentInfo::RedditUrl);
}

void SocialMediaManager::OnTwitterButtonClicked()
{
    WebLink::Open(&DeploymentInfo::TwitterUrl);
}

void SocialMediaManager::OnInstagramButtonClicked()
{
    WebLink::Open(&DeploymentInfo::InstagramUrl);
}

void SocialMediaManager::OnFacebookButtonClicked()
{
    WebLink::Open(&DeploymentInfo::FacebookUrl);
}
