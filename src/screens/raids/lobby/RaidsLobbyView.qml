pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

/// The raid and the player's buttons on the left, the party on the right.
Item {
    id: view
    required property RaidsLobby viewModel

    readonly property int leftWidth: 0.42 * width

    GIcon { id: picture; x: 12; y: 8; widget: view.viewModel.raid; size: Theme.phone ? 44 : 72 }
    GText {
        id: heading
        anchors { left: picture.right; leftMargin: 16; verticalCenter: picture.verticalCenter }
        width: view.leftWidth - x
        widget: view.viewModel.raid
        font: Theme.panelTitle
        wrapMode: Text.Wrap
        Accessible.role: Accessible.Heading
    }
    GText {
        x: 12
        y: picture.y + picture.height + Theme.gap
        width: view.leftWidth - x
        height: buttons.y - y - Theme.gap
        widget: view.viewModel.description
        textColor: Theme.muted
        shrinkToFit: true
        maximumLineCount: 10
        verticalAlignment: Text.AlignTop
    }
    Column {
        id: buttons
        x: 12
        y: Theme.phone ? parent.height - height - 4 : 200
        width: view.leftWidth - x
        spacing: Theme.gap

        // Only one of the following three items is visible. They share one position, so that the buttons
        // below do not move under the pointer when a member joins.
        Item {
            width: parent.width
            height: start.implicitHeight

            GText { anchors.fill: parent; verticalAlignment: Text.AlignVCenter; widget: view.viewModel.waiting; text: qsTr("group_is_not_ready"); textColor: Theme.muted; wrapMode: Text.Wrap }
            GButton { id: start; width: parent.width; widget: view.viewModel.start; kind: "main"; icon.name: "crossed-swords"; text: qsTr("start_raid"); GMisclickGuard { appeared: view.viewModel.start.visible; pause: 400 } }
            GButton { width: parent.width; widget: view.viewModel.ready; kind: "main" }
        }
        Row {
            spacing: Theme.gap

            GButton { width: (buttons.width - Theme.gap) / 2; widget: view.viewModel.leave; text: qsTr("leave_raid_lobby") }
            GButton { width: (buttons.width - Theme.gap) / 2; widget: view.viewModel.loot; text: qsTr("raid_loot") }
        }
    }
    GScroll {
        id: party
        anchors { fill: parent; leftMargin: view.leftWidth + 24 }

        Column {
            spacing: Theme.gap

            ViewLayer { viewModel: view.viewModel.recruiting; width: party.availableWidth }
            Column {
                Repeater {
                    model: view.viewModel.members
                    RowLayer { width: party.availableWidth }
                }
            }
        }
    }
}
