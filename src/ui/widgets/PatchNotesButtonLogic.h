#pragma once

#include "ui/popups/ButtonOpenLink.h"
#include "ui/widgets/NewContentFloatingBubble.h"

/// Makes a button open the patch notes. After a release, the button has a bubble until the player has opened
/// the patch notes.
class PatchNotesButtonLogic
{
public:
    PatchNotesButtonLogic(ButtonOpenLink &button, NewContentFloatingBubble &newUpdatesBubble);

    /// Returns whether this version has patch notes. Only releases have them: the last part of their version
    /// number has four digits and ends with 00.
    static bool NewPatchNotesAvailable();

private:
    Subscription presses;
};
