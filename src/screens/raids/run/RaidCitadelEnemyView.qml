import QtQuick
import Game.raids
import Game.ui

GPanel {
    id: view
    required property RaidCitadelEnemy viewModel

    implicitHeight: 84

    GIcon { id: labelIcon; visible: 44 + labelText.implicitWidth < damage.x; x: 12; y: Math.min(10, enemiesLeft.y - height); name: view.viewModel.label.icon; size: 24; color: Theme.muted }
    GText { id: labelText; x: labelIcon.visible ? 40 : 12; y: Math.min(10, enemiesLeft.y - height); width: damage.x - x - 4; widget: view.viewModel.label; font: Theme.bold; fontSizeMode: Text.HorizontalFit }
    GText { id: damage; anchors { right: parent.right; rightMargin: 12 } y: 6; widget: view.viewModel.damage; font: Theme.note }
    GBar { id: enemiesLeft; x: 12; y: parent.height - 38; width: parent.width - 24; height: 24; widget: view.viewModel.enemiesLeft; kind: "health" }
}
