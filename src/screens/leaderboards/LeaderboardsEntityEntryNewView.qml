import QtQuick
import Game.leaderboards
import Game.ui

/// A click does nothing, but the row can have the keyboard focus, so that the list can be scrolled with the
/// keyboard.
GRow {
    id: view
    required property LeaderboardsEntityEntryNew screen

    showHovered: false
    widget: screen.field
    value: screen.value.visible ? screen.value.text : ""
    rightPadding: 132
    Accessible.name: Theme.accessibleName([text, value, screen.rank.text])

    Row {
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        spacing: 6

        GIcon { widget: view.screen.ironman; name: "ironman"; color: Theme.muted; GHint { text: qsTr("ironman") } }
        GText {
            anchors.verticalCenter: parent.verticalCenter
            widget: view.screen.rank
            font: Theme.bold
            textColor: view.screen.value.visible ? Theme.info : Theme.muted
            readAloud: false
        }
    }
}
