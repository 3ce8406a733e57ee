pragma ComponentBehavior: Bound
import QtQuick
import Game.party
import Game.ui

Column {
    id: view
    required property PartyMembers screen

    Repeater {
        model: view.screen.members
        RowLayer { width: view.width }
    }
}
