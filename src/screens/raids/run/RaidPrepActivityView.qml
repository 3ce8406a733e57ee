import QtQuick
import Game.raids
import Game.ui

GTile {
    id: tile
    required property RaidPrepActivity viewModel

    widget: viewModel.button
    picture: viewModel.button.icon
    note: viewModel.hint.text
    running: viewModel.progress.visible
    progress: viewModel.progress

    // Shows the number of players beside an icon, because the text "… players" is too long for the tile.
    data: Row {
        anchors { right: parent.right; rightMargin: 12 }
        y: 12
        spacing: 4
        visible: tile.viewModel.workers.visible

        Accessible.role: Accessible.StaticText
        Accessible.name: tile.viewModel.workers.text

        GText { text: tile.viewModel.workers.value.toString(); font: Theme.noteBold; readAloud: false }
        GIcon { name: "three-friends"; size: 18; color: Theme.secondaryText }
        GHint { text: tile.viewModel.workers.text }
    }
}
