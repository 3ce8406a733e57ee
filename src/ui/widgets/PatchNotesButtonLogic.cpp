#include "ui/widgets/PatchNotesButtonLogic.h"

#include <QDesktopServices>
#include <QUrl>

#include "engine/Application.h"
#include "engine/DeploymentConfig.h"

PatchNotesButtonLogic::PatchNotesButtonLogic(Widget &button, NewContentFloatingBubble &newUpdatesBubble)
{
    newUpdatesBubble.SetUniqueIdentifier("update_" + Application::Version());
    if (NewPatchNotesAvailable())
        newUpdatesBubble.Setup();
    presses = button.OnClick.Subscribe([&newUpdatesBubble] {
        if (const auto *deployment = ActiveDeployment())
            QDesktopServices::openUrl(QUrl(QString::fromStdString(deployment->PatchNotesUrl)));
        if (newUpdatesBubble.IsVisible())
            newUpdatesBubble.MarkAsSeen();
    });
}

bool PatchNotesButtonLogic::NewPatchNotesAvailable()
{
    const auto &version = Application::Version();
    const auto point = version.rfind('.');
    const auto last = point == version.npos ? "" : version.substr(point + 1);
    return last.size() == 4 && last.ends_with("00");
}
