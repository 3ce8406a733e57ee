import QtQuick
import Game.ui

GToast {
    id: view
    required property SoftMessagePopup screen

    title: screen.title
    message: screen.message

    GBlocker { onPressedChanged: view.screen.window.press(pressed) }
}
