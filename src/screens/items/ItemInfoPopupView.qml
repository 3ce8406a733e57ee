import QtQuick
import Game.items
import Game.ui

GPopover {
    id: view
    required property ItemInfoPopup screen

    popup: screen
    targetArea: screen.position

    GBubble {
        implicitWidth: 340
        implicitHeight: details.height + 28
        below: view.below
        arrowX: view.arrowX

        ScreenLayer {
            id: details
            x: 14
            y: 14
            width: parent.width - 28
            screen: view.screen.details
        }
    }
}
