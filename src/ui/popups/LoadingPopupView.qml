import QtQuick
import Game.ui

Item {
    id: view
    required property LoadingPopup viewModel

    focus: true
    Component.onCompleted: viewModel.window.setView(messagePanel)
    Keys.onShortcutOverride: event => event.accepted = event.key === Qt.Key_Escape
    Keys.onEscapePressed: viewModel.cancel.click()

    Item {
        id: messagePanel
        anchors.centerIn: parent
        width: Math.max(200, message.width + 48)
        height: (view.viewModel.cancel.visible ? cancel.y + cancel.height : message.y + message.height) + 27

        Accessible.role: Accessible.AlertMessage
        Accessible.name: message.plainText

        // The text has a panel or a plain rectangle behind it, so that it is readable on the game's pictures.
        GPanel { anchors.fill: parent; visible: view.viewModel.background.visible; borderColor: Theme.inputBorder; shadow: "popup" }
        Rectangle { anchors.fill: parent; visible: !view.viewModel.background.visible; radius: Theme.panelRadius; color: Theme.darkest }
        RadialLoadingAnimation { anchors.horizontalCenter: parent.horizontalCenter; y: 24 }
        GText {
            id: message
            anchors.horizontalCenter: parent.horizontalCenter
            y: 88
            width: Math.min(324, Math.ceil(implicitWidth))
            widget: view.viewModel.text
            font: Theme.largeBold
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            readAloud: false
        }
        GButton {
            id: cancel
            x: 24
            y: message.y + message.height + Theme.groupGap
            width: parent.width - 48
            widget: view.viewModel.cancel
            text: qsTr("cancel")
        }
    }
}
