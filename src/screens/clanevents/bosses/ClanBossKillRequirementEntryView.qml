import QtQuick
import Game.clanevents
import Game.ui

Row {
    id: view
    required property ClanBossKillRequirementEntry viewModel

    spacing: Theme.gap
    height: 32

    GIcon { anchors.verticalCenter: parent.verticalCenter; name: view.viewModel.boss.icon; size: 28 }
    GText { anchors.verticalCenter: parent.verticalCenter; text: view.viewModel.boss.text }
    GText { anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.kills; font: Theme.bold }
}
