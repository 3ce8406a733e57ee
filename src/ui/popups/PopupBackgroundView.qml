import QtQuick
import Game.ui

Rectangle {
    id: view
    required property PopupBackground screen

    color: Theme.shade

    GBlocker { onClicked: view.screen.click() }
}
