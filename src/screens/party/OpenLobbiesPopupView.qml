pragma ComponentBehavior: Bound
import QtQuick
import Game.party
import Game.ui

GPopup {
    id: view
    required property OpenLobbiesPopup screen

    popup: screen
    title: screen.title
    frameWidth: 760

    Column {
        id: list

        GText { width: list.width; widget: view.screen.noOpenLobbies; text: qsTr("no_open_lobbies"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Repeater {
            model: view.screen.lobbies
            RowLayer { width: list.width }
        }
    }
}
