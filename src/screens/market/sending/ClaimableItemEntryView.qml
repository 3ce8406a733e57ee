import QtQuick
import Game.market
import Game.ui

Item {
    id: view
    required property ClaimableItemEntry screen

    implicitHeight: 52

    GIcon { id: picture; anchors.verticalCenter: parent.verticalCenter; widget: view.screen.item; size: 36 }
    Column {
        anchors { left: picture.right; leftMargin: 12; right: buttons.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }

        GText { width: parent.width; widget: view.screen.item; font: Theme.bold }
        GText { width: parent.width; widget: view.screen.amount; font: Theme.note; textColor: Theme.muted }
    }
    Row {
        id: buttons
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        GButton { widget: view.screen.discard; kind: "icon"; icon.name: "trash-can"; text: qsTr("throw_away") }
        GButton { widget: view.screen.claim; text: qsTr("claim") }
    }
}
