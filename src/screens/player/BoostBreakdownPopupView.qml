pragma ComponentBehavior: Bound
import QtQuick
import Game.player
import Game.ui

GPopup {
    id: view
    required property BoostBreakdownPopup viewModel

    component Boosts: Column {
        id: boosts
        required property string caption
        required property var entries

        width: parent.width
        visible: rows.count > 0
        spacing: Theme.gap

        GText { text: boosts.caption; font: Theme.bold; color: Theme.secondaryText }
        Flow {
            width: parent.width
            spacing: Theme.gap

            Repeater {
                id: rows
                model: boosts.entries
                RowLayer {}
            }
        }
    }

    popup: viewModel
    caption: qsTr("your_boosts")

    Column {
        id: content
        spacing: Theme.groupGap

        Column {
            width: content.width
            spacing: Theme.gap

            Repeater {
                model: view.viewModel.unlocks
                RowLayer { width: content.width }
            }
        }
        Boosts { caption: qsTr("skilling_equipment"); entries: view.viewModel.skillingBoosts }
        Boosts { caption: qsTr("combat_equipment"); entries: view.viewModel.combatBoosts }
    }
}
