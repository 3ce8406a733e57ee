import QtQuick
import Game.market
import Game.ui

Item {
    id: view
    required property ClaimableItemEntry viewModel

    implicitHeight: 52

    GIcon { id: picture; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.item; size: 36 }
    Column {
        anchors { left: picture.right; leftMargin: 12; right: buttons.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }

        GText { width: parent.width; widget: view.viewModel.item; font: Theme.bold }
        GText { width: parent.width; widget: view.viewModel.amount; font: Theme.note; textColor: Theme.muted }
    }
    Row {
        id: buttons
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        GButton { widget: view.viewModel.discard; kind: "icon"; icon.name: "trash-can"; text: qsTr("throw_away") }
        GButton { widget: view.viewModel.claim; text: qsTr("claim") }
    }
}
