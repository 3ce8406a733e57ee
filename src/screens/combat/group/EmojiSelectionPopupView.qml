pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GPopover {
    id: view
    required property EmojiSelectionPopup viewModel

    popup: viewModel
    targetArea: viewModel.playerPanel

    GBubble {
        implicitWidth: grid.width + 20
        implicitHeight: grid.height + 20
        below: view.below
        arrowX: view.arrowX

        Grid {
            id: grid
            x: 10
            y: 10
            columns: 6

            Repeater {
                model: view.viewModel.emojis
                RowLayer { width: 48; height: 48 }
            }
        }
    }
}
