pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GPopup {
    id: view
    required property EnemySimpleStatsPopup viewModel

    component Level: Row {
        required property Widget widget
        spacing: 6

        GIcon { name: parent.widget.icon; size: 22; color: Theme.muted; GHint { text: qsTr(parent.name) } }
        GText { text: parent.widget.text; font: Theme.bold; Accessible.name: Theme.accessibleName([qsTr(parent.widget.icon), text]) }
    }

    popup: viewModel
    title: viewModel.name

    Column {
        id: content
        spacing: Theme.groupGap

        Column {
            width: content.width
            spacing: 4

            GText { width: parent.width; widget: view.viewModel.attacks; wrapMode: Text.Wrap }
            GText { width: parent.width; widget: view.viewModel.weakness; wrapMode: Text.Wrap }
        }
        Flow {
            width: content.width
            spacing: 20

            Level { widget: view.viewModel.rigour }
            Level { widget: view.viewModel.strength }
            Level { widget: view.viewModel.defence }
            Level { widget: view.viewModel.health }
            Level { widget: view.viewModel.archery }
            Level { widget: view.viewModel.magic }
        }
        Grid {
            id: lines
            width: content.width
            columns: 3
            columnSpacing: 6

            Repeater {
                model: view.viewModel.bonuses
                RowLayer {
                    required property int index
                    // The column with the defence bonuses has the longest texts.
                    width: (lines.width - 12) * [0.34, 0.3, 0.36][index % 3]
                }
            }
        }
    }
}
