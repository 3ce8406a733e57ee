import QtQuick
import Game.player
import Game.ui

Rectangle {
    id: view
    required property BoostBreakdownUnlockEntry viewModel

    readonly property color statusColor: Theme.color(viewModel.statusText.color || "neutral")

    implicitHeight: texts.height + 16
    radius: Theme.radius
    color: Qt.tint(Theme.raised, Qt.alpha(statusColor, 0.08))

    Rectangle { width: 4; height: parent.height; radius: 2; color: view.statusColor }
    GIcon { x: 14; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.icon; size: 40 }
    Column {
        id: texts
        x: 66
        y: 8
        width: parent.width - x - 12
        spacing: 2

        Item {
            width: parent.width
            height: status.height

            GText { width: parent.width - status.width - 12; widget: view.viewModel.nameText; font: Theme.bold }
            GText { id: status; anchors.right: parent.right; widget: view.viewModel.statusText; font: Theme.noteBold }
        }
        GText { width: parent.width; widget: view.viewModel.benefitsText; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        GText { width: parent.width; widget: view.viewModel.ownerText; font: Theme.note; textColor: Theme.muted }
    }
}
