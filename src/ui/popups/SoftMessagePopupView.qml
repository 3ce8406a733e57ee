import QtQuick
import Game.ui

GToast {
    id: view
    required property SoftMessagePopup screen

    readonly property bool held: blocker.pressed

    title: screen.title
    message: screen.message
    Component.onCompleted: screen.window.setView(view)

    GBlocker {
        id: blocker
        anchors.margins: -1 // up to the edges of the message bar
        onPressedChanged: view.screen.window.press(pressed)
    }
}
