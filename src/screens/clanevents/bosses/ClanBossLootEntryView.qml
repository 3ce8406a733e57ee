import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanBossLootEntry viewModel

    implicitHeight: 56

    ViewLayer { viewModel: view.viewModel.item; width: 50; height: 50 }
    GText { x: 60; width: parent.width - x; height: 50; verticalAlignment: Text.AlignVCenter; text: view.viewModel.username.text; shrinkToFit: true }
}
