import QtQuick
import Game.ui

Rectangle {
    id: view
    required property PopupBackground screen

    color: Theme.popupShade

    GBlocker { onClicked: view.screen.click() }
}
