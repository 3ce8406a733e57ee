import QtQuick
import Game.leaderboards
import Game.ui

/// A row with the rank of a player, clan or pet in one category. A click does nothing, but the row can have the
/// keyboard focus, so that the list can be scrolled with the keyboard.
GRow {
    id: view
    required property LeaderboardsEntityEntryNew viewModel

    showHovered: false
    widget: viewModel.category
    value: viewModel.value.visible ? viewModel.value.text : ""
    rightPadding: 132
    Accessible.name: Theme.accessibleName([text, value, viewModel.rank.text])

    Row {
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        spacing: 6

        GIcon { widget: view.viewModel.ironman; name: "ironman"; color: Theme.muted; GHint { text: qsTr("ironman") } }
        GText {
            anchors.verticalCenter: parent.verticalCenter
            widget: view.viewModel.rank
            font: Theme.bold
            textColor: view.viewModel.value.visible ? Theme.info : Theme.muted
            readAloud: false
        }
    }
}
