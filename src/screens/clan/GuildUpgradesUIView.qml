import QtQuick
import Game.clan
import Game.ui

Item {
    id: view
    required property GuildUpgradesUI viewModel

    GText { id: count; x: 12; widget: view.viewModel.unlockedCount; font: Theme.bold; textColor: Theme.info }
    GList {
        anchors { fill: parent; topMargin: count.height + Theme.gap }
        model: view.viewModel.upgrades
        Accessible.name: qsTr("upgrades")
    }
}
