#pragma once

#include "ui/popups/ButtonOpenLink.h"
#include "ui/widgets/NewContentFloatingBubble.h"

/// Makes a button lead to the patch notes. Its bubble is there after a release until the player has read
/// them.
class PatchNotesButtonLogic
{
public:
    PatchNotesButtonLogic(ButtonOpenLink &button, NewContentFloatingBubble &newUpdatesBubble);

    /// The versions of releases end in a part of four digits, of which the last two are 0.
    static bool NewPatchNotesAvailable();

private:
    Subscription presses;
};
