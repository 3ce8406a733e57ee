pragma ComponentBehavior: Bound
import QtQuick
import Game.party
import Game.ui

Column {
    id: view
    required property PartyMembers viewModel

    Repeater {
        model: view.viewModel.members
        RowLayer { width: view.width }
    }
}
