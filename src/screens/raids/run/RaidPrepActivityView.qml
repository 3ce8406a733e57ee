import QtQuick
import Game.raids
import Game.ui

GTile {
    id: tile
    required property RaidPrepActivity screen

    widget: screen.button
    picture: screen.button.icon
    note: screen.hint.text
    running: screen.progress.visible
    progress: screen.progress

    // Shows only the number of players with an icon, because the text "… players" is too long for the tile.
    data: Row {
        anchors { right: parent.right; rightMargin: 12 }
        y: 12
        spacing: 4
        visible: tile.screen.workers.visible

        Accessible.role: Accessible.StaticText
        Accessible.name: tile.screen.workers.text

        GText { text: tile.screen.workers.value.toString(); font: Theme.noteBold; readAloud: false }
        GIcon { name: "three-friends"; size: 18; color: Theme.secondaryText }
        GHint { text: tile.screen.workers.text }
    }
}
