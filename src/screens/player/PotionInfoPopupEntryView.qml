import QtQuick
import Game.player
import Game.ui

Row {
    id: view
    required property PotionInfoPopupEntry screen

    height: 44
    spacing: 12

    GIcon { anchors.verticalCenter: parent.verticalCenter; widget: view.screen.icon; size: 30 }
    GText {
        anchors.verticalCenter: parent.verticalCenter
        width: view.width - 42
        widget: view.screen.text
        fitted: true
    }
}
