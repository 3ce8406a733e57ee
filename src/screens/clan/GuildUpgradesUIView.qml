import QtQuick
import Game.clan
import Game.ui

Item {
    id: view
    required property GuildUpgradesUI screen

    GText { id: count; x: 12; widget: view.screen.unlockedCount; font: Theme.bold; textColor: Theme.info }
    GList {
        anchors { fill: parent; topMargin: count.height + Theme.gap }
        model: view.screen.upgrades
        Accessible.name: qsTr("upgrades")
    }
}
