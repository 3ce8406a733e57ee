pragma ComponentBehavior: Bound
import QtQuick
import Game.party
import Game.ui

GPopup {
    id: view
    required property OpenLobbiesPopup viewModel

    popup: viewModel
    title: viewModel.title
    frameWidth: 760

    Column {
        id: list

        GText { width: list.width; widget: view.viewModel.noOpenLobbies; text: qsTr("no_open_lobbies"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Repeater {
            model: view.viewModel.lobbies
            RowLayer { width: list.width }
        }
    }
}
