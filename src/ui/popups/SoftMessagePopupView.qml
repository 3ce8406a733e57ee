import QtQuick
import Game.ui

GToast {
    id: view
    required property SoftMessagePopup viewModel

    readonly property bool held: blocker.pressed

    title: viewModel.title
    message: viewModel.message
    Component.onCompleted: viewModel.window.setView(view)

    GBlocker {
        id: blocker
        anchors.margins: -1 // up to the edges of the message bar
        onPressedChanged: view.viewModel.window.press(pressed)
    }
}
