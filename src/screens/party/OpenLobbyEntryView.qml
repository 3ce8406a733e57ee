import QtQuick
import Game.party
import Game.ui

Item {
    id: view
    required property OpenLobbyEntry viewModel

    implicitHeight: 56

    GIcon {
        id: picture
        anchors.verticalCenter: parent.verticalCenter
        name: view.viewModel.text.icon
        size: name ? 40 : 0
    }
    GText {
        anchors { left: picture.right; leftMargin: picture.size ? 12 : 0; right: apply.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        widget: view.viewModel.text
        shrinkToFit: true
    }
    GButton {
        id: apply
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        widget: view.viewModel.apply
        text: enabled ? qsTr("ask_to_join") : qsTr("asked_to_join")
    }
}
