pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

Item {
    id: view
    required property ClanUpgradeEntry viewModel

    implicitHeight: Math.max(texts.height, 44) + 24

    GLine { width: parent.width; height: 1; y: parent.height - 1 }
    GIcon { id: icon; x: 8; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.icon; size: 44; opacity: view.viewModel.button.visible ? 1 : 0.6 }
    Column {
        id: texts
        anchors { left: icon.right; leftMargin: 14; right: purchaseStatus.left; rightMargin: 14; verticalCenter: parent.verticalCenter }
        spacing: 2

        GText { width: texts.width; widget: view.viewModel.nameText; font: Theme.bold; wrapMode: Text.Wrap }
        GText { width: texts.width; widget: view.viewModel.description; font: Theme.note; textColor: Theme.muted; wrapMode: Text.Wrap }
        Flow {
            width: texts.width
            spacing: 14
            visible: view.viewModel.button.visible && (skills.count > 0 || items.count > 0)

            Repeater { id: skills; model: view.viewModel.skills; RowLayer {} }
            Repeater { id: items; model: view.viewModel.items; RowLayer {} }
        }
    }
    Item {
        id: purchaseStatus
        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        width: 130
        height: 44

        GButton { width: purchaseStatus.width; widget: view.viewModel.button }
        Row {
            anchors.centerIn: parent
            visible: view.viewModel.purchased.visible
            spacing: 6

            GIcon { anchors.verticalCenter: parent.verticalCenter; name: "tick"; size: 16; color: Theme.success }
            GText { text: qsTr("purchased"); font: Theme.bold; textColor: Theme.success }
        }
        GText { anchors.verticalCenter: parent.verticalCenter; width: purchaseStatus.width; widget: view.viewModel.notForIronmen; text: qsTr("cant_do_that_in_ironman"); font: Theme.noteBold; textColor: Theme.muted; horizontalAlignment: Text.AlignHCenter; wrapMode: Text.Wrap }
    }
}
