#pragma once

#include "ui/popups/ButtonOpenLink.h"
#include "ui/widgets/NewContentFloatingBubble.h"

/// Makes a button open the patch notes. If the installed version of the game has new patch notes, shows a
/// bubble at the button until the player has opened them.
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
