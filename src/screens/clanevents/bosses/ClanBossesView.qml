pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanBossesView screen

    Repeater { model: view.screen.bosses; RowLayer { anchors.fill: parent } }
    Row {
        visible: !view.screen.party.active
        anchors { left: parent.left; bottom: parent.bottom; bottomMargin: 4 }
        spacing: Theme.gap

        GButton { widget: view.screen.previousBoss; kind: "icon"; icon.name: "chevron-left"; text: qsTr("previous_boss") }
        GText { anchors.verticalCenter: parent.verticalCenter; text: view.screen.bossIndex.text; font: Theme.largeBold }
        GButton { widget: view.screen.nextBoss; kind: "icon"; icon.name: "chevron-right"; text: qsTr("next_boss") }
    }
    ScreenLayer { anchors.fill: parent; screen: view.screen.party }
}
