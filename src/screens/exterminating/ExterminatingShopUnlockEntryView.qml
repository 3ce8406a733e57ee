import QtQuick
import Game.exterminating
import Game.ui

GSurface {
    id: view
    required property ExterminatingShopUnlockEntry viewModel

    readonly property bool isPurchased: viewModel.purchased.visible

    implicitHeight: Math.max(texts.height, actions.height) + 24
    fillColor: isPurchased ? Theme.disabledFill : Theme.raised
    borderColor: isPurchased ? Theme.disabledLine : Theme.line
    borderWidth: 1
    radius: Theme.tileRadius
    undersideHeight: 0

    Column {
        id: texts
        x: 14
        y: 12
        width: parent.width - actions.width - 42
        spacing: 3

        GText { width: parent.width; widget: view.viewModel.name; font: Theme.largeBold; wrapMode: Text.Wrap }
        GText { width: parent.width; widget: view.viewModel.description; font: Theme.note; textColor: Theme.muted; wrapMode: Text.Wrap }
    }
    Column {
        id: actions
        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        spacing: 4

        GButton { anchors.right: parent.right; widget: view.viewModel.purchase }
        Row {
            anchors.right: parent.right
            visible: view.isPurchased
            spacing: 6

            GIcon { anchors.verticalCenter: parent.verticalCenter; name: "tick"; size: 16; color: Theme.success }
            GText { text: qsTr("purchased"); font: Theme.bold; textColor: Theme.success }
        }
        GToggle { anchors.right: parent.right; widget: view.viewModel.toggle; Accessible.name: view.viewModel.name.text }
    }
}
