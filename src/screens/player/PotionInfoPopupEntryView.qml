import QtQuick
import Game.player
import Game.ui

Item {
    id: view
    required property PotionInfoPopupEntry viewModel

    implicitHeight: 46

    GIcon { x: 10; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.icon; size: 34 }
    GText { x: 56; width: parent.width - x - 12; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.text; shrinkToFit: true }
    GLine { x: 8; y: parent.height - 1; width: parent.width - 16; height: 1; color: Theme.disabledLine }
}
