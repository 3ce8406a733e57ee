import QtQuick
import Game.ui

Rectangle {
    id: view
    required property PopupBackground viewModel

    color: Theme.popupShade

    GBlocker { onClicked: view.viewModel.click() }
}
