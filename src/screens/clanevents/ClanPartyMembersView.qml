pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GList {
    id: view
    required property ClanPartyMembers viewModel

    model: viewModel.members
    delegate: RowLayer { width: view.availableWidth }
    Accessible.name: qsTr("members")
}
