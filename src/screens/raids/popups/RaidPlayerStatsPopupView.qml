pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GPopup {
    id: view
    required property RaidPlayerStatsPopup viewModel

    popup: viewModel
    title: viewModel.title

    Column {
        id: content
        spacing: Theme.groupGap

        Grid {
            id: skills
            width: content.width
            columns: 4
            spacing: Theme.gap

            Repeater {
                model: view.viewModel.skills
                RowLayer { width: Math.floor((skills.width + skills.spacing) / skills.columns) - skills.spacing; height: 46 }
            }
        }
        Row {
            spacing: Theme.gap

            GButton { widget: view.viewModel.kick; text: qsTr("kick"); kind: "danger" }
            GButton { widget: view.viewModel.kickAndBlock; text: qsTr("kick_and_block"); kind: "danger" }
        }
    }
}
