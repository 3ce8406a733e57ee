import QtQuick
import Game.clan
import Game.ui

Rectangle {
    id: view
    required property ClanRecruitmentUpgradeEntry viewModel

    readonly property color statusColor: Theme.color(viewModel.background.color || "neutral")

    implicitWidth: 220
    implicitHeight: 44
    radius: Theme.radius
    color: Qt.tint(Theme.raised, Qt.alpha(statusColor, 0.12))

    GIcon { id: icon; x: 10; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.icon; size: 28 }
    GText {
        anchors { left: icon.right; leftMargin: 10; right: statusIcon.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        widget: view.viewModel.text
        font: Theme.smallBold
        shrinkToFit: true
    }
    GIcon { id: statusIcon; anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter } name: view.viewModel.background.icon; size: 14; color: view.statusColor }
}
