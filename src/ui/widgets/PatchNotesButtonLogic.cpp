/*
 * Connects a link button with a bubble for new patch notes. The bubble's identifier contains the
 * version, so that a bubble seen in one version does not hide the bubble of another.
 */
#include "ui/widgets/PatchNotesButtonLogic.h"

#include "engine/Application.h"

PatchNotesButtonLogic::PatchNotesButtonLogic(ButtonOpenLink &button,
                                             NewContentFloatingBubble &newUpdatesBubble)
{
    button.Url = &DeploymentInfo::PatchNotesUrl;
    newUpdatesBubble.SetUniqueIdentifier("update_" + Application::Version());
    if (NewPatchNotesAvailable())
        newUpdatesBubble.Setup();
    presses = button.OnClick.Subscribe([&newUpdatesBubble] {
        if (newUpdatesBubble.IsVisible())
            newUpdatesBubble.MarkAsSeen();
    });
}

bool PatchNotesButtonLogic::NewPatchNotesAvailable()
{
    const auto &version = Application::Version();
    const auto point = version.rfind('.');
    const auto lastPart = point == version.npos ? "" : version.substr(point + 1);
    // `1.4.2300` ends with `2300` and counts, `1.4.2301` and `1.4.300` do not. Without a point,
    // the part is empty and the result is false.
    return lastPart.size() == 4 && lastPart.ends_with("00");
}
