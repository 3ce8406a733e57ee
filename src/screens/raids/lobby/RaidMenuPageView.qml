import QtQuick
import Game.raids
import Game.ui

Item {
    id: view
    required property RaidMenuPage viewModel

    GIcon { id: picture; x: 12; y: 12; widget: view.viewModel.raid; size: Theme.phone ? 88 : 144 }
    GScroll {
        id: textScroll
        anchors { left: picture.right; leftMargin: 24; right: parent.right; rightMargin: 12; top: parent.top; topMargin: 8 }
        height: Math.min(textColumn.height, view.height - y - buttons.height - Theme.groupGap - 4)

        Column {
            id: textColumn
            spacing: Theme.gap

            GText { width: parent.width; widget: view.viewModel.raid; font: Theme.pageTitle; wrapMode: Text.Wrap; Accessible.role: Accessible.Heading }
            GText { width: Math.min(parent.width, 620); widget: view.viewModel.description; wrapMode: Text.Wrap }
            GText { width: parent.width; widget: view.viewModel.requirements; textColor: Theme.muted; wrapMode: Text.Wrap }
        }
    }
    Row {
        id: buttons
        anchors { left: textScroll.left; top: textScroll.bottom; topMargin: Theme.groupGap }
        spacing: Theme.gap

        GButton { widget: view.viewModel.loot; text: qsTr("raid_loot") }
        GButton { width: 240; height: 44; widget: view.viewModel.gather; kind: "main"; icon.name: "three-friends"; text: qsTr("gather_raid_party") }
    }
}
