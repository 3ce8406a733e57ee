pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Game.clanevents
import Game.ui

GActivity {
    id: view
    required property ClanBossFightPage viewModel

    leaveView: viewModel.leaveView

    GPanel {
        id: header
        width: parent.width - enemy.width - Theme.groupGap
        height: 100

        Row {
            id: buttons
            x: 12
            y: 10
            spacing: Theme.gap

            GButton { widget: view.viewModel.leaveView; text: qsTr("step_away") }
            GButton { widget: view.viewModel.leaveFight; text: qsTr("leave_fight") }
            GButton { widget: view.viewModel.statistics; kind: "icon"; icon.name: "progression"; text: qsTr("fight_statistics") }
            GButton { widget: view.viewModel.loot; icon.name: "swap-bag"; text: qsTr("loot") }
        }
        GText { id: runtime; anchors { right: parent.right; rightMargin: 16 } y: 10; height: 44; verticalAlignment: Text.AlignVCenter; text: view.viewModel.runtime.text; font: Theme.largeBold; textColor: Theme.info }
        GGains { x: buttons.x + buttons.width + Theme.groupGap; y: 22; width: runtime.x - x - Theme.gap }
        GText { x: 16; y: 60; width: parent.width - 32; text: view.viewModel.sharedAttack.text; font: Theme.small; textColor: Theme.secondaryText }
        GBar { x: 16; y: 84; width: parent.width - 32; value: view.viewModel.sharedAttack.value; kind: "attack"; Accessible.ignored: true }
    }
    GPanel {
        y: header.height + Theme.gap + 4
        width: header.width
        height: Math.min(parent.height - y, fighters.contentHeight + 24)

        GridView {
            id: fighters
            anchors { fill: parent; margins: 12; rightMargin: 4 }
            // Each player needs a width of 270 pixels for the name and the damage, so two columns need 540.
            cellWidth: Math.floor((width - 8) / (width > 540 ? 2 : 1))
            cellHeight: 53
            cacheBuffer: 0 // the same value as in `GList`
            clip: contentHeight > height
            interactive: contentHeight > height
            boundsBehavior: Flickable.StopAtBounds
            keyNavigationEnabled: true
            model: view.viewModel.fighters
            delegate: RowLayer { width: fighters.cellWidth - 8; height: fighters.cellHeight }
            T.ScrollBar.vertical: GScrollBar {}

            GWheel { list: fighters }

            Accessible.role: Accessible.List
            Accessible.name: qsTr("participants")
        }
    }
    ViewLayer {
        id: enemy
        anchors.right: parent.right
        width: Theme.phone ? 320 : 400
        height: parent.height
        viewModel: view.viewModel.enemy
    }
}
