import QtQuick
import Game.party
import Game.ui

GPopup {
    id: view
    required property CombatGroupMemberPopup viewModel

    popup: viewModel
    title: viewModel.name
    frameWidth: 760

    Column {
        id: content
        spacing: Theme.groupGap

        ViewLayer { width: content.width; viewModel: view.viewModel.player }
        Row {
            spacing: Theme.gap

            GButton { widget: view.viewModel.kick; text: qsTr("kick"); kind: "danger" }
            GButton { widget: view.viewModel.kickAndBlock; text: qsTr("kick_and_block"); kind: "danger" }
        }
    }
}
