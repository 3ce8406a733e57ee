pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GPopup {
    id: view
    required property RaidPlayerStatsPopup screen

    popup: screen
    title: screen.title

    Column {
        id: content
        spacing: Theme.groupGap

        Grid {
            id: skills
            width: content.width
            columns: 4
            spacing: Theme.gap

            Repeater {
                model: view.screen.skills
                RowLayer { width: Math.floor((skills.width + skills.spacing) / skills.columns) - skills.spacing; height: 46 }
            }
        }
        Row {
            spacing: Theme.gap

            GButton { widget: view.screen.kick; text: qsTr("kick"); kind: "danger" }
            GButton { widget: view.screen.kickAndBlock; text: qsTr("kick_and_block"); kind: "danger" }
        }
    }
}
