pragma ComponentBehavior: Bound
import QtQuick
import Game.chat
import Game.ui

Item {
    id: view
    required property SettingsPopupBlocksTab viewModel

    GField {
        id: username
        anchors { left: parent.left; right: blockButton.left; leftMargin: 6; rightMargin: Theme.gap }
        y: Theme.groupGap
        widget: view.viewModel.username
        placeholderText: qsTr("name_of_a_player")
    }
    GButton {
        id: blockButton
        anchors { right: parent.right; rightMargin: 18 }
        y: username.y
        widget: view.viewModel.block
        text: qsTr("block")
    }
    GText { x: 6; y: list.y + Theme.gap; visible: view.viewModel.nobody.visible; text: qsTr("you_have_blocked_nobody"); textColor: Theme.muted }
    GList {
        id: list
        anchors { fill: parent; leftMargin: 6; rightMargin: 6; topMargin: username.y + username.height + Theme.gap }
        model: view.viewModel.players
        // Aligned with the input field and button above.
        delegate: RowLayer { width: blockButton.x + blockButton.width - list.x }
    }
}
