#pragma once

#include "ui/popups/ButtonOpenLink.h"
#include "ui/widgets/NewContentFloatingBubble.h"

/// Makes a button open the patch notes. After a release, the button has a bubble until the player has opened
/// the patch notes.
class PatchNotesButtonLogic
{
public:
    PatchNotesButtonLogic(ButtonOpenLink &button, NewContentFloatingBubble &newUpdatesBubble);

    /// Whether this version is a release: the last part of its number has four digits and ends with 00.
    static bool NewPatchNotesAvailable();

private:
    Subscription presses;
};
