import QtQuick
import Game.ui

GPopover {
    id: view
    required property ShortHoverInfoPopup screen

    popup: screen
    targetArea: Qt.rect(screen.position.x, screen.position.y - 12, 0, 24)

    GTooltip { widget: view.screen.text; below: view.below; arrowX: view.arrowX }
}
