#pragma once

/// Opens the pages on which players of the game meet.
namespace SocialMediaManager
{
void OnDiscordButtonClicked();
void OnRedditButtonClicked();
void OnTwitterButtonClicked();
void OnInstagramButtonClicked();
void OnFacebookButtonClicked();
} // namespace SocialMediaManager
