pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanBossesView viewModel

    Repeater { model: view.viewModel.bosses; RowLayer { anchors.fill: parent } }
    Row {
        visible: !view.viewModel.party.active
        anchors { left: parent.left; bottom: parent.bottom; bottomMargin: 4 }
        spacing: Theme.gap

        GButton { widget: view.viewModel.previousBoss; kind: "icon"; icon.name: "chevron-left"; text: qsTr("previous_boss") }
        GText { anchors.verticalCenter: parent.verticalCenter; text: view.viewModel.bossIndex.text; font: Theme.largeBold }
        GButton { widget: view.viewModel.nextBoss; kind: "icon"; icon.name: "chevron-right"; text: qsTr("next_boss") }
    }
    ViewLayer { anchors.fill: parent; viewModel: view.viewModel.party }
}
