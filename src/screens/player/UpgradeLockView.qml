import QtQuick
import Game.ui
import Game.player

GBox {
    id: view
    required property UpgradeLock viewModel

    radius: Theme.tileRadius
    color: Qt.alpha(Theme.disabledFill, isLow ? 1 : 0.94) // Opaque if its text covers another text.
    borderColor: Theme.disabledLine
    borderWidth: 1

    readonly property bool isLow: height < 90 ///< Shows the lock beside the text instead of above it.

    GBlocker { anchors.fill: parent }
    GIcon { x: 8; anchors.verticalCenter: parent.verticalCenter; visible: view.isLow; name: "padlock"; color: Theme.muted }
    GText {
        anchors.verticalCenter: parent.verticalCenter
        x: 34
        width: parent.width - x - 4
        visible: view.isLow
        widget: view.viewModel.text
        font: Theme.note
        shrinkToFit: true
    }
    Column {
        visible: !view.isLow
        anchors.centerIn: parent
        width: parent.width - 2 * Theme.groupGap
        spacing: Theme.gap

        GIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            widget: view.viewModel.icon
            size: 44

            GIcon { x: 32; y: 26; name: "padlock"; color: Theme.text }
        }
        GText { width: parent.width; widget: view.viewModel.text; horizontalAlignment: Text.AlignHCenter; wrapMode: Text.Wrap }
    }
}
