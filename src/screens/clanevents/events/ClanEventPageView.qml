pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GActivity {
    id: view
    required property ClanEventPage viewModel

    leaveView: viewModel.leaveView

    GPanel {
        id: header
        width: parent.width
        height: bars.visible ? bars.y + bars.height + 14 : 64

        GText { x: 16; y: 8; width: gains.x - x - Theme.gap; height: 44; verticalAlignment: Text.AlignVCenter; text: view.viewModel.title.text; font: Theme.title; shrinkToFit: true }
        GGains { id: gains; x: parent.width / 2 - 60; y: 20; width: buttons.x - x - Theme.gap }
        Row {
            id: buttons
            anchors { right: parent.right; rightMargin: 12 }
            y: 10
            spacing: Theme.gap

            GText { height: 44; verticalAlignment: Text.AlignVCenter; visible: !bars.visible; text: view.viewModel.eventDuration.text; font: Theme.largeBold; textColor: Theme.info }
            GButton { widget: view.viewModel.loot; icon.name: "swap-bag"; text: qsTr("loot") }
            GButton { widget: view.viewModel.endAutoRun; text: qsTr("end_auto_run") }
            GButton { widget: view.viewModel.leaveView; text: qsTr("step_away") }
            ViewLayer { viewModel: view.viewModel.chat }
        }
        Row {
            id: bars
            x: 16
            y: 62
            visible: view.viewModel.extraReward.visible
            spacing: Theme.groupGap

            Repeater {
                model: [view.viewModel.eventDuration, view.viewModel.extraReward]

                Column {
                    id: bar
                    required property Widget modelData

                    width: (header.width - 32 - bars.spacing) / 2
                    spacing: 4

                    GText { width: parent.width; text: bar.modelData.text; font: Theme.label; shrinkToFit: true }
                    GBar { width: parent.width; value: bar.modelData.value; seconds: bar.modelData.animationSeconds; Accessible.ignored: true }
                }
            }
        }
    }
    ViewLayer { anchors { fill: parent; topMargin: header.height + Theme.gap + 4 } viewModel: view.viewModel.skilling }
    ViewLayer { anchors { fill: parent; topMargin: header.height + Theme.gap + 4 } viewModel: view.viewModel.combat }
}
