import QtQuick
import Game.combat
import Game.ui

GPanel {
    id: view
    required property GroupLobby viewModel

    Component.onCompleted: viewModel.group.setView(this)

    Column {
        x: Theme.phone ? 10 : 20
        y: Theme.phone ? 6 : 12
        width: parent.width - 2 * x
        spacing: Theme.phone ? 6 : Theme.groupGap

        GText { widget: view.viewModel.playerCount; font: Theme.largeBold; Accessible.role: Accessible.Heading }
        ViewLayer {
            viewModel: view.viewModel.players
            width: parent.width
            // Space for three members, so that the buttons below do not move when a player joins.
            height: Math.max(implicitHeight, 3 * 46)
        }
        ViewLayer { viewModel: view.viewModel.recruiting; width: parent.width }
        GText {
            width: parent.width
            widget: view.viewModel.waiting
            text: qsTr("group_is_not_ready")
            textColor: Theme.muted
            wrapMode: Text.Wrap
        }
    }
}
