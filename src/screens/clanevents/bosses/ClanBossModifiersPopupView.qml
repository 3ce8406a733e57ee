pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property ClanBossModifiersPopup screen

    popup: screen
    title: screen.title
    frameWidth: 520

    Column {
        id: list
        spacing: Theme.groupGap

        GText { width: list.width; widget: view.screen.description; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Repeater { model: view.screen.modifiers; RowLayer { width: list.width } }
    }
}
