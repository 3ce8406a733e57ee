/*
 * Remembers in the preferences, as a 1 under the bubble's identifier, that content was seen. The
 * identifier has to be set before either method runs.
 */
#include "ui/widgets/NewContentFloatingBubble.h"

#include "engine/GameTime.h"
#include "engine/Preferences.h"

void NewContentFloatingBubble::Setup()
{
    SetVisible(GameTime::Now() <= StopShowingDate && Preferences::GetInt(uniqueIdentifier) != 1);
}

void NewContentFloatingBubble::MarkAsSeen()
{
    Preferences::SetInt(uniqueIdentifier, 1);
    SetVisible(false);
    Log::Info(uniqueIdentifier + " marked as seen");
}
