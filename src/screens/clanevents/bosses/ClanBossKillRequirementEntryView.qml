import QtQuick
import Game.clanevents
import Game.ui

Row {
    id: view
    required property ClanBossKillRequirementEntry screen

    spacing: Theme.gap
    height: 32

    GIcon { anchors.verticalCenter: parent.verticalCenter; name: view.screen.boss.icon; size: 28 }
    GText { anchors.verticalCenter: parent.verticalCenter; text: view.screen.boss.text }
    GText { anchors.verticalCenter: parent.verticalCenter; widget: view.screen.kills; font: Theme.bold }
}
