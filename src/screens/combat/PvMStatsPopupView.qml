pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

GPopup {
    id: view
    required property PvMStatsPopup screen

    popup: screen
    caption: qsTr("boss_statistics")

    ColumnLayout {
        spacing: Theme.gap

        GText { widget: view.screen.totalBossKills; font: Theme.largeBold; Layout.fillWidth: true }
        GridLayout {
            columns: 2
            columnSpacing: 24
            rowSpacing: Theme.gap
            Layout.fillWidth: true

            Repeater {
                model: view.screen.bosses
                RowLayer { Layout.fillWidth: true }
            }
        }
        Rectangle { color: Theme.line; implicitHeight: 1; Layout.fillWidth: true; Layout.topMargin: Theme.gap; Layout.bottomMargin: Theme.gap }
        GText { widget: view.screen.reckoningOfTheGods; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GText { widget: view.screen.guardiansOfTheCitadel; wrapMode: Text.Wrap; Layout.fillWidth: true }
    }
}
