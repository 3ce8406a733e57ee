#pragma once

/// Opens the game's pages on social media.
namespace SocialMediaManager
{
void OnDiscordButtonClicked();
void OnRedditButtonClicked();
void OnTwitterButtonClicked();
void OnInstagramButtonClicked();
void OnFacebookButtonClicked();
} // namespace SocialMediaManager
