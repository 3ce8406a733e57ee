pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

GPopup {
    id: view
    required property PvMStatsPopup viewModel

    popup: viewModel
    caption: qsTr("boss_statistics")

    ColumnLayout {
        spacing: Theme.gap

        GText { widget: view.viewModel.totalBossKills; font: Theme.largeBold; Layout.fillWidth: true }
        GridLayout {
            columns: 2
            columnSpacing: 24
            rowSpacing: Theme.gap
            Layout.fillWidth: true

            GRepeater {
                model: view.viewModel.bosses
                RowLayer { Layout.fillWidth: true }
            }
        }
        Rectangle { color: Theme.line; implicitHeight: 1; Layout.fillWidth: true; Layout.topMargin: Theme.gap; Layout.bottomMargin: Theme.gap }
        GText { widget: view.viewModel.reckoningOfTheGods; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GText { widget: view.viewModel.guardiansOfTheCitadel; wrapMode: Text.Wrap; Layout.fillWidth: true }
    }
}
