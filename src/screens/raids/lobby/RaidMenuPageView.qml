import QtQuick
import Game.raids
import Game.ui

Item {
    id: view
    required property RaidMenuPage screen

    GIcon { id: picture; x: 12; y: 12; widget: view.screen.raid; size: Theme.phone ? 88 : 144 }
    GScroll {
        id: textScroll
        anchors { left: picture.right; leftMargin: 24; right: parent.right; rightMargin: 12; top: parent.top; topMargin: 8 }
        height: Math.min(textColumn.height, view.height - y - buttons.height - Theme.groupGap - 4)

        Column {
            id: textColumn
            spacing: Theme.gap

            GText { width: parent.width; widget: view.screen.raid; font: Theme.pageTitle; wrapMode: Text.Wrap; Accessible.role: Accessible.Heading }
            GText { width: Math.min(parent.width, 620); widget: view.screen.description; wrapMode: Text.Wrap }
            GText { width: parent.width; widget: view.screen.requirements; textColor: Theme.muted; wrapMode: Text.Wrap }
        }
    }
    Row {
        id: buttons
        anchors { left: textScroll.left; top: textScroll.bottom; topMargin: Theme.groupGap }
        spacing: Theme.gap

        GButton { widget: view.screen.loot; text: qsTr("raid_loot") }
        GButton { width: 240; height: 44; widget: view.screen.gather; kind: "main"; icon.name: "three-friends"; text: qsTr("gather_raid_party") }
    }
}
